/*
 * Keeps bare pointers to cameras, drawables and overlays and draws them back to front each frame.
 * `Draw` sorts the cameras, refreshes and sorts the drawables once, then goes through them for
 * each camera, and ends with the overlays in a view of screen size. Whoever adds itself must
 * remove itself before it is destroyed.
 */
#include "engine/render/RenderPipeline.h"

#include <algorithm>
#include <iterator>

#include "engine/render/Camera.h"
#include "engine/render/SpriteBatcher.h"

namespace Engine {

namespace {

// Beyond this it is quicker to sort all.
constexpr int mostMoved = 32;

}  // namespace

void RenderPipeline::Add(Camera& camera) {
    _cameras.push_back(&camera);
}

void RenderPipeline::Remove(Camera& camera) {
    std::erase(_cameras, &camera);
}

void RenderPipeline::Add(Drawable& drawable) {
    // The counter only grows, so something removed and added again comes after its equals.
    _drawables.push_back({&drawable, _arrivals++, {}});
}

void RenderPipeline::Remove(Drawable& drawable) {
    std::erase_if(_drawables, [&](const Entry& entry) { return entry.drawable == &drawable; });
}

void RenderPipeline::Add(Overlay& overlay) {
    _overlays.push_back(&overlay);
}

void RenderPipeline::Remove(Overlay& overlay) {
    std::erase(_overlays, &overlay);
}

Camera* RenderPipeline::FindCamera(int layer) const {
    Camera* found = nullptr;
    for (Camera* camera : _cameras) {
        // With equal orders the camera later in the list wins.
        if (camera->Shows(layer) && (!found || camera->GetOrder() >= found->GetOrder())) found = camera;
    }
    return found;
}

void RenderPipeline::Draw(SpriteBatcher& batcher, Vec2 screenSize) {
    // Drawn every frame, nearly sorted every time, and few of each: no memory is needed for it.
    std::sort(_cameras.begin(), _cameras.end(),
              [](const Camera* a, const Camera* b) { return a->GetOrder() < b->GetOrder(); });
    SortDrawables();
    for (const Camera* camera : _cameras) DrawThrough(*camera, batcher);

    batcher.SetView({{0, 0}, screenSize});
    std::sort(_overlays.begin(), _overlays.end(),
              [](const Overlay* a, const Overlay* b) { return a->GetOverlayOrder() < b->GetOverlayOrder(); });
    for (Overlay* overlay : _overlays) overlay->DrawOverlay(batcher, screenSize);
}

void RenderPipeline::SortDrawables() {
    // Keys are read once a frame; sorting and the layer test in `DrawThrough` both use this copy.
    for (Entry& entry : _drawables) entry.key = entry.drawable->GetSortKey();
    // Arrival settles ties, so no two entries compare equal and the unstable `std::sort` gives the
    // same order as the insertion below.
    const auto isBehind = [](const Entry& a, const Entry& b) {
        if (a.key.IsBehind(b.key)) return true;
        return !b.key.IsBehind(a.key) && a.arrival < b.arrival;
    };
    // Mostly few have moved since the last frame: only those look for a new place.
    int moved = 0;
    for (auto entry = _drawables.begin(); entry != _drawables.end(); ++entry) {
        // Everything before `entry` is sorted already, so being no further back than its neighbour
        // means that it is in place.
        if (entry == _drawables.begin() || !isBehind(*entry, *std::prev(entry))) continue;
        // The 33rd misplaced entry gives up on single moves and sorts the whole list.
        if (++moved > mostMoved) return std::sort(_drawables.begin(), _drawables.end(), isBehind);
        std::rotate(std::upper_bound(_drawables.begin(), entry, *entry, isBehind), entry, std::next(entry));
    }
}

void RenderPipeline::DrawThrough(const Camera& camera, SpriteBatcher& batcher) {
    const Rect view = camera.GetView();
    batcher.SetView(view, camera.GetViewport());
    for (const Entry& entry : _drawables) {
        if (!camera.Shows(entry.key.layer)) continue;
        // `Draw` is skipped outside the view, so the bounds must cover all that a drawable shows.
        if (entry.drawable->GetWorldBounds().Overlaps(view)) entry.drawable->Draw(batcher);
    }
}

}  // namespace Engine
