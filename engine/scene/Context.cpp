/*
 * Gives an object its own container and fills it from the installers beside the context. `Install`
 * has to run before the enable hooks, since they switch the ticking of the container it makes.
 */
#include "engine/scene/Context.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"

namespace Engine {

BRENNVALE_COMPONENT(Context, Component);

void Context::Fields(FieldVisitor& visit) {
    visit("scope", _scope);
}

void Context::OnEnable() {
    _container->SetTicking(true);
}

void Context::OnDisable() {
    _container->SetTicking(false);
}

void Context::Install(Container& parent, const std::function<void(Container&)>& more) {
    _container = std::make_unique<Container>(GetObject().Name(), &parent);
    _container->SetTicking(GetObject().IsActive());
    _container->BindInstance(GetObject());
    auto& components = GetObject().Components();
    for (std::size_t i = 0; i < components.size(); ++i) {
        auto* installer = dynamic_cast<Installer*>(components[i].get());
        if (!installer) continue;
        // The installer's own needs come from `parent`, because the new container is still being
        // filled when it is injected.
        ComponentType::Of(*installer).Inject(*installer, parent);
        installer->_isInjected = true;
        installer->InstallBindings(*_container);
    }
    // Runs last, so it meets a container that already has the installers' bindings.
    if (more) more(*_container);
}

}  // namespace Engine
