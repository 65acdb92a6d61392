#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/effects/rewards/IUIDisplayEffectProvider.h"

namespace Game::UI {

// Shows the player's energy, and how long the next point or the endless energy takes. Energy that he wins
// flies to it.
class UIEnergyCounter final : public Engine::Component, public Effects::IUIDisplayEffectProvider {
public:
    void Construct(Engine::SignalBus& signalBus, const Managers::EnergyManager::EnergyManager& energyManager,
                   const Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;
    void Start() override { OnEnergyCountChanged(); }
    void Update() override;

    Engine::Vec3 GetPosition() const override;
    void DropEffect() override {}

private:
    void OnEnergyCountChanged();

    const Managers::EnergyManager::EnergyManager* _energyManager = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    Engine::Link<Engine::Label> _count;
    Engine::Link<Engine::Label> _timer;
    Engine::Link<Engine::UiImage> _fill;
    Engine::Link<Engine::Object> _infinity;
    Engine::Link<Engine::Object> _bar;
};

}  // namespace Game::UI
