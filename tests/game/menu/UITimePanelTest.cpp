/*
 * Checks the text for a time in seconds: minutes and seconds have two digits, and hours appear
 * from 3600 on.
 */
#include "game/menu/counters/UITimePanel.h"

#include <gtest/gtest.h>

namespace {

TEST(UITimePanelTest, WritesHoursOnlyWhenThereAreAny) {
    // Fractions are cut, so 59.9 stays 00:59; 3725 is 3600 + 2 * 60 + 5, hence 1:02:05.
    const std::pair<float, std::string> times[] = {{0, "00:00"},       {59.9f, "00:59"},  {600, "10:00"},
                                                   {3599, "59:59"},    {3600, "1:00:00"}, {3725, "1:02:05"},
                                                   {36000, "10:00:00"}};
    for (auto& [seconds, text] : times) EXPECT_EQ(Game::UI::UITimePanel::TimeToString(seconds), text);
}

}  // namespace
