/*
 * Declares the window with the question and the parameter that tells what led to it. SetParams has
 * to come before Show, which reads the trigger to decide about the toggle; Answer then passes the
 * same trigger on to analytics. RateManager opens this window and is told by it when to stop
 * asking. Just a pointer to it is kept here, so a forward declaration is enough.
 */
#pragma once

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/persistence/Forward.h"
#include "game/records/ERateTrigger.h"
#include "game/records/ERating.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::Managers::RateManager {
class RateManager;
}

namespace Game::UI {

struct RateWindowParams {
    // Settings means that the player opened the question himself, which hides the toggle.
    Managers::RateManager::ERateTrigger Trigger{};
};

// Asks how the player likes the game. Who does is led to the store; who doesn't can say why.
class RateWindow final : public StandardWindow {
public:
    using Params = RateWindowParams;

    void Construct(MenuWindowManager& windowManager, WindowManager& globalWindows,
                   IUIIconLocator& iconLocator, Managers::RateManager::RateManager& rateManager,
                   const Systems::LocalizationSystem& localizationSystem,
                   Managers::AsyncManager::AsyncManager& asyncManager,
                   const Managers::PackManager::UrlSettings& urls);
    void Fields(Engine::FieldVisitor& visit) override;
    void SetParams(Params params) { _currentParam = params; }
    void Show() override;

private:
    void OnRateClick();
    void OnBadClick();
    void OnLaterClick();
    void Answer(Managers::RateManager::ERating rating);

    MenuWindowManager* _menuWindows = nullptr;
    // For the thanks, which may come when the menu is gone; the feedback goes through the menu's
    // windows.
    WindowManager* _globalWindows = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    Managers::RateManager::RateManager* _rateManager = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    Managers::AsyncManager::AsyncManager* _asyncManager = nullptr;
    const Managers::PackManager::UrlSettings* _urls = nullptr;
    Params _currentParam;
    Engine::Link<Engine::Button> _rateButton;
    Engine::Link<Engine::Button> _badButton;
    Engine::Link<Engine::Button> _laterButton;
    Engine::Link<Engine::Toggle> _neverToggle;
};

}  // namespace Game::UI
