#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/render/MaterialProperties.h"
#include "engine/tween/Sequence.h"

namespace Game::MapObjects {

// Changes one light on a picture, such as its flash.
Engine::Tween LightTo(Engine::Renderer& renderer, Engine::MaterialProperty property, float value,
                      double seconds);

// Draws the eye to a map object by light on its pictures, each by itself: one that is busy is passed over.
// Pictures without a material get one that can be lit.
class MaterialAnimator final {
public:
    using Renderers = std::vector<Engine::Renderer*>;

    MaterialAnimator(const Renderers& renderers, Engine::TweenRunner& tweens);

    // A band of light crosses it.
    void PunchHighlight();
    void PunchFlash();
    void StartFlashing();
    void StopFlashing();
    void SetAlpha(float alpha);

private:
    struct Picture {
        Engine::Renderer* renderer;
        Engine::Tween running;
        bool isFlashing = false;
    };
    // Plays on every picture that is free.
    void PlayOnFree(Engine::Sequence (*make)(Engine::Renderer&), bool isFlashing);

    std::vector<Picture> _pictures;
    Engine::TweenRunner& _tweens;
};

}  // namespace Game::MapObjects
