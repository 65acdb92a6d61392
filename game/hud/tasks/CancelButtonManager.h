/*
 * Lets the player withdraw orders through pooled buttons placed at map objects. The manager
 * decides when a button appears and goes, while the button itself carries out the click. The two
 * share no state beyond the target handed over at Spawn. Initialize has to run first, since
 * without its subscriptions no button would be taken away again.
 */
#pragma once

#include <vector>

#include "engine/container/Hooks.h"
#include "engine/scene/Pool.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "game/core/Forward.h"
#include "game/level/Bars.h"
#include "game/level/Forward.h"
#include "game/shared/Forward.h"

namespace Game::UI {

// Takes back the order for one map object.
class CancelButton final : public Engine::Component {
public:
    using Pool = Engine::Pool<CancelButton, Level::ITaskTarget*>;

    void Construct(Engine::SignalBus& signalBus, Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics,
                   Level::ITaskManager& taskManager, const Managers::LevelSettingsManager::PlayedLevel& level,
                   Level::ITutorialOverlay* tutorial);
    void Fields(Engine::FieldVisitor& visit) override { visit("Button", _button); }
    void Spawned(Level::ITaskTarget* target);
    // A pooled button is used again for another target. Without this a click would also cancel for
    // the earlier one.
    void Despawned() { _button->RemoveAllListeners(); }

private:
    void Cancel(Level::ITaskTarget& target);

    Engine::SignalBus* _signalBus = nullptr;
    // May be null; then nothing is reported.
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics = nullptr;
    Level::ITaskManager* _taskManager = nullptr;
    const Managers::LevelSettingsManager::PlayedLevel* _level = nullptr;
    // May be null; then clicks are not held back.
    const Level::ITutorialOverlay* _tutorial = nullptr;
    Engine::Link<Engine::Button> _button;
};

// One button for each map object that a worker keeps pressed.
class CancelButtonManager final : public Level::ICancelButtonManager, public Engine::IInitializable {
public:
    CancelButtonManager(Engine::SignalBus& signalBus, CancelButton::Pool& pool)
        : _signalBus(signalBus), _pool(pool) {}
    void Initialize() override;
    void Spawn(Level::ITaskTarget& target) override;

private:
    struct Shown {
        // Weak, because the target can be destroyed while its button is still listed.
        Engine::Weak<Level::ITaskTarget> target;
        // Belongs to the pool. The pointer is dropped together with the entry once the button is
        // despawned.
        CancelButton* button;
    };
    void OnTaskRemoved(const Level::TaskRemovedSignal& signal);
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);
    template <class Condition>
    void RemoveIf(const Condition& condition);

    Engine::SignalBus& _signalBus;
    CancelButton::Pool& _pool;
    // Holds at most one entry for each living target.
    std::vector<Shown> _cancelButtons;
};

}  // namespace Game::UI
