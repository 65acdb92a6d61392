/*
 * Keeps a label at the number of coins that the latest update signal carries, and registers itself
 * as the place where coin effects land.
 */
#include "game/menu/counters/UICoinDisplay.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Label.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/shared/WalletSignals.h"

namespace Game::UI {

using Managers::CoinManager::CoinsUpdatedSignal;

BRENNVALE_COMPONENT(UICoinDisplay, Engine::Component);

void UICoinDisplay::Construct(Engine::SignalBus& signalBus,
                              const Managers::CoinManager::CoinManager& coinManager) {
    signalBus.Subscribe<CoinsUpdatedSignal>(this, &UICoinDisplay::OnCoinsUpdated);
    signalBus.Fire(Effects::UIDisplayEffectRegisterSignal{*this, Effects::EDisplayElementType::CoinCounter});
    // The signal tells only of later updates, so the first count is fetched here. The label has to
    // be linked before Construct for this.
    OnCoinsUpdated({coinManager.GetCount()});
}

void UICoinDisplay::Fields(Engine::FieldVisitor& visit) {
    visit("CoinsTextField", _coinsTextField);
}

Engine::Vec3 UICoinDisplay::GetPosition() const {
    return GetTransform().Position();
}

void UICoinDisplay::OnCoinsUpdated(const CoinsUpdatedSignal& signal) {
    _coinsTextField->SetText(std::to_string(signal.Count));
}

}  // namespace Game::UI
