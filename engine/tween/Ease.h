#pragma once

namespace Engine {

// How a tween spends its time: `In` starts slowly, `Out` ends slowly.
enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack,
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce,
};

// Maps the elapsed part of the time, 0..1, to the part of the way. 0 and 1 are met exactly; between them Back
// and Elastic leave the range.
double ApplyEase(Ease ease, double time);

}  // namespace Engine
