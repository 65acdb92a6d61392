/*
 * Tweens a single property whose value is held as four numbers. When a tween begins, ValueNode
 * fixes `start`, from the given value or the getter, and then lets the kind Prepare what depends
 * on it. After that Show asks the kind's At for the value and hands it to the setter. Begin runs
 * once per play, so further rounds reuse the same start, and the same path or shake.
 */
#include <algorithm>
#include <cmath>
#include <numbers>
#include <optional>

#include "engine/tween/TweenNode.h"

namespace Engine {

// A tween of one property. Its kinds say where the value is at each part of the way; 0 is the start and 1 the
// end, exactly.
class ValueNode : public TweenNode {
public:
    // A negative time counts as none, and a round without length shows its end at once.
    ValueNode(TweenProperty property, double seconds)
        : TweenNode(std::move(property.target)),
          _get(std::move(property.get)),
          _set(std::move(property.set)),
          _seconds(std::max(seconds, 0.0)) {}

    void GiveStart(const TweenValue& value) override { _givenStart = value; }
    void ShowGivenStart() override {
        if (_givenStart) _set(*_givenStart);
    }

    template <class Kind, class... Args>
    static Tween Make(Args&&... args) {
        return Tween(std::make_shared<Kind>(std::forward<Args>(args)...));
    }

protected:
    virtual void Prepare(std::mt19937&) {}
    virtual glm::dvec4 At(double progress) const = 0;

    glm::dvec4 start{0};

private:
    double RoundDuration() const override { return _seconds; }
    void Begin(const TweenWalk& walk) override {
        start = (_givenStart ? *_givenStart : _get()).parts;
        Prepare(walk.random);
    }
    void Show(double progress, const TweenWalk&) override { _set(TweenValue(At(progress))); }
    void ShowStart(const TweenWalk&) override { _set(TweenValue(start)); }

    std::function<TweenValue()> _get;
    std::function<void(const TweenValue&)> _set;
    double _seconds;
    std::optional<TweenValue> _givenStart;
};

namespace {

class ChangeNode final : public ValueNode {
public:
    enum class Kind { To, By, ShortestTurn };

    ChangeNode(TweenProperty property, const TweenValue& value, double seconds, Kind kind)
        : ValueNode(std::move(property), seconds), _value(value.parts), _kind(kind) {}

private:
    void Prepare(std::mt19937&) override {
        _end = _kind == Kind::By ? start + _value : _value;
        _way = _end - start;
        // Takes whole turns out of the way. From 350 to 10 degrees it is -340; rounded that is -1
        // turn, which leaves 20, so the value runs up towards 370.
        if (_kind == Kind::ShortestTurn) _way -= 360.0 * glm::round(_way / 360.0);
    }
    // Start plus way may miss the end by rounding, or by whole turns: 370 instead of 10. So at 1
    // the end itself is answered.
    glm::dvec4 At(double progress) const override { return progress == 1 ? _end : start + _way * progress; }

    glm::dvec4 _value;
    Kind _kind;
    glm::dvec4 _end{0};
    glm::dvec4 _way{0};
};

// So few swings still show that something was hit.
int SwingCount(int vibrato, double seconds) {
    // `vibrato` is swings per second: 10 over 0.3 s make 3, while over 0.1 s the 1 is raised to 2.
    return std::max(2, static_cast<int>(std::lround(vibrato * seconds)));
}

class PunchNode final : public ValueNode {
public:
    PunchNode(TweenProperty property, const TweenValue& strength, double seconds, int vibrato,
              double elasticity)
        : ValueNode(std::move(property), seconds),
          _strength(strength.parts),
          _swings(SwingCount(vibrato, seconds)),
          _elasticity(std::clamp(elasticity, 0.0, 1.0)) {
        ease = Ease::Linear;
    }

private:
    // Each swing is half a sine wave out from the start and back. Their reach shrinks evenly, and
    // the odd ones go the other way, scaled by the elasticity: 4 swings at 0.5 reach 1, -0.375,
    // 0.5 and -0.125 of the strength.
    glm::dvec4 At(double progress) const override {
        const double passed = std::clamp(progress, 0.0, 1.0) * _swings;
        const int swing = static_cast<int>(passed);
        if (swing >= _swings) return start;
        const double reach = (1 - static_cast<double>(swing) / _swings) * (swing % 2 == 0 ? 1 : -_elasticity);
        return start + _strength * (reach * std::sin((passed - swing) * std::numbers::pi));
    }

