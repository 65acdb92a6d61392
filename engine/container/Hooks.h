#pragma once

namespace Engine {

// What a container calls on the instances it binds. `Initialize`, `Tick` and `LateTick` run in binding order,
// `Dispose` in reverse; no `Initialize` runs before everything in the context has been injected.

class IInitializable {
public:
    virtual ~IInitializable() = default;
    virtual void Initialize() = 0;
};

class ITickable {
public:
    virtual ~ITickable() = default;
    virtual void Tick() = 0;
};

class ILateTickable {
public:
    virtual ~ILateTickable() = default;
    virtual void LateTick() = 0;
};

class IDisposable {
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};

}  // namespace Engine
