/*
 * Sets up a container and a world for tests of the user interface and steps them by hand.
 * MakeCanvas has to come before Child and RectOf, since both start from the canvas it leaves in
 * `root`.
 */
#include "tests/support/UiFixture.h"

#include "engine/scene/ObjectTemplate.h"

namespace TestSupport {

using namespace Engine;

UiFixture::UiFixture() {
    engine.BindInstance(screen);
    engine.BindInstance(canvases);
    engine.BindInstance(pipeline);
    engine.InjectAll();
    engine.InitializeAll();
}

UiFixture::~UiFixture() = default;

Object& UiFixture::MakeCanvas(const std::string& children, const std::string& fields) {
    // `fields` is pasted right behind the type of the canvas, so it has to begin with a comma when
    // it isn't empty.
    const std::string json = R"({"name": "Canvas", "components": [{"type": "RectTransform"},
        {"type": "Canvas")" + fields +
                             R"(}], "children": [)" + children + "]}";
    // A further call points `root` at the new canvas; Child and RectOf then no longer see the
    // earlier one.
    root = &world.Instantiate(*ObjectTemplate::Parse(json, "test"));
    root->Find<Canvas>()->UpdateLayout();
    return *root;
}

Object& UiFixture::Child(const std::string& path) const {
    auto* child = root->FindChild(path);
    if (!child) throw std::logic_error("The canvas has no child " + path + ".");
    return *child;
}

Rect UiFixture::RectOf(const std::string& path) const {
    const Rect bounds = Child(path).Find<RectTransform>()->GetWorldBounds();
    const Rect all = root->Find<RectTransform>()->GetWorldBounds();
    const Vec2 scale = root->GetTransform().Scale();
    // With the canvas corner at (100, 50) and a scale of 2, a child's corner at (120, 90) becomes
    // (10, 20).
    return {(bounds.min - all.min) / scale, (bounds.max - all.min) / scale};
}

void UiFixture::Frame() {
    world.RunStarts();
    engine.Tick();
    world.RunUpdates();
    engine.LateTick();
    world.RunLateUpdates();
    world.DestroyMarked();
}

}  // namespace TestSupport
