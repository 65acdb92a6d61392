/*
 * Shows a popup about missing coins and leads on to the shop from its OK. Show asks for the
 * picture, ShowPopup runs when it has come, and LeadToShop runs on OK. The callbacks hold this
 * object, so it has to outlive them.
 */
#include "game/shop/NoCoinsOffer.h"

#include "game/core/localization/LocalizationSystem.h"
#include "game/level/IUIIconLocator.h"
#include "game/shop/PremiumMarketFullWindow.h"
#include "game/shop/PremiumMarketWindow.h"
#include "game/windows/GenericPopupWindow.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

void NoCoinsOffer::Show() {
    // The popup waits for the icon; the token ties that wait to this object's lifetime.
    _iconLocator.GetIconToStringAsync("ChiefNoGems", _lifetime.GetToken(),
                                      [this](auto chief) { ShowPopup(std::move(chief)); });
}

void NoCoinsOffer::ShowPopup(Engine::SpritePtr chief) {
    auto& texts = _localizationSystem;
    _windowManager.Show<GenericPopupWindow>({
        .HeaderText = texts._("ui.popup.nogems.header"_text),
        .MessageText = texts._("ui.popup.nogems.text"_text),
        .OkText = texts._("ui.popup.nogems.ok"_text),
        .ScreenType = Systems::AnalyticsSystem::EScreenType::NoGemsPopup,
        .Sprite = std::move(chief),
        .OkCallback = [this] { LeadToShop(); },
    });
}

void NoCoinsOffer::LeadToShop() {
    // He may be in it already.
    auto& shop = _windowManager.GetWindow<PremiumMarketFullWindow>();
    // Turning to the coins in the open shop avoids putting a second shop window over it.
    if (shop.IsShowing()) return shop.ShowCoins();
    _windowManager.Show<PremiumMarketWindow>();
}

}  // namespace Game::UI
