/*
 * Builds one slot for each bonus that the current level has reached, and finds, shows or hides
 * slots by bonus type. The slots are made anew whenever the level settings are initialized, so
 * they follow the level.
 */
#include "game/hud/bonuses/UIBonusDisplay.h"

#include <algorithm>

#include "engine/scene/World.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/shared/LevelSettingsSignals.h"

namespace Game::UI {

using Managers::BonusManager::BonusType;
using Managers::LevelSettingsManager::LevelSettingsInitializedSignal;

BRENNVALE_COMPONENT(UIBonusDisplay, Engine::Component);

void UIBonusDisplay::Construct(Managers::BonusManager::BonusManager& bonusManager,
                               Engine::SignalBus& signalBus,
                               const Managers::LevelSettingsManager::LevelSettingsManager& levelSettings) {
    _bonusManager = &bonusManager;
    _signalBus = &signalBus;
    _levelSettings = &levelSettings;
}

void UIBonusDisplay::Start() {
    _signalBus->Subscribe<LevelSettingsInitializedSignal>(this, &UIBonusDisplay::OnLevelSettingsInitialized);
    _signalBus->Subscribe<ToggleBonusSlotSignal>(this, &UIBonusDisplay::OnToggleBonusSlot);
    // The settings may have been initialized before this component subscribed. Without this check
    // there would be no slots until the next signal.
    if (_levelSettings->IsInitialized()) OnLevelSettingsInitialized();
}

void UIBonusDisplay::OnLevelSettingsInitialized() {
    // The old slots go first, objects as well as pointers; otherwise a second signal would show
    // each bonus twice.
    for (auto* slot : _slots) slot->GetObject().Destroy();
    _slots.clear();
    const int level = _levelSettings->GetCurrentLevel();
    for (auto* bonus : _bonusManager->GetBonuses()) {
        const int unlockLevel = bonus->BalanceSettings().UnlockLevel;
        if (level < unlockLevel) continue;
        auto& object = GetObject().GetWorld().Instantiate(*_slotPrefab, {.parent = &GetObject()});
        auto* slot = object.Find<UIBonusDisplaySlot>();
        slot->SetBonus(*bonus);
        // On the very level that unlocks a bonus its slot exists but is hidden until it is
        // toggled. With an UnlockLevel of 5, level 4 makes no slot, level 5 a hidden one and level
        // 6 a visible one.
        object.SetActive(level > unlockLevel);
        _slots.push_back(slot);
    }
}

// Null if the type has no slot, as before its unlock level. The pointer must not be kept, since
// the next rebuild destroys the slot.
UIBonusDisplaySlot* UIBonusDisplay::GetBonusSlot(BonusType type) const {
    auto found = std::ranges::find(_slots, type, &UIBonusDisplaySlot::GetBonusType);
    return found == _slots.end() ? nullptr : *found;
}

void UIBonusDisplay::Toggle(BonusType type, bool isShown) {
    if (auto* slot = GetBonusSlot(type)) slot->GetObject().SetActive(isShown);
}

}  // namespace Game::UI
