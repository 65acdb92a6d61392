#pragma once

namespace Game::Bot {

// Whether the game plays itself: nobody watches an ad then.
class IBotSystem {
public:
    virtual ~IBotSystem() = default;
    virtual bool IsEnabled() const = 0;
};

}  // namespace Game::Bot
