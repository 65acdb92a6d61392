#pragma once

#include <memory>

#include "engine/scene/Component.h"

namespace Engine {

// Binds what a context offers. Its object also holds the `Context`; several installers run in their order
// there.
class Installer : public Component {
public:
    virtual void InstallBindings(Container& container) = 0;
};

// What a context is for: the whole run, one scene, or the object that holds it with everything below.
enum class ContextScope { Object, Scene, Root };

// Gives its object a container of its own, a child of the next one above. `World` builds it when the object
// is made, and it ends with the object. When the object moves below another context, its own goes with it:
// what it looks up, hears and fires from then on is found there, and what its constructors were given stays.
// A root context stays when its scene is unloaded.
class Context final : public Component {
public:
    void Fields(FieldVisitor& visit) override;
    void OnEnable() override;
    void OnDisable() override;

    ContextScope Scope() const { return _scope; }
    Container& GetContainer() const { return *_container; }

private:
    friend class World;
    // Makes the container below `parent` and runs the installers.
    void Install(Container& parent, const std::function<void(Container&)>& more);

    ContextScope _scope = ContextScope::Object;
    std::unique_ptr<Container> _container;
};

}  // namespace Engine
