/*
 * Numbers the kinds of workers that a state in BalanceSettings can ask for.
 */
#pragma once

namespace Game::Entities {

enum class EWorkerType : int {
    Worker = 0,
    Dinosaur = 1,
    DinosaurHungry = 2,
    Player = 3,
    DroppableWorker = 4,
    Cloud = 5,
};

}  // namespace Game::Entities
