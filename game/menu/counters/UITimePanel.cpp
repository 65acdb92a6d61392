/*
 * Writes the clock's real time into a label in every Update, by way of SetTime and TimeToString.
 * Start has to find the label before SetTime is used.
 */
#include "game/menu/counters/UITimePanel.h"

#include <fmt/format.h>

#include "engine/scene/Object.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UITimePanel, Engine::Component);

void UITimePanel::Start() {
    _textTime = GetObject().FindInChildren<Engine::Label>(true);
}

void UITimePanel::Update() {
    SetTime(static_cast<float>(_clock->RealTime()));
}

void UITimePanel::SetTime(float seconds) {
    _textTime->SetText(TimeToString(seconds));
}

void UITimePanel::SetTime(int minutes, int seconds) {
    SetTime(0, minutes, seconds);
}

void UITimePanel::SetTime(int hours, int minutes, int seconds) {
    // Parts above 59 carry over: 75 minutes and 5 seconds make 4505, shown as 1:15:05.
    SetTime(static_cast<float>(hours * 3600 + minutes * 60 + seconds));
}

std::string UITimePanel::TimeToString(float time) {
    // The fraction is cut off, not rounded, so 59.9 gives 00:59.
    const int seconds = static_cast<int>(time);
    const auto minutesAndSeconds = fmt::format("{:02}:{:02}", seconds / 60 % 60, seconds % 60);
    return seconds < 3600 ? minutesAndSeconds : fmt::format("{}:{}", seconds / 3600, minutesAndSeconds);
}

}  // namespace Game::UI
