#pragma once

#include "game/windows/StandardWindow.h"

namespace Game::Managers::GameManager {
class GameManager;
}
namespace Game::UI {

class GameWindowManager;

// The menu inside a level: go on or leave.
class PauseWindow final : public StandardWindow {
public:
    void Construct(GameWindowManager& windowManager, Managers::GameManager::GameManager& gameManager);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Managers::GameManager::GameManager* _gameManager = nullptr;
    Engine::Link<Engine::Button> _pauseButton;
    Engine::Link<Engine::Button> _exitButton;
};

}  // namespace Game::UI
