#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Link.h"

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
namespace Game::Systems::AnalyticsSystem {
class IGameAnalyticsGroup;
}

namespace Game::UI {

class LevelEntrance;
struct EnablePlayButtonSignal;

// Leads to the level that the player has reached.
class UIPlayButton final : public Engine::Component {
public:
    void Construct(const Managers::GameManager::GameManager& gameManager, Engine::SignalBus& signalBus,
                   Managers::SaveManager::ISaveManager& saveManager,
                   const Managers::LevelCompletedManager::LevelCompletedManager& levelCompletedManager,
                   Systems::LocalizationSystem& localizationSystem,
                   Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics, LevelEntrance& levelEntrance);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;

private:
    int GetLevel() const;
    void OnLocalize();
    void ToggleButton(const EnablePlayButtonSignal& signal);
    void OnPlayButton();
    void ReportFirstInteraction();

    const Managers::GameManager::GameManager* _gameManager = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Managers::LevelCompletedManager::LevelCompletedManager* _levelCompletedManager = nullptr;
    Systems::LocalizationSystem* _localizationSystem = nullptr;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics = nullptr;
    LevelEntrance* _levelEntrance = nullptr;
    Engine::Link<Engine::Label> _levelText;
    Engine::Link<Engine::Label> _levelNumber;
    // There while the level's star is won already.
    Engine::Link<Engine::Object> _star;
    Engine::Link<Engine::Object> _shine;
};

}  // namespace Game::UI
