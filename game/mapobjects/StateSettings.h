/*
 * Plain groups of settings, each of which hands its members, paired with string names, to whatever
 * `Engine::FieldVisitor` is passed to its `Fields`.
 */
#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/fields/Asset.h"
#include "engine/fields/FieldVisitor.h"
#include "game/level/Effects.h"
#include "game/mapobjects/Places.h"

// What designers set on each state of a map object.
namespace Game::MapObjects {

using namespace Level;
using Engine::Vec3;

struct AudioSettings {
    Engine::Asset<Engine::AudioClip> StartInteraction;
    Engine::Asset<Engine::AudioClip> Interaction;
    Engine::Asset<Engine::AudioClip> Finish;
    Engine::Asset<Engine::AudioClip> Special1;

    // Each call gives back something that can be called again, so the members are visited in the
    // order written here.
    void Fields(Engine::FieldVisitor& visit) {
        visit("StartInteraction", StartInteraction)("Interaction", Interaction)("Finish", Finish)("Special1",
                                                                                                  Special1);
    }
};

struct FXSettings {
    OptionalPlace Position;
    FXTemplate OnFinished;
    FXTemplate OnStarted;
    FXTemplate OnProcessed;
    FXTemplate OnBonusApplyed;

    // The names are strings of their own: renaming a member leaves them as they are.
    void Fields(Engine::FieldVisitor& visit) {
        visit("Position", Position)("OnFinished", OnFinished)("OnStarted", OnStarted)(
            "OnProcessed", OnProcessed)("OnBonusApplyed", OnBonusApplyed);
    }
};

// A state blocks its waypoint unless its settings turn this off.
struct PathSettings {
    // Blocks the waypoint on which the object stands.
    bool Attached = true;
    void Fields(Engine::FieldVisitor& visit) { visit("Attached", Attached); }
};

}  // namespace Game::MapObjects
