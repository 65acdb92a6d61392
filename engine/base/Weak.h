#pragma once

#include <utility>

#include "engine/base/Lifetime.h"

namespace Engine {

// A reference to something that can die: ask before use. Answers null from the moment its lifetime ends.
template <class T>
class Weak final {
public:
    Weak() = default;
    Weak(std::nullptr_t) {}
    explicit Weak(T& target) : _target(&target), _life(target.GetLifetime().GetToken()) {}
    // For an interface of something that has the lifetime.
    Weak(T* target, Lifetime::Token life) : _target(target), _life(std::move(life)) {}

    T* Get() const { return _target && _life.IsAlive() ? _target : nullptr; }
    T* operator->() const { return Get(); }
    explicit operator bool() const { return Get() != nullptr; }
    const Lifetime::Token& Life() const { return _life; }

    friend bool operator==(const Weak& a, const Weak& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Weak& a, const T* b) { return a.Get() == b; }

private:
    T* _target = nullptr;
    Lifetime::Token _life;
};

}  // namespace Engine
