#pragma once

#include <unordered_map>

#include "engine/container/Hooks.h"
#include "game/hud/choice/UISelectableResources.h"
#include "game/shared/Forward.h"

namespace Game::UI {

// Opens a choice when a map object asks for one, and closes it when that is made. None opens after the end of
// the level, unless bought time brings the game back.
class UISelectableResourcesManager final : public Engine::IInitializable {
public:
    UISelectableResourcesManager(Engine::SignalBus& signalBus, UISelectableResources::Pool& pool)
        : _signalBus(signalBus), _pool(pool) {}
    void Initialize() override;

private:
    void OnResourcesSelecting(const Level::ResourcesSelectingSignal& signal);
    void OnResourcesSelected(const Level::ResourcesSelectedSignal& signal) { Close(&signal.State); }
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);
    void Close(const Level::IResourceChoice* state);

    Engine::SignalBus& _signalBus;
    UISelectableResources::Pool& _pool;
    std::unordered_map<const Level::IResourceChoice*, UISelectableResources*> _open;
    bool _isOver = false;
};

}  // namespace Game::UI
