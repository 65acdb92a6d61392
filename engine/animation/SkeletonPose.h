#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/animation/SkeletonData.h"
#include "engine/base/Geometry.h"

namespace Engine {

// One character's skeleton at one moment: where every bone stands and what every slot shows. Allocates only
// when it is built. SkeletonAnimation moves it; whoever draws reads the pictures.
class SkeletonPose final {
public:
    // One picture to draw: `rect` around its bone's place, put in the world by `placement`.
    struct Picture {
        int attachment = 0;  // index into SkeletonData::Attachments()
        Rect rect;
        Affine placement;
        Color color;
    };

    explicit SkeletonPose(std::shared_ptr<const SkeletonData> data);

    const SkeletonData& Data() const { return *_data; }

    // False, and nothing changes, when there is no such skin.
    bool SetSkin(std::string_view name);

    void Rest();
    // Takes the pose of the animation at `time`; what it does not move is at rest.
    void Apply(const SkeletonData::Animation& animation, float time);

    // Keeps the present pose as the one that `BlendFromKept` starts from.
    void Keep();
    // Leads from the kept pose (`amount` 0) to the one just applied (1).
    void BlendFromKept(float amount);

    // Places all bones; to be called after the pose changed and before it is read.
    void PlaceBones();
    const Affine& BoneTransform(int bone) const { return _placed[bone]; }

    // Calls `draw(const Picture&)` for every visible picture, from back to front. `root` places the skeleton.
    template <class Draw>
    void ForEachPicture(const Affine& root, Color tint, Draw&& draw) const {
        Picture picture;
        for (const int slot : _order) {
            if (Place(slot, root, tint, picture)) draw(picture);
        }
    }

    // Where the pictures reach, without the root's transform. Empty when nothing is shown.
    Rect Bounds() const;

private:
    struct BonePose {
        Vec2 position;
        float rotation;
        Vec2 scale;
    };
    struct SlotPose {
        int picture;
        Color color;
    };

    bool Place(int slot, const Affine& root, Color tint, Picture& picture) const;
    void ApplyChannel(const SkeletonData::Animation& animation, const SkeletonData::Channel& channel,
                      float time);

    std::shared_ptr<const SkeletonData> _data;
    int _skin = 0;
    std::vector<BonePose> _bones;
    std::vector<BonePose> _keptBones;
    std::vector<SlotPose> _slots;
    std::vector<int> _order;
    std::vector<Affine> _placed;
};

}  // namespace Engine
