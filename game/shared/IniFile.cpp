/*
 * Reads configuration text line by line into sections of keys and values. Parse strips line ends
 * and indentation, and ReadLine decides what each line is. The section opened last is carried from
 * line to line through a pointer, which stays valid because a map does not move its entries when
 * it grows.
 */
#include "game/shared/IniFile.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "game/shared/StringExtensions.h"

namespace Game::Systems {

bool IgnoreCase::operator()(std::string_view a, std::string_view b) const {
    return std::lexicographical_compare(a.begin(), a.end(), b.begin(), b.end(), [&](char x, char y) {
        return Engine::ToLower(x) < Engine::ToLower(y);
    });
}

IniFile IniFile::Parse(std::string_view text) {
    IniFile file;
    Section* section = nullptr;
    for (auto line : StringExtensions::Split(text, '\n')) {
        if (line.ends_with('\r')) line.remove_suffix(1);
        file.ReadLine(StringExtensions::TrimStart(line), section);
    }
    return file;
}

void IniFile::ReadLine(std::string_view line, Section*& section) {
    if (line.empty() || line.front() == ';') return;
    if (line.front() == '[') {
        auto end = line.find(']');
        // A header that is never closed leaves the section before it current.
        if (end == std::string_view::npos) return;
        section = &GetSection(StringExtensions::Trim(line.substr(1, end - 1)));
        section->clear();
        return;
    }
    // The key is trimmed but the value is not: "a = 1" stores " 1" under "a".
    auto equals = line.find('=');
    if (!section || equals == 0 || equals == std::string_view::npos) return;
    (*section)[std::string(StringExtensions::Trim(line.substr(0, equals)))] = line.substr(equals + 1);
}

// Looks first by the view, so a string is made only for a new name.
IniFile::Section& IniFile::GetSection(std::string_view name) {
    auto found = _sections.find(name);
    return found != _sections.end() ? found->second : _sections[std::string(name)];
}

}  // namespace Game::Systems
