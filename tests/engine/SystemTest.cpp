#include "engine/platform/System.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <thread>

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
        const auto opener = _folder / "xdg-open";
        Engine::Files::Write(opener,
                             fmt::format("#!/bin/sh\nprintf '%s|' \"$@\" > '{0}.new'\nmv '{0}.new' '{0}'\n",
                                         _arguments.string()));
        std::filesystem::permissions(opener, std::filesystem::perms::owner_all);
        setenv("PATH", (_folder.Path().string() + ":" + _path).c_str(), 1);
    }
    ~OpenUrlTest() override { setenv("PATH", _path.c_str(), 1); }

    std::string Open(const std::string& url) {
        std::filesystem::remove(_arguments);
        if (!Engine::System::OpenUrl(url)) return "refused";
        // Nobody waits for whoever opens it.
        for (int i = 0; i < 500 && !std::filesystem::exists(_arguments); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
        return Engine::Files::Read(_arguments).value_or("");
    }

private:
    TestSupport::TemporaryFolder _folder;
    std::filesystem::path _arguments = _folder / "arguments";
    std::string _path = std::getenv("PATH");
};

TEST_F(OpenUrlTest, HandsOverOneArgumentThatNobodyReadsAsACommand) {
    const auto version = Engine::ToUrlPiece("1.6&body=x; $(ls) `id` \"ü\"\n");
    EXPECT_EQ(version, "1.6%26body%3Dx%3B%20%24%28ls%29%20%60id%60%20%22%C3%BC%22%0A");
    const auto mail = "mailto:support@game.example?subject=" + version;
    EXPECT_EQ(Open(mail), mail + "|");
    EXPECT_EQ(Open("https://game.example/$(id);ls"), "https://game.example/$(id);ls|");
}

TEST_F(OpenUrlTest, RefusesWhatIsNoPageNoMailAndNoStore) {
    for (auto* url : {"http://game.example/", "file:///etc/passwd", "--help", "javascript:x", "",
                      "https://game.example/ --help", "mailto:a@game.example\nb"}) {
        EXPECT_EQ(Open(url), "refused") << url;
    }
}

}  // namespace
