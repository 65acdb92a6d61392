#pragma once

#include <algorithm>
#include <unordered_map>

#include "engine/container/Hooks.h"
#include "engine/scene/Pool.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"

namespace Game::UI {

// What a bar counts.
struct BarTime {
    // Seconds in all, and those that are left. These may fall below zero: the bar stays full.
    float MaxTimeout = 1;
    float Timeout = 1;
    float Speed = 1;

    float GetProgress() const {
        return MaxTimeout > 0 ? std::clamp(1 - Timeout / MaxTimeout, 0.0f, 1.0f) : 1;
    }
};

// Bars of one kind, each known by what it belongs to. They count by themselves while the level is played, and
// go when it ends. Derived classes say which signals start, speed up and stop them.
template <class Bar>
class BarManager : public Engine::IInitializable, public Engine::ITickable {
public:
    using Pool = Engine::Pool<Bar, Engine::Vec3>;

    BarManager(Engine::SignalBus& signalBus, const Engine::Clock& clock,
               const Managers::GameManager::GamePauseManager& gamePauseManager,
               const Managers::GameManager::GameManager& gameManager, Pool& pool)
        : _signalBus(signalBus),
          _clock(clock),
          _gamePauseManager(gamePauseManager),
          _gameManager(gameManager),
          _pool(pool) {}

    void Initialize() override {
        On<Managers::GameManager::GameStateChangedSignal>(
            [this](auto& signal) { OnGameStateChanged(signal.NewGameState); });
    }

    void Tick() override {
        if (!IsMoving()) return;
        const float seconds = static_cast<float>(_clock.DeltaTime()) * GetSpeed();
        for (auto& [owner, live] : _bars) {
            live.time.Timeout -= seconds * live.time.Speed;
            live.bar->SetProgress(GetFill(live.time));
        }
    }

protected:
    using GameState = Managers::GameManager::GameState;

    template <class Signal, class React>
    void On(React react) {
        _signalBus.Subscribe<Signal>(_lifetime, std::move(react));
    }

    // Takes the place of the owner's former one.
    Bar& Show(const void* owner, const Engine::Vec3& position, const BarTime& time) {
        Remove(owner);
        Bar& bar = _pool.Spawn(position);
        _bars[owner] = {&bar, time};
        return bar;
    }
    void Remove(const void* owner) {
        auto found = _bars.find(owner);
        if (found == _bars.end()) return;
        _pool.Despawn(*found->second.bar);
        _bars.erase(found);
    }
    void RemoveAll() {
        while (!_bars.empty()) Remove(_bars.begin()->first);
    }
    // Null if the owner has no bar.
    Bar* FindBar(const void* owner) const {
        auto found = _bars.find(owner);
        return found == _bars.end() ? nullptr : found->second.bar;
    }
    void SetSpeed(const void* owner, float speed) {
        if (auto found = _bars.find(owner); found != _bars.end()) found->second.time.Speed = speed;
    }
    template <class Visit>
    void ForEachBar(const Visit& visit) const {
        for (auto& [owner, live] : _bars) visit(*live.bar);
    }

    bool IsPaused() const { return _gamePauseManager.IsPaused(); }
    GameState GetGameState() const { return _gameManager.GetCurrentState(); }

    virtual bool IsMoving() const { return !IsPaused() && GetGameState() == GameState::Gameplay; }
    // Of all bars together.
    virtual float GetSpeed() const { return 1; }
    virtual float GetFill(const BarTime& time) const { return time.GetProgress(); }
    virtual void OnGameStateChanged(GameState state) {
        if (state == GameState::GameOver || state == GameState::Victory) RemoveAll();
    }

private:
    struct Live {
        Bar* bar = nullptr;
        BarTime time;
    };

    Engine::SignalBus& _signalBus;
    const Engine::Clock& _clock;
    const Managers::GameManager::GamePauseManager& _gamePauseManager;
    const Managers::GameManager::GameManager& _gameManager;
    Pool& _pool;
    std::unordered_map<const void*, Live> _bars;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::UI
