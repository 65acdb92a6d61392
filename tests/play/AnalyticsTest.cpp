/*
 * Runs the real game and reads back what each analytics receiver was given. Reports are either
 * handed straight to the analytics group or caused by playing, leaving or winning a level;
 * ReportsTo then returns a receiver's records, which the helpers narrow down to event names or to
 * the newest record with a certain key. Several checks take the last record, so the order in which
 * things are reported matters to them.
 */
#include "engine/app/Lifecycle.h"
#include "game/core/IGameAnalytics.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/AppsFlyerData.h"
#include "game/records/ELevelType.h"
#include "game/shared/DevModeSignals.h"
#include "tests/play/GameFixture.h"

namespace {

using namespace Game::Systems::AnalyticsSystem;
using Texts = std::vector<std::string>;

// What the receivers of reports get while the real game runs.
class AnalyticsTest : public GameFixture {
protected:
    // The start time is fixed, so results do not depend on the day the tests run.
    void BeginAt(double time = 1.8e9) {
        auto options = Options();
        options.startTime = time;
        BeginInMenu(options);
    }
    // Records without an "event", such as user data, are passed over. The parameter from skips
    // names that were there before; it is cut to the size of the list, so too large a number gives
    // an empty list.
    Texts EventsOf(const std::string& receiver, std::size_t from = 0) {
        Texts names;
        for (auto& record : ReportsTo(receiver)) {
            if (record.contains("event")) names.push_back(record["event"]);
        }
        names.erase(names.begin(), names.begin() + static_cast<std::ptrdiff_t>(std::min(from, names.size())));
        return names;
    }
    // A later record replaces an earlier one. If there is none the result is null, and a
    // comparison with a value then fails.
    Drive::Json Last(const std::string& receiver, const std::string& key) {
        Drive::Json found;
        for (auto& record : ReportsTo(receiver)) {
            if (record.contains(key)) found = record;
        }
        return found;
    }
    Game::Managers::SaveManager::ISaveStorage& Save() {
        return *Get<Game::Managers::SaveManager::ISaveManager>().GetActiveStorage();
    }
    // The level waits in PreGameplay until it is tapped, and Settle lets the screen come to rest
    // before that tap.
    void Play() {
        PressPlay();
        Await(GameState::PreGameplay);
        Settle();
        Session().Tap(Engine::Vec2(135, 300));
        Await(GameState::Gameplay);
    }
};

TEST_F(AnalyticsTest, EachReceiverTakesWhatItWants) {
    BeginAt();
    // Level 30 and level 45 differ on purpose: for 45 Facebook gets nothing and Amplitude only the
    // general event. The last two rows have no events at all, as their empty braces leave four
    // empty lists.
    const struct {
        AnyReport report;
        // Engine, AppsFlyer and Firebase, Facebook, Amplitude.
        Texts events[4];
    } cases[] = {
        {LevelWon{.Level = 30, .Boosts = {}, .Victory = {}},
         {{"level_won"},
          {"level_30_won", "af_level_achieved"},
          {"level_30_won"},
          {"level_30_won", "level_won"}}},
        {LevelWon{.Level = 45, .Boosts = {}, .Victory = {}},
         {{"level_won"}, {"level_45_won", "af_level_achieved"}, {}, {"level_won"}}},
        {PreviousLevelWon{.Level = 30, .Boosts = {}, .Victory = {}},
         {{"previous_level_won"}, {}, {}, {"previous_level_won"}}},
        {AdWatched{20, EAdType::RewardedVideo, EAdPlacement::DoubleCoins, {}},
         {{"ad_watched"},
          {"ad_watched", "ad_watched_20", "ad_rewarded_watched", "ad_watched_plus5"},
          {},
          {"ad_watched"}}},
        {AdWatched{21, EAdType::Interstitial, EAdPlacement::None, {}},
         {{"ad_watched"}, {"ad_watched"}, {}, {"ad_watched"}}},
        {RateV2{}, {{"rating"}, {}, {"rating"}, {"rating"}}},
        {UserReturned{28},
         {{"returned_on_d28_r"}, {"returned_on_d28_r"}, {"returned_on_d28_r"}, {"returned_on_d28_r"}}},
        {ScreenVisit{}, {}},
        {SetUserId{"7"}, {}},
    };
    // Five receivers share four columns, since AppsFlyer and Firebase expect the same.
    const std::pair<const char*, int> receivers[] = {
        {"Engine", 0}, {"AppsFlyer", 1}, {"Firebase", 1}, {"Facebook", 2}, {"Amplitude", 3}};
    for (auto& one : cases) {
        // Counted anew for each case, so only what this one report caused is compared, and events
        // from the start of the game do not disturb it.
        std::map<std::string, std::size_t> before;
        for (auto& [name, column] : receivers) before[name] = EventsOf(name).size();
        Get<IGameAnalyticsGroup>().Report(one.report);
        for (auto& [name, column] : receivers) {
            EXPECT_EQ(EventsOf(name, before[name]), one.events[column]) << name << one.report.index();
        }
    }
    // Setting the id is no event, but it does leave a record of its own.
    EXPECT_EQ(Last("Amplitude", "user_id")["user_id"], "7");
}

TEST_F(AnalyticsTest, EventsTellWhatTheReportsHold) {
    BeginAt();
    // The coins turn into currency_added, the hammer into Hammer_added, and the multiplier with a
    // count of 0 does not appear.
    const AnalyticsItems items{{EAnalyticsItemType::Coin, 40},
                               {EAnalyticsItemType::Hammer, 1},
                               {EAnalyticsItemType::SpeedMultiplier, 0}};
    // Compared as text, so the order of the keys counts, and so do the spaces at the end of some
    // of them. StorageEnergyUsed turns level 9 into 10, and the day of the daily reward becomes a
    // string.
    const std::pair<AnyReport, const char*> cases[] = {
        {LevelWon{.Level = 3, .Boosts = {}, .Victory = {.AdDouble = true}, .LevelTime = 90},
         R"({"level_number":3,"boost_speed_mult_used":0,"boost_resources_mult_used":0,"boosts_extra_time_used":0,)"
         R"("boosts_hammer_used":0,"star":false,"time_left":0,"time_left_with_reward":0,"time_to_lose_star":0,)"
         R"("currency_added ":0,"ad_double_reward ":"yes","task_canceled ":0,"level_time":90})"},
        {LevelChestRewardReceived{items, true},
         R"({"currency_added":40,"Hammer_added":1,"ad_double_reward":"yes"})"},
        {DailyRewardReceived{5, {{EAnalyticsItemType::Coin, 100}}}, R"({"currency_added":100,"day":"5"})"},
        {AdWatched{1, EAdType::RewardedVideo, EAdPlacement::EnergyForAd, {}},
         R"({"ad_type":"RewardedVideo","ad_placement":"energy_for_ad"})"},
        {StorageEnergyUsed{3, 9}, R"({"count":3,"level":10})"},
        {FBConnection{EFBConnectionResult::Fail, 0}, R"({"result":"fail","currency_added":0})"},
    };
    for (auto& [report, parameters] : cases) {
        Get<IGameAnalyticsGroup>().Report(report);
        // Options gives the same data folder as at the start, which is why the file can be found
        // through a fresh call.
        const auto file = Options().launch.data / "cache/analytics/Engine.jsonl";
        const auto text = Engine::Files::Read(file).value_or("");
        // The parameters are the last thing in a record, so the line ends with them, the closing
        // brace of the record and a line break. A missing file reads as empty text and fails.
        EXPECT_TRUE(text.ends_with(std::string(parameters) + "}\n")) << text.substr(text.size() / 2);
    }
}

TEST_F(AnalyticsTest, PlayersAreDescribedToWhoeverIsReady) {
    Begin(Options());
    Await(GameState::Menu);
    // Already before Settle there has to be something for Amplitude.
    EXPECT_FALSE(ReportsTo("Amplitude").empty());
    Settle();
    const auto player = Last("Amplitude", "user")["user"];
    EXPECT_EQ(player["start_game_version"], player["game_version"]);
    EXPECT_EQ(player["energy_in_storage"], 50);

    // From outside: where he came from, and a message that he has opened.
    const auto folder = Options().launch.data;
    Engine::Files::Write(folder / "attribution.json", R"({"media_source": "cliff", "af_status": "Organic"})");
    Engine::Files::Write(folder / "push.jsonl", R"({"Id": "7", "Tag": "berries", "IsOpened": true})");
    // Both files were written while the game was running, so it needs time to notice them.
    Session().Step(120);
    EXPECT_EQ(Last("Firebase", "user")["user"]["af_media_source"], "cliff");
    // The source is passed on, under a prefix of its own, but the status is not; nor is it among
    // the saved values.
    EXPECT_FALSE(Last("Amplitude", "user")["user"].contains("af_status"));
    EXPECT_EQ(EventsOf("Engine").back(), "push_notification_click");
    EXPECT_EQ(Save().GetAppsFlyerData().Values, Texts{"cliff"});
}

TEST_F(AnalyticsTest, AReceiverThatIsNotReadyHearsNothing) {
    auto options = Options();
    // Written before the start, so the game finds these settings when it comes up.
    Engine::Files::Write(
        options.launch.settings,
        R"({"FileMessaging": {"Status": "Missing"}, "LocalSocialLogin": {"IsAvailable": false}})");
    BeginInMenu(options);
    // Level 30 is one that Firebase and Facebook would both take, so their silence comes from not
    // being ready. AppsFlyer shows that the report did go out.
    Get<IGameAnalyticsGroup>().Report(LevelWon{.Level = 30, .Boosts = {}, .Victory = {}});
    EXPECT_TRUE(ReportsTo("Firebase").empty());
    EXPECT_TRUE(ReportsTo("Facebook").empty());
    EXPECT_EQ(EventsOf("AppsFlyer").back(), "af_level_achieved");
}

TEST_F(AnalyticsTest, WhoComesBackIsReportedOnce) {
    constexpr double day = 86400;
    // Days since the first start. Day 1 gives both the exact event and the one with _r; 1.2 is the
    // same day and gives nothing. On day 10 the marks of 3 and 7 have been passed without a visit,
    // so only their _r events are made up for.
    const std::pair<double, Texts> starts[] = {
        {0, {}},
        {1, {"returned_on_d1", "returned_on_d1_r"}},
        {1.2, {}},
        {10, {"returned_on_d3_r", "returned_on_d7_r"}},
    };
    for (auto& [days, events] : starts) {
        BeginAt(20000 * day + days * day);
        // The whole list is compared, so an event repeated from an earlier start would show.
        EXPECT_EQ(EventsOf("Engine"), events) << days;
        End();
    }
}

TEST_F(AnalyticsTest, AnAbandonedLevelSaysHowAndHowFar) {
    BeginAt();
    Play();
    Session().SetInBackground(true);
    // Going to the background reports at once, though the level can still go on afterwards.
    EXPECT_EQ(Last("Engine", "event")["parameters"]["reason"], "CloseApp");
    Session().SetInBackground(false);
    Get<Game::Managers::GameManager::GameManager>().ChangeState(GameState::Menu);
    const auto quit = Last("Engine", "event");
    EXPECT_EQ(quit["event"], "level_quit");
    EXPECT_EQ(quit["parameters"]["reason"], "QuitToMenu");
    // Nothing has been done in the level yet.
    EXPECT_EQ(quit["parameters"]["closeness"], 0);
}

TEST_F(AnalyticsTest, AWonLevelIsReportedByItsOwnNumber) {
    using Game::DevModeCommandSignal;
    BeginAt();
    Play();
    Root().Signals().Fire(DevModeCommandSignal{DevModeCommandSignal::ECommand::Win});
    Await(GameState::Victory);
    // The number must still be 1 after the player has moved on from the level.
    LeaveWonLevel();
    const auto events = EventsOf("Amplitude");
    EXPECT_EQ(std::ranges::count(events, "level_1_won"), 1);
    const auto victory = Last("Amplitude", "event");
    // Amplitude gets level_1_won first and level_won after it, so the general event is the last.
    EXPECT_EQ(victory["event"], "level_won");
    EXPECT_EQ(victory["parameters"]["level_number"], 1);
}

}  // namespace
