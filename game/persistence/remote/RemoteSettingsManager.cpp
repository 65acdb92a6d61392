/*
 * Loads several kinds of patches, each from a file on the device and then from the server, and
 * answers queries from what is loaded. Loading reads the files of four kinds first and then
 * downloads one kind after another; LoadPrices does the same for prices alone. The shared steps
 * are templates over Patch, whose empty settings mean that the caller's default applies. What
 * arrives is written to the device for the next start, and a change of level group throws those
 * four kinds away and starts over.
 */
#include "game/persistence/remote/RemoteSettingsManager.h"

#include "engine/fields/EnumNames.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/remote/JsonReading.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/AsyncWebRequest.h"

namespace Game::Managers::RemoteSettingsManager {
namespace {

constexpr double secondsBetweenAttempts = 60;

bool HasSets(const RemoteChestSettings::Containers& containers) {
    return !containers.empty() && !containers.front().Items.empty();
}

}  // namespace

// The fields are given by position. The first flag puts the level group into the address, the
// second puts the game version into the name of the local file. The store has the second one off,
// so its file is carried over from one game version to the next.
const RemoteSettingsManager::Kind RemoteSettingsManager::storeKind{
    "patch_store.json",
    true,
    false,
    "Load store from server.",
    "Store loaded from server.",
    "Store patch not found, remove it locally.",
    "Loaded store patch from previously downloaded file stored on device.",
    "Store patch on device not found.",
    "Removed store patch file stored on device."};
const RemoteSettingsManager::Kind RemoteSettingsManager::levelKind{
    "patch_level.json",
    true,
    true,
    "Load balance from server.",
    "Balance loaded from server.",
    "Level patch not found, remove it locally.",
    "Loaded level patch from previously downloaded file stored on device.",
    "Level patch on device not found.",
    "Removed level patch file stored on device."};
const RemoteSettingsManager::Kind RemoteSettingsManager::chestKind{
    "patch_chest_v2.json",
    true,
    true,
    "Load chest patch from server.",
    "Chest patch loaded and saved locally.",
    "Chest patch not found, remove it locally.",
    "Loaded chest patch from previously downloaded file stored on device.",
    "Chest patch on device not found.",
    "Removed chest patch file stored on device."};
const RemoteSettingsManager::Kind RemoteSettingsManager::rateKind{
    "patch_rate_v2.json",
    false,
    true,
    "Load rate settings from server.",
    "Rate settings patch applied and saved locally.",
    "Rate settings not found on server.",
    "Loaded rate settings patch from previously downloaded file stored on device.",
    "Rate settings patch on device not found.",
    "Removed rate patch file stored on device."};
const RemoteSettingsManager::Kind RemoteSettingsManager::priceKind{
    "patch_price.json",
    true,
    true,
    "Load price patch from server.",
    "Price patch applied and saved locally.",
    "Price patch not found on server.",
    "Loaded price patch from previously downloaded file stored on device.",
    "Price patch on device not found.",
    "Removed price patch file stored on device."};

// The url and the folder are copied; everything else is held by reference and must outlive this
// object.
RemoteSettingsManager::RemoteSettingsManager(
    const PackManager::UrlSettings& urls, const NetworkManager::INetworkManager& networkManager,
    const SaveManager::ISaveManager& saveManager, Engine::HttpClient& http, Engine::RoutineRunner& runner,
    Engine::SignalBus& signalBus, const VersionManager::GameVersion& version,
    const Engine::AppFolders& folders, const Systems::LogSystem& logSystem)
    : _url(urls.UrlPackServer),
      _networkManager(networkManager),
      _saveManager(saveManager),
      _http(http),
      _runner(runner),
      _signalBus(signalBus),
      _version(version),
      _folder(folders.persistentData),
      _logSystem(logSystem) {}

void RemoteSettingsManager::Initialize() {
    StartLoading();
    _signalBus.Subscribe<PackManager::Signals::LevelGroupChangedSignal>(
        this, &RemoteSettingsManager::OnLevelGroupChanged);
}

std::string RemoteSettingsManager::GetVersion() const {
    if (_store.settings) return _store.settings->Version;
    if (_chest.settings) return _chest.settings->Version;
    if (_price.settings) return _price.settings->Version;
    if (_level.settings) return _level.settings->Version;
    if (_rate.settings) return _rate.settings->Version;
    return "a";
}

int RemoteSettingsManager::GetLevelFullTime(int level, int defaultValue) const {
    auto settings = FindLevel(level);
    if (!settings) return defaultValue;
    _logSystem.LogTrace("Get full time from remote settings.");
    return settings->FullTime;
}

int RemoteSettingsManager::GetLevelGoldTime(int level, int defaultValue) const {
    auto settings = FindLevel(level);
    if (!settings) return defaultValue;
    _logSystem.LogTrace("Get gold time from remote settings.");
    return settings->GoldTime;
}

bool RemoteSettingsManager::IsLevelChestSetsAviable() const {
    return _chest.settings && HasSets(_chest.settings->LevelSets);
}

bool RemoteSettingsManager::IsStarChestSetsAviable() const {
    return _chest.settings && HasSets(_chest.settings->StarSets);
}

// Asks for containers only, unlike the level and star chests, whose first container must have sets
// too.
bool RemoteSettingsManager::IsAdChestSetsAviable() const {
    return _chest.settings && !_chest.settings->AdSets.empty();
}

bool RemoteSettingsManager::IsSuperAdChestSetsAviable() const {
    return _chest.settings && !_chest.settings->SuperAdSets.empty();
}

bool RemoteSettingsManager::IsRewardForDayAviable(DailyRewardsManager::EDay day) const {
    // A value that is no day is answered for the first day, the same one GetRewardForDaySets would
    // return.
    return _chest.settings && !_chest.settings->GetRewardForDay(day).empty();
}

bool RemoteSettingsManager::IsPriceExists(const std::string& productId) const {
    return _price.settings && _price.settings->Prices.count(productId) > 0;
}

int RemoteSettingsManager::GetProductPriceInCoins(const std::string& productId, int defaultValue) const {
    return IsPriceExists(productId) ? _price.settings->Prices.at(productId) : defaultValue;
}

Engine::Routine RemoteSettingsManager::LoadPrices() {
    LoadCached(_price);
    co_await LoadFromServer(_price);
}

// Patches of the old level group must not arrive after those of the new one.
void RemoteSettingsManager::StartLoading() {
    _loading.Stop();
    _loading = _runner.Start(Loading(), _lifetime.GetToken());
}

Engine::Routine RemoteSettingsManager::Loading() {
    // There is no wait between these four, so all local patches are in place before the first
    // download is asked for.
    LoadCached(_store);
    LoadCached(_level);
    LoadCached(_chest);
    LoadCached(_rate);
    // One at a time: a download that stays pending holds back those after it, and the signal too.
    co_await LoadFromServer(_store);
    co_await LoadFromServer(_level);
    co_await LoadFromServer(_chest);
    co_await LoadFromServer(_rate);
    _signalBus.Fire(RemoteSettingsLoadedSignal{});
}

void RemoteSettingsManager::OnLevelGroupChanged() {
    // Local file names do not contain the level group, so the files must go before StartLoading,
    // or Loading would read the old group's patches back in.
    RemoveCached(_level);
    RemoveCached(_chest);
    RemoveCached(_rate);
    RemoveCached(_store);
    StartLoading();
}

template <class T>
std::optional<T> RemoteSettingsManager::Parse(const std::string& text) const {
    try {
        // The level pack takes the raw text and handles its own errors, so for it the result
        // always has a value; a broken document gives a pack without levels, in which FindLevel
        // finds nothing.
        if constexpr (std::is_same_v<T, RemoteLevelSettingsPack>) {
            return T::FromJson(text);
        } else {
            return T::FromJson(RemoteDocuments::Parse(text));
        }
    } catch (const RemoteDocuments::DocumentError& error) {
        _logSystem.LogTrace(error.what());
        return std::nullopt;
    }
}

template <class T>
void RemoteSettingsManager::LoadCached(Patch<T>& patch) {
    auto text = Engine::Files::Read(CachedFile(patch.kind));
    // Without a file the settings stay as they are; a file that Parse rejects clears them.
    if (text) patch.settings = Parse<T>(*text);
    _logSystem.LogTrace(text ? patch.kind.cachedLoaded : patch.kind.cachedNotFound);
}

template <class T>
Engine::Routine RemoteSettingsManager::LoadFromServer(Patch<T>& patch) {
    co_await Engine::Until([this] { return _networkManager.IsNetworkAviability(); });
    const auto& kind = patch.kind;
    _logSystem.LogTrace(kind.start);

    // Ends the download with this routine.
    Engine::Lifetime life;
    // AddressOf runs after the wait for the network, so it takes the level group of this moment.
    auto download = Systems::AsyncWebRequest::DownloadUntilSuccess(_http, _runner, AddressOf(kind),
                                                                   life.GetToken(), secondsBetweenAttempts);
    co_await Engine::Until([&] { return !download.IsPending(); });

    if (download.IsResolved()) {
        patch.settings = Parse<T>(download.GetValue());
        // The previous settings are gone by now, but the file on the device is left for the next
        // start.
        if (!patch.settings) co_return;
        _logSystem.LogTrace(kind.arrived);
        // The settings are written out anew instead of the text as received, so a member that
        // ToJson leaves out is missing at the next start. If writing fails, the steps below remove
        // the file.
        if (Engine::Files::Write(CachedFile(kind), patch.settings->ToJson())) co_return;
    }
    // What is in effect stays so for this run.
    _logSystem.LogTrace(kind.failed);
    // With an error code the call does not throw, and a file that is not there is no error.
    std::error_code error;
    std::filesystem::remove(CachedFile(kind), error);
}

template <class T>
void RemoteSettingsManager::RemoveCached(Patch<T>& patch) {
    std::error_code error;
    std::filesystem::remove(CachedFile(patch.kind), error);
    patch.settings.reset();
    _logSystem.LogTrace(error ? patch.kind.cachedNotFound : patch.kind.removed);
}

std::filesystem::path RemoteSettingsManager::CachedFile(const Kind& kind) const {
    std::string name(kind.fileName);
    // With version 1.2 the level file is patch_level.json_1.2, while the store's stays
    // patch_store.json.
    return _folder / (kind.isPerVersion ? name + "_" + _version.Version : name);
}

std::string RemoteSettingsManager::AddressOf(const Kind& kind) const {
    std::string name(kind.fileName);
    if (kind.isPerLevelGroup) {
        auto group = _saveManager.GetActiveStorage()->GetLevelGroup();
        // Goes in front of the ending: for a group named B, patch_level.json becomes
        // patch_levelB.json. A file name without .json would make insert throw.
        name.insert(name.rfind(".json"), Engine::EnumToText(group));
    }
    // Nothing is put between the url and the version, so the url must bring its own slash.
    return _url + _version.Version + "/" + name;
}

const RemoteLevelSettings* RemoteSettingsManager::FindLevel(int level) const {
    if (!_level.settings) return nullptr;
    auto found = _level.settings->Levels.find(level);
    return found == _level.settings->Levels.end() ? nullptr : &found->second;
}

}  // namespace Game::Managers::RemoteSettingsManager
