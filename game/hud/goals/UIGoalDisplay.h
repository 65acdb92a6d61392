/*
 * Declares the slot for one goal and the display that creates and searches the slots. The display
 * hands each slot its goal and icon through Show, after which the slot follows the goal by signals
 * on its own. Other code reaches the display through IGoalDisplay, with goal ids instead of slots.
 */
#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/fields/Asset.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/level/Bars.h"
#include "game/level/Forward.h"
#include "game/level/Goals.h"
#include "game/rules/Forward.h"

namespace Game::UI {

// One goal: its picture and how much is missing, or a tick once it is met.
class UIGoalDisplaySlot final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus, Engine::TweenRunner& tweens);
    void Fields(Engine::FieldVisitor& visit) override;

    // Subscribes to the goal signals as well, so it is meant to be called once for a slot.
    void Show(const Level::IGoal& goal, Engine::SpritePtr icon);
    // Only switches the parts; Show has to come first, as it would turn the tick off again.
    void ShowAsComplete();
    const std::string& GetId() const { return _id; }
    const std::string& GetIconName() const { return _iconName; }
    void Highlighter();

private:
    void ShowCount(const Level::IGoal& goal);
    void OnGoalProgress(const Level::GoalProgressUpdated& signal);
    void OnGoalComplete(const Level::GoalCompleteSignal& signal);

    Engine::SignalBus* _signalBus = nullptr;
    Engine::TweenRunner* _tweens = nullptr;
    // Only to tell which one is meant.
    const Level::IGoal* _goal = nullptr;
    // Copied in Show, so that lookups by id need not touch the goal.
    std::string _id;
    std::string _iconName;
    Engine::Link<Engine::UiImage> _icon;
    Engine::Link<Engine::UiImage> _markComplete;
    Engine::Link<Engine::UiImage> _countBackground;
    Engine::Link<Engine::Label> _count;
    // Kept to tell whether the last highlight is still running.
    Engine::Tween _highlight;
};

// The goals of the level, wherever a window or the display has a place for them.
class UIGoalDisplay final : public Engine::Component, public Level::IGoalDisplay {
public:
    void Construct(Managers::GoalManager::GoalManager& goalManager, Engine::SignalBus& signalBus,
                   IUIIconLocator& iconLocator);
    void Fields(Engine::FieldVisitor& visit) override { visit("SlotPrefab", _slotPrefab); }
    void Start() override;

    // The zero vector if no slot has this id, so a caller cannot tell that from a slot at the
    // origin.
    Engine::Vec3 GetGoalIconPosition(const std::string& goalId) const override;
    // Falls back to the id itself if no slot is found.
    std::string GetGoalIcon(const std::string& goalId) const override;

private:
    void OnGoalCreated(const Level::GoalCreatedSignal& signal) { CreateUIGoal(signal.Goal); }
    void CreateUIGoal(const Level::IGoal& goal);
    bool IsMet(const Level::IGoal& goal) const;
    void HighlighterSlot();
    // Null if there is none, or if its icon has not arrived yet.
    UIGoalDisplaySlot* FindSlot(const std::string& goalId) const;

    Managers::GoalManager::GoalManager* _goalManager = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    Engine::Asset<Engine::ObjectTemplate> _slotPrefab;
    // In order of creation. The objects are children of the display's object; these pointers only
    // refer to them.
    std::vector<UIGoalDisplaySlot*> _slots;
};

}  // namespace Game::UI
