#include "game/hud/bars/TapableBar.h"

#include "engine/fields/FieldVisitor.h"

namespace Game::UI {

BRENNVALE_COMPONENT(TapableBar, ProgressBar);

void TapableBar::Fields(Engine::FieldVisitor& visit) {
    ProgressBar::Fields(visit);
    visit("Hand", _hand);
}

void TapableBar::SetProgress(float progress) {
    ProgressBar::SetProgress(progress);
    _hand->SetActive(progress > 0 && progress < 1);
}

}  // namespace Game::UI
