/*
 * Keeps the list of level packs in step with the save, the two loaders and the checksum check.
 * Initialize rebuilds the list from the save, hands each restored pack to the offline service and
 * only then subscribes to the loading signals. A request turns a level into a pack number and is
 * answered at once, held back until checksums are known, or passed to the online service. The
 * loaders report back through signals, whose handlers drop outdated packs and write the save.
 * Packs are destroyed when they leave the list, so they have to be taken from both loaders before
 * that.
 */
#include "game/persistence/packs/LevelPacksCollector.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdint>
#include <cstdlib>
#include <utility>

#include "engine/assets/SceneLoader.h"
#include "engine/fields/EnumNames.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/packs/loading/LevelPackVerificator.h"
#include "game/persistence/packs/loading/PackLoaderOfflineService.h"
#include "game/persistence/packs/loading/PackLoaderOnlineService.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/LevelSettings.h"
#include "game/shared/GameSignals.h"
#include "game/shared/GameVersion.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::PackManager {
namespace {

// Part of the application.
constexpr int builtInPack = 1;

}  // namespace

// The services are kept as references and must outlive the collector. The two ints come in
// differently named wrappers, which keeps them from being swapped, and are unwrapped here.
LevelPacksCollector::LevelPacksCollector(
    LevelPack::Factory levelPackFactory, PackLoaderOnlineService& packLoaderOnlineService,
    PackLoaderOfflineService& packLoaderOfflineService, LevelPackVerificator& levelPackVerificator,
    SaveManager::ISaveManager& saveManager, const VersionManager::GameVersion& version,
    Engine::Named<int, "CountPack"> countPack, Engine::Named<int, "LengthPack"> lengthPack,
    Engine::SignalBus& signalBus, const Systems::LogSystem& logSystem)
    : PackCollector(levelPackFactory),
      _packLoaderOnlineService(packLoaderOnlineService),
      _packLoaderOfflineService(packLoaderOfflineService),
      _levelPackVerificator(levelPackVerificator),
      _saveManager(saveManager),
      _version(version),
      _countPack(*countPack),
      _lengthPack(*lengthPack),
      _signalBus(signalBus),
      _logSystem(logSystem) {}

// ---- What is on the device

void LevelPacksCollector::Initialize() {
    bool isLoadingAll = false;
    auto records = ReadRecords(isLoadingAll);
    _logSystem.LogInfo("Current levelpacks:");
    for (const auto& record : records) {
        _logSystem.LogInfo(fmt::format("{} {} {} {}", record->Number, record->Version, record->MainCheckSum,
                                       record->SettingsCheckSum));
    }
    // The offline service gets the packs in this order, so the one for the current level is handed
    // over first.
    Sort(records, CurrentLevel());
    for (const auto& record : records) Restore(*record);
    if (isLoadingAll) LoadAllLevelPacks();

    // Subscribed after the restoring, because SaveSettings writes the list as it stands: a save
    // made halfway would lose the records not yet restored.
    _signalBus.Subscribe<Signals::LoadedLevelPackSignal>(
        _lifetime, [this](const auto& signal) { OnPackLoaded(signal.Number); });
    // Once a download has started, this save leaves the pack out until it is loaded, as IsKept
    // refuses it. After a restart in between, it does not pass for one that is on the device.
    _signalBus.Subscribe<Signals::StartedLoadingLevelPackSignal>(_lifetime,
                                                                 [this](const auto&) { SaveSettings(); });
    _signalBus.Subscribe<Signals::VerificationDataLoadedSignal>(
        _lifetime, [this](const auto& signal) { OnVerificationDataLoaded(signal.Number); });
}

// The save comes from outside: each pack counts once, and pack 1 is there whatever it says.
LevelPacksCollector::PackRecords LevelPacksCollector::ReadRecords(bool& isLoadingAll) const {
    PackRecords records;
    const auto saved = _saveManager.GetActiveStorage()->GetPackCollectorSettings();
    isLoadingAll = saved && saved->IsLoadingAllLevelPack;
    std::set<int> numbers;
    for (const auto& record : saved ? saved->PackSettings : PackRecords()) {
        // Null records and numbers outside 1 to _countPack are skipped, and of two records with
        // the same number the first wins. With _countPack 5, saved numbers 2, 2, 9 leave one
        // record for pack 2, and pack 1 is added below.
        const bool isPack = record && record->Number >= 1 && record->Number <= _countPack;
        if (isPack && numbers.insert(record->Number).second) records.push_back(record);
    }
    if (!numbers.contains(builtInPack)) {
        auto record = std::make_shared<LevelPackSettings>();
        record->Number = builtInPack;
        record->Version = _version.Version;
        records.push_back(std::move(record));
    }
    return records;
}

