/*
 * Keeps the player's hammer and undo in step with the active save storage. LoadLastState builds
 * both from the balance of the player's group and the saved list, and ChangeCount alters a count,
 * saves it and announces it. Until Initialize has loaded them there are no bonuses, so GetBonuses
 * is empty and GetBonus throws. A used hammer calls back into SpendHammer, which lowers its count.
 */
#include "game/rules/bonuses/BonusManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/fields/EnumNames.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "game/core/IGameAnalytics.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/shared/CountChangedSignals.h"
#include "game/shared/GameSignals.h"
#include "game/shared/GameVersion.h"
#include "game/shared/helpers/Counts.h"

namespace Game::Managers::BonusManager {

using GameManager::GameState;
using Systems::AnalyticsSystem::EAnalyticsItemType;
using Systems::AnalyticsSystem::ItemSpent;
using SharedSettings = std::shared_ptr<BonusPlayerSettings>;

namespace {

// Returns a reference into the list, so the list must outlive it. If a type occurs twice, the
// first entry wins.
const BonusBalanceSettings& Find(const std::vector<BonusBalanceSettings>& list, BonusType type) {
    auto found = std::ranges::find(list, type, &BonusBalanceSettings::Type);
    if (found == list.end())
        throw std::logic_error(fmt::format("There are no settings for {}.", Engine::EnumToText(type)));
    return *found;
}

SharedSettings NewPlayer(const BonusBalanceSettings& balance) {
    return std::make_shared<BonusPlayerSettings>(
        BonusPlayerSettings{balance.StartCount, balance.Type, BonusState::Stop});
}

}  // namespace

void BonusSettings::Fields(Engine::FieldVisitor& visit) {
    visit("SettingsA", SettingsA)("SettingsB", SettingsB)("SettingsC", SettingsC);
}

BonusManager::BonusManager(Engine::SignalBus& signalBus, SaveManager::ISaveManager& saveManager,
                           const BonusSettings& settings,
                           Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics)
    : _signalBus(signalBus), _saveManager(saveManager), _settings(settings), _analytics(analytics) {}

void BonusManager::Initialize() {
    // Loads before subscribing, so the handlers below find both bonuses in place.
    LoadLastState();
    _signalBus.Subscribe<GameManager::GameStateChangedSignal>(this, &BonusManager::OnGameStateChanged);
    _signalBus.Subscribe<GameManager::ApplicationPauseSignal>(this, &BonusManager::OnApplicationPause);
    _signalBus.Subscribe<PackManager::Signals::LevelGroupChangedSignal>(this, &BonusManager::LoadLastState);
    _signalBus.Subscribe<SaveManager::ProfileReplacedSignal>(this, &BonusManager::OnProfileReplaced);
}

void BonusManager::Dispose() {
    SaveCurrentState();
}

// Looks up the storage and the group on each call, so a change of either takes effect at the next
// load.
const std::vector<BonusBalanceSettings>& BonusManager::GetBalanceSettings() const {
    return *VersionManager::GetLevelGroupValue(_saveManager.GetActiveStorage()->GetLevelGroup(),
                                               &_settings.SettingsA, &_settings.SettingsB,
                                               &_settings.SettingsC);
}

// The hammers of a player are his in every group; undoing is free, so its count is always the group's.
void BonusManager::LoadLastState() {
    auto& balance = GetBalanceSettings();
    auto& storage = *_saveManager.GetActiveStorage();
    auto saved = storage.GetBonusesSettings();
    // A player without a saved list gets one with the start counts of the group, and it is stored
    // at once.
    if (!saved) {
        saved = std::make_shared<std::vector<SharedSettings>>();
        for (auto& bonus : balance) saved->push_back(NewPlayer(bonus));
        storage.SetBonusesSettings(saved);
    }
    auto& cancel = Find(balance, BonusType::CancelTask);
    _cancel = std::make_unique<CancelBonus>(_signalBus, NewPlayer(cancel), cancel);
    auto& hammer = Find(balance, BonusType::MultifunctionalHammer);
    // Null entries in the saved list are skipped.
    auto owned = std::ranges::find_if(
        *saved, [](auto& bonus) { return bonus && bonus->Type == BonusType::MultifunctionalHammer; });
    // Copies the saved entry, because the constructor of HammerBonus resets the state and would
    // otherwise write into the loaded list.
    auto settings =
        owned == saved->end() ? NewPlayer(hammer) : std::make_shared<BonusPlayerSettings>(**owned);
    // Replaces the previous hammer, so a reference taken from GetBonus is not valid after a load.
    _hammer =
        std::make_unique<HammerBonus>(_signalBus, std::move(settings), hammer, [this] { SpendHammer(); });
}

void BonusManager::SaveCurrentState() {
    // The hammer is created after the undo, so testing it covers both. Disposing before a load
    // therefore saves nothing.
    if (!_hammer) return;
    // Hands over the settings objects that the bonuses themselves use, not copies.
    _saveManager.GetActiveStorage()->SetBonusesSettings(std::make_shared<std::vector<SharedSettings>>(
        std::vector{_cancel->ShareSettings(), _hammer->ShareSettings()}));
}

void BonusManager::OnProfileReplaced() {
    // Loads first, so whoever reacts to the signal reads the counts of the new profile.
    LoadLastState();
    _signalBus.Fire(BonusCountChangedSignal{});
}

// ---- Counts

std::vector<IBonus*> BonusManager::GetBonuses() const {
    if (!_hammer) return {};
    return {_cancel.get(), _hammer.get()};
}

IBonus& BonusManager::GetBonus(BonusType type) const {
    for (auto* bonus : GetBonuses()) {
        if (bonus->Settings().Type == type) return *bonus;
    }
    throw std::out_of_range(fmt::format("There is no bonus {}.", Engine::EnumToText(type)));
}

void BonusManager::ChangeCount(BonusType type, int change) {
    // A reference into the bonus's settings, so the assignment below changes the bonus itself.
    // Saving comes before the signal, so listeners run when the new count is already handed to the
    // storage.
    int& count = GetBonus(type).Settings().CountBonus;
    count = AddToCount(count, change);
    SaveCurrentState();
    _signalBus.Fire(BonusCountChangedSignal{});
}

void BonusManager::IncreaseBonusCount(BonusType type, int count) {
    ChangeCount(type, count);
    _signalBus.Fire(BonusAcquireSignal{type});
}

// Takes the amount as a positive number: spending 1 reaches ChangeCount as -1. The general count
// signal is fired before the one for spending.
void BonusManager::DecreaseBonusCount(BonusType type, int count) {
    ChangeCount(type, -count);
    _signalBus.Fire(BonusSpentSignal{type});
}

void BonusManager::SpendHammer() {
    // Analytics may be null, and then the use is just not reported.
    if (_analytics) _analytics->Report(ItemSpent{EAnalyticsItemType::Hammer});
    DecreaseBonusCount(BonusType::MultifunctionalHammer, 1);
}

// ---- The game

void BonusManager::OnGameStateChanged(const GameManager::GameStateChangedSignal& signal) {
    const auto state = signal.NewGameState;
    if (state != GameState::Menu && state != GameState::GameOver && state != GameState::Victory) return;
    // Cancels rather than stops, so an armed hammer is put back without losing a charge. Types
    // that have no bonus match nobody and are ignored.
    for (auto& type : Engine::EnumNames<BonusType>()) _signalBus.Fire(CancelBonusSignal{type.value});
}

void BonusManager::OnApplicationPause(const GameManager::ApplicationPauseSignal& signal) {
    // Saves when the pause begins and does nothing when it ends.
    if (signal.Flag) SaveCurrentState();
}

}  // namespace Game::Managers::BonusManager
