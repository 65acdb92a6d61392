/*
 * Declares a manager that maps providers to the auras playing for them, and the settings that hold
 * the aura's template. Player, bus and settings are kept as references, so they must outlive the
 * manager.
 */
#pragma once

#include <unordered_map>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/level/Effects.h"
#include "game/shared/GameSignals.h"

namespace Game::Effects {

struct BoosterAuraSettings {
    Level::FXTemplate FXBoosterAuraPrefab;
};

// Glows around what a booster lets give more, until the level ends.
class FXBoosterAuraManager final : public Level::IFXBoosterAuraManager, public Engine::IInitializable {
public:
    FXBoosterAuraManager(Level::IFXPlayer& player, Engine::SignalBus& signalBus,
                         const BoosterAuraSettings& settings)
        : _player(player), _signalBus(signalBus), _settings(settings) {}
    void Initialize() override;
    void Show(Level::IFXSettingsProvider& provider) override;
    void Hide(Level::IFXSettingsProvider& provider) override;

private:
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);

    Level::IFXPlayer& _player;
    Engine::SignalBus& _signalBus;
    const BoosterAuraSettings& _settings;
    // The key is only an address and is not dereferenced. The values are weak, so an effect can
    // end while its entry stays.
    std::unordered_map<const Level::IFXSettingsProvider*, Engine::Weak<Level::IFXPlayable>> _auras;
    // True from GameOver or Victory until the next Gameplay; Show does nothing meanwhile.
    bool _isClosed = false;
};

}  // namespace Game::Effects
