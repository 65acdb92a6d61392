/*
 * Picks settings out of indented "key: value" lines without a full parser for their format. Parse
 * filters the lines once, looks up each field by its key and lets the type of the field choose the
 * conversion. The environment is asked last, for an access key or secret key that is still empty
 * by then.
 */
#include "tools/publish/BuildManagerSettings.h"

#include <cstdlib>
#include <fstream>
#include <optional>
#include <string_view>
#include <vector>

namespace Publishing {
namespace {

constexpr std::string_view indentation = "  ";

std::vector<std::string> ReadLines(const std::filesystem::path& file) {
    std::vector<std::string> lines;
    std::ifstream stream(file);
    for (std::string line; std::getline(stream, line);) {
        if (!line.starts_with(indentation) || line.find("m_") != line.npos) continue;
        if (line.ends_with('\r')) line.pop_back();
        // Takes out pairs of spaces wherever they stand, so deeper indentation goes too.
        for (std::size_t at; (at = line.find(indentation)) != line.npos;) line.erase(at, indentation.size());
        lines.push_back(std::move(line));
    }
    return lines;
}

std::optional<std::string> FindValue(const std::vector<std::string>& lines, std::string_view key) {
    constexpr std::string_view separator = ": ";
    for (const auto& line : lines) {
        // The key may stand anywhere in the line and the first such line decides, so a new key
        // must not occur in a line before its own.
        if (line.find(key) == line.npos) continue;
        const auto begin = line.find(separator);
        // A line without ": " counts as left out, and the field keeps its default.
        if (begin == line.npos) return std::nullopt;
        // "LengthPack: 30" has its separator at 10, so the value starts at 12. Text behind a
        // second separator is cut off.
        const std::string value = line.substr(begin + separator.size());
        return value.substr(0, value.find(separator));
    }
    return std::nullopt;
}

void Set(std::string& field, const std::string& value) {
    field = value;
}
void Set(int& field, const std::string& value) {
    field = std::stoi(value);
}
// The file has to hold a number: 0 is false, others are true, and the word "true" throws.
void Set(bool& field, const std::string& value) {
    field = std::stoi(value) != 0;
}
void Set(BuildManagerSettings::Platform& field, const std::string& value) {
    field = static_cast<BuildManagerSettings::Platform>(std::stoi(value));
}

void TakeFromEnvironment(std::string& key, const char* name) {
    // What the file says wins; an unset variable leaves the key empty.
    if (const char* value = key.empty() ? std::getenv(name) : nullptr) key = value;
}

}  // namespace

BuildManagerSettings BuildManagerSettings::Parse(const std::filesystem::path& file) {
    BuildManagerSettings settings;
    const auto lines = ReadLines(file);
    const auto read = [&](std::string_view key, auto& field) {
        if (const auto value = FindValue(lines, key)) Set(field, *value);
    };
    read("NameBuild", settings.NameBuild);
    read("LengthPack", settings.LengthPack);
    read("RebuildingLevelPack", settings.RebuildingLevelPack);
    read("RebuildingLPInCloud", settings.RebuildingLPInCloud);
    read("_includeAllLevelPack", settings.IncludeAllLevelPack);
    read("TargetPlatform", settings.TargetPlatform);
    read("S3AccessKey", settings.S3AccessKey);
    read("S3SecretKey", settings.S3SecretKey);
    read("S3BucketName", settings.S3BucketName);
    read("S3Region", settings.S3Region);
    read("UploadToS3", settings.UploadToS3);
    TakeFromEnvironment(settings.S3AccessKey, "BRENNVALE_S3_ACCESS_KEY");
    TakeFromEnvironment(settings.S3SecretKey, "BRENNVALE_S3_SECRET_KEY");
    return settings;
}

}  // namespace Publishing
