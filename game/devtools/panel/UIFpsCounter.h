#pragma once

#include <string>

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "game/shared/Forward.h"

namespace Game::UI {

// Measures all the time and is seen in developer mode.
class UIFpsCounter final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus, const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;
    void Update() override;

private:
    void OnDevModeChanged(const DevModeChangedSignal& signal);

    const Engine::Clock* _clock = nullptr;
    std::string _formattedString = "{0} FPS";
    // How often a second the figure changes.
    float _updateRateSeconds = 2;
    double _time = 0;
    int _frameCount = 0;
};

}  // namespace Game::UI
