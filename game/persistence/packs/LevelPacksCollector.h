#pragma once

#include <memory>
#include <set>
#include <vector>

#include "engine/container/Container.h"
#include "game/persistence/Forward.h"
#include "game/persistence/packs/PackCollector.h"
#include "game/shared/Forward.h"

namespace Game::Managers::LevelSettingsManager {
struct LevelSettingsUpdatedSignal;
}

namespace Game::Managers::PackManager {

// The packs of the game as it ships: the first comes with the application, the others are downloaded when the
// player gets that far. It remembers in the save what is on the device. A pack that was made for another
// version of the game is played only after its checksums were compared, and fetched again if they differ.
class LevelPacksCollector final : public PackCollector, public Engine::IInitializable {
public:
    LevelPacksCollector(LevelPack::Factory levelPackFactory, PackLoaderOnlineService& packLoaderOnlineService,
                        PackLoaderOfflineService& packLoaderOfflineService,
                        LevelPackVerificator& levelPackVerificator, SaveManager::ISaveManager& saveManager,
                        const VersionManager::GameVersion& version, Engine::Named<int, "CountPack"> countPack,
                        Engine::Named<int, "LengthPack"> lengthPack, Engine::SignalBus& signalBus,
                        const Systems::LogSystem& logSystem);

    void Initialize() override;

    void GetComicsForNameAsync(const std::string& comics, const Engine::Lifetime::Token& owner,
                               ComicsCallback callback) override;
    void GetComicsForLevelAsync(int level, const Engine::Lifetime::Token& owner,
                                ComicsCallback callback) override;

    bool IsLoadedCurrentLevelPack() const override;
    bool IsLoadedLevelPackForLevel(int level) const override;
    bool IsLoadedAllLevelPacks() const override;
    bool IsLoadingAllLevelPacks() const override;
    bool IsAwaitingChecksums() const override { return !_awaitingVerification.empty(); }
    ECheckingPackState TryLoadNextLevelPack() override;
    ECheckingPackState TryLoadLevelPack(int level) override;
    void LoadAllLevelPacks() override;
    void SaveSettings() override;
    void RemoveAllPack() override;

    // -1 for a level that belongs to none.
    int GetLevelPackNumberForLevel(int level) const;
    void LoadPack(int numberPack);
    void UnloadPack(int numberPack);
    void RemovePack(int numberPack);

    // For devices with little room. Subscribed to these signals, they keep the pack that the player is in and
    // fetch the next one, and remove the one before.
    void OnGameStateChanged(const GameManager::GameStateChangedSignal& signal);
    void OnLevelSettingsUpdated(const LevelSettingsManager::LevelSettingsUpdatedSignal& signal);

private:
    using PackRecords = std::vector<std::shared_ptr<LevelPackSettings>>;

    PackRecords ReadRecords(bool& isLoadingAll) const;
    void Sort(PackRecords& records, int targetLevel) const;
    void Restore(const LevelPackSettings& record);
    void OnPackLoaded(int numberPack);
    bool HoldsLevelsOfOthers(const LevelPack& pack) const;
    ECheckingPackState Check(LevelPack& pack);
    void OnVerificationDataLoaded(int numberPack);
    void KeepPacksAround(int level);

    LevelPack* Find(int numberPack) const;
    int CurrentLevel() const;
    // Whether it waits for its turn or is being loaded. The server may have lacked it.
    bool IsComing(const LevelPack& pack) const;
    void Withdraw(LevelPack& pack);
    bool IsKept(const LevelPack& pack) const;

    PackLoaderOnlineService& _packLoaderOnlineService;
    PackLoaderOfflineService& _packLoaderOfflineService;
    LevelPackVerificator& _levelPackVerificator;
    SaveManager::ISaveManager& _saveManager;
    const VersionManager::GameVersion& _version;
    int _countPack;
    int _lengthPack;
    Engine::SignalBus& _signalBus;
    const Systems::LogSystem& _logSystem;
    // Asked for before the checksums were known.
    std::set<int> _awaitingVerification;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::PackManager
