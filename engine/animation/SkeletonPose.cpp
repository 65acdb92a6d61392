/*
 * Works out where the bones of a skeleton stand and what its slots show at one time of an
 * animation. Apply starts from rest and lays the channels over it, Keep and BlendFromKept lead the
 * bones over from an earlier pose, and PlaceBones turns the result into transforms. Place and
 * Bounds read these transforms, so bones seem unmoved until PlaceBones has run.
 */
#include "engine/animation/SkeletonPose.h"

#include <numeric>
#include <optional>

namespace Engine {

namespace {

// Runs through both keys with their slopes, without stopping at them.
float Smooth(float from, float to, float fromSlope, float toSlope, float length, float t) {
    // Slopes are per second, hence the factor `length`. With both slopes 0, the way from 0 to 10
    // is at 1.5625 for t = 0.25 and at 5 for t = 0.5.
    const float t2 = t * t;
    const float t3 = t2 * t;
    return from * (2 * t3 - 3 * t2 + 1) + to * (3 * t2 - 2 * t3) +
           length * (fromSlope * (t3 - 2 * t2 + t) + toSlope * (t3 - t2));
}

std::array<float, 4> ValueAt(const std::vector<SkeletonData::Key>& keys, float time) {
    // Finds the first key later than `time`, so a time right on a key starts from that key. Before
    // the first key its value holds, and after the last key the last value. `keys` must not be
    // empty.
    const auto next = std::upper_bound(keys.begin(), keys.end(), time,
                                       [](float t, const SkeletonData::Key& key) { return t < key.time; });
    if (next == keys.begin()) return next->value;
    const SkeletonData::Key& from = *(next - 1);
    if (next == keys.end() || from.curve == SkeletonData::Curve::Stepped) return from.value;

    const float length = next->time - from.time;
    const float t = (time - from.time) / length;
    std::array<float, 4> value;
    for (std::size_t i = 0; i < value.size(); ++i) {
        value[i] = from.curve == SkeletonData::Curve::Linear
                       ? glm::mix(from.value[i], next->value[i], t)
                       : Smooth(from.value[i], next->value[i], from.slope[i], next->slope[i], length, t);
    }
    return value;
}

}  // namespace

SkeletonPose::SkeletonPose(std::shared_ptr<const SkeletonData> data)
    : _data(std::move(data)),
      _bones(_data->Bones().size()),
      _keptBones(_data->Bones().size()),
      _slots(_data->Slots().size()),
      _order(_data->Slots().size()),
      _placed(_data->Bones().size()) {
    Rest();
    PlaceBones();
}

bool SkeletonPose::SetSkin(std::string_view name) {
    const int skin = _data->FindSkin(name);
    if (skin == SkeletonData::none) return false;
    _skin = skin;
    return true;
}

void SkeletonPose::Rest() {
    for (std::size_t i = 0; i < _bones.size(); ++i) {
        const SkeletonData::Bone& bone = _data->Bones()[i];
        _bones[i] = {bone.position, bone.rotation, bone.scale};
    }
    for (std::size_t i = 0; i < _slots.size(); ++i) {
        const SkeletonData::Slot& slot = _data->Slots()[i];
        _slots[i] = {slot.picture, slot.color};
    }
    std::iota(_order.begin(), _order.end(), 0);
}

void SkeletonPose::Apply(const SkeletonData::Animation& animation, float time) {
    // The channels add to and multiply what they find, so without this they would pile up from
    // call to call.
    Rest();
    for (const SkeletonData::Channel& channel : animation.channels) ApplyChannel(animation, channel, time);
}

void SkeletonPose::ApplyChannel(const SkeletonData::Animation& animation,
                                const SkeletonData::Channel& channel, float time) {
    using enum SkeletonData::Property;
    const bool isSwitch = channel.property == Show || channel.property == Order;
    // ValueAt would give the first key's value here, but a picture or an order stays as at rest
    // until its first key.
    if (isSwitch && time < channel.keys.front().time) return;
    const std::array<float, 4> value = ValueAt(channel.keys, time);
    switch (channel.property) {
        case Rotate:
            _bones[channel.target].rotation += value[0];
            break;
        case Move:
            _bones[channel.target].position += Vec2(value[0], value[1]);
            break;
        case Scale:
            _bones[channel.target].scale *= Vec2(value[0], value[1]);
            break;
        case Tint:
            _slots[channel.target].color =
                _slots[channel.target].color * Color{value[0], value[1], value[2], value[3]};
            break;
        case Show:
            _slots[channel.target].picture = static_cast<int>(value[0]);
            break;
        case Order: {
            const std::vector<int>& order = animation.orders[static_cast<std::size_t>(value[0])];
            // Fits exactly, since ReadOrder lists every slot once.
            std::copy(order.begin(), order.end(), _order.begin());
            break;
        }
    }
}

void SkeletonPose::Keep() {
    std::copy(_bones.begin(), _bones.end(), _keptBones.begin());
}

void SkeletonPose::BlendFromKept(float amount) {
    // Eases in and out: an amount of 0.25 leads 0.15625 of the way. Only bones are blended;
    // pictures, colours and order are those of the new pose at once.
    const float t = amount * amount * (3 - 2 * amount);
    for (std::size_t i = 0; i < _bones.size(); ++i) {
        const BonePose& from = _keptBones[i];
        BonePose& to = _bones[i];
        to.position = glm::mix(from.position, to.position, t);
        to.scale = glm::mix(from.scale, to.scale, t);
        // Turns the shorter way round: from 350 to 10 degrees the remainder is 20, so halfway the
        // bone stands at 360 and not at 180.
        to.rotation = from.rotation + std::remainder(to.rotation - from.rotation, 360.0f) * t;
    }
}

void SkeletonPose::PlaceBones() {
    for (std::size_t i = 0; i < _bones.size(); ++i) {
        const Affine local = Affine::From(_bones[i].position, _bones[i].rotation, _bones[i].scale);
        const int parent = _data->Bones()[i].parent;
        // SkeletonReader lets a bone name only an earlier one as its parent, so the parent has its
        // new place by now.
        _placed[i] = parent == SkeletonData::none ? local : _placed[parent] * local;
    }
}

bool SkeletonPose::Place(int slot, const Affine& root, Color tint, Picture& picture) const {
    const SlotPose& pose = _slots[slot];
    if (pose.picture == SkeletonData::none) return false;
    picture.attachment = _data->Skins()[_skin].attachments[pose.picture];
    picture.color = pose.color * tint;
    // The skin in use may have no attachment for this picture. After a false return `picture` is
    // only partly filled and must not be drawn.
    if (picture.attachment == SkeletonData::none || picture.color.a <= 0) return false;

    const SkeletonData::Attachment& attachment = _data->Attachments()[picture.attachment];
    picture.rect = {attachment.size * -0.5f, attachment.size * 0.5f};
    // Works from right to left: the picture within its bone, the bone within the skeleton, the
    // skeleton under `root`.
    picture.placement = root * _placed[_data->Slots()[slot].bone] *
                        Affine::From(attachment.position, attachment.rotation, {1, 1});
    return true;
}

Rect SkeletonPose::Bounds() const {
    std::optional<Rect> bounds;
    ForEachPicture({}, {}, [&](const Picture& picture) {
        const Rect reach = picture.placement.Bounds(picture.rect);
        bounds = bounds ? bounds->Union(reach) : reach;
    });
    return bounds.value_or(Rect{});
}

}  // namespace Engine
