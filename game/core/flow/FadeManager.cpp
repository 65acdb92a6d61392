/*
 * Moves the alpha of a screen cover to a target at a steady speed. SetAlpha only stores the
 * target, in _currentAlpha, and brings the cover to the front; Tick then moves the group's real
 * alpha, and IsFadeCompleted compares the two.
 */
#include "game/core/flow/FadeManager.h"

#include <algorithm>
#include <cmath>

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"

namespace Game::Managers::FadeManager {
namespace {

bool IsNear(float a, float b) {
    return std::abs(a - b) < 1e-5f;
}

}  // namespace

void FadeManager::Settings::Fields(Engine::FieldVisitor& visit) {
    visit("FadeSpeed", FadeSpeed);
    // At 0 a fade would never finish, and below 0 std::clamp would get its bounds the wrong way
    // round.
    visit.Check(FadeSpeed > 0, "FadeSpeed", "has to be above 0");
}

FadeManager::FadeManager(const Settings& settings, Engine::CanvasGroup& group, const Engine::Clock& clock)
    : _settings(settings), _group(group), _clock(clock) {
    Apply(0);
}

void FadeManager::Apply(float alpha) {
    _group.SetAlpha(alpha);
    bool isVisible = !IsNear(alpha, 0);
    _group.SetInteractable(isVisible);
    _group.SetBlocksTouches(isVisible);
}

void FadeManager::SetAlpha(float alpha) {
    _group.GetObject().SetAsLastSibling();
    _currentAlpha = alpha;
}

bool FadeManager::IsFadeCompleted() const {
    return IsNear(_currentAlpha, _group.GetAlpha());
}

void FadeManager::Tick() {
    if (IsFadeCompleted()) return;
    float step = _clock.DeltaTime() * static_cast<float>(_settings.FadeSpeed);
    float alpha = _group.GetAlpha();
    // The clamp prevents overshooting: at speed 3 a frame of 0.1 seconds allows a step of 0.3, but
    // from 0.9 to a target of 1 only 0.1 is added.
    Apply(alpha + std::clamp(_currentAlpha - alpha, -step, step));
}

}  // namespace Game::Managers::FadeManager
