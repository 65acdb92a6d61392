/*
 * Connects ISocialPlatform calls and achievement signals to services that answer through
 * callbacks. Saved game calls go through OpenData, which records the metadata in _games and passes
 * the opened game on to a read or a commit; those update the cached bytes. HasKey and Load start
 * this chain and return what _games holds at that moment. Apart from the sign-in, no request is
 * sent unless _isAuthenticated is set, and the callbacks are bound to _lifetime because they use
 * this object.
 */
#include "game/persistence/cloud/GooglePlayManager.h"

#include "game/persistence/cloud/SaveDescription.h"
#include "game/persistence/cloud/SocialPlatformSignals.h"

namespace Game::Managers::SocialPlatformManager {

using Services::SavedGame;
using Services::SavedGameStatus;

GooglePlayManager::GooglePlayManager(Engine::SignalBus& signalBus, const Systems::LogSystem& logSystem,
                                     Services::ICloudSavedGames& savedGames,
                                     Services::IAchievements& achievements, const Engine::Clock& clock)
    : _signalBus(signalBus),
      _logSystem(logSystem),
      _savedGames(savedGames),
      _achievements(achievements),
      _clock(clock) {}

void GooglePlayManager::Initialize() {
    Authenticate();
    // The handlers drop signals that come before the sign-in has succeeded; nothing is queued for
    // later.
    _signalBus.Subscribe<AchievementProgressedSignal>(this, &GooglePlayManager::OnAchievementProgressed);
    _signalBus.Subscribe<AchievementUnlockedSignal>(this, &GooglePlayManager::OnAchievementUnlocked);
    _signalBus.Subscribe<ScoreReportedSignal>(this, &GooglePlayManager::OnScoreReported);
}

void GooglePlayManager::Authenticate() {
    _logSystem.LogTrace("Authenticate start");
    _savedGames.SignIn(_lifetime.GetToken(), [this](bool isSuccess) {
        _isAuthenticated = isSuccess;
        _logSystem.LogTrace("Authenticate finish", isSuccess);
    });
}

// ---- Saved games

bool GooglePlayManager::HasKey(const std::string& saveName) {
    // If the service answers after this call returns, the first question about a name gives false
    // and a later one can give true. The opened game is read as well, so that Load can find its
    // bytes in the cache.
    OpenData(saveName, [this, saveName](const SavedGame& game) { LoadGameData(saveName, game); });
    return _games[saveName].metadata.has_value();
}

std::string GooglePlayManager::Load(const std::string& saveName) {
    OpenData(saveName, [this, saveName](const SavedGame& game) { LoadGameData(saveName, game); });
    // For an unknown name the index operator adds an empty entry, so the result is an empty
    // string.
    return _games[saveName].data;
}

void GooglePlayManager::Save(const std::string& saveName, const std::string& data) {
    // The data is copied into the callback, since the caller's string may be gone when the game is
    // opened. Without a sign-in OpenData returns and nothing is written.
    OpenData(saveName, [this, data](const SavedGame& game) { SaveGameData(game, data); });
}

void GooglePlayManager::OpenData(const std::string& saveName, OnOpened onOpened) {
    if (!_isAuthenticated) return;
    // The played time from DescribeSave grows with the clock, so in a conflict this strategy
    // favours the later save.
    _savedGames.Open(
        saveName, Services::SavedGameConflictStrategy::UseLongestPlaytime, _lifetime.GetToken(),
        [this, saveName, onOpened = std::move(onOpened)](SavedGameStatus status, const SavedGame& game) {
            auto& known = _games[saveName];
            if (status != SavedGameStatus::Success) {
                // Clears metadata and bytes together, so HasKey and Load agree about a game that
                // could not be opened.
                known = {};
                return;
            }
            known.metadata = game;
            onOpened(game);
        });
}

void GooglePlayManager::LoadGameData(const std::string& saveName, const SavedGame& game) {
    _savedGames.Read(game, _lifetime.GetToken(),
                     [this, saveName](SavedGameStatus status, const std::string& bytes) {
                         if (status == SavedGameStatus::Success) {
                             _games[saveName].data = bytes;
                         } else {
                             // Bytes from an earlier read stay in the cache.
                             _logSystem.LogTrace("No data read Game");
                         }
                     });
}

void GooglePlayManager::SaveGameData(const SavedGame& game, const std::string& data) {
    _savedGames.Commit(game, SaveManager::DescribeSave(_clock), data, _lifetime.GetToken(),
                       [this, fileName = game.fileName, data](SavedGameStatus status, const SavedGame&) {
                           const bool isSaved = status == SavedGameStatus::Success;
                           // The cache takes the new bytes on success; a failed commit leaves the
                           // earlier ones for Load.
                           if (isSaved) _games[fileName].data = data;
                           _logSystem.LogTrace((isSaved ? "Saved " : "No save ") + fileName);
                       });
}

// ---- Achievements and scores

Services::IAchievements::OnReported GooglePlayManager::LogOutcome(std::string what) const {
    return [this, what = std::move(what)](bool isSuccess) {
        _logSystem.LogTrace(what + (isSuccess ? ": True" : ": False"));
    };
}

void GooglePlayManager::OnAchievementProgressed(const AchievementProgressedSignal& signal) {
    if (!_isAuthenticated) return;
    _achievements.ReportProgress(signal.String, signal.Value, _lifetime.GetToken(),
                                 LogOutcome("Reported progress " + signal.String));
}

void GooglePlayManager::OnAchievementUnlocked(const AchievementUnlockedSignal& signal) {
    if (!_isAuthenticated) return;
    _achievements.Unlock(signal.String, _lifetime.GetToken(),
                         LogOutcome("Achievement unlocked " + signal.String));
}

void GooglePlayManager::OnScoreReported(const ScoreReportedSignal& signal) {
    if (!_isAuthenticated) return;
    _achievements.ReportScore(signal.Count, signal.String, _lifetime.GetToken(),
                              LogOutcome("Reported score " + signal.String));
}

}  // namespace Game::Managers::SocialPlatformManager
