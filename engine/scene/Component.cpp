/*
 * Switches components on and off and keeps the table of their classes. SetEnabled leads to
 * RefreshRunning, which compares the wanted state with the last one and calls a hook on a change
 * alone. Register fills the table by short name and by type, and Find, Of and Inject read from it.
 */
#include "engine/scene/Component.h"

#include <map>
#include <stdexcept>

#include "engine/base/Guard.h"
#include "engine/base/TypeName.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"

namespace Engine {
namespace {

// A function's own, so that it is there before the first registration, whichever file that comes from.
struct Registry {
    std::map<std::string_view, ComponentType> byName;
    // Points into byName, whose entries a map never moves.
    std::unordered_map<std::type_index, const ComponentType*> byType;
};

Registry& TheRegistry() {
    static Registry registry;
    return registry;
}

}  // namespace

std::string Component::Name() const {
    return _object->Path() + " " + TypeName(typeid(*this));
}

Transform& Component::GetTransform() const {
    return _object->GetTransform();
}

void Component::SetEnabled(bool isEnabled) {
    _isEnabled = isEnabled;
    if (_object) RefreshRunning();
}

bool Component::IsActiveAndEnabled() const {
    return _isEnabled && _object && _object->IsActive();
}

RoutineHandle Component::StartRoutine(Routine routine) {
    if (!_object->IsActive()) return {};
    auto& runner = _object->GetWorld().RootContainer().Resolve<RoutineRunner>();
    return runner.Start(std::move(routine), _object->Activity());
}

void Component::RefreshRunning() {
    bool isRunning = _isAwake && IsActiveAndEnabled();
    if (isRunning == _isRunning) return;
    // Set before the hook, so that OnEnable may call SetEnabled(false): the nested call then sees
    // a change and stops the component again.
    _isRunning = isRunning;
    if (isRunning) {
        _object->GetWorld().AddRunning(*this);
        OnEnable();
    } else {
        _object->GetWorld().RemoveRunning(*this);
        // Whatever ends, ends.
        RunGuarded([this] { OnDisable(); }, [this] { return Name(); });
    }
}

const ComponentType* ComponentType::Find(std::string_view name) {
    auto found = TheRegistry().byName.find(name);
    return found == TheRegistry().byName.end() ? nullptr : &found->second;
}

// Looks for the object's exact class; a registered base does not help an unregistered subclass.
const ComponentType& ComponentType::Of(const Component& component) {
    auto found = TheRegistry().byType.find(typeid(component));
    if (found == TheRegistry().byType.end()) {
        throw std::logic_error("Component " + TypeName(typeid(component)) + " is not registered.");
    }
    return *found->second;
}

bool ComponentType::Register(ComponentType type) {
    // Engine::SpriteRenderer becomes SpriteRenderer, so equal class names collide across
    // namespaces. The characters are not copied and must outlive the table.
    if (auto colons = type.name.rfind("::"); colons != type.name.npos) type.name.remove_prefix(colons + 2);
    auto [entry, isNew] = TheRegistry().byName.emplace(type.name, type);
    if (!isNew) throw std::logic_error("Two components are called " + std::string(type.name) + ".");
    TheRegistry().byType.emplace(type.type, &entry->second);
    return true;
}

// Climbs from class to base until one is not registered, then injects on the way back down.
void ComponentType::Inject(Component& component, Container& container) const {
    auto found = TheRegistry().byType.find(base);
    if (found != TheRegistry().byType.end()) found->second->Inject(component, container);
    inject(component, container);
}

}  // namespace Engine
