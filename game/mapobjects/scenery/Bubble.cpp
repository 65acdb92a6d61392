/*
 * Plays the bubble animation again and again with random pauses between. Start finds the animator,
 * sets its speed and draws the first pause; Update counts the pause down, plays and draws the
 * next. Construct must come before Start, which already uses the random source.
 */
#include "game/mapobjects/scenery/Bubble.h"

#include <stdexcept>

#include "engine/animation/AnimatorComponent.h"
#include "engine/base/Random.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/time/Clock.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(Bubble, Level::MapEntity);

void Bubble::Settings::Fields(Engine::FieldVisitor& visit) {
    visit("Time1", Time1)("Time2", Time2)("Speed", Speed);
}

float Bubble::Settings::GetRandomTime(Engine::Random& random) const {
    return random.Between(Time1, Time2);
}

void Bubble::Construct(Engine::Random& random, const Engine::Clock& clock) {
    _random = &random;
    _clock = &clock;
}

void Bubble::Fields(Engine::FieldVisitor& visit) {
    MapEntity::Fields(visit);
    visit("Settings", _settings);
}

void Bubble::Start() {
    auto* animator = GetObject().FindInChildren<Engine::AnimatorComponent>(true);
    _animator = animator ? animator->GetAnimator() : nullptr;
    if (!_animator) throw std::logic_error(GetObject().Path() + " has no animator that could show bubbles");
    _animator->SetSpeed(_settings.Speed);
    _timeout = _settings.GetRandomTime(*_random);
}

void Bubble::Update() {
    // The frame that uses up the pause still returns, so the bubbles start on the following
    // Update. A pause of 0 plays at once.
    if (_timeout > 0) {
        _timeout -= _clock->DeltaTime();
        return;
    }
    _animator->Play("Bubbles");
    _timeout = _settings.GetRandomTime(*_random);
}

}  // namespace Game::MapObjects
