#include "engine/scene/Context.h"
#include "game/analytics/EngineAnalyticsSystem.h"
#include "game/analytics/GameAnalyticsGroup.h"
#include "game/shared/AnalyticsSignals.h"

namespace Game::Systems::AnalyticsSystem {

// Reports before the others are built.
class AnalyticsInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        container.Bind<EngineAnalyticsSystem>().OnlyAs<IGameAnalytics>();
        container.Bind<GameAnalyticsGroup>().OnlyAs<IGameAnalyticsGroup>();
    }
};
BRENNVALE_COMPONENT(AnalyticsInstaller, Engine::Installer);

}  // namespace Game::Systems::AnalyticsSystem
