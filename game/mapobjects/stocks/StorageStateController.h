#pragma once

#include "game/mapobjects/StateController.h"

namespace Game::MapObjects {

// A pile from which workers take so many times. It goes on to the next state when it is half empty and when
// it is empty.
class StorageStateController final : public StateController {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;
    void Awake() override;
    void OnInteractionFinished(int multiplier) override;
    // All that is left counts.
    ResourceStacks GetGiveResources() const override;
    void ToEndState() override;
    // How often it can still be taken from.
    int GetCount() const { return _count; }

private:
    int _halfEmptyCount = 2;
    int _count = 5;
};

}  // namespace Game::MapObjects
