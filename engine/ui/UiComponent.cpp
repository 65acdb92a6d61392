/*
 * Ties a component to its object's rectangle and has layout and content renewed when it is enabled
 * or disabled.
 */
#include "engine/ui/UiComponent.h"

#include "engine/scene/Object.h"

#include "engine/ui/RectTransform.h"

namespace Engine {

RectTransform& UiComponent::GetRect() const {
    // Looked up at the first call and kept for later ones.
    if (!_rect) _rect = GetObject().Find<RectTransform>();
    if (!_rect) _rect = &GetObject().Add<RectTransform>();
    return *_rect;
}

void UiComponent::OnEnable() {
    GetRect().MarkLayoutChanged();
    GetRect().MarkContentChanged();
}

void UiComponent::OnDisable() {
    GetRect().MarkLayoutChanged();
    GetRect().MarkContentChanged();
}

void UiComponent::MarkLayoutChanged() {
    GetRect().MarkLayoutChanged();
}

}  // namespace Engine