    glm::dvec4 _strength;
    int _swings;
    double _elasticity;
};

class ShakeNode final : public ValueNode {
public:
    ShakeNode(TweenProperty property, const TweenValue& strength, double seconds, const ShakeStyle& style)
        : ValueNode(std::move(property), seconds),
          _strength(strength.parts),
          _style(style),
          // The ends of the swings; it leaves from and comes back to none.
          _turns(SwingCount(style.vibrato, seconds) + 1, glm::dvec4(0)) {
        ease = Ease::Linear;
    }

private:
    // Fills the inner turns when the tween begins; the first and last stay 0. Sides alternate, and
    // with fading and 4 swings the three turns have at most 1, 0.75 and 0.5 of the strength.
    void Prepare(std::mt19937& random) override {
        const std::size_t last = _turns.size() - 1;
        for (std::size_t i = 1; i < last; ++i) {
            const double fade = _style.fadesOut ? 1 - static_cast<double>(i - 1) / last : 1;
            for (int axis = 0; axis < 4; ++axis) {
                // A randomness of 0 keeps the full strength, 90 degrees anything down to none, and
                // more can flip the side. Each axis draws its own number even if its strength is
                // 0; skipping some would change what later shakes get from the same seed.
                const double stray = glm::radians(_style.randomness) * random() / std::mt19937::max();
                _turns[i][axis] = _strength[axis] * fade * std::cos(stray) * (i % 2 == 1 ? 1 : -1);
            }
        }
    }
    glm::dvec4 At(double progress) const override {
        const double passed = std::clamp(progress, 0.0, 1.0) * (_turns.size() - 1);
        const auto turn = static_cast<std::size_t>(passed);
        if (turn + 1 >= _turns.size()) return start;
        return start + glm::mix(_turns[turn], _turns[turn + 1], glm::smoothstep(0.0, 1.0, passed - turn));
    }

    glm::dvec4 _strength;
    ShakeStyle _style;
    std::vector<glm::dvec4> _turns;
};

class JumpNode final : public ValueNode {
public:
    JumpNode(TweenProperty property, const Vec3& end, double power, int count, double seconds)
        : ValueNode(std::move(property), seconds),
          _end(TweenValue(end).parts),
          _power(power),
          _count(std::max(count, 1)) {}

private:
    // Hops are added to the straight way from start to end. With 2 hops, progress 0.25 is the
    // middle of the first, where 4 * 0.5 * 0.5 gives the full power.
    glm::dvec4 At(double progress) const override {
        if (progress == 1) return _end;
        glm::dvec4 place = glm::mix(start, _end, progress);
        const double hop = progress * _count - std::floor(progress * _count);
        place.y += _power * 4 * hop * (1 - hop);
        return place;
    }

    glm::dvec4 _end;
    double _power;
    int _count;
};

// Measures the path in small straight steps, so that equal progress covers about equal length
// however far apart the points are.
class PathNode final : public ValueNode {
public:
    PathNode(TweenProperty property, const std::vector<Vec3>& points, double seconds, PathKind kind,
             int resolution)
        : ValueNode(std::move(property), seconds), _kind(kind), _resolution(std::max(resolution, 1)) {
        // Room for the start.
        _points.emplace_back(0);
        for (const Vec3& point : points) _points.emplace_back(TweenValue(point).parts);
    }

private:
    void Prepare(std::mt19937&) override {
        _points.front() = start;
        const std::size_t steps = (_points.size() - 1) * _resolution;
        // With no points given, just the start is left and the single length 0; At then answers
        // without calling Curve, which needs two points.
        _lengths.assign(1, 0);
        glm::dvec4 last = start;
        for (std::size_t i = 1; i <= steps; ++i) {
            const glm::dvec4 next = Curve(static_cast<double>(i) / _resolution);
            _lengths.push_back(_lengths.back() + glm::distance(last, next));
            last = next;
        }
    }

