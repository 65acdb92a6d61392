/*
 * Puts Preferences through full disks, damage, unreadable files and sudden death, and then opens
 * the file anew to see what survived. Changes live in memory until Flush writes them. A flush
 * keeps the state before it under ".previous", which is used when the main file is damaged or
 * gone, and damaged files are moved aside under numbered names. The last test covers the device
 * identifier, which is kept in a folder as well.
 */
#include "engine/data/Preferences.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/data/Files.h"
#include "engine/data/Identifier.h"
#include "tests/support/FullDisk.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

using Engine::Preferences;

class PreferencesTest : public testing::Test {
protected:
    TestSupport::TemporaryFolder folder;
    std::filesystem::path file = folder / "data" / "preferences.json";
};

TEST_F(PreferencesTest, KeepsWhatWasFlushed) {
    const std::string save(80'000, 'Q');
    {
        Preferences preferences(file);
        preferences.SetText("Profile", save);
        preferences.SetText("имя", "Öl \"\n\\");
        preferences.SetText("gone", "x");
        preferences.Delete("gone");
        ASSERT_TRUE(preferences.Flush());
        // Changed after the flush and lost on purpose: the destructor must not write.
        preferences.SetText("Profile", "never flushed");
    }
    const Preferences preferences(file);
    EXPECT_EQ(preferences.GetText("Profile"), save);
    EXPECT_EQ(preferences.GetText("имя"), "Öl \"\n\\");
    EXPECT_FALSE(preferences.Has("gone"));
    EXPECT_EQ(preferences.GetText("gone", "fallback"), "fallback");
}

TEST_F(PreferencesTest, AFullDiskLosesNothing) {
    Preferences preferences(file);
    // Two flushes are needed for two copies: "old" in the file and "older" beside it.
    for (const char* text : {"older", "old"}) {
        preferences.SetText("Profile", text);
        ASSERT_TRUE(preferences.Flush());
    }
    preferences.SetText("Profile", std::string(50'000, 'n'));
    {
        TestSupport::LogLines log;
        // The new text needs 50,000 bytes and cannot fit, so the flush fails midway.
        TestSupport::FullDisk disk(10'000);
        EXPECT_FALSE(preferences.Flush());
        EXPECT_EQ(log.CountOf(file.string()), 1);
    }
    EXPECT_EQ(Preferences(file).GetText("Profile"), "old");
    EXPECT_EQ(Preferences(file.string() + ".previous").GetText("Profile"), "older") << "still two copies";
    // The failed flush has kept the change in memory, so trying again with room on the disk is
    // enough.
    EXPECT_TRUE(preferences.Flush());
    EXPECT_EQ(Preferences(file).GetText("Profile").size(), 50'000u);
}

TEST_F(PreferencesTest, ADamagedFileIsKeptAside) {
    // Text that breaks off, a list instead of a record, a value that is no text, and an empty
    // file. Each counts as damage, and the numbers below follow this order.
    for (const std::string damage : {"{\"Profile\": \"cut o", "[1, 2]", "{\"Profile\": 5}", ""}) {
        ASSERT_TRUE(Engine::Files::Write(file, damage));
        TestSupport::LogLines log;
        Preferences preferences(file);
        EXPECT_FALSE(preferences.Has("Profile"));
        preferences.SetText("Profile", "new");
        EXPECT_TRUE(preferences.Flush());
        EXPECT_GE(log.CountOf(file.string()), 1);
    }
    EXPECT_EQ(Engine::Files::Read(file.string() + ".damaged1"), "{\"Profile\": \"cut o");
    EXPECT_EQ(Engine::Files::Read(file.string() + ".damaged3"), "{\"Profile\": 5}");
}

TEST_F(PreferencesTest, NobodyBeginsAnewBesideAFileThatHeMayNotRead) {
    std::filesystem::create_directories(file.parent_path());
    // In the second round the main file is missing, which alone would be fine. The unreadable
    // older copy still has to stop the start, since saved progress may be in it.
    for (const std::filesystem::path& unreadable : {file, folder / "data" / "preferences.json.previous"}) {
        // Unlike a lack of rights, a link to itself stops the system's administrator as well.
        std::filesystem::create_symlink(unreadable, unreadable);
        EXPECT_THROW(Preferences{file}, std::runtime_error);
        EXPECT_TRUE(std::filesystem::is_symlink(unreadable));
        std::filesystem::remove(unreadable);
    }
}

TEST_F(PreferencesTest, ASingleWrongBitCostsOneFlushAtMost) {
    {
        Preferences preferences(file);
        // Leaves "50" in the file and "49" in the older copy, so the answer tells which of them
        // was read.
        for (const char* level : {"49", "50"}) {
            preferences.SetText("level", level);
            ASSERT_TRUE(preferences.Flush());
        }
    }
    const std::string whole = *Engine::Files::Read(file);
    TestSupport::LogLines log;
    for (std::size_t bit = 0; bit < whole.size() * 8; ++bit) {
        std::string damaged = whole;
        // Flips one bit. Many flips still give valid JSON: the lowest bit of the 0 turns "50" into
        // "51", and this too has to be noticed.
        damaged[bit / 8] = static_cast<char>(damaged[bit / 8] ^ (1 << bit % 8));
        ASSERT_TRUE(Engine::Files::Write(file, damaged));
        ASSERT_EQ(Preferences(file).GetText("level"), "49") << bit;
        ASSERT_EQ(Preferences(file).GetText("level"), "49") << "also at the start after that";
        // Otherwise a copy set aside would pile up for each bit.
        std::filesystem::remove(file.string() + ".damaged1");
    }
    std::filesystem::remove(file);
    EXPECT_EQ(Preferences(file).GetText("level"), "49") << "a file that is gone is no reason to begin anew";
}

TEST_F(PreferencesTest, ReadsAFileWithoutDigest) {
    ASSERT_TRUE(Engine::Files::Write(file, "{\n \"Profile\": \"old\"\n}"));
    EXPECT_EQ(Preferences(file).GetText("Profile"), "old");
}

TEST_F(PreferencesTest, KillingTheGameLeavesAWholeState) {
    for (int round = 0; round < 5; ++round) {
        // The child never leaves its loop, so it does not run the rest of the test; only the kill
        // ends it.
        const pid_t child = ::fork();
        if (child == 0) {
            Preferences preferences(file);
            for (char letter = 'a';; letter = letter == 'z' ? 'a' : static_cast<char>(letter + 1)) {
                // Both texts get the same letter before each flush, so two different letters in
                // the file would mean half a state.
                preferences.SetText("first", std::string(40'000, letter));
                preferences.SetText("second", std::string(40'000, letter));
                preferences.Flush();
            }
        }
        while (!std::filesystem::exists(file)) ::usleep(100);
        ::usleep(3'000 + 1'700 * round);
        ::kill(child, SIGKILL);
        ::waitpid(child, nullptr, 0);

        const Preferences preferences(file);
        // Which letter is found depends on the moment of the kill, which moves by 1.7 milliseconds
        // a round; only wholeness is certain.
        EXPECT_EQ(preferences.GetText("first").size(), 40'000u);
        EXPECT_EQ(preferences.GetText("first"), preferences.GetText("second"));
    }
}

TEST_F(PreferencesTest, TheDeviceIdentifierStays) {
    const std::string identifier = Engine::DeviceIdentifier(folder.Path());
    // A GUID in its usual form: 32 hexadecimal digits and 4 hyphens.
    EXPECT_EQ(identifier.size(), 36u);
    EXPECT_EQ(Engine::DeviceIdentifier(folder.Path()), identifier);
    EXPECT_NE(Engine::NewGuid(), identifier);
}
