#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/persistence/Forward.h"
#include "game/persistence/save/SaveStorageReference.h"

namespace Game::Managers::SaveManager {

// The player's profiles, one of which is active, and what is common to them all. Whoever has something to
// keep writes it to a storage and then calls `Save(false)`; the save is written in the next late tick, once
// for any number of requests. `Save(true)` writes at once, for moments after which there may be no later.
class ISaveManager {
public:
    virtual ~ISaveManager() = default;

    // Adds an empty profile. Neither makes it active nor saves.
    virtual SaveStorageReference CreateStorage(const std::string& displayName) = 0;
    virtual SaveStorageReference CreateStorage(const std::string& displayName,
                                               const std::string& fileName) = 0;
    // Removing the active profile makes the first that remains active.
    virtual void RemoveStorage(const std::string& fileName) = 0;
    virtual void SetActiveStorage(const std::string& fileName) = 0;
    virtual std::vector<SaveStorageReference> GetAvailableStorageReferences() const = 0;
    // Null only after the last profile was removed, until another one is made active.
    virtual ISaveStorage* GetActiveStorage() const = 0;
    virtual std::optional<SaveStorageReference> GetActiveStorageReference() const = 0;
    virtual ISaveStorage& GetCommonStorage() const = 0;
    virtual void Save(bool force) = 0;
    // The last written save, for the copy in the cloud.
    virtual std::string GetBytes() const = 0;
};

}  // namespace Game::Managers::SaveManager
