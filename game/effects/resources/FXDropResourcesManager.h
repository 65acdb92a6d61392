/*
 * Declares a pooled resource icon and the manager that sends such icons in bursts. Drops run to
 * the counters and leave out resources the level does not show; spending runs the other way
 * without that filter. The services are held by reference and must outlive the manager, while the
 * tutorial overlay is a pointer that may be null.
 */
#pragma once

#include <unordered_map>

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Pool.h"
#include "engine/tween/Tween.h"
#include "engine/ui/UiImage.h"
#include "game/core/Forward.h"
#include "game/level/Effects.h"
#include "game/level/Forward.h"
#include "game/shared/GameSignals.h"

namespace Game::Level {
class IResourceDisplay;
}

namespace Game::Effects {

// One piece of a resource on its way.
class FXDroppableResource final : public Engine::Component {
public:
    // `Named`: whoever spawned it says what it shows.
    enum class EType { Simple, Mixed, Golden, Named };
    using Pool = Engine::Pool<FXDroppableResource, Engine::Vec3, Entities::ResourceStack, EType>;

    // Must come before Spawned and ShowIcon, which use the pointers set here.
    void Construct(UI::IUIIconLocator& iconLocator, Engine::Random& random);
    void Spawned(const Engine::Vec3& position, const Entities::ResourceStack& stack, EType type);
    void ShowIcon(const std::string& name);

private:
    void SetSprite(Engine::SpritePtr sprite);

    UI::IUIIconLocator* _iconLocator = nullptr;
    Engine::Random* _random = nullptr;
};

// Bursts of icons between a map object and the counters of the display. They only show: whoever starts one
// has counted the resources already.
class FXDropResourcesManager final : public Level::IFXDropResourcesManager, public Engine::IInitializable {
public:
    FXDropResourcesManager(Managers::AsyncManager::AsyncManager& asyncManager,
                           Level::IResourceDisplay& display, FXDroppableResource::Pool& pool,
                           Managers::AudioManager::IAudioLoader& audioLoader,
                           Managers::AudioManager::AudioManager& audioManager, Engine::SignalBus& signalBus,
                           Managers::LevelSettingsManager::LevelSettingsManager& levelSettings,
                           Engine::TweenRunner& tweens, Engine::Random& random,
                           Level::ITutorialOverlay* tutorial);
    void Initialize() override;

    // `isGold` changes the pictures and the side to which the icons swing; number and timing stay
    // the same.
    void DropResources(const Engine::Vec3& position, const Level::ResourceStacks& resources,
                       bool isGold) override;
    // From the counters to the position.
    void SpendResources(const Engine::Vec3& position, const Level::ResourceStacks& resources);
    // In this level.
    bool IsVisible(Entities::EResourceType type) const;

private:
    // Defined in the .cpp, since the declarations here need only a reference to it.
    struct Burst;
    Engine::Routine Fly(Engine::Vec3 position, Level::ResourceStacks resources, const Burst& burst);
    // Writing `struct BurstSound` here declares the type in the surrounding namespace, so its
    // definition can stay in the .cpp.
    void FlyOne(const Engine::Vec3& position, const Entities::ResourceStack& stack, const Burst& burst,
                int number, const std::shared_ptr<struct BurstSound>& sound);
    void OnPauseChanged(const Managers::GameManager::GamePauseChangedSignal& signal);

    Managers::AsyncManager::AsyncManager& _asyncManager;
    Level::IResourceDisplay& _display;
    FXDroppableResource::Pool& _pool;
    Managers::AudioManager::IAudioLoader& _audioLoader;
    Managers::AudioManager::AudioManager& _audioManager;
    Engine::SignalBus& _signalBus;
    Managers::LevelSettingsManager::LevelSettingsManager& _levelSettings;
    Engine::TweenRunner& _tweens;
    Engine::Random& _random;
    Level::ITutorialOverlay* _tutorial;
    // Icons in the air: FlyOne adds an entry and the end of the flight erases it. The pool owns
    // the icons.
    std::unordered_map<FXDroppableResource*, Engine::Tween> _flying;
    // Bounds the burst routines and the clip loads. As the last member it is destroyed first,
    // before the map and the references they use.
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Effects
