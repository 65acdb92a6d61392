#pragma once

#include <gtest/gtest.h>

#include <string>

#include "engine/container/Container.h"
#include "engine/render/RenderPipeline.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasStack.h"
#include "engine/ui/RectTransform.h"

namespace TestSupport {

// A world with a screen and what canvases need, without a window.
class UiFixture : public testing::Test {
protected:
    UiFixture();
    ~UiFixture() override;

    // An overlay canvas with these children, given as JSON.
    Engine::Object& MakeCanvas(const std::string& children, const std::string& fields = {});
    Engine::Object& Child(const std::string& path) const;
    // In the units of the canvas, from its lower left corner.
    Engine::Rect RectOf(const std::string& path) const;
    // As a frame of the application.
    void Frame();

    Engine::Container engine{"engine"};
    Engine::Screen screen;
    Engine::CanvasStack canvases;
    Engine::RenderPipeline pipeline;
    Engine::World world{engine};
    Engine::Object* root = nullptr;
};

}  // namespace TestSupport
