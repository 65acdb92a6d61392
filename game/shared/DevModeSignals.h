#pragma once

namespace Game {

// Developer mode is on or off now. What only developers see follows it.
struct DevModeChangedSignal {
    bool Flag = false;
};

// A developer wants something done now. Whoever it concerns listens, whatever the mode.
struct DevModeCommandSignal {
    enum class ECommand : int {
        Win = 0,
        Lost = 1,
        Bonuses = 2,
        Restart = 3,
        RestoreChests = 4,
        RescheduleNotifications = 5,
        Autoplay = 6,
    };
    ECommand Command = ECommand::Win;
};

}  // namespace Game
