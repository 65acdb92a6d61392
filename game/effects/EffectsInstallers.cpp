#include "engine/scene/Bindings.h"
#include "engine/scene/Context.h"
#include "game/effects/player/FXPlayer.h"
#include "game/effects/resources/FXFloatingResourcesManager.h"

namespace Game::Effects {

// The effects of a level, each with the template that it is made of.
class EffectsInstaller final : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override {
        visit("DroppableResourcePrefab", _droppableResource)("FloatingResourcePrefab", _floatingResource);
    }
    void InstallBindings(Engine::Container& container) override {
        container.Bind<FXPlayer>().As<Level::IFXPlayer>().From([](Engine::Container& level) {
            auto& holder = level.Resolve<Engine::Object>();
            return std::make_unique<FXPlayer>(holder.GetWorld().CreateObject("Effects", &holder));
        });
        container.Bind<FXDroppableResource::Pool>().From(Engine::MakePool<FXDroppableResource::Pool>(
            {.content = _droppableResource, .initialSize = 10, .parent = Engine::Node("Canvas/FXDroppableResources")}));
        container.Bind<FXDropResourcesManager>().As<Level::IFXDropResourcesManager>();
        container.Bind<FXFloatingResource::Pool>().From(Engine::MakePool<FXFloatingResource::Pool>(
            {.content = _floatingResource, .initialSize = 15, .parent = Engine::Node("Canvas/FXFloatingResources")}));
        container.Bind<FXFloatingResourcesManager>().As<Level::IFXFloatingResourcesManager>();
    }

private:
    Engine::Asset<Engine::ObjectTemplate> _droppableResource;
    Engine::Asset<Engine::ObjectTemplate> _floatingResource;
};
BRENNVALE_COMPONENT(EffectsInstaller, Engine::Installer);

}  // namespace Game::Effects
