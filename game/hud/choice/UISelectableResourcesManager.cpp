/*
 * Keeps at most one popup open for each choice, with the address of the choice as the key. A
 * selecting signal spawns a popup, a selected signal returns it to the pool, and the end of the
 * level closes all that are left and refuses new ones. The installer at the end declares the two
 * signals and binds the pools that the manager takes its popups from.
 */
#include "game/hud/choice/UISelectableResourcesManager.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/shared/GameSignals.h"

namespace Game::UI {

using namespace Level;

void UISelectableResourcesManager::Initialize() {
    using Self = UISelectableResourcesManager;
    _signalBus.Subscribe<ResourcesSelectedSignal>(this, &Self::OnResourcesSelected);
    _signalBus.Subscribe<ResourcesSelectingSignal>(this, &Self::OnResourcesSelecting);
    _signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(this, &Self::OnGameStateChanged);
}

void UISelectableResourcesManager::OnResourcesSelecting(const ResourcesSelectingSignal& signal) {
    if (_isOver) return;
    // A second request from the same object replaces its popup. Without this the map entry would
    // be overwritten and the first popup never returned to the pool.
    Close(&signal.State);
    _open[&signal.State] = &_pool.Spawn(&signal.State);
}

void UISelectableResourcesManager::Close(const IResourceChoice* state) {
    // Extracting gives an empty node for an unknown choice, so closing twice does no harm. The
    // entry is gone before Despawn runs, so nothing called from there can find it again.
    auto popup = _open.extract(state);
    if (popup) _pool.Despawn(*popup.mapped());
}

void UISelectableResourcesManager::OnGameStateChanged(
    const Managers::GameManager::GameStateChangedSignal& signal) {
    using Managers::GameManager::GameState;
    // States other than Gameplay, GameOver and Victory change neither the flag nor the open
    // popups.
    if (signal.NewGameState == GameState::Gameplay) _isOver = false;
    if (signal.NewGameState != GameState::GameOver && signal.NewGameState != GameState::Victory) return;
    // Set before the popups close, so that a request made meanwhile is refused. Each Close shrinks
    // the map, which is why the loop starts from begin() again instead of stepping an iterator.
    _isOver = true;
    while (!_open.empty()) Close(_open.begin()->first);
}

class UISelectableResourcesManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        visit("SelectableResourcesPrefab", _popup)("SelectableResourcesButtonPrefab", _button);
    }

    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<ResourcesSelectedSignal>();
        container.Signals().Declare<ResourcesSelectingSignal>();
        auto parent = Engine::Node("Canvas/SelectableResources");
        container.Bind<UISelectableResourcesButton::Pool>().From(
            Engine::MakePool<UISelectableResourcesButton::Pool>({_button, 4, parent}));
        container.Bind<UISelectableResources::Pool>().From(
            Engine::MakePool<UISelectableResources::Pool>({_popup, 2, parent}));
        container.Bind<UISelectableResourcesManager>();
    }

    Engine::Asset<Engine::ObjectTemplate> _popup;
    Engine::Asset<Engine::ObjectTemplate> _button;
};
BRENNVALE_COMPONENT(UISelectableResourcesManagerInstaller, Engine::Installer);

}  // namespace Game::UI
