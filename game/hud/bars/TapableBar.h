#pragma once

#include "game/hud/bars/ProgressBar.h"

namespace Game::UI {

// How far the player's taps have come. A tapping hand asks for more of them as long as they count.
class TapableBar final : public ProgressBar {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    // 0..1; at both ends further taps are in vain.
    void SetProgress(float progress);

private:
    Engine::Link<Engine::Object> _hand;
};

}  // namespace Game::UI
