/*
 * Gives a map object with a task a button that takes the order back. Spawn draws a button from the
 * pool and stores it beside its target; a click goes through Cancel to the task manager. The click
 * does not remove the button: that happens when TaskRemovedSignal arrives, or when the game ends.
 * Both ways lead through RemoveIf, which keeps the pool and the list in step.
 */
#include "game/hud/tasks/CancelButtonManager.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/RectTransform.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/level/ITaskManager.h"
#include "game/level/Input.h"
#include "game/level/KeepInView.h"
#include "game/level/TaskSignals.h"
#include "game/shared/GameSignals.h"

namespace Game::UI {

using Systems::AnalyticsSystem::TaskCancelled;
using namespace Level;

BRENNVALE_COMPONENT(CancelButton, Engine::Component);

// ---- One button

void CancelButton::Construct(Engine::SignalBus& signalBus,
                             Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics,
                             ITaskManager& taskManager,
                             const Managers::LevelSettingsManager::PlayedLevel& level,
                             ITutorialOverlay* tutorial) {
    // Analytics and the tutorial come as pointers because either may be null; Cancel checks both
    // before use.
    _signalBus = &signalBus;
    _analytics = analytics;
    _taskManager = &taskManager;
    _level = &level;
    _tutorial = tutorial;
}

// The target may name its own place for the button by implementing ITaskMarkerPositionProvider.
// Otherwise the button goes to the target's own position.
void CancelButton::Spawned(ITaskTarget* target) {
    auto* provider = dynamic_cast<const ITaskMarkerPositionProvider*>(target);
    GetTransform().SetPosition2D(provider ? provider->GetCancelButtonPosition()
                                          : target->GetObject().GetTransform().Position());
    KeepInView(*GetObject().Find<Engine::RectTransform>());
    // The listener holds the target as a plain pointer, so it is tied to the target's lifetime
    // token and not to the button's.
    _button->AddListener(target->GetLifetime().GetToken(), [this, target] { Cancel(*target); });
}

void CancelButton::Cancel(ITaskTarget& target) {
    using namespace Managers::AudioManager;
    // While the tutorial overlay is up, a click does nothing at all: no sound, no cancel, no
    // report.
    if (_tutorial && _tutorial->IsShowing()) return;
    _signalBus->Fire(UIAudioPlaySignal{EUIAudioClip::ButtonClick});
    // The flag has to be cleared before TryCancelTask runs, so that the player's own click is not
    // ignored. A target without a task skips this step.
    if (auto task = _taskManager->GetTaskForTarget(target)) task->SetIgnoreCancel(false);
    _taskManager->TryCancelTask(target);
    // Levels are reported counting from one: index 0 goes out as 1.
    if (_analytics) _analytics->Report(TaskCancelled{_level->Index + 1});
}

// ---- All of them

void CancelButtonManager::Initialize() {
    _signalBus.Subscribe<TaskRemovedSignal>(this, &CancelButtonManager::OnTaskRemoved);
    _signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(
        this, &CancelButtonManager::OnGameStateChanged);
}

void CancelButtonManager::Spawn(ITaskTarget& target) {
    auto isSame = [&target](const Shown& shown) { return shown.target == &target; };
    // A repeated call for the same target changes nothing, so a target never has two buttons.
    if (std::ranges::any_of(_cancelButtons, isSame)) return;
    _cancelButtons.push_back({Engine::Weak(target), &_pool.Spawn(&target)});
}

void CancelButtonManager::OnTaskRemoved(const TaskRemovedSignal& signal) {
    // What a task worked on may have gone before it.
    RemoveIf([target = signal.Task->GetTarget()](const Shown& shown) {
        // An entry whose target is gone can no longer be matched by address, so the next removed
        // task, whichever it is, sweeps it out as well.
        return !shown.target || shown.target == target;
    });
}

void CancelButtonManager::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    using Managers::GameManager::GameState;
    bool isOver = signal.NewGameState == GameState::GameOver || signal.NewGameState == GameState::Victory;
    if (isOver) RemoveIf([](const Shown&) { return true; });
}

template <class Condition>
void CancelButtonManager::RemoveIf(const Condition& condition) {
    // The condition has a side effect, which works because std::erase_if asks exactly once for
    // each entry. The button goes back to the pool before its entry is dropped, as the entry holds
    // the pointer to it.
    std::erase_if(_cancelButtons, [&](const Shown& shown) {
        if (!condition(shown)) return false;
        _pool.Despawn(*shown.button);
        return true;
    });
}

}  // namespace Game::UI
