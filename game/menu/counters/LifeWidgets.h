#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/effects/rewards/IUIDisplayEffectProvider.h"
#include "game/shared/Forward.h"

// For players whose levels cost lives.
namespace Game::UI {

// Where lives land that the player wins.
class UILifeCounter final : public Engine::Component, public Effects::IUIDisplayEffectProvider {
public:
    void Construct(Engine::SignalBus& signalBus);
    Engine::Vec3 GetPosition() const override;
    void DropEffect() override {}
};

// How many there are.
class UICounterLife final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void ChangedLifes(const Managers::LifesManager::LifesChangedSignal& signal);

    Engine::Link<Engine::Label> _countLifeText;
    Engine::Link<Engine::Object> _infinityIcon;
};

// How long the next one takes, or that there are all.
class UILifeTimer final : public Engine::Component {
public:
    void Construct(const Managers::LifesManager::LifesManager& lifesManager,
                   const Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;
    void Update() override;

private:
    const Managers::LifesManager::LifesManager* _lifesManager = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    Engine::Link<Engine::Label> _text;
};

}  // namespace Game::UI
