/*
 * Turns the JSON text of a skeleton into SkeletonData and refuses content that does not fit
 * together. Bones, slots, pictures and skins become entries of lists and their names become
 * indices, so each part is read after those it refers to. Animations come last: their key times
 * are checked, and the slopes of smooth curves are worked out here once instead of during
 * playback. Sprites are looked up in a step of its own, because that needs an asset source and
 * reading the text does not.
 */
#include "engine/animation/JsonFields.h"
#include "engine/animation/SkeletonData.h"
#include "engine/base/Text.h"
#include "engine/fields/Asset.h"
#include "engine/fields/AssetType.h"
#include "engine/fields/JsonText.h"
#include "engine/render/Sprite.h"

namespace Engine {

namespace {

using Fields = JsonFields;
using Json = Fields::Json;
using Property = SkeletonData::Property;

constexpr std::size_t mostBones = 256;
// Also the limit for the slots that a skin, an animation or an order may name, so a change here
// reaches all of these.
constexpr std::size_t mostSlots = 256;
constexpr std::size_t mostPicturesPerSlot = 64;
constexpr std::size_t mostSkins = 64;
constexpr std::size_t mostAnimations = 256;
constexpr std::size_t mostKeys = 2000;
constexpr std::size_t mostEvents = 200;
// In seconds. Keys and events must lie within the duration, so this bounds their times too.
constexpr float longestAnimation = 600;

Vec2 ReadPair(const Fields& fields, Vec2 absent) {
    // Only a missing value gets the default. A list with one number or three is an error, not a
    // pair filled up with defaults.
    if (fields.Value().is_null()) return absent;
    const Json& list = fields.List(2);
    if (list.size() != 2) fields.Fail("must be two numbers");
    return {Fields(list[0], fields.Where("x")).Number(), Fields(list[1], fields.Where("y")).Number()};
}

Color ReadColor(const Fields& fields) {
    // Opaque white is the default because colours are multiplied together, and white leaves the
    // other factor as it is.
    const auto color = ParseColor(fields.Text("#ffffffff"));
    if (!color) fields.Fail("must be a colour like #ff8800ff");
    return *color;
}

// The slopes of a curve that runs smoothly through its keys and never swings beyond them. `isCycle`: the
// first key follows the last.
void FindSlopes(std::vector<SkeletonData::Key>& keys, bool isCycle) {
    // The rise per second from one key to the next. A stepped key holds its value, so it counts as
    // level, and the key after it gets no slope from it.
    const auto secant = [&](std::size_t from, std::size_t part) {
        const SkeletonData::Key& a = keys[from];
        const SkeletonData::Key& b = keys[from + 1];
        return a.curve == SkeletonData::Curve::Stepped ? 0
                                                       : (b.value[part] - a.value[part]) / (b.time - a.time);
    };
    // `keys` must not be empty, or this would wrap round to a huge index. ReadChannel returns
    // before the call in that case.
    const std::size_t last = keys.size() - 1;
    for (std::size_t i = 0; i <= last; ++i) {
        const bool isEnd = i == 0 || i == last;
        // A single key has no neighbours, and the ends of a curve that is no cycle have just one.
        // They keep the slope they were made with.
        if (last == 0 || (isEnd && !isCycle)) continue;
        // In a cycle both ends look at the same two stretches, the last and the first. They so get
        // the same slope, and the loop has no kink where it starts again.
        const std::size_t before = isEnd ? last - 1 : i - 1;
        const std::size_t after = isEnd ? 0 : i;
        const float lengthBefore = keys[before + 1].time - keys[before].time;
        const float lengthAfter = keys[after + 1].time - keys[after].time;
        for (std::size_t part = 0; part < keys[i].value.size(); ++part) {
            const float in = secant(before, part);
            const float out = secant(after, part);
            // With opposite signs the key is a peak or a valley, and a slope there would carry the
            // curve past it. A level stretch on either side gives 0 and ends up here too, which
            // keeps the division below from meeting a zero.
            if (in * out <= 0) continue;
            // A weighted harmonic mean, which stays nearer to the gentler side: stretches of equal
            // length that rise by 2 and 6 per second give 3, where the plain mean would be 4. The
            // shorter stretch has the greater weight.
            keys[i].slope[part] =
                3 * (lengthBefore + lengthAfter) /
                ((2 * lengthAfter + lengthBefore) / in + (lengthAfter + 2 * lengthBefore) / out);
        }
    }
}

}  // namespace

// Builds one SkeletonData from its JSON text.
class SkeletonReader final {
public:
    SkeletonReader(const Json& json, std::string_view file) : _file(json, std::string(file)) {}

