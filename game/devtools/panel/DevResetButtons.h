/*
 * Declares two buttons built on UIDevButton, which supplies showing, hiding and resting, so that
 * each adds just its click and the managers the click needs.
 */
#pragma once

#include "game/devtools/panel/UIDevButton.h"
#include "game/persistence/Forward.h"

namespace Game::Managers::PackManager {
class IPackCollector;
}

// Begin anew without a new installation.
namespace Game::UI {

// As a new player.
class UIResetProgress final : public UIDevButton {
public:
    // Hides the base's Construct by name, yet the base still needs its own call, because the click
    // uses GetSignalBus.
    void Construct(Managers::SaveManager::ISaveManager& saveManager) { _saveManager = &saveManager; }

private:
    void OnButtonClick() override;

    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
};

// Without the downloaded level packs.
class UIResetPacks final : public UIDevButton {
public:
    void Construct(Managers::SaveManager::ISaveManager& saveManager,
                   Managers::PackManager::IPackCollector& packCollector);

private:
    void OnButtonClick() override;

    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    Managers::PackManager::IPackCollector* _packCollector = nullptr;
};

}  // namespace Game::UI
