#pragma once

#include <functional>
#include <map>
#include <optional>

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "game/persistence/cloud/ISocialPlatform.h"
#include "game/shared/LogSystem.h"
#include "services/cloud/IAchievements.h"
#include "services/cloud/ICloudSavedGames.h"

namespace Game::Managers::SocialPlatformManager {

struct AchievementProgressedSignal;
struct AchievementUnlockedSignal;
struct ScoreReportedSignal;

// Signs the player in to the platform's games service, keeps saved games there and passes achievements and
// scores on. The service answers later than it is asked: a question about a saved game is answered by what is
// known of it, and makes it known for the next time.
class GooglePlayManager final : public ISocialPlatform, public Engine::IInitializable {
public:
    GooglePlayManager(Engine::SignalBus& signalBus, const Systems::LogSystem& logSystem,
                      Services::ICloudSavedGames& savedGames, Services::IAchievements& achievements,
                      const Engine::Clock& clock);

    void Initialize() override;

    bool IsAuthenticated() const override { return _isAuthenticated; }
    std::string Load(const std::string& saveName) override;
    void Save(const std::string& saveName, const std::string& data) override;
    bool HasKey(const std::string& saveName) override;

private:
    struct KnownGame {
        std::optional<Services::SavedGame> metadata;
        std::string data;
    };
    using OnOpened = std::function<void(const Services::SavedGame&)>;

    void Authenticate();
    void OpenData(const std::string& saveName, OnOpened onOpened);
    void LoadGameData(const std::string& saveName, const Services::SavedGame& game);
    void SaveGameData(const Services::SavedGame& game, const std::string& data);

    void OnAchievementProgressed(const AchievementProgressedSignal& signal);
    void OnAchievementUnlocked(const AchievementUnlockedSignal& signal);
    void OnScoreReported(const ScoreReportedSignal& signal);
    // Logs `what` with the outcome.
    Services::IAchievements::OnReported LogOutcome(std::string what) const;

    Engine::SignalBus& _signalBus;
    const Systems::LogSystem& _logSystem;
    Services::ICloudSavedGames& _savedGames;
    Services::IAchievements& _achievements;
    const Engine::Clock& _clock;
    bool _isAuthenticated = false;
    std::map<std::string, KnownGame> _games;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::SocialPlatformManager
