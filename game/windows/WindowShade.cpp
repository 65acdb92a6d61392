/*
 * Dims the picture behind a window by as much as no later shade already covers.
 */
#include "game/windows/WindowShade.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"

namespace Game::UI {

BRENNVALE_COMPONENT(WindowShade, Engine::Component);

void WindowShade::Awake() {
    _darkness = GetObject().Find<Engine::UiImage>()->GetAlpha();
}

void WindowShade::OnEnable() {
    _shades->Shown.push_back(this);
}

void WindowShade::OnDisable() {
    std::erase(_shades->Shown, this);
}

float WindowShade::GetPresence() const {
    const auto* group = GetObject().Find<Engine::CanvasGroup>();
    return group ? group->GetAlpha() : 1;
}

void WindowShade::LateUpdate() {
    float covered = 0;
    // Needs this shade in the list, which OnEnable sees to. With a darkness of 0.6 and one shade
    // above at presence 0.25, the alpha becomes 0.6 * 0.75 = 0.45.
    for (auto above = std::ranges::find(_shades->Shown, this) + 1; above != _shades->Shown.end(); ++above)
        covered = std::max(covered, (*above)->GetPresence());
    GetObject().Find<Engine::UiImage>()->SetAlpha(_darkness * (1 - covered));
}

}  // namespace Game::UI
