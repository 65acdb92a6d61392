#pragma once

#include "game/menu/buttons/UIButton.h"

namespace Engine {
class Label;
}
namespace Game::Managers::GameManager {
class GameManager;
}
namespace Game::Managers::LevelCompletedManager {
class LevelCompletedManager;
}
namespace Game::Managers::SaveManager {
class ISaveManager;
}
namespace Game::Systems {
class LocalizationSystem;
}

namespace Game::UI {

class LevelEntrance;
struct EnablePlayButtonSignal;

// Leads to the level that the player has reached.
class UIPlayButton final : public UIButton {
public:
    void Construct(const Managers::GameManager::GameManager& gameManager,
                   Managers::SaveManager::ISaveManager& saveManager,
                   const Managers::LevelCompletedManager::LevelCompletedManager& levelCompletedManager,
                   Systems::LocalizationSystem& localizationSystem, LevelEntrance& levelEntrance);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;

private:
    int GetLevel() const;
    void OnLocalize();
    void ToggleButton(const EnablePlayButtonSignal& signal);
    void OnButtonClick() override;
    void ReportFirstInteraction();

    const Managers::GameManager::GameManager* _gameManager = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Managers::LevelCompletedManager::LevelCompletedManager* _levelCompletedManager = nullptr;
    Systems::LocalizationSystem* _localizationSystem = nullptr;
    LevelEntrance* _levelEntrance = nullptr;
    Engine::Link<Engine::Label> _levelText;
    Engine::Link<Engine::Label> _levelNumber;
    // There while the level's star is won already.
    Engine::Link<Engine::Object> _star;
    Engine::Link<Engine::Object> _shine;
};

}  // namespace Game::UI
