#pragma once

#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// An overlay for the wait before a level's first tap. It comes and goes at once.
class PreGameplayWindow final : public StandardWindow {
public:
    void Construct(GameWindowManager& windowManager);
    void Show() override;
    void Hide() override;
};

}  // namespace Game::UI
