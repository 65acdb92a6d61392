/*
 * Variants of the basic installer for objects that workers are dropped on, for objects with
 * several workers and for objects that are only selected. Each overrides just the steps in which
 * it differs, while InstallBindings in the base keeps the order. Extra roles are looked up on the
 * object itself and added after the base has bound the controller.
 */
#include "engine/scene/Object.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/mapobjects/InteractableInstaller.h"
#include "game/mapobjects/hints/NeedWaterHintHandler.h"
#include "game/mapobjects/outline/DroppableOutlineHandlers.h"

// What map objects are made of that workers are dropped on, or that several share.
namespace Game::MapObjects {

namespace {

// The controller also as who has workers inside, or takes them.
template <class Role>
void BindRole(const Engine::Object& object, Engine::Container& container) {
    // The role is bound as the instance already standing on the object, so the container creates
    // nothing here. An object without it stops the installation with its path in the message.
    auto* role = object.Find<Role>();
    if (!role) throw std::logic_error(object.Path() + " needs a " + Engine::TypeName<Role>());
    container.BindInstance<Role>(*role);
}

}  // namespace

class DroppableInstaller : public InteractableInstaller {
protected:
    void BindController(Engine::Container& container) override {
        // The base step stays in, because it binds StateController and the interfaces common to
        // all objects; the two roles only add to it.
        InteractableInstaller::BindController(container);
        BindRole<IDroppableTarget>(GetObject(), container);
        BindRole<IWorkerHandlerProvider>(GetObject(), container);
    }
    void BindOutlineHandler(Engine::Container& container) override {
        container.Bind<DroppableProducingOutlineHandler>();
    }
    void BindInputHandler(Engine::Container& container) override {
        BindNewInput<DroppableInputHandler>(container);
    }
};
BRENNVALE_COMPONENT(DroppableInstaller, InteractableInstaller);

class DroppableHiddenInstaller final : public DroppableInstaller {
    // Replaces the parent's step without calling it, so DroppableProducingOutlineHandler is not
    // bound for these objects.
    void BindOutlineHandler(Engine::Container& container) override {
        container.Bind<DroppableOutlineHandler>();
        container.Bind<NeedWaterHintHandler>();
    }
    void BindInputHandler(Engine::Container& container) override {
        BindNewInput<DroppableCustomInputHandler>(container);
    }
};
BRENNVALE_COMPONENT(DroppableHiddenInstaller, DroppableInstaller);

class SeveralWorkerInstaller final : public InteractableInstaller {
    void BindController(Engine::Container& container) override {
        InteractableInstaller::BindController(container);
        BindRole<IWorkerHandlerProvider>(GetObject(), container);
    }
    // Only the outline differs here; the input handler remains the one of the base.
    void BindOutlineHandler(Engine::Container& container) override {
        container.Bind<SeveralWorkerOutlineHandler>();
    }
};
BRENNVALE_COMPONENT(SeveralWorkerInstaller, InteractableInstaller);

class SelectInstaller final : public InteractableInstaller {
    void BindInputHandler(Engine::Container& container) override {
        BindNewInput<SelectInputHandler>(container);
    }
};
BRENNVALE_COMPONENT(SelectInstaller, InteractableInstaller);

}  // namespace Game::MapObjects
