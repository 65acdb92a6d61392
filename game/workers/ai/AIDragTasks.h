#pragma once

#include <optional>

#include "engine/Forward.h"
#include "game/level/AITask.h"
#include "game/level/Forward.h"
#include "game/level/Input.h"
#include "game/level/MapEntity.h"
#include "game/workers/Forward.h"

namespace Game::Level {

// Hangs on the player's finger until it is lifted.
class AIDragTask final : public AITask {
public:
    explicit AIDragTask(Engine::SignalBus& signalBus) : _signalBus(signalBus) {}
    void Start(IAIFacade& worker) override;
    bool Tick(IAIFacade& worker) override;
    void Stop(IAIFacade& worker) override;

private:
    Engine::SignalBus& _signalBus;
    // From the finger to the worker; not known before it is heard of.
    std::optional<Engine::Vec2> _deltaPosition;
    // He lies in front of everything while he hangs there.
    Managers::AlignManager::EVirtualLayer _lastLayer = Managers::AlignManager::EVirtualLayer::Layer5;
    bool _isReleased = false;
    // Follows the finger as long as this lasts.
    std::optional<Engine::Lifetime> _drag;
};

// Begins work on what he hangs over, or slides back.
class AIDropTask final : public AITask {
public:
    // What the search for the drop target needs.
    struct Services {
        const WorkTime& time;
        Engine::SignalBus& signalBus;
        const IMapInput& input;
        const InputManagerSettings& inputSettings;
        Engine::ColliderSpace& colliders;
        ITaskManager& taskManager;
    };

    AIDropTask(const Services& services, const Engine::Vec2& lastPosition)
        : _services(services), _lastPosition(lastPosition) {}
    void Start(IAIFacade& worker) override;
    bool Tick(IAIFacade& worker) override;
    float LastTime() const override { return 0.1f; }

private:
    // Null if nothing there takes workers.
    Engine::Object* FindDropTarget(const Engine::Vec2& place) const;

    Services _services;
    Engine::Vec2 _lastPosition;
    bool _isDrop = false;
};

}  // namespace Game::Level
