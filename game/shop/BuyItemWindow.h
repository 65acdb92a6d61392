#pragma once

#include <string>
#include <string_view>

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/level/Forward.h"
#include "game/rewards/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::Rewards {
enum class ERewardKind : int;
}

namespace Game::UI {

// Sells something that helps in a level, for coins. Who has too few is led to the shop.
class BuyItemWindow : public StandardWindow {
public:
    void Construct(WindowManager& windowManager, Managers::CoinMarket::CoinMarket& coinMarket,
                   Rewards::RewardGiver& giver, IUIIconLocator& iconLocator,
                   Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;

protected:
    // What is sold, and under which keys its texts stand.
    struct Offer {
        std::string_view TextPrefix;
        // Of the bonus or booster.
        std::string_view TypeName;
        int Count = 0;
        int Price = 0;
    };
    virtual Offer GetOffer() const = 0;
    virtual Systems::AnalyticsSystem::EScreenType GetScreenType() const = 0;
    virtual Rewards::ERewardKind GetRewardKind() const = 0;
    // Takes the coins; false if there are too few.
    virtual bool Pay() = 0;
    virtual void OnCancelClick() { Close(); }

    Managers::CoinMarket::CoinMarket& GetMarket() const { return *_coinMarket; }

private:
    void Localize();
    void OnBuyClick();

    WindowManager* _windowManager = nullptr;
    Managers::CoinMarket::CoinMarket* _coinMarket = nullptr;
    Rewards::RewardGiver* _giver = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    Systems::LocalizationSystem* _localizationSystem = nullptr;

    Engine::Link<Engine::Label> _headerText;
    Engine::Link<Engine::Label> _countText;
    Engine::Link<Engine::Label> _priceText;
    Engine::Link<Engine::Label> _descriptionText;
    Engine::Link<Engine::Label> _labelText;
    Engine::Link<Engine::UiImage> _icon;
    Engine::Link<Engine::Button> _buyButton;
    Engine::Link<Engine::Button> _cancelButton;
};

}  // namespace Game::UI
