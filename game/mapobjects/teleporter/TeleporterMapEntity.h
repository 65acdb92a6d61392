#pragma once

#include <map>

#include "game/level/Forward.h"
#include "game/level/IStateController.h"
#include "game/level/MapEntity.h"
#include "game/level/PlayerFeedback.h"
#include "game/level/WayPoint.h"

namespace Game::MapObjects {

using namespace Level;

class TeleportState;

// Portals with a hidden stretch of the path between them. Workers walk it unseen and, if it is instant, in no
// time. Designers put it on the waypoint at the mouth of each portal; each of these has one neighbour outside
// and one inside. It blocks nothing.
class TeleporterMapEntity final : public MapEntity, public IPathController, public ITeleport, public IBounds {
public:
    void Construct(IPathGraph& pathGraph) { _pathGraph = &pathGraph; }
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;
    void Initialize() override;
    void OnDestroy() override;

    void AttachToPath() override { Toggle(true); }
    void DetachFromPath() override { Toggle(false); }
    bool CheckWayPoint(const WayPoint* point) const override;
    std::vector<WayPoint*> GetWayPoints() const override { return _wayPoints; }
    void Teleported(IAIFacade& worker) override;
    Bounds GetBounds() const override;

private:
    // Where a worker was last seen.
    enum class EState { Outer, Enter, Inner };

    void Toggle(bool flag);
    std::vector<WayPoint*> FindInside() const;
    void MakePart(WayPoint& mouth, const std::vector<WayPoint*>& inside);
    void OnOuter(IAIFacade& worker, TeleportState& portal);
    void OnCentral(IAIFacade& worker, TeleportState& portal);
    void Hide(IAIFacade& worker, TeleportState& portal, EState state);
    void Show(IAIFacade& worker, TeleportState& portal);

    IPathGraph* _pathGraph = nullptr;
    std::vector<TeleportState*> _states;
    std::vector<WayPoint*> _wayPoints;
    // All that tell it of workers.
    std::vector<Engine::Weak<WayPoint>> _watched;
    bool _isInstantMoving = false;
    // Compared only.
    std::map<const IAIFacade*, EState> _teleport;
};

}  // namespace Game::MapObjects
