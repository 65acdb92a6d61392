/*
 * Keeps three parts of the daily rewards in step with DailyRewardsManager: the line with the time,
 * the items for the days and the button that leads to the reward. None of them keeps a state of
 * the cycle; they ask the manager again whenever DailyRewardsUpdatedSignal comes. The time line
 * also renews itself by a timer, and the texts follow a change of language. A press on the button
 * hides the main window and shows DailyRewardWindow for the current day.
 */
#include "game/shop/daily/DailyRewardsWidgets.h"

#include <algorithm>

#include "engine/animation/SkeletonGraphic.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/audio/ClickSound.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/rewards/daily/DailyRewardsManager.h"
#include "game/shop/daily/DailyRewardWindow.h"
#include "game/shop/daily/UiDailyRewardMainWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using namespace Managers::DailyRewardsManager;
using Systems::LocalizationChangedSignal;

BRENNVALE_COMPONENT(UIDailyRewards, Engine::Component);
BRENNVALE_COMPONENT(UIDayItem, Engine::Component);
BRENNVALE_COMPONENT(ClaimDailyRewardButton, Engine::Component);

namespace {

// Shared by the scale and the fade of a day, so that both end together.
constexpr double changeSeconds = 0.2;

}  // namespace

// ---- The time that is left

void UIDailyRewards::Construct(Systems::LocalizationSystem& localizationSystem,
                               DailyRewardsManager& dailyRewardsManager, Engine::SignalBus& signalBus,
                               const Engine::Clock& clock) {
    _localizationSystem = &localizationSystem;
    _dailyRewardsManager = &dailyRewardsManager;
    _clock = &clock;
    signalBus.Subscribe<LocalizationChangedSignal>(this, &UIDailyRewards::SetTimer);
    signalBus.Subscribe<DailyRewardsUpdatedSignal>(this, &UIDailyRewards::SetTimer);
}

void UIDailyRewards::Fields(Engine::FieldVisitor& visit) {
    visit("Timer", _timer);
}

void UIDailyRewards::Update() {
    // Unscaled time keeps the countdown going at its real pace when the game's time is slowed or
    // stopped.
    if (_timerTick.Tick(_clock->UnscaledDeltaTime())) SetTimer();
}

void UIDailyRewards::SetTimer() {
    // While a reward can be taken there is nothing to count down, so a tagline stands in place of
    // the time, with its own text for the seventh day.
    if (_dailyRewardsManager->IsOpen()) {
        const bool isLast = _dailyRewardsManager->GetDay() == EDay::Day7;
        return _timer->SetText(_localizationSystem->_(isLast ? "ui.window.daily.tagline.last"_text
                                                             : "ui.window.daily.tagline"_text));
    }
    // The time can run below zero before the manager opens the next day; without the limit the
    // text would show minus signs. The cast drops the fraction of a second.
    const int seconds = std::max(static_cast<int>(_dailyRewardsManager->GetLastTime()), 0);
    // For 3725 seconds this gives 3725 / 3600 = 1, 3725 / 60 % 60 = 2 and 3725 % 60 = 5, so
    // 01:02:05. Hours are taken modulo 24, so the form suits times shorter than a day.
    _timer->SetText(_localizationSystem->_(
        "ui.daily.timer"_text,
        {fmt::format("{:02}:{:02}:{:02}", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60)}));
}

// ---- A day

void UIDayItem::Construct(Systems::LocalizationSystem& localizationSystem,
                          DailyRewardsManager& dailyRewardsManager, Engine::SignalBus& signalBus,
                          Engine::TweenRunner& tweens) {
    _localizationSystem = &localizationSystem;
    _dailyRewardsManager = &dailyRewardsManager;
    _tweens = &tweens;
    signalBus.Subscribe<LocalizationChangedSignal>(this, &UIDayItem::Localize);
    signalBus.Subscribe<DailyRewardsUpdatedSignal>(this, &UIDayItem::Refresh);
    // Localize is called here because OnEnable calls just Refresh; without it the day would have
    // no text until the language changes.
    Localize();
}

void UIDayItem::Fields(Engine::FieldVisitor& visit) {
    visit("Day", _day)("Mark", _mark)("GoldBack", _goldBack)("DayText", _dayText)("Bag", _bag);
}

void UIDayItem::Localize() {
    _dayText->SetText(_localizationSystem->_("ui.daily.day"_text, {std::to_string(static_cast<int>(_day))}));
}

void UIDayItem::Refresh() {
    const bool isToday = _dailyRewardsManager->TryDayOpened(_day);
    // Days before the current one count as taken. With Day3 current, Day1 and Day2 get the mark,
    // and Day3 is lit if TryDayOpened says so. A day that is neither stands plain, with its bag
    // still.
    const bool isTaken = _day < _dailyRewardsManager->GetDay();
    // Tweens from an earlier refresh are completed first. Two updates within 0.2 seconds would
    // otherwise leave two tweens pulling at the same scale and alpha.
    _tweens->CompleteAll(&GetTransform());
    _tweens->CompleteAll(_goldBack.Get());
    _tweens->Play(ScaleTo(GetTransform(), isToday ? 1.1f : 1.0f, changeSeconds));
    _tweens->Play(FadeTo(*_goldBack, isToday ? 1 : 0, changeSeconds));
    _mark->GetObject().SetActive(isTaken);
    _bag->SetAlpha(isTaken ? 0.5f : 1);
    // A time scale of 0 freezes the bag's animation, so that just today's bag moves.
    _bag->SetTimeScale(isToday ? 1 : 0);
    // It is larger than its place.
    if (isToday) GetObject().SetAsLastSibling();
}

// ---- Today's

void ClaimDailyRewardButton::Construct(DailyRewardsManager& dailyRewardsManager,
                                       MenuWindowManager& windowManager, Engine::SignalBus& signalBus) {
    using namespace Managers::AudioManager;
    _dailyRewardsManager = &dailyRewardsManager;
    _windowManager = &windowManager;
    OnClickWithSound(*_getButton, GetLifetime().GetToken(), signalBus, [this] { OnGetClick(); });
    signalBus.Subscribe<DailyRewardsUpdatedSignal>(this, &ClaimDailyRewardButton::Refresh);
    // Sets the buttons right from the start, since no signal may come before the window is first
    // seen.
    Refresh();
}

void ClaimDailyRewardButton::Fields(Engine::FieldVisitor& visit) {
    visit("GetButton", _getButton)("OtherButton", _otherButton);
}

// The two buttons share one condition with opposite signs, so one of them is shown and never both.
void ClaimDailyRewardButton::Refresh() {
    const bool isOpen = _dailyRewardsManager->IsOpen();
    _getButton->GetObject().SetActive(isOpen);
    _otherButton->SetActive(!isOpen);
}

void ClaimDailyRewardButton::OnGetClick() {
    // The day is read at the press and handed over as the window's parameter, which decides the
    // chest and the contents.
    const EDay day = _dailyRewardsManager->GetDay();
    _windowManager->Hide<UiDailyRewardMainWindow>();
    _windowManager->Show<DailyRewardWindow>({day});
}

}  // namespace Game::UI
