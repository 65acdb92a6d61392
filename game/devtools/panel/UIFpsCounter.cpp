/*
 * Counts frames and their time in every Update, and puts the average into a label a few times a
 * second. Developer mode only switches the label on and off; the counting goes on regardless.
 */
#include "game/devtools/panel/UIFpsCounter.h"

#include <cmath>

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "game/shared/DevModeSignals.h"
#include "game/shared/StringExtensions.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UIFpsCounter, Engine::Component);

void UIFpsCounter::Construct(Engine::SignalBus& signalBus, const Engine::Clock& clock) {
    _clock = &clock;
    signalBus.Subscribe<DevModeChangedSignal>(this, &UIFpsCounter::OnDevModeChanged);
}

void UIFpsCounter::Fields(Engine::FieldVisitor& visit) {
    visit("FormattedString", _formattedString)("UpdateRateSeconds", _updateRateSeconds);
    // Update divides by this value, so 0 has to be ruled out.
    visit.Check(_updateRateSeconds > 0, "UpdateRateSeconds", "has to be above 0");
}

void UIFpsCounter::Awake() {
    GetObject().Find<Engine::Label>()->SetEnabled(false);
}

void UIFpsCounter::OnDevModeChanged(const DevModeChangedSignal& signal) {
    GetObject().Find<Engine::Label>()->SetEnabled(signal.Flag);
}

void UIFpsCounter::Update() {
    ++_frameCount;
    // Unscaled, so that slowed or stopped game time does not distort the figure.
    _time += _clock->UnscaledDeltaTime();
    // At the default rate of 2 the span is over 0.5 seconds: 31 frames in 0.517 seconds show 60.
    if (_time <= 1.0 / _updateRateSeconds) return;
    auto text = _formattedString;
    StringExtensions::ReplaceAll(text, "{0}", std::to_string(std::lround(_frameCount / _time)));
    GetObject().Find<Engine::Label>()->SetText(text);
    _time = 0;
    _frameCount = 0;
}

}  // namespace Game::UI
