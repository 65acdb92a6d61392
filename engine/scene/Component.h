#pragma once

#include <concepts>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <vector>

#include "engine/async/RoutineRunner.h"
#include "engine/base/Lifetime.h"
#include "engine/container/Container.h"
#include "engine/scene/ISceneEntity.h"

namespace Engine {

class ContentReport;
class FieldVisitor;
class Object;
class Transform;

// What an object does. A component is made from content by the name it is registered under, lists its
// editable fields in `Fields`, and may ask the container for services in a method `Construct`, each class for
// its own; the base class's comes first.
//
// The hooks run in this order: `Construct`, `Awake` (once, also on an inactive object), the context's
// `Initialize`, `OnEnable`, `Start` (before the first update), `Update` and `LateUpdate` each frame while
// active, `OnDisable`, `OnDestroy`.
class Component : public virtual ISceneEntity {
public:
    Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;
    ~Component() override = default;

    Object& GetObject() const final { return *_object; }
    Transform& GetTransform() const;
    const Lifetime& GetLifetime() const { return _lifetime; }

    // A disabled component gets no updates and draws nothing.
    bool IsEnabled() const { return _isEnabled; }
    void SetEnabled(bool isEnabled);
    bool IsActiveAndEnabled() const;

    virtual void Fields(FieldVisitor&) {}
    // What has to hold in a finished scene, where all links and neighbours are there. Only the content build
    // asks; nothing is injected then. `Fields` checks what a component can tell by itself.
    virtual void CheckContent(ContentReport&) const {}

    virtual void Awake() {}
    virtual void OnEnable() {}
    virtual void Start() {}
    virtual void Update() {}
    virtual void LateUpdate() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    // The object, a parent or the children changed places in the tree.
    virtual void OnTreeChanged() {}

protected:
    // Its first stretch runs now. It stops when the object becomes inactive; on an inactive
    // object it does not begin.
    RoutineHandle StartRoutine(Routine routine);

private:
    friend class Object;
    friend class World;
    friend class ObjectTemplate;
    friend class Context;
    void RefreshRunning();
    // Its object's path and its class, for messages.
    std::string Name() const;

    Object* _object = nullptr;
    bool _isEnabled = true;
    bool _isInjected = false;
    bool _isAwake = false;
    bool _isRunning = false;
    bool _hasStarted = false;
    Lifetime _lifetime;
};

// What is known of a component's class. Registered once, next to the class:
//   BRENNVALE_COMPONENT(Engine::SpriteRenderer, Engine::Component);
struct ComponentType {
    std::string_view name;
    std::type_index type;
    std::type_index base;
    // Null for an abstract class.
    std::unique_ptr<Component> (*create)();
    // Calls the class's own `Construct`, if it has one.
    void (*inject)(Component&, Container&);
    bool hasStart;
    bool hasUpdate;
    bool hasLateUpdate;

    static const ComponentType* Find(std::string_view name);
    // Throws std::logic_error for a class that is not registered.
    static const ComponentType& Of(const Component& component);
    static bool Register(ComponentType type);
    // The base classes' `Construct` first.
    void Inject(Component& component, Container& container) const;
};

namespace Detail {

template <class Class, class... Args>
Class* MethodOwner(void (Class::*)(Args...));

template <class T>
void InjectOwn(Component& component, Container& container) {
    if constexpr (requires { &T::Construct; }) {
        if constexpr (std::is_same_v<decltype(MethodOwner(&T::Construct)), T*>) {
            container.Inject(static_cast<T&>(component), &T::Construct);
        }
    }
}

// Whether T or a class between it and Component has the hook.
template <class Method>
constexpr bool IsOverridden(Method) {
    return !std::is_same_v<Method, void (Component::*)()>;
}

template <class T, class Base>
ComponentType DescribeComponent(std::string_view name) {
    static_assert(std::derived_from<T, Base> && std::derived_from<Base, Component>);
    ComponentType type{name,
                       typeid(T),
                       typeid(Base),
                       nullptr,
                       &InjectOwn<T>,
                       IsOverridden(&T::Start),
                       IsOverridden(&T::Update),
                       IsOverridden(&T::LateUpdate)};
    if constexpr (!std::is_abstract_v<T>) {
        type.create = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
    }
    return type;
}

}  // namespace Detail

// In the class's source file, at file scope. Content names the class by its name without namespaces.
#define BRENNVALE_COMPONENT(Class, Base) BRENNVALE_COMPONENT_NEXT(Class, Base, __COUNTER__)
#define BRENNVALE_COMPONENT_NEXT(Class, Base, number) BRENNVALE_COMPONENT_NAMED(Class, Base, number)
#define BRENNVALE_COMPONENT_NAMED(Class, Base, number)                 \
    [[maybe_unused]] static const bool isComponentRegistered##number = \
        ::Engine::ComponentType::Register(::Engine::Detail::DescribeComponent<Class, Base>(#Class))

}  // namespace Engine
