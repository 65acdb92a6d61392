/*
 * Keeps one file per save profile and one for the common storage in a single folder. The
 * constructor reads the common file first and then passes LoadFile on as the way to get the
 * profiles; Save goes the other way, from the storages in memory to their files.
 */
#include "game/persistence/save/FileSaveManager.h"

#include <stdexcept>

#include "engine/base/Log.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/shared/serialization/ObjectGraph.h"

namespace Game::Managers::SaveManager {

FileSaveManager::FileSaveManager(const Settings& settings, const Engine::AppFolders& folders,
                                 Engine::SignalBus& signalBus)
    : SaveProfiles(settings.CommonStorageName),
      _settings(settings),
      _folder(folders.persistentData / settings.FolderName),
      _signalBus(signalBus) {
    auto common = LoadFile(_settings.CommonStorageName);
    LoadProfilesOrDefault(
        common ? std::move(common) : MakeStorage(),
        [this](const SaveStorageReference& reference) { return LoadFile(reference.FileName); });
}

void FileSaveManager::Save(bool) {
    // Comes before anything is turned into bytes, so what listeners change in the storages is part
    // of this save.
    _signalBus.Fire(SaveSignal{GetCommonStorage(), GetActiveStorage()});
    ListProfiles();
    // Failures are logged by the writer and leave the file as it was.
    for (const auto& profile : Profiles()) {
        Engine::Files::Write(PathOf(profile.reference.FileName), profile.storage->ToBytes());
    }
    Engine::Files::Write(PathOf(_settings.CommonStorageName), CommonStorage().ToBytes());
}

std::string FileSaveManager::GetBytes() const {
    throw std::logic_error("Saves in files have no copy for the cloud.");
}

std::filesystem::path FileSaveManager::PathOf(const std::string& fileName) const {
    // Names come from files as well and must not lead out of the folder.
    return _folder / std::filesystem::path(fileName).filename();
}

std::unique_ptr<FileSaveStorage> FileSaveManager::LoadFile(const std::string& fileName) const {
    auto bytes = Engine::Files::Read(PathOf(fileName));
    // Null means there is no file; for the common storage the constructor then starts with a new
    // one.
    if (!bytes) return nullptr;

    auto storage = MakeStorage();
    std::string problem;
    try {
        // Lost values do not stop the loading: the storage is still returned, with whatever could
        // be read.
        for (const auto& lostKey : storage->FromBytes(*bytes)) problem += " lost the value " + lostKey;
    } catch (const Serialization::FormatError& error) {
        problem = error.what();
    }
    if (!problem.empty()) {
        Engine::Log::Error("The save {} is damaged: {}", fileName, problem);
        // A later Save overwrites the original, so its bytes are kept under a second name: x
        // becomes x.damaged.
        Engine::Files::Write(PathOf(fileName + ".damaged"), *bytes);
    }
    return storage;
}

}  // namespace Game::Managers::SaveManager
