/*
 * Lends pooled outlines to providers, at most one each, and takes them back on Hide or at the end
 * of the level. Show may be repeated: it reuses the provider's outline and updates its look, size
 * and position. GameOver or Victory empties the map and blocks Show until Gameplay returns, after
 * which providers must ask again.
 */
#include "game/effects/outline/FXOutlineManager.h"

#include "engine/render/SpriteRenderer.h"
#include "engine/signals/SignalBus.h"
#include "game/level/IUIIconLocator.h"
#include "game/persistence/abtests/ABTestManager.h"

namespace Game::Effects {

using Managers::ABTestManager::ABTests;
using Managers::GameManager::GameState;

BRENNVALE_COMPONENT(FXOutline, Engine::Component);

void FXOutline::Awake() {
    // Reinitialize multiplies from this scale each time, so sizes do not build up: size 1.2 set
    // twice gives 1.2 times the original, not 1.44.
    _initializedScale = GetTransform().LocalScale();
}

void FXOutline::Reinitialize(EOutlineType type, EOutlineThickness thickness, float size) {
    GetTransform().SetLocalScale(_initializedScale * size);
    // The sprite survives a trip through the pool, so it is requested only when type or thickness
    // differs from the last request. The scale above is set in any case.
    if (type == _currentType && thickness == _currentThickness) return;
    _currentType = type;
    _currentThickness = thickness;
    auto* renderer = GetObject().FindInChildren<Engine::SpriteRenderer>(true);
    _iconLocator->GetOutlineIconAsync(type, thickness, GetLifetime().GetToken(),
                                      [renderer](auto sprite) { renderer->SetSprite(std::move(sprite)); });
}

FXOutlineManager::FXOutlineManager(FXOutline::Pool& pool, Engine::SignalBus& signalBus,
                                   Managers::ABTestManager::ABTestManager& tests)
    : _pool(pool), _signalBus(signalBus) {
    // Read once, at construction. Without a running test outlines are on; with one, the test
    // decides.
    auto* test = tests.GetRunningTest(Engine::EnumToText(ABTests::Hints));
    _isEnabled = !test || test->IsEnabled();
}

void FXOutlineManager::Initialize() {
    _signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(
        this, &FXOutlineManager::OnGameStateChanged);
}

void FXOutlineManager::Show(Level::IOutlineProvider& provider, EOutlineType type) {
    auto* settings = provider.GetOutlineSettings();
    // This check comes before the map is touched, since `operator[]` would insert a null entry
    // that Hide and the end of the level dereference.
    if (!_isEnabled || _isOver || !settings) return;
    auto& outline = _outlines[&provider];
    if (!outline) outline = &_pool.Spawn();
    outline->Reinitialize(type, settings->Thickness, settings->Size);
    outline->GetTransform().SetPosition(provider.GetOutlinePosition());
}

void FXOutlineManager::Hide(Level::IOutlineProvider& provider) {
    auto outline = _outlines.extract(&provider);
    if (outline) _pool.Despawn(*outline.mapped());
}

void FXOutlineManager::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    // The player may buy more time after a defeat.
    if (signal.NewGameState == GameState::Gameplay) _isOver = false;
    if (signal.NewGameState != GameState::GameOver && signal.NewGameState != GameState::Victory) return;
    for (auto& [provider, outline] : _outlines) _pool.Despawn(*outline);
    _outlines.clear();
    _isOver = true;
}

}  // namespace Game::Effects
