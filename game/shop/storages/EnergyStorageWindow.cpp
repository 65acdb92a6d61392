/*
 * Shows the stored parcels of energy as pooled rows, with a count, place markers and the ad offer.
 * The storage holds the truth: its update signal leads to a full Rebuild when a parcel was added,
 * and otherwise to SoftRebuild, which leaves the rows in place so that a taken one can fold. Show
 * and Hide frame a visit, whose taken energy is summed and reported at its end. Changes of the
 * game access switch the whole object on or off.
 */
#include "game/shop/storages/EnergyStorageWindow.h"

#include <algorithm>
#include <utility>

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/GameAccessManager.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/audio/ClickSound.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/storages/EnergyStorageManager.h"
#include "game/economy/storages/StorageBank.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shop/storages/EnergyStoragePromoItem.h"
#include "game/windows/tabs/TabsManager.h"

namespace Game::UI {

using namespace Managers::EnergyStorageManager;
using namespace Systems::AnalyticsSystem;
using Managers::GameAccessManager::EGameAccessType;
using Managers::GameAccessManager::GameAccessTypeChangedSignal;

BRENNVALE_COMPONENT(EnergyStorageWindow, TabWindow);

void EnergyStorageWindow::Construct(TabsManager& tabsManager, Engine::SignalBus& signalBus,
                                    IGameAnalyticsGroup* analytics, EnergyStorageManager& storage,
                                    EnergyStorageListItem::Pool& pool,
                                    const Managers::GameAccessManager::GameAccessManager& gameAccessManager,
                                    const Managers::EnergyManager::EnergyManager& energyManager,
                                    const Managers::SaveManager::ISaveManager& saveManager,
                                    const Engine::Clock& clock) {
    using namespace Managers::AudioManager;
    _tabsManager = &tabsManager;
    _analytics = analytics;
    _storage = &storage;
    _pool = &pool;
    _gameAccessManager = &gameAccessManager;
    _energyManager = &energyManager;
    _saveManager = &saveManager;
    _visits = {clock, analytics};
    OnClickWithSound(*_cancelButton, GetLifetime().GetToken(), signalBus,
                     [this] { _tabsManager->ShowTab(Managers::GameManager::ETab::Home); });
    signalBus.Subscribe<EnergyStorageUpdatedSignal>(this, &EnergyStorageWindow::OnStorageUpdated);
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &EnergyStorageWindow::Localize);
    signalBus.Subscribe<GameAccessTypeChangedSignal>(this, &EnergyStorageWindow::OnGameAccessChanged);
}

void EnergyStorageWindow::Fields(Engine::FieldVisitor& visit) {
    TabWindow::Fields(visit);
    visit("CancelButton", _cancelButton)("CountText", _countText)("EmptyText", _emptyText)(
        "PromoItem", _promoItem)("Places", _places);
}

void EnergyStorageWindow::Initialize() {
    // The signal reports only later changes, so the present access is applied once here.
    OnGameAccessChanged();
    // It can be seen beside the open page while a finger moves the strip.
    Rebuild(*_storage->GetStoredEnergy());
}

void EnergyStorageWindow::OnGameAccessChanged() {
    GetObject().SetActive(_gameAccessManager->GetCurrentGameAccess() == EGameAccessType::Energy);
}

void EnergyStorageWindow::Localize() {
    for (auto* row : _rows) row->Localize();
}

// ---- The visit

void EnergyStorageWindow::Show() {
    // Closes a visit that Hide did not end. It has to come before the sum is cleared, or that
    // visit's energy would be lost.
    EndVisit();
    _sessionEnergyRestored = 0;
    _visits.Begin(EScreenType::EnergyStorage);
    TabWindow::Show();
    _promoItem->Refresh();
    Rebuild(*_storage->GetStoredEnergy());
}

void EnergyStorageWindow::Hide() {
    TabWindow::Hide();
    EndVisit();
}

void EnergyStorageWindow::EndVisit() {
    // End() is called first, so the visit closes even without analytics. The sum is not cleared
    // here: when Show follows Hide, it is a false from End() that keeps the same sum from being
    // sent twice.
    if (!_visits.End() || !_analytics || _sessionEnergyRestored == 0) return;
    _analytics->Report(
        StorageEnergyUsed{_sessionEnergyRestored, _saveManager->GetActiveStorage()->GetCurrentLevel()});
}

// ---- The rows

void EnergyStorageWindow::OnStorageUpdated(const EnergyStorageUpdatedSignal& signal) {
    const auto parcels = _storage->GetStoredEnergy();
    // Only an added parcel needs new rows. A Rebuild after a take would despawn the taken row and
    // kill its fold.
    if (signal.ChangeStatus == EnergyStorageUpdatedSignal::EChangeStatus::Added) return Rebuild(*parcels);
    // Any other update counts as one parcel taken: with 5 energy per game, three of them make 15.
    _sessionEnergyRestored += _energyManager->EnergyPerGame();
    SoftRebuild(*parcels);
}

void EnergyStorageWindow::Rebuild(const Parcels& parcels) {
    // _rows is emptied before the first Despawn, so it never holds a row already given back.
    for (auto* row : std::exchange(_rows, {})) _pool->Despawn(*row);
    // The latest first.
    for (auto parcel = parcels.rbegin(); parcel != parcels.rend(); ++parcel) {
        // Spawned puts each row last among its siblings, so parcels A, B, C appear as C, B, A.
        _rows.push_back(&_pool->Spawn(*parcel));
    }
    SoftRebuild(parcels);
}

void EnergyStorageWindow::SoftRebuild(const Parcels& parcels) {
    for (auto* row : _rows) {
        // Matched by id, as the rows may outnumber the parcels: with rows C, B, A and only A and C
        // stored, B alone goes off.
        row->Toggle(std::ranges::find(parcels, row->GetLifeId(), &EnergyStorage::Id) != parcels.end());
    }
    ShowCount(parcels.size());
}

void EnergyStorageWindow::ShowCount(std::size_t count) {
    _countText->SetText(fmt::format("{}/{}", count, Managers::StorageBank::MAX_SIZE));
    _emptyText->SetActive(count == 0);
    // With a count of 2 the first two places are on; a count above the number of places turns them
    // all on.
    for (std::size_t i = 0; i < _places.size(); ++i) _places[i]->SetActive(i < count);
}

}  // namespace Game::UI
