/*
 * Gives buildings their levels and reads what they deliver from the current state, if that is a
 * `ResourceProviderState`. Finished work moves to the next level, and the three classes differ in
 * which levels stay open and in what happens at the last one. `ResourceBuilding` stops taking work
 * there, while the other two can take it again and stay.
 */
#include "game/mapobjects/buildings/ResourceBuilding.h"

#include <limits>

#include "game/mapobjects/ObjectSignals.h"
#include "game/mapobjects/sources/ResourceProviderState.h"

namespace Game::MapObjects {

using Managers::BoosterManager::BoosterType;

BRENNVALE_COMPONENT(ResourceBuilding, StateController);
BRENNVALE_COMPONENT(ProducingBuilding, ResourceBuilding);
BRENNVALE_COMPONENT(ResourceBuildingWithWorker, ResourceBuilding);

void ResourceBuilding::Fields(Engine::FieldVisitor& visit) {
    StateController::Fields(visit);
    visit("MaximumState", _maximumState);
}

void ResourceBuilding::Initialize() {
    // Has to come first: `CloseLevels` and `IsLastState` compare against the resolved index.
    _maximumState = LastLevel(_maximumState, GetStates());
    CloseLevels();
    StateController::Initialize();
    _buildingManager->RegisterBuilding(*this);
    HideOthers(*this);
}

void ResourceBuilding::CloseLevels() {
    CloseLevelsFrom(_maximumState, GetStates());
}

float ResourceBuilding::GetLastTime() const {
    auto* provider = CurrentAs<ResourceProviderState>();
    return provider ? provider->GetLastTime() : std::numeric_limits<float>::max();
}

ResourceStacks ResourceBuilding::GetGiveResources() const {
    auto* provider = CurrentAs<ResourceProviderState>();
    return provider ? provider->GetProvidedResources() : ResourceStacks();
}

bool ResourceBuilding::IsInteractable() const {
    return GetCurrentStateIndex() < _maximumState && IsStateInteractable();
}

void ResourceBuilding::OnInteractionFinished(int multiplier) {
    StateController::OnInteractionFinished(multiplier);
    NextState();
}

void ResourceBuilding::AppliedBooster(BoosterType type, const BoosterEffects& effects) {
    // The virtual call lets each subclass upgrade in its own way; at the last level nothing is
    // upgraded.
    if (type == BoosterType::UpgradeBuildings && !IsLastState()) OnInteractionFinished(1);
    StateController::AppliedBooster(type, effects);
}

void ProducingBuilding::CloseLevels() {
    // No index reaches the number of states, so every level is opened: with three, 0 to 2 are
    // below 3.
    CloseLevelsFrom(GetStatesCount(), GetStates());
}

void ProducingBuilding::OnInteractionFinished(int multiplier) {
    // Does not go through `ResourceBuilding`, whose version calls `NextState` at the last level
    // too.
    Tell(&IInteractableTarget::OnInteractionFinished, multiplier);
    Signals().Fire(InteractionFinishedSignal{});
    if (!IsLastState()) NextState();
}

void ResourceBuildingWithWorker::OnInteractionFinished(int multiplier) {
    Tell(&IInteractableTarget::OnInteractionFinished, multiplier);
    if (!IsLastState()) NextState();
}

}  // namespace Game::MapObjects
