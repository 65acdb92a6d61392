#pragma once

#include "engine/base/Geometry.h"
#include "game/records/ResourceStack.h"

namespace Game::Level {

// The countdown of the level, as its display and the end of the level see it. Seconds, rounded where they are
// whole numbers.
class ILevelTime {
public:
    // What a level without a countdown shows.
    static constexpr int StaticTimeMaxValue = 9999;

    virtual ~ILevelTime() = default;
    virtual float GetFullTime() const = 0;
    virtual int GetRestTime() const = 0;
    // Until the star is lost. Once it is, below zero: by how much the player was too slow.
    virtual int GetRestTimeToStar() const = 0;
    virtual bool IsStar() const = 0;
    // Seconds that one piece is worth, and the same as a part of the full time.
    virtual float GetResourcePriceInTime(Entities::EResourceType type) const = 0;
    virtual float GetPredictionRestoreTime(Entities::EResourceType type) const = 0;

    // How much of the bar is used up, and where its gold mark stands; 0..1.
    virtual float GetProgress() const = 0;
    virtual float GetGoldRelativePosition() const = 0;

    // Bought time may exceed the full time; that of a leftover piece may not.
    virtual void IncreaseTime(float seconds) = 0;
    virtual void IncreaseTime(Entities::EResourceType type) = 0;
    // One second is left.
    virtual void SetTimeToZero() = 0;
};

// The bar that shows it. Effects of the end of the level fly there.
class ITimeDisplay {
public:
    virtual ~ITimeDisplay() = default;
    virtual Engine::Vec3 GetGoldStarPosition() const = 0;
    virtual void GoldStarHide() = 0;
    // Where the bar ends now.
    virtual Engine::Vec3 GetProgressBarPosition() const = 0;
    // Where it will end with one more piece, for pieces on their way; and one of them has arrived.
    virtual Engine::Vec3 GetPredictionProgressBarPosition(Entities::EResourceType type) = 0;
    virtual void IncreasePredictionProgressBarPosition(Entities::EResourceType type) = 0;
};

}  // namespace Game::Level
