/*
 * Declares a component that keeps the played level and the texts, and writes its label anew from
 * them on each refresh.
 */
#pragma once

#include "engine/scene/Component.h"
#include "engine/signals/SignalBus.h"
#include "game/core/Forward.h"

namespace Game::UI {

// Which level is played, on the label below it.
class UILevelNumber final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus, const Managers::LevelSettingsManager::PlayedLevel& level,
                   const Systems::LocalizationSystem& texts);
    void Start() override { ShowNumber(); }

private:
    void ShowNumber();

    // Neither pointer is owned: what Construct was given has to outlive this component.
    const Managers::LevelSettingsManager::PlayedLevel* _level = nullptr;
    const Systems::LocalizationSystem* _texts = nullptr;
};

}  // namespace Game::UI
