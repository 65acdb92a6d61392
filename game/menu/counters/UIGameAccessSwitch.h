#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "game/core/Forward.h"
#include "game/records/EGameAccessType.h"

namespace Game::UI {

// Its object is there only for players whose levels cost this.
class UIGameAccessSwitch final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus,
                   const Managers::GameAccessManager::GameAccessManager& gameAccessManager);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void OnGameAccessChanged(const Managers::GameAccessManager::GameAccessTypeChangedSignal& signal);

    Managers::GameAccessManager::EGameAccessType _gameAccessType{};
};

}  // namespace Game::UI
