#include "game/menu/ForLevels.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/ui/CanvasGroup.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"

namespace Game::UI {

BRENNVALE_COMPONENT(ForLevels, Engine::Component);

void ForLevels::Fields(Engine::FieldVisitor& visit) {
    visit("First", _first)("Last", _last);
    visit.Check(_first <= _last, "Last", "has to be First or more");
}

// Not inactive: whoever it belongs to goes on working.
void ForLevels::Awake() {
    auto* storage = _saveManager->GetActiveStorage();
    const int level = storage ? storage->GetCurrentLevel() : 0;
    if (level >= _first && level <= _last) return;
    auto& group = GetObject().Add<Engine::CanvasGroup>();
    group.SetAlpha(0);
    group.SetInteractable(false);
    group.SetBlocksTouches(false);
}

}  // namespace Game::UI
