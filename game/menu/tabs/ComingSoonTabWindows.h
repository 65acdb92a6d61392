#pragma once

#include "game/windows/tabs/TabWindow.h"

// Pages that only promise something so far.
namespace Game::UI {

class ClansTabWindow final : public TabWindow {};
class ComingSoonTabWindow final : public TabWindow {};

}  // namespace Game::UI
