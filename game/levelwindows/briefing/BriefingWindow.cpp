/*
 * Adds to the common briefing what the menu needs: up-to-date level settings, a free booster for
 * an ad, and a lesson for a newly unlocked one. Show prepares settings and promo data first, since
 * the slots and the ad button are built on them, and starts the tutorial last. While an ad is up,
 * _isAdShown blocks play, cancel and a second ad.
 */
#include "game/levelwindows/briefing/BriefingWindow.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/economy/ads/AdSystem.h"
#include "game/effects/rewards/FXDroppableItemManager.h"
#include "game/levelwindows/briefing/BoosterTutorial.h"
#include "game/levelwindows/briefing/UIBoosterSlot.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/ELevelType.h"
#include "game/records/EnumExtensions.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/rules/boosters/BoosterPromoHandler.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using Managers::BoosterManager::BoosterType;
using Systems::AdShowResult;

BRENNVALE_COMPONENT(BriefingWindow, BaseBriefingWindow);

void BriefingWindow::Construct(MenuWindowManager& windowManager, Systems::AdSystem& adSystem,
                               Managers::BoosterManager::BoosterPromoHandler& promoHandler,
                               const Managers::LevelSettingsManager::LevelSettingsManager& levelSettings,
                               Effects::FXDroppableItemManager& droppableItems) {
    _windowManager = &windowManager;
    _droppableItems = &droppableItems;
    _adSystem = &adSystem;
    _promoHandler = &promoHandler;
    _levelSettings = &levelSettings;
    Register(windowManager);
    OnClick(_freeBoosterButton.Get(), [this] { OnFreeBoosterClick(); });
}

void BriefingWindow::Fields(Engine::FieldVisitor& visit) {
    BaseBriefingWindow::Fields(visit);
    visit("FreeBoosterButton", _freeBoosterButton)("BoosterTutorial", _boosterTutorial);
}

void BriefingWindow::Show() {
    // Before the player can select boosters: new settings unselect them.
    if (!_levelSettings->IsInitialized() || _levelSettings->GetCurrentLevel() != GetLevel()) {
        GetSignalBus().Fire(Managers::LevelSettingsManager::LevelSettingsUpdatedSignal{GetLevel()});
    }
    // Has to come before HasFreeBooster, which asks the promo handler about this level.
    _promoHandler->Load();
    _freeBoosterButton->GetObject().SetActive(HasFreeBooster());
    BaseBriefingWindow::Show();
    // Comes after the base Show, which has just updated the slot states that ShowTutorial reads.
    if (GetSave().GetTypeLevel() == Managers::LevelSettingsManager::ELevelType::Current) ShowTutorial();
}

void BriefingWindow::OnCancelClick() {
    if (!_isAdShown) Close();
}

void BriefingWindow::OnPlayClick() {
    if (_isAdShown) return;
    BaseBriefingWindow::OnPlayClick();
    // Closes whether or not the level was paid for. If lives were lacking, OnLifeFound brings the
    // window back.
    Close();
}

void BriefingWindow::OnLifeFound() {
    // The window was closed by the press on play, so it is opened anew and the player presses play
    // again, instead of the level starting by itself.
    _windowManager->Show(*this);
}

// ---- A free booster

bool BriefingWindow::HasFreeBooster() const {
    const int level = GetLevel();
    // Strictly below: at level index 5 a booster with unlock level 4 counts and one with 5 does
    // not. The latter is the one ShowTutorial explains.
    auto isUnlocked = [level](auto* booster) { return booster->BalanceSettings().UnlockLevel < level; };
    return _adSystem->IsInitialized() && std::ranges::any_of(GetBoosterManager().GetBonuses(), isUnlocked) &&
           _adSystem->IsAdBoosterRewardReadyToShow(level + 1) && !_promoHandler->CheckPromoBooster(level + 1);
}

void BriefingWindow::OnFreeBoosterClick() {
    if (_isAdShown || IsClosing()) return;
    _isAdShown = true;
    const int levelNumber = GetLevel() + 1;
    // Drawn before the ad, so that the item named to the ad system and the one given afterwards
    // are the same.
    const auto booster = GetBoosterManager().GetRandomBooster(levelNumber);
    _adSystem->ShowAdBoosterReward({{EnumExtensions::GetAnalyticsItemType(booster), 1}})
        .Then(
            [this, booster, levelNumber](AdShowResult result) {
                // Unlocks the window after a failed ad too; otherwise neither play nor cancel
                // would work again.
                _isAdShown = false;
                // The offer is gone after any result, until the next Show checks it afresh.
                _freeBoosterButton->GetObject().SetActive(false);
                if (result != AdShowResult::Failed) GiveFreeBooster(booster, levelNumber);
            },
            GetLifetime().GetToken());
}

void BriefingWindow::GiveFreeBooster(BoosterType type, int levelNumber) {
    if (GetAnalytics()) GetAnalytics()->Report(Systems::AnalyticsSystem::AdBoosterReward{type});
    auto slot = std::ranges::find(GetBoosterSlots(), type, &UIBoosterSlot::GetBoosterType);
    // Bound to the level number held since the press, not to one read after the ad.
    _promoHandler->SetPromoBooster(type, levelNumber);
    _droppableItems->DropPromoBooster(GetTransform().Position(), (*slot)->GetTransform().Position());
}

// ---- A new booster

void BriefingWindow::ShowTutorial() {
    const int level = GetLevel();
    // One mark per level: once it is set, the lesson does not come back for this level.
    if (GetSave().GetIsBoosterTutorialAlreadyVisible(level)) return;
    for (auto* slot : GetBoosterSlots()) {
        auto& booster = GetBoosterManager().GetBooster(slot->GetBoosterType());
        // Looks for the booster that unlocks at exactly this level; the first match ends the
        // search.
        if (booster.BalanceSettings().UnlockLevel != level) continue;
        // Who has found it by himself needs no lesson.
        if (slot->GetState() == UIBoosterSlot::EState::Select) return;
        // Set only when the lesson is really shown. The return above leaves the mark unset, so a
        // later opening may still teach.
        GetSave().SetIsBoosterTutorialAlreadyVisible(level);
        return _boosterTutorial->Show(*slot);
    }
}

}  // namespace Game::UI
