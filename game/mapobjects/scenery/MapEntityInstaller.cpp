#include "engine/scene/Context.h"
#include "game/level/MapEntity.h"

namespace Game::MapObjects {

// Lets the scenery lie before and behind what moves on the map: all that stands on its object or below it.
// One context serves a whole level, which has hundreds of plants.
class MapEntityInstaller final : public Engine::Installer {
public:
    void InstallBindings(Engine::Container& container) override {
        for (auto* entity : GetObject().FindAll<Level::MapEntity>(true)) {
            container.Bind<Level::MapEntity>().FromExisting(
                [entity](Engine::Container&) -> Level::MapEntity& { return *entity; });
        }
    }
};
BRENNVALE_COMPONENT(MapEntityInstaller, Engine::Installer);

}  // namespace Game::MapObjects
