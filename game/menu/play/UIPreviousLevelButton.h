#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Link.h"

namespace Engine {
class Label;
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
class WindowManager;

// Leads back to the level before the one that the player has reached. What that is good for is told once.
class UIPreviousLevelButton final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus, Managers::SaveManager::ISaveManager& saveManager,
                   const Systems::LocalizationSystem& localizationSystem, IUIIconLocator& iconLocator,
                   WindowManager& windowManager, LevelEntrance& levelEntrance);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;

private:
    int GetLevel() const;
    void OnLocalize();
    void OnPlayButton();
    bool IsFirstTap() const;
    void Explain();

    Engine::SignalBus* _signalBus = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    WindowManager* _windowManager = nullptr;
    LevelEntrance* _levelEntrance = nullptr;
    Engine::Link<Engine::Label> _levelNumber;
};

}  // namespace Game::UI
