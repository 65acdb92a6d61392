/*
 * Declares the components that show the state of the daily rewards and lead to taking one. Each
 * gets its managers through Construct as plain pointers that it doesn't own, and its scene links
 * through Fields. DailyRewardsManager is the state they share; its update signal makes them draw
 * themselves anew. Construct has to run before the first OnEnable or Update, because these use the
 * pointers without a check.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/records/DailyRewardsSettings.h"
#include "game/rewards/Forward.h"
#include "game/shared/helpers/Timer.h"
#include "game/windows/Forward.h"

// What stands in the window of daily rewards.
namespace Game::UI {

// Says when the next reward opens.
class UIDailyRewards final : public Engine::Component {
public:
    void Construct(Systems::LocalizationSystem& localizationSystem,
                   Managers::DailyRewardsManager::DailyRewardsManager& dailyRewardsManager,
                   Engine::SignalBus& signalBus, const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    // Brings the text up to date at once, where it would otherwise show an old time until the next
    // tick.
    void OnEnable() override { SetTimer(); }
    void Update() override;

private:
    void SetTimer();

    Systems::LocalizationSystem* _localizationSystem = nullptr;
    Managers::DailyRewardsManager::DailyRewardsManager* _dailyRewardsManager = nullptr;
    const Engine::Clock* _clock = nullptr;
    Engine::Link<Engine::Label> _timer;
    // Ticks at an interval of 1 without end, which is enough for a text that shows whole seconds
    // and spares formatting it every frame.
    Timer _timerTick{1, Timer::endless};
};

// One day of the cycle: taken, today's or to come.
class UIDayItem final : public Engine::Component {
public:
    void Construct(Systems::LocalizationSystem& localizationSystem,
                   Managers::DailyRewardsManager::DailyRewardsManager& dailyRewardsManager,
                   Engine::SignalBus& signalBus, Engine::TweenRunner& tweens);
    void Fields(Engine::FieldVisitor& visit) override;
    // Catches up with the manager whenever the item appears, so a day that changed meanwhile is
    // drawn right.
    void OnEnable() override { Refresh(); }

private:
    void Localize();
    void Refresh();

    Systems::LocalizationSystem* _localizationSystem = nullptr;
    Managers::DailyRewardsManager::DailyRewardsManager* _dailyRewardsManager = nullptr;
    Engine::TweenRunner* _tweens = nullptr;
    // Set in the scene through Fields, and the one thing that tells the items apart. An item
    // without it would pass for the first day.
    Managers::DailyRewardsManager::EDay _day = Managers::DailyRewardsManager::EDay::Day1;
    Engine::Link<Engine::UiImage> _mark;
    Engine::Link<Engine::UiImage> _goldBack;
    Engine::Link<Engine::Label> _dayText;
    Engine::Link<Engine::SkeletonGraphic> _bag;
};

// Leads to today's reward.
class ClaimDailyRewardButton final : public Engine::Component {
public:
    void Construct(Managers::DailyRewardsManager::DailyRewardsManager& dailyRewardsManager,
                   MenuWindowManager& windowManager, Engine::SignalBus& signalBus);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    // Called from Construct and on each update of the daily rewards, so a reward that opens while
    // the window is shown brings the button in.
    void Refresh();
    void OnGetClick();

    Managers::DailyRewardsManager::DailyRewardsManager* _dailyRewardsManager = nullptr;
    MenuWindowManager* _windowManager = nullptr;
    Engine::Link<Engine::Button> _getButton;
    // In its place while there is nothing to get.
    Engine::Link<Engine::Object> _otherButton;
};

}  // namespace Game::UI
