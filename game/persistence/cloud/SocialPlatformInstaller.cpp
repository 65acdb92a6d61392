/*
 * Declares to the container's signal bus the three signal types that GooglePlayManager subscribes
 * to when it is initialized.
 */
#include "game/persistence/cloud/SocialPlatformInstaller.h"

#include "game/persistence/cloud/SocialPlatformSignals.h"

namespace Game::Managers::SocialPlatformManager {

BRENNVALE_COMPONENT(SocialPlatformInstaller, Engine::Installer);

void SocialPlatformInstaller::InstallBindings(Engine::Container& container) {
    container.Signals().Declare<AchievementProgressedSignal>();
    container.Signals().Declare<AchievementUnlockedSignal>();
    container.Signals().Declare<ScoreReportedSignal>();
}

}  // namespace Game::Managers::SocialPlatformManager
