#pragma once

#include "engine/ui/UiComponent.h"

namespace Engine {

// Scales its object, with all that stands on it, until it just covers the parent. So things keep their place
// on a picture whatever the shape of the screen.
class ScaleToCover final : public UiComponent {
public:
    void Arrange(Axis axis) override;
    bool HasArrangement() const override { return true; }
};

}  // namespace Engine
