#pragma once

#include <span>

#include "game/records/ResourceStack.h"
#include "game/records/EWorkerType.h"

namespace Game::Entities {

// How the player sends a worker.
enum class EHandleType : int { Tap = 0, DragAndDrop = 1 };
inline constexpr Engine::EnumName<EHandleType> handleTypeNames[] = {
    {EHandleType::Tap, "Tap"}, {EHandleType::DragAndDrop, "DragAndDrop"}};
constexpr std::span<const Engine::EnumName<EHandleType>> NamesOf(EHandleType) {
    return handleTypeNames;
}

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
inline constexpr Engine::EnumName<EInteractionType> interactionTypeNames[] = {
    {EInteractionType::Gathering, "Gathering"},
    {EInteractionType::Club, "Club"},
    {EInteractionType::Torch, "Torch"},
    {EInteractionType::Axe, "Axe"},
    {EInteractionType::Build, "Build"},
    {EInteractionType::Button, "Button"},
    {EInteractionType::None, "None"}};
constexpr std::span<const Engine::EnumName<EInteractionType>> NamesOf(EInteractionType) {
    return interactionTypeNames;
}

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
