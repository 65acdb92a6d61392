/*
 * Runs the save manager on a real preferences file in a temporary folder and checks when it
 * writes, what a later run reads back, and how it takes damaged entries, a full disk and a killed
 * process. A restart is played by ending one GameRun and building another on the same folder, so
 * what the second one reads has passed through the file. Save requests come by call or by signal,
 * frames are stepped by hand, and the listener for PostSaveSignal counts the saves that went
 * through.
 */
#include "game/persistence/save/PrefsSaveManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <random>

#include "engine/data/Encoding.h"
#include "game/persistence/save/PrefsSaveStorage.h"
#include "game/persistence/save/SaveChangeHandler.h"
#include "game/persistence/save/SerializablePrefs.h"
#include "game/records/EnergySettings.h"
#include "game/shared/CountChangedSignals.h"
#include "game/shared/WalletSignals.h"
#include "tests/game/persistence/SavingRoot.h"
#include "tests/support/FullDisk.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

namespace Game::Managers {
using namespace Game::Managers::SaveManager;
using testing::ElementsAre;

namespace {

// One run of the game, which counts its saves.
class GameRun final {
public:
    // Signals are declared and the handler is bound before Start, which injects and initializes
    // what is bound. The subscription comes after it, so a save made during the start would not be
    // counted. The listener holds `this`, so a GameRun has to stay where it was built.
    explicit GameRun(const std::filesystem::path& folder) : root(folder) {
        root.container.Signals().Declare<CoinManager::CoinsSaveSignal>();
        root.container.Signals().Declare<StarManager::StarsUpdatedSignal>();
        root.container.Signals().Declare<EnergyManager::EnergyCountChangedSignal>();
        root.container.Signals().Declare<BoosterManager::BoosterCountChangedSignal>();
        root.container.Signals().Declare<BonusManager::BonusCountChangedSignal>();
        root.container.Bind<SaveChangeHandler>();
        root.Start();
        root.container.Signals().Subscribe<PostSaveSignal>(root.container.GetLifetime(),
                                                           [this](const PostSaveSignal&) {
                                                               ++saves;
                                                               // Called after the count went up, so the callback
                                                               // sees the number of the save it is told about.
                                                               if (onSaved) onSaved();
                                                           });
    }

    ISaveManager& Manager() { return root.Saves(); }
    ISaveStorage& Active() { return root.Active(); }
    void Frame(double seconds = 1.0 / 60) { root.Frame(seconds); }

