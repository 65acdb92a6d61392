#pragma once

#include "game/hud/bars/ProgressBar.h"
#include "game/level/Forward.h"

namespace Game::UI {

// How far the player's taps have come. A tapping hand asks for more of them as long as they count, unless a
// lesson shows its own.
class TapableBar final : public ProgressBar {
public:
    void Construct(const Level::ITutorialOverlay* tutorial) { _tutorial = tutorial; }
    void Fields(Engine::FieldVisitor& visit) override;
    void Update() override;
    // 0..1; at both ends further taps are in vain.
    void SetProgress(float progress);

private:
    const Level::ITutorialOverlay* _tutorial = nullptr;
    Engine::Link<Engine::Object> _hand;
    bool _asksForTaps = false;
};

}  // namespace Game::UI
