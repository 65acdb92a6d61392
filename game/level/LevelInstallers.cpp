#include "engine/scene/Context.h"
#include "game/level/UIIconLocatorBundle.h"
#include "game/persistence/packs/IBundleProvider.h"

// What binds the common ground of levels.
namespace Game::UI {

class UIIconLocatorInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        container.Bind<UIIconLocatorBundle>().As<IUIIconLocator>();
    }
};
BRENNVALE_COMPONENT(UIIconLocatorInstaller, Engine::Installer);

}  // namespace Game::UI
