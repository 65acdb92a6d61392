#include "game/windows/OpenAnimationComponent.h"

#include "engine/animation/SkeletonGraphic.h"
#include "engine/scene/Object.h"

namespace Game::UI {

BRENNVALE_COMPONENT(OpenAnimationComponent, Engine::Component);

// A window is inactive while it is closed.
void OpenAnimationComponent::OnEnable() {
    if (auto entry = GetObject().Find<Engine::SkeletonGraphic>()->GetCurrentEntry()) entry->SetTrackTime(0);
}

}  // namespace Game::UI
