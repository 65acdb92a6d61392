#pragma once

#include <filesystem>

#include "engine/container/Hooks.h"
#include "engine/data/Files.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/save/SaveProfiles.h"

namespace Game::Managers::SaveManager {

// Keeps the player's progress in a folder, a file for each profile and one for what is common. An alternative
// to PrefsSaveManager for builds without a preferences store; it writes at every request and offers no copy
// for the cloud.
class FileSaveManager final : public SaveProfiles, public Engine::IInitializable, public Engine::IDisposable {
public:
    struct Settings {
        std::string CommonStorageName = "data.dat";
        // Below the folder of persistent data.
        std::string FolderName = "saves";
    };

    FileSaveManager(const Settings& settings, const Engine::AppFolders& folders,
                    Engine::SignalBus& signalBus);

    void Initialize() override {}
    void Dispose() override { Save(true); }

    void Save(bool force) override;
    // Throws std::logic_error.
    std::string GetBytes() const override;

private:
    std::unique_ptr<FileSaveStorage> MakeStorage() const override {
        return std::make_unique<FileSaveStorage>();
    }
    std::filesystem::path PathOf(const std::string& fileName) const;
    // Null if there is no such file.
    std::unique_ptr<FileSaveStorage> LoadFile(const std::string& fileName) const;

    Settings _settings;
    std::filesystem::path _folder;
    Engine::SignalBus& _signalBus;
};

}  // namespace Game::Managers::SaveManager
