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

}  // namespace Engine
