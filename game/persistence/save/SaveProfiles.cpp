/*
 * Keeps the table of profiles and remembers the active one by its `FileName`, not by pointer or
 * position, so it survives changes to the table. Loading takes the common storage first, because
 * the list of profiles and the active name are kept in it, and then asks the caller's `load` for
 * each listed profile. `ListProfiles` is the way back: until it runs, created, removed or newly
 * activated profiles are known only to the table.
 */
#include "game/persistence/save/SaveProfiles.h"

#include <algorithm>

#include "engine/data/Identifier.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::SaveManager {
namespace {

constexpr std::string_view referenceListKey = "reference_list";
constexpr std::string_view activeStorageKey = "active_storage_id";

}  // namespace

SaveStorageReference SaveProfiles::CreateStorage(const std::string& displayName) {
    return CreateStorage(displayName, Engine::NewGuid());
}

SaveStorageReference SaveProfiles::CreateStorage(const std::string& displayName,
                                                 const std::string& fileName) {
    // Profiles of one name would write over each other.
    SaveStorageReference reference{MakeUnique(displayName, &SaveStorageReference::DisplayName),
                                   MakeUnique(fileName, &SaveStorageReference::FileName)};
    // The new profile goes to the end and does not become the active one. Callers need the
    // returned reference, since either name may have been changed to make it unique.
    _profiles.push_back({reference, MakeStorage()});
    return reference;
}

void SaveProfiles::RemoveStorage(const std::string& fileName) {
    auto found = std::find_if(_profiles.begin(), _profiles.end(),
                              [&](const Profile& profile) { return profile.reference.FileName == fileName; });
    if (found == _profiles.end()) return;
    _profiles.erase(found);
    // When the active profile goes, the oldest remaining one takes its place.
    if (fileName == _activeFileName)
        _activeFileName = _profiles.empty() ? "" : _profiles[0].reference.FileName;
}

void SaveProfiles::SetActiveStorage(const std::string& fileName) {
    // An unknown name is ignored and the active profile stays as it was.
    if (Find(fileName)) _activeFileName = fileName;
}

std::vector<SaveStorageReference> SaveProfiles::GetAvailableStorageReferences() const {
    std::vector<SaveStorageReference> references;
    for (const auto& profile : _profiles) references.push_back(profile.reference);
    return references;
}

ISaveStorage* SaveProfiles::GetActiveStorage() const {
    auto active = Find(_activeFileName);
    // The pointer stays valid while the table grows, since each storage is allocated on its own,
    // but not after its profile is removed.
    return active ? active->storage.get() : nullptr;
}

std::optional<SaveStorageReference> SaveProfiles::GetActiveStorageReference() const {
    auto active = Find(_activeFileName);
    return active ? std::optional(active->reference) : std::nullopt;
}

void SaveProfiles::LoadProfiles(std::unique_ptr<FileSaveStorage> commonStorage, const Load& load) {
    _commonStorage = std::move(commonStorage);
    // The default is a null array, so a save without a list passes without the warning below,
    // which is for lists of which nothing could be loaded.
    auto references = _commonStorage->Get(referenceListKey, SharedArray<SaveStorageReference>());
    if (references) {
        for (const auto& reference : *references) {
            // Of entries that share a name the first wins. A second one would write to the same
            // preferences entry or could not be found by its `FileName`.
            if (IsTaken(reference.DisplayName, &SaveStorageReference::DisplayName) ||
                IsTaken(reference.FileName, &SaveStorageReference::FileName)) {
                continue;
            }
            if (auto storage = load(reference)) _profiles.push_back({reference, std::move(storage)});
        }
        if (_profiles.empty()) Systems::LogSystem::Warning("No containers founded!");
    }
    if (_profiles.empty()) return;
    // The first profile is the fallback: the stored name below has no effect if its profile was
    // not loaded.
    _activeFileName = _profiles[0].reference.FileName;
    SetActiveStorage(_commonStorage->Get(activeStorageKey, std::string()));
}

void SaveProfiles::LoadProfilesOrDefault(std::unique_ptr<FileSaveStorage> commonStorage, const Load& load) {
    LoadProfiles(std::move(commonStorage), load);
    if (!_profiles.empty()) return;
    // The list may be lost while the player's progress is still there.
    SaveStorageReference reference{"Profile", "Profile.dat"};
    auto storage = load(reference);
    // With nothing to load the player starts with an empty storage under the default reference.
    _profiles.push_back({reference, storage ? std::move(storage) : MakeStorage()});
    _activeFileName = reference.FileName;
}

void SaveProfiles::ListProfiles() {
    _commonStorage->Set(referenceListKey,
                        std::make_shared<std::vector<SaveStorageReference>>(GetAvailableStorageReferences()));
    _commonStorage->Set(activeStorageKey, _activeFileName);
}

const SaveProfiles::Profile* SaveProfiles::Find(const std::string& fileName) const {
    for (const auto& profile : _profiles) {
        if (profile.reference.FileName == fileName) return &profile;
    }
    return nullptr;
}

bool SaveProfiles::IsTaken(const std::string& name, std::string SaveStorageReference::*field) const {
    // The common name is barred for both fields; a profile with it as `DisplayName` would share
    // the entry of the common storage.
    return name == _commonName ||
           std::any_of(_profiles.begin(), _profiles.end(),
                       [&](const Profile& profile) { return profile.reference.*field == name; });
}

std::string SaveProfiles::MakeUnique(const std::string& name,
                                     std::string SaveStorageReference::*field) const {
    auto unique = name;
    // If "Ann" is taken the result is "Ann 2", and if that is taken too, "Ann 3".
    for (int number = 2; IsTaken(unique, field); ++number) unique = name + " " + std::to_string(number);
    return unique;
}

}  // namespace Game::Managers::SaveManager
