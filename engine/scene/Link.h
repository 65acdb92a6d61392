#pragma once

#include <string>

#include "engine/base/Weak.h"
#include "engine/scene/Object.h"

namespace Engine {

// An editable reference to another object of the same scene, or to a component or interface on it. Content
// gives a path such as "Body/Icon": it is looked for below the object that holds the link, then below each of
// its parents in turn, so it goes on working when a template is put into another. "." is the object itself.
template <class T>
class Link final {
public:
    Link() = default;
    Link(T* target, const Object& object) : _weak(target, object.GetLifetime().GetToken()) {}

    T* Get() const { return _weak.Get(); }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    explicit operator bool() const { return Get() != nullptr; }

    // False if the object has not what the link asks for.
    bool Accept(Object& object) {
        T* target;
        if constexpr (std::is_same_v<T, Object>) {
            target = &object;
        } else {
            target = object.Find<T>();
        }
        _weak = Weak<T>(target, object.GetLifetime().GetToken());
        return target != nullptr;
    }

private:
    friend class FieldVisitor;
    std::string _path;
    Weak<T> _weak;
};

}  // namespace Engine
