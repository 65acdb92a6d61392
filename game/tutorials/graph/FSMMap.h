#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "game/shared/Forward.h"

namespace Game::FSMCustom {

// Ties a level's tutorial to the level: the graph beside it hears when the level can begin.
class FSMMap final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus);
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;

private:
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);

    // Whoever knows the game already, such as a bot, can do without.
    bool _isPlayed = true;
};

}  // namespace Game::FSMCustom
