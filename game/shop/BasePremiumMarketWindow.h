#pragma once

#include "game/persistence/Forward.h"
#include "game/rewards/Forward.h"
#include "game/shared/helpers/Timer.h"
#include "game/shop/MarketShelf.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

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

protected:
    virtual MarketOffer ChooseOffer(const ProductList& products, const PayingHabit& habit) const = 0;
    // After the cards were made.
    virtual void OnCardsMade() {}

    MarketShelf& GetShelf() const { return *_shelf; }

private:
    void ChangePrices();
    void MakeCards();

    const Systems::PremiumMarket::PremiumMarket* _premiumMarket = nullptr;
    const Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Engine::Clock* _clock = nullptr;
    Timer _networkTimer{10, Timer::endless};

    Engine::Link<Engine::Button> _closeButton;
    Engine::Link<MarketShelf> _shelf;
};

}  // namespace Game::UI
