#include "game/economy/ads/AdNetworkAdvertisement.h"

#include <fmt/format.h>

#include "game/economy/ads/AdSettings.h"
#include "game/shared/LogSystem.h"
#include "services/ads/IAdNetwork.h"

namespace Game::Systems {
namespace {

AdShowResult Convert(Services::AdOutcome outcome) {
    switch (outcome) {
        case Services::AdOutcome::Finished:
            return AdShowResult::Success;
        case Services::AdOutcome::Skipped:
            return AdShowResult::Skipped;
        case Services::AdOutcome::Failed:
            break;
    }
    return AdShowResult::Failed;
}

}  // namespace

bool AdNetworkAdvertisement::IsInitialized() const {
    return _network.IsInitialized();
}

void AdNetworkAdvertisement::Initialize() {
    _network.Initialize(_settings.GameId, _settings.TestMode);
}

bool AdNetworkAdvertisement::IsReady(AdTypes, const std::string& placement) const {
    return _network.IsInitialized() && _network.IsReady(placement);
}

Engine::Promise<AdShowResult> AdNetworkAdvertisement::ShowRewarded(AdTypes type,
                                                                   const std::string& placement) {
    if (!IsReady(type, placement)) {
        LogSystem::Trace(fmt::format("No ad is ready for {}.", placement));
        return Engine::Promise<AdShowResult>::Resolved(AdShowResult::Failed);
    }
    _shown.Resolve(AdShowResult::Failed);
    _shown = {};
    LogSystem::Trace(fmt::format("Show an ad for {}.", placement));
    // Only a promise's first answer counts, so a late one does no harm.
    _network.Show(placement,
                  [shown = _shown](Services::AdOutcome outcome) { shown.Resolve(Convert(outcome)); });
    return _shown;
}

}  // namespace Game::Systems
