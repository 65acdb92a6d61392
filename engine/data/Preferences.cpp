#include "engine/data/Preferences.h"

#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <system_error>
#include <utility>

#include "engine/base/Log.h"
#include "engine/data/Encoding.h"
#include "engine/data/Files.h"

namespace Engine {
namespace {

constexpr std::size_t digestLength = 32;

// The digest follows on a line of its own.
std::string Seal(std::string text) {
    const std::string digest = ToHex(Md5(text));
    return std::move(text) + '\n' + digest;
}

// Files of earlier versions have no digest.
std::string_view Unseal(std::string_view file) {
    const auto end = file.rfind('\n');
    if (end == file.npos || file.size() - end - 1 != digestLength) return file;
    const std::string_view text = file.substr(0, end);
    if (ToHex(Md5(text)) != file.substr(end + 1)) throw std::runtime_error("the digest is another");
    return text;
}

// False if there is none. Whoever may not read his progress would begin anew, and write over it.
bool Exists(const std::filesystem::path& file) {
    if (::access(file.c_str(), R_OK) == 0) return true;
    if (errno == ENOENT) return false;
    throw std::runtime_error("Cannot read the progress in " + file.string() + ": " + std::strerror(errno) +
                             ". It stays as it is.");
}

}  // namespace

Preferences::Preferences(std::filesystem::path file)
    : _file(std::move(file)), _previous(_file.string() + ".previous") {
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
    if (!Files::Write(_file, Seal(document.dump(1, ' ', false, onBadText)), _previous)) return false;
    _changed = false;
    return true;
}

void Preferences::Load() {
    if (!Exists(_file)) return ReturnToPrevious();
    try {
        _entries = Read(_file);
    } catch (const std::exception& problem) {
        Log::Error("The preferences in {} are damaged: {}", _file.string(), problem.what());
        _fileIsDamaged = true;
        KeepDamagedFile();
        ReturnToPrevious();
    }
}

Preferences::Entries Preferences::Read(const std::filesystem::path& file) {
    const auto bytes = Files::Read(file);
    if (!bytes) throw std::runtime_error("it cannot be read to its end");
    return nlohmann::json::parse(Unseal(*bytes)).get<Entries>();
}

void Preferences::ReturnToPrevious() {
    if (!Exists(_previous)) return;
    try {
        _entries = Read(_previous);
        Log::Warning("The preferences are those of {}.", _previous.string());
    } catch (const std::exception& problem) {
        Log::Error("The preferences in {} are damaged as well: {}", _previous.string(), problem.what());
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
