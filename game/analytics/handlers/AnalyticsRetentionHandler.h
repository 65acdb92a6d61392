/*
 * Checks once, when the game initializes its objects, how many days have passed since the first
 * start, and keeps what was reported in the save, not in the object.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/core/IGameAnalytics.h"
#include "game/persistence/Forward.h"

namespace Game::Systems::AnalyticsSystem::Handlers {

// Reports players who come back days after their first start, each mark once.
class AnalyticsRetentionHandler final : public Engine::IInitializable {
public:
    AnalyticsRetentionHandler(IGameAnalyticsGroup& analytics,
                              Managers::SaveManager::ISaveManager& saveManager, const Engine::Clock& clock)
        : _analytics(analytics), _saveManager(saveManager), _clock(clock) {}
    void Initialize() override { TrackRetention(); }

private:
    void TrackRetention();
    // Takes whole days since the first start. True means that the save has new flags and has to be
    // written.
    bool Report(int days);

    IGameAnalyticsGroup& _analytics;
    Managers::SaveManager::ISaveManager& _saveManager;
    const Engine::Clock& _clock;
};

}  // namespace Game::Systems::AnalyticsSystem::Handlers
