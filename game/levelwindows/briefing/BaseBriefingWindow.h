#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/fields/Asset.h"
#include "engine/scene/ObjectTemplate.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/levelwindows/Forward.h"
#include "game/persistence/Forward.h"
#include "game/rules/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

class BrifingGoals;

// What comes before a level, in the menu as after a defeat: its number and goals, the boosters to take along,
// and a button that pays for it and starts it.
class BaseBriefingWindow : public StandardWindow {
public:
    void Construct(Managers::GameManager::GameManager& gameManager,
                   Managers::SaveManager::ISaveManager& saveManager,
                   Systems::LocalizationSystem& localizationSystem, WindowManager& windowManager,
                   Managers::BoosterManager::BoosterManager& boosterManager,
                   const Managers::GameAccessManager::GameAccessManager& gameAccessManager,
                   Managers::EnergyManager::EnergyManager& energyManager,
                   const Managers::LifesManager::LifesManager& lifesManager,
                   Managers::GoalManager::GoalManager& goalManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void Initialize() override;
    void Show() override;
    void Hide() override;

protected:
    virtual Systems::AnalyticsSystem::EScreenType GetScreenType() const = 0;
    virtual void OnCancelClick() = 0;

    // The player has not chosen yet: a second press must not pay again, nor call off what begins.
    bool CanChoose() const;
    // Pays for the level and starts it, or says what is missing.
    virtual void OnPlayClick();
    // There was none when the player wanted to play.
    virtual void OnLifeFound() { OnPlayClick(); }

    // Of the level to be played; levels count from 0.
    int GetLevel() const;
    Managers::SaveManager::ISaveStorage& GetSave() const;
    Managers::GameManager::GameManager& GetGameManager() const { return *_gameManager; }
    Managers::BoosterManager::BoosterManager& GetBoosterManager() const { return *_boosterManager; }
    const std::vector<UIBoosterSlot*>& GetBoosterSlots() const { return _boosterSlots; }

private:
    bool TryPay();
    void OfferLife();
    void ShowGoals();
    void Localize();

    Managers::GameManager::GameManager* _gameManager = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    Systems::LocalizationSystem* _localizationSystem = nullptr;
    WindowManager* _windowManager = nullptr;
    Managers::BoosterManager::BoosterManager* _boosterManager = nullptr;
    const Managers::GameAccessManager::GameAccessManager* _gameAccessManager = nullptr;
    Managers::EnergyManager::EnergyManager* _energyManager = nullptr;
    const Managers::LifesManager::LifesManager* _lifesManager = nullptr;
    Managers::GoalManager::GoalManager* _goalManager = nullptr;
    std::vector<UIBoosterSlot*> _boosterSlots;

    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Button> _playButton;
    Engine::Link<Engine::Label> _levelNumText;
    Engine::Link<BrifingGoals> _goals;
    Engine::Link<Engine::Object> _boosterPlace;
    Engine::Asset<Engine::ObjectTemplate> _boosterSlot;
};

}  // namespace Game::UI
