#pragma once

#include <map>
#include <memory>
#include <vector>

#include "engine/container/Hooks.h"
#include "engine/scene/ObjectPool.h"
#include "game/level/Effects.h"

namespace Game::Effects {

class FXPlayable;

// Plays particle effects anywhere in a level. Each template has a pool; what has died out goes back to it,
// one effect a frame.
class FXPlayer final : public Level::IFXPlayer, public Engine::IInitializable, public Engine::ITickable {
public:
    // New effects come below `holder`; those in `prepared` are made before they are needed.
    FXPlayer(Engine::Object& holder, std::vector<Level::FXTemplate> prepared)
        : _holder(holder), _prepared(std::move(prepared)) {}
    void Initialize() override;

    Engine::Weak<Level::IFXPlayable> Play(const Level::FXTemplate& effect,
                                          std::shared_ptr<const Level::IPositionProvider> target,
                                          float timeout) override;
    void Tick() override;

private:
    struct Playing {
        Engine::Weak<FXPlayable> effect;
        Engine::ObjectPool* pool;
    };

    Engine::ObjectPool& PoolOf(const Level::FXTemplate& effect);

    Engine::Object& _holder;
    std::vector<Level::FXTemplate> _prepared;
    std::map<const Engine::ObjectTemplate*, std::unique_ptr<Engine::ObjectPool>> _pools;
    // In the order of their start.
    std::vector<Playing> _playing;
};

}  // namespace Game::Effects
