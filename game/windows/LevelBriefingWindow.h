#pragma once

#include "game/windows/StandardWindow.h"

namespace Game::Managers::GameManager {
class GameManager;
}
namespace Game::UI {

class GameWindowManager;

// After a level that was not won: play it again, or go back to the menu.
class LevelBriefingWindow final : public StandardWindow {
public:
    void Construct(GameWindowManager& windowManager, Managers::GameManager::GameManager& gameManager);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void OnCancelClick();
    void OnPlayClick();

    Managers::GameManager::GameManager* _gameManager = nullptr;
    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Button> _playButton;
};

}  // namespace Game::UI
