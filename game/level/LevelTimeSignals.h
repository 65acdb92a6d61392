#pragma once

namespace Game::Level {

// Time is up for the `TryCount`th time in this level. Whoever has an offer for more time opens a window,
// which pauses the game; if nobody does, the level is lost.
struct ExtraTimeOfferSignal {
    int TryCount = 1;
};

// The player got `Value` seconds more.
struct IncreaseLevelTimeSignal {
    float Value = 0;
};

}  // namespace Game::Level
