/*
 * Checks which option of each A/B test a player gets, and that he keeps it. A run first fetches
 * the published configuration from a local HTTP server, then starts the manager on a saving root
 * and offers it two tests. The folder stands for the player: the same folder again is a restart, a
 * new one is somebody new. The option of the economy test also decides the level group in the
 * active save, and a signal tells of a change.
 */
#include "game/persistence/abtests/ABTestManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <thread>

#include "game/persistence/abtests/ABTests.h"
#include "game/persistence/packs/PackSignals.h"
#include "tests/game/persistence/SavingRoot.h"
#include "tests/support/HttpServer.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

namespace Game::Managers {
using namespace Game::Managers::ABTestManager;
using testing::ElementsAre;
using testing::Pair;
using VersionManager::GameLevelGroup;

namespace {

// A run on the device "abc", which falls into bucket 40 of the first test and into bucket 98 of the second.
class TestedRun final {
public:
    TestedRun(const std::filesystem::path& folder, const std::string& config, std::string version = "1.0")
        : root(folder) {
        auto chest = std::make_shared<ABTestGeneric>();
        chest->Id = "SuperAdChest";
        chest->DistributionId = 4;
        chest->EnabledOption = "CHEST_ENABLED";
        chest->DisabledOption = "CHEST_DISABLED";
        auto economy = std::make_shared<ABTestEconomy>();
        economy->Id = "NewEconomy";
        economy->DistributionId = 2;
        economy->EnabledOption = "ECONOMY_V2";
        economy->DisabledOption = "ECONOMY_V1";

        // Has to be done before the manager starts, so that the file is there when it chooses. An
        // empty config means that nothing was fetched at all.
        if (!config.empty()) Fetch(config);
        auto& container = root.container;
        container.Signals().Declare<ABTestSettingsChangedSignal>();
        container.Signals().Declare<PackManager::Signals::LevelGroupChangedSignal>();
        // The handler keeps a pointer to this run, which therefore must stay where it was built.
        container.Signals().Subscribe<PackManager::Signals::LevelGroupChangedSignal>(
            container.GetLifetime(), [this](const auto&) { ++groupChanges; });
        container.BindInstance(prefetcher);
        container.BindValue(std::string("abc")).WithId("DeviceIdentifier");
        container.BindValue(VersionManager::GameVersion{std::move(version)})
            .WhenInjectedInto<ABTestManager::ABTestManager>();
        container.BindValue(CurrentTests{{chest, economy}, {}});
        container.Bind<ABTestManager::ABTestManager>();
        root.Start();
    }

    auto& Manager() { return root.container.Resolve<ABTestManager::ABTestManager>(); }
    // In the order of the manager's list: the chest first, then the economy. The cases below rely
    // on it.
    std::vector<std::string> Options() {
        std::vector<std::string> options;
        for (const auto& test : Manager().GetRunningTests()) options.push_back(test->GetOptionValue());
        return options;
    }

