#pragma once

namespace Game::UI {

// A window that covers a change of scenes. It is not closed with the scene, but by whoever waits for the new
// one.
class ICurtain {
public:
    virtual ~ICurtain() = default;
};

}  // namespace Game::UI
