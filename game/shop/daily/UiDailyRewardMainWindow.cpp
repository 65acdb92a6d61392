/*
 * Opens the window with the days of the cycle, on top of its siblings and with a fade, and closes
 * it by either of two buttons.
 */
#include "game/shop/daily/UiDailyRewardMainWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/records/EScreenType.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using namespace Managers::AudioManager;

BRENNVALE_COMPONENT(UiDailyRewardMainWindow, StandardWindow);

void UiDailyRewardMainWindow::Construct(MenuWindowManager& windowManager) {
    Register(windowManager);
    OnClick(_exitButton.Get(), [this] { Close(); });
    OnClick(_cancelButton.Get(), [this] { Close(); });
}

void UiDailyRewardMainWindow::Fields(Engine::FieldVisitor& visit) {
    visit("ExitButton", _exitButton)("CancelButton", _cancelButton);
}

void UiDailyRewardMainWindow::Show() {
    BeginVisit(Systems::AnalyticsSystem::EScreenType::DailyRewards);
    Open();
    // The last sibling is drawn over the others, so the window can't come up behind one that was
    // shown before.
    GetObject().SetAsLastSibling();
    // The sound is fired from the callback of the fade and not together with Open.
    FadeIn([this] { GetSignalBus().Fire(UIAudioPlaySignal{EUIAudioClip::BonusCancel}); });
}

}  // namespace Game::UI
