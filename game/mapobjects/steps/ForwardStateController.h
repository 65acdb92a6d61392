#pragma once

#include "game/mapobjects/StateController.h"

namespace Game::MapObjects {

// Goes through its states once: each piece of work takes it one further, and after the last it is gone. In
// its last state it lies further back, since workers pass in front of it then, unless it is a tower that they
// pass behind.
class ForwardStateController : public StateController {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void OnInteractionFinished(int multiplier) override;
    void NextState() override;
    bool IsCountGoals() const override;
    bool IsAvailableBonus() const override;
    bool IsPathWillUnblocked() const override;
    bool IsPathWillBeUnlockedDuringGameplay() const override;
    void ToEndState() override;

private:
    // Only once: some objects come to their last state again and again.
    void LowerLayer();

    bool _isTower = false;
    bool _isLowered = false;
};

}  // namespace Game::MapObjects
