/*
 * Places a hand beside a target and lets it swing to and fro until it is stopped. Play picks the
 * side from a table, flips it if mirrored, derives the place from the target's bounds and starts
 * an endless tween; Stop ends that tween and hides the object.
 */
#include "game/tutorials/overlay/ArrowTutorial.h"

#include <glm/geometric.hpp>

#include "engine/scene/Object.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"

namespace Game::UI {

using Engine::Vec3;

BRENNVALE_COMPONENT(ArrowTutorial, Engine::Component);

namespace {

constexpr float bounceLength = 0.2f;

struct Side {
    // From the target to the hand.
    Vec3 direction;
    // The picture points up.
    float rotation;
};
// In the order of EArrowType.
constexpr Side sides[] = {
    {{0, -1, 0}, 0}, {{1, -1, 0}, 30}, {{1, 0, 0}, 75}, {{1, 1, 0}, 135}, {{0, 1, 0}, 180}};

}  // namespace

void ArrowTutorial::Play(const Level::Bounds& bounds, EArrowType type, bool isMirrored) {
    // The old swing must end first, or it would go on moving the hand to its former place.
    Stop();
    // The table is entered one row further on, so the value -1 takes the first row.
    auto side = sides[static_cast<int>(type) + 1];
    const float turn = isMirrored ? -1.0f : 1.0f;
    side.direction.x *= turn;
    const float length = glm::length(bounds.Size);
    // Scaled to length 1, so the hand stays close to the center however large the target is: a
    // size of (3, 4, 0) gives (0.6, 0.8, 0). A size of zero would divide by zero, and puts the
    // hand on the center.
    const Vec3 reach = length > 0 ? bounds.Size / length : Vec3(0);
    auto& hand = GetTransform();
    const Vec3 place(Engine::Vec2(bounds.Center + reach * side.direction), hand.Position().z);
    GetObject().SetActive(true);
    hand.SetPosition(place);
    hand.SetLocalRotation(side.rotation * turn);
    hand.SetLocalScale({turn, 1});
    Engine::Sequence bounce(GetLifetime().GetToken());
    bounce.Append(MoveTo(hand, place + side.direction * bounceLength, 0.667)).Append(MoveTo(hand, place, 1));
    bounce.Loops(Engine::Tween::endless);
    _bounce = _tweens->Play(bounce);
}

void ArrowTutorial::Stop() {
    _bounce.Kill();
    GetObject().SetActive(false);
}

}  // namespace Game::UI
