/*
 * Turns the server's sale list into checked offers, picks the one a player gets next, and makes a
 * running sale of it. FromText reads the entire list before it checks it, and one bad offer
 * rejects them all. FindNext then weighs the offers against the player and the sales already
 * started, and Start copies the chosen one into a Sale. The time comes from the caller, and
 * FindNext's result points into Sales, so it holds only while that list stays unchanged.
 */
#include "game/rewards/market/SaleArray.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

#include "game/persistence/remote/JsonReading.h"

namespace Game::Managers::SaleManager {

using namespace RemoteDocuments;
using BonusManager::BonusType;
using BoosterManager::BoosterType;

namespace {

// "dd-MM-yyyy", and nothing else.
std::optional<DateTime> ReadDate(const std::string& text) {
    if (text.size() != 10 || text[2] != '-' || text[5] != '-') return std::nullopt;
    // Gives 0 unless the whole field is digits: "1a" stops early, and "-5" fails because the value
    // is unsigned.
    const auto number = [&](std::size_t start, std::size_t length) {
        const char* begin = text.data() + start;
        unsigned value = 0;
        const auto [end, error] = std::from_chars(begin, begin + length, value);
        return error == std::errc() && end == begin + length ? value : 0;
    };
    const std::chrono::year_month_day date{std::chrono::year(static_cast<int>(number(6, 4))),
                                           std::chrono::month(number(3, 2)), std::chrono::day(number(0, 2))};
    // ok() refuses day 0, month 0 and days such as 31-02, but year 0 is a valid year to chrono and
    // needs its own test.
    if (!date.ok() || date.year() == std::chrono::year(0)) return std::nullopt;
    return DateTime(std::chrono::sys_days(date));
}

// Judges nothing itself: a date that cannot be read stays empty, and IsValid refuses the offer
// later.
SaleConfig ReadSale(const Json& json) {
    SaleConfig sale;
    sale.ProductId = ToText(Member(json, "product_id"));
    sale.SaleId = ToText(Member(json, "sale_id"));
    sale.Date = ReadDate(ToText(Member(json, "date")));
    sale.EndDate = ReadDate(ToText(Member(json, "end_date")));
    sale.Discount = ToInt(Member(json, "discount"));
    sale.Sprite = ToText(Member(json, "sprite"));
    sale.HoursTimeout = ToInt(Member(json, "hours_timeout"));
    sale.MinLevel = ToInt(Member(json, "min_level"));
    sale.Coins = ToCount(Member(json, "coins"));
    sale.HoursInfinityEnergy = ToHours(Member(json, "hours_infinity_energy"));
    sale.Hammers = ToCount(Member(json, "hammers"));
    sale.ResourcesBoost = ToCount(Member(json, "resources_boost"));
    sale.SpeedBoost = ToCount(Member(json, "speed_boost"));
    sale.NonPayersOnly = ToInt(Member(json, "non_payers_only"));
    sale.Price = ToInt(Member(json, "price"));
    return sale;
}

// A year. The end of a longer one may be no time at all.
constexpr int longestSale = 366 * 24;
constexpr std::size_t mostSales = 100;

}  // namespace

// Coins are the only goods an offer must have; the other counts may be 0. An offer that ends
// before it begins passes here, but IsRunning is false for it at any time.
bool SaleConfig::IsValid() const {
    return Date && EndDate && HoursTimeout >= 1 && HoursTimeout <= longestSale && !ProductId.empty() &&
           Coins >= 1 && !SaleId.empty() && MinLevel > 0 && Discount > 0 && !Sprite.empty();
}

// EndDate only limits when a sale may start. One of 24 hours that is started an hour before
// EndDate still gets its full 24 hours.
Sale SaleConfig::Start(DateTime now) const {
    Sale sale;
    sale.Id = ProductId;
    sale.SaleId = SaleId;
    sale.StartDate = now;
    sale.TimeDuration = std::chrono::hours(HoursTimeout);
    sale.UnlockLevel = MinLevel;
    sale.Sprite = Sprite;
    sale.EnergyHours = HoursInfinityEnergy;
    sale.Coins = Coins;
    sale.Bonuses = {{BonusType::MultifunctionalHammer, Hammers}};
    sale.Boosters = {{BoosterType::StartPack, ResourcesBoost}, {BoosterType::Acceleration, SpeedBoost}};
    sale.Discount = Discount;
    sale.NonPayersOnly = NonPayersOnly == 1;
    sale.Price = Price;
    sale.PriceTitle = std::to_string(Price);
    return sale;
}

const SaleConfig* SaleArray::FindNext(const SaleCustomer& customer,
                                      const std::vector<std::shared_ptr<Sale>>& started, DateTime now) const {
    // Sold and finished sales count too. With none started it stays 0, below the least valid
    // MinLevel of 1.
    int latestLevel = 0;
    for (auto& sale : started) latestLevel = std::max(latestLevel, sale->UnlockLevel);
    std::vector<const SaleConfig*> candidates;
    for (auto& config : Sales) {
        // Level counts from 0 and MinLevel from 1, so an offer for level 5 is open from Level 4. A
        // player who once paid 5 gets no offer priced 5, only dearer ones.
        const bool isForCustomer = customer.MaximumPay < static_cast<float>(config.Price) &&
                                   (!customer.HasPaid || config.NonPayersOnly == 0) &&
                                   customer.Level >= config.MinLevel - 1;
        if (isForCustomer && config.MinLevel > latestLevel && config.IsRunning(now))
            candidates.push_back(&config);
    }
    const SaleConfig* next = nullptr;
    // The level is settled before started campaigns are left out, so if nothing new is left on it
    // the result is null and no lower level is tried. Without candidates this is the end iterator,
    // but then the loop that reads it does not run.
    const auto highest = std::ranges::max_element(candidates, {}, &SaleConfig::MinLevel);
    for (auto* config : candidates) {
        const bool isNew =
            std::ranges::none_of(started, [&](auto& sale) { return sale->SaleId == config->SaleId; });
        if (config->MinLevel != (*highest)->MinLevel || !isNew) continue;
        // Of equal prices the earlier offer stays: 3, 2, 2 gives the first 2.
        if (!next || config->Price < next->Price) next = config;
    }
    return next;
}

SaleArray SaleArray::FromText(const std::string& text) {
    const auto root = Parse(text);
    if (!Member(root, "sales").is_array()) throw DocumentError("There is no list of sales");
    SaleArray array;
    for (auto& json : ToArray(Member(root, "sales"), mostSales)) array.Sales.push_back(ReadSale(json));
    const auto bad = std::ranges::find_if_not(array.Sales, &SaleConfig::IsValid);
    if (bad != array.Sales.end())
        throw DocumentError(fmt::format("The sale \"{}\" is not valid", bad->SaleId));
    return array;
}

}  // namespace Game::Managers::SaleManager
