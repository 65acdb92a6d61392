/*
 * Connects a click on the scene's button to the virtual OnButtonClick and keeps the services that
 * subclasses answer it with. Construct must run before Awake, which dereferences the bus.
 */
#include "game/menu/buttons/UIButton.h"

#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "game/core/audio/ClickSound.h"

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
    // The lambda captures this, hence the lifetime token passed along with it.
    OnClickWithSound(GetButton(), GetLifetime().GetToken(), *_signalBus, [this] { OnButtonClick(); });
}

// The object must carry an Engine::Button, since the result is dereferenced.
Engine::Button& UIButton::GetButton() const {
    return *GetObject().Find<Engine::Button>();
}

}  // namespace Game::UI
