#pragma once

#include "engine/ui/UiComponent.h"

namespace Engine {

// Keeps its rectangle on the part of the screen that no notch and no rounded corner covers. Goes directly
// below the canvas's object.
class SafeArea final : public UiComponent {
public:
    void Fields(FieldVisitor& visit) override;
    void Awake() override;
    void LateUpdate() override;

private:
    void Fit();
    bool _fitsWidth = true;
    bool _fitsHeight = true;
};

}  // namespace Engine
