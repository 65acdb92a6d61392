/*
 * Registers the task markers and the cancel buttons with the container. Each installer reads a
 * prefab from its fields, binds a pool made from it, and binds the manager whose constructor takes
 * that pool.
 */
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/hud/tasks/CancelButtonManager.h"
#include "game/hud/tasks/TaskMarkerManager.h"

namespace Game::UI {

class TaskMarkerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { visit("TaskMarkerPrefab", _prefab); }
    void InstallBindings(Engine::Container& container) override {
        container.Bind<TaskMarker::Pool>().From(Engine::MakePool<TaskMarker::Pool>({_prefab, 5}));
        // Bound without an interface: after Initialize it works from signals alone and offers
        // nothing to call.
        container.Bind<TaskMarkerManager>();
    }
    Engine::Asset<Engine::ObjectTemplate> _prefab;
};
BRENNVALE_COMPONENT(TaskMarkerInstaller, Engine::Installer);

class CancelButtonInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { visit("CancelButtonPrefab", _prefab); }
    void InstallBindings(Engine::Container& container) override {
        container.Bind<CancelButton::Pool>().From(
            Engine::MakePool<CancelButton::Pool>({_prefab, 3, Engine::Node("Canvas/CancelButton")}));
        // Bound under its interface, through which others ask for a button without knowing this
        // class.
        container.Bind<CancelButtonManager>().As<Level::ICancelButtonManager>();
    }
    Engine::Asset<Engine::ObjectTemplate> _prefab;
};
BRENNVALE_COMPONENT(CancelButtonInstaller, Engine::Installer);

}  // namespace Game::UI
