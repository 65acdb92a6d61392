#include "engine/physics/Collider.h"
#include "game/level/IResourceManager.h"
#include "tests/play/GameFixture.h"

using Game::Level::EResourceType;
using Game::Level::IResourceManager;

using OrderTest = GameFixture;

// The road of one order through the real first level.
TEST_F(OrderTest, AWorkerBringsWhatWasTapped) {
    BeginInMenu();
    PressPlay();
    Await(GameState::PreGameplay);
    Settle();
    Session().Tap(Engine::Vec2(135, 240));
    Await(GameState::Gameplay);

    auto* bush = Session().Find("Berries1");
    ASSERT_TRUE(bush);
    auto& stock = bush->GetContainer().Resolve<IResourceManager>();
    const int before = stock.GetResourceCount(EResourceType::Food);
    Tap(bush->FindChild("Growing")->Path());
    EXPECT_EQ(stock.GetResourceCount(EResourceType::Food), before) << "somebody has to go there first";
    EXPECT_TRUE(
        Session().StepUntil([&] { return stock.GetResourceCount(EResourceType::Food) > before; }, 20));

    // He stands before the bush now, and must not catch the next tap on it.
    auto& worker = *Session().Find("Worker0");
    EXPECT_FALSE(worker.Find<Engine::Collider>()->IsEnabled() ||
                 Session().Find("Worker1")->Find<Engine::Collider>()->IsEnabled());
}
