#pragma once

#include <limits>

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "game/core/Forward.h"
#include "game/persistence/Forward.h"

namespace Game::UI {

// Keeps a part of the menu out of sight until the player has got far enough for it, so that he meets one
// thing after the other. What he has just earned pops up before his eyes.
class ForLevels final : public Engine::Component {
public:
    void Construct(Managers::SaveManager::ISaveManager& saveManager, Engine::SignalBus& signalBus,
                   const Managers::GameManager::GameManager& gameManager, Engine::TweenRunner& tweens);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override { Refresh(); }
    void Start() override;

private:
    void Refresh();
    int GetLevel() const;

    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Managers::GameManager::GameManager* _gameManager = nullptr;
    Engine::TweenRunner* _tweens = nullptr;
    // The current levels, counted from 0, with which it can be seen.
    int _first = 0;
    int _last = std::numeric_limits<int>::max();
    // What comes with the same level comes one after the other.
    int _turn = 0;
};

}  // namespace Game::UI
