#pragma once

#include <functional>
#include <memory>

#include "game/persistence/save/FileSaveStorage.h"
#include "game/persistence/save/ISaveManager.h"

namespace Game::Managers::SaveManager {

// What the save managers share: the table of profiles, in the order in which they were added, and the common
// storage, which lists them. The managers add where all of this is kept.
class SaveProfiles : public ISaveManager {
public:
    SaveStorageReference CreateStorage(const std::string& displayName) override;
    SaveStorageReference CreateStorage(const std::string& displayName, const std::string& fileName) override;
    void RemoveStorage(const std::string& fileName) override;
    void SetActiveStorage(const std::string& fileName) override;
    std::vector<SaveStorageReference> GetAvailableStorageReferences() const override;
    ISaveStorage* GetActiveStorage() const override;
    std::optional<SaveStorageReference> GetActiveStorageReference() const override;
    ISaveStorage& GetCommonStorage() const override { return *_commonStorage; }

protected:
    struct Profile {
        SaveStorageReference reference;
        std::unique_ptr<FileSaveStorage> storage;
    };

    // `commonName` is where the common storage is kept; no profile can have that name.
    explicit SaveProfiles(std::string commonName) : _commonName(std::move(commonName)) {}

    virtual std::unique_ptr<FileSaveStorage> MakeStorage() const = 0;

    // Fills the table from the list in the common storage. `load` answers null for a profile that is not
    // there.
    using Load = std::function<std::unique_ptr<FileSaveStorage>(const SaveStorageReference&)>;
    void LoadProfiles(std::unique_ptr<FileSaveStorage> commonStorage, const Load& load);
    // The same, and afterwards there is an active profile in any case.
    void LoadProfilesOrDefault(std::unique_ptr<FileSaveStorage> commonStorage, const Load& load);
    // Writes the list into the common storage.
    void ListProfiles();

    const std::vector<Profile>& Profiles() const { return _profiles; }
    FileSaveStorage& CommonStorage() const { return *_commonStorage; }

private:
    const Profile* Find(const std::string& fileName) const;
    bool IsTaken(const std::string& name, std::string SaveStorageReference::*field) const;
    std::string MakeUnique(const std::string& name, std::string SaveStorageReference::*field) const;

    std::string _commonName;
    std::vector<Profile> _profiles;
    std::string _activeFileName;
    std::unique_ptr<FileSaveStorage> _commonStorage;
};

}  // namespace Game::Managers::SaveManager
