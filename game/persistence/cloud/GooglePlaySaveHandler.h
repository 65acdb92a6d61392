#pragma once

#include <limits>
#include <memory>

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/shared/LogSystem.h"
#include "services/cloud/ICloudSavedGames.h"

namespace Game::Managers::SaveManager {

// Copies the save to the player's cloud after saves, now and then: the copy helps a new device, so it may be
// some seconds old. One upload at a time; a failed one is repeated after a pause. What is in the cloud is
// read before each: more progress is never replaced by less, and what cannot be decoded is kept beside it.
class GooglePlaySaveHandler final : public Engine::IInitializable,
                                    public Engine::ITickable,
                                    public Engine::IDisposable {
public:
    GooglePlaySaveHandler(ISaveManager& saveManager, Services::ICloudSavedGames& savedGames,
                          Systems::LogSystem& logSystem, Engine::SignalBus& signalBus,
                          const Engine::Clock& clock);

    void Initialize() override;
    void Tick() override;
    void Dispose() override;

private:
    static constexpr double never = -100;

    void OnPostSave() { _needSave = true; }
    bool IsTimeToSync() const;
    void Sync();
    void OnOpened(Services::SavedGameStatus status, const Services::SavedGame& game);
    void OnRead(Services::SavedGameStatus status, const Services::SavedGame& game, const std::string& stored);
    void KeepDamaged(const Services::SavedGame& game, const std::string& stored);
    void Upload(const Services::SavedGame& game);
    void OnCommitted(Services::SavedGameStatus status, const std::string& fileName);
    void Fail();

    ISaveManager& _saveManager;
    Services::ICloudSavedGames& _savedGames;
    Systems::LogSystem& _logSystem;
    Engine::SignalBus& _signalBus;
    const Engine::Clock& _clock;

    // A save happened since the last upload was requested.
    bool _needSave = false;
    // All in seconds of real time since the start.
    double _saveInProgress = never;
    double _lastSyncRequestTime;
    double _lastSyncTime = 0;
    double _lastFailTime = std::numeric_limits<double>::lowest();
    // Answers to an upload that took too long are dropped with it.
    std::unique_ptr<Engine::Lifetime> _upload;
};

}  // namespace Game::Managers::SaveManager
