/*
 * Reads ini files from one folder into a map and answers lookups from memory. The constructor
 * loads the AutoLoad list; another file has to go through LoadFile before its sections or values
 * are asked for, or GetFile throws and the other getters pass that on.
 */
#include "game/core/configuration/ConfigurationManager.h"

#include "engine/data/Files.h"
#include "engine/fields/FieldVisitor.h"

namespace Game::Managers::ConfigurationManager {

using Systems::IniFile;

void ConfigurationSettings::Fields(Engine::FieldVisitor& visit) {
    visit("BasePath", BasePath)("AutoLoad", AutoLoad);
}

ConfigurationManager::ConfigurationManager(const ConfigurationSettings& settings,
                                           const Engine::AppFolders& folders)
    : _folder(folders.streamingAssets / settings.BasePath) {
    for (auto& name : settings.AutoLoad) LoadFile(name);
}

void ConfigurationManager::LoadFile(const std::string& fileName) {
    // Parsing again would overwrite what callers have changed through the references that GetFile
    // hands out.
    if (_files.count(fileName) > 0) return;
    auto path = _folder / (fileName + ".ini");
    auto text = Engine::Files::Read(path);
    // Thrown before the map is touched, so a failed load can be tried again.
    if (!text) throw std::runtime_error("Cannot read " + path.string());
    _files[fileName] = IniFile::Parse(*text);
}

IniFile& ConfigurationManager::GetFile(const std::string& fileName) {
    auto found = _files.find(fileName);
    if (found == _files.end()) throw IniFileNotLoadedException(fileName);
    return found->second;
}

IniFile::Section& ConfigurationManager::GetSection(const std::string& fileName, std::string_view section) {
    return GetFile(fileName).GetSection(section);
}

std::string ConfigurationManager::GetValue(const std::string& fileName, std::string_view section,
                                           std::string_view key) {
    auto& values = GetSection(fileName, section);
    auto found = values.find(key);
    // A key with an empty value gives the same answer as a missing key.
    return found == values.end() ? std::string() : found->second;
}

}  // namespace Game::Managers::ConfigurationManager
