#include "game/menu/play/IdleHand.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/platform/PlatformEvents.h"
#include "engine/scene/Object.h"
#include "engine/time/Clock.h"

namespace Game::UI {
namespace {

constexpr double patience = 5;

}  // namespace

BRENNVALE_COMPONENT(IdleHand, Engine::Component);

void IdleHand::Construct(const Engine::Clock& clock, const Engine::PlatformEvents& events) {
    _clock = &clock;
    _events = &events;
}

void IdleHand::Fields(Engine::FieldVisitor& visit) {
    visit("Hand", _hand);
}

void IdleHand::Start() {
    _lastTouch = _clock->RealTime();
}

void IdleHand::Update() {
    if (!_events->touches.empty()) _lastTouch = _clock->RealTime();
    const bool isIdle = _clock->RealTime() - _lastTouch > patience;
    if (isIdle != _hand->IsActiveSelf()) _hand->SetActive(isIdle);
}

}  // namespace Game::UI
