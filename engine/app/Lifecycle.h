#pragma once

namespace Engine {

// Fired in the services' context when the application leaves the screen and when it is back. No frame runs
// between the two.
struct BackgroundSignal {
    bool isInBackground = false;
};

// Asks the application to end after this frame.
struct QuitSignal {};

}  // namespace Engine
