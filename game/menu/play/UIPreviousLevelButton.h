#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Link.h"

namespace Engine {
class Label;
}
namespace Game::Managers::ChestManager {
class ChestManager;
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

class IUIIconLocator;
class LevelEntrance;
class MenuWindowManager;
class WindowManager;
struct TabWindowOpenedSignal;

// Leads back to the level before the one that the player has reached. What that is good for is told once,
// best when a star got away.
class UIPreviousLevelButton final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus, Managers::SaveManager::ISaveManager& saveManager,
                   const Systems::LocalizationSystem& localizationSystem, IUIIconLocator& iconLocator,
                   WindowManager& windowManager, MenuWindowManager& menuWindows,
                   const Managers::GameManager::GameManager& gameManager,
                   const Managers::LevelCompletedManager::LevelCompletedManager& levelCompletedManager,
                   const Managers::ChestManager::ChestManager& chestManager, LevelEntrance& levelEntrance);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;

private:
    int GetLevel() const;
    void OnLocalize();
    void OnPlayButton();
    bool IsFirstTap() const;
    void Explain();
    void OnHomeTabWindowOpened(const TabWindowOpenedSignal& signal);
    bool IsWorthReplaying() const;

    Engine::SignalBus* _signalBus = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    WindowManager* _windowManager = nullptr;
    MenuWindowManager* _menuWindows = nullptr;
    const Managers::GameManager::GameManager* _gameManager = nullptr;
    const Managers::LevelCompletedManager::LevelCompletedManager* _levelCompletedManager = nullptr;
    const Managers::ChestManager::ChestManager* _chestManager = nullptr;
    LevelEntrance* _levelEntrance = nullptr;
    Engine::Link<Engine::Label> _levelNumber;
};

}  // namespace Game::UI
