/*
 * Reads a product list into PremiumProduct records and writes it back, one object per product.
 * Products of type pack carry only the common members; the others add energy hours, a label and up
 * to three optional counts, which become entries in Bonuses and Boosters. ReadProduct and
 * WriteProduct mirror each other in keys and in this split, so a change to one needs its
 * counterpart in the other.
 */
#include "game/persistence/remote/RemoteStoreSettings.h"

#include <algorithm>

#include "engine/fields/EnumNames.h"
#include "game/persistence/remote/JsonReading.h"

namespace Game::Managers::RemoteSettingsManager {
namespace {

using namespace RemoteDocuments;
using BonusManager::BonusType;
using BoosterManager::BoosterType;
using Systems::PremiumMarket::PremiumProduct;
using Systems::PremiumMarket::PremiumProductType;

constexpr std::size_t mostProducts = 100;

PremiumProduct ReadProduct(const Json& json) {
    PremiumProduct product;
    product.Type = ToEnum<PremiumProductType>(Member(json, "type"), LetterCase::Any);
    product.Id = ToText(Member(json, "product_id"));
    product.Coins = ToCount(Member(json, "coins"));
    product.Price = ToIntFrom(0, Member(json, "price"));
    // Derived from the price, 25 giving the text 25, and therefore not written by WriteProduct.
    product.PriceTitle = std::to_string(product.Price);
    product.Sprite = ToText(Member(json, "sprite"));
    // A pack keeps the defaults of the fields below.
    if (product.Type == PremiumProductType::pack) return product;

    product.EnergyHours = ToHours(Member(json, "hours_infinity_energy"));
    product.Label = ToText(Member(json, "label"));
    const auto& hammers = Member(json, "hammers");
    // Null means the product has no such part, so no entry is added, not even one with a count of
    // 0. The two boosts below work alike.
    if (!hammers.is_null()) product.Bonuses.push_back({BonusType::MultifunctionalHammer, ToCount(hammers)});
    const auto& speed = Member(json, "speed_boost");
    if (!speed.is_null()) product.Boosters.push_back({BoosterType::Acceleration, ToCount(speed)});
    const auto& resources = Member(json, "resources_boost");
    if (!resources.is_null()) product.Boosters.push_back({BoosterType::StartPack, ToCount(resources)});
    return product;
}

// The count of the first part of that type, if there is one.
void WriteCount(Json& json, const char* name, const auto& parts, auto type) {
    for (const auto& part : parts) {
        // Bonuses and boosters name their type field differently. The choice is made while
        // compiling, as the first branch would not compile for boosters.
        if constexpr (requires { part.BonusType == type; }) {
            if (part.BonusType != type) continue;
        } else {
            if (part.BoosterType != type) continue;
        }
        // Without a match this is never reached and the member is left out, which is how an absent
        // part is stored.
        json[name] = part.Count;
        return;
    }
}

Json WriteProduct(const PremiumProduct& product) {
    Json json;
    json["type"] = Engine::EnumToText(product.Type);
    json["product_id"] = product.Id;
    json["coins"] = product.Coins;
    if (product.Type == PremiumProductType::pack) {
        json["price"] = product.Price;
        json["sprite"] = product.Sprite;
        return json;
    }
    json["hours_infinity_energy"] = product.EnergyHours;
    json["price"] = product.Price;
    json["sprite"] = product.Sprite;
    WriteCount(json, "hammers", product.Bonuses, BonusType::MultifunctionalHammer);
    WriteCount(json, "speed_boost", product.Boosters, BoosterType::Acceleration);
    WriteCount(json, "resources_boost", product.Boosters, BoosterType::StartPack);
    if (!product.Label.empty()) json["label"] = product.Label;
    return json;
}

}  // namespace

RemoteStoreSettings RemoteStoreSettings::FromJson(const Json& root) {
    // Anything else would empty the shop.
    if (!root.is_object()) throw DocumentError("Expected an object");
    RemoteStoreSettings settings;
    // The first broken product throws and the whole list is dropped, not just that product.
    for (const auto& product : ToArray(Member(root, "products"), mostProducts))
        settings.Products.push_back(ReadProduct(product));
    settings.Version = ToText(Member(root, "_v"));
    return settings;
}

std::string RemoteStoreSettings::ToJson() const {
    auto products = Json::array();
    for (const auto& product : Products) products.push_back(WriteProduct(product));
    return Json{{"_v", Version}, {"products", std::move(products)}}.dump(0);
}

}  // namespace Game::Managers::RemoteSettingsManager
