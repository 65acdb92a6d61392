/*
 * Answers ad requests without a network, leaving only a trace of each. The three kinds of show
 * share Watch, which returns a promise that is already resolved, so callers need no special path.
 * No state is kept, so calls may come in any order.
 */
#include "game/economy/ads/DummyMonetization.h"

#include <fmt/format.h>

#include "game/shared/LogSystem.h"

namespace Game::Systems {
namespace {

Engine::Promise<AdShowResult> Watch(std::string_view what, const std::string& placement) {
    LogSystem::Trace(fmt::format("Show {}: {}", what, placement));
    return Engine::Promise<AdShowResult>::Resolved(AdShowResult::Success);
}

}  // namespace

Engine::Promise<AdShowResult> DummyMonetization::ShowRewarded(AdTypes, const std::string& placement) {
    return Watch("rewarded", placement);
}

Engine::Promise<AdShowResult> DummyMonetization::ShowInterstitial(AdTypes, const std::string& placement) {
    return Watch("interstitial", placement);
}

Engine::Promise<AdShowResult> DummyMonetization::ShowBanner(AdTypes, const std::string& placement) {
    return Watch("banner", placement);
}

void DummyMonetization::HideBanner(AdTypes, const std::string& placement) {
    LogSystem::Trace(fmt::format("Hide banner: {}", placement));
}

// The flag is only logged: AdSystem itself keeps interstitials and banners from paying players.
void DummyMonetization::Initialize(bool onlyRewarded) {
    LogSystem::Trace(fmt::format("Ads initialized with only rewarded: {}", onlyRewarded));
}

}  // namespace Game::Systems
