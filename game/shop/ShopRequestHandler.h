#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/windows/Forward.h"

namespace Game::Managers::BonusManager {
struct BuyBonusRequestSignal;
}

namespace Game::UI {

// Opens windows of the shop for those who stand below it and only fire a signal.
class ShopRequestHandler final : public Engine::IInitializable {
public:
    ShopRequestHandler(Engine::SignalBus& signalBus, WindowManager& windowManager)
        : _signalBus(signalBus), _windowManager(windowManager) {}
    void Initialize() override;

private:
    void OnBuyBonus(const Managers::BonusManager::BuyBonusRequestSignal& signal);

    Engine::SignalBus& _signalBus;
    WindowManager& _windowManager;
};

}  // namespace Game::UI
