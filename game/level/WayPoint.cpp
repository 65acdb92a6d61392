/*
 * Implements one node of the level's path graph: its links to neighbours, the map objects standing
 * on it and an optional teleport. Links can be empty, so the getters filter them and hand out
 * fresh vectors of plain pointers. A caller may therefore go through a result while objects are
 * added or removed, but he sees the state at the time of the call.
 */
#include "game/level/WayPoint.h"

#include <algorithm>

#include "engine/fields/ContentReport.h"
#include "engine/fields/FieldVisitor.h"

namespace Game::Level {

BRENNVALE_COMPONENT(WayPoint, Engine::Component);

namespace {

// Keeps the order of the links and drops the empty ones, so callers need no null check.
template <class T>
std::vector<T*> Present(const std::vector<Engine::Link<T>>& links) {
    std::vector<T*> present;
    for (auto& link : links) {
        if (link) present.push_back(link.Get());
    }
    return present;
}

}  // namespace

// The teleport is not listed: it is set by code through SetTeleport.
void WayPoint::Fields(Engine::FieldVisitor& visit) {
    visit("ConnectedGameObjects", _gameObjects)("ConnectedWayPoints", _wayPoints)("Type", _type);
}

// Links are stored on each end separately, so both must name the other. If A lists B but B does
// not list A, the report for A names B.
void WayPoint::CheckContent(Engine::ContentReport& report) const {
    report.Check(!_wayPoints.empty(), "ConnectedWayPoints", "nobody can come here");
    for (auto* other : GetWayPoints()) {
        // Kept in a variable because each call returns a new vector, and begin and end must belong
        // to the same one.
        const auto back = other->GetWayPoints();
        report.Check(std::find(back.begin(), back.end(), this) != back.end(), "ConnectedWayPoints",
                     other->GetObject().Name() + " has no link back");
    }
}

std::vector<WayPoint*> WayPoint::GetWayPoints() const {
    return Present(_wayPoints);
}

std::vector<Engine::Object*> WayPoint::GetGameObjects() const {
    return Present(_gameObjects);
}

// Counts only links that still lead to an object, so it agrees with the size of GetGameObjects
// without building the list.
int WayPoint::GetGameObjectsCount() const {
    return static_cast<int>(
        std::count_if(_gameObjects.begin(), _gameObjects.end(), [](auto& link) { return bool(link); }));
}

bool WayPoint::HasGameObject(const Engine::Object& object) const {
    return std::any_of(_gameObjects.begin(), _gameObjects.end(),
                       [&](auto& link) { return link.Get() == &object; });
}

void WayPoint::AddGameObjectLink(Engine::Object& object) {
    if (!HasGameObject(object)) _gameObjects.emplace_back(&object, object);
}

void WayPoint::RemoveGameObjectLink(const Engine::Object& object) {
    auto found = std::find_if(_gameObjects.begin(), _gameObjects.end(),
                              [&](auto& link) { return link.Get() == &object; });
    if (found == _gameObjects.end()) return;
    // Avoids shifting the rest, at the price of the order: A, B, C without A becomes C, B.
    std::iter_swap(found, _gameObjects.end() - 1);
    _gameObjects.pop_back();
}

bool WayPoint::TryTeleporting(IAIFacade& facade) {
    if (!_teleport) return false;
    _teleport->Teleported(facade);
    return true;
}

}  // namespace Game::Level
