#pragma once

#include <string>

#include "engine/Forward.h"
#include "engine/scene/Component.h"

namespace Game::UI {

// Shows in its label how long the game has been running.
class UITimePanel final : public Engine::Component {
public:
    void Construct(const Engine::Clock& clock) { _clock = &clock; }
    void Start() override;
    void Update() override;

    void SetTime(float seconds);
    void SetTime(int minutes, int seconds);
    void SetTime(int hours, int minutes, int seconds);
    // As 01:15 or 1:02:05.
    static std::string TimeToString(float time);

private:
    const Engine::Clock* _clock = nullptr;
    Engine::Label* _textTime = nullptr;
};

}  // namespace Game::UI
