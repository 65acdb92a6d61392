/*
 * Shows or hides its object through a CanvasGroup, depending on whether the current level lies
 * between _first and _last. Refresh does this on Awake and again with each
 * LevelSettingsUpdatedSignal, and Start adds a pop-up when the player comes from a victory.
 * Construct has to run before both, as they use the pointers it stores.
 */
#include "game/menu/ForLevels.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/CanvasGroup.h"
#include "game/core/flow/GameManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/LevelSettingsSignals.h"

namespace Game::UI {

namespace {

// Until the menu can be seen.
constexpr double curtainSeconds = 1.4;
constexpr double popSeconds = 0.35;

}  // namespace

BRENNVALE_COMPONENT(ForLevels, Engine::Component);

void ForLevels::Construct(Managers::SaveManager::ISaveManager& saveManager, Engine::SignalBus& signalBus,
                          const Managers::GameManager::GameManager& gameManager,
                          Engine::TweenRunner& tweens) {
    _gameManager = &gameManager;
    _tweens = &tweens;
    _saveManager = &saveManager;
    signalBus.Subscribe<Managers::LevelSettingsManager::LevelSettingsUpdatedSignal>(this,
                                                                                    &ForLevels::Refresh);
}

void ForLevels::Fields(Engine::FieldVisitor& visit) {
    visit("First", _first)("Last", _last)("Turn", _turn);
    visit.Check(_first <= _last, "Last", "has to be First or more");
}

int ForLevels::GetLevel() const {
    auto* storage = _saveManager->GetActiveStorage();
    // Without an active save the player counts as being at the first level.
    return storage ? storage->GetCurrentLevel() : 0;
}

void ForLevels::Start() {
    const bool comesFromVictory =
        _gameManager->GetPreviousState() == Managers::GameManager::GameState::Victory;
    // With _first = 5, coming from a victory at level 5 pops it up; at level 6 it is simply there.
    if (GetLevel() != _first || !comesFromVictory) return;
    auto pop = ScaleTo(GetTransform(), 1, popSeconds);
    // _turn 0 starts after 1.4 s, _turn 1 after 1.575 s and _turn 2 after 1.75 s, so each begins
    // when the one before is halfway.
    pop.Ease(Engine::Ease::OutBack).From(Engine::Vec2(0)).Delay(curtainSeconds + _turn * popSeconds / 2);
    _tweens->Play(pop);
}

// Not inactive: whoever it belongs to goes on working.
void ForLevels::Refresh() {
    const int level = GetLevel();
    const bool isVisible = level >= _first && level <= _last;
    auto* group = GetObject().Find<Engine::CanvasGroup>();
    // Added on first use, so the object need not bring one.
    if (!group) group = &GetObject().Add<Engine::CanvasGroup>();
    group->SetAlpha(isVisible ? 1 : 0);
    group->SetInteractable(isVisible);
    group->SetBlocksTouches(isVisible);
}

}  // namespace Game::UI
