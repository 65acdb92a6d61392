/*
 * Takes a pack from its first bundle to its removal and serves scenes, settings and comics out of
 * it. The scene bundle is handed over first, then the settings bundle; each step records a
 * checksum in the shared setting, for LevelPackVerificator to compare, and moves the state on,
 * while a failure moves it back. Questions about scenes are answered from a list of paths taken
 * when the first bundle arrived; settings and comics need the second one open.
 */
#include "game/persistence/packs/LevelPack.h"

#include <fmt/format.h>

#include <algorithm>
#include <system_error>
#include <utility>

#include "engine/assets/SceneLoader.h"
#include "engine/data/Encoding.h"
#include "engine/render/SpriteAtlas.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/packs/loading/PackFiles.h"
#include "game/persistence/packs/loading/PackPlatform.h"
#include "game/records/EnumExtensions.h"
#include "game/records/LevelSettings.h"
#include "game/shared/LoadingSignals.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::PackManager {
namespace {

constexpr std::string_view comicsPrefix = "comics";

bool IsDigit(char c) {
    return c >= '0' && c <= '9';
}

std::string ScenePath(std::string_view level, std::string_view sceneName) {
    return fmt::format("Assets/Levels/{}/{}{}", level, sceneName, Engine::Bundle::sceneExtension);
}

std::string BaseSceneName(int level) {
    return fmt::format("level_{}", level);
}

std::string SettingsPath(int level, std::string_view group) {
    return fmt::format("Assets/Levels/{0}/Level{0}Settings{1}.asset", level, group);
}

// A file without a digest yields "none", which equals no hex digest and so differs from a
// published one.
std::string ChecksumOfFile(const std::filesystem::path& file) {
    const auto digest = Engine::Md5OfFile(file);
    return digest ? Engine::ToHex(*digest) : "none";
}

void Close(Engine::BundlePtr& bundle) {
    if (const auto open = std::exchange(bundle, nullptr)) open->Unload();
}

// The path is taken by value because the suffix is appended to it. If the file itself was not
// removed, its manifest is left alone.
void Delete(std::filesystem::path file) {
    std::error_code ignored;
    if (!std::filesystem::remove(file, ignored)) return;
    std::filesystem::remove(file += ".manifest", ignored);
}

}  // namespace

// The subscription captures this, so it is tied to _lifetime, which is declared last and thus
// destroyed before the fields the handler touches.
LevelPack::LevelPack(int index, std::string version, const Engine::AppFolders& folders,
                     Engine::SceneLoader& scenes, Engine::SignalBus& signalBus,
                     const Systems::LogSystem& logSystem)
    : _setting(std::make_shared<LevelPackSettings>()),
      _folders(folders),
      _scenes(scenes),
      _signalBus(signalBus),
      _logSystem(logSystem) {
    _setting->Number = index;
    _setting->Version = std::move(version);
    // The menu that shows the comics has gone.
    signalBus.Subscribe<UI::LoadingLevelPrepareSignal>(
        _lifetime, [this](const auto&) { _currentComicsAtlas = nullptr; });
}

LevelPack::~LevelPack() = default;

// ---- States

// Pack 1 has no checksums of its own: it comes and goes with the application.
std::string LevelPack::ChecksumOf(const std::string& ending) const {
    // What is recorded for pack 1 is therefore an address inside the application's archive, not a
    // digest; LevelPackVerificator passes that pack without comparing.
    if (Number() == 1) {
        return fmt::format("jar:file://{}!/assets/{}_{}{}", _folders.streamingAssets.string(), PlatformPath(),
                           PackName(1), ending);
    }
    const auto files = DownloadedFiles(_folders, Number());
    return ChecksumOfFile(ending.empty() ? files.Scenes : files.Settings);
}

// Needs an open bundle, as the scene paths are read from it at once.
void LevelPack::LoadedBundle(Engine::BundlePtr bundle) {
    _bundle = std::move(bundle);
    _logSystem.LogTrace(fmt::format("Loaded bundle for level pack #{}", Number()));
    _setting->MainCheckSum = ChecksumOf("");
    _logSystem.LogTrace(fmt::format("Checksum bundle level pack #{}: {}", Number(), _setting->MainCheckSum));
    _scenesName = _bundle->ScenePaths();
    _state = EState::LoadedBundle;
}

void LevelPack::LoadedSettings(Engine::BundlePtr bundle) {
    _bundleSettings = std::move(bundle);
    _logSystem.LogTrace(fmt::format("Loaded settings for level pack #{}", Number()));
    _setting->SettingsCheckSum = ChecksumOf(settingsEnding);
    _logSystem.LogTrace(
        fmt::format("Checksum settings level pack #{}: {}", Number(), _setting->SettingsCheckSum));
    _state = EState::Loaded;
}

void LevelPack::FailedBundle() {
    _logSystem.LogInfo(fmt::format("Failed loading bundle: {}", className));
    Close(_bundle);
    _scenesName.clear();
    _state = EState::Created;
}

void LevelPack::FailedSettings() {
    _logSystem.LogInfo(fmt::format("Failed loading settings: {}", className));
    Close(_bundleSettings);
    _state = EState::LoadedBundle;
}

