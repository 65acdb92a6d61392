#pragma once

#include <vector>

#include "engine/Forward.h"
#include "game/economy/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// Asks whether the player really wants to leave the level. Then the briefing lets him play it again or go to
// the menu. It shows his hearts, and one of them breaks when he leaves; the life itself goes with the level.
// A template may do without hearts.
class ExitWindow : public StandardWindow {
public:
    void Construct(GameWindowManager& windowManager,
                   const Managers::LifesManager::LifesManager& lifesManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;

private:
    void ShowHearts();
    void OnCancelClick();
    void OnYesClick();
    Engine::Routine Quit();
    Engine::Routine BreakHeart();

    GameWindowManager* _windowManager = nullptr;
    const Managers::LifesManager::LifesManager* _lifesManager = nullptr;
    // The player has answered.
    bool _blocked = false;

    Engine::Link<Engine::Button> _yesButton;
    Engine::Link<Engine::Button> _noButton;
    Engine::Link<Engine::Button> _cancelButton;
    // From left to right; there are as many as the player can have lives.
    std::vector<Engine::Link<Engine::UiImage>> _hearts;
    // Stands still until it breaks.
    Engine::Link<Engine::SkeletonGraphic> _heartSkeleton;
    // In its place while lives are infinite.
    Engine::Link<Engine::Object> _heartEndlessly;
};

// For levels that cost no life: it has no hearts.
class ExitSimpleWindow final : public ExitWindow {};

}  // namespace Game::UI
