/*
 * Shows the player's lives in three independent widgets: a landing place for won lives, the count,
 * and the time until the next one. The first two work through the signal bus, while the timer asks
 * the lives manager on each update.
 */
#include "game/menu/counters/LifeWidgets.h"

#include <fmt/format.h>

#include <limits>

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Label.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/shared/WalletSignals.h"

namespace Game::UI {

using namespace Managers::LifesManager;

BRENNVALE_COMPONENT(UILifeCounter, Engine::Component);
BRENNVALE_COMPONENT(UICounterLife, Engine::Component);
BRENNVALE_COMPONENT(UILifeTimer, Engine::Component);

void UILifeCounter::Construct(Engine::SignalBus& signalBus) {
    signalBus.Fire(Effects::UIDisplayEffectRegisterSignal{*this, Effects::EDisplayElementType::LifeCounter});
}

Engine::Vec3 UILifeCounter::GetPosition() const {
    return GetTransform().Position();
}

void UICounterLife::Construct(Engine::SignalBus& signalBus) {
    signalBus.Subscribe<LifesChangedSignal>(this, &UICounterLife::ChangedLifes);
    // Asks for the current count. The subscription comes first, so that an answer sent at once is
    // not missed.
    signalBus.Fire(LifesCallbackSignal{});
}

void UICounterLife::Fields(Engine::FieldVisitor& visit) {
    visit("CountLifeText", _countLifeText)("InfinityIcon", _infinityIcon);
}

void UICounterLife::ChangedLifes(const LifesChangedSignal& signal) {
    // The largest int stands for endless lives; the icon then takes the place of the number.
    const bool isInfinity = signal.Count == std::numeric_limits<int>::max();
    _infinityIcon->SetActive(isInfinity);
    _countLifeText->SetText(isInfinity ? "" : std::to_string(signal.Count));
}

void UILifeTimer::Construct(const Managers::LifesManager::LifesManager& lifesManager,
                            const Systems::LocalizationSystem& localizationSystem) {
    _lifesManager = &lifesManager;
    _localizationSystem = &localizationSystem;
}

void UILifeTimer::Fields(Engine::FieldVisitor& visit) {
    visit("Text", _text);
}

void UILifeTimer::Update() {
    const int seconds = static_cast<int>(_lifesManager->CurrentLastTime());
    // A negative time means that no life is being waited for.
    if (seconds < 0) return _text->SetText(_localizationSystem->_("ui.mainmenu.fullheart"_text));
    // 125 seconds give 02:05 and 3725 give 01:02:05. Minutes wrap at 60, but hours do not wrap at
    // a day, so 90000 seconds give 25:00:00.
    const auto minutesAndSeconds = fmt::format("{:02}:{:02}", seconds / 60 % 60, seconds % 60);
    const int hours = seconds / 3600;
    _text->SetText(hours > 0 ? fmt::format("{:02}:{}", hours, minutesAndSeconds) : minutesAndSeconds);
}

}  // namespace Game::UI
