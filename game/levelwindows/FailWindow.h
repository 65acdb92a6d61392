#pragma once

#include <vector>

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// After a lost level: the life that it cost, another try, or the way back. Levels use LevelBriefingWindow
// instead; one that is to have this window installs it with FailWindowInstaller.
class FailWindow final : public StandardWindow {
public:
    void Construct(GameWindowManager& windowManager, Managers::GameManager::GameManager& gameManager,
                   const Managers::LifesManager::LifesManager& lifesManager,
                   const Managers::GameAccessManager::GameAccessManager& gameAccessManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;
    void Hide() override;

private:
    void ShowCost();
    void ShowHearts();
    void OnReplayClick();
    void OnExitClick();

    GameWindowManager* _windowManager = nullptr;
    Managers::GameManager::GameManager* _gameManager = nullptr;
    const Managers::LifesManager::LifesManager* _lifesManager = nullptr;
    const Managers::GameAccessManager::GameAccessManager* _gameAccessManager = nullptr;
    Engine::Link<Engine::Button> _replayButton;
    Engine::Link<Engine::Button> _exitButton;
    // Where levels cost energy.
    Engine::Link<Engine::Object> _chief;
    Engine::Link<Engine::Object> _heartLine;
    std::vector<Engine::Link<Engine::UiImage>> _heartLineImages;
    Engine::Link<Engine::Object> _heartEndlessly;
    Engine::Link<Engine::SkeletonGraphic> _heartSkeleton;
};

}  // namespace Game::UI
