/*
 * Lets an object with a series of states appear as one workplace for a team. Questions about
 * positions and workers go to the current state, with a fallback where it does not offer the
 * interface asked for, while resources and goals are worked out over several states. Finishing an
 * interaction moves the object on by one state.
 */
#include "game/mapobjects/teams/SeveralWorkerStateController.h"

#include "game/mapobjects/teams/SeveralWorkerState.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(SeveralWorkerStateController, StateController);

void SeveralWorkerStateController::OnInteractionFinished(int multiplier) {
    StateController::OnInteractionFinished(multiplier);
    NextState();
    // The bonus signal comes last, so it goes out after the move to the next state.
    Signals().Fire(UpdateBonusSignal{BonusType::MultifunctionalHammer});
}

ResourceStacks SeveralWorkerStateController::GetGiveResources() const {
    ResourceStacks all;
    ForEachState<IWinProvider>([&](const IWinProvider& state) {
        auto given = state.GetGiveResources();
        all.insert(all.end(), given.begin(), given.end());
    });
    return all;
}

void SeveralWorkerStateController::ToEndState() {
    while (!IsLastState()) {
        Tell(&IWinProvider::ToEndState);
        NextState();
    }
    // The last state is left by NextState alone, without being told ToEndState.
    NextState();
}

bool SeveralWorkerStateController::IsCountGoals() const {
    // The order ends a moment before the object goes on.
    auto* shared = CurrentAs<SeveralWorkerState>();
    // With the current state at index 1 and its work done, the search starts at 2, so finished
    // work does not hold back the goals.
    const int left = GetCurrentStateIndex() + (shared && shared->IsDone() ? 1 : 0);
    return std::none_of(GetStates().begin() + left, GetStates().end(), [](IState* state) {
        auto* work = dynamic_cast<IInteractableTarget*>(state);
        return work && work->IsInteractable();
    });
}

std::vector<Vec3> SeveralWorkerStateController::GetWorkerPositions() const {
    // A state that offers no places yields three copies of the object's own position.
    return Ask(&IWorkerPositionProvider::GetWorkerPositions, std::vector(3, OwnPosition()));
}

Vec3 SeveralWorkerStateController::GetWorkerPosition(int number) const {
    auto* state = CurrentAs<IWorkerPositionProvider>();
    return state ? state->GetWorkerPosition(number) : OwnPosition();
}

Vec3 SeveralWorkerStateController::GetWorkerPosition(const IWorker& worker) const {
    auto* state = CurrentAs<IWorkerPositionProvider>();
    return state ? state->GetWorkerPosition(worker) : OwnPosition();
}

int SeveralWorkerStateController::GetCurrentWorkerCount() const {
    return Ask(&IWorkerHandlerProvider::GetCurrentWorkerCount, 0);
}

IWorker* SeveralWorkerStateController::GetWorker() const {
    return Ask(&IWorkerHandlerProvider::GetWorker, nullptr);
}

Vec3 SeveralWorkerStateController::GetWorkerSpawnPosition() const {
    return Ask(&IWorkerHandlerProvider::GetWorkerSpawnPosition, OwnPosition());
}

}  // namespace Game::MapObjects
