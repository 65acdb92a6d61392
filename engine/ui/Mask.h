#pragma once

#include "engine/ui/UiComponent.h"

namespace Engine {

// Cuts everything below its object at the edges of its rectangle, for the eye and for touches.
class Mask final : public UiComponent {
public:
    Role GetRole() const override { return Role::Mask; }
};

}  // namespace Engine