void LevelPack::Revalidated() {
    _logSystem.LogTrace(fmt::format("Need revalidated level pack: {}", className));
    _state = EState::Revalidated;
}

// The version goes into the setting shared with the saved record, so a check against that same
// version passes from now on.
void LevelPack::Validate(const std::string& version) {
    _logSystem.LogTrace(fmt::format("Validate level pack: {}", className));
    _setting->Version = version;
    _state = EState::Loaded;
}

void LevelPack::Unload() {
    _state = EState::Unloaded;
    Close(_bundle);
    Close(_bundleSettings);
    _scenesName.clear();
    _currentComicsAtlas = nullptr;
}

// The bundles are closed before their files go. Pack 1 stops after unloading and sends no signal.
// The state ends as Unloaded, not Removed.
void LevelPack::Remove() {
    Unload();
    if (Number() == 1) return;
    const auto files = DownloadedFiles(_folders, Number());
    Delete(files.Scenes);
    Delete(files.Settings);
    _signalBus.Fire(Signals::RemovedLevelPackSignal{});
}

// ---- Scenes and settings

bool LevelPack::ContainsScene(int level) const {
    return ContainsScene(BaseSceneName(level));
}

// The digits of the name choose the folder: "level_12B" is looked up in folder 12, a name without
// digits in folder 0.
bool LevelPack::ContainsScene(const std::string& sceneName) const {
    std::string level;
    std::copy_if(sceneName.begin(), sceneName.end(), std::back_inserter(level), IsDigit);
    return std::find(_scenesName.begin(), _scenesName.end(),
                     ScenePath(level.empty() ? "0" : level, sceneName)) != _scenesName.end();
}

std::optional<Engine::AsyncOperation> LevelPack::TryGetLevel(int level, VersionManager::GameLevelGroup kohort,
                                                             std::string& sceneName) const {
    // The group's scene is tried first, then the common one: level 12 with suffix B gives
    // level_12B, then level_12. sceneName is overwritten even when neither is found.
    sceneName = BaseSceneName(level) + EnumExtensions::ToStringOrNull(kohort);
    if (!ContainsScene(sceneName)) sceneName = BaseSceneName(level);
    if (!ContainsScene(sceneName)) return std::nullopt;
    _logSystem.LogDebug(sceneName);
    return _scenes.Load(sceneName);
}

std::optional<LevelPack::LevelSettingsLoad> LevelPack::TryGetLevelSettings(
    int level, VersionManager::GameLevelGroup kohort) const {
    if (!_bundleSettings || !ContainsScene(level)) return std::nullopt;
    std::string path = SettingsPath(level, EnumExtensions::ToStringOrNull(kohort));
    // Level 12 with suffix B tries Level12SettingsB.asset and falls back to Level12Settings.asset,
    // which is not looked up before the load.
    if (!_bundleSettings->Contains(path)) path = SettingsPath(level, "");
    return _bundleSettings->Load<LevelSettingsManager::LevelSettings>(path);
}

// ---- Comics

// An atlas is named after its number, such as "comics-1" for "comics1".
std::string LevelPack::FindComicsAtlas(const std::string& comics) const {
    if (!_bundleSettings) return {};
    std::string number = comics;
    for (std::size_t at; (at = number.find(comicsPrefix)) != number.npos;) {
        number.erase(at, comicsPrefix.size());
    }
    // For "comics1" the ending is "-1". It fits "comics-1" but not "comics-12", where another
    // digit follows. Only the first place of the ending in a name is looked at.
    const std::string ending = "-" + number;
    for (auto& name : _bundleSettings->AssetNames()) {
        if (name.find(comicsPrefix) == name.npos) continue;
        const auto at = name.find(ending);
        const auto end = at + ending.size();
        if (at != name.npos && (end == name.size() || !IsDigit(name[end]))) return name;
    }
    return {};
}

// One atlas is kept at a time. A picture in it is delivered inside the call; otherwise the
// matching atlas is loaded and the callback waits for it.
void LevelPack::GetComicsFromLevelPack(const std::string& comics, const Engine::Lifetime::Token& owner,
                                       std::function<void(Engine::SpritePtr)> callback) {
    if (auto sprite = _currentComicsAtlas ? _currentComicsAtlas->Find(comics) : nullptr) {
        return callback(std::move(sprite));
    }
    const std::string atlas = FindComicsAtlas(comics);
    if (atlas.empty()) return;
    auto load = _bundleSettings->Load<Engine::SpriteAtlas>(atlas);
    load.OnCompleted(
        [this, load, comics, owner, callback = std::move(callback)] {
            // Stored whether or not the owner still lives, so the next picture of this atlas needs
            // no load. A load without a result drops the atlas kept before.
            _currentComicsAtlas = load.Result();
            auto sprite = _currentComicsAtlas ? _currentComicsAtlas->Find(comics) : nullptr;
            if (sprite && owner.IsAlive()) callback(std::move(sprite));
        },
        _lifetime.GetToken());
}

}  // namespace Game::Managers::PackManager
