#include "engine/physics/Collider.h"
#include "engine/time/Clock.h"
#include "game/devtools/BotSystem.h"
#include "game/shared/DevModeSignals.h"
#include "tests/play/GameFixture.h"
#include "tests/support/LogLines.h"

namespace {

class BotTest : public GameFixture {
protected:
    void StartBot() {
        using Game::DevModeCommandSignal;
        Root().Signals().Fire(DevModeCommandSignal{DevModeCommandSignal::ECommand::Autoplay});
    }
    bool IsPlaying() { return Get<Game::Bot::BotSystem>().IsEnabled(); }
};

TEST_F(BotTest, PlaysFromTheMenuUntilSomebodyTouchesTheScreen) {
    Begin();
    Await(GameState::Menu);
    StartBot();
    Await(GameState::Gameplay);
    EXPECT_TRUE(IsPlaying()) << "its own taps ended it";
    Session().Press({135, 100});
    Session().Step(1);
    EXPECT_FALSE(IsPlaying());
    EXPECT_EQ(Get<Engine::Clock>().TimeScale(), 1);
}

TEST_F(BotTest, NamesWhatNoFingerCanReachAndWorksOnTheRest) {
    const TestSupport::LogLines log;
    Begin();
    Await(GameState::Menu);
    StartBot();
    Await(GameState::PreGameplay);
    // It cannot be hit any more.
    for (auto* collider : Session().Find("Objects/Berries1")->FindAll<Engine::Collider>(true)) collider->SetEnabled(false);
    EXPECT_TRUE(Session().StepUntil([&] { return State() == GameState::Victory; }, 200));
    EXPECT_EQ(log.CountOf("Objects/Berries1: the map takes no taps there."), 1);
}

}  // namespace
