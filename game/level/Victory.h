#pragma once

#include <functional>

#include "engine/async/Routine.h"
#include "engine/base/Geometry.h"

// What the end of a won level asks of its effects and windows. All of it is optional: without it the level
// ends the same way, unseen.
namespace Game::Level {

// The window that closes a won level, as coins and the star see it that fly into it. It is an IWindow of the
// level's window manager.
class IWinWindow {
public:
    struct Params {
        bool IsStar = false;
        int Coins = 0;
        // From 0.
        int Level = 0;
    };

    virtual ~IWinWindow() = default;
    virtual void SetParams(Params params) = 0;
    // Not while it is fading in.
    virtual bool IsShowing() const = 0;
    virtual Engine::Vec3 GetCoinsPosition() const = 0;
    virtual void IncreaseCoins() = 0;
    virtual Engine::Vec3 GetStarPosition() const = 0;
    virtual void EnableStar() = 0;
    // All has landed: the player may leave.
    virtual void AllowMovingForward() = 0;
};

// Turns what is left in stock and on the map into time, a piece at a time.
class IFXWin {
public:
    virtual ~IFXWin() = default;
    virtual Engine::Routine Show() = 0;
};

class IFXCoinManager {
public:
    virtual ~IFXCoinManager() = default;
    // Throws coins into the air, where they wait. The actions are called for each coin.
    virtual Engine::Routine Show(Engine::Vec3 startPosition, int count, std::function<void()> endAction,
                                 std::function<void()> startAction) = 0;
    virtual Engine::Routine Continue(IWinWindow& window, std::function<void()> endAction) = 0;
};

class IFXWinStarManager {
public:
    virtual ~IFXWinStarManager() = default;
    virtual Engine::Routine Show(Engine::Vec3 startPosition, std::function<void()> startAction) = 0;
    virtual Engine::Routine Continue(IWinWindow& window, std::function<void()> endAction) = 0;
};

}  // namespace Game::Level
