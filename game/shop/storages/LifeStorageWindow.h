/*
 * Declares the lives page, a tab window whose rows mirror the life storage. Construct stores the
 * collaborators and subscribes to updates of the storage, the language and the game access; the
 * handlers then work on the rows that the last Rebuild spawned.
 */
#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/economy/storages/StorageSignals.h"
#include "game/shop/storages/LifeStorageListItem.h"
#include "game/windows/VisitReporter.h"
#include "game/windows/tabs/TabWindow.h"

namespace Game::UI {

// The page with the lives that the player can use. It is there while levels cost lives.
class LifeStorageWindow final : public TabWindow, public Engine::IInitializable {
public:
    void Construct(TabsManager& tabsManager, Engine::SignalBus& signalBus,
                   Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics,
                   Managers::LifeStorageManager::LifeStorageManager& storage, LifeStorageListItem::Pool& pool,
                   const Managers::GameAccessManager::GameAccessManager& gameAccessManager,
                   const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    // Sets only the visibility; the rows wait for the first Show or for an added life.
    void Initialize() override { OnGameAccessChanged(); }
    void Show() override;
    void Hide() override;

private:
    using Lifes = std::vector<Managers::LifeStorageManager::LifeStorage>;

    // Replaces all rows, latest life first, and ends with SoftRebuild for buttons and count.
    void Rebuild(const Lifes& lifes);
    // One was taken; its row stays until the next visit.
    void SoftRebuild(const Lifes& lifes);
    void OnStorageUpdated(const Managers::LifeStorageManager::LifeStorageUpdatedSignal& signal);
    void OnGameAccessChanged();
    void Localize();

    Managers::LifeStorageManager::LifeStorageManager* _storage = nullptr;
    LifeStorageListItem::Pool* _pool = nullptr;
    const Managers::GameAccessManager::GameAccessManager* _gameAccessManager = nullptr;

    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Label> _countText;
    Engine::Link<Engine::Object> _emptyText;

    // Owned by the pool and valid until the next Rebuild. Rows of taken lives are still among
    // them.
    std::vector<LifeStorageListItem*> _rows;
    VisitReporter _visits;
};

}  // namespace Game::UI
