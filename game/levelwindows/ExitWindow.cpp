/*
 * Asks whether to leave the level and shows the player's lives as a row of hearts. Show resets the
 * hearts and the click lock, then the first click on any button takes the lock. A yes runs Quit,
 * which plays the breaking heart unless lives are infinite, and only then closes the window and
 * moves on to the briefing. The lives are only read here, not changed.
 */
#include "game/levelwindows/ExitWindow.h"

#include <algorithm>
#include <utility>

#include "engine/animation/SkeletonGraphic.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiImage.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/levelwindows/PauseWindow.h"
#include "game/levelwindows/briefing/LevelBriefingWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using Managers::AudioManager::EUIAudioClip;
using Managers::AudioManager::UIAudioPlaySignal;

BRENNVALE_COMPONENT(ExitWindow, StandardWindow);
BRENNVALE_COMPONENT(ExitSimpleWindow, ExitWindow);

void ExitWindow::Construct(GameWindowManager& windowManager,
                           const Managers::LifesManager::LifesManager& lifesManager) {
    _windowManager = &windowManager;
    _lifesManager = &lifesManager;
    Register(windowManager);
    OnClick(_cancelButton.Get(), [this] { OnCancelClick(); });
    OnClick(_noButton.Get(), [this] { OnCancelClick(); });
    OnClick(_yesButton.Get(), [this] { OnYesClick(); });
}

void ExitWindow::Fields(Engine::FieldVisitor& visit) {
    visit("YesButton", _yesButton)("NoButton", _noButton)("CancelButton", _cancelButton)("Hearts", _hearts)(
        "HeartSkeleton", _heartSkeleton)("HeartEndlessly", _heartEndlessly);
}

void ExitWindow::Show() {
    // The window can be shown again, and the last click has left the lock on.
    _blocked = false;
    StandardWindow::Show();
    ShowHearts();
}

void ExitWindow::ShowHearts() {
    const bool isInfinity = _lifesManager->IsInfinity();
    for (int i = 0; i < std::ssize(_hearts); ++i) {
        auto& heart = *_hearts[i];
        // A fade from BreakHeart may still be running; it has to end before the alpha is set, or
        // it would go on making the heart transparent.
        GetTweens().CompleteAll(&heart);
        heart.SetAlpha(1);
        // With 3 lives and 5 hearts, those at 0, 1 and 2 are on. Infinite lives light the whole
        // row.
        heart.SetEnabled(isInfinity || i < _lifesManager->CurrentLifesCount());
    }
    if (_heartEndlessly) _heartEndlessly->SetActive(isInfinity);
    if (!_heartSkeleton) return;
    _heartSkeleton->GetObject().SetActive(!isInfinity);
    // Holds the animation at its first frame, where the heart is still whole, until BreakHeart
    // starts it anew.
    if (auto whole = _heartSkeleton->GetCurrentEntry()) {
        whole->SetTrackTime(0);
        whole->SetTimeScale(0);
    }
}

void ExitWindow::OnCancelClick() {
    // The exchange sets the lock and tells whether it was already on, so later clicks on any of
    // the buttons do nothing.
    if (!std::exchange(_blocked, true)) Close();
}

void ExitWindow::OnYesClick() {
    if (!std::exchange(_blocked, true)) StartRoutine(Quit());
}

Engine::Routine ExitWindow::Quit() {
    if (_heartSkeleton && !_lifesManager->IsInfinity()) co_await BreakHeart();
    Close();
    _windowManager->Hide<PauseWindow>();
    _windowManager->Show<LevelBriefingWindow>();
}

// The last one of the row goes with it.
Engine::Routine ExitWindow::BreakHeart() {
    const auto whole = _heartSkeleton->GetCurrentEntry();
    if (!whole) co_return;
    // With 3 lives and 5 hearts this is 2, the third heart; with 7 lives it is 4, the end of the
    // row. Without lives it is -1, and nothing fades.
    const int last = std::min<int>(_lifesManager->CurrentLifesCount(), std::ssize(_hearts)) - 1;
    if (last >= 0) GetTweens().Play(Engine::FadeTo(*_hearts[last], 0, 1));
    GetSignalBus().Fire(UIAudioPlaySignal{EUIAudioClip::LoseHeart});
    // Sets the same animation afresh, as the current entry was stopped with a time scale of 0.
    const auto breaking = _heartSkeleton->GetAnimation()->Set(whole->AnimationName(), false);
    // Only the skeleton is waited for; the fade of the heart in the row runs alongside.
    co_await Engine::Until([&] { return breaking->IsComplete(); });
    _heartSkeleton->GetObject().SetActive(false);
}

}  // namespace Game::UI
