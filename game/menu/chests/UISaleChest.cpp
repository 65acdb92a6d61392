/*
 * Shows a button with a countdown while a sale is active and the network is there, and opens the
 * sale window by a tap or once by itself after the game starts. UpdateState decides whether the
 * button is seen and works out the finish time; Update then only compares the clock with that
 * time. Sale times are measured with the network time, while the pace of the refresh follows the
 * frame clock.
 */
#include "game/menu/chests/UISaleChest.h"

#include "engine/async/RoutineRunner.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/flow/GameManager.h"
#include "game/core/localization/FormatHelper.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/core/network/NetworkTimeManager.h"
#include "game/records/Sale.h"
#include "game/rewards/market/MarketSignals.h"
#include "game/rewards/market/SaleManager.h"
#include "game/shared/INetworkManager.h"
#include "game/shared/NetworkSignals.h"
#include "game/shop/SaleWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

namespace {

// Between two times that a sale is shown unasked.
constexpr std::chrono::minutes restBetweenShows{15};

}  // namespace

BRENNVALE_COMPONENT(UISaleChest, UIButton);

void UISaleChest::Construct(Managers::SaleManager::SaleManager& saleManager,
                            const Systems::LocalizationSystem& localizationSystem,
                            const Managers::NetworkTimeManager::NetworkTimeManager& time,
                            const Managers::GameManager::GameManager& gameManager,
                            const Managers::NetworkManager::INetworkManager& networkManager,
                            const Engine::Clock& clock, Engine::RoutineRunner& routines) {
    _saleManager = &saleManager;
    _localizationSystem = &localizationSystem;
    _time = &time;
    _gameManager = &gameManager;
    _networkManager = &networkManager;
    _clock = &clock;
    _routines = &routines;
    auto& signalBus = GetSignalBus();
    signalBus.Subscribe<Managers::SaleManager::SaleManagerUpdatedSignal>(this, &UISaleChest::UpdateState);
    signalBus.Subscribe<Managers::NetworkManager::NetworkStatusChangedSignal>(this,
                                                                              &UISaleChest::UpdateState);
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &UISaleChest::UpdateState);
}

void UISaleChest::Fields(Engine::FieldVisitor& visit) {
    visit("Text", _text);
}

void UISaleChest::Start() {
    UpdateState();
    // Empty as the previous state means that no other state came before, so coming back to the
    // menu from elsewhere does not bring up the sale.
    if (_gameManager->GetPreviousState() == Managers::GameManager::GameState::Empty)
        _routines->Start(ShowAtStart(), GetLifetime().GetToken());
}

// Gifts and lessons of the menu go first.
Engine::Routine UISaleChest::ShowAtStart() {
    const auto sale = _saleManager->GetActiveSale();
    // The rest has to be longer than the limit: a sale last shown at 12:00 is still held back at
    // 12:15 and may appear just after.
    if (!sale || _time->GetUTCDateTime() - sale->LastShowTime <= restBetweenShows) co_return;
    // Waits for both window managers, since a window of either one would compete with the sale.
    co_await Engine::Until(
        [this] { return !GetMenuWindows().IsShowingWindow() && !GetGlobalWindows().IsShowingWindow(); });
    GetMenuWindows().Show<SaleWindow>(sale);
    // Stamped after the wait, so the rest counts from when the window really appeared. Saving
    // makes it hold for the next start too. A tap on the button does not touch this time.
    sale->LastShowTime = _time->GetUTCDateTime();
    _saleManager->SaveSales();
}

void UISaleChest::UpdateState() {
    const auto sale = _saleManager->GetActiveSale();
    GetObject().SetActive(sale && _networkManager->IsNetworkAviability());
    if (!sale) return;
    // Taken even when the button is hidden for lack of network. A sale that starts on Monday at
    // 10:00 and lasts 48 hours finishes on Wednesday at 10:00.
    _finishTime = sale->StartDate + sale->TimeDuration;
    UpdateCountdown();
}

void UISaleChest::UpdateCountdown() {
    const auto rest = _finishTime - _time->GetUTCDateTime();
    // With nothing left the label keeps its last text; hiding the button is up to Update.
    if (rest > TimeSpan(0)) _text->SetText(FormatHelper::FormatTimeSpanDHM(*_localizationSystem, rest));
}

void UISaleChest::Update() {
    // Unscaled time keeps the countdown going when the game time is slowed or paused.
    if (!_timer.Tick(_clock->UnscaledDeltaTime())) return;
    if (_time->GetUTCDateTime() < _finishTime) return UpdateCountdown();
    // Only hides. Showing the button again is left to UpdateState, which runs on the signals.
    GetObject().SetActive(false);
}

void UISaleChest::OnButtonClick() {
    if (GetAnalytics()) GetAnalytics()->Report(Systems::AnalyticsSystem::SaleChestClick{});
    GetMenuWindows().Show<SaleWindow>(_saleManager->GetActiveSale());
    UpdateState();
}

}  // namespace Game::UI
