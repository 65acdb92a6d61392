#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/fields/Asset.h"
#include "engine/fields/FieldVisitor.h"
#include "game/level/Effects.h"
#include "game/level/Hints.h"

// What designers set on each state of a map object. Positions are offsets from where the state stands.
namespace Game::MapObjects {

using namespace Level;
using Engine::Vec3;

struct AudioSettings {
    Engine::Asset<Engine::AudioClip> StartInteraction;
    Engine::Asset<Engine::AudioClip> Interaction;
    Engine::Asset<Engine::AudioClip> Finish;
    Engine::Asset<Engine::AudioClip> Special1;

    void Fields(Engine::FieldVisitor& visit) {
        visit("StartInteraction", StartInteraction)("Interaction", Interaction)("Finish", Finish)("Special1",
                                                                                                  Special1);
    }
};

struct FXSettings {
    Vec3 Position{0, 0, 0};
    FXTemplate OnFinished;
    FXTemplate OnStarted;
    FXTemplate OnProcessed;
    FXTemplate OnBonusApplyed;

    void Fields(Engine::FieldVisitor& visit) {
        visit("Position", Position)("OnFinished", OnFinished)("OnStarted", OnStarted)(
            "OnProcessed", OnProcessed)("OnBonusApplyed", OnBonusApplyed);
    }
};

struct HintSettings {
    Vec3 UpPosition{0, 0, 0};
    Vec3 RightPosition{0, 0, 0};
    Vec3 DownPosition{0, 0, 0};
    Vec3 LeftPosition{0, 0, 0};

    const Vec3& GetPosition(EHintPositionType type) const {
        switch (type) {
            case EHintPositionType::Right:
                return RightPosition;
            case EHintPositionType::Down:
                return DownPosition;
            case EHintPositionType::Left:
                return LeftPosition;
            default:
                return UpPosition;
        }
    }
    void Fields(Engine::FieldVisitor& visit) {
        visit("UpPosition", UpPosition)("RightPosition", RightPosition)("DownPosition", DownPosition)(
            "LeftPosition", LeftPosition);
    }
};

struct GoalAttentionSettings {
    Vec3 Position{0, 0, 0};
    void Fields(Engine::FieldVisitor& visit) { visit("Position", Position); }
};

struct HammerBonusSettings {
    Vec3 Position{0, 0, 0};
    void Fields(Engine::FieldVisitor& visit) { visit("Position", Position); }
};

struct PathSettings {
    // Blocks the waypoint on which the object stands.
    bool Attached = true;
    void Fields(Engine::FieldVisitor& visit) { visit("Attached", Attached); }
};

struct ProgressBarSettings {
    Vec3 Position{0, 0, 0};
    Vec3 PositionRoundBar{0, 0, 0};
    void Fields(Engine::FieldVisitor& visit) {
        visit("Position", Position)("PositionRoundBar", PositionRoundBar);
    }
};

struct TaskMarkerSettings {
    Vec3 Position{0, 0, 0};
    Vec3 CancelButtonPosition{0, 1, 0};
    void Fields(Engine::FieldVisitor& visit) {
        visit("Position", Position)("CancelButtonPosition", CancelButtonPosition);
    }
};

}  // namespace Game::MapObjects
