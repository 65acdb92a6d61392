#include "game/start/LoadingScreen.h"

namespace Game::Systems {

// A start that only loads the next scene.
class AutoLoadScene final : public LoadingScreen {
public:
    void Start() override { StartRoutine(Run()); }

private:
    Engine::Routine Run() {
        co_await Engine::Seconds(0.5);
        co_await LoadScene();
    }
};
BRENNVALE_COMPONENT(AutoLoadScene, LoadingScreen);

}  // namespace Game::Systems
