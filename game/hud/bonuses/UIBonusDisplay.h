#pragma once

#include <vector>

#include "engine/fields/Asset.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/ObjectTemplate.h"
#include "game/core/Forward.h"
#include "game/hud/bonuses/UIBonusDisplaySlot.h"
#include "game/rules/Forward.h"

namespace Game::UI {

// Shows or hides one slot: a tutorial presents its bonus.
struct ToggleBonusSlotSignal {
    Managers::BonusManager::BonusType BonusType{};
    bool Enabled = false;
};

// The bonuses that the level offers. In the level that unlocks one its slot stays hidden until a tutorial
// shows it.
class UIBonusDisplay final : public Engine::Component {
public:
    void Construct(Managers::BonusManager::BonusManager& bonusManager, Engine::SignalBus& signalBus,
                   const Managers::LevelSettingsManager::LevelSettingsManager& levelSettings);
    void Fields(Engine::FieldVisitor& visit) override { visit("SlotPrefab", _slotPrefab); }
    void Start() override;

    // Nothing for a bonus without a slot.
    void ActivateBonusSlot(Managers::BonusManager::BonusType type) { Toggle(type, true); }
    // Null if the level does not offer it.
    UIBonusDisplaySlot* GetBonusSlot(Managers::BonusManager::BonusType type) const;

private:
    void OnLevelSettingsInitialized();
    void OnToggleBonusSlot(const ToggleBonusSlotSignal& signal) { Toggle(signal.BonusType, signal.Enabled); }
    void Toggle(Managers::BonusManager::BonusType type, bool isShown);

    Managers::BonusManager::BonusManager* _bonusManager = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    const Managers::LevelSettingsManager::LevelSettingsManager* _levelSettings = nullptr;
    Engine::Asset<Engine::ObjectTemplate> _slotPrefab;
    std::vector<UIBonusDisplaySlot*> _slots;
};

}  // namespace Game::UI
