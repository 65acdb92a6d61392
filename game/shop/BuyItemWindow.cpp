/*
 * Runs the sale of an item for coins, with the goods, the price and the payment left to
 * subclasses. Show fills in the offer, and a buy click calls Pay, then gives the goods or opens
 * the shop, and closes the window in both cases. GetOffer is asked afresh each time, so its
 * answers have to agree between showing and buying.
 */
#include "game/shop/BuyItemWindow.h"

#include <fmt/format.h>

#include "engine/base/Text.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/level/IUIIconLocator.h"
#include "game/rewards/RewardGiver.h"
#include "game/shop/PremiumMarketWindow.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

BRENNVALE_COMPONENT(BuyItemWindow, StandardWindow);

void BuyItemWindow::Construct(WindowManager& windowManager, Managers::CoinMarket::CoinMarket& coinMarket,
                              Rewards::RewardGiver& giver, IUIIconLocator& iconLocator,
                              Systems::LocalizationSystem& localizationSystem) {
    _windowManager = &windowManager;
    _coinMarket = &coinMarket;
    _giver = &giver;
    _iconLocator = &iconLocator;
    _localizationSystem = &localizationSystem;
    Register(windowManager);
    // Reads the links, so Fields must have filled them before Construct runs.
    OnClick(_buyButton.Get(), [this] { OnBuyClick(); });
    OnClick(_cancelButton.Get(), [this] { OnCancelClick(); });
    // From here on Localize can run even before the first Show, so GetOffer has to answer by then.
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &BuyItemWindow::Localize);
}

void BuyItemWindow::Fields(Engine::FieldVisitor& visit) {
    visit("HeaderText", _headerText)("CountText", _countText)("PriceText", _priceText)(
        "DescriptionText", _descriptionText)("LabelText", _labelText)("Icon", _icon)("BuyButton", _buyButton)(
        "CancelButton", _cancelButton);
}

void BuyItemWindow::Localize() {
    const auto offer = GetOffer();
    const auto text = [&](std::string_view key) {
        return _localizationSystem->_(Engine::TextKey(fmt::format("{}{}", offer.TextPrefix, key)));
    };
    // Text keys take the type in lower case, the icon key in Show takes it as it stands: "Bomb"
    // gives "description.bomb" but "BombMarket".
    const auto type = Engine::ToLower(offer.TypeName);
    _headerText->SetText(text("header"));
    _descriptionText->SetText(text("description." + type));
    _labelText->SetText(text("label." + type));
}

void BuyItemWindow::Show() {
    const auto offer = GetOffer();
    _countText->SetText(fmt::format("x{}", offer.Count));
    _priceText->SetText(std::to_string(offer.Price));
    // The sprite may come after the window is up; the token ties the request to the window's
    // lifetime.
    _iconLocator->GetIconToStringAsync(fmt::format("{}Market", offer.TypeName), GetLifetime().GetToken(),
                                       [this](auto sprite) { _icon->SetSprite(std::move(sprite)); });
    Localize();
    BeginVisit(GetScreenType());
    StandardWindow::Show();
}

void BuyItemWindow::OnBuyClick() {
    // A second click during the closing would pay again.
    if (IsClosing()) return;
    if (Pay()) {
        _giver->Give({{GetRewardKind(), GetOffer().Count}}, {});
    } else {
        // Before this one closes, so that a level stays paused.
        _windowManager->Show<PremiumMarketWindow>();
    }
    Close();
}

}  // namespace Game::UI