    glm::dvec4 At(double progress) const override {
        if (progress <= 0) return start;
        const double way = progress * _lengths.back();
        // The first length beyond `way`, so the step it ends has a length above 0 to divide by.
        // With lengths 0, 1, 3, resolution 2 and progress 0.5, `way` is 1.5, `steps` 1.25 and the
        // place 0.625.
        const auto next = std::upper_bound(_lengths.begin(), _lengths.end(), way);
        if (progress >= 1 || next == _lengths.end()) return _points.back();
        const double before = *(next - 1);
        const double steps = (next - 1 - _lengths.begin()) + (way - before) / (*next - before);
        return Curve(steps / _resolution);
    }

    // `place`: 0 at the first point, 1 at the second, and so on.
    glm::dvec4 Curve(double place) const {
        const std::size_t last = _points.size() - 1;
        // At the last point this stays on the last stretch, with `t` at 1.
        const std::size_t i = std::min(static_cast<std::size_t>(place), last - 1);
        const double t = place - i;
        const glm::dvec4 &b = _points[i], &c = _points[i + 1];
        if (_kind == PathKind::Linear) return glm::mix(b, c, t);
        // Beyond its ends the path goes straight on.
        const glm::dvec4 a = i > 0 ? _points[i - 1] : 2.0 * b - c;
        const glm::dvec4 d = i + 2 <= last ? _points[i + 2] : 2.0 * c - b;
        // A Catmull-Rom curve: it runs through `b` at 0 and `c` at 1, and the neighbours `a` and
        // `d` set its direction there.
        return 0.5 * (2.0 * b + (c - a) * t + (2.0 * a - 5.0 * b + 4.0 * c - d) * t * t +
                      (3.0 * b - a - 3.0 * c + d) * t * t * t);
    }

    std::vector<glm::dvec4> _points;
    PathKind _kind;
    int _resolution;
    // The length of the path up to each measured step.
    std::vector<double> _lengths;
};

}  // namespace

Tween ChangeTo(TweenProperty property, const TweenValue& value, double seconds) {
    return ValueNode::Make<ChangeNode>(std::move(property), value, seconds, ChangeNode::Kind::To);
}

Tween ChangeBy(TweenProperty property, const TweenValue& offset, double seconds) {
    return ValueNode::Make<ChangeNode>(std::move(property), offset, seconds, ChangeNode::Kind::By);
}

Tween TurnTo(TweenProperty property, const TweenValue& angles, double seconds) {
    return ValueNode::Make<ChangeNode>(std::move(property), angles, seconds, ChangeNode::Kind::ShortestTurn);
}

Tween Punch(TweenProperty property, const TweenValue& strength, double seconds, int vibrato,
            double elasticity) {
    return ValueNode::Make<PunchNode>(std::move(property), strength, seconds, vibrato, elasticity);
}

Tween Shake(TweenProperty property, const TweenValue& strength, double seconds, ShakeStyle style) {
    return ValueNode::Make<ShakeNode>(std::move(property), strength, seconds, style);
}

Tween Jump(TweenProperty property, const Vec3& end, double power, int count, double seconds) {
    return ValueNode::Make<JumpNode>(std::move(property), end, power, count, seconds);
}

// The points leave out the start, which the property or a given value supplies.
Tween FollowPath(TweenProperty property, std::vector<Vec3> points, double seconds, PathKind kind,
                 int resolution) {
    return ValueNode::Make<PathNode>(std::move(property), points, seconds, kind, resolution);
}

}  // namespace Engine
