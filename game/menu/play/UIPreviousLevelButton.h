/*
 * Declares a button that reads the player's progress from the save and from the managers of flow,
 * victories and chests. What it writes to the save itself is a note that the first tap has been
 * explained. OnLocalize and OnHomeTabWindowOpened are entered by signals, OnButtonClick by
 * UIButton and by the callbacks of the windows that the button opens. Construct has to come before
 * them, since the pointers start as null.
 */
#pragma once

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/menu/Forward.h"
#include "game/menu/buttons/UIButton.h"
#include "game/persistence/Forward.h"
#include "game/rewards/Forward.h"
#include "game/rules/Forward.h"
#include "game/windows/Forward.h"

namespace Game::UI {

// Leads back to the level before the one that the player has reached. What that is good for is told once,
// best when a star got away.
class UIPreviousLevelButton final : public UIButton {
public:
    void Construct(Managers::SaveManager::ISaveManager& saveManager,
                   const Systems::LocalizationSystem& localizationSystem, IUIIconLocator& iconLocator,
                   const Managers::GameManager::GameManager& gameManager,
                   const Managers::LevelCompletedManager::LevelCompletedManager& levelCompletedManager,
                   const Managers::ChestManager::ChestManager& chestManager, LevelEntrance& levelEntrance);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;

private:
    int GetLevel() const;
    void OnLocalize();
    void OnButtonClick() override;
    bool IsFirstTap() const;
    void Explain();
    void OnHomeTabWindowOpened(const TabWindowOpenedSignal& signal);
    bool IsWorthReplaying() const;

    // Borrowed, not owned: Construct takes the addresses, so the services have to live longer than
    // the button.
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    const Managers::GameManager::GameManager* _gameManager = nullptr;
    const Managers::LevelCompletedManager::LevelCompletedManager* _levelCompletedManager = nullptr;
    const Managers::ChestManager::ChestManager* _chestManager = nullptr;
    LevelEntrance* _levelEntrance = nullptr;
    // Shows the button's caption from the translations, not a number.
    Engine::Link<Engine::Label> _levelNumber;
};

}  // namespace Game::UI
