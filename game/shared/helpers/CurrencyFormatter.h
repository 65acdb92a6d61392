#pragma once

#include <string>
#include <string_view>

namespace Game::CurrencyFormatter {

// A price as it is written where the currency is used: 4.5 and "USD" give "$4.50". `currency` is an ISO 4217
// code in upper or lower case; the price in one that is not known has two decimals and no symbol.
std::string FormatCurrency(double amount, std::string_view currency);

}  // namespace Game::CurrencyFormatter
