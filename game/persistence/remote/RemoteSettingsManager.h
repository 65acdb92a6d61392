#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

#include "engine/async/RoutineRunner.h"
#include "engine/container/Hooks.h"
#include "engine/data/Files.h"
#include "engine/net/Http.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/persistence/remote/RemoteChestSettings.h"
#include "game/persistence/remote/RemoteLevelSettings.h"
#include "game/persistence/remote/RemotePriceSettings.h"
#include "game/persistence/remote/RemoteRateSettings.h"
#include "game/persistence/remote/RemoteStoreSettings.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/records/CurrencyType.h"
#include "game/shared/GameVersion.h"
#include "game/shared/INetworkManager.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::RemoteSettingsManager {

// Patches from the pack server that override some of the game's tuning, one kind each for the shop, the
// levels, the chests and the rate prompt. The last patch of each kind is kept on the device and is in effect
// from the first frame; the server's current ones follow as the network allows, then
// RemoteSettingsLoadedSignal is fired. Everyone who can be overridden asks here first and falls back to their
// own settings.
class RemoteSettingsManager final : public Engine::IInitializable {
public:
    RemoteSettingsManager(const PackManager::UrlSettings& urls,
                          const NetworkManager::INetworkManager& networkManager,
                          const SaveManager::ISaveManager& saveManager, Engine::HttpClient& http,
                          Engine::RoutineRunner& runner, Engine::SignalBus& signalBus,
                          const VersionManager::GameVersion& version, const Engine::AppFolders& folders,
                          const Systems::LogSystem& logSystem);

    void Initialize() override;

    // Of the first loaded patch in the order store, chest, price, level, rate; "a" without any.
    std::string GetVersion() const;

    // Levels count from 0.
    int GetLevelFullTime(int level, int defaultValue) const;
    int GetLevelGoldTime(int level, int defaultValue) const;
    // No patch has it yet.
    int GetPredictedFailCount(int, int defaultValue) const { return defaultValue; }

    bool IsStoreExists() const { return _store.settings.has_value(); }
    // Null if there is none, as the next one.
    const RemoteStoreSettings* GetRemoteStoreSettings() const { return Get(_store); }
    bool IsRemoteRateSettings() const { return _rate.settings.has_value(); }
    const RemoteRateSettings* GetRemoteRateSettings() const { return Get(_rate); }

    // Ask whether there are any before taking them.
    bool IsLevelChestSetsAviable() const;
    bool IsStarChestSetsAviable() const;
    bool IsAdChestSetsAviable() const;
    bool IsSuperAdChestSetsAviable() const;
    bool IsRewardForDayAviable(DailyRewardsManager::EDay day) const;
    const RemoteChestSettings::Containers& GetLevelChestSets() const {
        return _chest.settings.value().LevelSets;
    }
    const RemoteChestSettings::Containers& GetStarChestSets() const {
        return _chest.settings.value().StarSets;
    }
    const RemoteChestSettings::Containers& GetAdChestSets() const { return _chest.settings.value().AdSets; }
    const RemoteChestSettings::Containers& GetSuperAdChestSets() const {
        return _chest.settings.value().SuperAdSets;
    }
    const RemoteChestSettings::Sets& GetRewardForDaySets(DailyRewardsManager::EDay day) const {
        return _chest.settings.value().GetRewardForDay(day);
    }

    bool IsPriceExists(const std::string& productId) const;
    int GetProductPriceInCoins(const std::string& productId, int defaultValue) const;
    // No patch has rates yet.
    float GetCurrencyValue(CurrencyManager::CurrencyType, float, float defaultValue) const {
        return defaultValue;
    }

    // Write the patch in effect to a file; false if there is none or the file cannot be written.
    bool SaveRemoteChestSettings(const std::filesystem::path& file) const { return SaveTo(file, _chest); }
    bool SaveRemotePriceSettings(const std::filesystem::path& file) const { return SaveTo(file, _price); }
    bool SaveRemoteRateSettings(const std::filesystem::path& file) const { return SaveTo(file, _rate); }

    // Prices are fetched only on request.
    Engine::Routine LoadPrices();

private:
    // What tells the kinds of patches apart.
    struct Kind {
        std::string_view fileName;
        bool isPerLevelGroup;
        bool isPerVersion;
        // The log's lines.
        std::string_view start;
        std::string_view arrived;
        std::string_view failed;
        std::string_view cachedLoaded;
        std::string_view cachedNotFound;
        std::string_view removed;
    };
    static const Kind storeKind, levelKind, chestKind, rateKind, priceKind;

    template <class T>
    struct Patch {
        const Kind& kind;
        std::optional<T> settings;
    };

    template <class T>
    static const T* Get(const Patch<T>& patch) {
        return patch.settings ? &*patch.settings : nullptr;
    }

    template <class T>
    static bool SaveTo(const std::filesystem::path& file, const Patch<T>& patch) {
        return patch.settings && Engine::Files::Write(file, patch.settings->ToJson());
    }

    void StartLoading();
    Engine::Routine Loading();
    void OnLevelGroupChanged();

    template <class T>
    std::optional<T> Parse(const std::string& text) const;
    template <class T>
    void LoadCached(Patch<T>& patch);
    template <class T>
    Engine::Routine LoadFromServer(Patch<T>& patch);
    template <class T>
    void RemoveCached(Patch<T>& patch);

    std::filesystem::path CachedFile(const Kind& kind) const;
    std::string AddressOf(const Kind& kind) const;
    const RemoteLevelSettings* FindLevel(int level) const;

    std::string _url;
    const NetworkManager::INetworkManager& _networkManager;
    const SaveManager::ISaveManager& _saveManager;
    Engine::HttpClient& _http;
    Engine::RoutineRunner& _runner;
    Engine::SignalBus& _signalBus;
    const VersionManager::GameVersion& _version;
    std::filesystem::path _folder;
    const Systems::LogSystem& _logSystem;

    Patch<RemoteStoreSettings> _store{storeKind, {}};
    Patch<RemoteLevelSettingsPack> _level{levelKind, {}};
    Patch<RemoteChestSettings> _chest{chestKind, {}};
    Patch<RemoteRateSettings> _rate{rateKind, {}};
    Patch<RemotePriceSettings> _price{priceKind, {}};

    Engine::RoutineHandle _loading;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::RemoteSettingsManager
