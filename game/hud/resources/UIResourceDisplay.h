#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/fields/Asset.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/Forward.h"
#include "game/level/Bars.h"
#include "game/level/Forward.h"

namespace Game::Level {
struct TaskCreationFailedNotEnoughResourcesSignal;
}

namespace Game::UI {

// One resource and how much of it is in stock. It counts up and down to a new value, and flashes when there
// was too little for something.
class UIResourceDisplaySlot final : public Engine::Component {
public:
    void Construct(Level::IResourceManager& resourceManager, Engine::SignalBus& signalBus,
                   Engine::TweenRunner& tweens, const Engine::Clock& clock,
                   const Managers::LevelSettingsManager::PlayedLevel& level);
    void Fields(Engine::FieldVisitor& visit) override;
    void Update() override;

    void Show(Entities::EResourceType type, Engine::SpritePtr icon);
    Entities::EResourceType GetResourceType() const { return _type; }
    // Flashes until it is ended: a tutorial points at it.
    void VisibleSlot();
    void UnvisibleSlot();

private:
    void OnResourceChanged();
    void OnNotEnough(const Level::TaskCreationFailedNotEnoughResourcesSignal& signal);
    void Flash(int loops);
    void ShakeArrow();

    Level::IResourceManager* _resourceManager = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    Engine::TweenRunner* _tweens = nullptr;
    const Engine::Clock* _clock = nullptr;
    const Managers::LevelSettingsManager::PlayedLevel* _level = nullptr;
    Engine::Link<Engine::UiImage> _icon;
    Engine::Link<Engine::UiImage> _arrow;
    Engine::Link<Engine::UiImage> _background;
    Engine::Link<Engine::Label> _count;
    Entities::EResourceType _type{};
    float _currentValue = 0;
    int _realValue = 0;
    Engine::Tween _flash;
};

// A counter for each resource that matters in the level. Gems are for nothing in it: their goal alone counts
// them.
class UIResourceDisplay final : public Engine::Component, public Level::IResourceDisplay {
public:
    void Construct(Managers::LevelSettingsManager::LevelSettingsManager& levelSettings,
                   Engine::SignalBus& signalBus, IUIIconLocator& iconLocator,
                   const Level::IGoalDisplay& goals);
    void Fields(Engine::FieldVisitor& visit) override { visit("SlotPrefab", _slotPrefab); }
    void Start() override;

    // Null if the level does not show it.
    UIResourceDisplaySlot* GetResourceIcon(Entities::EResourceType type) const;
    Engine::Vec3 GetResourceIconPosition(Entities::EResourceType type) const override;

private:
    void OnLevelSettingsInitialized();

    Managers::LevelSettingsManager::LevelSettingsManager* _levelSettings = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    const Level::IGoalDisplay* _goals = nullptr;
    Engine::Asset<Engine::ObjectTemplate> _slotPrefab;
    std::vector<UIResourceDisplaySlot*> _slots;
};

}  // namespace Game::UI
