/*
 * Binds what shows a tutorial over a level: the handler for blocked input, a pool each for strokes
 * and time bars, and the window, made from its template. The pools and the window belong together,
 * since pooled objects are placed below nodes of that window.
 */
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Bindings.h"
#include "engine/scene/Context.h"
#include "game/tutorials/overlay/InputBlockedHandler.h"
#include "game/tutorials/overlay/TutorialStroke.h"
#include "game/tutorials/overlay/TutorialWindow.h"

namespace Game::UI {

// After the installers of the level's window manager and panels.
class TutorialWindowInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        visit("TutorialWindow", _tutorialWindow)("TutorialStroke", _tutorialStroke)("TutorialTimebar",
                                                                                    _tutorialTimebar);
    }
    void InstallBindings(Engine::Container& container) override {
        // Names a node inside the tutorial window, so that strokes and time bars hang below it and
        // not beside it.
        const auto below = [](std::string node) { return Engine::NodeOf<TutorialWindow>(std::move(node)); };
        container.Bind<InputBlockedHandler>();
        container.Bind<TutorialStroke::Pool>().From(
            Engine::MakePool<TutorialStroke::Pool>({_tutorialStroke, 0, below("Strokes")}));
        container.Bind<TutorialTimebar::Pool>().From(
            Engine::MakePool<TutorialTimebar::Pool>({_tutorialTimebar, 0, below("Timebar")}));
        // Bound as ITutorialOverlay too, so that the level can ask for the overlay without knowing
        // the window's class.
        container.Bind<TutorialWindow>()
            .FromExisting(
                Engine::FromTemplate<TutorialWindow>(_tutorialWindow, Engine::Node("Canvas/Windows")))
            .As<Level::ITutorialOverlay>();
    }

    Engine::Asset<Engine::ObjectTemplate> _tutorialWindow;
    Engine::Asset<Engine::ObjectTemplate> _tutorialStroke;
    Engine::Asset<Engine::ObjectTemplate> _tutorialTimebar;
};
BRENNVALE_COMPONENT(TutorialWindowInstaller, Engine::Installer);

}  // namespace Game::UI