    static void FindSprites(SkeletonData& data, std::string_view file, IAssetSource& assets) {
        for (auto& attachment : data._attachments) {
            attachment.sprite = assets.Find<Sprite>(attachment.picture);
            // The first sprite that is missing ends the loading with an error that names both the
            // file and the sprite.
            if (attachment.sprite) continue;
            throw ContentError(fmt::format("{}: there is no sprite \"{}\"", file, attachment.picture));
        }
    }

    std::shared_ptr<SkeletonData> Read() {
        _file.AllowOnly({"bones", "slots", "skins", "animations"});
        // The order matters: slots name bones, skins name slots, and animations name bones, slots
        // and pictures. The searches only see what has been stored so far.
        ReadBones(_file["bones"]);
        ReadSlots(_file["slots"]);
        ReadSkins(_file["skins"]);
        // Waits for the skins, because the pictures that a slot can show are known only after all
        // of them were read.
        ShowAtRest();
        for (const auto& [name, value] : _file["animations"].Object(mostAnimations).items()) {
            ReadAnimation(_file.Named("animation", name, value), name);
        }
        return _data;
    }

private:
    void ReadBones(const Fields& bones) {
        for (const auto& [name, value] : bones.Object(mostBones).items()) {
            const Fields fields = _file.Named("bone", name, value);
            fields.AllowOnly({"parent", "at", "rotation", "scale"});
            SkeletonData::Bone bone;
            bone.name = name;
            if (!fields["parent"].Value().is_null())
                bone.parent = FindBone(fields["parent"], fields["parent"].Text());
            bone.position = ReadPair(fields["at"], {0, 0});
            bone.rotation = fields["rotation"].Number(0);
            bone.scale = ReadPair(fields["scale"], {1, 1});
            _data->_bones.push_back(std::move(bone));
        }
        if (_data->_bones.empty()) bones.Fail("there must be at least one");
    }

    void ReadSlots(const Fields& slots) {
        for (const auto& [name, value] : slots.Object(mostSlots).items()) {
            const Fields fields = _file.Named("slot", name, value);
            fields.AllowOnly({"bone", "show", "color"});
            SkeletonData::Slot slot;
            slot.name = name;
            slot.bone = FindBone(fields["bone"], fields["bone"].Text());
            slot.color = ReadColor(fields["color"]);
            // The index a slot gets here is also its place in the usual drawing order, from back
            // to front. Its picture is filled in later by ShowAtRest.
            _data->_slots.push_back(std::move(slot));
        }
    }

    // What the first skin leaves out, no skin has; what a later one leaves out, it takes from the first.
    void ReadSkins(const Fields& skins) {
        for (const auto& [name, value] : skins.Object(mostSkins).items()) {
            SkeletonData::Skin skin;
            skin.name = name;
            // Starts as a copy of the first skin, and ReadAttachment then replaces what this one
            // brings itself. If the first skin has pictures 0 and 1 and this one gives only 1, it
            // keeps the first skin's 0.
            if (!_data->_skins.empty()) skin.attachments = _data->_skins.front().attachments;
            const Fields fields = _file.Named("skin", name, value);
            for (const auto& [slotName, pictures] : fields.Object(mostSlots).items()) {
                const Fields ofSlot = fields.Named("slot", slotName, pictures);
                const int slot = FindSlot(ofSlot, slotName);
                for (const auto& [pictureName, picture] : ofSlot.Object(mostPicturesPerSlot).items()) {
                    ReadAttachment(ofSlot.Named("picture", pictureName, picture), slot, pictureName, skin);
                }
            }
            _data->_skins.push_back(std::move(skin));
        }
        // A pose starts out with skin 0, so there has to be one even if nobody chooses a skin.
        if (_data->_skins.empty()) skins.Fail("there must be at least one");
        for (SkeletonData::Skin& skin : _data->_skins) {
            // Later skins can add pictures, which leaves the lists of earlier ones too short. With
            // 3 pictures in the first skin and a new one in the second, the first gets a fourth
            // entry that says none. Place can then look up each picture in each skin.
            skin.attachments.resize(_data->_pictures.size(), SkeletonData::none);
        }
    }

