#pragma once

#include <chrono>
#include <functional>
#include <string>

#include "engine/base/Lifetime.h"

namespace Services {

enum class SavedGameStatus { Success, TimeoutError, InternalError, AuthenticationError, BadInputError };

// Which version stays when two devices saved the same game.
enum class SavedGameConflictStrategy { UseLongestPlaytime, UseMostRecentlySaved };

// An opened saved game.
struct SavedGame {
    std::string fileName;
};

// What is shown of a saved game to the player.
struct SavedGameUpdate {
    std::string description;
    std::chrono::milliseconds playedTime{0};
};

// The player's account at the platform's games service, with its named saved games in the cloud. Answers come
// on the main thread in a later frame, never inside the call, and are dropped when `owner` ends.
class ICloudSavedGames {
public:
    virtual ~ICloudSavedGames() = default;

    // Whether the device has the service at all.
    virtual bool IsAvailable() const = 0;
    virtual bool IsSignedIn() const = 0;
    virtual void SignIn(const Engine::Lifetime::Token& owner,
                        std::function<void(bool isSignedIn)> onAnswer) = 0;

    using OnGame = std::function<void(SavedGameStatus, const SavedGame&)>;
    using OnBytes = std::function<void(SavedGameStatus, const std::string& bytes)>;

    // Makes the saved game if there is none.
    virtual void Open(const std::string& fileName, SavedGameConflictStrategy strategy,
                      const Engine::Lifetime::Token& owner, OnGame onAnswer) = 0;
    virtual void Read(const SavedGame& game, const Engine::Lifetime::Token& owner, OnBytes onAnswer) = 0;
    virtual void Commit(const SavedGame& game, const SavedGameUpdate& update, const std::string& bytes,
                        const Engine::Lifetime::Token& owner, OnGame onAnswer) = 0;
};

}  // namespace Services
