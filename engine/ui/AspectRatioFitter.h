#pragma once

#include "engine/ui/UiComponent.h"

namespace Engine {

enum class AspectMode {
    WidthControlsHeight,
    HeightControlsWidth,
    // As large as fits into the parent.
    FitInParent,
    // As small as covers the parent.
    EnvelopeParent,
};

// Keeps the width of its rectangle at `ratio` times the height.
class AspectRatioFitter final : public UiComponent {
public:
    void Fields(FieldVisitor& visit) override;
    void Arrange(Axis axis) override;
    bool HasArrangement() const override { return true; }

private:
    AspectMode _mode = AspectMode::WidthControlsHeight;
    float _ratio = 1;
};

}  // namespace Engine
