#pragma once

#include <functional>
#include <optional>

#include "engine/base/Weak.h"
#include "engine/fields/ContentName.h"
#include "engine/scene/Object.h"

namespace Game::UI {

// What a step of a tutorial shows and how it ends.
enum class ETutorialState : int {
    // The player does it: taps the object.
    TargetClick = 0,
    AnyClick = 1,
    // He starts the bonus that this level unlocks.
    Bonus = 2,
    TimeBar = 3,
    // The object and the goal it counts for.
    Goal = 4,
    // The object and the counter of what it costs.
    Resource = 5,
    // Nothing ends it but the graph.
    None = 6,
    GoalAnyClick = 7,
    // Both objects have been given to workers.
    TwoObjectTargetClick = 8,
    TwoObjectAnyClick = 9,
    // The worker, dragged onto the object, is at work there.
    DragAndDrop = 10,
    EmptyClick = 11,
    BonusEmptyClick = 12,
    Star = 13,
};

// Where the hand stands, seen from what it points at.
enum class EArrowType : int { Down = -1, DownRight = 0, Right = 1, UpRight = 2, Up = 3 };

struct TutorialStep {
    // Pages are divided by "%".
    Engine::TextKey Text{};
    ETutorialState State = ETutorialState::None;
    Engine::Weak<Engine::Object> Target{};
    EArrowType Arrow = EArrowType::DownRight;
    // The part of the target that it is about, if not the whole.
    std::optional<Engine::Vec3> Detail{};
    // Called once, when the step has ended.
    std::function<void()> Callback{};
    // Of the goal or the counter.
    Engine::Vec3 Place{0, 0, 0};
    Engine::Weak<Engine::Object> SecondTarget{};
    EArrowType SecondArrow = EArrowType::DownRight;
};

// What a touch does to a step.
enum class ETutorialTouch {
    Nothing,
    // The step ends if its target was touched.
    EndsOnTarget,
    // It ends when the finger is lifted.
    Arms,
    // The same, once the player had time to see something.
    ArmsLate,
    // The hand goes from the object that was touched.
    StopsArrow,
    // The step ends, and the map does not take the touch.
    EndsAlone,
};

struct TutorialRules {
    // On the map only the targets can be touched.
    bool IsFiltered;
    ETutorialTouch Press;
    ETutorialTouch Tap;
    // The player has to touch something: a hand points there, and the ring round it answers a touch that
    // misses. What is only explained has neither, as any tap ends it and does nothing else.
    bool AsksForTouch;
    // What is touched is an order, too.
    bool IsForOrders;

    static const TutorialRules& Of(ETutorialState state);
};

bool IsBonusStep(ETutorialState state);
// The object or what is below it.
bool IsPartOf(const Engine::Object* touched, const Engine::Weak<Engine::Object>& target);

}  // namespace Game::UI
