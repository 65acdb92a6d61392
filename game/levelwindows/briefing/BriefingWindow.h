#pragma once

#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/effects/Forward.h"
#include "game/levelwindows/briefing/BaseBriefingWindow.h"
#include "game/records/EScreenType.h"
#include "game/rules/Forward.h"
#include "game/windows/Forward.h"

namespace Game::Managers::BoosterManager {
enum class BoosterType : int;
}

namespace Game::UI {

class BoosterTutorial;

// From here the player starts every level out of the menu. Which one, the save says. It may offer a free
// booster for an ad, and explains each booster once, in the first level that has it.
class BriefingWindow final : public BaseBriefingWindow {
public:
    void Construct(MenuWindowManager& windowManager, Systems::AdSystem& adSystem,
                   Managers::BoosterManager::BoosterPromoHandler& promoHandler,
                   const Managers::LevelSettingsManager::LevelSettingsManager& levelSettings,
                   Effects::FXDroppableItemManager& droppableItems);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;

private:
    Systems::AnalyticsSystem::EScreenType GetScreenType() const override {
        return Systems::AnalyticsSystem::EScreenType::Briefing;
    }
    void OnCancelClick() override;
    void OnPlayClick() override;
    void OnLifeFound() override;
    bool HasFreeBooster() const;
    void OnFreeBoosterClick();
    void GiveFreeBooster(Managers::BoosterManager::BoosterType type, int levelNumber);
    void ShowTutorial();

    MenuWindowManager* _windowManager = nullptr;
    Systems::AdSystem* _adSystem = nullptr;
    Managers::BoosterManager::BoosterPromoHandler* _promoHandler = nullptr;
    const Managers::LevelSettingsManager::LevelSettingsManager* _levelSettings = nullptr;
    Effects::FXDroppableItemManager* _droppableItems = nullptr;
    bool _isAdShown = false;
    Engine::Link<Engine::Button> _freeBoosterButton;
    Engine::Link<BoosterTutorial> _boosterTutorial;
};

}  // namespace Game::UI
