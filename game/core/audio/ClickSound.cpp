/*
 * Adds two listeners under the same owner, first the handler, then one that fires the signal for
 * the click, so the button needs no audio class. The bus is captured by reference and must outlive
 * the listener.
 */
#include "game/core/audio/ClickSound.h"

#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "game/core/audio/UIAudioSignals.h"

namespace Game::Managers::AudioManager {

void OnClickWithSound(Engine::Button& button, const Engine::Lifetime::Token& owner,
                      Engine::SignalBus& signalBus, std::function<void()> handler) {
    button.AddListener(owner, std::move(handler));
    button.AddListener(owner, [&signalBus] { signalBus.Fire(UIAudioPlaySignal{EUIAudioClip::ButtonClick}); });
}

}  // namespace Game::Managers::AudioManager
