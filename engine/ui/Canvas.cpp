/*
 * Lays out a tree of UI parts, draws it and finds what lies under a point. Refresh flattens the
 * tree into `_steps`, in drawing order, with each group and mask holding the index where its
 * content ends; DrawSteps and FindInSteps both walk that list. A nested canvas does none of this
 * itself: the outer one collects its parts along with the rest.
 */
#include "engine/ui/Canvas.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/render/Camera.h"
#include "engine/render/RenderPipeline.h"
#include "engine/scene/Object.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/CanvasStack.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Mask.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

BRENNVALE_COMPONENT(Canvas, UiComponent);

void Canvas::Construct(CanvasStack& stack, RenderPipeline& pipeline, const Screen& screen) {
    _stack = &stack;
    _pipeline = &pipeline;
    _screen = &screen;
}

void Canvas::Fields(FieldVisitor& visit) {
    visit("mode", _mode)("fit", _fit)("referenceSize", _referenceSize)("layer", _layer)("sortOrder",
                                                                                        _sortOrder);
    visit.Check(_referenceSize.x > 0 && _referenceSize.y > 0, "referenceSize", "has to be above 0");
}

void Canvas::Awake() {
    GetRect()._canvas = this;
    FitToView();
}

void Canvas::OnEnable() {
    UiComponent::OnEnable();
    _stack->Add(*this);
    // Registered as both, since the mode decides at each call: Draw returns at once for an
    // overlay, DrawOverlay for the other modes.
    _pipeline->Add(static_cast<Drawable&>(*this));
    _pipeline->Add(static_cast<Overlay&>(*this));
}

void Canvas::OnDisable() {
    _pipeline->Remove(static_cast<Overlay&>(*this));
    _pipeline->Remove(static_cast<Drawable&>(*this));
    _stack->Remove(*this);
    UiComponent::OnDisable();
}

void Canvas::LateUpdate() {
    UpdateLayout();
}

// An overlay is in front of a canvas of another mode; two overlays compare by their sort order,
// two others by the sort key.
bool Canvas::IsBehind(const Canvas& other) const {
    const bool isOverlay = _mode == CanvasMode::Overlay;
    if (isOverlay != (other._mode == CanvasMode::Overlay)) return !isOverlay;
    return isOverlay ? _sortOrder < other._sortOrder : GetSortKey().IsBehind(other.GetSortKey());
}

bool Canvas::IsNested() const {
    return GetRect().GetCanvas() != this;
}

// ---- Size

const Camera* Canvas::GetCamera() const {
    return _mode == CanvasMode::Overlay ? nullptr : _pipeline->FindCamera(_layer);
}

Rect Canvas::GetView() const {
    const Camera* camera = GetCamera();
    return camera ? camera->GetView() : Rect{{0, 0}, _screen->size};
}

void Canvas::FitToView() {
    if (_mode == CanvasMode::World || IsNested()) return;
    const Rect view = GetView();
    const Vec2 scales = view.Size() / _referenceSize;
    // A view of 1200 by 900 and a reference of 400 by 450 give scales 3 and 2. The smaller keeps
    // the whole reference in view: the canvas becomes 600 by 450 units, scaled by 2.
    const float scale = _fit == CanvasFit::Width    ? scales.x
                        : _fit == CanvasFit::Height ? scales.y
                                                    : std::min(scales.x, scales.y);
    // An empty view would lead to a division by 0 below; the last fit stays.
    if (scale <= 0) return;
    GetTransform().SetLocalScale(Vec2(scale));
    GetTransform().SetPosition2D(view.Center());
    GetRect().SetSizeDelta(view.Size() / scale);
}

Vec2 Canvas::GetSize() {
    FitToView();
    return GetRect().GetSize();
}

Vec2 Canvas::ToScreen(Vec2 world) const {
    const Camera* camera = GetCamera();
    return camera ? camera->ToScreen(world) : world;
}

Vec2 Canvas::FromScreen(Vec2 pixel) const {
    const Camera* camera = GetCamera();
    return camera ? camera->FromScreen(pixel) : pixel;
}

// ---- Content

void Canvas::UpdateLayout() {
    if (IsNested()) return;
    FitToView();
    GetRect().UpdateLayout(false);
}

void Canvas::Refresh() {
    UpdateLayout();
    // Layout runs each time, but the steps are collected again just when marked stale, so a part
    // that comes, goes or is switched shows only once that mark is set.
    if (!_isContentStale) return;
    _isContentStale = false;
    _steps.clear();
    CollectSteps(GetObject());
}

