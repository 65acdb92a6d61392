/*
 * Carries a window through opening, showing and closing. `Close` only asks the manager, which is
 * to call `Hide`; the fade-out then ends in `Disappear`, the step that makes the window inactive.
 * The canvas group is the shared state: its alpha is what the tweens move, and its interactable
 * flag is what `IsShowing` reads. `Construct` has to come before the rest, since it creates that
 * group.
 */
#include "game/windows/StandardWindow.h"

#include <algorithm>
#include <utility>

#include "engine/scene/Object.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "game/core/audio/ClickSound.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

namespace {

// Shorter than `doubleTapSeconds`, so a plain `Hide` has 0.1 seconds left over in which the faded
// window still catches touches.
constexpr double fadeSeconds = 0.2;

}  // namespace

BRENNVALE_COMPONENT(StandardWindow, Engine::Component);

void StandardWindow::Construct(Engine::TweenRunner& tweens, Engine::SignalBus& signalBus,
                               const Engine::Clock& clock, Engine::RoutineRunner& routines,
                               Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics) {
    _tweens = &tweens;
    _signalBus = &signalBus;
    _routines = &routines;
    _analytics = analytics;
    _visits = {clock, analytics};
    _canvasGroup = &GetObject().Add<Engine::CanvasGroup>();
    _canvasGroup->SetAlpha(0);
    SetOpen(false);
}

void StandardWindow::Initialize() {
    GetObject().SetActive(false);
}

void StandardWindow::Register(WindowManager& manager) {
    _manager = &manager;
    manager.RegisterWindow(*this);
}

// A null button is skipped, so a derived window may lack one. The handler is tied to the window's
// lifetime token.
void StandardWindow::OnClick(Engine::Button* button, std::function<void()> handler) {
    using Managers::AudioManager::OnClickWithSound;
    if (button) OnClickWithSound(*button, GetLifetime().GetToken(), *_signalBus, std::move(handler));
}

void StandardWindow::Close() {
    // Whoever asks on every frame must not cut the fade.
    if (std::exchange(_isClosing, true)) return;
    _manager->Hide(*this);
}

void StandardWindow::SetOpen(bool isOpen) {
    _canvasGroup->SetInteractable(isOpen);
    _canvasGroup->SetBlocksTouches(isOpen);
}

// Goes on while the window is inactive, so that none stays deaf.
Engine::Routine StandardWindow::IgnorePresses(double seconds) {
    _canvasGroup->SetIgnoresPresses(true);
    co_await Engine::RealSeconds(seconds);
    _canvasGroup->SetIgnoresPresses(false);
}

void StandardWindow::Open(double ignoredSeconds) {
    _isClosing = false;
    // Completing a fade-out that still runs calls `Disappear`, which closes and deactivates the
    // window. That is why activating and opening come after it.
    _tweens->CompleteAll(_canvasGroup);
    _tweens->CompleteAll(&GetTransform());
    GetObject().SetActive(true);
    SetOpen(true);
    // An older wait would end the new one too early: reopened after 0.2 seconds, the window would
    // take presses again 0.1 seconds later instead of 0.3.
    _ignoring.Stop();
    _ignoring = _routines->Start(IgnorePresses(ignoredSeconds), GetLifetime().GetToken());
}

void StandardWindow::FadeIn(std::function<void()> completed) {
    auto fade = Engine::FadeTo(*_canvasGroup, 1, fadeSeconds);
    if (completed) fade.OnComplete(std::move(completed));
    _tweens->Play(fade);
}

void StandardWindow::FadeOut(double delay, double seconds) {
    // Set here too, because the manager can hide a window that never called `Close`.
    _isClosing = true;
    // Ended before the fade, so its time does not count as time spent on the screen.
    _visits.End();
    _tweens->CompleteAll(_canvasGroup);
    Engine::Sequence fade(GetLifetime().GetToken());
    fade.AppendInterval(delay).Append(Engine::FadeTo(*_canvasGroup, 0, seconds));
    // Who taps twice to close it does not mean what lies behind. A step, not an interval: whoever opens the
    // window again finds the fade by it, and ends it.
    fade.Append(Engine::FadeTo(*_canvasGroup, 0, std::max(0.0, doubleTapSeconds - delay - seconds)));
    fade.OnComplete([this] { Disappear(); });
    _tweens->Play(fade);
}

void StandardWindow::Disappear() {
    SetOpen(false);
    GetObject().SetActive(false);
}

void StandardWindow::Show() {
    Open();
    GetObject().SetAsLastSibling();
    FadeIn();
}

void StandardWindow::Hide() {
    FadeOut(0, fadeSeconds);
}

// Stays true during the whole fade-out, until `Disappear` takes the flag away.
bool StandardWindow::IsShowing() const {
    return _canvasGroup->IsInteractable();
}

}  // namespace Game::UI
