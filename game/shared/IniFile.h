#pragma once

#include <map>
#include <string>
#include <string_view>

namespace Game::Systems {

struct IgnoreCase {
    using is_transparent = void;
    bool operator()(std::string_view a, std::string_view b) const;
};

// A parsed configuration file: values by key in named sections. Upper and lower case are the same in both
// names.
//
//   ; a comment
//   [Section]
//   key=value
class IniFile final {
public:
    using Section = std::map<std::string, std::string, IgnoreCase>;

    // Lines that are none of the above, and values before the first section, are passed over. A section or a
    // key that comes again replaces the one before; a value is everything behind the first "=".
    static IniFile Parse(std::string_view text);

    // Made empty if it is not there.
    Section& GetSection(std::string_view name);

private:
    void ReadLine(std::string_view line, Section*& section);

    std::map<std::string, Section, IgnoreCase> _sections;
};

}  // namespace Game::Systems
