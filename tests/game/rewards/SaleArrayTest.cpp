/*
 * Feeds sale offers to SaleArray as JSON text and checks which one a customer gets next. Offer
 * supplies members that the reader accepts, a test then overwrites or adds some, and Read wraps
 * the list under "sales". One test expects a single wrong member to make the whole text fail, the
 * other runs a table of customers and started sales through FindNext at one fixed time.
 */
#include "game/rewards/market/SaleArray.h"

#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include "game/persistence/remote/JsonReading.h"

namespace {

using namespace Game::Managers::SaleManager;
using Json = nlohmann::ordered_json;

// A fixed time inside the window from 01-03-2026 to 20-03-2026 that Offer writes, so the result
// does not depend on the clock.
const Game::DateTime today = std::chrono::sys_days(std::chrono::year(2026) / 3 / 10) + std::chrono::hours(9);

Json Offer(const std::string& id, int level, int price) {
    return {{"product_id", "p"}, {"sale_id", id},       {"date", "01-03-2026"}, {"end_date", "20-03-2026"},
            {"discount", 50},    {"sprite", "Bundle1"}, {"hours_timeout", 24},  {"min_level", level},
            {"coins", 100},      {"price", price}};
}

SaleArray Read(const std::vector<Json>& offers) {
    return SaleArray::FromText(Json{{"sales", offers}}.dump());
}

TEST(SaleArrayTest, OneBadOfferSpoilsTheFile) {
    for (auto& [member, value] : std::vector<std::pair<std::string, Json>>{{"date", "2026-03-01"},
                                                                           {"end_date", "31-02-2026"},
                                                                           {"end_date", ""},
                                                                           {"coins", 0},
                                                                           {"hammers", -1},
                                                                           {"speed_boost", 2'000'000'000},
                                                                           {"hours_infinity_energy", 600'000},
                                                                           {"discount", 0},
                                                                           {"min_level", 0},
                                                                           {"hours_timeout", 0},
                                                                           {"hours_timeout", 2'000'000'000},
                                                                           {"sprite", ""},
                                                                           {"product_id", nullptr},
                                                                           {"sale_id", ""}}) {
        auto bad = Offer("bad", 5, 5);
        // Replaces a member that Offer wrote or adds one that it leaves out, such as hammers.
        bad[member] = value;
        EXPECT_THROW(Read({Offer("good", 5, 5), bad}), Game::RemoteDocuments::DocumentError) << member;
    }
    EXPECT_THROW(SaleArray::FromText("{}"), Game::RemoteDocuments::DocumentError);
    EXPECT_TRUE(Read({}).Sales.empty());
}

TEST(SaleArrayTest, ChoosesForEachPlayer) {
    auto firstOnly = Offer("first", 10, 2);
    firstOnly["non_payers_only"] = 1;
    auto sameDay = Offer("same day", 10, 1);
    // This offer must not run at 09:00 on its end date: otherwise its price of 1 would beat the 2
    // of "first" for a customer who never paid.
    sameDay["end_date"] = sameDay["date"] = "10-03-2026";
    const auto sales = Read({Offer("far", 15, 5), Offer("ten", 10, 5), Offer("ten too", 10, 5),
                             Offer("dear", 10, 9), firstOnly, sameDay, Offer("five", 5, 5)});
    struct Case {
        SaleCustomer customer;
        std::vector<std::pair<std::string, int>> started;
        std::string next;
    };
    // An offer is in reach one level early: level 4 gets the offer for 5, level 3 gets none. The
    // cheapest one left is expected, and for a payer it must cost more than his maximum: 4.99
    // leads to 5, but 5 leads to 9. A started sale is not offered again, and one with unlock level
    // 10 rules out offers up to 10, so level 11 gets nothing and level 14 gets "far".
    for (auto& c : std::vector<Case>{{{3}, {}, ""},
                                     {{4}, {}, "five"},
                                     {{11}, {}, "first"},
                                     {{11, true, 4.99f}, {}, "ten"},
                                     {{11, true, 5}, {}, "dear"},
                                     {{11, true, 1}, {{"old", 5}}, "ten"},
                                     {{11, true, 1}, {{"ten", 5}}, "ten too"},
                                     {{11}, {{"old", 10}}, ""},
                                     {{14}, {{"old", 10}}, "far"}}) {
        std::vector<std::shared_ptr<Sale>> started;
        for (auto& [id, level] : c.started) {
            started.push_back(std::make_shared<Sale>());
            started.back()->SaleId = id;
            started.back()->UnlockLevel = level;
        }
        const auto* next = sales.FindNext(c.customer, started, today);
        EXPECT_EQ(next ? next->SaleId : "", c.next) << c.customer.Level << " " << c.customer.MaximumPay;
    }
}

}  // namespace
