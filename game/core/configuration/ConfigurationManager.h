#pragma once

#include <filesystem>
#include <map>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/Forward.h"
#include "game/shared/IniFile.h"

namespace Engine {
struct AppFolders;
}

namespace Game::Managers::ConfigurationManager {

struct ConfigurationSettings {
    // Below the content that ships with the application.
    std::string BasePath = "cfg";
    // Files to load at the start, without their ending.
    std::vector<std::string> AutoLoad;

    void Fields(Engine::FieldVisitor& visit);
};

// A file was asked for that has not been loaded.
struct IniFileNotLoadedException final : std::logic_error {
    using std::logic_error::logic_error;
};

// The configuration files of the application, by name. Main thread only; files are read when they are loaded.
class ConfigurationManager final {
public:
    // Throws std::runtime_error if a file that is to be loaded cannot be read.
    ConfigurationManager(const ConfigurationSettings& settings, const Engine::AppFolders& folders);

    // Once; loading it again does nothing.
    void LoadFile(const std::string& fileName);

    Systems::IniFile& GetFile(const std::string& fileName);
    Systems::IniFile::Section& GetSection(const std::string& fileName, std::string_view section);
    // Empty if there is no such value.
    std::string GetValue(const std::string& fileName, std::string_view section, std::string_view key);

private:
    std::filesystem::path _folder;
    std::map<std::string, Systems::IniFile> _files;
};

}  // namespace Game::Managers::ConfigurationManager