    void ReadAttachment(const Fields& fields, int slot, const std::string& name, SkeletonData::Skin& skin) {
        fields.AllowOnly({"picture", "at", "rotation", "size"});
        SkeletonData::Attachment attachment;
        attachment.picture = fields["picture"].Text();
        attachment.position = ReadPair(fields["at"], {0, 0});
        attachment.rotation = fields["rotation"].Number(0);
        attachment.size = ReadPair(fields["size"], {0, 0});
        // A missing size is read as 0 by 0 and fails here as well, so content has to give one.
        if (attachment.size.x <= 0 || attachment.size.y <= 0)
            fields["size"].Fail("must be a width and a height");

        // Slot and name together make a picture, whatever the skin. Skins that use the same name
        // share the index, so an animation that shows the picture works with each of them.
        int picture = _data->FindPicture(slot, name);
        if (picture == SkeletonData::none) {
            picture = static_cast<int>(_data->_pictures.size());
            _data->_pictures.push_back({slot, name});
        }
        // The picture may be new, or known from another skin but still beyond the end of this
        // list, so the list must grow before the entry is written.
        skin.attachments.resize(_data->_pictures.size(), SkeletonData::none);
        skin.attachments[picture] = static_cast<int>(_data->_attachments.size());
        _data->_attachments.push_back(std::move(attachment));
    }

    void ShowAtRest() {
        for (std::size_t i = 0; i < _data->_slots.size(); ++i) {
            SkeletonData::Slot& slot = _data->_slots[i];
            // Goes back to the JSON, since ReadSlots could not resolve this name yet. The entry
            // exists because the slot took its name from it.
            const Fields show = _file.Named("slot", slot.name, _file["slots"].Value()[slot.name])["show"];
            // No name means that the slot is empty at rest. Otherwise the name is sought among the
            // pictures of this slot only.
            slot.picture = FindPicture(show, static_cast<int>(i), show.Text(""));
        }
    }

    void ReadAnimation(const Fields& fields, const std::string& name) {
        fields.AllowOnly({"duration", "curve", "bones", "slots", "order", "events"});
        SkeletonData::Animation animation;
        animation.name = name;
        // Read before the channels and events, because ReadTime checks their times against it. A
        // duration of 0 is allowed and leaves room for keys at time 0.
        animation.duration = fields["duration"].Number();
        if (animation.duration < 0 || animation.duration > longestAnimation) {
            fields["duration"].Fail(fmt::format("must be between 0 and {} seconds", longestAnimation));
        }
        // Set anew for each animation, so the choice of one does not carry over to the next. It
        // must stand before the first ReadChannel, as ReadKey falls back on it.
        _usualCurve = ReadCurve(fields["curve"]);
        for (const auto& [boneName, value] : fields["bones"].Object(mostBones).items()) {
            const Fields bone = fields.Named("bone", boneName, value);
            const int target = FindBone(bone, boneName);
            bone.AllowOnly({"rotate", "move", "scale"});
            ReadChannel(bone["rotate"], Property::Rotate, target, animation);
            ReadChannel(bone["move"], Property::Move, target, animation);
            ReadChannel(bone["scale"], Property::Scale, target, animation);
        }
        for (const auto& [slotName, value] : fields["slots"].Object(mostSlots).items()) {
            const Fields slot = fields.Named("slot", slotName, value);
            const int target = FindSlot(slot, slotName);
            slot.AllowOnly({"show", "tint"});
            ReadChannel(slot["show"], Property::Show, target, animation);
            ReadChannel(slot["tint"], Property::Tint, target, animation);
        }
        // An order concerns all slots, so the target 0 has no meaning here and is not read for
        // this property.
        ReadChannel(fields["order"], Property::Order, 0, animation);
        ReadEvents(fields["events"], animation);
        _data->_animations.push_back(std::move(animation));
    }

