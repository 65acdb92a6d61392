#pragma once

#include <span>
#include <vector>

#include "engine/fields/EnumNames.h"
#include "engine/scene/Link.h"
#include "game/level/Forward.h"

namespace Game::Level {

// Workers are only sent to empty ground at main points.
enum class EWayPointType : int { Main = 0, Additional = 1 };

// Learns of workers who come by. It may be told more than once of one passage.
class ITeleport {
public:
    virtual ~ITeleport() = default;
    virtual void Teleported(IAIFacade& facade) = 0;
};

// A crossing of the level's paths. Designers place it, link it with its neighbours (on both ends) and attach
// the map objects that stand on it; whoever stands there blocks the way.
//
// What stands on it changes only through IPathGraph, which tells everybody.
class WayPoint final : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;

    EWayPointType Type() const { return _type; }
    Engine::Vec3 Position() const { return GetTransform().Position(); }

    std::vector<WayPoint*> GetWayPoints() const;
    std::vector<Engine::Object*> GetGameObjects() const;
    int GetGameObjectsCount() const;
    bool HasGameObject(const Engine::Object& object) const;
    // Adding twice and removing what is not there change nothing. The last one takes a removed one's place.
    void AddGameObjectLink(Engine::Object& object);
    void RemoveGameObjectLink(const Engine::Object& object);

    // Null takes it off. Whoever sets it takes it off before he dies.
    void SetTeleport(ITeleport* teleport) { _teleport = teleport; }
    bool IsTeleport() const { return _teleport != nullptr; }
    // A worker has come here. False if there is no teleport.
    bool TryTeleporting(IAIFacade& facade);

private:
    std::vector<Engine::Link<Engine::Object>> _gameObjects;
    std::vector<Engine::Link<WayPoint>> _wayPoints;
    EWayPointType _type = EWayPointType::Main;
    ITeleport* _teleport = nullptr;
};

}  // namespace Game::Level
