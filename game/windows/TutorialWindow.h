#pragma once

#include "game/windows/StandardWindow.h"

namespace Game::UI {

class GameWindowManager;

// Lies over the level while a tutorial explains it. A level whose tutorial is showing starts without a tap.
class TutorialWindow final : public StandardWindow {
public:
    void Construct(GameWindowManager& windowManager);
};

}  // namespace Game::UI
