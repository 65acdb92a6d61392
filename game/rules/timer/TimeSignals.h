#pragma once

// What the level's countdown tells. Each of the first six comes once, until time is added or lost again.
namespace Game::Managers::TimeManager {

struct ThirtySecondTimeoutSignal {};
struct ThirtySecondTimeRestoreSignal {};
// The star is lost.
struct GoldTimeoutSignal {};
struct GoldTimeRestoreSignal {};
// Time is up.
struct TimeoutSignal {};
struct BronzeTimeRestoreSignal {};
// The level's times are known.
struct TimeManagerInitializedSignal {};

}  // namespace Game::Managers::TimeManager
