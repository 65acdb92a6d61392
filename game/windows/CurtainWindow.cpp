/*
 * Covers the screen with a window whose loading text follows the language. `Show` stops the tweens
 * on its group before it opens and fades in, while the derived curtains differ in how they fade
 * out.
 */
#include "game/windows/CurtainWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

BRENNVALE_COMPONENT(CurtainWindow, StandardWindow);
BRENNVALE_COMPONENT(InfinityLoadingWindow, CurtainWindow);
BRENNVALE_COMPONENT(LoadingLevelWindow, CurtainWindow);

void CurtainWindow::Construct(WindowManager& windowManager, Systems::LocalizationSystem& localizationSystem) {
    _localizationSystem = &localizationSystem;
    Register(windowManager);
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &CurtainWindow::Localize);
    // Reads the label and its key, so the fields must be filled in before `Construct`.
    Localize();
}

void CurtainWindow::Fields(Engine::FieldVisitor& visit) {
    visit("LoadingText", _loadingText)("LoadingTextLocKit", _loadingTextLocKit);
}

void CurtainWindow::Localize() {
    // The label is optional; a curtain without one has nothing to translate.
    if (_loadingText) _loadingText->SetText(_localizationSystem->_(_loadingTextLocKit));
}

void CurtainWindow::Show() {
    // A fade-out that still waits must not take the new wait's curtain away.
    GetTweens().KillAll(&GetGroup());
    Open();
    FadeIn();
}

}  // namespace Game::UI
