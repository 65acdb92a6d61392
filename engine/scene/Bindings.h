#pragma once

#include <functional>
#include <memory>
#include <stdexcept>
#include <string>

#include "engine/base/TypeName.h"
#include "engine/container/Container.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"

namespace Engine {

// Says where something new belongs.
using NodeFinder = std::function<Object&(Container&)>;

// Throws std::logic_error if there is none. Inactive ones count; without a path it is `root` itself.
Object& FindNode(Object& root, const std::string& path);

// The node at this path below the object that holds the context.
inline NodeFinder Node(std::string path = {}) {
    return [path = std::move(path)](Container& container) -> Object& {
        return FindNode(container.Resolve<Object>(), path);
    };
}

// The same below the object of a bound component: `NodeOf<UIGlobalCanvas>("Ads")`.
template <class T>
NodeFinder NodeOf(std::string path) {
    return [path = std::move(path)](Container& container) -> Object& {
        return FindNode(container.Resolve<T>().GetObject(), path);
    };
}

// Sources for `Bind<T>().FromExisting(...)` where T is a component.

// A component on a new object of its own, below the object that holds the context.
template <class T>
std::function<T&(Container&)> OnNewObject(std::string name) {
    return [name = std::move(name)](Container& container) -> T& {
        auto& holder = container.Resolve<Object>();
        return holder.GetWorld().CreateObject(name, &holder).template Add<T>();
    };
}

// The first such component at or below the object that holds the context, inactive ones included.
template <class T>
std::function<T&(Container&)> InHierarchy() {
    return [](Container& container) -> T& {
        auto& holder = container.Resolve<Object>();
        auto* found = holder.FindInChildren<T>(true);
        if (!found) throw std::logic_error("There is no " + TypeName<T>() + " below " + holder.Path() + ".");
        return *found;
    };
}

// The first such component in a new copy of a template, which `findParent` gives its place.
template <class T>
std::function<T&(Container&)> FromTemplate(Asset<ObjectTemplate> source, NodeFinder findParent) {
    return [source = std::move(source), findParent = std::move(findParent)](Container& container) -> T& {
        if (!source) throw std::logic_error("The template of " + TypeName<T>() + " is not set.");
        auto& parent = findParent(container);
        auto& object = parent.GetWorld().Instantiate(*source, {.parent = &parent});
        auto* found = object.FindInChildren<T>(true);
        if (!found) throw std::logic_error(source->Source() + " has no " + TypeName<T>() + ".");
        return *found;
    };
}

}  // namespace Engine
