/*
 * Writes a price in the manner of its currency, using a fixed table of symbols, separators and
 * digit groups. FormatCurrency looks up the row, rounds the amount to the row's decimals, has
 * Group separate the whole part, and puts the result into the row's pattern. The sign is kept
 * apart until the end.
 */
#include "game/shared/helpers/CurrencyFormatter.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>

namespace Game::CurrencyFormatter {

namespace {

// Keeps a price on one line.
constexpr std::string_view blank = "\u00A0";
constexpr std::string_view narrowBlank = "\u202F";

struct Culture {
    // In upper case, since FindCulture raises only the caller's letters.
    std::string_view currency;
    // Around "{}", the number.
    std::string_view pattern;
    // With 0 the number has no fraction, and the decimal separator goes unused.
    int decimals;
    std::string_view decimalSeparator;
    std::string_view groupSeparator;
    // Digits in each group above the lowest.
    std::size_t groupSize = 3;
};

// Each pattern holds exactly one "{}", as it is used as a format string with one argument. Only
// INR sets its own group size.
constexpr Culture cultures[] = {
    {"AED", "AED\u00A0{}", 2, ".", ","},  {"ARS", "$\u00A0{}", 2, ",", "."},
    {"AUD", "${}", 2, ".", ","},          {"BGN", "{}\u00A0лв.", 2, ",", blank},
    {"BRL", "R$\u00A0{}", 2, ",", "."},   {"BYN", "{}\u00A0Br", 2, ",", blank},
    {"CAD", "${}", 2, ".", ","},          {"CHF", "CHF\u00A0{}", 2, ".", "’"},
    {"CLP", "${}", 0, ",", "."},          {"CNY", "¥{}", 2, ".", ","},
    {"COP", "$\u00A0{}", 2, ",", "."},    {"CZK", "{}\u00A0Kč", 2, ",", blank},
    {"DKK", "{}\u00A0kr.", 2, ",", "."},  {"EGP", "EGP\u00A0{}", 2, ".", ","},
    {"EUR", "{}\u00A0€", 2, ",", "."},    {"GBP", "£{}", 2, ".", ","},
    {"HKD", "HK${}", 2, ".", ","},        {"HUF", "{}\u00A0Ft", 2, ",", blank},
    {"IDR", "Rp\u00A0{}", 2, ",", "."},   {"ILS", "{}\u00A0₪", 2, ".", ","},
    {"INR", "₹{}", 2, ".", ",", 2},       {"JPY", "¥{}", 0, ".", ","},
    {"KRW", "₩{}", 0, ".", ","},          {"KZT", "{}\u00A0₸", 2, ",", blank},
    {"MXN", "${}", 2, ".", ","},          {"MYR", "RM\u00A0{}", 2, ".", ","},
    {"NOK", "{}\u00A0kr", 2, ",", blank}, {"NZD", "${}", 2, ".", ","},
    {"PEN", "S/\u00A0{}", 2, ".", ","},   {"PHP", "₱{}", 2, ".", ","},
    {"PLN", "{}\u00A0zł", 2, ",", blank}, {"RON", "{}\u00A0RON", 2, ",", "."},
    {"RSD", "{}\u00A0RSD", 2, ",", "."},  {"RUB", "{}\u00A0₽", 2, ",", blank},
    {"SAR", "SAR\u00A0{}", 2, ".", ","},  {"SEK", "{}\u00A0kr", 2, ",", blank},
    {"SGD", "${}", 2, ".", ","},          {"THB", "฿{}", 2, ".", ","},
    {"TRY", "₺{}", 2, ",", "."},          {"TWD", "${}", 2, ".", ","},
    {"UAH", "{}\u00A0₴", 2, ",", blank},  {"USD", "${}", 2, ".", ","},
    {"VND", "{}\u00A0₫", 0, ",", "."},    {"ZAR", "R\u00A0{}", 2, ",", narrowBlank},
};

const Culture* FindCulture(std::string_view currency) {
    // The second letter is the caller's. The cast is needed because toupper is undefined for
    // negative values, which a plain char can have.
    auto isSame = [](char a, char b) { return a == std::toupper(static_cast<unsigned char>(b)); };
    auto found = std::find_if(std::begin(cultures), std::end(cultures), [&](const Culture& culture) {
        // Compares the lengths as well, so "US" does not match "USD".
        return std::equal(culture.currency.begin(), culture.currency.end(), currency.begin(), currency.end(),
                          isSame);
    });
    return found == std::end(cultures) ? nullptr : found;
}

// Works from the right, so that an insertion never shifts the digits still to be grouped. For INR
// "1234567" becomes "1234,567" and then "12,34,567".
std::string Group(std::string digits, const Culture& culture) {
    std::size_t groupSize = 3;
    // Strictly greater, or "123" would get a separator in front.
    for (auto end = digits.size(); end > groupSize;) {
        end -= groupSize;
        digits.insert(end, culture.groupSeparator);
        groupSize = culture.groupSize;
    }
    return digits;
}

}  // namespace

std::string FormatCurrency(double amount, std::string_view currency) {
    auto culture = FindCulture(currency);
    if (!culture) return fmt::format("{:.2f}", amount);

    // Without its sign, so that a minus is neither counted as a digit nor put behind the symbol:
    // -4.5 in USD gives "-$4.50".
    auto number = fmt::format("{:.{}f}", std::abs(amount), culture->decimals);
    // A currency without decimals has no point; the whole number is the integer part then.
    auto point = std::min(number.find('.'), number.size());
    auto text = Group(number.substr(0, point), *culture);
    // For 1234.5 in EUR, "1.234" is followed by "," and the "50" behind the point.
    if (point < number.size()) text.append(culture->decimalSeparator).append(number, point + 1);
    return (amount < 0 ? "-" : "") + fmt::format(fmt::runtime(culture->pattern), text);
}

}  // namespace Game::CurrencyFormatter
