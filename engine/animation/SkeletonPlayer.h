#pragma once

#include <memory>
#include <string>

#include "engine/animation/SkeletonAnimation.h"
#include "engine/fields/Asset.h"

namespace Engine {

class FieldVisitor;
class SpriteBatcher;
struct DrawStyle;

// What `SkeletonRenderer` in the world and `SkeletonGraphic` in a canvas have in common: a skeleton, its
// looks, and what it plays. Found by this type on objects of either kind.
class SkeletonPlayer {
public:
    virtual ~SkeletonPlayer() = default;

    // Puts on the skin and starts the animation that content asks for. What has been initialized stays as it
    // is unless `overwrite` is set. Everything below does it by itself.
    void Initialize(bool overwrite = false);

    // Null without a skeleton; else the same one for good.
    SkeletonAnimation* GetAnimation();
    // Empty when nothing plays.
    std::shared_ptr<TrackEntry> GetCurrentEntry();

    // Empty when nothing plays.
    const std::string& GetAnimationName();
    // Plays it from the start, looping as content says; an empty name ends what plays. The one that plays
    // already goes on.
    void SetAnimationName(const std::string& name);

    // False when there is no such skin.
    bool SetSkin(const std::string& name);

    float GetTimeScale() const { return _timeScale; }
    void SetTimeScale(float scale);

    void SetMirrored(bool isMirrored) { _isMirrored = isMirrored; }

protected:
    void VisitFields(FieldVisitor& visit);
    void Advance(float seconds);
    // `unitsPerPixel` is the length of one pixel of the art.
    void DrawSkeleton(SpriteBatcher& batcher, const Affine& placement, float unitsPerPixel,
                      const DrawStyle& style);
    Rect GetSkeletonBounds(float unitsPerPixel) const;

private:
    Affine Scaled(float unitsPerPixel) const;

    Asset<SkeletonData> _skeleton;
    std::string _skin;
    std::string _startAnimation;
    bool _loop = true;
    // Seconds into the first animation at which it begins.
    float _startTime = 0;
    float _timeScale = 1;
    bool _isMirrored = false;
    std::unique_ptr<SkeletonAnimation> _animation;
};

}  // namespace Engine
