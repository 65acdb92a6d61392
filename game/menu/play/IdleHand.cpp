/*
 * Shows a hand after a spell without touches or open windows, and hides it as soon as either is
 * back. Update moves the time of the last activity forward while the player is busy and compares
 * it with the clock.
 */
#include "game/menu/play/IdleHand.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/platform/PlatformEvents.h"
#include "engine/scene/Object.h"
#include "engine/time/Clock.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {
namespace {

// In seconds of the real-time clock.
constexpr double patience = 5;

}  // namespace

BRENNVALE_COMPONENT(IdleHand, Engine::Component);

void IdleHand::Construct(const Engine::Clock& clock, const Engine::PlatformEvents& events,
                         const WindowManager& globalWindows, const MenuWindowManager& menuWindows) {
    _clock = &clock;
    _events = &events;
    _globalWindows = &globalWindows;
    _menuWindows = &menuWindows;
}

void IdleHand::Fields(Engine::FieldVisitor& visit) {
    visit("Hand", _hand);
}

void IdleHand::Start() {
    // Counting starts here; from 0 the hand could appear at once when the clock has already run
    // longer than the patience.
    _lastBusy = _clock->RealTime();
}

void IdleHand::Update() {
    const bool isBusy =
        !_events->touches.empty() || _globalWindows->IsShowingWindow() || _menuWindows->IsShowingWindow();
    if (isBusy) _lastBusy = _clock->RealTime();
    // If he was last busy at 12.0, the hand is still hidden at 17.0 and appears just after it.
    const bool isIdle = _clock->RealTime() - _lastBusy > patience;
    if (isIdle != _hand->IsActiveSelf()) _hand->SetActive(isIdle);
}

}  // namespace Game::UI
