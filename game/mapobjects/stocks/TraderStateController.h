#pragma once

#include "game/mapobjects/StateController.h"
#include "game/mapobjects/bonuses/ITradeCounter.h"

namespace Game::MapObjects {

// Trades so many times, then goes on to its next state or leaves the way.
class TraderStateController final : public StateController, public ITradeCounter {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;
    void OnInteractionFinished(int multiplier) override;
    void ForceDecreaseCount() override;
    // For all trades that are left.
    ResourceStacks GetAllConsumedResources() const override;
    void OnHintShown(IHint& hint) override;
    bool IsInteractableOrWorking() const override;
    bool IsAvailableBonus() const override { return false; }
    int GetCountTrading() const { return _countTrading; }

private:
    void EndTrading();

    int _countTrading = 3;
    bool _switchToNextStateAfterFinish = false;
};

}  // namespace Game::MapObjects
