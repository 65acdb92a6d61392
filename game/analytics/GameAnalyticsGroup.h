#pragma once

#include "engine/container/Container.h"
#include "game/core/IGameAnalytics.h"

namespace Game::Systems::AnalyticsSystem {

// The one receiver of the game's reports. Each goes on to every service, in the order of their bindings.
class GameAnalyticsGroup final : public IGameAnalyticsGroup {
public:
    explicit GameAnalyticsGroup(Engine::All<IGameAnalytics> analyticSystems)
        : _analyticSystems(std::move(analyticSystems)) {}

    void Report(const AnyReport& report) override;

private:
    Engine::All<IGameAnalytics> _analyticSystems;
};

}  // namespace Game::Systems::AnalyticsSystem
