#pragma once

#include "engine/container/Hooks.h"
#include "engine/scene/Link.h"
#include "game/persistence/Forward.h"
#include "game/rewards/Forward.h"
#include "game/shop/Forward.h"
#include "game/windows/VisitReporter.h"
#include "game/windows/tabs/TabWindow.h"

namespace Game::UI {

class MarketShelf;

// The shop as a page of the menu. It takes its place there when it is opened for the first time; none of the
// menu's buttons leads to it.
class PremiumMarketTabWindow final : public TabWindow, public Engine::IInitializable {
public:
    void Construct(const Systems::PremiumMarket::PremiumMarket& premiumMarket,
                   const Managers::SaveManager::ISaveManager& saveManager, Engine::SignalBus& signalBus,
                   const Engine::Clock& clock, Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics);
    void Fields(Engine::FieldVisitor& visit) override;
    void Initialize() override;
    void Show() override;
    void Hide() override;

private:
    void ChangePrices();

    const Systems::PremiumMarket::PremiumMarket* _premiumMarket = nullptr;
    const Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    VisitReporter _visits;
    Engine::Link<MarketShelf> _shelf;
    Engine::Link<PremiumMarketTabController> _tabs;
};

}  // namespace Game::UI