// The pack of the target level comes first, then the ones next to it.
void LevelPacksCollector::Sort(PackRecords& records, int targetLevel) const {
    const auto distance = [&](const auto& record) {
        // Widened to 64 bits before multiplying, so that a large pack number cannot overflow an
        // int.
        const std::int64_t end = std::int64_t{record->Number} * _lengthPack;
        // The sum of the distances to both ends of the pack, smallest when the target lies inside.
        // With 100 levels a pack and target 150, pack 2 gives 50 + 50 = 100, while packs 1 and 3
        // give 200 each.
        return std::abs(end - targetLevel) + std::abs(end - _lengthPack - targetLevel);
    };
    // Stable, so that packs equally far away, such as the neighbours on both sides, keep the order
    // they had in the save.
    std::stable_sort(records.begin(), records.end(),
                     [&](const auto& a, const auto& b) { return distance(a) < distance(b); });
}

// The record is copied over the new pack's settings before the offline service gets the pack, so
// the saved version and checksums are in place when loading begins.
void LevelPacksCollector::Restore(const LevelPackSettings& record) {
    auto& pack = AddPack(record.Number, record.Version);
    *pack.Setting() = record;
    _packLoaderOfflineService.Load(pack);
    _logSystem.LogInfo(fmt::format("Load #{} pack local", record.Number));
}

// An old pack may hold levels that have moved to another one since, and would hide them there.
void LevelPacksCollector::OnPackLoaded(int numberPack) {
    auto* pack = Find(numberPack);
    // Just packs still waiting for their checksum comparison are examined; a freshly downloaded or
    // validated one is left alone. The save follows whether or not the pack was removed.
    if (pack && pack->IsRevalidated() && HoldsLevelsOfOthers(*pack)) RemovePack(numberPack);
    SaveSettings();
}

// Goes through the levels of all packs and looks for one that this pack has although the numbering
// gives it to another. With 100 levels a pack, level 250 belongs to pack 3, so finding it in pack
// 2 returns true.
bool LevelPacksCollector::HoldsLevelsOfOthers(const LevelPack& pack) const {
    for (int level = 0; level < _countPack * _lengthPack; ++level) {
        if (GetLevelPackNumberForLevel(level) != pack.Number() && pack.ContainsScene(level)) return true;
    }
    return false;
}

// What is being downloaded is not there yet; what still waits to be loaded from the device is.
bool LevelPacksCollector::IsKept(const LevelPack& pack) const {
    if (_packLoaderOnlineService.Contains(pack)) return pack.IsLoad();
    // A pack that was just created and sits in neither loader meets none of these conditions, so
    // it is not recorded as being on the device.
    return pack.IsLoad() || pack.IsRevalidated() || pack.GetState() == LevelPack::EState::Unloaded ||
           _packLoaderOfflineService.Contains(pack);
}

void LevelPacksCollector::SaveSettings() {
    auto settings = std::make_shared<LevelPacksCollectorSettings>();
    // Initialize reads this flag back and calls LoadAllLevelPacks again, so that a full download
    // goes on after a restart.
    settings->IsLoadingAllLevelPack = IsLoadingAllLevelPacks();
    for (const auto& pack : Packs()) {
        if (IsKept(*pack)) settings->PackSettings.push_back(pack->Setting());
    }
    if (auto* storage = _saveManager.GetActiveStorage()) {
        storage->SetPackCollectorSettings(std::move(settings));
    }
    _saveManager.Save(false);
}

// ---- Requests

int LevelPacksCollector::GetLevelPackNumberForLevel(int level) const {
    // Levels count from 0 and packs from 1: with 5 packs of 100 levels, 0 to 99 give 1, 499 gives
    // 5 and 500 gives -1. The test for negative levels is needed because -1 / 100 rounds to 0 and
    // would land in pack 1.
    const bool isInPack = level >= 0 && level / _lengthPack < _countPack;
    return isInPack ? level / _lengthPack + 1 : -1;
}

// Asks for the pack of the current level in the save; the level is not raised here.
ECheckingPackState LevelPacksCollector::TryLoadNextLevelPack() {
    return TryLoadLevelPack(CurrentLevel());
}

// None means that no pack covers the level, Complete that it can be played now, and Load that the
// caller has to wait. A pack from another version goes through Check, which may answer either of
// the last two.
ECheckingPackState LevelPacksCollector::TryLoadLevelPack(int level) {
    const int number = GetLevelPackNumberForLevel(level);
    if (number < 0) return ECheckingPackState::None;
    auto* pack = Find(number);
    if (pack && pack->IsLoad()) return ECheckingPackState::Complete;
    if (pack && pack->IsRevalidated()) return Check(*pack);
    // Already queued, so the service is only told to hurry. The LoadPack call after it then does
    // nothing, as it skips a pack that a loader holds.
    if (pack && _packLoaderOnlineService.Contains(*pack)) _packLoaderOnlineService.Hurry();
    LoadPack(number);
    return ECheckingPackState::Load;
}

