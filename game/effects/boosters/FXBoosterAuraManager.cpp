/*
 * Starts one aura per provider and keeps it until it is hidden or the level ends. Initialize must
 * run first, since the state signal stops the auras and blocks new ones. A return to Gameplay
 * lifts the block but restores nothing; providers need a new Show.
 */
#include "game/effects/boosters/FXBoosterAuraManager.h"

#include "engine/signals/SignalBus.h"

namespace Game::Effects {

using Managers::GameManager::GameState;

void FXBoosterAuraManager::Initialize() {
    _signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(
        this, &FXBoosterAuraManager::OnGameStateChanged);
}

void FXBoosterAuraManager::Show(Level::IFXSettingsProvider& provider) {
    if (_isClosed || _auras.contains(&provider)) return;
    // Behind the object.
    auto place =
        std::make_shared<Level::VectorPositionProvider>(provider.GetFXPosition() + Engine::Vec3(0, 0, 2));
    // FXPlayer turns -1 into no timeout, because only values above zero limit a play.
    _auras[&provider] = _player.Play(_settings.FXBoosterAuraPrefab, place, -1);
}

void FXBoosterAuraManager::Hide(Level::IFXSettingsProvider& provider) {
    // An unknown provider yields an empty handle, so Hide without Show does nothing. The weak
    // reference is tested as well, as the effect may have ended already.
    auto aura = _auras.extract(&provider);
    if (aura && aura.mapped()) aura.mapped()->Stop();
}

void FXBoosterAuraManager::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    // The player may buy more time after a defeat.
    if (signal.NewGameState == GameState::Gameplay) _isClosed = false;
    if (signal.NewGameState != GameState::GameOver && signal.NewGameState != GameState::Victory) return;
    for (auto& [provider, aura] : _auras) {
        if (aura) aura->Stop();
    }
    _auras.clear();
    _isClosed = true;
}

}  // namespace Game::Effects
