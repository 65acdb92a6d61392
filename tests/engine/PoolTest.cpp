/*
 * Builds pools of components from a small template and follows single copies through spawning and
 * despawning. Coin is added to each copy and notes what it sees when it is called, while Picture
 * is already part of the template. Each test first binds its pool and then calls Build, because
 * the pool is resolved from the finished container.
 */
#include "engine/scene/Pool.h"

#include <gtest/gtest.h>

namespace PoolTest {

using namespace Engine;

class Stage final : public Component {};
BRENNVALE_COMPONENT(Stage, Component);

class Coin final : public Component {
public:
    using Pool = Engine::Pool<Coin, int, std::string>;
    void Spawned(int amount, const std::string& text) {
        // Notes whether the object is already shown at this moment; the test expects that it is.
        wasActive = GetObject().IsActive();
        said = text + std::to_string(amount);
    }
    void Despawned() { wasActive = GetObject().IsActive(); }
    void OnEnable() override { ++timesShown; }

    bool wasActive = false;
    int timesShown = 0;
    std::string said;
};
BRENNVALE_COMPONENT(Coin, Component);

class Picture final : public Component {};
BRENNVALE_COMPONENT(Picture, Component);

constexpr auto content = R"({"name": "Content", "children": [
    {"name": "Icon", "active": false, "components": [{"type": "Picture"}]}]})";

class PoolFixture : public testing::Test {
protected:
    PoolFixture() {
        stage.Add<Stage>();
        // The Stage is looked up when it is asked for, not when it is bound.
        engine.Bind<Stage>().FromExisting([this](Container&) -> Stage& { return *stage.Find<Stage>(); });
    }
    void Build() {
        engine.InjectAll();
        engine.InitializeAll();
    }

    // The order of these members matters: the world needs the container, and the two references
    // need the world and each other.
    Container engine{"engine"};
    World world{engine};
    Object& stage = world.CreateObject("Stage");
    Object& place = world.CreateObject("Coins", &world.CreateObject("Effects", &stage));
    Asset<ObjectTemplate> asset{ObjectTemplate::Parse(content, "coin")};
};

TEST_F(PoolFixture, HandsOutAComponentAddedToEachCopyWithItsArguments) {
    engine.Bind<Coin::Pool>().From(MakePool<Coin::Pool>({.content = asset,
                                                         .initialSize = 2,
                                                         .parent = NodeOf<Stage>("Effects/Coins"),
                                                         .name = "Coin",
                                                         .addsComponent = true}));
    Build();
    // Both copies exist before the first Spawn.
    ASSERT_EQ(place.Children().size(), 2u);
    auto& pool = engine.Resolve<Coin::Pool>();

    Coin& first = pool.Spawn(3, "gold ");
    EXPECT_EQ(first.GetObject().Path(), "Stage/Effects/Coins/Coin");
    EXPECT_EQ(first.said, "gold 3");
    EXPECT_TRUE(first.wasActive);
    EXPECT_EQ(first.timesShown, 1) << "what waits has never been shown";

    // Reset, so that only Despawned can set it again: it has to run while the object is still
    // active, and hiding comes after.
    first.wasActive = false;
    pool.Despawn(first);
    EXPECT_TRUE(first.wasActive);
    EXPECT_FALSE(first.GetObject().IsActive());

    // If the second return were counted, the same coin would wait twice and the next two calls
    // could both hand it out. Both copies are out after them, so the third Spawn makes child
    // number 3.
    pool.Despawn(first);
    EXPECT_NE(&pool.Spawn(1, ""), &pool.Spawn(2, "")) << "given back twice, handed out once";
    pool.Spawn(3, "");
    EXPECT_EQ(place.Children().size(), 3u);
}

TEST_F(PoolFixture, FindsAComponentOfTheTemplateAndForgetsWhatDied) {
    using Pictures = Pool<Picture>;
    engine.Bind<Pictures>().From(MakePool<Pictures>({.content = asset, .parent = NodeOf<Stage>("Effects")}));
    Build();
    auto& pool = engine.Resolve<Pictures>();
    Picture& picture = pool.Spawn();
    EXPECT_EQ(picture.GetObject().Name(), "Icon");
    // The picture sits on the child "Icon", but what the pool shows and hides is the whole copy,
    // its parent.
    EXPECT_TRUE(picture.GetObject().Parent()->IsActive());
    pool.Despawn(picture);
    EXPECT_EQ(&pool.Spawn(), &picture);
    pool.Despawn(picture);
    // Destroys a copy that waits in the pool. The pool must not hand it out again but make a new
    // one, which leaves two children: "Coins" and the new copy.
    picture.GetObject().Parent()->Destroy();
    world.DestroyMarked();
    pool.Spawn();
    EXPECT_EQ(place.Parent()->Children().size(), 2u);
}

}  // namespace PoolTest
