/*
 * Places colliders of several shapes in a world and asks the collider space which of them a point
 * or a circle touches. Objects are made from JSON templates, and hits come back as one string of
 * their one-letter names. After the table of places, the same objects are moved, disabled,
 * deactivated and destroyed, with the query repeated after each change.
 */
#include "engine/physics/Collider.h"

#include <gmock/gmock.h>

#include "engine/physics/ColliderSpace.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"

namespace Engine {
namespace {

class Colliders : public testing::Test {
protected:
    // The space must be in the container before the first object is made there.
    Colliders() { engine.BindInstance(space); }

    // The collider text begins with the quoted type and may go on with further fields; the braces
    // around it are added here.
    Object& Make(const std::string& name, const std::string& place, const std::string& collider) {
        const std::string json =
            R"({"name": ")" + name + "\", " + place + R"(, "components": [{"type": )" + collider + "}]}";
        return world.Instantiate(*ObjectTemplate::Parse(json, "test"));
    }
    // Names are joined in the order of the hits, so "BC" checks the order too.
    std::string HitsAt(Vec2 center, float radius = 0) {
        std::string names;
        for (auto* collider : space.FindInCircle(center, radius)) names += collider->GetObject().Name();
        return names;
    }

    Container engine{"engine"};
    ColliderSpace space;
    World world{engine};
};

TEST_F(Colliders, FindAllThatATouchHitsAsTheyStandNow) {
    // The offset 0.5 becomes -1 by the mirrored scale, and the turn by 45 degrees moves the middle
    // to about (9.29, -0.71). Ignoring the mirror would put it on the other side of (10, 0).
    auto& box = Make("B", R"("position": [10, 0, 5], "rotation": 45, "scale": [-2, 2])",
                     R"("BoxCollider", "size": [1, 1], "offset": [0.5, 0])");
    auto& circle = Make("C", R"("position": [10, 1, 0])", R"("CircleCollider", "radius": 1)");
    Make("P", R"("position": [0, 0, 0])", R"("PolygonCollider", "corners": [[0, 0], [4, 0], [0, 4]])");
    // A pool's object that has shrunk to nothing.
    Make("Z", R"("position": [3, 3, 0], "scale": [0, 0])", R"("BoxCollider")");
    // Rounding makes its middle, where the diagonals cross, a place a little beside it.
    Make("M", R"("position": [-2.3, -0.2, 0])", R"("BoxCollider", "size": [1.9, 3.4])");

    struct Case {
        Vec2 center;
        float radius;
        const char* hits;
    };
    // The slanted edge of P is x + y = 4. The point (2.1, 2.1) lies 0.14 beyond it, so a radius of
    // 0 misses and 0.2 touches.
    const Case cases[] = {
        {{9.3f, -0.7f}, 0, "B"}, {{10.7f, 0.8f}, 0, "C"}, {{9.6f, 0.2f}, 0, "BC"},   {{10.8f, -0.8f}, 0, ""},
        {{1.9f, 1.9f}, 0, "P"},  {{2.1f, 2.1f}, 0, ""},   {{2.1f, 2.1f}, 0.2f, "P"}, {{12, 1}, 0.9f, ""},
        {{12, 1}, 1.1f, "C"},    {{-3.4e38f, 0}, 0, ""},  {{-2.3f, -0.2f}, 0, "M"},
    };
    for (auto& c : cases) EXPECT_EQ(HitsAt(c.center, c.radius), c.hits) << c.center.x << ", " << c.center.y;

    // No frame runs between the move and the query, so bounds kept from before would give the
    // wrong hits.
    circle.GetTransform().SetPosition({-50, 0, 0});
    EXPECT_TRUE(circle.Find<Collider>()->GetBounds().Contains({-50, 0}));
    EXPECT_EQ(HitsAt({-50, 0}), "C");
    EXPECT_EQ(HitsAt({9.6f, 0.2f}), "B");
    box.Find<Collider>()->SetEnabled(false);
    EXPECT_EQ(HitsAt({9.6f, 0.2f}), "");
    box.Find<Collider>()->SetEnabled(true);
    box.SetActive(false);
    EXPECT_EQ(HitsAt({9.6f, 0.2f}), "");
    circle.Destroy();
    // Destroy only marks the object; it is really removed here.
    world.DestroyMarked();
    EXPECT_EQ(HitsAt({-50, 0}), "");
}

}  // namespace
}  // namespace Engine
