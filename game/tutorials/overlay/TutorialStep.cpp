#include "game/tutorials/overlay/TutorialStep.h"

namespace Game::UI {

const TutorialRules& TutorialRules::Of(ETutorialState state) {
    using enum ETutorialTouch;
    // In the order of ETutorialState.
    static constexpr TutorialRules rules[] = {
        {true, EndsOnTarget, EndsOnTarget, true},  // TargetClick
        {false, Arms, Arms, false},                // AnyClick
        {false, Nothing, Nothing, true},           // Bonus
        {false, ArmsLate, ArmsLate, false},        // TimeBar
        {true, EndsOnTarget, EndsOnTarget, true},  // Goal
        {false, Arms, Arms, false},                // Resource
        {false, Nothing, Nothing, false},          // None
        {false, Arms, Arms, false},                // GoalAnyClick
        {true, Nothing, StopsArrow, true},         // TwoObjectTargetClick
        {true, ArmsLate, ArmsLate, false},         // TwoObjectAnyClick
        {true, EndsOnTarget, EndsOnTarget, true},  // DragAndDrop
        {true, EndsAlone, Arms, false},            // EmptyClick
        {false, EndsAlone, Nothing, false},        // BonusEmptyClick
        {false, ArmsLate, ArmsLate, false},        // Star
    };
    return rules[static_cast<std::size_t>(state)];
}

bool IsBonusStep(ETutorialState state) {
    return state == ETutorialState::Bonus || state == ETutorialState::BonusEmptyClick;
}

bool IsPartOf(const Engine::Object* touched, const Engine::Weak<Engine::Object>& target) {
    return touched && target && (touched == target.Get() || touched->IsBelow(*target.Get()));
}

}  // namespace Game::UI