    void ReadChannel(const Fields& fields, Property property, int target,
                     SkeletonData::Animation& animation) {
        SkeletonData::Channel channel{property, target, {}};
        for (const Json& value : fields.List(mostKeys)) {
            const Fields key(value, fields.Where(fmt::format("key {}", channel.keys.size() + 1)));
            channel.keys.push_back(ReadKey(key, property, target, animation));
            // The -1 lets a first key stand at time 0. After that times must rise strictly, since
            // ValueAt divides by the time between two keys: 0, 0.5, 0.5 fails at the third.
            const float before = channel.keys.size() > 1 ? channel.keys.end()[-2].time : -1;
            if (channel.keys.back().time <= before) key.Fail("must be later than the one before");
        }
        // A property without keys gets no channel at all. ValueAt and ApplyChannel look at the
        // first key without asking whether there is one.
        if (channel.keys.empty()) return;
        const SkeletonData::Key& first = channel.keys.front();
        const SkeletonData::Key& last = channel.keys.back();
        // A cycle fills the whole duration and ends on the value it began with: for a duration of
        // 2, keys at 0, 1 and 2 with the values 5, 20 and 5. A turn from 0 to 360 is none, because
        // the numbers differ.
        const bool isCycle = first.time == 0 && last.time == animation.duration && first.value == last.value;
        FindSlopes(channel.keys, isCycle);
        animation.channels.push_back(std::move(channel));
    }

    // A key is a list: the time, the values and, if not smooth, the curve that leads to the next key.
    SkeletonData::Key ReadKey(const Fields& fields, Property property, int target,
                              SkeletonData::Animation& animation) {
        const Json& list = fields.List(4);
        // Counts entries of the list, not numbers in the key: a tint is one text here, though it
        // becomes four values.
        const std::size_t count = property == Property::Move || property == Property::Scale ? 2 : 1;
        if (list.size() < 1 + count) fields.Fail(fmt::format("must hold a time and {} value(s)", count));
        if (list.size() > 2 + count) fields.Fail("holds too many values");
        const auto part = [&](std::size_t index) { return Fields(list[index], fields.Where("value")); };

        SkeletonData::Key key;
        key.time = ReadTime(Fields(list[0], fields.Where("time")), animation.duration);
        key.curve = _usualCurve;
        // The curve stands right after the values: in [0.5, 30, "linear"] for a rotation the count
        // is 1, so it is entry 2.
        if (list.size() == 2 + count) key.curve = ReadCurve(Fields(list[1 + count], fields.Where("curve")));
        switch (property) {
            case Property::Rotate:
                key.value[0] = part(1).Number();
                break;
            case Property::Move:
            case Property::Scale:
                // The two values left over become 0 in every such key, so comparing whole keys for
                // a cycle still works and their slopes are skipped.
                key.value = {part(1).Number(), part(2).Number()};
                break;
            case Property::Tint: {
                const Color color = ReadColor(part(1));
                key.value = {color.r, color.g, color.b, color.a};
                break;
            }
            case Property::Show:
                key.value[0] = static_cast<float>(FindPicture(part(1), target, part(1).Text()));
                // Overrides whatever curve was written. The value is an index, and a mean of
                // pictures 2 and 6 would show the unrelated picture 4.
                key.curve = SkeletonData::Curve::Stepped;
                break;
            case Property::Order:
                // The size before the push below is the index that the new order will have.
                key.value[0] = static_cast<float>(animation.orders.size());
                key.curve = SkeletonData::Curve::Stepped;
                animation.orders.push_back(ReadOrder(part(1)));
                break;
        }
        return key;
    }

