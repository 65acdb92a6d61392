/*
 * Declares the energy page, a tab window fed by the storage and its signals. Construct stores the
 * collaborators and subscribes, Initialize sets the visibility and builds the first rows, and each
 * Show builds them afresh. Rows come from a pool and go back to it on the next Rebuild.
 */
#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/economy/storages/StorageSignals.h"
#include "game/persistence/Forward.h"
#include "game/shop/storages/EnergyStorageListItem.h"
#include "game/windows/VisitReporter.h"
#include "game/windows/tabs/TabWindow.h"

namespace Game::UI {

class EnergyStoragePromoItem;

// The page with the parcels of energy that the player can use. It is there while levels cost energy.
class EnergyStorageWindow final : public TabWindow, public Engine::IInitializable {
public:
    void Construct(TabsManager& tabsManager, Engine::SignalBus& signalBus,
                   Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics,
                   Managers::EnergyStorageManager::EnergyStorageManager& storage,
                   EnergyStorageListItem::Pool& pool,
                   const Managers::GameAccessManager::GameAccessManager& gameAccessManager,
                   const Managers::EnergyManager::EnergyManager& energyManager,
                   const Managers::SaveManager::ISaveManager& saveManager, const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    void Initialize() override;
    void Show() override;
    void Hide() override;

    // For the bot.
    const std::vector<EnergyStorageListItem*>& GetItems() const { return _rows; }

private:
    using Parcels = std::vector<Managers::EnergyStorageManager::EnergyStorage>;

    // Gives all rows back and spawns one per parcel, then leaves the buttons and the count to
    // SoftRebuild.
    void Rebuild(const Parcels& parcels);
    // A parcel was taken, and its row folds away by itself.
    void SoftRebuild(const Parcels& parcels);
    void ShowCount(std::size_t count);
    // Tells an added parcel from a taken one, and adds the latter to the energy of the visit.
    void OnStorageUpdated(const Managers::EnergyStorageManager::EnergyStorageUpdatedSignal& signal);
    void OnGameAccessChanged();
    void Localize();
    // Called by both Show and Hide; it reports only if a visit ended, analytics exist and some
    // energy was taken.
    void EndVisit();

    TabsManager* _tabsManager = nullptr;
    // May be null; EndVisit then sends no report.
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics = nullptr;
    Managers::EnergyStorageManager::EnergyStorageManager* _storage = nullptr;
    EnergyStorageListItem::Pool* _pool = nullptr;
    const Managers::GameAccessManager::GameAccessManager* _gameAccessManager = nullptr;
    const Managers::EnergyManager::EnergyManager* _energyManager = nullptr;
    const Managers::SaveManager::ISaveManager* _saveManager = nullptr;

    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Label> _countText;
    Engine::Link<Engine::Object> _emptyText;
    Engine::Link<EnergyStoragePromoItem> _promoItem;
    // One for each place of the storage.
    std::vector<Engine::Link<Engine::Object>> _places;

    // Latest parcel first. The rows belong to the pool. A taken parcel's row stays here with its
    // button off until the next Rebuild, so there can be more rows than the count shows.
    std::vector<EnergyStorageListItem*> _rows;
    VisitReporter _visits;
    // Since the page was opened.
    int _sessionEnergyRestored = 0;
};

}  // namespace Game::UI
