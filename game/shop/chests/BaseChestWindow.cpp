/*
 * Runs a chest window from the closed chest to the taken reward, with an optional ad that doubles
 * the contents. The subclass names its type through GetType, and the matching row of a table
 * supplies everything that differs between chests. Show draws the items, OnOpened offers the
 * buttons, and a shown ad sets _isDoubled, which GetReward and the report in OnTaking both read.
 * The saved chest number goes up only on taking, so the draw in Show sees the same number until
 * then.
 */
#include "game/shop/chests/BaseChestWindow.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "game/economy/ads/AdSystem.h"
#include "game/effects/rewards/FXChestItemManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/EnumExtensions.h"
#include "game/rewards/Reward.h"
#include "game/rewards/chests/ChestManager.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

using namespace Systems::AnalyticsSystem;
using Managers::ChestManager::ChestManager;
using Managers::ChestManager::EChestType;
using Managers::RateManager::ERateTrigger;
using Managers::SaveManager::ISaveStorage;
using EnergySource = Managers::EnergyStorageManager::EnergyStorage::ESourceType;
using LifeSource = Managers::LifeStorageManager::LifeStorage::ESourceType;

BRENNVALE_COMPONENT(BaseChestWindow, RewardWindow);

namespace {

constexpr double secondsToDouble = 0.5;

// Gives each report type a plain function of the same signature, so that the table can hold a
// pointer to it.
template <class Received>
AnyReport MakeReport(AnalyticsItems items, bool isDoubled) {
    return Received{std::move(items), isDoubled};
}

// One row for each chest type, with the values in the order of ChestKind's fields. Rows are found
// by Type, so their own order is free, but each type that a subclass returns needs a row: GetKind
// uses the search result without a check.
const ChestKind kinds[] = {
    {EChestType::LevelChest, EScreenType::ChestLevel, ERateTrigger::LevelChest, EnergySource::LevelChest,
     LifeSource::LevelChest, &ChestManager::GetLevelChest, &ISaveStorage::GetCurrentLevelChestNumber,
     &ISaveStorage::IncreaseCurrentLevelChestNumber, &MakeReport<LevelChestRewardReceived>},
    {EChestType::StarChest, EScreenType::ChestStar, ERateTrigger::StarChest, EnergySource::StarChest,
     LifeSource::StarChest, &ChestManager::GetStarChest, &ISaveStorage::GetCurrentStarChestNumber,
     &ISaveStorage::IncreaseCurrentStarChestNumber, &MakeReport<StarChestRewardReceived>},
    {EChestType::AdChest, EScreenType::ChestAd, ERateTrigger::AdChest, EnergySource::AdChest,
     LifeSource::AdChest, &ChestManager::GetAdChest, &ISaveStorage::GetCurrentAdChestNumber,
     &ISaveStorage::IncreaseCurrentAdChestNumber, &MakeReport<AdChestRewardReceived>},
    {EChestType::SuperAdChest, EScreenType::ChestSuperAd, ERateTrigger::SuperAdChest,
     EnergySource::SuperAdChest, LifeSource::SuperAdChest, &ChestManager::GetSuperAdChest,
     &ISaveStorage::GetCurrentSuperAdChestNumber, &ISaveStorage::IncreaseCurrentSuperAdChestNumber,
     &MakeReport<AdSuperChestRewardReceived>},
};

}  // namespace

const ChestKind& BaseChestWindow::GetKind() const {
    return *std::ranges::find(kinds, GetType(), &ChestKind::Type);
}

void BaseChestWindow::Construct(Managers::SaveManager::ISaveManager& saveManager,
                                Systems::AdSystem& adSystem) {
    _saveManager = &saveManager;
    _adSystem = &adSystem;
    OnClick(_doubleButton.Get(), [this] { OnDoubleClick(); });
}

void BaseChestWindow::Fields(Engine::FieldVisitor& visit) {
    RewardWindow::Fields(visit);
    visit("DoubleButton", _doubleButton)("NormalLayout", _normalLayout)("DoubleLayout", _doubleLayout);
}

ISaveStorage& BaseChestWindow::Save() const {
    return *_saveManager->GetActiveStorage();
}

