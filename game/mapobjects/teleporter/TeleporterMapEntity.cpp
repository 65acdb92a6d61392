/*
 * Hides workers while they walk between portals and shows them again where they come out.
 * Initialize collects the portals and the waypoints at their mouths, and MakePart gives the portal
 * nearest to a mouth its three waypoints and registers this entity on them. Teleported then asks
 * the portals where a worker stands and moves him on through the states in _teleport. A full
 * crossing runs Outer, Enter, Inner and ends at the far mouth, where Show removes the entry.
 */
#include "game/mapobjects/teleporter/TeleporterMapEntity.h"

#include <algorithm>

#include "engine/fields/ContentReport.h"
#include "engine/scene/Context.h"
#include "engine/scene/Scene.h"
#include "game/level/IAIFacade.h"
#include "game/level/IPathGraph.h"
#include "game/mapobjects/teleporter/TeleportState.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(TeleporterMapEntity, MapEntity);

class TeleporterInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        container.Bind<TeleporterMapEntity>().FromExisting(
            [this](Engine::Container&) -> TeleporterMapEntity& {
                return *GetObject().Find<TeleporterMapEntity>();
            });
    }
};
BRENNVALE_COMPONENT(TeleporterInstaller, Engine::Installer);

namespace {

constexpr float instantMultiplier = 150;

}  // namespace

void TeleporterMapEntity::Fields(Engine::FieldVisitor& visit) {
    MapEntity::Fields(visit);
    visit("IsInstantMoving", _isInstantMoving);
}

void TeleporterMapEntity::CheckContent(Engine::ContentReport& report) const {
    auto* scene = GetObject().GetScene();
    if (!scene) return;
    int mouths = 0;
    for (auto* wayPoint : scene->FindAll<WayPoint>(true)) {
        if (!wayPoint->HasGameObject(GetObject())) continue;
        ++mouths;
        // MakePart looks at the first two neighbours and skips a mouth that has fewer.
        report.Check(wayPoint->GetWayPoints().size() == 2, "IsInstantMoving",
                     wayPoint->GetObject().Name() + " needs one neighbour outside and one inside");
        const auto isHidden = [](auto* point) { return point->Type() == Level::EWayPointType::Additional; };
        report.Check(
            isHidden(wayPoint) && std::ranges::any_of(wayPoint->GetWayPoints(), isHidden), "IsInstantMoving",
            wayPoint->GetObject().Name() +
                " and what lies between the portals have to be Additional, or workers are sent there");
    }
    report.Check(mouths >= 2, "IsInstantMoving", "has to stand on the waypoint at the mouth of each portal");
}

void TeleporterMapEntity::Initialize() {
    MapEntity::Initialize();
    // Both lists are filled first: Toggle and FindInside walk _wayPoints, and MakePart searches
    // _states.
    _states = GetObject().FindAll<TeleportState>(true);
    _wayPoints = _pathGraph->GetWayPoints(GetObject());
    DetachFromPath();
    const auto inside = FindInside();
    for (auto* wayPoint : _wayPoints) MakePart(*wayPoint, inside);
}

void TeleporterMapEntity::OnDestroy() {
    // Takes back the pointer that MakePart handed out. A waypoint may be gone by now, hence the
    // weak links, or be listed twice, which does no harm.
    for (auto& wayPoint : _watched) {
        if (wayPoint) wayPoint->SetTeleport(nullptr);
    }
    MapEntity::OnDestroy();
}

std::vector<WayPoint*> TeleporterMapEntity::FindInside() const {
    std::vector<WayPoint*> inside;
    // Each pair of mouths is searched once: three mouths give 0-1, 0-2 and 1-2. A waypoint may end
    // up in the list several times, but MakePart only asks whether it is there.
    for (std::size_t i = 0; i < _wayPoints.size(); ++i) {
        for (std::size_t j = i + 1; j < _wayPoints.size(); ++j) {
            const auto path = _pathGraph->SearchPath(_wayPoints[i]->Position(), _wayPoints[j]->Position());
            inside.insert(inside.end(), path.WayPoints.begin(), path.WayPoints.end());
        }
    }
    return inside;
}

