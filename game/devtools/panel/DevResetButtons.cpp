#include "game/devtools/panel/DevResetButtons.h"

#include "game/devtools/ProfileReset.h"
#include "game/persistence/packs/IPackCollector.h"
#include "game/persistence/save/ISaveManager.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UIResetProgress, UIDevButton);
BRENNVALE_COMPONENT(UIResetPacks, UIDevButton);

void UIResetProgress::OnButtonClick() {
    _profileReset->Run();
    Rest(1);
}

void UIResetPacks::Construct(Managers::SaveManager::ISaveManager& saveManager,
                             Managers::PackManager::IPackCollector& packCollector) {
    _saveManager = &saveManager;
    _packCollector = &packCollector;
}

void UIResetPacks::OnButtonClick() {
    _packCollector->RemoveAllPack();
    _saveManager->Save(false);
    Rest(1);
}

}  // namespace Game::UI
