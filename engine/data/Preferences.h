#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>

namespace Engine {

// The device's store of text entries by key, where the game keeps its progress. One for the whole run, made
// before anything else of the game; main thread only. Changes live in memory until `Flush`, which replaces
// the file in one step: whatever happens, the device holds the last flushed state or the one under way,
// whole. A damaged file is moved aside and logged, and the store starts empty. Texts are UTF-8.
class Preferences final {
public:
    explicit Preferences(std::filesystem::path file);
    Preferences(const Preferences&) = delete;
    Preferences& operator=(const Preferences&) = delete;

    bool Has(std::string_view key) const;
    std::string GetText(std::string_view key, std::string_view fallback = {}) const;
    void SetText(std::string_view key, std::string_view text);
    void Delete(std::string_view key);

    // False when the device did not take the changes (a full disk, logged); they stay pending for the next
    // flush. Without changes nothing is written.
    bool Flush();

private:
    void Load();
    bool KeepDamagedFile();

    std::filesystem::path _file;
    std::map<std::string, std::string, std::less<>> _entries;
    bool _changed = false;
    bool _fileIsDamaged = false;
};

}  // namespace Engine
