#pragma once

#include "engine/ui/UiComponent.h"

namespace Engine {

// Scales its object, with all that stands on it, until it just covers the parent. So things keep their place
// on a picture whatever the shape of the screen. Where the picture is higher than the parent, the line at
// `focus` above its middle stays in its place too.
class ScaleToCover final : public UiComponent {
public:
    void Fields(FieldVisitor& visit) override;
    void Arrange(Axis axis) override;
    bool HasArrangement() const override { return true; }

private:
    float _focus = 0;
};

}  // namespace Engine
