#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>

namespace Engine {

// The device's store of text entries by key, where the game keeps its progress. One for the whole run, made
// before anything else of the game; main thread only. Changes live in memory until `Flush`, which replaces
// the file in one step: whatever happens, the device holds the last flushed state or the one under way,
// whole. The state before that is kept beside it. The file ends with a digest, so that a single wrong bit is
// noticed: a damaged file is moved aside and logged, and the state before it takes its place, as it does for
// a file that is gone. Only without one the store starts empty. Texts are UTF-8.
class Preferences final {
public:
    // Throws std::runtime_error when the file is there and may not be read.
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
    using Entries = std::map<std::string, std::string, std::less<>>;

    void Load();
    // Throws for a file that is damaged or cannot be read.
    static Entries Read(const std::filesystem::path& file);
    bool KeepDamagedFile();
    void ReturnToPrevious();

    std::filesystem::path _file;
    std::filesystem::path _previous;
    Entries _entries;
    bool _changed = false;
    bool _fileIsDamaged = false;
};

}  // namespace Engine