// A pack that was made for another version of the game.
ECheckingPackState LevelPacksCollector::Check(LevelPack& pack) {
    using EChecksum = LevelPackVerificator::EChecksum;
    // Copied now, because DropPacks below destroys the pack and leaves the reference dangling.
    const int number = pack.Number();
    switch (_levelPackVerificator.CheckLevelPackChecksum(pack)) {
        case EChecksum::Awaited:
            // Noted before Hurry, so that the number is found even if the checksums should arrive
            // during that call.
            _awaitingVerification.insert(number);
            _levelPackVerificator.Hurry();
            return ECheckingPackState::Load;
        case EChecksum::Other:
            // Its files stay until the new ones have come.
            Withdraw(pack);
            pack.Unload();
            // The old entry has to go, since LoadPack passes over a known pack that is past the
            // Created state. With it gone, LoadPack adds a new pack under the current version.
            DropPacks([&](const LevelPack& known) { return &known == &pack; });
            LoadPack(number);
            return ECheckingPackState::Load;
        case EChecksum::Unpublished:
            // It is played, and checked again after the next start.
            pack.Validate(std::string(pack.Setting()->Version));
            break;
        // Here the pack is given the version of the running game, while an unpublished one keeps
        // its old one.
        case EChecksum::Same:
            pack.Validate(_version.Version);
            break;
    }
    // Reached only when the pack was validated. A replaced pack is saved by the signal that its
    // download has started.
    SaveSettings();
    return ECheckingPackState::Complete;
}

// Data for a pack that nobody asked for is ignored. The number is erased before the new attempt,
// because Check puts it back if it still has to wait.
void LevelPacksCollector::OnVerificationDataLoaded(int numberPack) {
    if (!_awaitingVerification.erase(numberPack)) return;
    // Any level of the pack would do; the first is easy to compute. Pack 3 with 100 levels a pack
    // gives 200, and 200 / 100 + 1 is 3 again.
    const int firstLevel = (numberPack - 1) * _lengthPack;
    if (TryLoadLevelPack(firstLevel) == ECheckingPackState::Complete) {
        // The earlier request was answered with Load, so whoever waits learns of the success
        // through the same signal as after a download.
        _signalBus.Fire(Signals::LoadedLevelPackSignal{numberPack});
    }
}

// Packs that are present or on their way are passed over in LoadPack, so repeated calls start no
// second download.
void LevelPacksCollector::LoadAllLevelPacks() {
    for (int number = 1; number <= _countPack; ++number) LoadPack(number);
}

void LevelPacksCollector::LoadPack(int numberPack) {
    // KeepPacksAround relies on this when the player is in the last pack and it asks for the one
    // after.
    if (numberPack > _countPack) return;
    auto* known = Find(numberPack);
    // A known pack counts as missing when it never got beyond Created and no loader has it any
    // more. The same object is then queued again instead of a second one with that number.
    const bool isMissing = !known || (known->GetState() == LevelPack::EState::Created && !IsComing(*known));
    if (!isMissing) return;
    auto& pack = known ? *known : AddPack(numberPack, _version.Version);
    // The level group is read for the log line alone; the online service gets just the pack.
    const auto group = _saveManager.GetActiveStorage()->GetLevelGroup();
    _logSystem.LogInfo(fmt::format("Load #{}{} pack online", numberPack, Engine::EnumToText(group)));
    _packLoaderOnlineService.Load(pack);
}

bool LevelPacksCollector::IsComing(const LevelPack& pack) const {
    return _packLoaderOnlineService.Contains(pack) || _packLoaderOfflineService.Contains(pack);
}

// Has to come before a pack is unloaded or destroyed, since the download routine works on a
// reference to it. The online service ignores a pack that it does not hold, so both can be called
// regardless of the state.
void LevelPacksCollector::Withdraw(LevelPack& pack) {
    _packLoaderOfflineService.Remove(pack);
    _packLoaderOnlineService.Remove(pack);
}

// The pack stays in the list, unlike in RemovePack, so Find still returns it afterwards.
void LevelPacksCollector::UnloadPack(int numberPack) {
    auto* pack = Find(numberPack);
    if (!pack) return;
    Withdraw(*pack);
    pack->Unload();
    _logSystem.LogInfo(fmt::format("Unload #{} pack from device", numberPack));
}

// Does not save by itself; RemoveAllPack uses that to remove many packs with a single save at the
// end.
void LevelPacksCollector::RemovePack(int numberPack) {
    auto* pack = Find(numberPack);
    if (!pack) return;
    Withdraw(*pack);
    pack->Remove();
    DropPacks([&](const LevelPack& known) { return &known == pack; });
    _logSystem.LogInfo(fmt::format("Remove #{} pack from device", numberPack));
}

