/*
 * Declares the settings, the optional visuals and the handler that shows boosters in the level.
 * The handler offers nothing to call: once built, it works on signals alone. It keeps references
 * to what it is given, so all of that must outlive it.
 */
#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/async/RoutineRunner.h"
#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/core/Forward.h"
#include "game/level/Effects.h"
#include "game/level/Forward.h"
#include "game/level/IBuilding.h"
#include "game/rules/boosters/BoosterSignals.h"
#include "game/windows/Forward.h"

namespace Game::Managers::BoosterManager {

// Both templates may be empty. Without SparkleSphere no sparkle flies and none bursts; without
// SparkleUp it flies and just ends.
struct BoosterSceneSettings {
    // The multiplier is 1.5 unless the settings bring another. Workers and bars get the same one.
    Level::BoosterEffects Effects{{}, 1.5f};
    // Flies to whoever gets something,
    Level::FXTemplate SparkleSphere;
    // and bursts there.
    Level::FXTemplate SparkleUp;

    void Fields(Engine::FieldVisitor& visit);
};

// What a level's boosters show. Each may be missing.
struct BoosterVisuals {
    BoosterVisuals(Level::IFXPlayer* player, Level::IFXAdditionalWorkerManager* pictures,
                   Level::IFXUpgradeBuilding* upgrades, Level::IInteractionBars* bars)
        : player(player), pictures(pictures), upgrades(upgrades), bars(bars) {}

    // If null, no sparkles fly, but the waits for them remain.
    Level::IFXPlayer* player;
    // If null, the sparkles start without a picture before them.
    Level::IFXAdditionalWorkerManager* pictures;
    // If null, buildings are upgraded at once.
    Level::IFXUpgradeBuilding* upgrades;
    // If null, the multiplier goes to the workers alone.
    Level::IInteractionBars* bars;
};

// The level's side of applying boosters: waits until the player sees the level, then applies them to workers,
// map objects and buildings, one kind after the other.
class BoosterSceneHandler final {
public:
    BoosterSceneHandler(Engine::SignalBus& signalBus, AsyncManager::AsyncManager& asyncManager,
                        SceneManager::SceneManager& sceneManager, UI::WindowManager& windowManager,
                        Level::IWorkerManager& workerManager,
                        Level::IInteractableManager& interactableManager,
                        Level::IBuildingManager& buildingManager, Engine::TweenRunner& tweens,
                        Engine::Random& random, BoosterVisuals& visuals,
                        const BoosterSceneSettings& settings);

private:
    void OnBoostersStartApplied(const BoostersStartAppliedSignal& signal);
    Engine::Routine ApplyingBoosters(const std::vector<BoosterType>& boosters);
    Engine::Routine Accelerate();
    Engine::Routine GiveStartPack();
    Engine::Routine UpgradeBuildings();
    Engine::Routine ShowPicture(BoosterType type);
    void ApplyToMapObjects(BoosterType type);
    // The sparkle flies towards target, and burst is where the second effect shows. They differ
    // for workers, whose sparkles aim higher.
    void FlySparkle(const Engine::Vec3& target, const Engine::Vec3& burst, double seconds);

    Engine::SignalBus& _signalBus;
    AsyncManager::AsyncManager& _asyncManager;
    SceneManager::SceneManager& _sceneManager;
    UI::WindowManager& _windowManager;
    Level::IWorkerManager& _workerManager;
    Level::IInteractableManager& _interactableManager;
    Level::IBuildingManager& _buildingManager;
    Engine::TweenRunner& _tweens;
    Engine::Random& _random;
    // Its pointers are read at the moment of use, so a change to them after construction still
    // takes effect.
    BoosterVisuals& _visuals;
    const BoosterSceneSettings& _settings;
    // Of the routines and the sparkles.
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::BoosterManager
