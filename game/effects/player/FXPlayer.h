#pragma once

#include <map>
#include <memory>
#include <vector>

#include "engine/container/Hooks.h"
#include "engine/scene/ObjectPool.h"
#include "game/level/Effects.h"

namespace Game::Effects {

class FXPlayable;

// Plays particle effects anywhere in a level. Each template has a pool; what has died out goes back to it, one
// effect a frame.
class FXPlayer final : public Level::IFXPlayer, public Engine::ITickable {
public:
    // New effects come below `holder`.
    explicit FXPlayer(Engine::Object& holder) : _holder(holder) {}

    Engine::Weak<Level::IFXPlayable> Play(const Level::FXTemplate& effect,
                                          std::shared_ptr<const Level::IPositionProvider> target,
                                          float timeout) override;
    void Tick() override;

private:
    struct Playing {
        Engine::Weak<FXPlayable> effect;
        Engine::ObjectPool* pool;
    };

    Engine::Object& _holder;
    std::map<const Engine::ObjectTemplate*, std::unique_ptr<Engine::ObjectPool>> _pools;
    // In the order of their start.
    std::vector<Playing> _playing;
};

}  // namespace Game::Effects