void LevelPacksCollector::RemoveAllPack() {
    // Starts at 2, so the pack that comes with the application stays.
    for (int number = builtInPack + 1; number <= _countPack; ++number) RemovePack(number);
    SaveSettings();
}

void LevelPacksCollector::OnGameStateChanged(const GameManager::GameStateChangedSignal& signal) {
    if (signal.NewGameState == GameManager::GameState::Menu) KeepPacksAround(CurrentLevel());
}

void LevelPacksCollector::OnLevelSettingsUpdated(
    const LevelSettingsManager::LevelSettingsUpdatedSignal& signal) {
    KeepPacksAround(signal.Level);
}

// A player in the first pack has started all over, so that it is the last one that goes.
void LevelPacksCollector::KeepPacksAround(int level) {
    const int current = GetLevelPackNumberForLevel(level);
    if (current < 0) return;
    const int next = current + 1;
    // The current pack has priority: the next one is requested only if the current one is already
    // in the list.
    LoadPack(Find(current) ? next : current);
    // With 5 packs, a player in pack 3 loses pack 2, and one in pack 1 loses pack 5.
    const int farthest = current == builtInPack ? _countPack : current - 1;
    // In pack 2 the one before is the built-in pack, which stays. With only two packs, a player in
    // pack 1 would otherwise lose pack 2, which was requested just above.
    if (farthest != builtInPack && farthest != next) RemovePack(farthest);
}

// ---- Questions

LevelPack* LevelPacksCollector::Find(int numberPack) const {
    // The pointer stays valid while other packs are added, as the list owns each pack separately,
    // but not after this pack is dropped.
    for (const auto& pack : Packs()) {
        if (pack->Number() == numberPack) return pack.get();
    }
    return nullptr;
}

int LevelPacksCollector::CurrentLevel() const {
    return _saveManager.GetActiveStorage()->GetCurrentLevel();
}

bool LevelPacksCollector::IsLoadedCurrentLevelPack() const {
    return IsLoadedLevelPackForLevel(CurrentLevel());
}

// Asks the loaded packs for their contents instead of computing the number, so a level counts as
// loaded wherever it is held.
bool LevelPacksCollector::IsLoadedLevelPackForLevel(int level) const {
    return std::any_of(Packs().begin(), Packs().end(),
                       [&](const auto& pack) { return pack->IsLoad() && pack->ContainsScene(level); });
}

bool LevelPacksCollector::IsLoadedAllLevelPacks() const {
    return std::count_if(Packs().begin(), Packs().end(), [](const auto& pack) { return pack->IsLoad(); }) ==
           _countPack;
}

bool LevelPacksCollector::IsLoadingAllLevelPacks() const {
    // With 5 packs, 3 loaded and 2 queued give true. All 5 loaded give false, and so do 4 that are
    // known while the fifth was never requested.
    const auto count = std::count_if(Packs().begin(), Packs().end(),
                                     [this](const auto& pack) { return pack->IsLoad() || IsComing(*pack); });
    return count == _countPack && !IsLoadedAllLevelPacks();
}

void LevelPacksCollector::GetComicsForNameAsync(const std::string& comics,
                                                const Engine::Lifetime::Token& owner,
                                                ComicsCallback callback) {
    // If the pack of the current level is not in the list, the callback is not called.
    auto* pack = Find(GetLevelPackNumberForLevel(CurrentLevel()));
    if (pack) pack->GetComicsFromLevelPack(comics, owner, std::move(callback));
}

void LevelPacksCollector::GetComicsForLevelAsync(int level, const Engine::Lifetime::Token& owner,
                                                 ComicsCallback callback) {
    const int number = GetLevelPackNumberForLevel(level);
    auto* pack = Find(number);
    // The settings are read for group A, whatever group the player is in. If the pack is unknown
    // or has no such settings, the callback is not called.
    auto load = pack ? pack->TryGetLevelSettings(level, VersionManager::GameLevelGroup::A) : std::nullopt;
    if (!load) return;
    // The pack may be removed before the settings arrive, so its number is captured and looked up
    // again. The call is bound to the collector's lifetime because it uses this; the owner is
    // checked separately inside.
    load->OnCompleted(
        [this, number, load = *load, owner, callback = std::move(callback)] {
            const auto settings = load.Result();
            auto* pack = Find(number);
            if (!pack || !settings || settings->ComicsName.empty() || !owner.IsAlive()) return;
            // A later pack need not bring a picture that the first one has.
            if (!pack->HasComics(settings->ComicsName)) pack = Find(builtInPack);
            if (pack) pack->GetComicsFromLevelPack(settings->ComicsName, owner, callback);
        },
        _lifetime.GetToken());
}

}  // namespace Game::Managers::PackManager
