/*
 * Declares the window that restarts a lost level directly, without a briefing in between. It holds
 * the managers that decide whether a replay can be paid for, and the scene links that its template
 * fills through Fields(). The managers are not owned: Construct() stores their addresses, so they
 * must outlive the window.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/fields/Asset.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/persistence/Forward.h"
#include "game/rules/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Engine {
class ObjectTemplate;
}

namespace Game::UI {

// After a lost level: another try at once, with boosters, or the way back. Levels use LevelBriefingWindow
// instead; one that is to have this window installs it with RestartWindowInstaller.
class RestartWindow final : public StandardWindow {
public:
    void Construct(GameWindowManager& windowManager, Managers::GameManager::GameManager& gameManager,
                   WindowManager& globalWindows, const Managers::LifesManager::LifesManager& lifesManager,
                   const Systems::LocalizationSystem& localizationSystem,
                   Managers::EnergyManager::EnergyManager& energyManager,
                   const Managers::BoosterManager::BoosterManager& boosterManager,
                   Managers::SaveManager::ISaveManager& saveManager,
                   const Managers::GameAccessManager::GameAccessManager& gameAccessManager);
    void Fields(Engine::FieldVisitor& visit) override;
    // Fills the place for boosters before it hands over to the base class.
    void Initialize() override;
    void Show() override;

private:
    void Localize();
    // Also called again from NotLifeWindow, through the callback given to it.
    void OnReplayClick();
    void OnExitClick();
    // Does no check of lives or energy; OnReplayClick() has done that by then.
    void Replay();
    // True in GameOver. Spending energy, reloading the level and leaving for the menu depend on
    // it.
    bool IsLost() const;

    Managers::GameManager::GameManager* _gameManager = nullptr;
    WindowManager* _globalWindows = nullptr;
    // Asked when access is by lives; otherwise _energyManager is asked, and charged.
    const Managers::LifesManager::LifesManager* _lifesManager = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    Managers::EnergyManager::EnergyManager* _energyManager = nullptr;
    const Managers::BoosterManager::BoosterManager* _boosterManager = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Managers::GameAccessManager::GameAccessManager* _gameAccessManager = nullptr;
    Engine::Link<Engine::Button> _replayButton;
    Engine::Link<Engine::Button> _exitButton;
    Engine::Link<Engine::Label> _levelText;
    Engine::Link<Engine::Object> _boosterPlace;
    // A template, copied once for each booster, with _boosterPlace as the parent of the copies.
    Engine::Asset<Engine::ObjectTemplate> _boosterSlot;
};

}  // namespace Game::UI
