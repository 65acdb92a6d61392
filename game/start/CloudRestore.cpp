/*
 * Brings a save from the cloud into the local preferences when there is no progress of its own
 * here. Start chains a connection check, the sign-in, a look at the local state and the cloud
 * read, and races that chain against a timer. A step that finds no way or no need to go on
 * rejects, which skips the rest and is only logged. Success, rejection and timeout alike end by
 * setting _hasEnded.
 */
#include "game/start/CloudRestore.h"

#include <fmt/format.h>

#include "engine/data/Encoding.h"
#include "engine/data/Preferences.h"
#include "engine/fields/EnumNames.h"
#include "engine/net/Http.h"
#include "engine/net/Reachability.h"
#include "game/persistence/cloud/SaveProgress.h"
#include "game/persistence/save/PrefsSaveManager.h"
#include "game/persistence/save/SerializablePrefs.h"
#include "game/shared/LogSystem.h"
#include "services/cloud/ICloudSavedGames.h"

namespace Game::Systems {

using Engine::Promise;
using Managers::SaveManager::PrefsSaveManager;
using Managers::SaveManager::SerializablePrefs;
using Services::SavedGameStatus;

namespace {

constexpr double connectionSeconds = 3;
// Bounds the whole chain, with the connection check of up to 3 seconds included.
constexpr double longestRestore = 20;
// Under which older versions kept the save.
constexpr std::string_view olderPreferenceName = "save_data";
constexpr const char* saveExists = "Save data already exists!";

std::string_view ToText(bool flag) {
    return flag ? "True" : "False";
}

}  // namespace

CloudRestore::CloudRestore(CloudRestoreSettings settings, Services::ICloudSavedGames& cloud,
                           Engine::HttpClient& http, Engine::ReachabilityMonitor& reachability,
                           Engine::Preferences& preferences)
    : _settings(std::move(settings)),
      _cloud(cloud),
      _http(http),
      _reachability(reachability),
      _preferences(preferences) {}

void CloudRestore::Start() {
    const auto life = _lifetime.GetToken();
    const auto save = CheckConnection()
                          .Then([this] { return SignIn(); }, life)
                          .Then([this](bool isSignedIn) { return ReadMissingSave(isSignedIn); }, life);
    // Resolves with an empty text instead of rejecting; Restore takes that as nothing to do.
    const auto timeout = _timer.WaitFor(longestRestore).Then([] {
        LogSystem::Trace("[GPGS] Timeout.");
        return std::string();
    });
    // The first to settle wins. A save that arrives after the 20 seconds is not written, since
    // only the result of the race reaches Restore.
    Promise<std::string>::Race({save, timeout})
        .Then([this](const std::string& bytes) { Restore(bytes); }, life)
        .Catch([](const Engine::Rejection& reason) { LogSystem::Trace("[GPGS] " + reason.text); })
        .Finally([this] { _hasEnded = true; }, life);
}

std::optional<int> CloudRestore::OwnProgress() const {
    // The save manager asks for a bus and a clock; local ones keep this short read apart from the
    // game's own signals.
    Engine::SignalBus signals;
    const Engine::Clock clock(0);
    const PrefsSaveManager saves({_settings.PreferenceName}, _preferences, signals, clock);
    return Managers::SaveManager::ProgressOf(saves.GetBytes());
}

Promise<> CloudRestore::CheckConnection() {
    Promise<> isOnline;
    // Captures the promise by copy, yet settles the one returned below: copies share one state.
    const auto fail = [isOnline] {
        LogSystem::Trace("[GPGS] Internet checking failed, skip GPGS.");
        isOnline.Reject("Internet not available");
    };
    if (_reachability.Get() == Engine::Reachability::None) {
        fail();
        return isOnline;
    }
    LogSystem::Trace("[GPGS] Start checking connection...");
    const auto onAnswer = [isOnline, fail](const Engine::HttpResult& result) {
        // A server that answers with an error can be reached.
        if (!result.IsSuccess() && result.failure != Engine::HttpFailure::Status) return fail();
        LogSystem::Trace("[GPGS] Connection resolved.");
        isOnline.Resolve();
    };
    _http.Get(_settings.ConnectionUrl, _lifetime.GetToken(), onAnswer, connectionSeconds);
    return isOnline;
}

Promise<bool> CloudRestore::SignIn() {
    Promise<bool> isSignedIn;
    _cloud.SignIn(_lifetime.GetToken(), [isSignedIn](bool answer) {
        LogSystem::Trace(fmt::format("[GPGS] Auth status: {}", ToText(answer)));
        // A refused sign-in resolves with false; ReadMissingSave is what turns it into a
        // rejection.
        isSignedIn.Resolve(answer);
    });
    return isSignedIn;
}

Promise<std::string> CloudRestore::ReadMissingSave(bool isSignedIn) {
    if (!isSignedIn) return Promise<std::string>::Rejected("Unauthenticated!");
    // Unknown progress counts as 0, so the read is stopped only by the older key or by a progress
    // of 1 or more.
    if (_preferences.Has(olderPreferenceName) || OwnProgress().value_or(0) > 0) {
        return Promise<std::string>::Rejected(saveExists);
    }
    // Set after the checks, so it marks a read that really starts.
    _isReading = true;
    return ReadSave();
}

Promise<std::string> CloudRestore::ReadSave() {
    constexpr auto cannotRead = "[GPGS] Can't read data from cloud.";
    Promise<std::string> save;
    const auto onRead = [save](SavedGameStatus status, const std::string& bytes) {
        LogSystem::Trace(fmt::format("[GPGS] Read binary data {}", Engine::EnumToText(status)));
        if (status != SavedGameStatus::Success) return save.Reject(cannotRead);
        bytes.empty() ? save.Reject("[GPGS] Save data is empty.") : save.Resolve(bytes);
    };
    // Opening gives the handle that Read needs, so the second request can start only inside the
    // first one's callback.
    const auto onOpen = [this, save, onRead](SavedGameStatus status, const Services::SavedGame& game) {
        LogSystem::Trace(fmt::format("[GPGS] Open file: {}", Engine::EnumToText(status)));
        if (status != SavedGameStatus::Success) return save.Reject(cannotRead);
        _cloud.Read(game, _lifetime.GetToken(), onRead);
    };
    _cloud.Open("save.dat", Services::SavedGameConflictStrategy::UseMostRecentlySaved, _lifetime.GetToken(),
                onOpen);
    return save;
}

void CloudRestore::Restore(const std::string& bytes) {
    if (bytes.empty()) return;
    LogSystem::Trace("[GPGS] LOAD MD5: " + Engine::ToHex(Engine::Md5(bytes), "-"));
    LogSystem::Trace(fmt::format("[GPGS] Save data loaded from cloud: {}!", bytes.size()));
    const auto progress = Managers::SaveManager::ProgressOf(bytes);
    // Bytes that yield no progress are dropped here, before any preference is written.
    if (!progress) return;
    // Asked again, as the local progress may have grown while the cloud answered. With 12 here, a
    // cloud save at 12 is skipped and one at 13 is written; if the local progress is unknown, the
    // cloud save is taken.
    if (const auto own = OwnProgress(); own && *progress <= *own) {
        return LogSystem::Trace(fmt::format("[GPGS] {}", saveExists));
    }
    const auto save = SerializablePrefs::FromBytes(bytes);
    // Keys and values pair up by index, and the shorter list sets the end: 5 keys with 4 values
    // write four pairs.
    for (std::size_t i = 0; i < std::min(save->Keys.size(), save->Values.size()); ++i) {
        LogSystem::Trace(
            fmt::format("[GPGS] Load data value: {} with length {}", save->Keys[i], save->Values[i].size()));
        _preferences.SetText(save->Keys[i], save->Values[i]);
    }
    // One flush after the loop covers all the pairs.
    _preferences.Flush();
}

}  // namespace Game::Systems
