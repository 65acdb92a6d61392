#pragma once

#include "game/records/EWorkerType.h"
#include "game/records/ResourceStack.h"

namespace Game::Entities {

// How the player sends a worker.
enum class EHandleType : int { Tap = 0, DragAndDrop = 1 };

// What a worker does at his work.
enum class EInteractionType : int {
    Gathering = 0,
    Club = 1,
    Torch = 2,
    Axe = 3,
    Build = 4,
    Button = 5,
    None = 10,
};

// What one state of a map object costs, gives and asks of its workers.
struct BalanceSettings {
    std::vector<ResourceStack> Cost;
    // Each kind of state has its own use for it: seconds to restore, taps needed.
    float FloatParam0 = 0;
    std::vector<ResourceStack> Give;
    // Seconds of work.
    float InteractionTime = 0;
    EInteractionType InteractionType = EInteractionType::Gathering;
    int WorkerCount = 0;
    EWorkerType WorkerType = EWorkerType::Worker;
    EHandleType HandleType = EHandleType::Tap;

    void Fields(Engine::FieldVisitor& visit);
};

}  // namespace Game::Entities
