#pragma once

#include "engine/Forward.h"
#include "game/windows/tabs/TabWindow.h"

namespace Game::UI {

// The first page: from here the player goes on to his next level.
class HomeTabWindow final : public TabWindow {
public:
    void Construct(Engine::SignalBus& signalBus) { _signalBus = &signalBus; }
    void Show() override;

private:
    Engine::SignalBus* _signalBus = nullptr;
};

}  // namespace Game::UI
