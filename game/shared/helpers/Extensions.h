#pragma once

#include "engine/async/Routine.h"

namespace Engine {
class Component;
}

// A band of light that crosses pictures once, to draw the eye. Only what wears an `Interactive` material can
// show it. The routines belong to the component that starts them:
//
//     StartRoutine(Extensions::AnimateShaderHighlight(*this, clock, 1));
namespace Game::Extensions {

// All sprites at and below the component's object, for a second. `multiplier` makes the light stronger and
// its way longer.
Engine::Routine AnimateShaderHighlight(const Engine::Component& component, const Engine::Clock& clock,
                                       float multiplier);

// Prepares all images at and below the component's object: there is no light yet, and it will cross each
// image by itself.
void UIShaderHighlightInitialize(const Engine::Component& component);
// These images, for five thirds of a second.
Engine::Routine AnimateUIShaderHighlight(const Engine::Component& component, const Engine::Clock& clock);

}  // namespace Game::Extensions
