#pragma once

#include <string>
#include <vector>

#include "engine/Forward.h"
#include "engine/async/RoutineRunner.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/persistence/Forward.h"
#include "game/shared/Forward.h"
#include "game/windows/Forward.h"

namespace Game::Managers::UpdateManager {

// News for the players of some versions.
struct VersionMessage {
    // What the version begins with.
    std::string Mask;
    // The key of the text.
    std::string Message;
    // The levels between which a player has to stand.
    int MinLevel = 0;
    int MaxLevel = 0;

    void Fields(Engine::FieldVisitor& visit);
};

struct UpdateMessageSettings {
    std::vector<VersionMessage> Messages;

    void Fields(Engine::FieldVisitor& visit);
};

// Shows one message a run, once the menu stands: the first for this version that was not decided before. A
// player whose level does not fit never sees it.
class UpdateMessageManager final : public Engine::IInitializable {
public:
    UpdateMessageManager(const UpdateMessageSettings& settings, const VersionManager::GameVersion& version,
                         SaveManager::ISaveManager& saveManager, GameManager::GameManager& gameManager,
                         SceneManager::SceneManager& sceneManager, UI::WindowManager& windowManager,
                         Engine::RoutineRunner& routines);

    void Initialize() override;

private:
    const VersionMessage* FindMessage() const;
    Engine::Routine ShowMessage();

    UpdateMessageSettings _settings;
    std::string _version;
    SaveManager::ISaveManager& _saveManager;
    GameManager::GameManager& _gameManager;
    SceneManager::SceneManager& _sceneManager;
    UI::WindowManager& _windowManager;
    Engine::RoutineRunner& _routines;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::UpdateManager
