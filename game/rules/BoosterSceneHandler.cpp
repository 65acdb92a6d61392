/*
 * Answers the start signal for boosters with the stop signal once the level can be seen.
 * BoosterHandler waits for that answer before it calls its callback.
 */
#include "game/rules/BoosterSceneHandler.h"

#include "game/core/flow/AsyncManager.h"
#include "game/core/flow/SceneManager.h"
#include "game/windows/CurtainWindow.h"
#include "game/windows/WindowManager.h"

namespace Game::Managers::BoosterManager {

BoosterSceneHandler::BoosterSceneHandler(Engine::SignalBus& signalBus,
                                         AsyncManager::AsyncManager& asyncManager,
                                         SceneManager::SceneManager& sceneManager,
                                         UI::WindowManager& windowManager)
    : _signalBus(signalBus),
      _asyncManager(asyncManager),
      _sceneManager(sceneManager),
      _windowManager(windowManager) {
    _signalBus.Subscribe<BoostersStartAppliedSignal>(this, &BoosterSceneHandler::OnBoostersStartApplied);
}

void BoosterSceneHandler::OnBoostersStartApplied(const BoostersStartAppliedSignal&) {
    // Bound to _lifetime, because the routine uses this object while it waits.
    _asyncManager.StartRoutine(ApplyingBoosters(), _lifetime);
}

Engine::Routine BoosterSceneHandler::ApplyingBoosters() {
    // Both are needed: the scene may be ready while the loading window still covers it.
    co_await Engine::Until([this] {
        return _sceneManager.IsReady() && !_windowManager.GetWindow<UI::LoadingLevelWindow>().IsShowing();
    });
    _signalBus.Fire(BoostersStopAppliedSignal{});
}

}  // namespace Game::Managers::BoosterManager
