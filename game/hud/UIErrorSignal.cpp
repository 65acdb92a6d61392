/*
 * Flashes an image red with two tweens in a row, alpha to 0.2 and then back to 0, and ignores
 * further calls while the kept handle says that the flash is running.
 */
#include "game/hud/UIErrorSignal.h"

#include "engine/scene/Object.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/UiImage.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UIErrorSignal, Engine::Component);

void UIErrorSignal::OnNotEnoughResources() {
    if (_flash.IsRunning()) return;
    auto& image = *GetObject().Find<Engine::UiImage>();
    Engine::Sequence flash(GetLifetime().GetToken());
    flash.Append(ColorTo(image, {1, 0, 0, 0.2f}, 0.2)).Append(ColorTo(image, {1, 0, 0, 0}, 0.2));
    _flash = _tweens->Play(flash);
}

}  // namespace Game::UI
