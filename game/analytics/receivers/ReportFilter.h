/*
 * Keeps one flag for each alternative of AnyReport, in the variant's order, so that a check is a
 * lookup by index.
 */
#pragma once

#include <array>
#include <type_traits>
#include <variant>

#include "game/core/Reports.h"

namespace Game::Systems::AnalyticsSystem {

// Which kinds of reports somebody takes.
class ReportFilter final {
public:
    static constexpr ReportFilter All() {
        ReportFilter filter;
        filter._accepts.fill(true);
        return filter;
    }
    template <class... Reports>
    static constexpr ReportFilter Only() {
        // The null pointer is never read; it only lets the lambda deduce the alternatives as
        // Kinds. Only<SetUserId> sets the flag at index 3, the place of SetUserId in AnyReport.
        return []<class... Kinds>(std::variant<Kinds...>*) {
            ReportFilter filter;
            filter._accepts = {IsAmong<Kinds, Reports...>()...};
            return filter;
        }(static_cast<AnyReport*>(nullptr));
    }

    constexpr bool Accepts(const AnyReport& report) const { return _accepts[report.index()]; }

private:
    template <class Kind, class... Reports>
    static constexpr bool IsAmong() {
        return (std::is_same_v<Kind, Reports> || ...);
    }

    std::array<bool, std::variant_size_v<AnyReport>> _accepts{};
};

}  // namespace Game::Systems::AnalyticsSystem
