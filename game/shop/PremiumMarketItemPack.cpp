/*
 * Adds to the coin card a tile for each other thing in the bundle, a header and a ribbon. The base
 * class drives it: SetProduct calls ShowContents, which rebuilds the tiles and shows or hides the
 * ribbon, then Localize, which writes the header and the ribbon's text, then UpdateItem, which
 * ends in LockToggle. Each override here calls the base version first.
 */
#include "game/shop/PremiumMarketItemPack.h"

#include <fmt/format.h>

#include "engine/fields/EnumNames.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/World.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/level/IUIIconLocator.h"
#include "game/records/PremiumProduct.h"
#include "game/shop/ProductTexts.h"

namespace Game::UI {

BRENNVALE_COMPONENT(PremiumMarketItemPack, PremiumMarketItem);

void PremiumMarketItemPack::Fields(Engine::FieldVisitor& visit) {
    PremiumMarketItem::Fields(visit);
    visit("TilePlace", _tilePlace)("Tile", _tile)("HeaderText", _headerText)("Label", _label)(
        "LabelText", _labelText)("LabelBack", _labelBack)("LockHeader", _lockHeader);
}

void PremiumMarketItemPack::ShowContents() {
    PremiumMarketItem::ShowContents();
    auto& product = GetProduct();
    // This runs again on a change of language, so without clearing, each tile would appear twice.
    ClearTiles();
    if (product.EnergyHours > 0) {
        AddTile("EnergyInfinity", ProductTexts::EnergyHours(GetTexts(), product.EnergyHours));
    }
    for (auto& booster : product.Boosters) {
        AddTile(std::string(Engine::EnumToText(booster.BoosterType)), fmt::format("X {}", booster.Count));
    }
    for (auto& bonus : product.Bonuses) {
        AddTile(std::string(Engine::EnumToText(bonus.BonusType)), fmt::format("X {}", bonus.Count));
    }
    for (auto* part : {_label.Get(), _labelBack.Get()}) {
        if (part) part->SetActive(!product.Label.empty());
    }
}

void PremiumMarketItemPack::ClearTiles() {
    // The list is emptied at once, so no pointer to a destroyed tile stays in it.
    for (auto* tile : std::exchange(_tiles, {})) {
        tile->SetActive(false);
        tile->Destroy();
    }
}

void PremiumMarketItemPack::AddTile(const std::string& icon, const std::string& text) {
    auto& tile = GetObject().GetWorld().Instantiate(*_tile, {.parent = _tilePlace.Get()});
    _tiles.push_back(&tile);
    tile.FindInChildren<Engine::Label>(true)->SetText(text);
    auto* image = tile.FindInChildren<Engine::UiImage>(true);
    // The token is the image's, not the card's: a tile can be destroyed while the card lives on,
    // and the callback holds a bare pointer to its image.
    GetIcons().GetIconToStringAsync(icon + "Market", image->GetLifetime().GetToken(),
                                    [image](auto sprite) { image->SetSprite(std::move(sprite)); });
}

void PremiumMarketItemPack::Localize() {
    PremiumMarketItem::Localize();
    auto& product = GetProduct();
    ShowHeader();
    if (!_labelText || product.Label.empty()) return;
    _labelText->SetText(GetTexts()._(Engine::TextKey("ui.market.label." + product.Label)));
}

void PremiumMarketItemPack::ShowHeader() {
    // An Id of "small" gives the key ui.market.product.small.
    _headerText->SetText(GetTexts()._(Engine::TextKey("ui.market.product." + GetProduct().Id)));
}

void PremiumMarketItemPack::LockToggle(bool isForSale) {
    PremiumMarketItem::LockToggle(isForSale);
    _lockHeader->SetActive(!isForSale);
}

}  // namespace Game::UI
