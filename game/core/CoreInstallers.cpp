/*
 * Makes the version, the settings and the basic services known to the container. Each installer
 * with data of its own names its members in Fields, for a visitor to go through, and hands them
 * over as values in InstallBindings, to whoever asks or to one service. Signals are declared
 * together with the service they belong to. The fields have to be filled before InstallBindings
 * runs: the version, for one, is read and logged there.
 */
#include "engine/data/Files.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/core/GameAccessManager.h"
#include "game/core/configuration/ConfigurationManager.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/core/notifications/AndroidLocalNotificationSystem.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/shared/GameVersion.h"
#include "game/shared/LogSystem.h"

// What binds the services that nearly everything else asks for.
namespace Game {
namespace {

using Engine::Container;
using Engine::FieldVisitor;

}  // namespace

// Comes first, since the log asks for the kind of build.
class VersionManagerInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override { visit("Version", _version); }

    void InstallBindings(Container& container) override {
        // Info is called without a LogSystem object, so the line needs nothing from the container,
        // where the log may not be bound yet.
        Systems::LogSystem::Info("Version: " + _version.Version);
        container.BindValue(_version);
    }

    Managers::VersionManager::GameVersion _version;
};
BRENNVALE_COMPONENT(VersionManagerInstaller, Engine::Installer);

class UrlSettingsInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override { visit("UrlSettings", _urlSettings); }
    void InstallBindings(Container& container) override { container.BindValue(_urlSettings); }

    Managers::PackManager::UrlSettings _urlSettings;
};
BRENNVALE_COMPONENT(UrlSettingsInstaller, Engine::Installer);

class LogSystemInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override {
        // There are two thresholds for three kinds of build: Stage in GameVersionType has no field
        // of its own.
        visit("LogLevelQA", _settings.LogLevelQA)("LogLevelProd", _settings.LogLevelProd);
    }

    void InstallBindings(Container& container) override {
        // The settings go to LogSystem alone; another class that asks for LogSettings does not get
        // them from this binding.
        container.BindValue(_settings).WhenInjectedInto<Systems::LogSystem>();
        container.Bind<Systems::LogSystem>();
    }

    Systems::LogSettings _settings;
};
BRENNVALE_COMPONENT(LogSystemInstaller, Engine::Installer);

class LocalizationSystemInstaller final : public Engine::Installer {
    // The settings list their own fields, so a new one is added there and needs no change here.
    void Fields(FieldVisitor& visit) override { _settings.Fields(visit); }

    void InstallBindings(Container& container) override {
        container.Signals().Declare<Systems::LocalizationChangedSignal>();
        container.BindValue(_settings).WhenInjectedInto<Systems::LocalizationSystem>();
        container.Bind<Systems::LocalizationSystem>();
    }

    Systems::LocalizationSettings _settings;
};
BRENNVALE_COMPONENT(LocalizationSystemInstaller, Engine::Installer);

class ConfigurationManagerInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override { _settings.Fields(visit); }

    void InstallBindings(Container& container) override {
        using namespace Managers::ConfigurationManager;
        container.BindValue(_settings).WhenInjectedInto<ConfigurationManager>();
        container.Bind<ConfigurationManager>();
    }

    Managers::ConfigurationManager::ConfigurationSettings _settings;
};
BRENNVALE_COMPONENT(ConfigurationManagerInstaller, Engine::Installer);

// Has no fields, since the manager takes its starting value from the active save storage.
class GameAccessManagerInstaller final : public Engine::Installer {
    void InstallBindings(Container& container) override {
        using namespace Managers::GameAccessManager;
        // GameAccessManager fires this signal in ChangeGameAccess, so the declaration has to stay
        // with the binding.
        container.Signals().Declare<GameAccessTypeChangedSignal>();
        container.Bind<GameAccessManager>();
    }
};
BRENNVALE_COMPONENT(GameAccessManagerInstaller, Engine::Installer);

class LocalNotificationSystemInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override { _settings.Fields(visit); }

    void InstallBindings(Container& container) override {
        using namespace Systems::NotificationSystem;
        container.Signals().Declare<ScheduleLocalNotificationSignal>();
        container.Signals().Declare<CancelLocalNotificationSignal>();
        container.Signals().Declare<LocalNotificationReceived>();
        // Not tied to the system below, so other classes can be given these settings too.
        container.BindValue(_settings);
        container.Bind<AndroidLocalNotificationSystem>();
    }

    Systems::NotificationSystem::NotificationSettings _settings;
};
BRENNVALE_COMPONENT(LocalNotificationSystemInstaller, Engine::Installer);

}  // namespace Game
