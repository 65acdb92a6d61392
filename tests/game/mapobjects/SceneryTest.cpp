#include <set>

#include "engine/animation/SkeletonPlayer.h"
#include "engine/render/SpriteRenderer.h"
#include "tests/game/mapobjects/MapObjectTest.h"

namespace Game::MapObjects {
namespace {

class SceneryTest : public MapObjectTest {
protected:
    SceneryTest() { assets.all["Fern"] = std::make_shared<Engine::Sprite>(); }

    Engine::Transform& Make(const Json& components) {
        Json object{{"name", "Thing"}, {"components", components}};
        return world.Instantiate(*Engine::ObjectTemplate::Parse(object.dump(), "Thing"), {}).GetTransform();
    }
};

TEST_F(SceneryTest, StandsStillOnlyWhileAPlayedGameIsPaused) {
    auto& fern =
        Make({{{"type", "SpriteRenderer"}, {"sprite", "Fern"}}, {{"type", "Plant"}, {"SkewAmount", 5}}});
    auto& bare = Make({{{"type", "SpriteRenderer"}}, {{"type", "Plant"}, {"RndScaleAmount", 0.5}}});
    const struct {
        GameState state;
        bool isPaused, moves;
    } rows[] = {{GameState::Gameplay, false, true},
                {GameState::Gameplay, true, false},
                {GameState::GameOver, true, false},
                {GameState::PreGameplay, true, true},
                {GameState::Victory, true, true}};
    for (auto& row : rows) {
        ChangeState(row.state);
        SetPaused(row.isPaused);
        const float before = fern.LocalRotation();
        Run(0.3);
        EXPECT_EQ(fern.LocalRotation() != before, row.moves) << static_cast<int>(row.state) << row.isPaused;
        EXPECT_LE(std::abs(fern.LocalRotation()), 5);
    }
    EXPECT_EQ(bare.LocalRotation(), 0);
    EXPECT_EQ(bare.LocalScale().x, 1) << "there is no picture to vary";
}

TEST_F(SceneryTest, APterodactylRestsCrossesTheSkyAndRestsAgain) {
    for (const std::string direction : {"Left", "Right"}) {
        const Json setting{{"Time1", 2},
                           {"Time2", 2},
                           {"LeftBorder1", {-4, 1}},
                           {"LeftBorder2", {-4, 1}},
                           {"RightBorder1", {4, 5}},
                           {"RightBorder2", {4, 5}}};
        auto& place =
            Make({{{"type", "Pterodactyl"}, {"Direction", direction}, {"Speed", 4}, {"Setting", setting}}});
        const float way = direction == "Left" ? -1 : 1;
        Run(1.9);
        EXPECT_EQ(place.Position().x, 0) << "it rests";
        Run(0.2);
        EXPECT_NEAR(place.Position().x, -4 * way, 0.5);
        EXPECT_NEAR(place.LocalRotation(), 26.57, 0.1) << "along its way, back up";
        SetPaused(true);
        const float held = place.Position().x;
        Run(1);
        EXPECT_EQ(place.Position().x, held);
        SetPaused(false);
        Run(2.5);
        EXPECT_NEAR(place.Position().x, 4 * way, 0.1);
        Run(1.2);
        EXPECT_NEAR(place.Position().x, 4 * way, 0.1) << "it rests where it came to";
        Run(0.8);
        EXPECT_LT(place.Position().x * way, 0) << "and sets out anew";
    }
}

TEST_F(SceneryTest, ThingsOfAKindDontMoveInStep) {
    assets.all["Butterfly"] = Engine::SkeletonData::Parse(
        R"({"bones": {"wing": {}}, "slots": {}, "skins": {"default": {}}, "animations": {"live": {"duration": 9}}})",
        "Butterfly");
    std::set<float> moments;
    for (int i = 0; i < 3; ++i) {
        auto& place = Make({{{"type", "SkeletonRenderer"}, {"skeleton", "Butterfly"}, {"animation", "live"}},
                            {{"type", "SkeletonAnimationOffset"}}});
        world.RunStarts();
        moments.insert(place.GetObject().Find<Engine::SkeletonPlayer>()->GetCurrentEntry()->AnimationTime());
    }
    EXPECT_EQ(moments.size(), 3u);
}

}  // namespace
}  // namespace Game::MapObjects
