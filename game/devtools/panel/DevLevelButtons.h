#pragma once

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/devtools/panel/UIDevButton.h"
#include "game/menu/Forward.h"
#include "game/persistence/Forward.h"

namespace Game::Managers::PackManager {
class LevelGroupHandler;
}

// Which levels a player gets.
namespace Game::UI {

// Moves the player to the next group, A, B or C.
class UIChangeLevelType final : public UIDevButton {
public:
    void Construct(Managers::PackManager::LevelGroupHandler& groupHandler,
                   Managers::SaveManager::ISaveManager& saveManager);

private:
    void OnButtonClick() override;
    std::string GetText() const override;

    Managers::PackManager::LevelGroupHandler* _groupHandler = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
};

// For whoever has played all levels: one of them, drawn at random.
class UIRandomLevelButton final : public UIDevButton {
public:
    void Construct(Managers::SaveManager::ISaveManager& saveManager,
                   const Managers::GameManager::GameManager& gameManager, LevelEntrance& levelEntrance,
                   Engine::Random& random);

private:
    void OnButtonClick() override;
    bool IsUseful() const override;

    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Managers::GameManager::GameManager* _gameManager = nullptr;
    LevelEntrance* _levelEntrance = nullptr;
    Engine::Random* _random = nullptr;
};

}  // namespace Game::UI
