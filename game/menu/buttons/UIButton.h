/*
 * Provides the common base of the menu's buttons, which subclasses complete with their own click
 * action. Services arrive through Construct and are reached through the protected getters.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/windows/Forward.h"

namespace Game::UI {

// A button of the menu: what it does, then the sound of a click.
class UIButton : public Engine::Component {
public:
    // Analytics is a pointer because it may be null; the other services are required.
    void Construct(MenuWindowManager& menuWindows, TabsManager& tabsManager, WindowManager& globalWindows,
                   Engine::SignalBus& signalBus, Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics);
    // A subclass that overrides this must call it, or its clicks go unheard.
    void Awake() override;

protected:
    virtual void OnButtonClick() = 0;

    Engine::Button& GetButton() const;
    // This getter and the three below dereference their pointers, so they may be used only after
    // Construct.
    MenuWindowManager& GetMenuWindows() const { return *_menuWindows; }
    TabsManager& GetTabsManager() const { return *_tabsManager; }
    WindowManager& GetGlobalWindows() const { return *_globalWindows; }
    Engine::SignalBus& GetSignalBus() const { return *_signalBus; }
    // Null where nothing is reported.
    Systems::AnalyticsSystem::IGameAnalyticsGroup* GetAnalytics() const { return _analytics; }

private:
    MenuWindowManager* _menuWindows = nullptr;
    TabsManager* _tabsManager = nullptr;
    WindowManager* _globalWindows = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics = nullptr;
};

}  // namespace Game::UI
