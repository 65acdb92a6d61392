#include "engine/platform/Window.h"

#include <gmock/gmock.h>

#include <cstdlib>

namespace Engine {
namespace {

TEST(Window, SaysInOneLineThatThereIsNoDisplay) {
    setenv("SDL_VIDEODRIVER", "x11", 1);
    setenv("DISPLAY", ":65000", 1);
    std::string reason;
    try {
        Window window({"test"});
    } catch (const WindowError& error) {
        reason = error.what();
    }
    unsetenv("SDL_VIDEODRIVER");
    EXPECT_THAT(reason, testing::HasSubstr("DISPLAY"));
    EXPECT_THAT(reason, testing::Not(testing::HasSubstr("\n")));
    // Drawing into memory goes on without one.
    EXPECT_EQ(Window({"test", 30, 20, true}).GetSize(), Vec2(30, 20));
}

}  // namespace
}  // namespace Engine
