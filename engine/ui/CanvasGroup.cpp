/*
 * Answers for an object whether the groups round it let it be used or ignore its presses, by one
 * walk up its parents that stops at the first group which decides.
 */
#include "engine/ui/CanvasGroup.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"

namespace Engine {

namespace {

template <class Condition>
bool IsInGroup(const Object& object, const Condition& condition) {
    // Starts at the object itself, so its own group counts; disabled groups are passed over.
    for (auto* o = &object; o; o = o->Parent()) {
        auto* group = o->Find<CanvasGroup>();
        if (group && group->IsEnabled() && condition(*group)) return true;
    }
    return false;
}

}  // namespace

BRENNVALE_COMPONENT(CanvasGroup, UiComponent);

void CanvasGroup::Fields(FieldVisitor& visit) {
    visit("alpha", _alpha)("interactable", _isInteractable)("blocksTouches", _blocksTouches);
}

bool CanvasGroup::IsInteractable(const Object& object) {
    return !IsInGroup(object, [](auto& group) { return !group._isInteractable; });
}

bool CanvasGroup::IgnoresPresses(const Object& object) {
    return IsInGroup(object, [](auto& group) { return group._ignoresPresses; });
}

}  // namespace Engine
