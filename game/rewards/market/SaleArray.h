#pragma once

#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <vector>

#include "game/records/Sale.h"

namespace Game::Managers::SaleManager {

// An offer as the pack server's "sale.json" describes it.
struct SaleConfig {
    std::string ProductId;
    // Each campaign reaches a player once at most.
    std::string SaleId;
    // From the start of the one day to the start of the other; nothing if the file's text is no date.
    std::optional<DateTime> Date;
    std::optional<DateTime> EndDate;
    // Percent.
    int Discount = 0;
    std::string Sprite;
    int HoursTimeout = 0;
    // Counts from 1.
    int MinLevel = 0;
    int Coins = 0;
    int HoursInfinityEnergy = 0;
    int Hammers = 0;
    int ResourcesBoost = 0;
    int SpeedBoost = 0;
    int NonPayersOnly = 0;
    // In US dollars: for players who never paid that much at once.
    int Price = 0;

    bool IsValid() const;
    bool IsRunning(DateTime now) const { return Date < now && now < EndDate; }
    // The player gets it now.
    Sale Start(DateTime now) const;
};

// What decides which sale a player gets.
struct SaleCustomer {
    // Counts from 0.
    int Level = 0;
    bool HasPaid = false;
    // The most that he ever paid at once, in US dollars.
    float MaximumPay = 0;
};

struct SaleArray {
    std::vector<SaleConfig> Sales;

    // The cheapest of the highest level that the player has reached; levels only rise from sale to sale. Null
    // if there is none for him.
    const SaleConfig* FindNext(const SaleCustomer& customer,
                               const std::vector<std::shared_ptr<Sale>>& started, DateTime now) const;

    // Throws DocumentError for a file that is damaged, or if one of its offers is not valid.
    static SaleArray FromText(const std::string& text);
};

}  // namespace Game::Managers::SaleManager
