/*
 * Keeps profile and common saves as containers on an ISocialPlatform. The constructor reads the
 * common container first, then gives LoadProfiles a callback that fetches a profile's container by
 * its display name. Save goes the other way: it fires the signal with the live storages, lists the
 * profiles, and writes their bytes, followed by the common ones. The two derived managers differ
 * just in the container form they pass down.
 */
#include "game/persistence/cloud/CloudSaveManager.h"

#include <stdexcept>

#include "engine/fields/FieldVisitor.h"
#include "game/persistence/save/PrefsSaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/shared/serialization/ObjectGraph.h"

namespace Game::Managers::SaveManager {
namespace {

constexpr std::string_view tableName = "FileSaveStorage+Data";

class CloudSaveStorage final : public PrefsSaveStorage {
public:
    explicit CloudSaveStorage(const ContainerForm& form) : _form(form) {}

private:
    // The base class gets the form through this override, so one storage class serves both
    // platforms.
    ContainerForm GetForm() const override { return _form; }
    ContainerForm _form;
};

}  // namespace

void CloudSaveManager::Settings::Fields(Engine::FieldVisitor& visit) {
    visit("PreferenceName", PreferenceName);
}

CloudSaveManager::CloudSaveManager(const Settings& settings, Engine::SignalBus& signalBus,
                                   SocialPlatformManager::ISocialPlatform& socialPlatform,
                                   const ContainerForm& form)
    : SaveProfiles(settings.PreferenceName),
      _settings(settings),
      _signalBus(signalBus),
      _socialPlatform(socialPlatform),
      _form(form) {
    auto common = LoadContainer(_settings.PreferenceName);
    // LoadProfiles gets a storage in either case: a missing or undecodable common container is
    // replaced by a new one.
    LoadProfiles(
        common ? std::move(common) : CloudSaveManager::MakeStorage(),
        [this](const SaveStorageReference& reference) { return LoadContainer(reference.DisplayName); });
}

std::unique_ptr<FileSaveStorage> CloudSaveManager::MakeStorage() const {
    return std::make_unique<CloudSaveStorage>(_form);
}

std::unique_ptr<FileSaveStorage> CloudSaveManager::LoadContainer(const std::string& saveName) const {
    if (!_socialPlatform.HasKey(saveName)) return nullptr;
    auto storage = std::make_unique<CloudSaveStorage>(_form);
    try {
        storage->FromBytes(_socialPlatform.Load(saveName));
    } catch (const Serialization::FormatError&) {
        // Just a FormatError becomes null; other exceptions pass through to the caller, which may
        // be the constructor.
        return nullptr;
    }
    return storage;
}

void CloudSaveManager::Save(bool) {
    // This has to come before the ToBytes calls: what subscribers put into the storages later
    // would miss this write. The method's argument has no effect.
    _signalBus.Fire(SaveSignal{GetCommonStorage(), GetActiveStorage()});
    ListProfiles();
    for (const auto& profile : Profiles()) {
        _socialPlatform.Save(profile.reference.DisplayName, profile.storage->ToBytes());
    }
    _socialPlatform.Save(_settings.PreferenceName, CommonStorage().ToBytes());
}

std::string CloudSaveManager::GetBytes() const {
    throw std::logic_error("Saves in the cloud have no copy there.");
}

namespace GooglePlayManager {

GooglePlaySaveManager::GooglePlaySaveManager(const Settings& settings, Engine::SignalBus& signalBus,
                                             SocialPlatformManager::ISocialPlatform& socialPlatform)
    : CloudSaveManager(settings, signalBus, socialPlatform,
                       {"Game.Managers.SaveManager.GooglePlayManager.GooglePlaySaveStorage", tableName}) {}

}  // namespace GooglePlayManager

namespace iCloudManager {

iCloudSaveManager::iCloudSaveManager(Engine::SignalBus& signalBus, const Settings& settings,
                                     SocialPlatformManager::ISocialPlatform& socialPlatform)
    : CloudSaveManager(settings, signalBus, socialPlatform,
                       {"Game.Managers.SaveManager.iCloudManager.iCloudSaveStorage", tableName}) {}

}  // namespace iCloudManager

}  // namespace Game::Managers::SaveManager
