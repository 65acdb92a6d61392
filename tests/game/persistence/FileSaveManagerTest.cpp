/*
 * Checks that profiles are kept as files and that a broken or badly named file does no harm to the
 * rest. Each call of Start opens a manager on the same temporary folder, so a second one sees what
 * the first left on disk. The blocks end the first manager before its files are looked at or
 * changed.
 */
#include "game/persistence/save/FileSaveManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/persistence/save/SaveSignals.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

using namespace Game::Managers::SaveManager;
using testing::ElementsAre;

class FileSaveManagerTest : public testing::Test {
protected:
    FileSaveManagerTest() { _signals.Declare<SaveSignal>(); }

    FileSaveManager Start() { return {FileSaveManager::Settings(), {{}, _folder.Path(), {}}, _signals}; }
    std::vector<std::string> FileNames() const {
        std::vector<std::string> names;
        for (const auto& file : Engine::Files::List(saves)) names.push_back(file.filename());
        return names;
    }

private:
    TestSupport::TemporaryFolder _folder;
    Engine::SignalBus _signals;

protected:
    // Built from _folder, which therefore has to be declared above it.
    std::filesystem::path saves = _folder / "saves";
};

TEST_F(FileSaveManagerTest, KeepsProfilesInFiles) {
    {
        auto manager = Start();
        manager.GetActiveStorage()->SetCurrentLevel(4);
        // A profile is activated by the file name from the reference that CreateStorage returns.
        manager.SetActiveStorage(manager.CreateStorage("second", "second.dat").FileName);
        manager.GetActiveStorage()->SetCurrentLevel(5);
        manager.Save(false);
    }
    EXPECT_THAT(FileNames(), ElementsAre("Profile.dat", "data.dat", "second.dat"));
    auto manager = Start();
    EXPECT_EQ(manager.GetActiveStorage()->GetCurrentLevel(), 5);
    // The level set before the switch to the second profile must have reached the disk too, not
    // just that of the active one.
    manager.SetActiveStorage("Profile.dat");
    EXPECT_EQ(manager.GetActiveStorage()->GetCurrentLevel(), 4);
}

TEST_F(FileSaveManagerTest, KeepsDamagedFilesAsideAndStaysInItsFolder) {
    TestSupport::LogLines log;
    {
        auto manager = Start();
        // The folder part of the name is dropped: the file ends up as outside.dat among the
        // others.
        manager.CreateStorage("outside", "../outside.dat");
        manager.Save(true);
    }
    Engine::Files::Write(saves / "Profile.dat", "oops");
    auto manager = Start();
    // The unreadable content moves to a file of its own, and Profile.dat is there again for a new
    // start.
    EXPECT_THAT(FileNames(), ElementsAre("Profile.dat", "Profile.dat.damaged", "data.dat", "outside.dat"));
    EXPECT_EQ(Engine::Files::Read(saves / "Profile.dat.damaged"), "oops");
    EXPECT_EQ(log.CountOf("Profile.dat is damaged"), 1);
}
