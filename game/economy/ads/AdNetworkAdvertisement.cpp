/*
 * Passes ad requests on to an ad network and gives each one a promise. A show first asks whether
 * the placement is ready, then settles what is still pending, and only then reaches the network,
 * whose callback resolves the promise. Nothing is ready until Initialize has run and the network
 * reports itself initialized.
 */
#include "game/economy/ads/AdNetworkAdvertisement.h"

#include <fmt/format.h>

#include "game/economy/ads/AdSettings.h"
#include "game/shared/IBotSystem.h"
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
        // A failure leaves the switch, so a value outside the three named cases also ends as
        // Failed.
        case Services::AdOutcome::Failed:
            break;
    }
    return AdShowResult::Failed;
}

}  // namespace

bool AdNetworkAdvertisement::IsInitialized() const {
    return _network.IsInitialized();
}

void AdNetworkAdvertisement::Initialize(bool) {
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
    // This comes after the check above, so a request that is refused leaves the pending promise
    // alone.
    ClearCallbacks();
    if (auto* bot = _bot.Find(); bot && bot->IsEnabled()) {
        return Engine::Promise<AdShowResult>::Resolved(AdShowResult::Success);
    }
    LogSystem::Trace(fmt::format("Show an ad for {}.", placement));
    // The callback holds its own handle to the promise. A late answer therefore reaches the show
    // it belongs to, even after `_shown` has been replaced.
    _network.Show(placement,
                  [shown = _shown](Services::AdOutcome outcome) { shown.Resolve(Convert(outcome)); });
    return _shown;
}

Engine::Promise<AdShowResult> AdNetworkAdvertisement::ShowBanner(AdTypes type, const std::string& placement) {
    if (!IsReady(type, placement)) return Engine::Promise<AdShowResult>::Resolved(AdShowResult::Failed);
    ClearCallbacks();
    _network.ShowBanner(placement);
    return Engine::Promise<AdShowResult>::Resolved(AdShowResult::Success);
}

void AdNetworkAdvertisement::HideBanner(AdTypes, const std::string&) {
    _network.HideBanner();
}

void AdNetworkAdvertisement::ClearCallbacks() {
    // Resolve first, replace second: the other way round the new promise would fail and the
    // earlier caller would wait forever.
    _shown.Resolve(AdShowResult::Failed);
    _shown = {};
}

}  // namespace Game::Systems
