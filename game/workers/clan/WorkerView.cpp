/*
 * Shows a worker by one of three groups of renderers, turned by mirroring, together with its
 * effects. Awake collects the groups, and Initialize then finds the collider on the parent and
 * starts the run effect. Direction and visibility are both kept as state, so a turn made while
 * hidden shows up later. ShowBeside only sets how far to shift the view; Update slides it there
 * and takes the collider along, while the parent stays where it is.
 */
#include "game/workers/clan/WorkerView.h"

#include <algorithm>

#include "engine/animation/SkeletonPlayer.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/physics/Collider.h"
#include "engine/render/Renderer.h"
#include "engine/time/Clock.h"

namespace Game::Level {

namespace {
constexpr float height = 1.2f;
constexpr float speedAside = 4;
}  // namespace

BRENNVALE_COMPONENT(WorkerView, MapEntity);

void WorkerView::Fields(Engine::FieldVisitor& visit) {
    MapEntity::Fields(visit);
    visit("RunEffect", _runEffect)("TeleportationEffect", _teleportEffect)("BoosterEffect", _boosterEffect)(
        "BoosterInteractEffect", _boosterInteractEffect);
}

void WorkerView::Awake() {
    // The order must match EGroup, because ShowGroup and SetDirection use its values as indices. A
    // missing child leaves its group empty.
    constexpr std::string_view names[] = {"down", "down_right", "up_right"};
    for (std::size_t i = 0; i < _renderers.size(); ++i) {
        if (const auto* group = GetObject().FindChild(names[i])) {
            _renderers[i] = group->FindAll<Engine::Renderer>(true);
        }
    }
    SetDirection(_currentDirection);
}

void WorkerView::Initialize() {
    MapEntity::Initialize();
    _body = GetObject().Parent()->Find<Engine::CircleCollider>();
    // Update sets the offset anew from this value on each move, so the shifts do not add up.
    if (_body) _bodyOffset = _body->Offset();
    _runPlayable = PlayFollowing(_runEffect, {0, 0, 0});
}

void WorkerView::ShowBeside(const Bounds& picture) {
    _place = GetPlace();
    // He goes to the nearer edge. With the picture's centre at 5, its width 4 and his place at 4,
    // side is -1 and way is 3 - 4 = -1. At place 2 way is +1, against side: he already stands
    // clear and _aside becomes 0.
    const float side = _place.x < picture.Center.x ? -1.0f : 1.0f;
    const float way = picture.Center.x + side * picture.Size.x / 2 - _place.x;
    const bool isBehind =
        GetPosition().z > picture.Center.z && _place.y + height < picture.Center.y + picture.Size.y / 2;
    _aside = isBehind && way * side > 0 ? way : 0;
}

void WorkerView::Update() {
    // Also when he was carried off and comes back.
    const float aside = glm::distance(GetPlace(), _place) < 0.01f ? _aside : 0;
    auto position = GetTransform().LocalPosition();
    if (position.x == aside) return;
    const float step = speedAside * static_cast<float>(_clock->DeltaTime());
    // The clamp keeps the last step from going past the goal, whichever way he slides.
    position.x += std::clamp(aside - position.x, -step, step);
    GetTransform().SetLocalPosition(position);
    // Whoever wants to lift him touches him where he is seen.
    if (_body) _body->SetOffset(_bodyOffset + Engine::Vec2(position.x, 0));
}

void WorkerView::OnDestroy() {
    // Both handles are weak and may be empty: the effect was not started or has already ended.
    for (auto& playable : {_runPlayable, _boosterPlayable}) {
        if (playable) playable->Stop();
    }
    MapEntity::OnDestroy();
}

void WorkerView::SetVisibility(bool flag) {
    _isInvisible = !flag;
    if (flag) {
        // Needs _isInvisible cleared first, or SetDirection would return before it enables a
        // group.
        SetDirection(_currentDirection);
    } else {
        for (auto& group : _renderers) {
            for (auto* renderer : group) renderer->SetEnabled(false);
        }
    }
    for (auto& playable : {_runPlayable, _boosterPlayable}) {
        if (playable) playable->GetObject().SetActive(flag);
    }
}

void WorkerView::SetDirection(eDirection direction) {
    _currentDirection = direction;
    if (_isInvisible) return;
    const Look look = LookTo(direction);
    // A worker without this group shows "down", but is still mirrored for the direction asked for.
    ShowGroup(_renderers[look.group].empty() ? Down : look.group);
    auto& transform = GetTransform();
    const Engine::Vec2 scale = transform.LocalScale();
    // The art faces left.
    transform.SetLocalScale({look.isMirrored ? std::abs(scale.x) : -std::abs(scale.x), scale.y});
}

WorkerView::Look WorkerView::LookTo(eDirection direction) {
    switch (direction) {
        case eDirection::TopRight:
            return {UpRight, false};
        case eDirection::BottomRight:
            return {DownRight, false};
        case eDirection::TopLeft:
            return {UpRight, true};
        case eDirection::BottomLeft:
            return {DownRight, true};
        case eDirection::Bottom:
            break;
    }
    return {Down, false};
}

// Switches off the other groups in the same pass, so one group at most is seen.
void WorkerView::ShowGroup(EGroup shown) {
    for (std::size_t i = 0; i < _renderers.size(); ++i) {
        for (auto* renderer : _renderers[i]) renderer->SetEnabled(i == static_cast<std::size_t>(shown));
    }
}

void WorkerView::ShowTeleportationEffect() {
    PlayAt(_teleportEffect, GetPosition());
}

void WorkerView::ShowBoosterEffect(const Engine::Vec3& position) {
    PlayAt(_boosterInteractEffect, position);
}

void WorkerView::ShowBoosterRunEffect() {
    // One booster effect at a time; a new one starts only when the earlier one is gone.
    if (_boosterPlayable) return;
    _boosterPlayable = PlayFollowing(_boosterEffect, {0, 0, 1});
    // Started while he is hidden, it waits inactive until SetVisibility(true) wakes it.
    if (_boosterPlayable && _isInvisible) _boosterPlayable->GetObject().SetActive(false);
}

void WorkerView::PlayAt(const FXTemplate& effect, const Engine::Vec3& position) {
    if (_fxPlayer && effect) {
        _fxPlayer->Play(effect, std::make_shared<VectorPositionProvider>(position), -1);
    }
}

// Unlike PlayAt, the effect moves along with this object. Without a player or a template the
// handle stays empty, which the callers check.
WorkerView::Playable WorkerView::PlayFollowing(const FXTemplate& effect, const Engine::Vec3& offset) {
    if (!_fxPlayer || !effect) return {};
    return _fxPlayer->Play(effect, std::make_shared<TransformPositionProvider>(GetObject(), offset), -1);
}

void WorkerView::SetSkin(const std::string& workerSkin) {
    for (auto* skeleton : GetObject().FindAll<Engine::SkeletonPlayer>(true)) skeleton->SetSkin(workerSkin);
}

}  // namespace Game::Level
