/*
 * Switches its own object on or off by comparing the type of game access set in its fields with
 * the current one, at construction and after each change signal.
 */
#include "game/menu/counters/UIGameAccessSwitch.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "game/core/GameAccessManager.h"

namespace Game::UI {

using namespace Managers::GameAccessManager;

BRENNVALE_COMPONENT(UIGameAccessSwitch, Engine::Component);

void UIGameAccessSwitch::Construct(Engine::SignalBus& signalBus,
                                   const Managers::GameAccessManager::GameAccessManager& gameAccessManager) {
    signalBus.Subscribe<GameAccessTypeChangedSignal>(this, &UIGameAccessSwitch::OnGameAccessChanged);
    // The signal tells of changes only, so the first state is taken from the manager here. The
    // field must be filled by then, or the comparison uses its default.
    OnGameAccessChanged({gameAccessManager.GetCurrentGameAccess()});
}

void UIGameAccessSwitch::Fields(Engine::FieldVisitor& visit) {
    visit("GameAccessType", _gameAccessType);
}

void UIGameAccessSwitch::OnGameAccessChanged(const GameAccessTypeChangedSignal& signal) {
    GetObject().SetActive(signal.NewType == _gameAccessType);
}

}  // namespace Game::UI
