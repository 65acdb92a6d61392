#pragma once

#include <cmath>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/Lifetime.h"
#include "engine/tween/Ease.h"

namespace Engine {

class TweenNode;

// What a tween can change: up to four numbers, exact for whole numbers too.
struct TweenValue {
    TweenValue() = default;
    TweenValue(double x) : parts(x, 0, 0, 0) {}
    TweenValue(const Vec2& v) : parts(v, 0, 0) {}
    TweenValue(const Vec3& v) : parts(v, 0) {}
    TweenValue(const Vec4& v) : parts(v) {}
    TweenValue(const Color& c) : parts(c.r, c.g, c.b, c.a) {}
    explicit TweenValue(const glm::dvec4& parts) : parts(parts) {}

    template <class T>
    T As() const {
        if constexpr (std::is_integral_v<T>) {
            return static_cast<T>(std::llround(parts.x));
        } else if constexpr (std::is_floating_point_v<T>) {
            return static_cast<T>(parts.x);
        } else if constexpr (std::is_same_v<T, Color>) {
            return {float(parts.r), float(parts.g), float(parts.b), float(parts.a)};
        } else {
            return T(parts);
        }
    }

    glm::dvec4 parts{0};
};

// Whom a tween works on. The tween is found by the address and dropped with the life. A canvas group and the
// transform beside it are two objects, and so two targets.
struct TweenTarget {
    const void* object = nullptr;
    Lifetime::Token life;
};

// One changeable value of a target.
struct TweenProperty {
    TweenTarget target;
    std::function<TweenValue()> get;
    std::function<void(const TweenValue&)> set;

    // `get` answers the value (a number, a vector, a colour), `set` takes one of the same type.
    template <class Get, class Set>
    static TweenProperty Of(TweenTarget target, Get get, Set set) {
        using T = std::decay_t<std::invoke_result_t<Get>>;
        return {std::move(target), [get] { return TweenValue(get()); },
                [set](const TweenValue& value) { set(value.template As<T>()); }};
    }

    // The same by two methods of the target's class.
    template <class Object, class Get, class Set>
    static TweenProperty Of(Object& object, const Lifetime& life, Get get, Set set) {
        return Of(
            {&object, life.GetToken()}, [&object, get] { return (object.*get)(); },
            [&object, set](const auto& value) { (object.*set)(value); });
    }

    // One number of it alone: 1 is the y of a position, 3 the alpha of a colour. The others stay free.
    TweenProperty Part(int index) const;
};

enum class LoopKind { Restart, Yoyo };

// A change over time. It is described first and begins when a TweenRunner plays it or when its turn in a
// Sequence comes; only then are its start values read:
//
//     tweens.Play(MoveTo(icon, place, 0.3f).Ease(Ease::OutBack).OnComplete([this] { Land(); }));
//
// Copies are handles of the same tween and may outlive it. It ends in one of three ways: completed with its
// callbacks (also by itself), completed silently, or killed where it stands. A tween that has ended can be
// played again from its beginning. Its callbacks belong to the target's life; a callback must not hold a copy
// of its own tween, or neither is ever released.
class Tween {
public:
    static constexpr int endless = -1;

    // An empty handle: nothing runs, and ending it does nothing.
    Tween() = default;

    // Ease-out quadratic when nothing is said.
    Tween& Ease(Engine::Ease ease);
    Tween& Delay(double seconds);
    // How often it runs in all, or `endless`.
    Tween& Loops(int count, LoopKind kind = LoopKind::Restart);
    // Starts from this value instead of the current one; played by itself, it shows it at once.
    Tween& From(const TweenValue& value);

    // Each can be given several times; they are called in that order.
    Tween& OnUpdate(std::function<void()> callback);
    Tween& OnComplete(std::function<void()> callback);
    // When it is killed before its end.
    Tween& OnKill(std::function<void()> callback);

    // Played, and neither ended nor dropped with its target. A paused tween counts.
    bool IsRunning() const;
    // Running and not paused.
    bool IsPlaying() const;
    void SetPaused(bool paused) const;

    // An endless one completes at the end of its current round.
    void Complete() const;
    void CompleteSilently() const;
    void Kill() const;

    // Seconds, with delay and all loops.
    double Duration() const;

    friend bool operator==(const Tween&, const Tween&) = default;

protected:
    friend class Sequence;
    friend class SequenceNode;
    friend class TweenRunner;
    friend class ValueNode;
    explicit Tween(std::shared_ptr<TweenNode> node) : _node(std::move(node)) {}

    std::shared_ptr<TweenNode> _node;
};

// The things a tween can do with a value; played by a runner, or as a step of a sequence. Vibrato counts
// swings a second.
[[nodiscard]] Tween ChangeTo(TweenProperty property, const TweenValue& value, double seconds);
[[nodiscard]] Tween ChangeBy(TweenProperty property, const TweenValue& offset, double seconds);
// For angles in degrees: the shortest way round.
[[nodiscard]] Tween TurnTo(TweenProperty property, const TweenValue& angles, double seconds);
// Out by `strength` and back, ever less far. `elasticity` 0..1: how far it swings to the other side.
[[nodiscard]] Tween Punch(TweenProperty property, const TweenValue& strength, double seconds,
                          int vibrato = 10, double elasticity = 1);

struct ShakeStyle {
    int vibrato = 10;
    // Degrees, 0..180: how far the swings of each axis stray from plain to and fro.
    double randomness = 90;
    bool fadesOut = true;
};
[[nodiscard]] Tween Shake(TweenProperty property, const TweenValue& strength, double seconds,
                          ShakeStyle style = {});

// Hops to `end`, each hop `power` high in y.
[[nodiscard]] Tween Jump(TweenProperty property, const Vec3& end, double power, int count, double seconds);

enum class PathKind { Linear, CatmullRom };
// From the current value through all points at an even pace. `resolution`: measured steps between two points.
[[nodiscard]] Tween FollowPath(TweenProperty property, std::vector<Vec3> points, double seconds,
                               PathKind kind = PathKind::CatmullRom, int resolution = 10);

}  // namespace Engine
