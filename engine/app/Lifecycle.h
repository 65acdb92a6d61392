#pragma once

namespace Engine {

// Fired in the services' context when the application leaves the screen and when it is back. No frame runs
// between the two, except when the window gets another size.
struct BackgroundSignal {
    bool isInBackground = false;
};

// The application ends after this frame. Whoever wants it to fires this; so does the system.
struct QuitSignal {};

}  // namespace Engine
