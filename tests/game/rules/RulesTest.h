/*
 * Gives tests of rules a root container with a save behind it, in which the signals are declared
 * and the game manager, a played level and a random source are bound. A test binds its rule, calls
 * `Start`, fetches the rule with `Get`, moves the game with `Enter` and reads the outcome from
 * counters that `Count` hooks to signals. The signals are declared in the constructor, so a rule
 * can subscribe as soon as it is made.
 */
#pragma once

#include <gtest/gtest.h>

#include "engine/app/Lifecycle.h"
#include "engine/base/Random.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/core/flow/GameStateEntity.h"
#include "game/core/flow/IGameStateFactory.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/shared/CountChangedSignals.h"
#include "game/shared/DevModeSignals.h"
#include "game/shared/GameSignals.h"
#include "game/shared/LevelSettingsSignals.h"
#include "tests/game/persistence/SavingRoot.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

namespace TestSupport {

// The phases of the game, without what they do.
struct EmptyStates final : Game::Managers::GameManager::IGameStateFactory {
    // Whatever the state, the answer is a plain base entity, so entering it brings no behaviour of
    // a real phase into the test.
    std::unique_ptr<Game::Managers::GameManager::GameStateEntity> CreateState(
        Game::Managers::GameManager::GameState) const override {
        return std::make_unique<Game::Managers::GameManager::GameStateEntity>();
    }
};

// The game's root context with a save, for rules to be bound into. The test calls `Start`.
class RulesTest : public testing::Test {
protected:
    using GameState = Game::Managers::GameManager::GameState;

    RulesTest() {
        using namespace Game::Managers;
        auto& signals = Signals();
        signals.Declare<Engine::BackgroundSignal>();
        signals.Declare<GameManager::GameStateChangedSignal>();
        signals.Declare<GameManager::GamePauseChangedSignal>();
        signals.Declare<GameManager::ApplicationPauseSignal>();
        signals.Declare<Game::DevModeChangedSignal>();
        signals.Declare<PackManager::Signals::LevelGroupChangedSignal>();
        signals.Declare<LevelSettingsManager::LevelSettingsUpdatedSignal>();
        signals.Declare<LevelSettingsManager::LevelSettingsInitializedSignal>();
        Container().BindInstance(random);
        Container().BindInstance(gameManager);
        Container().BindInstance(level);
        Container().Bind<GameManager::GamePauseManager>();
    }

    // The root starts first, because the game manager is given its saves and its log system.
    // `Enter` belongs after this call, when the game manager has its states.
    void Start() {
        root.Start();
        gameManager.Construct(states, Signals(), root.Saves(), {},
                              Container().Resolve<Game::Systems::LogSystem>());
    }
    Engine::Container& Container() { return root.container; }
    Engine::SignalBus& Signals() { return root.container.Signals(); }
    template <class T>
    T& Get() {
        return Container().Resolve<T>();
    }
    void Enter(GameState state) { gameManager.ChangeState(state); }
    template <class Signal>
    void Count(int& count) {
        // The counter is held by reference and the subscription lasts as long as the fixture, so
        // the signal must not fire once the counter is gone.
        Signals().Subscribe<Signal>(life, [&count](const auto&) { ++count; });
    }

    LogLines log;
    TemporaryFolder folder;
    // Built from the path of `folder`, so it has to stay declared below it.
    SavingRoot root{folder.Path()};
    Engine::Random random{1};
    EmptyStates states;
    Game::Managers::GameManager::GameManager gameManager;
    Game::Managers::LevelSettingsManager::PlayedLevel level;
    Engine::Lifetime life;
};

}  // namespace TestSupport
