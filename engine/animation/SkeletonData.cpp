#include "engine/animation/SkeletonData.h"

namespace Engine {

namespace {

template <class Items>
int FindNamed(const Items& items, std::string_view name) {
    const auto found =
        std::find_if(items.begin(), items.end(), [&](const auto& item) { return item.name == name; });
    return found == items.end() ? SkeletonData::none : static_cast<int>(found - items.begin());
}

}  // namespace

int SkeletonData::FindBone(std::string_view name) const {
    return FindNamed(_bones, name);
}

int SkeletonData::FindSlot(std::string_view name) const {
    return FindNamed(_slots, name);
}

int SkeletonData::FindPicture(int slot, std::string_view name) const {
    for (std::size_t i = 0; i < _pictures.size(); ++i) {
        if (_pictures[i].slot == slot && _pictures[i].name == name) return static_cast<int>(i);
    }
    return none;
}

int SkeletonData::FindSkin(std::string_view name) const {
    return FindNamed(_skins, name);
}

const SkeletonData::Animation* SkeletonData::FindAnimation(std::string_view name) const {
    const int found = FindNamed(_animations, name);
    return found == none ? nullptr : &_animations[found];
}

}  // namespace Engine
