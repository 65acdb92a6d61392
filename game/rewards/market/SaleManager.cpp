/*
 * Runs the player's sales from the server's list to their end. The download, a level change and a
 * return to the menu lead to CheckForStarting, which puts a new sale into the save and has it
 * priced. GetActiveSale passes over a sale until PricingSales has marked it as initialized. Update
 * then renews the remembered active sale and fires SaleManagerUpdatedSignal. Initialize has to run
 * first, because it fetches the list of sales that the other methods use.
 */
#include "game/rewards/market/SaleManager.h"

#include <algorithm>
#include <vector>

#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "game/core/network/NetworkTimeManager.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/persistence/remote/JsonReading.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/rewards/market/InAppManager.h"
#include "game/rewards/market/MarketSignals.h"
#include "game/shared/AsyncWebRequest.h"
#include "game/shared/GameVersion.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::SaleManager {

using Systems::LogSystem;

// The address is put together once, so each game version reads the sale.json under its own
// version.
SaleManager::SaleManager(SaveManager::ISaveManager& saveManager, Engine::RoutineRunner& routines,
                         const NetworkTimeManager::NetworkTimeManager& time, Engine::HttpClient& http,
                         const PackManager::UrlSettings& urls, const VersionManager::GameVersion& version,
                         Systems::PremiumMarket::InAppManager& inAppManager, const Engine::Clock& clock,
                         Engine::SignalBus& signalBus)
    : _saveManager(saveManager),
      _routines(routines),
      _time(time),
      _http(http),
      _address(urls.UrlPackServer + version.Version + "/sale.json"),
      _inAppManager(inAppManager),
      _clock(clock),
      _signalBus(signalBus) {}

// The saved sales are fetched before the download begins, because both of its outcomes work on
// them. The token ties the callbacks to this object's life.
void SaleManager::Initialize() {
    _sales = _saveManager.GetActiveStorage()->GetSales();
    _activeSale = GetActiveSale();
    auto owner = _lifetime.GetToken();
    Systems::AsyncWebRequest::Download(_http, _address, owner)
        .Then([this](const std::string& text) { OnConfigurationLoaded(text); }, owner)
        .Catch(
            [this] {
                // Without a server list CheckForStarting starts nothing, but the saved sales still
                // need their prices to become active.
                LogSystem::Info("Sale config not found on remote.");
                PriceSales();
            },
            owner);
    _signalBus.Subscribe<LevelSettingsManager::LevelSettingsUpdatedSignal>(this,
                                                                           &SaleManager::CheckForStarting);
    _signalBus.Subscribe<GameManager::GameStateChangedSignal>(this, &SaleManager::OnGameStateChanged);
    _signalBus.Subscribe<SaveManager::ProfileReplacedSignal>(this, &SaleManager::OnProfileReplaced);
    _signalBus.Fire(SaleManagerUpdatedSignal{});
}

void SaleManager::OnConfigurationLoaded(const std::string& text) {
    try {
        // FromText throws before the assignment, so a bad text leaves _serverSales as it was.
        _serverSales = SaleArray::FromText(text);
    } catch (const RemoteDocuments::DocumentError& error) {
        LogSystem::Error(fmt::format("The sales of the server are of no use: {}.", error.what()));
    }
    // Those that run already are sold either way.
    PriceSales();
    // If this starts a sale, it calls PriceSales again, which replaces the pricing begun just
    // above by one that includes the new sale.
    CheckForStarting();
}

void SaleManager::OnGameStateChanged(const GameManager::GameStateChangedSignal& signal) {
    if (signal.NewGameState == GameManager::GameState::Menu) CheckForStarting();
}

// ---- Which sale there is

std::shared_ptr<Sale> SaleManager::GetActiveSale() const {
    const auto now = _time.GetUTCDateTime();
    std::shared_ptr<Sale> active;
    // The lowest UnlockLevel wins: of running sales for levels 8, 3 and 3 the last is taken.
    for (auto& sale : *_sales) {
        if (sale->IsPurchased || sale->IsFinished(now) || !sale->IsInitialized) continue;
        // Of one level, the later one.
        if (!active || sale->UnlockLevel <= active->UnlockLevel) active = sale;
    }
    return active;
}

