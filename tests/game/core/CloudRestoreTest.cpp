/*
 * Restores a cloud save onto a device and checks what reaches its preferences, with a folder
 * standing for the cloud and a local HTTP server for the network. The constructor stores a save of
 * level 50 in that folder, then a test sets up the device's own entries and calls Run. Every Run
 * builds a new cloud and a new restore over the same preferences and log, so a later run sees what
 * an earlier one left. Runs that restore nothing are told apart by their log lines.
 */
#include "game/start/CloudRestore.h"

#include <gtest/gtest.h>

#include "engine/data/Encoding.h"
#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/net/Reachability.h"
#include "game/persistence/save/PrefsSaveStorage.h"
#include "game/persistence/save/SerializablePrefs.h"
#include "services/cloud/FolderCloud.h"
#include "tests/game/core/Frames.h"
#include "tests/support/HttpServer.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

using namespace Game::Systems;
using Services::FolderCloudSettings;

class CloudRestoreTest : public testing::Test {
protected:
    CloudRestoreTest() {
        Game::Managers::SaveManager::SerializablePrefs save;
        save.AddValue("data", common);
        save.AddValue("Profile", AtLevel(50));
        Engine::Files::Write(folder / "cloud/save.dat", save.AsBytes());
        // Overridden so that the outcome does not depend on the network of the machine running the
        // tests.
        reachability.Override(Engine::Reachability::LocalArea);
    }

    // The form in which the preferences hold a save, bytes as Base64, so a restored entry can be
    // compared as plain text.
    static std::string AtLevel(int level) {
        Game::Managers::SaveManager::PrefsSaveStorage storage;
        storage.SetCurrentLevel(level);
        return Engine::ToBase64(storage.ToBytes());
    }
    // As a member it is initialised before the constructor's body, which already puts it into the
    // cloud's record.
    const std::string common = Engine::ToBase64(Game::Managers::SaveManager::PrefsSaveStorage().ToBytes());

    // The restore from its start to its end.
    void Run(const FolderCloudSettings& cloudSettings, double frameSeconds = 1.0 / 60) {
        // Declared before the restore that is given it, and so destroyed after it.
        Services::FolderCloud cloud(cloudSettings, {{}, folder.Path(), {}}, frames.routines);
        CloudRestore restore({server.Url("/"), "data"}, cloud, frames.http, reachability, preferences);
        restore.Start();
        // The restore is updated between the HTTP client and the routines of a frame. RunUntil
        // gives up after 5000 frames, which fails the test instead of hanging it.
        EXPECT_TRUE(frames.RunUntil([&] { return restore.HasEnded(); },
                                    [&] { restore.Update(frames.clock.DeltaTime()); }, frameSeconds));
    }
    // Counts over the whole test and not over the last run, so a message that two runs log makes
    // this false.
    bool HasLogged(std::string_view line) const { return lines.CountOf(line) == 1; }

    TestSupport::TemporaryFolder folder;
    TestSupport::LogLines lines;
    TestSupport::HttpServer server;
    TestSupport::Frames frames;
    Engine::ReachabilityMonitor reachability;
    Engine::Preferences preferences{folder / "preferences"};
};

TEST_F(CloudRestoreTest, BringsTheSaveToANewDevice) {
    Run({.IsAvailable = true});
    EXPECT_EQ(preferences.GetText("Profile"), AtLevel(50));
    // A second object on the same path sees what was written to disk, not just what the first one
    // holds in memory.
    EXPECT_EQ(Engine::Preferences(folder / "preferences").GetText("data"), common);
    EXPECT_TRUE(HasLogged("[GPGS] Load data value: Profile with length"));
}

TEST_F(CloudRestoreTest, KeepsASaveWithProgress) {
    // Either entry alone must count as a save. It is deleted after its run so that the second case
    // does not lean on the first.
    for (const auto& [name, text] :
         {std::pair<std::string, std::string>{"Profile", AtLevel(3)}, {"save_data", "of an older version"}}) {
        preferences.SetText(name, text);
        Run({.IsAvailable = true});
        EXPECT_FALSE(preferences.Has("data"));
        EXPECT_EQ(preferences.GetText(name), text);
        preferences.Delete(name);
    }
    EXPECT_EQ(lines.CountOf("[GPGS] Save data already exists!"), 2);
}

TEST_F(CloudRestoreTest, BringsTheSaveToADeviceWhoseOwnIsDamagedOrHasJustBegun) {
    // Sixty characters are whole Base64 groups (15 of 4, giving 45 bytes), so it is the save
    // inside that is cut short. Level 0 can be read but holds no progress.
    for (const auto& own : {AtLevel(50).substr(0, 60), AtLevel(0)}) {
        preferences.SetText("data", common);
        preferences.SetText("Profile", own);
        Run({.IsAvailable = true});
        EXPECT_EQ(preferences.GetText("Profile"), AtLevel(50));
    }
}

TEST_F(CloudRestoreTest, GoesOnWithoutTheSaveWhateverFails) {
    Run({.IsAvailable = true, .RefusesSignIn = true});
    EXPECT_TRUE(HasLogged("[GPGS] Unauthenticated!"));
    Run({.IsAvailable = true, .IsFailing = true});
    EXPECT_TRUE(HasLogged("[GPGS] [GPGS] Can't read data from cloud."));
    // Longer frames bring the timeout sooner in real time: 60 seconds pass in 600 frames, where
    // 1/60 would need 3600.
    Run({.IsAvailable = true, .DelaySeconds = 60}, 0.1);
    EXPECT_TRUE(HasLogged("[GPGS] Timeout."));

    // Half a record must not leave half a save.
    const auto whole = Engine::Files::Read(folder / "cloud/save.dat").value();
    Engine::Files::Write(folder / "cloud/save.dat", whole.substr(0, whole.size() - 5));
    Run({.IsAvailable = true});
    EXPECT_TRUE(HasLogged("[GPGS] The copy of the save cannot be decoded: "));
    std::filesystem::remove(folder / "cloud/save.dat");
    Run({.IsAvailable = true});
    EXPECT_TRUE(HasLogged("[GPGS] [GPGS] Save data is empty."));

    reachability.Override(Engine::Reachability::None);
    Run({.IsAvailable = true});
    EXPECT_TRUE(HasLogged("[GPGS] Internet not available"));
    // Looked at once for all the runs above: had one of them written an entry, it would still be
    // here.
    EXPECT_FALSE(preferences.Has("data"));
    EXPECT_FALSE(preferences.Has("Profile"));
}
