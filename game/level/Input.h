#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/ISceneEntity.h"
#include "engine/scene/Object.h"
#include "game/level/IInputManager.h"

namespace Game::Level {

// In the order in which they are asked where several lie under the finger.
enum class EInputType : int { Simple = 0, Droppable = 1, Worker = 2 };

// On an object with a collider: a finger finds it.
class IInputProvider : public virtual Engine::ISceneEntity {
public:
    virtual EInputType GetInputType() const = 0;
};

// Who touches this object touches `Target`.
class InputProxy final : public Engine::Component {
public:
    void SetTarget(Engine::Object& target) { _target = Engine::Weak<Engine::Object>(target); }
    Engine::Object* GetTarget() const { return _target.Get(); }

private:
    Engine::Weak<Engine::Object> _target;
};

// What fingers do on the map, besides what the game's states ask.
class IMapInput : public Managers::InputManager::IInputManager {
public:
    // Of the first finger, in the world; far away if there is none.
    virtual Engine::Vec3 GetPointerPosition() const = 0;
    // Whether the user interface lies over that place of the world.
    virtual bool IsUnderUI(const Engine::Vec2& place) const = 0;
    // Something that has to be answered first lies over the map, which takes no touches meanwhile.
    virtual bool IsUIBlocked() const = 0;
    // Whether tutorials allow touching it; null: empty ground.
    virtual bool IsObjectAllowed(const Engine::Object* object) const = 0;
    // What a tap there would go to, in pixels of the screen; null: to none of the map's objects.
    virtual Engine::Object* FindTapped(Engine::Vec2 position) const = 0;
    // Only these and what is below them can be touched. Empty: everything can.
    virtual void SetFilters(const std::vector<Engine::Object*>& objects) = 0;
};

struct InputManagerSettings {
    // How far from a finger something still counts as touched; 0: it has to be hit.
    float RaycastRadius = 0.5f;
    // The same for what a dragged worker is dropped on.
    float RaycastDropRadius = 2;

    void Fields(Engine::FieldVisitor& visit);
};

// While it shows, the map cannot be touched.
class IUIElement {
public:
    virtual ~IUIElement() = default;
    virtual bool IsShowing() const = 0;
};

// Optional: what a tutorial lays over the level, which is paused meanwhile.
class ITutorialOverlay {
public:
    virtual ~ITutorialOverlay() = default;
    virtual bool IsShowing() const = 0;
    // It asks for an order, so the map takes one. The taps that end what it only explains give none.
    virtual bool IsAskingForOrder() const = 0;
};

// ---- A finger comes down; null: on empty ground.
struct InputPreDownSignal {
    Engine::Object* GameObject = nullptr;
    Engine::Vec2 Position{0, 0};
};
// A tap. InputUpSignal follows at once.
struct InputDownSignal {
    Engine::Object* GameObject = nullptr;
};
struct InputUpSignal {
    Engine::Object* GameObject = nullptr;
};
// Goes before everything else that lifting a finger means.
struct InputPreUpSignal {
    Engine::Object* GameObject = nullptr;
};
// A long press begins and ends.
struct InputOverSignal {
    Engine::Object* GameObject = nullptr;
};
struct InputOutSignal {
    Engine::Object* GameObject = nullptr;
};
// Each frame while a finger is down.
struct InputPreMovedSignal {
    Engine::Object* GameObject = nullptr;
    Engine::Vec2 CurrentPosition{0, 0};
};
// The same while it drags a worker.
struct InputMovedSignal {
    Engine::Object* GameObject = nullptr;
    Engine::Vec2 CurrentPosition{0, 0};
};

// ---- What tutorials and windows ask of the input
// True: nothing can be touched.
struct InputToggleSignal {
    bool Toggle = false;
};
struct InputFilterSignal {
    std::vector<Engine::Object*> GameObjects;
};
// Fingers are ignored for so many seconds.
struct InputDelaySignal {
    float Timeout = 0;
};
struct InputUIBlockedSignal {
    IUIElement& Element;
};
struct InputUIUnblockedSignal {
    IUIElement& Element;
};

}  // namespace Game::Level
