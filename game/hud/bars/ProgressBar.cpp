/*
 * Places a spawned bar, then shifts it into view, which has to follow the placing, and empties it,
 * since a pooled bar may still show its last fill.
 */
#include "game/hud/bars/ProgressBar.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/RectTransform.h"
#include "game/level/KeepInView.h"

namespace Game::UI {

BRENNVALE_COMPONENT(ProgressBar, Engine::Component);

void ProgressBar::Fields(Engine::FieldVisitor& visit) {
    visit("Fill", _fill);
}

void ProgressBar::Spawned(const Engine::Vec3& position) {
    GetTransform().SetPosition2D(position);
    KeepInView(*GetObject().Find<Engine::RectTransform>());
    SetProgress(0);
}

}  // namespace Game::UI
