#include "game/mapobjects/teams/SeveralWorkerStateController.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(SeveralWorkerStateController, StateController);

void SeveralWorkerStateController::OnInteractionFinished(int multiplier) {
    StateController::OnInteractionFinished(multiplier);
    NextState();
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
    NextState();
}

std::vector<Vec3> SeveralWorkerStateController::GetWorkerPositions() const {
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
