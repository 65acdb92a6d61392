/*
 * Tells what a press and a tap do to each kind of step. TutorialWindow takes its reactions from
 * this table, and TutorialStage learns from it whether hands and rings are wanted.
 */
#include "game/tutorials/overlay/TutorialStep.h"

namespace Game::UI {

// The state's number is the index, so a row has to stand at its state's value: DragAndDrop is 10
// and takes the eleventh row. A new state needs its row at the same place.
const TutorialRules& TutorialRules::Of(ETutorialState state) {
    using enum ETutorialTouch;
    // In the order of ETutorialState.
    static constexpr TutorialRules rules[] = {
        {true, EndsOnTarget, EndsOnTarget, true, true},  // TargetClick
        {false, Arms, Arms, false, false},               // AnyClick
        {false, Nothing, Nothing, true, false},          // Bonus
        {false, ArmsLate, ArmsLate, false, false},       // TimeBar
        {true, EndsOnTarget, EndsOnTarget, true, true},  // Goal
        {false, Arms, Arms, false, false},               // Resource
        {false, Nothing, Nothing, false, false},         // None
        {false, Arms, Arms, false, false},               // GoalAnyClick
        {true, Nothing, StopsArrow, true, true},         // TwoObjectTargetClick
        {true, ArmsLate, ArmsLate, false, false},        // TwoObjectAnyClick
        {true, EndsOnTarget, EndsOnTarget, true, true},  // DragAndDrop
        {true, EndsAlone, Arms, false, false},           // EmptyClick
        {false, EndsAlone, Nothing, false, false},       // BonusEmptyClick
        {false, ArmsLate, ArmsLate, false, false},       // Star
    };
    return rules[static_cast<std::size_t>(state)];
}

bool IsBonusStep(ETutorialState state) {
    return state == ETutorialState::Bonus || state == ETutorialState::BonusEmptyClick;
}

// A touch on nothing and a target that is gone both count as no match, even together.
bool IsPartOf(const Engine::Object* touched, const Engine::Weak<Engine::Object>& target) {
    return touched && target && (touched == target.Get() || touched->IsBelow(*target.Get()));
}

}  // namespace Game::UI
