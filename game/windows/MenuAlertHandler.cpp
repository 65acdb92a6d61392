/*
 * Turns trouble signals into windows for the player. The handlers for disk, network and packs act
 * only in the menu state and otherwise drop the signal; nothing is queued. Windows of the menu's
 * own manager are reached through a mirror that may hold none, the others through the general
 * manager. A required update runs as a routine, because it has to wait for the loading curtain.
 */
#include "game/windows/MenuAlertHandler.h"

#include "game/core/IGameAnalytics.h"
#include "game/core/flow/GameManager.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/shared/NetworkSignals.h"
#include "game/windows/CurtainWindow.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/NetworkErrorWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/UpdateWindow.h"

namespace Game::UI {

using Managers::FreeSpaceManager::SpaceErrorSignal;
using Managers::NetworkManager::NetworkErrorSignal;
using Managers::PackManager::Signals::FailedLoadingLevelPackSignal;
using Managers::UpdateManager::UpdateRequiredSignal;
using Systems::AnalyticsSystem::UpdateRequired;

MenuAlertHandler::MenuAlertHandler(Engine::SignalBus& signalBus,
                                   const Managers::GameManager::GameManager& gameManager,
                                   WindowManager& windowManager, MenuWindowManagerMirror& menuWindows,
                                   Engine::RoutineRunner& routines,
                                   Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics)
    : _signalBus(signalBus),
      _gameManager(gameManager),
      _windowManager(windowManager),
      _menuWindows(menuWindows),
      _routines(routines),
      _analytics(analytics) {}

void MenuAlertHandler::Initialize() {
    _signalBus.Subscribe<SpaceErrorSignal>(this, &MenuAlertHandler::OnSpaceError);
    _signalBus.Subscribe<NetworkErrorSignal>(this, &MenuAlertHandler::OnNetworkError);
    _signalBus.Subscribe<FailedLoadingLevelPackSignal>(this, &MenuAlertHandler::OnPackError);
    _signalBus.Subscribe<UpdateRequiredSignal>(this, &MenuAlertHandler::OnUpdateRequired);
}

bool MenuAlertHandler::IsInMenu() const {
    return _gameManager.GetCurrentState() == Managers::GameManager::GameState::Menu;
}

void MenuAlertHandler::OnSpaceError() {
    if (!IsInMenu()) return;
    // Sets its own button text; the callback stays empty and the cross stays on by default.
    _windowManager.Show<GenericErrorWindow>(
        {.Message = "ui.window.spaceerror.header"_text, .Ok = "ui.window.spaceerror.ok"_text});
}

void MenuAlertHandler::OnNetworkError() {
    auto* menu = _menuWindows.GetManager();
    if (menu && IsInMenu()) menu->Show<NetworkErrorWindow>();
}

void MenuAlertHandler::OnPackError() {
    if (!IsInMenu()) return;
    _windowManager.Show<GenericErrorWindow>({"ui.window.packerror.header"_text});
}

void MenuAlertHandler::OnUpdateRequired(const UpdateRequiredSignal& signal) {
    // The routine takes the version by value, since it may outlive the signal. The token ties it
    // to `_lifetime`, as it uses this object's members.
    _routines.Start(RequireUpdate(signal.MinimumVersion), _lifetime.GetToken());
}

Engine::Routine MenuAlertHandler::RequireUpdate(std::string minimumVersion) {
    const auto& curtain = _windowManager.GetWindow<InfinityLoadingWindow>();
    // `IsShowing` stays true during the fade-out, so the wait ends only when the curtain is fully
    // gone.
    co_await Engine::Until([&] { return !curtain.IsShowing(); });
    // Reported even if no window follows below.
    if (_analytics) _analytics->Report(UpdateRequired{minimumVersion});
    // Fetched after the wait, since the menu may have come or gone meanwhile.
    auto* menu = _menuWindows.GetManager();
    // Gives way to a window open in either manager; this signal then shows none.
    if (menu && !menu->IsShowingWindow() && !_windowManager.IsShowingWindow()) menu->Show<UpdateWindow>();
}

}  // namespace Game::UI
