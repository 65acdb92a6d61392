/*
 * Shows the stored lives as pooled rows with a count. Each Show reads the storage and builds the
 * rows anew; while they stand, the storage's signal either rebuilds them for an added life or only
 * updates buttons and count for a taken one. Show and Hide also begin and end the visit that is
 * reported to analytics. The object is active only while the game access is of the Lifes kind.
 */
#include "game/shop/storages/LifeStorageWindow.h"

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
#include "game/economy/storages/LifeStorageManager.h"
#include "game/economy/storages/StorageBank.h"
#include "game/windows/tabs/TabsManager.h"

namespace Game::UI {

using namespace Managers::LifeStorageManager;
using namespace Systems::AnalyticsSystem;
using Managers::GameAccessManager::EGameAccessType;

BRENNVALE_COMPONENT(LifeStorageWindow, TabWindow);

void LifeStorageWindow::Construct(TabsManager& tabsManager, Engine::SignalBus& signalBus,
                                  IGameAnalyticsGroup* analytics, LifeStorageManager& storage,
                                  LifeStorageListItem::Pool& pool,
                                  const Managers::GameAccessManager::GameAccessManager& gameAccessManager,
                                  const Engine::Clock& clock) {
    using namespace Managers::AudioManager;
    _storage = &storage;
    _pool = &pool;
    _gameAccessManager = &gameAccessManager;
    _visits = {clock, analytics};
    // The tabs manager is captured by reference, so it has to outlive the button's listener.
    OnClickWithSound(*_cancelButton, GetLifetime().GetToken(), signalBus,
                     [&tabsManager] { tabsManager.ShowTab(Managers::GameManager::ETab::Home); });
    signalBus.Subscribe<LifeStorageUpdatedSignal>(this, &LifeStorageWindow::OnStorageUpdated);
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &LifeStorageWindow::Localize);
    signalBus.Subscribe<Managers::GameAccessManager::GameAccessTypeChangedSignal>(
        this, &LifeStorageWindow::OnGameAccessChanged);
}

void LifeStorageWindow::Fields(Engine::FieldVisitor& visit) {
    TabWindow::Fields(visit);
    visit("CancelButton", _cancelButton)("CountText", _countText)("EmptyText", _emptyText);
}

void LifeStorageWindow::OnGameAccessChanged() {
    // Run by Initialize for the state at the start and by the signal for each later change.
    GetObject().SetActive(_gameAccessManager->GetCurrentGameAccess() == EGameAccessType::Lifes);
}

void LifeStorageWindow::Localize() {
    for (auto* row : _rows) row->Localize();
}

void LifeStorageWindow::Show() {
    // Ends a visit that is still open, as when Show comes twice without a Hide, before the next
    // one begins.
    _visits.End();
    _visits.Begin(EScreenType::LifeStorage);
    TabWindow::Show();
    // Read once, so the empty text and the rows are made from the same list.
    const auto lifes = _storage->GetStoredLifes();
    _emptyText->SetActive(lifes->empty());
    Rebuild(*lifes);
}

void LifeStorageWindow::Hide() {
    TabWindow::Hide();
    _visits.End();
}

void LifeStorageWindow::OnStorageUpdated(const LifeStorageUpdatedSignal& signal) {
    const auto lifes = _storage->GetStoredLifes();
    const bool isAdded = signal.ChangeStatus == LifeStorageUpdatedSignal::EChangeStatus::Added;
    // After a take the rows keep their places, and only the taken one loses its button; a Rebuild
    // would remove it and shift the others.
    isAdded ? Rebuild(*lifes) : SoftRebuild(*lifes);
}

void LifeStorageWindow::Rebuild(const Lifes& lifes) {
    // The list is emptied before the rows go back, so _rows never names a despawned one.
    for (auto* row : std::exchange(_rows, {})) _pool->Despawn(*row);
    // The latest first.
    for (auto life = lifes.rbegin(); life != lifes.rend(); ++life) _rows.push_back(&_pool->Spawn(*life));
    // Spawned does not touch the button, so a reused row may still have it off from a life taken
    // earlier; this sets it.
    SoftRebuild(lifes);
}

void LifeStorageWindow::SoftRebuild(const Lifes& lifes) {
    for (auto* row : _rows) {
        // With rows B, A and only A still stored, B's id is not found and its button goes off,
        // while the count shows 1.
        row->Toggle(std::ranges::find(lifes, row->GetLifeId(), &LifeStorage::Id) != lifes.end());
    }
    _countText->SetText(fmt::format("{}/{}", lifes.size(), Managers::StorageBank::MAX_SIZE));
}

}  // namespace Game::UI
