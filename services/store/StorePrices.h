#pragma once

#include <map>
#include <string>

namespace Engine {
class FieldVisitor;
}

namespace Services {

// What the stand-in for the store asks: for each currency, by its ISO 4217 code, the price of each product.
struct StorePrices {
    using Prices = std::map<std::string, double, std::less<>>;
    std::map<std::string, Prices, std::less<>> Currencies;

    void Fields(Engine::FieldVisitor& visit);
};

}  // namespace Services
