/*
 * Writes an ini file into a temporary folder and reads it back through the manager, which loads
 * the files named in its settings at once and others on LoadFile. The tests fix how odd lines are
 * treated and that a loaded file is not read again.
 */
#include "game/core/configuration/ConfigurationManager.h"

#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "tests/support/TemporaryFolder.h"

using namespace Game::Managers::ConfigurationManager;

class ConfigurationManagerTest : public testing::Test {
protected:
    void Write(const std::string& text) { Engine::Files::Write(folder / "cfg/game.ini", text); }

    TestSupport::TemporaryFolder folder;
    Engine::AppFolders folders{folder.Path(), {}, {}};
};

TEST_F(ConfigurationManagerTest, ReadsSectionsAndValues) {
    // "lost" stands before any section and "[open" is never closed, so "twice" still belongs to
    // Main.
    Write(
        "lost=1\n"
        "[ Main ]\r\n"
        "key = 1 \r\n"
        "  ; key = 2\n"
        "=3\n"
        "no value\n"
        "[open\n"
        "twice=a\n"
        "TWICE=b=c\n"
        "[other]\nx=1\n[Other]\ny=2");
    ConfigurationManager manager({"cfg", {"game"}}, folders);
    // The carriage return is dropped but the spaces around the value stay.
    EXPECT_EQ(manager.GetValue("game", "main", "KEY"), " 1 ");
    // The later entry wins whatever its case, and the value begins after the first equals sign.
    EXPECT_EQ(manager.GetValue("game", "main", "twice"), "b=c");
    EXPECT_EQ(manager.GetSection("game", "main").size(), 2u);
    // A section that comes again replaces the former one whole; the two are not merged.
    EXPECT_EQ(manager.GetValue("game", "other", "x"), "");
    EXPECT_EQ(manager.GetValue("game", "other", "y"), "2");
    EXPECT_TRUE(manager.GetSection("game", "none").empty());
}

TEST_F(ConfigurationManagerTest, ReadsAFileOnce) {
    Write("[a]\nb=1");
    ConfigurationManager manager({}, folders);
    EXPECT_THROW(manager.GetFile("game"), IniFileNotLoadedException);
    manager.LoadFile("game");
    Write("[a]\nb=2");
    manager.LoadFile("game");
    EXPECT_EQ(manager.GetValue("game", "a", "b"), "1");
    EXPECT_THROW(manager.LoadFile("missing"), std::runtime_error);
}