std::shared_ptr<Sale> SaleManager::FindSale(const std::string& productId) const {
    if (auto active = GetActiveSale(); active && active->Id == productId) return active;
    // The latest one that was not sold yet, or else any.
    std::shared_ptr<Sale> found;
    for (auto& sale : *_sales) {
        // A later sale replaces the found one unless that would trade an unsold one for a sold
        // one: unsold, sold gives the first; sold, sold gives the second. Sales that ran out count
        // as well.
        if (sale->Id == productId && (!found || !sale->IsPurchased || found->IsPurchased)) found = sale;
    }
    return found;
}

void SaleManager::CheckForStarting() {
    // The start date is saved and the end is reckoned from it, so a sale starts only by a loaded
    // and trusted time.
    const bool canStart =
        _serverSales && _time.IsTimeLoaded() && _time.IsTrustedTime() && GetActiveSale() == nullptr;
    if (!canStart) return Update();
    auto& save = *_saveManager.GetActiveStorage();
    const SaleCustomer customer{save.GetCurrentLevel(), save.GetIsPayUser(), save.GetMaximumPayUser()};
    const auto now = _time.GetUTCDateTime();
    const auto* next = _serverSales->FindNext(customer, *_sales, now);
    if (!next) return Update();
    // The start is saved before there is a price, so that FindNext counts this sale as started
    // from now on. Update is not called here, because the sale cannot be active until PricingSales
    // is done, and that calls it.
    _sales->push_back(std::make_shared<Sale>(next->Start(now)));
    SaveSales();
    PriceSales();
}

// ---- Prices

void SaleManager::PriceSales() {
    if (_sales->empty()) return;
    // A run that still waits knows only the ids from its own start, so a new one takes its place.
    _pricing.Stop();
    _pricing = _routines.Start(PricingSales(), _lifetime.GetToken());
}

Engine::Routine SaleManager::PricingSales() {
    std::vector<std::string> ids;
    for (auto& sale : *_sales) ids.push_back(sale->Id);
    _inAppManager.InitializePurchasing(ids);
    co_await Engine::Until([this] { return _inAppManager.HasAnswered(); });
    // The list is read again after the wait. IsInitialized is set after the price, so a sale is
    // not offered before SetPrice has seen it.
    for (auto& sale : *_sales) {
        _inAppManager.SetPrice(*sale);
        sale->IsInitialized = true;
    }
    Update();
}

// ---- Changes

void SaleManager::MarkAsSold(const std::string& productId) {
    if (auto sale = FindSale(productId)) MarkAsSold(*sale);
}

void SaleManager::Skip() {
    if (auto active = GetActiveSale()) MarkAsSold(*active);
}

// The sale stays in the list, where its SaleId and level keep FindNext from giving it again. It is
// saved before listeners hear of it.
void SaleManager::MarkAsSold(Sale& sale) {
    sale.IsPurchased = true;
    SaveSales();
    Update();
}

void SaleManager::SaveSales() {
    _saveManager.GetActiveStorage()->SetSales(_sales);
    _saveManager.Save(false);
}

void SaleManager::OnProfileReplaced() {
    // Otherwise the former profile's sales would go on being shown, and SaveSales would write them
    // into the new one.
    _sales = _saveManager.GetActiveStorage()->GetSales();
    Update();
}

void SaleManager::Update() {
    _activeSale = GetActiveSale();
    _signalBus.Fire(SaleManagerUpdatedSignal{});
}

void SaleManager::Tick() {
    if (!_timer.Tick(_clock.DeltaTime())) return;
    // GetActiveSale drops a finished sale by itself, but listeners must be told. Update then
    // replaces _activeSale, so each ending is announced once.
    if (_activeSale && _activeSale->IsFinished(_time.GetUTCDateTime())) Update();
}

}  // namespace Game::Managers::SaleManager
