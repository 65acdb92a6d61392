/*
 * Checks which addresses OpenUrl hands to the system's opener and whether it reports success. The
 * fixture writes a script named xdg-open into a temporary folder and puts that folder first in
 * PATH, so the script runs in place of a real opener. It writes its arguments to a file, which
 * Open reads back.
 */
#include "engine/platform/System.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

#include "engine/data/Encoding.h"
#include "engine/data/Files.h"
#include "tests/support/TemporaryFolder.h"

namespace {

// What the system's opener is started with.
class OpenUrlTest : public testing::Test {
protected:
    OpenUrlTest() {
        // The shell's printf repeats its format for each argument, so an address torn in two would
        // read "a|b|" instead of "ab|".
        SetOpener(fmt::format("printf '%s|' \"$@\" > '{}'", _arguments.string()));
        setenv("PATH", (_folder.Path().string() + ":" + _path).c_str(), 1);
    }
    // PATH belongs to the whole process, so later tests would otherwise look in a deleted folder.
    ~OpenUrlTest() override { setenv("PATH", _path.c_str(), 1); }

    void SetOpener(const std::string& command) {
        const auto opener = _folder / "xdg-open";
        Engine::Files::Write(opener, "#!/bin/sh\n" + command + '\n');
        std::filesystem::permissions(opener, std::filesystem::perms::owner_all);
    }

    std::string Open(const std::string& url) {
        // Otherwise the arguments of an earlier call could pass for those of this one.
        std::filesystem::remove(_arguments);
        if (!Engine::System::OpenUrl(url).get()) return "refused";
        return Engine::Files::Read(_arguments).value_or("");
    }

    TestSupport::TemporaryFolder _folder;

private:
    // Members are initialised in order, so this must stay below _folder.
    std::filesystem::path _arguments = _folder / "arguments";
    std::string _path = std::getenv("PATH");
};

TEST_F(OpenUrlTest, HandsOverOneArgumentThatNobodyReadsAsACommand) {
    const auto version = Engine::ToUrlPiece("1.6&body=x; $(ls) `id` \"ü\"\n");
    EXPECT_EQ(version, "1.6%26body%3Dx%3B%20%24%28ls%29%20%60id%60%20%22%C3%BC%22%0A");
    const auto mail = "mailto:support@game.example?subject=" + version;
    EXPECT_EQ(Open(mail), mail + "|");
    // The dollar sign and semicolon are not encoded here, so they arrive unchanged only if no
    // shell reads the address.
    EXPECT_EQ(Open("https://game.example/$(id);ls"), "https://game.example/$(id);ls|");
}

TEST_F(OpenUrlTest, RefusesWhatIsNoPageNoMailAndNoStore) {
    for (auto* url : {"http://game.example/", "file:///etc/passwd", "--help", "javascript:x", "",
                      "https://game.example/ --help", "mailto:a@game.example\nb"}) {
        EXPECT_EQ(Open(url), "refused") << url;
    }
}

TEST_F(OpenUrlTest, TellsWhetherAnythingOpened) {
    const std::string mail = "mailto:a@game.example";
    SetOpener("exit 3");
    EXPECT_FALSE(Engine::System::OpenUrl(mail).get()) << "no mail program";
    // With no folder to search, the opener can't even be started, which must give false as well.
    setenv("PATH", (_folder / "nothing").c_str(), 1);
    EXPECT_FALSE(Engine::System::OpenUrl(mail).get()) << "nothing that could look for one";
}

}  // namespace
