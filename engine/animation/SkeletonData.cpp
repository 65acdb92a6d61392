/*
 * Finds the parts of a skeleton by name, searching from the front, so the first match wins; an
 * unknown name gives `none`, or null for an animation.
 */
#include "engine/animation/SkeletonData.h"

#include "engine/animation/FindNamed.h"

namespace Engine {

int SkeletonData::FindBone(std::string_view name) const {
    return FindNamed(_bones, name);
}

int SkeletonData::FindSlot(std::string_view name) const {
    return FindNamed(_slots, name);
}

// Two slots may use the same picture name, so both must match.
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
    // Points into the vector, so it is valid only while the SkeletonData lives.
    return found == none ? nullptr : &_animations[found];
}

}  // namespace Engine
