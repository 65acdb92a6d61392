#include "engine/data/Preferences.h"

#include <nlohmann/json.hpp>
#include <system_error>
#include <utility>

#include "engine/base/Log.h"
#include "engine/data/Files.h"

namespace Engine {

Preferences::Preferences(std::filesystem::path file) : _file(std::move(file)) {
    Load();
}

bool Preferences::Has(std::string_view key) const {
    return _entries.find(key) != _entries.end();
}

std::string Preferences::GetText(std::string_view key, std::string_view fallback) const {
    const auto entry = _entries.find(key);
    return entry != _entries.end() ? entry->second : std::string(fallback);
}

void Preferences::SetText(std::string_view key, std::string_view text) {
    const auto [entry, isNew] = _entries.try_emplace(std::string(key), text);
    if (!isNew && entry->second == text) return;
    entry->second = text;
    _changed = true;
}

void Preferences::Delete(std::string_view key) {
    const auto entry = _entries.find(key);
    if (entry == _entries.end()) return;
    _entries.erase(entry);
    _changed = true;
}

bool Preferences::Flush() {
    if (!_changed) return true;
    if (_fileIsDamaged && !KeepDamagedFile()) return false;
    const nlohmann::json document = _entries;
    // A text that is no UTF-8 loses its bad bytes, not the whole store.
    const auto onBadText = nlohmann::json::error_handler_t::replace;
    if (!Files::Write(_file, document.dump(1, ' ', false, onBadText))) return false;
    _changed = false;
    return true;
}

void Preferences::Load() {
    std::error_code error;
    if (std::filesystem::status(_file, error).type() == std::filesystem::file_type::not_found) return;
    try {
        _entries = nlohmann::json::parse(Files::Read(_file).value()).get<decltype(_entries)>();
    } catch (const std::exception& problem) {
        Log::Error("The preferences in {} are damaged: {}", _file.string(), problem.what());
        _entries.clear();
        _fileIsDamaged = true;
        KeepDamagedFile();
    }
}

bool Preferences::KeepDamagedFile() {
    std::filesystem::path aside;
    std::error_code error;
    for (int i = 1; aside.empty() || std::filesystem::exists(aside, error); ++i) {
        aside = _file.string() + ".damaged" + std::to_string(i);
    }
    std::filesystem::rename(_file, aside, error);
    if (error) {
        Log::Error("Cannot move {} aside: {}", _file.string(), error.message());
        return false;
    }
    Log::Warning("The damaged preferences are kept as {}", aside.string());
    _fileIsDamaged = false;
    return true;
}

}  // namespace Engine
