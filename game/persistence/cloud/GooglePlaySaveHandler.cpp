/*
 * Uploads the save in a chain of callbacks that Tick starts: open, read, compare levels, commit.
 * PostSaveSignal just sets _needSave; Tick then waits until the times of the last request, answer
 * and failure allow an upload. A chain that gets its answers ends in OnCommitted or Fail, which
 * reset _saveInProgress, and Fail sets _needSave again so that the attempt is repeated. The steps
 * share _upload, whose token binds their callbacks to the current attempt.
 */
#include "game/persistence/cloud/GooglePlaySaveHandler.h"

#include "engine/data/Encoding.h"
#include "game/persistence/cloud/SaveDescription.h"
#include "game/persistence/cloud/SaveProgress.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"

namespace Game::Managers::SaveManager {

using Services::SavedGameStatus;

GooglePlaySaveHandler::GooglePlaySaveHandler(ISaveManager& saveManager,
                                             Services::ICloudSavedGames& savedGames,
                                             Systems::LogSystem& logSystem, Engine::SignalBus& signalBus,
                                             const Engine::Clock& clock)
    : _saveManager(saveManager),
      _savedGames(savedGames),
      _logSystem(logSystem),
      _signalBus(signalBus),
      _clock(clock),
      _lastSyncRequestTime(clock.RealTime()) {}

void GooglePlaySaveHandler::Initialize() {
    _signalBus.Subscribe<PostSaveSignal>(this, &GooglePlaySaveHandler::OnPostSave);
}

void GooglePlaySaveHandler::Dispose() {
    _upload.reset();
}

void GooglePlaySaveHandler::Tick() {
    if (!_needSave || !IsTimeToSync()) return;
    // Cleared before Sync, because Sync may fail at once and Fail sets it again; in the other
    // order that retry would be lost.
    _needSave = false;
    _lastSyncRequestTime = _clock.RealTime();
    Sync();
}

bool GooglePlaySaveHandler::IsTimeToSync() const {
    auto now = _clock.RealTime();
    // An upload without an answer stops blocking the next one after 60 seconds. With `never` at
    // -100 the difference is above 60 from time zero on.
    bool isIdle = now - _saveInProgress > 60;
    // After a commit requested at 98 and answered at 100, the next upload may start just after
    // 105; if that commit failed, just after 220.
    bool isPauseOver = now - _lastSyncTime > 5 && now - _lastFailTime > 120;
    return isIdle && isPauseOver && (now - _lastSyncRequestTime > 3 || now - _lastSyncTime > 120);
}

void GooglePlaySaveHandler::Sync() {
    if (!_savedGames.IsAvailable() || !_savedGames.IsSignedIn()) return Fail();
    // The time and the lifetime are set before Open, so an answer that comes during the call finds
    // a valid token and Fail can reset the time.
    _saveInProgress = _clock.RealTime();
    _upload = std::make_unique<Engine::Lifetime>();
    _savedGames.Open(
        "save.dat", Services::SavedGameConflictStrategy::UseMostRecentlySaved, _upload->GetToken(),
        [this](SavedGameStatus status, const Services::SavedGame& game) { OnOpened(status, game); });
}

void GooglePlaySaveHandler::OnOpened(SavedGameStatus status, const Services::SavedGame& game) {
    if (status != SavedGameStatus::Success) {
        _logSystem.LogTrace("[GPGS] Can't access to cloud save.");
        return Fail();
    }
    _savedGames.Read(
        game, _upload->GetToken(),
        [this, game](SavedGameStatus read, const std::string& stored) { OnRead(read, game, stored); });
}

void GooglePlaySaveHandler::OnRead(SavedGameStatus status, const Services::SavedGame& game,
                                   const std::string& stored) {
    if (status != SavedGameStatus::Success) {
        _logSystem.LogTrace("[GPGS] Can't read data from cloud.");
        return Fail();
    }
    if (stored.empty()) return Upload(game);
    const auto progress = ProgressOf(stored);
    if (!progress) return KeepDamaged(game, stored);
    // With level 12 in the cloud, a device at 12 uploads and one at 9 does not. A local copy
    // without readable progress counts as 0.
    const int own = ProgressOf(_saveManager.GetBytes()).value_or(0);
    if (*progress <= own) return Upload(game);
    _logSystem.LogTrace(
        fmt::format("[GPGS] The cloud keeps level {}; this device is at level {}.", *progress, own));
    // Ending as a failure keeps the request pending, so the levels are compared again after the
    // pause, when the device may have caught up.
    Fail();
}

// The undecodable bytes are committed to a second game first, and onKept uploads over the original
// only if that succeeded; a failure on the way leaves the original as it is. `game` is captured by
// value because it is needed after two more answers.
void GooglePlaySaveHandler::KeepDamaged(const Services::SavedGame& game, const std::string& stored) {
    const auto onKept = [this, game](SavedGameStatus status, const Services::SavedGame&) {
        status == SavedGameStatus::Success ? Upload(game) : Fail();
    };
    const auto onOpened = [this, stored, onKept](SavedGameStatus status, const Services::SavedGame& damaged) {
        if (status != SavedGameStatus::Success) return Fail();
        _savedGames.Commit(damaged, DescribeSave(_clock), stored, _upload->GetToken(), onKept);
    };
    _savedGames.Open("save.damaged.dat", Services::SavedGameConflictStrategy::UseMostRecentlySaved,
                     _upload->GetToken(), onOpened);
}

void GooglePlaySaveHandler::Upload(const Services::SavedGame& game) {
    auto bytes = _saveManager.GetBytes();
    auto storage = _saveManager.GetActiveStorage();
    _logSystem.LogTrace(fmt::format("[GPGS] Save level: {}", storage ? storage->GetCurrentLevel() : 0));
    _logSystem.LogTrace("[GPGS] MD5: " + Engine::ToHex(Engine::Md5(bytes), "-"));
    // The bytes were taken just above, so they include saves made while the cloud was read. A save
    // from here on sets the flag again and gets its own upload.
    _needSave = false;
    _lastSyncRequestTime = _clock.RealTime();
    _savedGames.Commit(
        game, DescribeSave(_clock), bytes, _upload->GetToken(),
        [this, fileName = game.fileName](SavedGameStatus committed, const Services::SavedGame&) {
            OnCommitted(committed, fileName);
        });
}

void GooglePlaySaveHandler::OnCommitted(SavedGameStatus status, const std::string& fileName) {
    bool isSaved = status == SavedGameStatus::Success;
    _logSystem.LogTrace((isSaved ? "[GPGS] Saved " : "[GPGS] No save ") + fileName);
    _lastSyncTime = _clock.RealTime();
    if (!isSaved) return Fail();
    _saveInProgress = never;
}

void GooglePlaySaveHandler::Fail() {
    _needSave = true;
    _saveInProgress = never;
    _lastFailTime = _clock.RealTime();
}

}  // namespace Game::Managers::SaveManager
