/*
 * Plays one skeleton and draws the pictures of its pose. The animation is built at first need: the
 * methods that start, query, advance or draw it go through GetAnimation, which runs Initialize.
 * GetSkeletonBounds is const and builds nothing, so it gives an empty Rect until one of those has
 * been called. Skin, time scale and start animation live in the fields and are handed over by
 * Initialize.
 */
#include "engine/animation/SkeletonPlayer.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/render/SpriteBatcher.h"

namespace Engine {

void SkeletonPlayer::VisitFields(FieldVisitor& visit) {
    visit("skeleton", _skeleton)("skin", _skin)("animation", _startAnimation)("loop", _loop)("startTime",
                                                                                             _startTime);
    visit("timeScale", _timeScale)("mirrored", _isMirrored);
    if (!_skeleton) return;
    visit.Check(_skin.empty() || _skeleton->FindSkin(_skin) >= 0, "skin", "the skeleton has no such skin");
    visit.Check(_startAnimation.empty() || _skeleton->FindAnimation(_startAnimation), "animation",
                "the skeleton has no such animation");
}

void SkeletonPlayer::Initialize(bool overwrite) {
    if (!_skeleton || (_animation && !overwrite)) return;
    if (_animation) {
        _animation->Clear();
    } else {
        _animation = std::make_unique<SkeletonAnimation>(_skeleton.Share());
    }
    _animation->SetTimeScale(_timeScale);
    if (!_skin.empty()) _animation->SetSkin(_skin);
    if (_startAnimation.empty()) return;
    if (const auto entry = _animation->Set(_startAnimation, _loop)) entry->SetTrackTime(_startTime);
}

SkeletonAnimation* SkeletonPlayer::GetAnimation() {
    Initialize();
    return _animation.get();
}

std::shared_ptr<TrackEntry> SkeletonPlayer::GetCurrentEntry() {
    return GetAnimation() ? _animation->Current() : nullptr;
}

const std::string& SkeletonPlayer::GetAnimationName() {
    static const std::string none;
    const auto entry = GetCurrentEntry();
    return entry ? entry->AnimationName() : none;
}

void SkeletonPlayer::SetAnimationName(const std::string& name) {
    // GetAnimation has already started what content asks for, so naming that same animation here
    // lets it run on from its start time.
    if (!GetAnimation() || name == GetAnimationName()) return;
    if (name.empty()) {
        _animation->Clear();
    } else {
        _animation->Set(name, _loop);
    }
}

bool SkeletonPlayer::SetSkin(const std::string& name) {
    if (!GetAnimation() || !_animation->SetSkin(name)) return false;
    // Stored only once the skin was found, so a later Initialize with overwrite puts on this one
    // and not the one from content.
    _skin = name;
    return true;
}

void SkeletonPlayer::SetTimeScale(float scale) {
    // Kept even while there is no animation yet; Initialize passes it on.
    _timeScale = scale;
    if (_animation) _animation->SetTimeScale(scale);
}

void SkeletonPlayer::Advance(float seconds) {
    if (GetAnimation()) _animation->Update(seconds);
}

Affine SkeletonPlayer::Scaled(float unitsPerPixel) const {
    // Only x changes sign: at one unit per pixel, the mirrored point (10, 5) lands at (-10, 5).
    return Affine::Scale({_isMirrored ? -unitsPerPixel : unitsPerPixel, unitsPerPixel});
}

void SkeletonPlayer::DrawSkeleton(SpriteBatcher& batcher, const Affine& placement, float unitsPerPixel,
                                  const DrawStyle& style) {
    if (!GetAnimation()) return;
    DrawStyle ofPicture = style;
    // The style's colour goes in as the tint and comes back multiplied into each picture's colour,
    // which then replaces it in the copied style. Otherwise it would count twice.
    _animation->Pose().ForEachPicture(
        placement * Scaled(unitsPerPixel), style.color, [&](const SkeletonPose::Picture& picture) {
            const auto& sprite = _skeleton->Attachments()[picture.attachment].sprite;
            if (!sprite) return;
            ofPicture.color = picture.color;
            batcher.DrawImage(*sprite, picture.rect, picture.placement, ofPicture);
        });
}

Rect SkeletonPlayer::GetSkeletonBounds(float unitsPerPixel) const {
    return _animation ? Scaled(unitsPerPixel).Bounds(_animation->Pose().Bounds()) : Rect{};
}

}  // namespace Engine
