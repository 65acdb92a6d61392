#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"

namespace Engine {

class IAssetSource;
struct Sprite;

// A cut-out skeleton as its file describes it: bones, pictures hung on them, skins and animations. Loaded
// once, shared by every character that uses it and never changed afterwards. Lengths are pixels of the art
// (100 to a world unit), angles are degrees anticlockwise, y points up. Parents stand before their children.
//
// The file format is described in content/skeletons/README.md.
class SkeletonData final {
public:
    static constexpr int none = -1;

    struct Bone {
        std::string name;
        int parent = none;
        Vec2 position{0, 0};
        float rotation = 0;
        Vec2 scale{1, 1};
    };

    // A place in the drawing order. `picture` is what it shows at rest, an index into Pictures(), or none.
    struct Slot {
        std::string name;
        int bone = 0;
        int picture = none;
        Color color;
    };

    // Names one of the pictures that a slot can show; a skin says what it looks like.
    struct PictureName {
        int slot = 0;
        std::string name;
    };

    // A picture's centre, angle and full size on its slot's bone.
    struct Attachment {
        std::string picture;
        std::shared_ptr<const Sprite> sprite;
        Vec2 position{0, 0};
        float rotation = 0;
        Vec2 size{0, 0};
    };

    // One attachment index for each of Pictures(), or none where the skin shows nothing.
    struct Skin {
        std::string name;
        std::vector<int> attachments;
    };

    enum class Curve : unsigned char { Smooth, Linear, Stepped };

    // `slope` is the change per second at the key, used by the smooth curve.
    struct Key {
        float time = 0;
        Curve curve = Curve::Smooth;
        std::array<float, 4> value{};
        std::array<float, 4> slope{};
    };

    // Rotate and Move are added to the bone at rest, Scale multiplies it; Tint multiplies the slot's colour.
    // Show holds an index into Pictures(), Order an index into the animation's `orders`.
    enum class Property : unsigned char { Rotate, Move, Scale, Tint, Show, Order };

    struct Channel {
        Property property = Property::Rotate;
        int target = 0;  // a bone or a slot
        std::vector<Key> keys;
    };

    struct Event {
        float time = 0;
        std::string name;
    };

    struct Animation {
        std::string name;
        float duration = 0;
        std::vector<Channel> channels;
        std::vector<Event> events;             // by time
        std::vector<std::vector<int>> orders;  // slots from back to front
    };

    // Throws ContentError when the text is damaged or `assets` lacks a sprite; `file` only serves the
    // message. Without `assets` the attachments have no sprites.
    static std::shared_ptr<const SkeletonData> Parse(std::string_view json, std::string_view file,
                                                     IAssetSource* assets = nullptr);

    const std::vector<Bone>& Bones() const { return _bones; }
    const std::vector<Slot>& Slots() const { return _slots; }
    const std::vector<PictureName>& Pictures() const { return _pictures; }
    const std::vector<Attachment>& Attachments() const { return _attachments; }
    // The first is the one that a new skeleton wears.
    const std::vector<Skin>& Skins() const { return _skins; }
    const std::vector<Animation>& Animations() const { return _animations; }

    int FindBone(std::string_view name) const;
    int FindSlot(std::string_view name) const;
    int FindPicture(int slot, std::string_view name) const;
    int FindSkin(std::string_view name) const;
    const Animation* FindAnimation(std::string_view name) const;

private:
    friend class SkeletonReader;

    std::vector<Bone> _bones;
    std::vector<Slot> _slots;
    std::vector<PictureName> _pictures;
    std::vector<Attachment> _attachments;
    std::vector<Skin> _skins;
    std::vector<Animation> _animations;
};

}  // namespace Engine
