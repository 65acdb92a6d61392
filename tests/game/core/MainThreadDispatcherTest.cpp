/*
 * Checks that actions queued from another thread wait for Update and then run in the order they
 * were queued.
 */
#include "game/core/flow/MainThreadDispatcher.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <thread>

using Game::Managers::AsyncManager::MainThreadDispatcher;
using testing::ElementsAre;

TEST(MainThreadDispatcherTest, RunsWhatOtherThreadsHandOver) {
    MainThreadDispatcher dispatcher;
    std::vector<int> ran;
    std::thread([&] {
        dispatcher.Enqueue([&] {
            ran.push_back(1);
            dispatcher.Enqueue([&] { ran.push_back(3); });
        });
        dispatcher.Enqueue([&] { ran.push_back(2); });
    }).join();
    EXPECT_THAT(ran, testing::IsEmpty());
    dispatcher.Update();
    EXPECT_THAT(ran, ElementsAre(1, 2));
    // An action queued by a running action waits for the next Update, so 3 is missing from the
    // first one.
    dispatcher.Update();
    EXPECT_THAT(ran, ElementsAre(1, 2, 3));
}
