#include "game/menu/ForLevels.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/CanvasGroup.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/LevelSettingsSignals.h"

namespace Game::UI {

BRENNVALE_COMPONENT(ForLevels, Engine::Component);

void ForLevels::Construct(Managers::SaveManager::ISaveManager& saveManager, Engine::SignalBus& signalBus) {
    _saveManager = &saveManager;
    signalBus.Subscribe<Managers::LevelSettingsManager::LevelSettingsUpdatedSignal>(this,
                                                                                    &ForLevels::Refresh);
}

void ForLevels::Fields(Engine::FieldVisitor& visit) {
    visit("First", _first)("Last", _last);
    visit.Check(_first <= _last, "Last", "has to be First or more");
}

// Not inactive: whoever it belongs to goes on working.
void ForLevels::Refresh() {
    auto* storage = _saveManager->GetActiveStorage();
    const int level = storage ? storage->GetCurrentLevel() : 0;
    const bool isVisible = level >= _first && level <= _last;
    auto* group = GetObject().Find<Engine::CanvasGroup>();
    if (!group) group = &GetObject().Add<Engine::CanvasGroup>();
    group->SetAlpha(isVisible ? 1 : 0);
    group->SetInteractable(isVisible);
    group->SetBlocksTouches(isVisible);
}

}  // namespace Game::UI
