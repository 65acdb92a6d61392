/*
 * Loads the profiles and the common storage from the preferences store at construction, then
 * writes them back as Base64 text, one entry each. Unforced save requests only set a flag, which
 * `LateTick` turns into a single write; forced ones and `Dispose` write at once. All of them end
 * in `SaveImpl`, which lets subscribers add their data, refreshes the profile list, stores the
 * containers and flushes. If the flush fails, the flag stays set and `LateTick` tries again after
 * a pause.
 */
#include "game/persistence/save/PrefsSaveManager.h"

#include "engine/base/Log.h"
#include "engine/data/Encoding.h"
#include "engine/fields/FieldVisitor.h"
#include "game/persistence/save/PrefsSaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/persistence/save/SerializablePrefs.h"
#include "game/shared/serialization/ObjectGraph.h"

namespace Game::Managers::SaveManager {
namespace {

// A full disk does not get better from one frame to the next.
constexpr double secondsBetweenAttempts = 5;

}  // namespace

void PrefsSaveManager::Settings::Fields(Engine::FieldVisitor& visit) {
    visit("PreferenceName", PreferenceName);
}

PrefsSaveManager::PrefsSaveManager(const Settings& settings, Engine::Preferences& preferences,
                                   Engine::SignalBus& signalBus, const Engine::Clock& clock)
    : SaveProfiles(settings.PreferenceName),
      _settings(settings),
      _preferences(preferences),
      _signalBus(signalBus),
      _clock(clock) {
    // Loading needs the overridden `MakeStorage`, which a base constructor could not reach, so it
    // runs in this body and not in `SaveProfiles`.
    LoadProfilesOrDefault(
        LoadContainerFromPrefs(_settings.PreferenceName), [this](const SaveStorageReference& reference) {
            // Null makes the loader skip a listed profile without an entry.
            // `LoadContainerFromPrefs` itself never answers null, so a profile with a damaged
            // entry stays in the table.
            return _preferences.Has(reference.DisplayName) ? LoadContainerFromPrefs(reference.DisplayName)
                                                           : nullptr;
        });
}

void PrefsSaveManager::LateTick() {
    // After a failure at 12.0 seconds the next try comes at 17.0, even if more requests arrive in
    // between. Forced saves do not wait.
    if (_markForSave && _clock.RealTime() >= _nextAttempt) SaveImpl();
}

void PrefsSaveManager::Dispose() {
    SaveImpl();
}

void PrefsSaveManager::Save(bool force) {
    if (force) {
        SaveImpl();
    } else {
        _markForSave = true;
    }
}

std::string PrefsSaveManager::GetBytes() const {
    SerializablePrefs copy;
    // Copies the entries as the store holds them, so changes still waiting for a save are not
    // included.
    copy.AddValue(_settings.PreferenceName, _preferences.GetText(_settings.PreferenceName));
    for (const auto& profile : Profiles()) {
        const auto& key = profile.reference.DisplayName;
        copy.AddValue(key, _preferences.GetText(key));
    }
    return copy.AsBytes();
}

std::unique_ptr<FileSaveStorage> PrefsSaveManager::MakeStorage() const {
    return std::make_unique<PrefsSaveStorage>();
}

std::unique_ptr<FileSaveStorage> PrefsSaveManager::LoadContainerFromPrefs(const std::string& key) {
    auto storage = MakeStorage();
    auto text = _preferences.GetText(key);
    if (text.empty()) return storage;

    std::string problem;
    try {
        auto bytes = Engine::FromBase64(text);
        if (!bytes) throw Serialization::FormatError("no Base64 text");
        // Single lost values do not throw: the rest of the container is used, but the old text is
        // still set aside below.
        for (const auto& lostKey : storage->FromBytes(*bytes)) problem += " Lost the value " + lostKey + ".";
    } catch (const Serialization::FormatError& error) {
        problem = error.what();
    }
    if (!problem.empty()) {
        // The next save writes over the entry; what was there may still be worth something.
        Engine::Log::Error("Exception occured while decoding data!{} (entry {}, kept as {}.damaged)", problem,
                           key, key);
        _preferences.SetText(key + ".damaged", text);
    }
    return storage;
}

void PrefsSaveManager::StoreContainer(const std::string& key, const FileSaveStorage& storage) {
    _preferences.SetText(key, Engine::ToBase64(storage.ToBytes()));
}

void PrefsSaveManager::SaveImpl() {
    // Must come first: what subscribers put into the storages now is part of this write.
    _signalBus.Fire(SaveSignal{GetCommonStorage(), GetActiveStorage()});
    // Puts the list into the common storage, so it has to run before that storage is stored below.
    ListProfiles();
    for (const auto& profile : Profiles()) StoreContainer(profile.reference.DisplayName, *profile.storage);
    StoreContainer(_settings.PreferenceName, CommonStorage());

    // Success also clears requests made during SaveSignal, whose changes are already written. One
    // made during PostSaveSignal is kept for a later tick.
    _markForSave = !_preferences.Flush();
    if (_markForSave) {
        Engine::Log::Error("The save could not be written; it will be tried again.");
        _nextAttempt = _clock.RealTime() + secondsBetweenAttempts;
        return;
    }
    _signalBus.Fire(PostSaveSignal{});
}

}  // namespace Game::Managers::SaveManager
