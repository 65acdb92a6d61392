#include "engine/ui/CanvasGroup.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"

namespace Engine {

BRENNVALE_COMPONENT(CanvasGroup, UiComponent);

void CanvasGroup::Fields(FieldVisitor& visit) {
    visit("alpha", _alpha)("interactable", _isInteractable)("blocksTouches", _blocksTouches);
}

bool CanvasGroup::IsInteractable(const Object& object) {
    for (auto* o = &object; o; o = o->Parent()) {
        auto* group = o->Find<CanvasGroup>();
        if (group && group->IsEnabled() && !group->_isInteractable) return false;
    }
    return true;
}

}  // namespace Engine
