/*
 * Turns elapsed time into progress along a chosen curve. Each curve is written once, in its
 * slow-starting form; ApplyEase picks it from a table by the enum's number and mirrors or halves
 * it for the other two forms. The order of the enum and that of the table therefore have to agree.
 */
#include "engine/tween/Ease.h"

#include <cmath>
#include <numbers>

namespace Engine {
namespace {

using Curve = double (*)(double);
constexpr double pi = std::numbers::pi;

// The curves that start slowly; the other two forms of each follow from them.
double Sine(double t) {
    return 1 - std::cos(t * pi / 2);
}
double Quad(double t) {
    return t * t;
}
double Cubic(double t) {
    return t * t * t;
}
double Quart(double t) {
    return t * t * t * t;
}
double Quint(double t) {
    return t * t * t * t * t;
}
double Expo(double t) {
    // Gives 1/1024 rather than 0 at the start; ApplyEase answers that end itself.
    return std::exp2(10 * (t - 1));
}
double Circ(double t) {
    return 1 - std::sqrt(1 - t * t);
}

// Draws back by a tenth of the way first.
double Back(double t) {
    constexpr double overshoot = 1.70158;
    return t * t * ((overshoot + 1) * t - overshoot);
}

double Elastic(double t) {
    constexpr double period = 0.3;
    return -std::exp2(10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * pi / period);
}

// Four bounces, each a parabola, seen backwards in time.
double Bounce(double t) {
    const double left = 1 - t;
    constexpr double height = 7.5625;
    constexpr double width = 2.75;
    if (left < 1 / width) return 1 - height * left * left;
    constexpr struct {
        double end, middle, floor;
    } bounces[] = {{2, 1.5, 0.75}, {2.5, 2.25, 0.9375}, {2.75, 2.625, 0.984375}};
    for (const auto& bounce : bounces) {
        const double offset = left - bounce.middle / width;
        if (left < bounce.end / width) return 1 - (height * offset * offset + bounce.floor);
    }
    // Reached at t = 0, since the last bounce ends where `left` is 1.
    return 0;
}

constexpr Curve curves[] = {Sine, Quad, Cubic, Quart, Quint, Expo, Circ, Back, Elastic, Bounce};

}  // namespace

double ApplyEase(Ease ease, double time) {
    if (time <= 0) return 0;
    if (time >= 1) return 1;
    if (ease == Ease::Linear) return time;
    // OutCubic is 8, and 7 without Linear: 7 / 3 picks Cubic, 7 % 3 the Out form.
    const int index = static_cast<int>(ease) - 1;
    const Curve in = curves[index / 3];
    switch (index % 3) {
        case 0:
            return in(time);
        case 1:
            return 1 - in(1 - time);
        default:
            // Two half-size copies meet at 0.5: with Quad, 0.25 gives 0.125 and 0.75 gives 0.875.
            return time < 0.5 ? in(2 * time) / 2 : 1 - in(2 - 2 * time) / 2;
    }
}

}  // namespace Engine
