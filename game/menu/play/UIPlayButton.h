/*
 * Declares a menu button that gets its services through Construct and keeps pointers to them, with
 * links to two labels and two objects for its looks. UIButton reaches the click through the
 * private override of OnButtonClick. Just pointers and references to the services appear here, for
 * which forward declarations are enough; code that calls into them needs their full headers.
 */
#pragma once

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/menu/Forward.h"
#include "game/menu/buttons/UIButton.h"
#include "game/persistence/Forward.h"
#include "game/rules/Forward.h"
#include "game/windows/Forward.h"

namespace Game::UI {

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

    // Null until set, and raw, so the button owns none of these services. The const ones can be
    // queried through these pointers but not changed.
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
