#pragma once

#include <span>

#include "engine/fields/EnumNames.h"

namespace Game::Entities {

enum class EWorkerType : int {
    Worker = 0,
    Dinosaur = 1,
    DinosaurHungry = 2,
    Player = 3,
    DroppableWorker = 4,
    Cloud = 5,
};

inline constexpr Engine::EnumName<EWorkerType> workerTypeNames[] = {
    {EWorkerType::Worker, "Worker"},
    {EWorkerType::Dinosaur, "Dinosaur"},
    {EWorkerType::DinosaurHungry, "DinosaurHungry"},
    {EWorkerType::Player, "Player"},
    {EWorkerType::DroppableWorker, "DroppableWorker"},
    {EWorkerType::Cloud, "Cloud"}};
constexpr std::span<const Engine::EnumName<EWorkerType>> NamesOf(EWorkerType) {
    return workerTypeNames;
}

}  // namespace Game::Entities
