/*
 * Ties a toggle to the developer mode: each change of the toggle is fired as a
 * DevModeChangedSignal, which DevModeComponent, for one, follows.
 */
#include "game/devtools/panel/DevModeSwitcher.h"

#include "engine/signals/SignalBus.h"
#include "engine/ui/Toggle.h"
#include "game/core/developer/DevModeManager.h"

namespace Game::UI {

BRENNVALE_COMPONENT(DevModeSwitcher, Engine::Component);

void DevModeSwitcher::Construct(Engine::SignalBus& signalBus,
                                const Managers::DevModeManager::DevModeManager& devModeManager) {
    _signalBus = &signalBus;
    _devModeManager = &devModeManager;
}

void DevModeSwitcher::Awake() {
    auto& toggle = *GetObject().Find<Engine::Toggle>();
    // Set before the listener is added, so this does not announce anything; the last line does so
    // once.
    toggle.SetOn(_devModeManager->IsDevMode());
    toggle.AddListener(GetLifetime().GetToken(), [this](bool isOn) { Announce(isOn); });
    GetObject().SetActive(_devModeManager->IsShowDevModeSwitcher());
    // Also fired when the switcher itself is hidden.
    Announce(toggle.IsOn());
}

void DevModeSwitcher::Announce(bool isOn) {
    _signalBus->Fire(DevModeChangedSignal{isOn});
}

}  // namespace Game::UI
