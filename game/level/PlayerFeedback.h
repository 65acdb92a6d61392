/*
 * Declares how feedback code talks to a map object. Events such as a started or refused task are
 * pushed to the object through IPlayerNotifyController, while outlines, effects, progress bars and
 * task markers pull positions from it through small separate interfaces, so an object can
 * implement just those that concern it. The interfaces hold no state; the settings structs carry
 * the tuning values and name them for a visitor in Fields.
 */
#pragma once

#include "engine/base/Geometry.h"
#include "engine/fields/FieldVisitor.h"
#include "game/records/OutlineType.h"

namespace Game::Level {

// The reasons match the refusal signals of task creation one to one. NotEnoughWorkers is for a
// level with no such worker at all, as opposed to NotEnoughFreeWorkers.
enum class ETaskFailedReason : int {
    NotEnoughFreeWorkers = 0,
    NotEnoughResources = 1,
    NotEnoughWorkers = 2,
    PathBlocked = 3,
};

// Seconds between two hints that an object could be used.
struct HighlightSettings {
    bool Enabled = false;
    float TimeMax = 30;
    float TimeMin = 20;

    // The quoted names are what a visitor sees. They do not depend on the member names, so
    // renaming a member leaves its key as it was.
    void Fields(Engine::FieldVisitor& visit) {
        visit("Enabled", Enabled)("TimeMax", TimeMax)("TimeMin", TimeMin);
    }
};

// How a map object answers the player.
class IPlayerNotifyController {
public:
    virtual ~IPlayerNotifyController() = default;
    virtual void NotifyStartTask() = 0;
    virtual void NotifyPathBlocked() = 0;
    virtual void NotifyCanProvideResources(bool softMode) = 0;
    // A blocked path has a reason of its own here besides the separate NotifyPathBlocked.
    virtual void NotifyFailedTask(ETaskFailedReason reason) = 0;
    virtual void NotifyHighlightGoal() = 0;
    virtual void NotifyHighlightEntity() = 0;
    // Null if it is never pointed at.
    virtual const HighlightSettings* GetHighlightSettings() const = 0;
};

struct OutlineSettings {
    Engine::Vec3 Position{0, 0, 0};
    float Size = 1;
    Effects::EOutlineThickness Thickness = Effects::EOutlineThickness::Fat;

    void Fields(Engine::FieldVisitor& visit) {
        visit("Position", Position)("Size", Size)("Thickness", Thickness);
    }
};

class IOutlineProvider {
public:
    virtual ~IOutlineProvider() = default;
    // Null if it has no outline.
    virtual const OutlineSettings* GetOutlineSettings() const = 0;
    virtual Engine::Vec3 GetOutlinePosition() const = 0;
    virtual bool IsShowingOutline() const = 0;
    virtual bool IsCheckPath() const = 0;
};

// ---- Where effects and the interface put things that belong to a map object

struct Bounds {
    Engine::Vec3 Center{0, 0, 0};
    Engine::Vec3 Size{1, 1, 1};
};

class IBounds {
public:
    virtual ~IBounds() = default;
    virtual Bounds GetBounds() const = 0;
};

class IFXSettingsProvider {
public:
    virtual ~IFXSettingsProvider() = default;
    virtual Engine::Vec3 GetFXPosition() const = 0;
};

class IGoalAttentionSettingsProvider {
public:
    virtual ~IGoalAttentionSettingsProvider() = default;
    virtual Engine::Vec3 GetGoalAttentionPosition() const = 0;
};

class IProgressBarSettingsProvider {
public:
    virtual ~IProgressBarSettingsProvider() = default;
    virtual Engine::Vec3 GetProgressBarPosition() const = 0;
    virtual Engine::Vec3 GetRoundProgressBarPosition() const = 0;
};

class ITaskMarkerPositionProvider {
public:
    virtual ~ITaskMarkerPositionProvider() = default;
    virtual Engine::Vec3 GetTaskMarkerPosition() const = 0;
    virtual Engine::Vec3 GetCancelButtonPosition() const = 0;
};

}  // namespace Game::Level
