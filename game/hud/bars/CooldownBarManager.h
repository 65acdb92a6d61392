#pragma once

#include "game/hud/bars/BarManager.h"
#include "game/hud/bars/ProgressBar.h"

namespace Game::UI {

// How long an object still has to rest: these bars start full and empty themselves. They can be seen from the
// first tap of the level on.
class CooldownBarManager final : public BarManager<ProgressBar> {
public:
    using BarManager::BarManager;
    void Initialize() override;
    // Hidden ones go on counting.
    void ToggleVisibility(bool isVisible);

private:
    float GetFill(const BarTime& time) const override { return 1 - time.GetProgress(); }
    void OnGameStateChanged(GameState state) override;
};

}  // namespace Game::UI
