#pragma once

#include <vector>

#include "engine/fields/Asset.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"
#include "game/shared/helpers/Timer.h"
#include "game/shop/MarketOffer.h"
#include "game/windows/StandardWindow.h"

namespace Game::Managers::SaveManager {
class ISaveManager;
}
namespace Game::Systems::PremiumMarket {
class PremiumMarket;
}

namespace Game::UI {

class PremiumMarketItem;

// The shop for real money. Its cards are there while it is open, and are made anew when the catalogue changes
// or something was bought. As long as it is open it keeps asking whether the network is there.
class BasePremiumMarketWindow : public StandardWindow {
public:
    void Construct(WindowManager& windowManager, const Systems::PremiumMarket::PremiumMarket& premiumMarket,
                   const Managers::SaveManager::ISaveManager& saveManager, const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    void Initialize() override;
    void Show() override;
    void Hide() override;
    void Update() override;
    void OnDisable() override { Clear(); }

protected:
    virtual MarketOffer ChooseOffer(const ProductList& products, const PayingHabit& habit) const = 0;
    // After the cards were made.
    virtual void OnCardsMade() {}

    // It goes when the cards are made anew.
    template <class Card>
    Card& AddCard(const Engine::Asset<Engine::ObjectTemplate>& source, Engine::Object& place) {
        auto& object = GetObject().GetWorld().Instantiate(*source, {.parent = &place});
        _cards.push_back(&object);
        return *object.Find<Card>();
    }
    const std::vector<PremiumMarketItem*>& GetBundleCards() const { return _bundleCards; }

private:
    void ChangePrices();
    void MakeCards();
    void Clear();
    PayingHabit GetHabit() const;

    const Systems::PremiumMarket::PremiumMarket* _premiumMarket = nullptr;
    const Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Engine::Clock* _clock = nullptr;
    std::vector<PremiumMarketItem*> _bundleCards;
    std::vector<Engine::Object*> _cards;
    Timer _networkTimer{10, Timer::endless};

    Engine::Link<Engine::Button> _closeButton;
    Engine::Link<Engine::Object> _bundlePlace;
    Engine::Link<Engine::Object> _packPlace;
    Engine::Asset<Engine::ObjectTemplate> _saleItem;
    Engine::Asset<Engine::ObjectTemplate> _packItem;
    Engine::Asset<Engine::ObjectTemplate> _item;
};

}  // namespace Game::UI
