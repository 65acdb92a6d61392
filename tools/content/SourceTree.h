#pragma once

#include <filesystem>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>
#include <vector>

namespace Content {

// The folder that designers edit. Files go by their path below it, such as "scenes/menu.json", everywhere and
// in every message.
class SourceTree final {
public:
    explicit SourceTree(std::filesystem::path root) : _root(std::move(root)) {}

    bool Has(const std::string& file) const;
    // Throws ContentError when it cannot be read.
    std::string Read(const std::string& file) const;
    nlohmann::ordered_json ReadJson(const std::string& file) const;
    // By name; hidden ones are left out. An empty `extension` finds every file.
    std::vector<std::string> FilesBelow(const std::string& folder, std::string_view extension) const;
    std::vector<std::string> FoldersIn(const std::string& folder) const;

private:
    std::filesystem::path _root;
};

}  // namespace Content
