/*
 * Shows a hand with the bar while the progress lies strictly between 0 and 1 and no tutorial
 * overlay is showing; the overlay may be null.
 */
#include "game/hud/bars/TapableBar.h"

#include "engine/fields/FieldVisitor.h"
#include "game/level/Input.h"

namespace Game::UI {

BRENNVALE_COMPONENT(TapableBar, ProgressBar);

void TapableBar::Fields(Engine::FieldVisitor& visit) {
    ProgressBar::Fields(visit);
    visit("Hand", _hand);
}

void TapableBar::SetProgress(float progress) {
    ProgressBar::SetProgress(progress);
    _asksForTaps = progress > 0 && progress < 1;
}

void TapableBar::Update() {
    // Asked anew on each update, as the overlay can come and go without a change of progress.
    _hand->SetActive(_asksForTaps && !(_tutorial && _tutorial->IsShowing()));
}

}  // namespace Game::UI
