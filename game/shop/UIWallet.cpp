/*
 * Writes the number of coins into a label, read from the coin manager on enabling and taken from
 * CoinsUpdatedSignal afterwards. Construct has to run before OnEnable, which uses the pointer it
 * sets.
 */
#include "game/shop/UIWallet.h"

#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/shared/WalletSignals.h"

namespace Game::UI {

using namespace Managers::CoinManager;

BRENNVALE_COMPONENT(UIWallet, Engine::Component);

void UIWallet::Construct(const Managers::CoinManager::CoinManager& coinManager,
                         Engine::SignalBus& signalBus) {
    _coinManager = &coinManager;
    signalBus.Subscribe<CoinsUpdatedSignal>(this, &UIWallet::OnCoinsUpdated);
}

void UIWallet::OnEnable() {
    // Reads the current count, so the label is right without waiting for a signal.
    ShowCount(_coinManager->GetCount());
}

void UIWallet::OnCoinsUpdated(const CoinsUpdatedSignal& signal) {
    ShowCount(signal.Count);
}

void UIWallet::ShowCount(int count) {
    GetObject().Find<Engine::Label>()->SetText(std::to_string(count));
}

}  // namespace Game::UI