void BaseChestWindow::Show() {
    // The window can be shown again; without this reset, an ad watched for one chest would double
    // the next one too.
    _isDoubled = false;
    const auto& kind = GetKind();
    BeginVisit(kind.Screen);
    // The table holds pointers to members, so the saved number is read from the active storage and
    // then passed to the draw function of this chest type.
    ShowClosed(0, (GetChestManager().*kind.Draw)((Save().*kind.GetNumber)()));
    SetNormalLayout(true);
    StandardWindow::Show();
}

void BaseChestWindow::SetNormalLayout(bool isNormal) {
    _normalLayout->SetActive(isNormal);
    _doubleLayout->SetActive(!isNormal);
}

// Not virtual, so that a subclass can override OnOpenClick, do something first, such as showing an
// ad, and then open the chest from here.
void BaseChestWindow::OpenImpl() {
    OpenChest();
    GetSignalBus().Fire(Managers::ChestManager::ChestOpenSignal{GetType()});
}

void BaseChestWindow::OnOpened() {
    ShowGetButtons(true);
    _doubleButton->GetObject().SetActive(true);
    // The double layout appears only when an ad is ready at this moment; OnDoubleClick asks again,
    // because that may have changed by the time of the click.
    SetNormalLayout(!_adSystem->IsAdDoubleChestRewardReadyToShow());
}

// ---- Twice as much

void BaseChestWindow::OnDoubleClick() {
    // It may be taken already, and fading.
    if (IsClosing()) return;
    // With no ad to show, the click counts as taking the plain reward, so the player is not left
    // with a dead button.
    if (!_adSystem->IsAdDoubleChestRewardReadyToShow()) return OnGetClick();
    // Both ways on are hidden while the ad runs; otherwise the reward could be taken, or a second
    // ad asked for, before the result is in.
    _doubleButton->GetObject().SetActive(false);
    ShowGetButtons(false);
    const auto owner = GetLifetime().GetToken();
    _adSystem->ShowAdChestDoubleReward(GetChestManager().ConvertIntoAnalyticItems(GetItems()))
        .Catch([](const Engine::Rejection&) { return Systems::AdShowResult::Failed; }, owner)
        .Then([this](Systems::AdShowResult result) { OnAdShown(result); }, owner);
}

void BaseChestWindow::OnAdShown(Systems::AdShowResult result) {
    SetNormalLayout(true);
    // The plain reward can still be taken, but the double button stays hidden, so there is one try
    // for each opening.
    if (result == Systems::AdShowResult::Failed) return ShowGetButtons(true);
    _isDoubled = true;
    StartRoutine(DoubleItems());
}

// Doubles the shown counts one item after another and brings the buttons back only at the end. At
// 0.5 seconds each, three items hold the player for about 1.5 seconds.
Engine::Routine BaseChestWindow::DoubleItems() {
    for (auto* item : GetShownItems().GetCurrentItems()) {
        co_await item->AnimateDoubleCount(secondsToDouble);
    }
    ShowGetButtons(true);
}

BaseChestWindow::ChestItems BaseChestWindow::GetReward() const {
    // Works on a copy, so GetItems keeps the drawn counts: 3 becomes 6 in the reward, but calling
    // this twice does not give 12.
    auto items = GetItems();
    for (auto& item : items) item.Count *= _isDoubled ? 2 : 1;
    return items;
}

// ---- Taking it

Rewards::RewardOrigin BaseChestWindow::GetOrigin() const {
    const auto& kind = GetKind();
    return {.Reason = EnumExtensions::GetBuyItemReason(kind.Type),
            .EnergySource = kind.EnergySource,
            .LifeSource = kind.LifeSource,
            .Rounding = Rewards::ERestoreRounding::Up};
}

void BaseChestWindow::OnTaking() {
    (Save().*GetKind().IncreaseNumber)();
    // The chest number has gone up by now, so missing analytics costs only the report.
    if (!GetAnalytics()) return;
    // Reports the drawn counts and passes the doubling as a flag of its own; using GetReward here
    // would count it twice.
    const auto items = GetChestManager().ConvertIntoAnalyticItems(GetItems());
    GetAnalytics()->Report(GetKind().MakeReport({items.begin(), items.end()}, _isDoubled));
}

void BaseChestWindow::OnTaken() {
    GetSignalBus().Fire(CloseWindowSignal{GetKind().Trigger});
}

}  // namespace Game::UI
