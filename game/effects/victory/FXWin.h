#pragma once

#include "engine/fields/FieldVisitor.h"
#include "game/effects/resources/FXDropResourcesManager.h"
#include "game/level/Forward.h"
#include "game/level/IResourceManager.h"
#include "game/level/Victory.h"

namespace Game::Effects {

struct WinAnimationSettings {
    // A third of it is the flight of one piece in stock.
    float WinAnimationTime = 1.5f;
};

// What is left in stock flies to the time bar, piece by piece, then what map objects would still have given.
// Each piece that lands adds its time.
class FXWin final : public Level::IFXWin {
public:
    FXWin(Level::ITimeDisplay& timeDisplay, Level::IResourceDisplay& resourceDisplay,
          Level::IResourceManager& resources, Level::ILevelTime& time,
          Level::IInteractableManager& interactableManager, FXDroppableResource::Pool& pool,
          Engine::TweenRunner& tweens, Engine::Random& random, const WinAnimationSettings& settings)
        : _timeDisplay(timeDisplay),
          _resourceDisplay(resourceDisplay),
          _resources(resources),
          _time(time),
          _interactableManager(interactableManager),
          _pool(pool),
          _tweens(tweens),
          _random(random),
          _settings(settings) {}
    Engine::Routine Show() override;

private:
    struct Flight;
    Engine::Routine ConvertStock();
    Engine::Routine ConvertSources();
    void Fly(const Engine::Vec3& start, const Entities::ResourceStack& stack, const Flight& flight);
    void Land(FXDroppableResource& piece, Entities::EResourceType type);

    Level::ITimeDisplay& _timeDisplay;
    Level::IResourceDisplay& _resourceDisplay;
    Level::IResourceManager& _resources;
    Level::ILevelTime& _time;
    Level::IInteractableManager& _interactableManager;
    FXDroppableResource::Pool& _pool;
    Engine::TweenRunner& _tweens;
    Engine::Random& _random;
    const WinAnimationSettings& _settings;
    int _flying = 0;
};

}  // namespace Game::Effects
