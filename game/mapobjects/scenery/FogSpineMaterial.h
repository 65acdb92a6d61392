#pragma once

#include "engine/base/Geometry.h"
#include "engine/scene/Component.h"

namespace Game::MapObjects {

// Veils whatever is drawn on its object and below it, if its materials can show haze.
class FogSpineMaterial final : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;

private:
    bool _isFog = false;
    // Its alpha says how thick the haze is.
    Engine::Color _tintColor;
};

}  // namespace Game::MapObjects
