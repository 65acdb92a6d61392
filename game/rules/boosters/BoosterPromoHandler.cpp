/*
 * Keeps grants as pairs of booster type and level number, and writes the whole list to the active
 * storage after each change, before PromoBoosterUpdatedSignal goes out. A replaced profile only
 * empties the list in memory; its own grants are known after Load.
 */
#include "game/rules/boosters/BoosterPromoHandler.h"

#include <algorithm>

#include "engine/signals/SignalBus.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/rules/boosters/BoosterSignals.h"

namespace Game::Managers::BoosterManager {

BoosterPromoHandler::BoosterPromoHandler(Engine::SignalBus& signalBus, SaveManager::ISaveManager& saveManager)
    : _signalBus(signalBus), _saveManager(saveManager) {
    _signalBus.Subscribe<SaveManager::ProfileReplacedSignal>(this, &BoosterPromoHandler::Forget);
}

void BoosterPromoHandler::SetPromoBooster(BoosterType type, int level) {
    // The same pair may be added again, and each entry counts as a grant of its own.
    _settings.promoBoosters.emplace_back(type, level);
    Save();
    _signalBus.Fire(PromoBoosterUpdatedSignal{});
}

void BoosterPromoHandler::RemovePromoBooster(BoosterType type, int level) {
    auto& grants = _settings.promoBoosters;
    // Type and level must both match: a grant for level 5 is not found when level 6 is asked for.
    // Without a match nothing is saved or fired.
    auto found = std::ranges::find(grants, std::pair(type, level));
    if (found == grants.end()) return;
    grants.erase(found);
    Save();
    _signalBus.Fire(PromoBoosterUpdatedSignal{});
}

std::vector<BoosterType> BoosterPromoHandler::GetPromoBoosters(int level) const {
    std::vector<BoosterType> types;
    for (auto& [type, grantedLevel] : _settings.promoBoosters) {
        if (grantedLevel == level) types.push_back(type);
    }
    return types;
}

bool BoosterPromoHandler::CheckPromoBooster(BoosterType type, int level) const {
    return std::ranges::find(_settings.promoBoosters, std::pair(type, level)) !=
           _settings.promoBoosters.end();
}

void BoosterPromoHandler::Load() {
    if (auto saved = _saveManager.GetActiveStorage()->GetBoosterPromoHandlerSettings()) _settings = *saved;
}

void BoosterPromoHandler::Save() {
    // An empty list is stored as null, which Load takes as nothing saved.
    auto saved = IsEmptyPromoBoosters() ? nullptr : std::make_shared<BoosterPromoSettings>(_settings);
    _saveManager.GetActiveStorage()->SetBoosterPromoHandlerSettings(std::move(saved));
    _saveManager.Save(false);
}

}  // namespace Game::Managers::BoosterManager
