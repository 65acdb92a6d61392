#pragma once

#include <string>
#include <typeindex>

namespace Engine {

// A type's readable name with its namespaces, for messages.
std::string TypeName(std::type_index type);

template <class T>
std::string TypeName() {
    return TypeName(typeid(T));
}

// The same without namespaces, as content names its components.
template <class T>
std::string ClassName() {
    const std::string name = TypeName<T>();
    return name.substr(name.rfind(':') + 1);
}

}  // namespace Engine