    // These two stand before `root` and so are destroyed after it: a save made while the root is
    // torn down still finds them.
    int saves = 0;
    std::function<void()> onSaved;
    TestSupport::SavingRoot root;
};

class PrefsSaveManagerTest : public testing::Test {
protected:
    TestSupport::TemporaryFolder folder;
};

}  // namespace

TEST_F(PrefsSaveManagerTest, StartsWithOneEmptyProfileAndKeepsProgress) {
    TestSupport::LogLines log;
    {
        GameRun run(folder.Path());
        EXPECT_EQ(run.Manager().GetActiveStorageReference()->FileName, "Profile.dat");
        run.Active().SetCurrentLevel(35);
        run.Active().SetEnergyManagerSettings(std::make_shared<EnergyManager::GameSettings>());
        run.Manager().Save(true);
        // Changed in place, saved with the next request.
        run.Active().GetEnergyManagerSettings()->CurrentCount = 5;
        run.Manager().Save(false);
        run.Frame();
        // Set after the last request and yet expected in the next run, so the end of a run has to
        // write what is still unsaved.
        run.Active().SetCurrentLevel(36);
        EXPECT_TRUE(run.root.preferences.Has("Profile"));
        EXPECT_TRUE(run.root.preferences.Has("data"));
    }
    GameRun run(folder.Path());
    EXPECT_EQ(run.Active().GetCurrentLevel(), 36);
    EXPECT_EQ(run.Active().GetEnergyManagerSettings()->CurrentCount, 5);
    // Each also accepts an empty log; what it rules out is a line of another kind, such as a
    // warning.
    EXPECT_THAT(log.All(), testing::Each(testing::StartsWith("[Info]")));
}

// Save(false) and the signals only leave a request for the next frame, so four of them end as one
// write. Save(true) writes within the call and also settles the request before it, so the frame
// after it adds nothing and the count stays at 2.
TEST_F(PrefsSaveManagerTest, WritesOnceHoweverManyAsk) {
    GameRun run(folder.Path());
    run.Manager().Save(false);
    run.Manager().Save(false);
    run.root.container.Signals().Fire(CoinManager::CoinsSaveSignal{});
    run.root.container.Signals().Fire(BonusManager::BonusCountChangedSignal{});
    EXPECT_EQ(run.saves, 0);
    run.Frame();
    EXPECT_EQ(run.saves, 1);
    run.Manager().Save(false);
    run.Manager().Save(true);
    EXPECT_EQ(run.saves, 2);
    run.Frame();
    EXPECT_EQ(run.saves, 2);

    // A request made by a listener of the save counts for the next one.
    run.onSaved = [&] {
        // Without the condition each save would ask for another one. Here Save(true) makes the
        // third save, its listener asks again, the first frame makes the fourth, and the second
        // frame finds nothing to do.
        if (run.saves == 3) run.Manager().Save(false);
    };
    run.Manager().Save(true);
    run.Frame();
    run.Frame();
    EXPECT_EQ(run.saves, 4);
}

TEST_F(PrefsSaveManagerTest, TriesAgainWhenTheDiskWasFull) {
    TestSupport::LogLines log;
    GameRun run(folder.Path());
    // Makes the save larger than the 1000 given to FullDisk below, so that the write fails.
    run.Active().SetLocalizationAssetId(std::string(10'000, 'x'));
    run.Manager().Save(false);
    {
        TestSupport::FullDisk disk(1000);
        run.Frame();
        run.Frame();
    }
    // A failed write sends no PostSaveSignal, and two frames on the full disk leave one line in
    // the log.
    EXPECT_EQ(run.saves, 0);
    EXPECT_EQ(log.CountOf("could not be written"), 1);
    // No new request is made: the failed one is still pending, and a frame of six seconds is long
    // enough to bring the next attempt.
    run.Frame(6);
    EXPECT_EQ(run.saves, 1);
}

TEST_F(PrefsSaveManagerTest, DamagedEntriesAreKeptAside) {
    PrefsSaveStorage whole;
    whole.SetCurrentLevel(7);
    auto text = Engine::ToBase64(whole.ToBytes());
    // An empty `common` leaves the entry "data" out, which is no damage. `aside` lists the keys
    // whose old text must turn up under the key with ".damaged" added. The level is 7 wherever the
    // profile can be read, whatever the common entry holds, and 0 where an empty profile takes its
    // place. "oops", "AAAA" and a text cut at 40 characters are still whole groups of four, as
    // base 64 wants, so there it is the decoded content that fails.
    struct Case {
        const char* name;
        std::string common;
        std::string profile;
        int level;
        std::vector<std::string> aside;
    } cases[] = {
        {"no common entry", "", text, 7, {}},
        {"damaged common entry", "oops", text, 7, {"data"}},
        {"damaged profile", "", text.substr(0, 40), 0, {"Profile"}},
        {"both", "AAAA", "no base 64", 0, {"data", "Profile"}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        TestSupport::TemporaryFolder caseFolder;
        TestSupport::LogLines log;
        {
            // Closed at the end of this block, so the run below opens a file that is complete.
            Engine::Preferences preferences(caseFolder / "preferences.json");
            if (!c.common.empty()) preferences.SetText("data", c.common);
            preferences.SetText("Profile", c.profile);
            preferences.Flush();
        }
        GameRun run(caseFolder.Path());
        EXPECT_EQ(run.Active().GetCurrentLevel(), c.level);
        EXPECT_EQ(log.CountOf("Exception occured while decoding data!"), static_cast<int>(c.aside.size()));
        // Saved before the check, because the damaged text has to outlast the writing of new
        // entries.
        run.Manager().Save(true);
        for (const auto& key : c.aside) {
            EXPECT_EQ(run.root.preferences.GetText(key + ".damaged"), key == "data" ? c.common : c.profile);
        }
    }
}

TEST_F(PrefsSaveManagerTest, ManagesProfiles) {
    std::string second;
    {
        GameRun run(folder.Path());
        auto& manager = run.Manager();
        run.Active().SetCurrentLevel(1);
        // Each name gives an entry of its own, also one that stands for something else.
        for (const char* name : {"player", "player", "data"}) second = manager.CreateStorage(name).FileName;
        // `second` now holds the file name of the last storage created, the one asked for as
        // "data".
        manager.SetActiveStorage(second);
        // Neither is the file name of a storage, so the active one stays and level 2 goes to
        // `second`.
        for (const char* name : {"nobody", "data"}) manager.SetActiveStorage(name);
        run.Active().SetCurrentLevel(2);
        EXPECT_EQ(second.size(), 36u);
    }
    {
        GameRun run(folder.Path());
        auto& manager = run.Manager();
        // The first profile and the three created above.
        EXPECT_EQ(manager.GetAvailableStorageReferences().size(), 4u);
        EXPECT_EQ(run.Active().GetCurrentLevel(), 2);
        // Removes the active profile; the first one, with level 1, takes over.
        manager.RemoveStorage(second);
        EXPECT_EQ(run.Active().GetCurrentLevel(), 1);
        for (const auto& reference : manager.GetAvailableStorageReferences()) {
            manager.RemoveStorage(reference.FileName);
        }
        // With no profile left this pointer is null, and Active() dereferences it, so a storage
        // must be created and made active before the next use.
        EXPECT_EQ(manager.GetActiveStorage(), nullptr);
        // As the reset of progress does.
        manager.SetActiveStorage(manager.CreateStorage("player").FileName);
        run.Active().SetCurrentLevel(3);
    }
    GameRun run(folder.Path());
    EXPECT_EQ(run.Manager().GetAvailableStorageReferences().size(), 1u);
    EXPECT_EQ(run.Active().GetCurrentLevel(), 3);
}

// GetBytes answers with the state of the last save: level 5 is set but not saved, so the copy
// still says 4.
TEST_F(PrefsSaveManagerTest, GivesTheLastWrittenSaveToTheCloud) {
    GameRun run(folder.Path());
    run.Active().SetCurrentLevel(4);
    run.Manager().Save(true);
    run.Active().SetCurrentLevel(5);
    auto copy = SerializablePrefs::FromBytes(run.Manager().GetBytes());
    ASSERT_TRUE(copy);
    EXPECT_THAT(copy->Keys, ElementsAre("data", "Profile"));
    PrefsSaveStorage profile;
    // Keys and Values run in parallel, so index 1 is the entry "Profile", again as base 64.
    profile.FromBytes(*Engine::FromBase64(copy->Values.at(1)));
    EXPECT_EQ(profile.GetCurrentLevel(), 4);

    // The bytes of a single profile give no copy, while the text "anything" gives a copy without
    // keys; a caller has to reckon with both.
    EXPECT_EQ(SerializablePrefs::FromBytes(profile.ToBytes()), std::nullopt);
    EXPECT_TRUE(SerializablePrefs::FromBytes("anything")->Keys.empty());
}

// Two values that always change together; a kill at any moment leaves both of one save. BRENNVALE_KILLS sets
// how often.
TEST_F(PrefsSaveManagerTest, AKillWhileSavingLosesNothing) {
    auto setting = std::getenv("BRENNVALE_KILLS");
    int kills = setting ? std::atoi(setting) : 40;
    // The fixed seed repeats the same counts and pauses, though not the exact moment of a kill.
    std::mt19937 random(7);
    int lastLevel = 0;
    for (int i = 0; i < kills; ++i) {
        int channel[2];
        ASSERT_EQ(pipe(channel), 0);
        auto child = fork();
        if (child == 0) {
            GameRun run(folder.Path());
            // Goes on from the level that the last round left on disk and ends only by the kill,
            // so the child never returns into the test framework.
            for (int level = run.Active().GetCurrentLevel() + 1;; ++level) {
                run.Active().SetCurrentLevel(level);
                run.Active().SetLocalizationAssetId(std::string(static_cast<std::size_t>(level % 5000), 'x'));
                run.Active().SetCoinCount(level);
                run.Manager().Save(true);
                // Reported after Save(true) has returned, so each number the parent reads stands
                // for a finished save.
                if (write(channel[1], &level, sizeof(level)) != sizeof(level)) _exit(1);
            }
        }
        // While the parent held its own write end open, the reading loop after the kill would
        // never meet the end of the pipe.
        close(channel[1]);
        // Kill it some saves later, at a random moment within one.
        int finished = 0;
        for (auto count = random() % 4 + 1; count > 0; --count) {
            ASSERT_EQ(read(channel[0], &finished, sizeof(finished)), static_cast<ssize_t>(sizeof(finished)));
        }
        usleep(random() % 800);
        kill(child, SIGKILL);
        // The child must be gone before the same file is opened again.
        waitpid(child, nullptr, 0);
        // Takes the reports sent between the last wait and the kill, so `finished` ends as the
        // last level reported.
        while (read(channel[0], &finished, sizeof(finished)) == sizeof(finished)) {
        }
        close(channel[0]);

        GameRun run(folder.Path());
        int level = run.Active().GetCurrentLevel();
        EXPECT_GE(level, finished);
        // The kill may fall after a write but before its report: with 8 reported, 8 and 9 are both
        // right.
        EXPECT_LE(level, finished + 1);
        EXPECT_GT(level, lastLevel);
        EXPECT_EQ(run.Active().GetCoinCount(-1), level);
        // The length follows from the level, 5001 giving 1, so a text from another save would
        // show.
        EXPECT_EQ(run.Active().GetLocalizationAssetId("").size(), static_cast<std::size_t>(level % 5000));
        lastLevel = level;
    }
}

}  // namespace Game::Managers
