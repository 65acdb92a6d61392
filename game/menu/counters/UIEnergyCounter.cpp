/*
 * Keeps an energy display in step with the energy manager. The count, fill, bar and infinity
 * object change when the count signal arrives, while the timer text is asked for anew in every
 * Update, because time runs on between signals. Construct has to come before Start, since Start
 * runs the signal's handler, which reads the manager.
 */
#include "game/menu/counters/UIEnergyCounter.h"

#include <fmt/format.h>

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/energy/EnergyTimer.h"
#include "game/shared/WalletSignals.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UIEnergyCounter, Engine::Component);

void UIEnergyCounter::Construct(Engine::SignalBus& signalBus,
                                const Managers::EnergyManager::EnergyManager& energyManager,
                                const Systems::LocalizationSystem& localizationSystem) {
    _energyManager = &energyManager;
    _localizationSystem = &localizationSystem;
    signalBus.Subscribe<Managers::EnergyManager::EnergyCountChangedSignal>(
        this, &UIEnergyCounter::OnEnergyCountChanged);
    signalBus.Fire(
        Effects::UIDisplayEffectRegisterSignal{*this, Effects::EDisplayElementType::EnergyCounter});
}

void UIEnergyCounter::Fields(Engine::FieldVisitor& visit) {
    visit("Count", _count)("Timer", _timer)("Fill", _fill)("Infinity", _infinity)("Bar", _bar);
}

Engine::Vec3 UIEnergyCounter::GetPosition() const {
    return GetTransform().Position();
}

void UIEnergyCounter::OnEnergyCountChanged() {
    const int current = _energyManager->GetCurrentEnergy();
    const int maximum = _energyManager->GetMaximumEnergy();
    const bool isInfinity = _energyManager->IsInfinity();
    _count->SetText(fmt::format("{}/{}", current, maximum));
    _count->GetObject().SetActive(!isInfinity);
    // Endless energy gives a full bar whatever the count is; otherwise 3 of 5 gives 0.6. Without
    // the casts the division would be in integers and 3 of 5 would give 0.
    _fill->SetFillAmount(isInfinity ? 1 : static_cast<float>(current) / static_cast<float>(maximum));
    _bar->SetActive(!isInfinity);
    _infinity->SetActive(isInfinity);
    _timer->GetObject().SetActive(isInfinity || !_energyManager->IsFull());
}

void UIEnergyCounter::Update() {
    const auto text = Managers::EnergyManager::GetTimerText(*_localizationSystem, *_energyManager);
    // An empty text hides the timer. As this runs in every update, it overrides what the handler
    // chose for the same object.
    _timer->GetObject().SetActive(!text.empty());
    _timer->SetText(text);
}

}  // namespace Game::UI
