/*
 * Shows the way to the daily rewards in the menu and opens their main window when pressed.
 * UpdateState asks the manager whether the rewards are unlocked and whether one is open; it runs
 * at construction and on changes of the level settings, the daily rewards and the tests. When the
 * home tab opens, OnTabOpened may put up a lesson that points here, and its callback goes the same
 * way as the button.
 */
#include "game/shop/daily/UiDailyRewardChest.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "engine/ui/RectTransform.h"
#include "game/core/audio/ClickSound.h"
#include "game/persistence/abtests/ABTestManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rewards/daily/DailyRewardsManager.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/shop/daily/UiDailyRewardMainWindow.h"
#include "game/windows/MenuTutorialWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

using Managers::DailyRewardsManager::DailyRewardsUpdatedSignal;
using Managers::LevelSettingsManager::LevelSettingsUpdatedSignal;

BRENNVALE_COMPONENT(UiDailyRewardChest, Engine::Component);

namespace {

// Serves both as the key of the seen flag in the save and as the id of the tutorial window, so the
// two have to stay the same.
constexpr auto lesson = "tutorial.daily_rewards_1";

}  // namespace

void UiDailyRewardChest::Construct(Managers::DailyRewardsManager::DailyRewardsManager& dailyRewardsManager,
                                   MenuWindowManager& windowManager,
                                   Managers::SaveManager::ISaveManager& saveManager,
                                   Engine::SignalBus& signalBus) {
    using namespace Managers::AudioManager;
    _dailyRewardsManager = &dailyRewardsManager;
    _windowManager = &windowManager;
    _saveManager = &saveManager;
    OnClickWithSound(*_openButton, GetLifetime().GetToken(), signalBus, [this] { OnOpenClick(); });
    // Several sources can change whether the chest belongs in the menu, so each of them leads to
    // the same full update, which may safely run more than once.
    signalBus.Subscribe<LevelSettingsUpdatedSignal>(this, &UiDailyRewardChest::UpdateState);
    signalBus.Subscribe<TabWindowOpenedSignal>(this, &UiDailyRewardChest::OnTabOpened);
    signalBus.Subscribe<DailyRewardsUpdatedSignal>(this, &UiDailyRewardChest::UpdateState);
    signalBus.Subscribe<Managers::ABTestManager::ABTestSettingsChangedSignal>(
        this, &UiDailyRewardChest::UpdateState);
    UpdateState();
}

void UiDailyRewardChest::Fields(Engine::FieldVisitor& visit) {
    visit("OpenButton", _openButton)("Ready", _ready);
}

void UiDailyRewardChest::UpdateState() {
    // The object hides itself here. The subscriptions are made in Construct and not on enabling,
    // since a signal has to reach it while it is inactive to bring it back.
    GetObject().SetActive(_dailyRewardsManager->IsUnlocked());
    _ready->SetActive(_dailyRewardsManager->IsOpen());
}

void UiDailyRewardChest::OnOpenClick() {
    _windowManager->Show<UiDailyRewardMainWindow>();
}

void UiDailyRewardChest::OnTabOpened(const TabWindowOpenedSignal& signal) {
    // The lesson waits for the home tab, where the chest stands, and gives way to a window that is
    // already showing.
    if (signal.Tab != ETabType::Home || _windowManager->IsShowingWindow()) return;
    if (_saveManager->GetActiveStorage()->GetIsTutorialAlreadyVisible(lesson)) return;
    // A lesson that points at a chest with nothing to take would mislead. Since this is asked each
    // time the home tab opens, the lesson can still come on a later visit.
    if (!_dailyRewardsManager->IsUnlocked() || !_dailyRewardsManager->IsOpen()) return;
    // There is no OK button, so the player goes on by way of the callback, which opens the main
    // window just as a press on the chest does.
    _windowManager->Show<MenuTutorialWindow>({.IdTutorial = lesson,
                                              .Object = GetObject().Find<Engine::RectTransform>(),
                                              .Callback = [this] { OnOpenClick(); },
                                              .Align = EAlign::Down,
                                              .WithoutOk = true});
}

}  // namespace Game::UI
