#include "game/economy/ads/AdSystem.h"

#include "game/economy/ads/AdNetworkAdvertisement.h"
#include "services/ads/IAdNetwork.h"
#include "tests/game/economy/EconomyTest.h"

using namespace Game::Systems;
using Services::AdOutcome;

namespace {

struct Network final : Services::IAdNetwork {
    void Initialize(const std::string&, bool) override {}
    bool IsInitialized() const override { return true; }
    bool IsReady(const std::string&) const override { return isReady; }
    // Nothing is called back here: the ad stays open until the test runs the stored callback.
    void Show(const std::string&, OnShown onShown) override { shown.push_back(std::move(onShown)); }
    void ShowBanner(const std::string&) override { hasBanner = true; }
    void HideBanner() override { hasBanner = false; }
    bool isReady = true;
    bool hasBanner = false;
    std::vector<OnShown> shown;
};

class AdSystemTest : public TestSupport::EconomyTest {
protected:
    AdSystem& Make() {
        AdSettings settings;
        // The first number is the level from which a record holds, the second what a reset sets
        // the score to: 5 at the start, 4 at level 12.
        settings.Interstitial.Records = {{0, 5, 3}, {10, 4, 1}};
        root.container.Signals().Declare<AdShowedSignal>();
        root.container.BindValue(AdGroupSettings{settings, settings, settings});
        root.container.BindValue(CommonAdSettings());
        root.container.BindInstance(network).As<Services::IAdNetwork>();
        root.container.Bind<AdNetworkAdvertisement>().As<IAdSystem>();
        root.container.Bind<AdSystem>();
        root.Start();
        // Subscribed after Start, when the signal has long been declared, and bound to `life`.
        root.container.Signals().Subscribe<AdShowedSignal>(life, [this](const auto&) { ++announced; });
        return root.container.Resolve<AdSystem>();
    }
    Network network;
    int announced = 0;
    Engine::Lifetime life;
    // Must stay the last member, because Make already uses the network, the lifetime and the
    // counter.
    AdSystem& ads = Make();
};

TEST_F(AdSystemTest, TellsHowAnAdEnded) {
    struct Case {
        AdOutcome outcome;
        AdShowResult result;
        int announced;
    };
    for (auto& c : {Case{AdOutcome::Finished, AdShowResult::Success, 1},
                    Case{AdOutcome::Skipped, AdShowResult::Skipped, 1},
                    Case{AdOutcome::Failed, AdShowResult::Failed, 0}}) {
        announced = 0;
        auto result = ads.ShowAdChestAds({});
        EXPECT_TRUE(result.IsPending());
        network.shown.back()(c.outcome);
        // A second call of the same callback must change nothing: a skipped ad stays skipped, a
        // failed one stays failed, and neither is announced again.
        network.shown.back()(AdOutcome::Finished);
        EXPECT_EQ(result.GetValue(), c.result);
        EXPECT_EQ(announced, c.announced);
    }
    // Only one ad can be open. Asking for the next one ends the first with Failed, so its caller
    // doesn't wait forever.
    auto first = ads.ShowAdChestAds({});
    ads.ShowAdChestAds({});
    EXPECT_EQ(first.GetValue(), AdShowResult::Failed) << "another one took its place";
    network.isReady = false;
    // Without a ready ad the result is there at once, with no callback.
    EXPECT_EQ(ads.ShowAdChestAds({}).GetValue(), AdShowResult::Failed);
}

TEST_F(AdSystemTest, InterruptsEverySoManyLevels) {
    // A new save starts at 3. The score stops at 0 and never goes below it.
    for (int left : {2, 1, 0, 0}) {
        ads.DecreaseInterstitialScore();
        EXPECT_EQ(ads.GetInterstitialScore(), left);
    }
    ads.ResetInterstitialScore();
    EXPECT_EQ(ads.GetInterstitialScore(), 5);
    // A finished rewarded ad adds 2 to the score: 5 becomes 7.
    ads.ShowAdChestAds({});
    network.shown.back()(AdOutcome::Finished);
    EXPECT_EQ(ads.GetInterstitialScore(), 7) << "a rewarded ad puts the next one off, but not for ever";
    root.Active().SetCurrentLevel(12);
    ads.ResetInterstitialScore();
    EXPECT_EQ(ads.GetInterstitialScore(), 4);

    ads.ShowBottomBanner();
    EXPECT_TRUE(network.hasBanner);
    ads.HideBottomBanner();
    // For a paying player the banner and the interstitial are refused before the network is asked,
    // which the unchanged number of shown ads proves.
    root.Active().SetIsPayUser();
    ads.ShowBottomBanner();
    EXPECT_FALSE(network.hasBanner);
    const auto shown = network.shown.size();
    EXPECT_EQ(ads.ShowInterstitial().GetValue(), AdShowResult::Failed);
    EXPECT_EQ(network.shown.size(), shown) << "who pays is not interrupted";
}

TEST_F(AdSystemTest, OffersToDoubleCoinsNowAndThen) {
    EXPECT_FALSE(ads.IsAdDoubleRewardReadyToShow(2));
    EXPECT_TRUE(ads.IsAdDoubleRewardReadyToShow(3));
    // The 7 is remembered: the offer returns 5 later, at 12, and the interstitial in its place 12
    // later, at 19.
    ads.ShowAdDoubleReward(7, {});
    network.shown.back()(AdOutcome::Finished);
    EXPECT_FALSE(ads.IsAdDoubleRewardReadyToShow(11));
    EXPECT_TRUE(ads.IsAdDoubleRewardReadyToShow(12));
    EXPECT_FALSE(ads.IsAdDoubleRewardInterstitialToShow(18));
    EXPECT_TRUE(ads.IsAdDoubleRewardInterstitialToShow(19));
}

TEST_F(AdSystemTest, OffersABoosterBeforeAnInterstitialFallsDue) {
    // A score of 1 means that the interstitial is one step away; at 2 the offer isn't made yet, as
    // the last check shows.
    root.Active().SetInterstitialScore(1);
    root.Active().SetAdBoosterRewardScore(-1);
    EXPECT_FALSE(ads.IsAdBoosterRewardReadyToShow(9));
    EXPECT_TRUE(ads.IsAdBoosterRewardReadyToShow(10));
    ads.ShowAdBoosterReward({});
    network.shown.back()(AdOutcome::Finished);
    // Both scores are put back after the ad, so that only the waiting time decides below: 300
    // seconds are too few, 301 are enough.
    root.Active().SetAdBoosterRewardScore(-1);
    root.Active().SetInterstitialScore(1);
    time.seconds += 300;
    EXPECT_FALSE(ads.IsAdBoosterRewardReadyToShow(10));
    time.seconds += 1;
    EXPECT_TRUE(ads.IsAdBoosterRewardReadyToShow(10));
    root.Active().SetInterstitialScore(2);
    EXPECT_FALSE(ads.IsAdBoosterRewardReadyToShow(10));
}

TEST_F(AdSystemTest, EnergyComesOnceADayAndOnlyAnAdThatWasShownCounts) {
    constexpr double day = 86400;
    const auto show = [&](AdOutcome outcome) {
        ads.ShowAdEnergyReward({});
        network.shown.back()(outcome);
    };
    // A failed ad doesn't start the day of waiting, so the offer stands.
    show(AdOutcome::Failed);
    EXPECT_TRUE(ads.IsAdEnergyRewardReadyToShow());
    show(AdOutcome::Finished);
    Pass(day - 1);
    EXPECT_FALSE(ads.IsAdEnergyRewardReadyToShow());
    Pass(2);
    EXPECT_TRUE(ads.IsAdEnergyRewardReadyToShow());
    Pass(1000 * day);
    show(AdOutcome::Finished);
    // The last ad now lies 900 days in the future. Waiting until a day after that would block the
    // offer for years, so a day counted from the corrected clock has to do.
    Pass(-900 * day);
    Pass(day + 1);
    EXPECT_TRUE(ads.IsAdEnergyRewardReadyToShow()) << "the clock was ahead";
}

}  // namespace
