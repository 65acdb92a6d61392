#pragma once

#include <vector>

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/hud/hints/UIHint.h"
#include "game/shared/Forward.h"

namespace Game::UI {

// Shows at most one hint for each provider. One that fades out is forgotten already. All go when a tutorial
// begins and when the level ends.
class UIHintManager final : public Level::IHintManager, public Engine::IInitializable {
public:
    UIHintManager(Engine::SignalBus& signalBus, UIHint::Pool& pool) : _signalBus(signalBus), _pool(pool) {}
    void Initialize() override;

    // Takes the place of one that says the same elsewhere, too; only the need of water may be shown twice.
    UIHint& GetHint(Level::IHintProvider& provider, UIHintType type) override;
    // Null if it has none.
    UIHint* GetActiveHint(const Level::IHintProvider& provider) const;
    void RemoveHint(const Level::IHintProvider& provider, const Level::IHint& hint) override;
    void RemoveAllHint();

private:
    struct Shown {
        const Level::IHintProvider* provider;
        UIHint* hint;
    };
    using Entry = std::vector<Shown>::iterator;
    // Nothing for the end of the list.
    void Remove(Entry entry, bool isFast);
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);

    Engine::SignalBus& _signalBus;
    UIHint::Pool& _pool;
    std::vector<Shown> _currentHints;
};

}  // namespace Game::UI
