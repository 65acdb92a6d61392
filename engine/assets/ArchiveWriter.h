#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Makes a zip file in memory. The same entries always give the same bytes.
class ArchiveWriter final {
public:
    // Text is packed; pictures and sounds are packed already and stay as they are.
    void Add(std::string name, std::string bytes);
    // Throws std::runtime_error.
    std::string Finish() const;

private:
    struct Entry {
        std::string name;
        std::string bytes;
    };
    std::vector<Entry> _entries;
};

}  // namespace Engine
