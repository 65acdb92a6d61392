#pragma once

#include <cstdint>

#include "game/core/Reports.h"

namespace Game::Systems::AnalyticsSystem {

// Which kinds of reports somebody takes.
class ReportFilter final {
public:
    static constexpr ReportFilter All() { return ReportFilter(~std::uint64_t(0)); }
    template <class... Reports>
    static constexpr ReportFilter Only() {
        return ReportFilter((Bit<Reports>(static_cast<AnyReport*>(nullptr)) | ...));
    }

    constexpr bool Accepts(const AnyReport& report) const { return _kinds >> report.index() & 1; }

private:
    static_assert(std::variant_size_v<AnyReport> <= 64);

    explicit constexpr ReportFilter(std::uint64_t kinds) : _kinds(kinds) {}
    // At the place that the kind has among all of them.
    template <class Report, class... Reports>
    static constexpr std::uint64_t Bit(std::variant<Reports...>*) {
        std::uint64_t bit = 1;
        [[maybe_unused]] const bool isFound =
            ((std::is_same_v<Report, Reports> || (bit <<= 1, false)) || ...);
        return bit;
    }

    std::uint64_t _kinds;
};

}  // namespace Game::Systems::AnalyticsSystem
