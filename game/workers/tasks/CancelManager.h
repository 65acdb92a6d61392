#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/container/Container.h"
#include "game/core/Forward.h"
#include "game/level/Bonuses.h"
#include "game/level/ITaskManager.h"

namespace Game::Level {

// Remembers the player's orders in the order in which they were given. The bonus CancelTask takes back the
// latest that still can be, and forgets later ones that cannot. A worker who becomes free has one order less
// to take back.
class CancelManager final : public ICancelCommandFactory,
                            public ICancelAviability,
                            public Engine::IInitializable,
                            public Engine::ITickable {
public:
    CancelManager(Engine::SignalBus& signalBus, const Engine::Clock& clock,
                  Engine::Lazy<ITaskManager> taskManager,
                  Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics,
                  const Managers::LevelSettingsManager::PlayedLevel& level);

    void Initialize() override;
    void Tick() override;
    void Create(ECancelCommandType type, IWorker& worker, const TaskPointer& task) override;
    bool IsAviability() const override;

private:
    struct Command {
        ECancelCommandType type;
        Engine::Weak<IWorker> worker;
        TaskPointer task;
        // Real seconds since the start of the game.
        float createTime;
        bool isExpired = false;
    };

    void OnWorkerFree(const WorkerFreeSignal& signal);
    void OnStartBonus(const StartBonusSignal& signal);
    void NotifyAviability() const;
    static bool IsPossible(const Command& command);
    void Execute(const Command& command);

    Engine::SignalBus& _signalBus;
    const Engine::Clock& _clock;
    Engine::Lazy<ITaskManager> _taskManager;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics;
    const Managers::LevelSettingsManager::PlayedLevel& _level;
    std::vector<Command> _stackCommands;
};

}  // namespace Game::Level