    // The order of these members matters: root is destroyed first, while the counter its handler
    // writes to, and the prefetcher bound in its container, still exist. The prefetcher in turn
    // needs the client declared before it.
    int groupChanges = 0;
    Engine::HttpClient http;
    Game::Systems::FilePrefetcher prefetcher{http};
    TestSupport::SavingRoot root;

private:
    void Fetch(const std::string& config) {
        TestSupport::HttpServer server;
        server.Handle("/ab.json", [&](auto&) { return TestSupport::HttpServerResponse{.body = config}; });
        auto done = prefetcher.PreFetch({{server.Url("/ab.json"), "ab.json"}});
        // Nobody else drives the client here, so the loop does it until the request is settled.
        // The server lives only within this method.
        while (done.IsPending()) {
            http.Update();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
};

class ABTestManagerTest : public testing::Test {
protected:
    TestSupport::TemporaryFolder folder;
    TestSupport::LogLines log;
};

}  // namespace

TEST_F(ABTestManagerTest, ChoosesByTheDeviceAndThePublishedShares) {
    // A device gets the named option if its bucket is below the coverage, otherwise the other one.
    // Bucket 40 is not below a coverage of 40, so the chest is disabled; 98.9 counts as 98, so
    // bucket 98 is left out too. With economy_v1 at coverage 1, bucket 98 falls to ECONOMY_V2, and
    // the case of the name is ignored. Without an option the enabled one is meant, but an option
    // or a coverage of the wrong type makes the entry void, and the test's own distribution
    // decides.
    struct Case {
        const char* config;
        std::vector<std::string> options;
    } cases[] = {
        {"", {"CHEST_ENABLED", "ECONOMY_V1"}},
        {"not json", {"CHEST_ENABLED", "ECONOMY_V1"}},
        {"[1]", {"CHEST_ENABLED", "ECONOMY_V1"}},
        {R"({"new_economy": {"option": "economy_v1", "coverage": 1}})", {"CHEST_ENABLED", "ECONOMY_V2"}},
        {R"({"new_economy": {"option": "ECONOMY_V2", "coverage": 98.9}})", {"CHEST_ENABLED", "ECONOMY_V1"}},
        {R"({"super_ad_chest": {"option": "CHEST_ENABLED", "coverage": 40}})",
         {"CHEST_DISABLED", "ECONOMY_V1"}},
        {R"({"super_ad_chest": {"option": "CHEST_DISABLED", "coverage": 100}})",
         {"CHEST_DISABLED", "ECONOMY_V1"}},
        {R"({"super_ad_chest": {"option": null, "coverage": 0}})", {"CHEST_ENABLED", "ECONOMY_V1"}},
        {R"({"super_ad_chest": {"option": "CHEST_ENABLED", "coverage": "0"}})",
         {"CHEST_ENABLED", "ECONOMY_V1"}},
        {R"({"super_ad_chest": 5, "new_economy": {"coverage": 1e99}})", {"CHEST_ENABLED", "ECONOMY_V2"}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.config);
        // Each case needs a new player, since a stored choice would win over the configuration.
        TestSupport::TemporaryFolder caseFolder;
        TestedRun run(caseFolder.Path(), c.config);
        EXPECT_EQ(run.Options(), c.options);
        // Group A is set explicitly as well, which is why one change is counted for either option.
        EXPECT_EQ(run.root.Active().GetLevelGroup(),
                  c.options[1] == "ECONOMY_V2" ? GameLevelGroup::B : GameLevelGroup::A);
        EXPECT_TRUE(run.root.Active().GetIsGroupLevel());
        EXPECT_EQ(run.groupChanges, 1);
    }
}

// Coverage 100 takes in bucket 98, so the first run stores ECONOMY_V2.
TEST_F(ABTestManagerTest, KeepsTheChoiceForGood) {
    { TestedRun run(folder.Path(), R"({"new_economy": {"option": "ECONOMY_V2", "coverage": 100}})"); }
    {
        // Without a configuration this device would get ECONOMY_V1, as the cases above show, so V2
        // can come only from the save.
        TestedRun run(folder.Path(), "", "1.1");
        EXPECT_THAT(run.Options(), ElementsAre("CHEST_ENABLED", "ECONOMY_V2"));
        // The group is already right in the save, and nothing is announced a second time.
        EXPECT_EQ(run.groupChanges, 0);
        // The stored test still acts as its own kind.
        run.Manager().ToggleTest("NewEconomy");
        EXPECT_EQ(run.root.Active().GetLevelGroup(), GameLevelGroup::A);
    }
    // What was toggled in the run before is now the stored choice.
    TestedRun run(folder.Path(), "", "1.2");
    EXPECT_THAT(run.Options(), ElementsAre("CHEST_ENABLED", "ECONOMY_V1"));
    EXPECT_EQ(run.root.Active().GetLatestABVersion(), "1.2");
}

TEST_F(ABTestManagerTest, LeavesPlayersWithProgressAlone) {
    {
        // Plays without the manager, and is closed at the end of the block before the next run
        // opens the same folder.
        TestSupport::SavingRoot root(folder.Path());
        root.Start();
        root.Active().SetCurrentLevel(3);
    }
    TestedRun run(folder.Path(), "");
    // Someone who has reached level 3 without a test is not put into one, so there is nothing to
    // tell either.
    EXPECT_THAT(run.Options(), ElementsAre());
    EXPECT_EQ(run.Manager().GetSupportUrlVersionString(), "");
    // This mark has nothing to do with the running tests and appears even without them.
    run.root.Active().SetIsReturnHome(true);
    EXPECT_EQ(run.Manager().GetSupportUrlVersionString(), "(RETURN_HOME)");
}

TEST_F(ABTestManagerTest, TellsTheOptions) {
    TestedRun run(folder.Path(), "");
    EXPECT_EQ(run.Manager().GetSupportUrlVersionString(), "(CHEST_ENABLED,ECONOMY_V1)");
    std::map<std::string, std::string> properties;
    // The key is ab_test_ and the id in snake case, so NewEconomy becomes ab_test_new_economy. The
    // map sorts by key, which puts the economy before the chest.
    run.Manager().InitUserProperties([&](auto& key, auto& value) { properties[key] = value; });
    EXPECT_THAT(properties, ElementsAre(Pair("ab_test_new_economy", "ECONOMY_V1"),
                                        Pair("ab_test_super_ad_chest", "CHEST_ENABLED")));
    // The published form of the id finds the test too, and an unknown name gives null.
    EXPECT_NE(run.Manager().GetRunningTest("super_ad_chest"), nullptr);
    EXPECT_EQ(run.Manager().GetRunningTest("Hints"), nullptr);
}

}  // namespace Game::Managers
