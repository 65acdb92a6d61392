#include "game/mapobjects/InteractableInstaller.h"

namespace Game::MapObjects {

// What goes on moving while the game is paused, whatever its template says.
class RestlessInstaller : public InteractableInstaller {
public:
    void InstallBindings(Engine::Container& container) final {
        SetPausesAnimations(false);
        InteractableInstaller::InstallBindings(container);
    }
};

class RuneStonesInstaller final : public RestlessInstaller {};
BRENNVALE_COMPONENT(RuneStonesInstaller, InteractableInstaller);

class ToothyPlantInstaller final : public RestlessInstaller {};
BRENNVALE_COMPONENT(ToothyPlantInstaller, InteractableInstaller);

}  // namespace Game::MapObjects
