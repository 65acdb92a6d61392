/*
 * Registers the panels of the level's canvas with the container, so that other code can ask for
 * them. The panels are looked up in the hierarchy, where they have to exist already. Time,
 * resource and goal display are offered through Level interfaces, so the victory effects, for one,
 * need not know the panel classes.
 */
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Bindings.h"
#include "engine/scene/Context.h"
#include "game/hud/UIErrorSignal.h"
#include "game/hud/bonuses/UIBonusDisplay.h"
#include "game/hud/goals/GoalAttentionManager.h"
#include "game/hud/goals/UIGoalDisplay.h"
#include "game/hud/resources/UIResourceDisplay.h"
#include "game/hud/time/UITimeDisplay.h"

namespace Game::UI {

// The panels of the level's canvas, for whatever flies to them.
class UIGameCanvasInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        // The name is a string of its own, so renaming the member does not change it.
        visit("GoalAttentionIconPrefab", _goalAttentionIcon);
    }
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<ToggleBonusSlotSignal>();
        container.Bind<UIBonusDisplay>().FromExisting(Engine::InHierarchy<UIBonusDisplay>());
        container.Bind<UITimeDisplay>()
            .FromExisting(Engine::InHierarchy<UITimeDisplay>())
            .As<Level::ITimeDisplay>();
        container.Bind<UIResourceDisplay>()
            .FromExisting(Engine::InHierarchy<UIResourceDisplay>())
            .As<Level::IResourceDisplay>();
        container.Bind<UIGoalDisplay>()
            .FromExisting(Engine::InHierarchy<UIGoalDisplay>())
            .As<Level::IGoalDisplay>();
        container.Bind<UIErrorSignal>().FromExisting(Engine::InHierarchy<UIErrorSignal>());
        // Uses the prefab from _goalAttentionIcon, so that field has to be filled before the
        // bindings are installed.
        container.Bind<GoalAttentionIcon::Pool>().From(Engine::MakePool<GoalAttentionIcon::Pool>(
            {_goalAttentionIcon, 5, Engine::Node("Canvas/GoalAttentionIcon")}));
        // Bound without FromExisting, as it is not one of the panels in the hierarchy.
        container.Bind<GoalAttentionManager>();
    }

    Engine::Asset<Engine::ObjectTemplate> _goalAttentionIcon;
};
BRENNVALE_COMPONENT(UIGameCanvasInstaller, Engine::Installer);

}  // namespace Game::UI
