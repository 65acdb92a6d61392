/*
 * Keeps saved games as files in a local folder. Requests only queue their work through
 * `AnswerLater`; settings, sign-in and files are looked at when the delay is over. Reading and
 * saving need an earlier successful `SignIn`.
 */
#include "services/cloud/FolderCloud.h"

#include "engine/fields/FieldVisitor.h"
#include "services/LateAnswer.h"

namespace Services {

void FolderCloudSettings::Fields(Engine::FieldVisitor& visit) {
    visit("IsAvailable", IsAvailable)("RefusesSignIn", RefusesSignIn)("IsFailing", IsFailing)("DelaySeconds",
                                                                                              DelaySeconds);
}

// The token is the caller's, not the cloud's. The queued answers hold `this`, so the cloud must
// still exist when they run.
void FolderCloud::AnswerLater(const Engine::Lifetime::Token& owner, std::function<void()> answer) {
    _routines.Start(AnswerAfter(_settings.DelaySeconds, std::move(answer)), owner);
}

SavedGameStatus FolderCloud::GetStatus() const {
    // Comes before `IsFailing`: a player who isn't signed in gets the authentication error even if
    // both apply.
    if (!_isSignedIn) return SavedGameStatus::AuthenticationError;
    return _settings.IsFailing ? SavedGameStatus::InternalError : SavedGameStatus::Success;
}

void FolderCloud::SignIn(const Engine::Lifetime::Token& owner, std::function<void(bool)> onAnswer) {
    AnswerLater(owner, [this, onAnswer = std::move(onAnswer)] {
        _isSignedIn = _settings.IsAvailable && !_settings.RefusesSignIn;
        onAnswer(_isSignedIn);
    });
}

void FolderCloud::Open(const std::string& fileName, SavedGameConflictStrategy,
                       const Engine::Lifetime::Token& owner, OnGame onAnswer) {
    AnswerLater(owner, [this, fileName, onAnswer = std::move(onAnswer)] {
        // A bare name equals its own last part; "a/save" does not, as that part is "save", and
        // gets `BadInputError` whatever the sign-in state. No file is touched here.
        const bool isFileName = std::filesystem::path(fileName).filename() == fileName;
        onAnswer(isFileName ? GetStatus() : SavedGameStatus::BadInputError, {fileName});
    });
}

void FolderCloud::Read(const SavedGame& game, const Engine::Lifetime::Token& owner, OnBytes onAnswer) {
    AnswerLater(owner, [this, game, onAnswer = std::move(onAnswer)] {
        const auto status = GetStatus();
        // A game that nobody has saved yet is empty.
        const bool canRead = status == SavedGameStatus::Success;
        // If `Read` yields nothing, the answer is empty text, still with `Success`.
        onAnswer(status, canRead ? Engine::Files::Read(_folder / game.fileName).value_or("") : "");
    });
}

void FolderCloud::Commit(const SavedGame& game, const SavedGameUpdate&, const std::string& bytes,
                         const Engine::Lifetime::Token& owner, OnGame onAnswer) {
    // Game and bytes are copied, because the caller's references may be gone after the delay.
    AnswerLater(owner, [this, game, bytes, onAnswer = std::move(onAnswer)] {
        auto status = GetStatus();
        // The write is tried only if the status allows it, and a failed one turns success into
        // `InternalError`.
        if (status == SavedGameStatus::Success && !Engine::Files::Write(_folder / game.fileName, bytes)) {
            status = SavedGameStatus::InternalError;
        }
        onAnswer(status, game);
    });
}

}  // namespace Services
