#pragma once

#include <limits>

#include "engine/scene/Component.h"

namespace Game::Managers::SaveManager {
class ISaveManager;
}

namespace Game::UI {

// Keeps a part of the menu out of sight until the player has got far enough for it, so that he meets one
// thing after the other.
class ForLevels final : public Engine::Component {
public:
    void Construct(Managers::SaveManager::ISaveManager& saveManager, Engine::SignalBus& signalBus);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override { Refresh(); }

private:
    void Refresh();

    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    // The current levels, counted from 0, with which it can be seen.
    int _first = 0;
    int _last = std::numeric_limits<int>::max();
};

}  // namespace Game::UI