void Canvas::CollectSteps(Object& object) {
    if (!object.IsActive()) return;
    const std::size_t first = _steps.size();
    std::size_t inside = first;
    if (auto* rect = object.Find<RectTransform>()) {
        const auto add = [&](Role role) {
            for (auto* part : rect->Parts()) {
                if (part->GetRole() == role && part->IsEnabled()) _steps.push_back({role, part, 0});
            }
        };
        if (rect->_canvas && !rect->_canvas->IsEnabled()) return;
        add(Role::Group);
        add(Role::Mask);
        inside = _steps.size();
        add(Role::Graphic);
    }
    for (auto& child : object.Children()) CollectSteps(*child);
    // Done after the children, when the end is known. An object with a group, a mask, a graphic
    // and one child graphic gives four steps; group and mask both end at 4, which nests the mask
    // in the group.
    for (std::size_t i = first; i < inside; ++i) _steps[i].end = _steps.size();
}

// Hands groups and masks their content through recursion and then jumps past it. Alphas multiply:
// 0.5 inside 0.5 draws at 0.25, and 0 skips the content.
void Canvas::DrawSteps(SpriteBatcher& batcher, std::size_t first, std::size_t end, float alpha,
                       const Rect& clip) {
    for (std::size_t i = first; i < end;) {
        const Step& step = _steps[i];
        switch (step.role) {
            case Role::None:
            case Role::Canvas:
                ++i;
                break;
            case Role::Graphic: {
                auto& graphic = static_cast<Graphic&>(*step.part);
                const Rect drawn = graphic.GetTransform().World().Bounds(graphic.GetDrawnRect());
                // `clip` just leaves out graphics that lie wholly outside; those on its edge are
                // still handed over in full, under the batcher's mask.
                if (drawn.Overlaps(clip)) graphic.Draw(batcher, alpha);
                ++i;
                break;
            }
            case Role::Group: {
                const float inner = alpha * static_cast<CanvasGroup&>(*step.part).GetAlpha();
                if (inner > 0) DrawSteps(batcher, i + 1, step.end, inner, clip);
                i = step.end;
                break;
            }
            case Role::Mask: {
                const Rect mask = step.part->GetRect().GetWorldBounds();
                batcher.PushMask(mask);
                DrawSteps(batcher, i + 1, step.end, alpha, clip.Intersection(mask));
                batcher.PopMask();
                i = step.end;
                break;
            }
        }
    }
}

// Later steps are drawn over earlier ones, so the last hit wins. A group that doesn't block
// touches, or a mask the point lies outside of, hides its content from the search.
Graphic* Canvas::FindInSteps(std::size_t first, std::size_t end, Vec2 world) const {
    Graphic* found = nullptr;
    for (std::size_t i = first; i < end;) {
        const Step& step = _steps[i];
        if (step.role == Role::Graphic) {
            auto& graphic = static_cast<Graphic&>(*step.part);
            if (graphic.TakesTouches() && graphic.GetRect().Contains(world)) found = &graphic;
            ++i;
            continue;
        }
        const bool isOpen = step.role == Role::Group ? static_cast<CanvasGroup&>(*step.part).BlocksTouches()
                                                     : step.part->GetRect().GetWorldBounds().Contains(world);
        if (isOpen) {
            // Null must not replace a graphic already found beneath.
            if (auto* inner = FindInSteps(i + 1, step.end, world)) found = inner;
        }
        i = step.end;
    }
    return found;
}

Graphic* Canvas::FindAt(Vec2 world) {
    if (IsNested()) return nullptr;
    Refresh();
    return FindInSteps(0, _steps.size(), world);
}

// ---- Drawing

SortKey Canvas::GetSortKey() const {
    return {_layer, GetTransform().Z(), _sortOrder};
}

Rect Canvas::GetWorldBounds() const {
    if (_mode == CanvasMode::Overlay || IsNested()) return {};
    return _mode == CanvasMode::Camera ? GetView() : GetRect().GetWorldBounds();
}

void Canvas::Draw(SpriteBatcher& batcher) {
    if (_mode == CanvasMode::Overlay || IsNested()) return;
    Refresh();
    DrawSteps(batcher, 0, _steps.size(), 1, batcher.GetVisible());
}

void Canvas::DrawOverlay(SpriteBatcher& batcher, Vec2 screenSize) {
    if (_mode != CanvasMode::Overlay || IsNested()) return;
    Refresh();
    // Overlays are drawn in pixels, so the screen is the clip to begin with.
    DrawSteps(batcher, 0, _steps.size(), 1, {{0, 0}, screenSize});
}

}  // namespace Engine
