#pragma once

#include <filesystem>

#include "engine/async/RoutineRunner.h"
#include "engine/data/Files.h"
#include "services/cloud/ICloudSavedGames.h"

namespace Engine {
class FieldVisitor;
}

namespace Services {

// How the stand-in for the cloud behaves.
struct FolderCloudSettings {
    // Without it the device has no such service.
    bool IsAvailable = false;
    bool RefusesSignIn = false;
    // Nothing can be opened, read or committed.
    bool IsFailing = false;
    // Before each answer, in real time.
    double DelaySeconds = 0;

    void Fields(Engine::FieldVisitor& visit);
};

// A folder that plays the cloud, with a file for each saved game.
class FolderCloud final : public ICloudSavedGames {
public:
    // Stands beside the progress that it copies.
    FolderCloud(const FolderCloudSettings& settings, const Engine::AppFolders& folders,
                Engine::RoutineRunner& routines)
        : _folder(folders.persistentData / "cloud"), _settings(settings), _routines(routines) {}

    bool IsAvailable() const override { return _settings.IsAvailable; }
    bool IsSignedIn() const override { return _isSignedIn; }
    void SignIn(const Engine::Lifetime::Token& owner, std::function<void(bool)> onAnswer) override;

    void Open(const std::string& fileName, SavedGameConflictStrategy strategy,
              const Engine::Lifetime::Token& owner, OnGame onAnswer) override;
    void Read(const SavedGame& game, const Engine::Lifetime::Token& owner, OnBytes onAnswer) override;
    void Commit(const SavedGame& game, const SavedGameUpdate& update, const std::string& bytes,
                const Engine::Lifetime::Token& owner, OnGame onAnswer) override;

private:
    // Success, or why the player gets nothing.
    SavedGameStatus GetStatus() const;
    void AnswerLater(const Engine::Lifetime::Token& owner, std::function<void()> answer);

    std::filesystem::path _folder;
    FolderCloudSettings _settings;
    Engine::RoutineRunner& _routines;
    bool _isSignedIn = false;
};

}  // namespace Services
