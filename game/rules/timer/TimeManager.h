#pragma once

#include <memory>
#include <vector>

#include "engine/Forward.h"
#include "engine/base/Weak.h"
#include "engine/container/Hooks.h"
#include "engine/fields/FieldVisitor.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/level/ILevelTime.h"
#include "game/shared/GameSignals.h"

namespace Game::Managers::TimeManager {

struct ResourceTimePair {
    Entities::EResourceType Type = Entities::EResourceType::Food;
    float Time = 0;

    void Fields(Engine::FieldVisitor& visit) { visit("Type", Type)("Time", Time); }
};

// What leftover resources are worth when the level is won, in seconds for each piece.
struct TimeRestoreSettings {
    std::vector<ResourceTimePair> ResourceTimePairs;
    // Of a resource that is not listed.
    float defaultTime = 1;
    // Time is up when the countdown falls below this.
    float HiddenTime = -1;

    void Fields(Engine::FieldVisitor& visit) {
        visit("ResourceTimePairs", ResourceTimePairs)("defaultTime", defaultTime)("HiddenTime", HiddenTime);
    }
};

// The level's countdown. It runs while the level is played, tells when little time is left, when the star is
// lost and when time is up, and takes time back: bought, or from leftover resources. Levels of 5000 seconds
// and more have no countdown, and no star.
class TimeManager final : public Level::ILevelTime,
                          public Engine::IInitializable,
                          public Engine::ITickable,
                          public Engine::IDisposable {
public:
    TimeManager(Engine::SignalBus& signalBus, LevelSettingsManager::LevelSettingsManager& levelSettings,
                GameManager::GameManager& gameManager, GameManager::GamePauseManager& gamePauseManager,
                AudioManager::AudioManager& audioManager, AudioManager::IAudioLoader& audioLoader,
                const Engine::Clock& clock, const TimeRestoreSettings& settings);

    void Initialize() override;
    void Tick() override;
    void Dispose() override { StopWarning(); }

    float GetFullTime() const override { return _fullTime; }
    int GetRestTime() const override;
    int GetRestTimeToStar() const override;
    bool IsStar() const override;
    float GetResourcePriceInTime(Entities::EResourceType type) const override;
    float GetProgress() const override;
    float GetGoldRelativePosition() const override { return 1 - _goldTime / _fullTime; }
    float GetPredictionRestoreTime(Entities::EResourceType type) const override;
    void IncreaseTime(float seconds) override;
    void IncreaseTime(Entities::EResourceType type) override;
    void SetTimeToZero() override { _time = 1; }

private:
    void OnLevelSettingsInitialized();
    void OnGameStateChanged(const GameManager::GameStateChangedSignal& signal);
    void Warn(float before);
    void TellRestored();
    void StopWarning();

    Engine::SignalBus& _signalBus;
    LevelSettingsManager::LevelSettingsManager& _levelSettings;
    GameManager::GameManager& _gameManager;
    GameManager::GamePauseManager& _gamePauseManager;
    AudioManager::AudioManager& _audioManager;
    AudioManager::IAudioLoader& _audioLoader;
    const Engine::Clock& _clock;
    const TimeRestoreSettings& _settings;

    float _time = 0;
    float _fullTime = 1;
    // The star is lost below this.
    float _goldTime = 0;
    bool _failThirtySecondTime = false;
    bool _failGoldTime = false;
    bool _failBronzeTime = false;
    Engine::Weak<AudioManager::PlayableAudio> _warning;
    std::shared_ptr<const Engine::AudioClip> _warningClip;
    std::shared_ptr<const Engine::AudioClip> _timeoutClip;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::TimeManager
