#pragma once

#include "engine/scene/Component.h"

namespace Game::Managers::GameManager {
class GameManager;
}

namespace Game::UI {

// Starts the level that the player has reached.
class UIPlayButton final : public Engine::Component {
public:
    void Construct(Managers::GameManager::GameManager& gameManager, Engine::SignalBus& signalBus);
    void Awake() override;

private:
    void OnPlayClick();

    Managers::GameManager::GameManager* _gameManager = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
};

}  // namespace Game::UI
