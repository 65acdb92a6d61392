#pragma once

#include <optional>

#include "engine/base/Geometry.h"
#include "engine/fields/FieldVisitor.h"
#include "game/level/Hints.h"

namespace Game::MapObjects {

using OptionalPlace = std::optional<Engine::Vec3>;

struct HintSettings {
    OptionalPlace UpPosition;
    OptionalPlace RightPosition;
    OptionalPlace DownPosition;
    OptionalPlace LeftPosition;
    void Fields(Engine::FieldVisitor& visit) {
        visit("UpPosition", UpPosition)("RightPosition", RightPosition)("DownPosition", DownPosition)(
            "LeftPosition", LeftPosition);
    }
};

struct ProgressBarSettings {
    OptionalPlace Position;
    OptionalPlace PositionRoundBar;
    void Fields(Engine::FieldVisitor& visit) {
        visit("Position", Position)("PositionRoundBar", PositionRoundBar);
    }
};

struct TaskMarkerSettings {
    // The marker stands beside the object and the bar below it, so that both leave its picture free.
    // Otherwise they are above it.
    bool IsBeside = false;
    OptionalPlace Position;
    OptionalPlace CancelButtonPosition;
    void Fields(Engine::FieldVisitor& visit) {
        visit("IsBeside", IsBeside)("Position", Position)("CancelButtonPosition", CancelButtonPosition);
    }
};

struct HammerBonusSettings {
    OptionalPlace Position;
    void Fields(Engine::FieldVisitor& visit) { visit("Position", Position); }
};

struct GoalAttentionSettings {
    OptionalPlace Position;
    void Fields(Engine::FieldVisitor& visit) { visit("Position", Position); }
};

// What designers set where the places that follow from the picture don't suit.
struct PlaceSettings {
    HintSettings hint;
    ProgressBarSettings bars;
    TaskMarkerSettings marker;
    HammerBonusSettings hammer;
    GoalAttentionSettings goalAttention;
};

// Where bars, markers, hints and effects stand on a map object, as offsets from where its state stands.
struct Places {
    Places() = default;
    // `picture` as seen from where the state stands. What has no place of its own and stands above the object
    // follows its upper hint.
    Places(const PlaceSettings& settings, const Engine::Rect& picture);

    const Engine::Vec3& Hint(Level::EHintPositionType type) const;

    Engine::Vec3 hintUp{0, 0, 0};
    Engine::Vec3 hintRight{0, 0, 0};
    Engine::Vec3 hintDown{0, 0, 0};
    Engine::Vec3 hintLeft{0, 0, 0};
    Engine::Vec3 bar{0, 0, 0};
    Engine::Vec3 roundBar{0, 0, 0};
    Engine::Vec3 marker{0, 0, 0};
    Engine::Vec3 cancelButton{0, 0, 0};
    Engine::Vec3 hammer{0, 0, 0};
    Engine::Vec3 goalAttention{0, 0, 0};
    Engine::Vec3 effects{0, 0, 0};
};

}  // namespace Game::MapObjects
