/*
 * Changes rules of the level for a tutorial graph, tops up bonuses and reports progress, without
 * waiting for the player. The switches share one path: the tick of ToggleAction hands the flag
 * from the content to Apply and then finishes, so a switch only says what its flag means. Some
 * call an interface of the level directly, others fire a signal for whoever listens.
 */
#include "game/tutorials/actions/RuleActions.h"

#include <fmt/format.h>

#include "engine/signals/SignalBus.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/hud/bars/CooldownBarManager.h"
#include "game/hud/bonuses/UIBonusDisplay.h"
#include "game/level/ITaskManager.h"
#include "game/level/Input.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/shared/StringExtensions.h"
#include "game/tutorials/overlay/TutorialBonus.h"

namespace Game::FSMCustom {

using Managers::BonusManager::BonusType;
using Systems::AnalyticsSystem::IGameAnalyticsGroup;

BRENNVALE_COMPONENT(ToggleAction, GraphAction);
BRENNVALE_COMPONENT(CancelToggle, ToggleAction);
BRENNVALE_COMPONENT(InputBlockToggle, ToggleAction);
BRENNVALE_COMPONENT(InputToggle, ToggleAction);
BRENNVALE_COMPONENT(ToggleUIElements, ToggleAction);
BRENNVALE_COMPONENT(TutorialModeToggle, ToggleAction);
BRENNVALE_COMPONENT(BonusCountChange, GraphAction);
BRENNVALE_COMPONENT(SendTutorialAnalyticsEvent, GraphAction);

// ---- Switches

void ToggleAction::OnTick() {
    // Applied before Finish, so the change is made by the time the action counts as done.
    Apply(_toggle);
    Finish();
}

void CancelToggle::Apply(bool toggle) {
    _cancelControl->ToggleCancel(toggle);
}

void InputBlockToggle::Apply(bool toggle) {
    _signalBus->Fire(Level::InputToggleSignal{toggle});
}

void InputToggle::Apply(bool toggle) {
    // The flag works the other way round than in TutorialModeToggle: true enables prediction here
    // and disables it there.
    toggle ? _prediction->EnablePrediction() : _prediction->DisablePrediction();
}

void ToggleUIElements::Apply(bool) {
    // The inherited flag is ignored. Fields of this class does not read it either, so only
    // ToggleCooldownBars decides.
    _cooldownBars->ToggleVisibility(_areCooldownBarsVisible);
}

void TutorialModeToggle::Construct(Level::ITaskPredictionProvider& prediction,
                                   Level::ITaskCancelControl& cancelControl,
                                   const Managers::LevelSettingsManager::PlayedLevel& level,
                                   const Managers::BonusManager::BonusManager& bonusManager,
                                   const Engine::SignalBus& signalBus) {
    _prediction = &prediction;
    _cancelControl = &cancelControl;
    _level = &level;
    _bonusManager = &bonusManager;
    _signalBus = &signalBus;
}

void TutorialModeToggle::Fields(Engine::FieldVisitor& visit) {
    // Reads the flag itself; without this call it would stay false and the mode could not be
    // switched on.
    ToggleAction::Fields(visit);
    visit("AllowCancel", _allowCancel)("AllowBonuses", _allowBonuses);
}

void TutorialModeToggle::Apply(bool toggle) {
    toggle ? _prediction->DisablePrediction() : _prediction->EnablePrediction();
    // Leaving the mode always allows cancelling. Entering it does so only if the content sets
    // AllowCancel.
    _cancelControl->ToggleCancel(!toggle || _allowCancel);
    const bool isHammerShown = !toggle || _allowBonuses;
    // Hiding the slot is signalled at any level, but showing it only once the hammer is unlocked.
    // Otherwise the end of a tutorial in an early level would bring up a bonus that the player
    // does not have yet.
    if (isHammerShown && !IsHammerUnlocked()) return;
    _signalBus->Fire(UI::ToggleBonusSlotSignal{BonusType::MultifunctionalHammer, isHammerShown});
}

bool TutorialModeToggle::IsHammerUnlocked() const {
    // Compares the index as it is, without the 1 that the analytics add: with an UnlockLevel of 5
    // the hammer counts as unlocked from Index 5 on.
    return _level->Index >=
           _bonusManager->GetBonus(BonusType::MultifunctionalHammer).BalanceSettings().UnlockLevel;
}

// ---- Bonuses

void BonusCountChange::Construct(Managers::BonusManager::BonusManager& bonusManager,
                                 IGameAnalyticsGroup* analytics) {
    _bonusManager = &bonusManager;
    _analytics = analytics;
}

void BonusCountChange::Fields(Engine::FieldVisitor& visit) {
    visit("BonusType", _bonusType)("Count", _count);
    // Other values of the enum are reported as wrong content.
    const bool hasBonus =
        _bonusType == BonusType::MultifunctionalHammer || _bonusType == BonusType::CancelTask;
    visit.Check(hasBonus, "BonusType", "there is no such bonus");
}

void BonusCountChange::OnEnter() {
    UI::TopUpBonus(*_bonusManager, _bonusType, _count, _analytics);
    Finish();
}

// ---- Analytics

void SendTutorialAnalyticsEvent::Construct(IGameAnalyticsGroup* analytics,
                                           const Managers::LevelSettingsManager::PlayedLevel& level) {
    _analytics = analytics;
    _level = &level;
}

void SendTutorialAnalyticsEvent::Fields(Engine::FieldVisitor& visit) {
    visit("EventType", _eventType)("StepIndex", _stepIndex)("TutorialId", _tutorialId);
}

std::string SendTutorialAnalyticsEvent::TutorialType(int level, std::string id) {
    // The id is a copy, so it can be cut here. "level_2_bonus" becomes "2_bonus" and splits into
    // "2" and "bonus", of which the second is used. "level_7" leaves only "7", so the result ends
    // in "0". The number in the id is dropped in favour of `level`.
    StringExtensions::ReplaceAll(id, "level_", "");
    const auto pieces = StringExtensions::Split(id, '_');
    return fmt::format("level_{}_{}", level, pieces.size() > 1 ? pieces[1] : "0");
}

void SendTutorialAnalyticsEvent::OnTick() {
    // Comes before the test for analytics, so the graph moves on even when there is nobody to
    // report to.
    Finish();
    if (!_analytics) return;
    // The index counts from 0 and the reported level from 1: Index 3 gives "level_4_" and the
    // piece of the id.
    const auto type = TutorialType(_level->Index + 1, _tutorialId);
    switch (_eventType) {
        case eEventType::TutorialStart:
            return _analytics->Report(Systems::AnalyticsSystem::TutorialStart{type});
        case eEventType::TutorialStep:
            return _analytics->Report(Systems::AnalyticsSystem::TutorialStep{type, _stepIndex});
        case eEventType::TutorialFinished:
            return _analytics->Report(Systems::AnalyticsSystem::TutorialComplete{type});
    }
}

}  // namespace Game::FSMCustom