    // Moves slots of the usual order: each goes right behind the one it is given, or to the very front.
    std::vector<int> ReadOrder(const Fields& fields) {
        std::vector<int> order(_data->_slots.size());
        for (std::size_t i = 0; i < order.size(); ++i) order[i] = static_cast<int>(i);
        for (const auto& [name, value] : fields.Object(mostSlots).items()) {
            const Fields moved = fields.Named("slot", name, value);
            const int slot = FindSlot(moved, name);
            const std::string front = moved.Text();
            // Taken out before its new place is sought, because erasing would make an iterator
            // found earlier invalid. It also means that a slot told to stand behind itself is not
            // found, which the check below reports.
            std::erase(order, slot);
            const auto place =
                front.empty() ? order.end() : std::find(order.begin(), order.end(), FindSlot(moved, front));
            if (!front.empty() && place == order.end()) moved.Fail("cannot stand behind itself");
            // The list runs from back to front, so inserting before a slot puts this one right
            // behind it: in 0, 1, 2, 3, moving 3 behind 1 gives 0, 3, 1, 2. Each move works on the
            // result of the one before, and the length stays the number of slots.
            order.insert(place, slot);
        }
        return order;
    }

    static void ReadEvents(const Fields& fields, SkeletonData::Animation& animation) {
        for (const Json& value : fields.List(mostEvents)) {
            const Fields event(value, fields.Where(fmt::format("event {}", animation.events.size() + 1)));
            const Json& list = event.List(2);
            if (list.size() != 2) event.Fail("must be a time and a name");
            const float time = ReadTime(Fields(list[0], event.Where("time")), animation.duration);
            // Unlike keys, events may share a time, as nothing divides by the distance between
            // them.
            if (!animation.events.empty() && time < animation.events.back().time) {
                event.Fail("must not be earlier than the one before");
            }
            animation.events.push_back({time, Fields(list[1], event.Where("name")).Text()});
        }
    }

    static float ReadTime(const Fields& fields, float duration) {
        const float time = fields.Number();
        // Both ends belong to the animation; a cycle needs its last key exactly at the duration.
        if (time < 0 || time > duration) fields.Fail("lies outside the animation");
        return time;
    }

    static SkeletonData::Curve ReadCurve(const Fields& fields) {
        const std::string name = fields.Text("smooth");
        if (name == "smooth") return SkeletonData::Curve::Smooth;
        if (name == "linear") return SkeletonData::Curve::Linear;
        if (name == "stepped") return SkeletonData::Curve::Stepped;
        fields.Fail(fmt::format("unknown curve \"{}\"", name));
    }

    int FindBone(const Fields& fields, const std::string& name) const {
        return Check(fields, _data->FindBone(name), "bone", name);
    }
    int FindSlot(const Fields& fields, const std::string& name) const {
        return Check(fields, _data->FindSlot(name), "slot", name);
    }
    int FindPicture(const Fields& fields, int slot, const std::string& name) const {
        // An empty name is a way to show nothing, so it gives none without an error, both at rest
        // and in a key.
        return name.empty() ? SkeletonData::none
                            : Check(fields, _data->FindPicture(slot, name), "picture", name);
    }
    static int Check(const Fields& fields, int found, std::string_view kind, const std::string& name) {
        // Stops the reading at an unknown name, so that none does not end up as an index into the
        // lists.
        if (found == SkeletonData::none) fields.Fail(fmt::format("there is no {} \"{}\"", kind, name));
        return found;
    }

    Fields _file;
    // Of the animation that is being read.
    SkeletonData::Curve _usualCurve = SkeletonData::Curve::Smooth;
    std::shared_ptr<SkeletonData> _data = std::make_shared<SkeletonData>();
};

static AssetFinish ReadSkeleton(AssetInput input) {
    const Json parsed = ParseJson(input.bytes, input.name);
    // The text is read right away, and only the finished data and the file name go on to the
    // second step, which looks up the sprites. The parsed JSON is gone by then.
    return [data = SkeletonReader(parsed, input.name).Read(), file = std::move(input.name)](
               IAssetSource& assets, std::vector<std::string>&) {
        SkeletonReader::FindSprites(*data, file, assets);
        return data;
    };
}
BRENNVALE_ASSET_IN_STEPS(SkeletonData, ReadSkeleton);

std::shared_ptr<const SkeletonData> SkeletonData::Parse(std::string_view json, std::string_view file,
                                                        IAssetSource* assets) {
    const Json parsed = ParseJson(json, file);
    auto data = SkeletonReader(parsed, file).Read();
    // Without an asset source the sprites are not looked up, and a skeleton can still be read and
    // posed.
    if (assets) SkeletonReader::FindSprites(*data, file, *assets);
    return data;
}

}  // namespace Engine
