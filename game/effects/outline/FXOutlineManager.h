#pragma once

#include <unordered_map>

#include "engine/container/Hooks.h"
#include "engine/scene/Component.h"
#include "engine/scene/Pool.h"
#include "game/level/Effects.h"
#include "game/level/Forward.h"
#include "game/persistence/Forward.h"
#include "game/shared/GameSignals.h"

namespace Game::Effects {

// The line on the ground around a map object.
class FXOutline final : public Engine::Component {
public:
    using Pool = Engine::Pool<FXOutline>;

    void Construct(UI::IUIIconLocator& iconLocator) { _iconLocator = &iconLocator; }
    void Awake() override;
    void Reinitialize(EOutlineType type, EOutlineThickness thickness, float size);

private:
    UI::IUIIconLocator* _iconLocator = nullptr;
    Engine::Vec2 _initializedScale{1, 1};
    // What the template shows.
    EOutlineType _currentType = EOutlineType::Green;
    EOutlineThickness _currentThickness = EOutlineThickness::Fat;
};

// Shows what the clan could work on now: green, or red while resources are missing. Not after the end of the
// level, nor for players in a test that does without.
class FXOutlineManager final : public Level::IFXOutlineManager, public Engine::IInitializable {
public:
    FXOutlineManager(FXOutline::Pool& pool, Engine::SignalBus& signalBus,
                     Managers::ABTestManager::ABTestManager& tests);
    void Initialize() override;

    void Show(Level::IOutlineProvider& provider, EOutlineType type) override;
    void Hide(Level::IOutlineProvider& provider) override;

private:
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);

    FXOutline::Pool& _pool;
    Engine::SignalBus& _signalBus;
    std::unordered_map<const Level::IOutlineProvider*, FXOutline*> _outlines;
    // For this player.
    bool _isEnabled;
    // The level is.
    bool _isOver = false;
};

}  // namespace Game::Effects
