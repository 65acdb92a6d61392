/*
 * Copies a context's component list without the excluded types, instantiates the rest as one
 * object and lets its installers bind into the container passed in. A second method swaps the
 * source of level settings for a fixed one. Both only change bindings, so they belong before the
 * first resolve that depends on them.
 */
#include "tests/drive/TestContextInstaller.h"

#include <algorithm>

#include "engine/scene/Context.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"
#include "tests/drive/TestLevelSettingsProvider.h"

namespace Drive {

using Json = nlohmann::ordered_json;

void TestContextInstaller::InstallContext(Engine::Container& container, const Json& context,
                                          const std::vector<std::string>& excluded) {
    auto installers = Json::array();
    for (auto& component : context.at("components")) {
        const std::string type = component.at("type");
        // The context itself is left out too, because the given container stands in its place.
        if (type != "Context" && std::ranges::find(excluded, type) == excluded.end())
            installers.push_back(component);
    }
    const Json content{{"name", "Installers"}, {"components", installers}};
    auto& object = container.Resolve<Engine::World>().Instantiate(
        *Engine::ObjectTemplate::Parse(content.dump(), "installers"),
        {.parent = container.TryResolve<Engine::Object>()});
    // The whole object exists before the first installer binds. A component that is no Installer
    // is made with the rest but binds nothing here.
    for (auto* installer : object.FindAll<Engine::Installer>(true)) installer->InstallBindings(container);
}

void TestContextInstaller::RebindLevelSettingsTo(Engine::Container& container,
                                                 const std::string& resourceName) {
    using Provider = TestLevelSettingsProvider;
    // Looked up once, here; the factory below keeps its own shared pointer, since it may run after
    // this method has returned.
    auto settings = container.Resolve<Engine::IAssetSource>().Find<Provider::LevelSettings>(resourceName);
    container.Rebind<Provider>().As<Game::Managers::LevelSettingsManager::ILevelSettingsProvider>().From(
        [settings](Engine::Container&) {
            auto provider = std::make_unique<Provider>();
            provider->SetProvidedLevelSettings(settings);
            return provider;
        });
}

}  // namespace Drive
