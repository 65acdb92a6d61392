/*
 * Holds one Booster for each ownable type, built from the active storage's records and the balance
 * list of the player's level group. Each change of a count is written back to the storage before
 * it is announced. When LevelLoading turns into BoosterApplying, Apply is called on the boosters
 * without a grant for that level, and a booster that is used up comes back through Spend. Leaving
 * BoosterApplying drops the selection. Until Initialize has run there are no boosters, so lookups
 * find nothing.
 */
#include "game/rules/boosters/BoosterManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/base/Random.h"
#include "engine/fields/EnumNames.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/records/EnumExtensions.h"
#include "game/rules/boosters/BoosterPromoHandler.h"
#include "game/rules/boosters/BoosterSignals.h"
#include "game/shared/CountChangedSignals.h"
#include "game/shared/GameSignals.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/shared/helpers/Counts.h"

namespace Game::Managers::BoosterManager {

using GameManager::GameState;
using Systems::AnalyticsSystem::ItemSpent;
using SharedSettings = std::shared_ptr<BoosterPlayerSettings>;

namespace {

// Their order is the order of the boosters in GetBonuses. Each type here needs an entry in the
// balance list of every level group, or loading throws.
constexpr BoosterType ownable[] = {BoosterType::Acceleration, BoosterType::StartPack};

SharedSettings NewPlayer(const BoosterBalanceSettings& balance) {
    return std::make_shared<BoosterPlayerSettings>(BoosterPlayerSettings{balance.Type, balance.StartCount});
}

}  // namespace

void BoosterSettings::Fields(Engine::FieldVisitor& visit) {
    visit("BoosterSettingsA", BoosterSettingsA)("BoosterSettingsB", BoosterSettingsB)("BoosterSettingsC",
                                                                                      BoosterSettingsC);
}

BoosterManager::BoosterManager(Engine::SignalBus& signalBus, SaveManager::ISaveManager& saveManager,
                               const BoosterSettings& settings, const BoosterPromoHandler& promoHandler,
                               const LevelSettingsManager::PlayedLevel& level, Engine::Random& random,
                               Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics)
    : _signalBus(signalBus),
      _saveManager(saveManager),
      _settings(settings),
      _promoHandler(promoHandler),
      _level(level),
      _random(random),
      _analytics(analytics) {}

void BoosterManager::Initialize() {
    // Comes before the subscriptions, so that the handlers find boosters to work on.
    LoadLastState();
    _signalBus.Subscribe<GameManager::ApplicationPauseSignal>(this, &BoosterManager::OnApplicationPause);
    _signalBus.Subscribe<GameManager::GameStateChangedSignal>(this, &BoosterManager::OnGameStateChanged);
    // Another group can have other balance values, so the boosters are built anew. New boosters
    // start unselected, so this also drops the selection.
    _signalBus.Subscribe<PackManager::Signals::LevelGroupChangedSignal>(this, &BoosterManager::LoadLastState);
    _signalBus.Subscribe<LevelSettingsManager::LevelSettingsUpdatedSignal>(this,
                                                                           &BoosterManager::UnselectAll);
    _signalBus.Subscribe<SaveManager::ProfileReplacedSignal>(this, &BoosterManager::OnProfileReplaced);
}

void BoosterManager::Dispose() {
    SaveCurrentState();
}

// Asks for the storage and its group on each call, since both can change during the run.
const std::vector<BoosterBalanceSettings>& BoosterManager::GetBalanceSettings() const {
    return *VersionManager::GetLevelGroupValue(_saveManager.GetActiveStorage()->GetLevelGroup(),
                                               &_settings.BoosterSettingsA, &_settings.BoosterSettingsB,
                                               &_settings.BoosterSettingsC);
}

// Builds the new boosters aside and swaps them in at the end, so an exception on the way leaves
// the old ones in place. The swap destroys the old ones: pointers from GetBonuses and references
// from GetBooster must not be kept across it.
void BoosterManager::LoadLastState() {
    auto& balance = GetBalanceSettings();
    auto& storage = *_saveManager.GetActiveStorage();
    auto saved = storage.GetBoostersSettings();
    // A profile without records gets one for each entry of the balance list, with its start count,
    // and they go to the storage at once.
    if (!saved) {
        saved = std::make_shared<std::vector<SharedSettings>>();
        for (auto& booster : balance) saved->push_back(NewPlayer(booster));
        storage.SetBoostersSettings(saved);
    }
    std::vector<std::unique_ptr<Booster>> boosters;
    for (auto type : ownable) {
        auto own = std::ranges::find(balance, type, &BoosterBalanceSettings::Type);
        if (own == balance.end()) {
            throw std::logic_error(fmt::format("There are no settings for {}.", Engine::EnumToText(type)));
        }
        // Null records are passed over. A type that has no record begins with the start count of
        // the balance.
        auto owned =
            std::ranges::find_if(*saved, [type](auto& record) { return record && record->Type == type; });
        // The saved record is copied, so the booster changes one of its own and not the one that
        // the storage returned.
        auto settings =
            owned == saved->end() ? NewPlayer(*own) : std::make_shared<BoosterPlayerSettings>(**owned);
        // The callback refers back to this manager, which owns the booster and so outlives it.
        boosters.push_back(std::make_unique<Booster>(std::move(settings), *own,
                                                     [this](BoosterType spent) { Spend(spent); }));
    }
    _boosters = std::move(boosters);
}

void BoosterManager::SaveCurrentState() {
    // Before the first load there is nothing to save, and an empty list would replace the player's
    // records.
    if (_boosters.empty()) return;
    auto records = std::make_shared<std::vector<SharedSettings>>();
    for (auto& booster : _boosters) records->push_back(booster->ShareSettings());
    _saveManager.GetActiveStorage()->SetBoostersSettings(std::move(records));
}

void BoosterManager::OnProfileReplaced() {
    // Loads first, so that listeners to the signal read the counts of the new profile.
    LoadLastState();
    _signalBus.Fire(BoosterCountChangedSignal{});
}

// ---- Counts

std::vector<IBooster*> BoosterManager::GetBonuses() const {
    std::vector<IBooster*> boosters;
    for (auto& booster : _boosters) boosters.push_back(booster.get());
    return boosters;
}

// Null stands for a type that players cannot own. GetBooster turns it into an exception,
// ChangeCount into false.
IBooster* BoosterManager::Find(BoosterType type) const {
    auto found =
        std::ranges::find_if(_boosters, [type](auto& booster) { return booster->Settings().Type == type; });
    return found == _boosters.end() ? nullptr : found->get();
}

IBooster& BoosterManager::GetBooster(BoosterType type) const {
    if (auto* booster = Find(type)) return *booster;
    throw std::out_of_range(fmt::format("There is no booster {}.", Engine::EnumToText(type)));
}

// The common path of gaining and spending. The count is changed and saved before the signal, so
// listeners see the new value. On false nothing was saved or fired, and the callers then leave out
// their own signal too.
bool BoosterManager::ChangeCount(BoosterType type, int change) {
    auto* booster = Find(type);
    if (!booster) return false;
    int& count = booster->Settings().CountBooster;
    count = AddToCount(count, change);
    SaveCurrentState();
    _signalBus.Fire(BoosterCountChangedSignal{});
    return true;
}

void BoosterManager::IncreaseBoosterCount(BoosterType type, int count) {
    if (ChangeCount(type, count)) _signalBus.Fire(BoosterAcquireSignal{type});
}

void BoosterManager::DecreaseBoosterCount(BoosterType type, int count) {
    if (ChangeCount(type, -count)) _signalBus.Fire(BoosterSpentSignal{type});
}

BoosterType BoosterManager::GetRandomBooster(int levelNumber) const {
    std::vector<BoosterType> unlocked;
    for (auto& booster : _boosters) {
        auto& balance = booster->BalanceSettings();
        // Strictly less: with an UnlockLevel of 4 a booster can be drawn from level number 5 on,
        // but not in 4.
        if (balance.UnlockLevel < levelNumber) unlocked.push_back(balance.Type);
    }
    if (unlocked.empty())
        throw std::logic_error(fmt::format("No booster can be used in level {}.", levelNumber));
    // Below gets at least 1 here, because an empty list has already thrown.
    return unlocked[static_cast<std::size_t>(_random.Below(static_cast<int>(unlocked.size())))];
}

// ---- The next level

void BoosterManager::UnselectAll() {
    for (auto& booster : _boosters) booster->Unselect();
}

// BoosterAppliedSignal comes last: it puts the type on BoosterHandler's list for the level, and by
// then the lower count is saved. Analytics may be null, and then nothing is reported.
void BoosterManager::Spend(BoosterType type) {
    if (_analytics) _analytics->Report(ItemSpent{EnumExtensions::GetAnalyticsItemType(type)});
    DecreaseBoosterCount(type, 1);
    _signalBus.Fire(BoosterAppliedSignal{type});
}

void BoosterManager::ApplyAll() {
    const int levelNumber = _level.Index + 1;
    for (auto& booster : _boosters) {
        // A grant for this level takes the place of the player's own booster, which is not applied
        // and keeps its count even if it was selected.
        if (!_promoHandler.CheckPromoBooster(booster->Settings().Type, levelNumber)) booster->Apply();
    }
    // Fires once for each grant, also for types that players cannot own. The grants are only read
    // here; BoosterHandler removes them when the applying is over.
    for (auto type : _promoHandler.GetPromoBoosters(levelNumber))
        _signalBus.Fire(BoosterPromoAppliedSignal{type});
}

void BoosterManager::OnGameStateChanged(const GameManager::GameStateChangedSignal& signal) {
    // Whatever state comes next, a selection lasts for one level start only. Applying, in
    // contrast, begins only on the way from LevelLoading.
    if (signal.OldGameState == GameState::BoosterApplying) return UnselectAll();
    if (signal.OldGameState == GameState::LevelLoading && signal.NewGameState == GameState::BoosterApplying)
        ApplyAll();
}

void BoosterManager::OnApplicationPause(const GameManager::ApplicationPauseSignal& signal) {
    if (signal.Flag) SaveCurrentState();
}

}  // namespace Game::Managers::BoosterManager
