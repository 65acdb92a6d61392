/*
 * Turns the launch options into engine settings, service bindings and a first scene. The options
 * and an optional settings file become one JSON record by component name, which is used twice:
 * BindServices reads the services' settings from it, then the World takes it over. The order in
 * Launch matters: the language is set before any service is resolved, and the overrides and
 * bundles are in place before the scene loads.
 */
#include "game/start/Launch.h"

#include <cstdlib>
#include <nlohmann/json.hpp>

#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/base/ContentError.h"
#include "engine/fields/FieldReader.h"
#include "engine/scene/World.h"
#include "game/shared/FilePrefetcher.h"
#include "game/shared/StringExtensions.h"
#include "services/analytics/FileAnalytics.h"
#include "services/attribution/FileAttribution.h"
#include "services/cloud/FolderCloud.h"
#include "services/login/LocalSocialLogin.h"
#include "services/messaging/FileMessaging.h"
#include "services/notifications/DesktopNotifications.h"
#include "services/notifications/FileNotifications.h"

namespace Game {
namespace {

// Opened in this order, each as an entry of the content folder, before the first scene is loaded.
constexpr const char* firstBundles[] = {"boot", "empty", "kernel", "menu"};
constexpr const char* firstScene = "boot";

// Lays the options over the settings file. The two server options replace what the file says,
// while the developer option gives way to a version type from the file.
nlohmann::ordered_json ReadOverrides(const LaunchOptions& options) {
    auto overrides = nlohmann::ordered_json::object();
    if (!options.settings.empty()) {
        auto text = Engine::Files::Read(options.settings);
        if (!text) throw Engine::ContentError("Cannot read the settings file " + options.settings.string());
        // With exceptions turned off, broken text gives a discarded value. That is no object
        // either, so the one check below catches it together with valid JSON of another kind, such
        // as a list.
        overrides = nlohmann::ordered_json::parse(*text, nullptr, false);
        if (!overrides.is_object()) {
            throw Engine::ContentError(options.settings.string() +
                                       " has to hold a JSON record by component.");
        }
    }
    if (options.isForDevelopers) {
        // Indexing creates the records that are missing on the way and leaves null at the end, so
        // null means that the file has not chosen a type.
        auto& type = overrides["VersionManagerInstaller"]["Version"]["VersionType"];
        if (type.is_null()) type = "QA";
    }
    if (!options.packServer.empty()) {
        // Initialize appends the version directly to this address. Without the slash, "packs" and
        // version "1.2" would run together as "packs1.2/ab.json".
        auto address = options.packServer.ends_with('/') ? options.packServer : options.packServer + '/';
        overrides["UrlSettingsInstaller"]["UrlSettings"]["UrlPackServer"] = address;
    }
    if (!options.timeServer.empty()) {
        auto parts = StringExtensions::Split(options.timeServer, ':');
        auto& server = overrides["NetworkTimeManagerInstaller"];
        server["NtpServer"] = parts[0];
        // "clock:99" sets both name and port; "clock" alone leaves a port from the settings file
        // as it is.
        if (parts.size() > 1) server["NtpPort"] = StringExtensions::ParseInt(parts[1]).value_or(0);
    }
    return overrides;
}

template <class Settings>
void BindSettings(Engine::Container& services, const nlohmann::ordered_json& overrides,
                  const std::string& name) {
    // A name that the overrides lack gives an empty record, so the settings are bound in any case
    // and the service can be resolved.
    const auto json = overrides.value(name, nlohmann::ordered_json::object());
    services.BindValue(Engine::ReadPlainRecord<Settings>(json, name));
}

// What the first scene needs already, and all after it share.
void BindServices(Engine::Container& services, const nlohmann::ordered_json& overrides,
                  bool notifiesDesktop) {
    BindSettings<Services::FolderCloudSettings>(services, overrides, "FolderCloud");
    services.Bind<Services::FolderCloud>().OnlyAs<Services::ICloudSavedGames>();
    services.Bind<Services::FileAnalyticsReceivers>().OnlyAs<Services::IAnalyticsReceivers>();
    BindSettings<Services::FileMessagingSettings>(services, overrides, "FileMessaging");
    services.Bind<Services::FileMessaging>().OnlyAs<Services::IPushMessaging>();
    BindSettings<Services::FileAttributionSettings>(services, overrides, "FileAttribution");
    services.Bind<Services::FileAttribution>().OnlyAs<Services::IAttribution>();
    BindSettings<Services::LocalSocialLoginSettings>(services, overrides, "LocalSocialLogin");
    services.Bind<Services::LocalSocialLogin>().OnlyAs<Services::ISocialLogin>();
    // Takes both the option and a desktop that can show notifications. Otherwise the file takes
    // their place, so ILocalNotifications has exactly one binding either way.
    if (notifiesDesktop && Services::DesktopNotifications::IsAvailable()) {
        services.Bind<Services::DesktopNotifications>().OnlyAs<Services::ILocalNotifications>();
    } else {
        services.Bind<Services::FileNotifications>().OnlyAs<Services::ILocalNotifications>();
    }
    // Bound as its own type, since Initialize asks for the class itself.
    services.Bind<Systems::FilePrefetcher>();
}

}  // namespace

Engine::ApplicationSettings SettingsFor(const LaunchOptions& options) {
    Engine::ApplicationSettings settings;
    settings.window.title = "Brennvale";
    settings.window.width = options.width;
    settings.window.height = options.height;
    // A size given on the command line is kept; only the default one may be fitted to the screen.
    settings.window.fitsScreen = !options.hasChosenSize;
    settings.window.framesPerSecond = 60;
    settings.window.widestPicture = 0.75f;
    settings.folders = {options.content, options.data, options.data / "cache"};
    return settings;
}

void Launch(Engine::Application& application, const LaunchOptions& options) {
    // The system's language is asked for in many places; all of them look here first.
    if (!options.language.empty()) setenv("LANG", options.language.c_str(), 1);
    auto& services = application.Services();
    auto overrides = ReadOverrides(options);
    BindServices(services, overrides, options.notifiesDesktop);
    // The overrides are moved away here, so BindServices has to read them before, and nothing may
    // use them afterwards.
    services.Resolve<Engine::World>().SetOverrides(std::move(overrides));
    auto& assets = services.Resolve<Engine::Assets>();
    for (auto* bundle : firstBundles) assets.OpenNow(options.content / bundle);
    services.Resolve<Engine::SceneLoader>().LoadNow(firstScene, Engine::SceneLoadMode::Single);
}

}  // namespace Game