void TeleporterMapEntity::MakePart(WayPoint& mouth, const std::vector<WayPoint*>& inside) {
    const auto neighbours = mouth.GetWayPoints();
    if (neighbours.size() < 2 || _states.empty()) return;
    // Only the first neighbour is looked up, and the second takes the other role. If neighbours[0]
    // lies on a found path, it is the inner one; if not, neighbours[1] is, even when neither lies
    // on a path.
    const bool isFirstInside = std::ranges::find(inside, neighbours[0]) != inside.end();
    auto& inner = *neighbours[isFirstInside ? 0 : 1];
    auto& outer = *neighbours[isFirstInside ? 1 : 0];
    for (auto* wayPoint : {&outer, &mouth, &inner}) {
        wayPoint->SetTeleport(this);
        _watched.emplace_back(*wayPoint);
    }
    // On a tie the first in _states wins. The result is dereferenced, so the check for empty
    // _states above has to stay.
    auto* nearest = *std::ranges::min_element(
        _states, {}, [&](auto* portal) { return glm::distance(portal->GetPosition(), mouth.Position()); });
    nearest->SetTeleportPart({Engine::Weak(mouth), Engine::Weak(inner), Engine::Weak(outer)});
}

// ---- The way

void TeleporterMapEntity::Toggle(bool flag) {
    for (auto* wayPoint : _wayPoints) _pathGraph->ToggleGameObjectAttachment(*wayPoint, GetObject(), flag);
}

bool TeleporterMapEntity::CheckWayPoint(const WayPoint* point) const {
    return std::ranges::find(_wayPoints, point) != _wayPoints.end();
}

// Of one of them: between them is something else.
Bounds TeleporterMapEntity::GetBounds() const {
    return _states.empty() ? Bounds{GetTransform().Position(), {1, 1, 1}} : _states.front()->GetBounds();
}

// ---- Who goes through

void TeleporterMapEntity::Teleported(IAIFacade& worker) {
    // The first portal that knows the worker's place decides, and the rest are not asked.
    for (auto* portal : _states) {
        switch (portal->GetTeleportPart().CheckState(worker)) {
            case TeleporterPart::EState::None:
                continue;
            case TeleporterPart::EState::Outer:
                return OnOuter(worker, *portal);
            case TeleporterPart::EState::Central:
                return OnCentral(worker, *portal);
            case TeleporterPart::EState::Inner:
                return Hide(worker, *portal, EState::Inner);
        }
    }
}

void TeleporterMapEntity::OnOuter(IAIFacade& worker, TeleportState& portal) {
    // try_emplace leaves an existing entry as it is, so an Enter set at the mouth can still be
    // read here.
    const auto [seen, isNew] = _teleport.try_emplace(&worker, EState::Outer);
    // He turned back at the mouth.
    if (!isNew && seen->second == EState::Enter) Show(worker, portal);
}

void TeleporterMapEntity::OnCentral(IAIFacade& worker, TeleportState& portal) {
    const auto seen = _teleport.find(&worker);
    if (seen == _teleport.end()) return;
    // From outside he goes in, from inside he comes out. With Enter he is hidden already, so a
    // second report from the mouth changes nothing.
    if (seen->second == EState::Outer)
        Hide(worker, portal, EState::Enter);
    else if (seen->second == EState::Inner)
        Show(worker, portal);
}

void TeleporterMapEntity::Hide(IAIFacade& worker, TeleportState& portal, EState state) {
    if (auto* view = worker.GetViewController()) view->SetVisibility(false);
    worker.GetMovementController().SetTeleportMultiplier(_isInstantMoving ? instantMultiplier : 1);
    // A missing entry is created as zero, which is Outer. A worker first met at the inner point
    // therefore still sets off portal.Enter(), and this holds only while Outer is the first
    // enumerator.
    auto& seen = _teleport[&worker];
    // Not again on his way inside.
    if (seen == EState::Outer) portal.Enter();
    seen = state;
}

void TeleporterMapEntity::Show(IAIFacade& worker, TeleportState& portal) {
    if (auto* view = worker.GetViewController()) view->SetVisibility(true);
    worker.GetMovementController().SetTeleportMultiplier(1);
    portal.Exit();
    // The iterators that OnOuter and OnCentral hold are invalid after this, so they must not touch
    // them once Show has returned.
    _teleport.erase(&worker);
}

}  // namespace Game::MapObjects
