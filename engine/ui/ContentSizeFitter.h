#pragma once

#include "engine/ui/UiComponent.h"

namespace Engine {

// Makes its rectangle as large as what is in it would like: its text, its picture or its layout.
class ContentSizeFitter final : public UiComponent {
public:
    void Fields(FieldVisitor& visit) override;
    void Arrange(Axis axis) override;
    bool HasArrangement() const override { return true; }

private:
    bool _fitsWidth = false;
    bool _fitsHeight = false;
};

}  // namespace Engine
