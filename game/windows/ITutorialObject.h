#pragma once

#include "engine/Forward.h"

namespace Game::UI {

// A part of the menu that a lesson can lift onto its own layer and put back.
class ITutorialObject {
public:
    virtual ~ITutorialObject() = default;
    // Back to where it was before `SetParent`.
    virtual void ResetObject() = 0;
    // It looks the same there.
    virtual void SetParent(Engine::Object& parent) = 0;
    virtual Engine::RectTransform& GetRectTransform() const = 0;
};

}  // namespace Game::UI
