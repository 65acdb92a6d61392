#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Link.h"

namespace Engine {
class Label;
}
namespace Game::Managers::GameManager {
class GameManager;
}
namespace Game::Managers::SaveManager {
class ISaveManager;
}
namespace Game::Systems {
class LocalizationSystem;
}

namespace Game::UI {

// Starts the level that the player has reached, and says which one that is.
class UIPlayButton final : public Engine::Component {
public:
    void Construct(Managers::GameManager::GameManager& gameManager, Engine::SignalBus& signalBus,
                   Managers::SaveManager::ISaveManager& saveManager,
                   Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;

private:
    void OnLocalize();
    void OnPlayClick();

    Managers::GameManager::GameManager* _gameManager = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    Systems::LocalizationSystem* _localizationSystem = nullptr;
    Engine::Link<Engine::Label> _levelNumber;
};

}  // namespace Game::UI
