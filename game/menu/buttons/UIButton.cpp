#include "game/menu/buttons/UIButton.h"

#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "game/core/audio/UIAudioSignals.h"

namespace Game::UI {

using namespace Managers::AudioManager;

BRENNVALE_COMPONENT(UIButton, Engine::Component);

void UIButton::Construct(MenuWindowManager& menuWindows, TabsManager& tabsManager,
                         WindowManager& globalWindows, Engine::SignalBus& signalBus,
                         Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics) {
    _menuWindows = &menuWindows;
    _tabsManager = &tabsManager;
    _globalWindows = &globalWindows;
    _signalBus = &signalBus;
    _analytics = analytics;
}

void UIButton::Awake() {
    const auto owner = GetLifetime().GetToken();
    GetButton().AddListener(owner, [this] { OnButtonClick(); });
    GetButton().AddListener(owner,
                            [this] { _signalBus->Fire(UIAudioPlaySignal{EUIAudioClip::ButtonClick}); });
}

Engine::Button& UIButton::GetButton() const {
    return *GetObject().Find<Engine::Button>();
}

}  // namespace Game::UI
