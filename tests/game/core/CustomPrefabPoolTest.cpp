/*
 * Spawns and returns components through a pool in a real world and watches which objects are used
 * again, where they hang and whether they are active when told of it. The two spark types record
 * what they see in their callbacks, one for a pool with a spawn parameter and one for a pool
 * without. The two pools differ in whether OnDespawn comes before or after the object is switched
 * off.
 */
#include "game/shared/helpers/CustomPrefabPool.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/container/Container.h"
#include "engine/scene/World.h"
#include "tests/support/LogLines.h"

using namespace Game;

namespace {

class Spark final : public Engine::Component, public ICustomPrefabPoolable<int> {
public:
    // An inactive object would record -1, so comparing the size also proves that the object was
    // active by then.
    void OnSpawn(const int& size) override { spawnedSize = GetObject().IsActive() ? size : -1; }
    void OnDespawn() override { wasActiveAtEnd = GetObject().IsActive(); }

    int spawnedSize = 0;
    // Starts as the opposite of what the test expects, so a callback that never came cannot pass;
    // PlainSpark does the same with false.
    bool wasActiveAtEnd = true;
};
BRENNVALE_COMPONENT(Spark, Engine::Component);

class PlainSpark final : public Engine::Component, public ICustomPrefabPoolable<> {
public:
    void OnSpawn() override {}
    void OnDespawn() override { wasActiveAtEnd = GetObject().IsActive(); }

    bool wasActiveAtEnd = false;
};
BRENNVALE_COMPONENT(PlainSpark, Engine::Component);

Engine::Asset<Engine::ObjectTemplate> MakePrefab(const std::string& component) {
    return Engine::Asset<Engine::ObjectTemplate>(Engine::ObjectTemplate::Parse(
        R"({"name": "Spark", "components": [{"type": ")" + component + R"("}]})", "Effects/Spark"));
}

class CustomPrefabPoolTest : public testing::Test {
protected:
    Engine::Container engine{"engine"};
    Engine::World world{engine};
    Engine::Object& parent = world.CreateObject("Effects");
    Engine::Object& elsewhere = world.CreateObject("Elsewhere");
};

}  // namespace

TEST_F(CustomPrefabPoolTest, UsesReturnedObjectsAgain) {
    TestSupport::LogLines lines;
    const auto prefab = MakePrefab("Spark");
    CustomPrefabPool<Spark, int> pool(world, &parent, 2);
    auto& first = pool.Spawn(prefab, 5);
    EXPECT_EQ(first.spawnedSize, 5);
    // One object is in use and one is spare, from the 2 given to the pool.
    EXPECT_EQ(parent.Children().size(), 2u);

    // Moved away so that the return has to bring it back under the pool's parent.
    first.GetObject().SetParent(&elsewhere);
    pool.Despawn(first);
    EXPECT_FALSE(first.wasActiveAtEnd);
    EXPECT_EQ(first.GetObject().Parent(), &parent);

    // The object returned last is taken, although the spare one is waiting too.
    EXPECT_EQ(&pool.Spawn(prefab, 7), &first);
    pool.Spawn(prefab, 7);
    pool.Spawn(prefab, 7);
    // Three are in use at once: the first, the spare and one newly made.
    EXPECT_EQ(parent.Children().size(), 3u);
    EXPECT_EQ(lines.CountOf("Effects/Spark is cold. Warmup it first."), 1);
    // This component was added by hand and never came out of the pool.
    EXPECT_THROW(pool.Despawn(elsewhere.Add<Spark>()), std::out_of_range);
}

TEST_F(CustomPrefabPoolTest, WithoutParameterTheItemIsToldWhileItIsActive) {
    CustomPrefabPool<PlainSpark> pool(world, &parent, 0);
    auto& item = pool.Spawn(MakePrefab("PlainSpark"));
    pool.Despawn(item);
    EXPECT_TRUE(item.wasActiveAtEnd);
    EXPECT_FALSE(item.GetObject().IsActive());
}
