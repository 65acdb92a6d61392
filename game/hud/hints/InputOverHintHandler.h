#pragma once

#include "engine/container/Hooks.h"
#include "engine/scene/ISceneEntity.h"
#include "engine/signals/SignalBus.h"
#include "game/core/Forward.h"
#include "game/hud/Forward.h"
#include "game/level/Forward.h"

namespace Game::Level {
class IHintProvider;
struct InputOverSignal;
}  // namespace Game::Level

namespace Game::UI {

// A long press on a map object shows what it costs and gives and whom it takes, until the finger leaves or
// the object is busy.
class InputOverHintHandler final : public Engine::IInitializable {
public:
    InputOverHintHandler(const Managers::GameManager::GameManager& gameManager,
                         const Managers::GameManager::GamePauseManager& gamePauseManager,
                         UIHintManager& hintManager, Engine::SignalBus& signalBus,
                         const Level::ITaskManager& taskManager, const Level::IWorkerManager& workerManager,
                         const Level::ITutorialOverlay* tutorial)
        : _gameManager(gameManager),
          _gamePauseManager(gamePauseManager),
          _hintManager(hintManager),
          _signalBus(signalBus),
          _taskManager(taskManager),
          _workerManager(workerManager),
          _tutorial(tutorial) {}
    void Initialize() override;

private:
    void OnInputOver(const Level::InputOverSignal& signal);
    void Leave();
    void LeaveIfOver(const Engine::EntityReference& target);
    // The hint of an error has taken the place of ours.
    void ForgetIfOver(const Engine::EntityReference& target);
    template <class Signal>
    void ForgetOn();

    const Managers::GameManager::GameManager& _gameManager;
    const Managers::GameManager::GamePauseManager& _gamePauseManager;
    UIHintManager& _hintManager;
    Engine::SignalBus& _signalBus;
    const Level::ITaskManager& _taskManager;
    const Level::IWorkerManager& _workerManager;
    const Level::ITutorialOverlay* _tutorial;
    const Engine::Object* _currentObject = nullptr;
    const Level::IHintProvider* _currentProvider = nullptr;
    UIHint* _currentHint = nullptr;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::UI
