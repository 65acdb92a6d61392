/*
 * Plays the highlight animations on UI images and sprites with a clock moved by hand, and reads
 * the material properties they write. A test starts the animation as a routine, runs part of its
 * time and looks at the values, then runs the rest to see the light gone. Objects whose material
 * has no such shader must stay untouched, and an object may vanish midway.
 */
#include "game/shared/helpers/Extensions.h"

#include "engine/async/RoutineRunner.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/time/Clock.h"
#include "engine/ui/UiImage.h"
#include "tests/support/UiFixture.h"

using namespace Game;
using enum Engine::MaterialProperty;

namespace {

class HighlightTest : public TestSupport::UiFixture {
protected:
    // Frames of 0.05 s, twenty to the second. Adding 0.5 rounds to the nearest count, so 0.7 s
    // gives 14 frames even if the product falls just below. The clock moves first because the
    // routines read it.
    void Run(double seconds) {
        for (int i = 0; i < static_cast<int>(seconds * 20 + 0.5); ++i) {
            clock.Advance(0.05);
            routines.Step();
        }
    }

    Engine::Asset<Engine::Material> shining{
        std::make_shared<Engine::Material>(Engine::Material{Engine::Shader::Interactive, {}, {}})};
    Engine::Clock clock{0};
    Engine::RoutineRunner routines{clock};
    // Declared last and so destroyed first: the routines tied to its token lose it before the
    // runner and the clock go.
    Engine::Lifetime life;
};

TEST_F(HighlightTest, LightCrossesImagesAndIsGone) {
    auto& canvas = MakeCanvas(R"(
        {"name": "Shining", "components": [{"type": "RectTransform"}, {"type": "UiImage"}]},
        {"name": "Plain", "components": [{"type": "RectTransform"}, {"type": "UiImage"}]})");
    auto& image = *Child("Shining").Find<Engine::UiImage>();
    image.SetMaterial(shining);
    const auto& light = image.GetProperties();
    // The animation is given one component of the canvas and finds the images below it.
    const auto& component = *canvas.Components().front();
    Extensions::UIShaderHighlightInitialize(component);
    routines.Start(Extensions::AnimateUIShaderHighlight(component, clock), life.GetToken());
    Run(0.9);
    EXPECT_NEAR(light.GetFloat(HighlightVisibility), 1, 0.05);
    EXPECT_NEAR(light.GetFloat(HighlightU), -0.2, 0.02);
    EXPECT_NEAR(light.GetFloat(HighlightV), 0.1, 0.05);
    // At 1.6 s in all the light is still fading; at 1.8 s it must be exactly zero.
    Run(0.7);
    EXPECT_GT(light.GetFloat(HighlightVisibility), 0);
    Run(0.2);
    EXPECT_EQ(light.GetFloat(HighlightVisibility), 0);
    // Not even a zero is written to an image without the material.
    EXPECT_FALSE(Child("Plain").Find<Engine::UiImage>()->GetProperties().Has(HighlightVisibility));
}

TEST_F(HighlightTest, SpritesMayGoWhileTheyShine) {
    auto& hut = world.CreateObject("Hut");
    auto& wall = hut.Add<Engine::SpriteRenderer>();
    auto& door = world.CreateObject("Door", &hut);
    door.Add<Engine::SpriteRenderer>().SetMaterial(shining);
    wall.SetMaterial(shining);
    routines.Start(Extensions::AnimateShaderHighlight(wall, clock, 0.5f), life.GetToken());
    Run(0.55);
    EXPECT_NEAR(wall.GetProperties().GetFloat(HighlightVisibility), 0.5, 0.05);
    // The door goes halfway through, and a frame passes before the animation continues, so its
    // next steps have to manage without that renderer.
    door.Destroy();
    Frame();
    Run(0.6);
    EXPECT_EQ(wall.GetProperties().GetFloat(HighlightVisibility), 0);
}

}  // namespace
