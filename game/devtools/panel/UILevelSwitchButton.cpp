/*
 * Moves the saved level one step on or back, by a click or repeatedly while the button is held. A
 * step writes the level into the active storage and fires a signal, to which the button itself
 * listens in order to refresh its visibility. Holding is timed in Update from the moment of
 * OnPointerDown, and a release, a pointer that leaves or a disabled button ends it.
 */
#include "game/devtools/panel/UILevelSwitchButton.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "game/core/flow/GameManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

namespace {

// Of a hold, in seconds: the first step by itself, and when it gets faster.
constexpr double repeatAfter = 0.8;
// Indexed by speed less one: past 3 seconds the speed becomes 2, past 6 seconds 3.
constexpr double fasterAfter[] = {3, 6};
// The count grows by the speed each frame, and the step takes a frame of its own. Speed 1 so steps
// every 8th frame, speed 2 every 5th and speed 3 every 4th.
constexpr int missesForStep = 7;

}  // namespace

BRENNVALE_COMPONENT(UILevelSwitchButton, UIDevButton);

void UILevelSwitchButton::Construct(Managers::SaveManager::ISaveManager& saveManager,
                                    const Managers::GameManager::GameManager& gameManager,
                                    const Engine::Clock& clock) {
    _saveManager = &saveManager;
    _gameManager = &gameManager;
    _clock = &clock;
    GetSignalBus().Subscribe<EnablePlayButtonSignal>(this, &UILevelSwitchButton::ToggleButton);
    GetSignalBus().Subscribe<Managers::LevelSettingsManager::LevelSettingsUpdatedSignal>(
        this, &UILevelSwitchButton::Refresh);
}

void UILevelSwitchButton::Fields(Engine::FieldVisitor& visit) {
    UIDevButton::Fields(visit);
    visit("Mode", _mode);
}

std::string UILevelSwitchButton::GetText() const {
    return _mode == eMode::Forward ? "+1" : "-1";
}

// There is nothing after the last level.
bool UILevelSwitchButton::IsUseful() const {
    auto* save = _saveManager->GetActiveStorage();
    // Without an active save the level counts as 0.
    const int level = save ? save->GetCurrentLevel() : 0;
    return _isEnabled && (_mode == eMode::Backward || level < _gameManager->GetGameSettings().MaxLevel);
}

void UILevelSwitchButton::ToggleButton(const EnablePlayButtonSignal& signal) {
    _isEnabled = signal.Flag;
    Refresh();
}

void UILevelSwitchButton::OnButtonClick() {
    auto& save = *_saveManager->GetActiveStorage();
    const int count = _gameManager->GetGameSettings().MaxLevel;
    int level = save.GetCurrentLevel() + (_mode == eMode::Forward ? 1 : -1);
    // With a MaxLevel of 50, going on from 49 gives 50 and wraps to 0, and going back from 0 gives
    // -1 and wraps to 49.
    if (level >= count) {
        level = 0;
    } else if (level < 0) {
        level = count - 1;
    }
    save.SetCurrentLevel(level);
    GetSignalBus().Fire(Managers::LevelSettingsManager::LevelSettingsUpdatedSignal{level});
}

void UILevelSwitchButton::OnPointerDown(const Engine::PointerEvent&) {
    _isDown = true;
    _downTime = _clock->RealTime();
    _missCount = 0;
    _switchSpeed = 1;
}

void UILevelSwitchButton::Update() {
    const double held = _clock->RealTime() - _downTime;
    if (!_isDown || held <= repeatAfter) return;
    // The limit of 3 also keeps the index within the table's two entries.
    if (_switchSpeed < 3 && held > fasterAfter[_switchSpeed - 1]) ++_switchSpeed;
    if (_missCount < missesForStep) {
        _missCount += _switchSpeed;
        return;
    }
    _missCount = 0;
    // Called directly, not through the button's click. If the signal it fires hides the button,
    // OnDisable clears _isDown and the repeating stops.
    OnButtonClick();
}

}  // namespace Game::UI
