/*
 * Fills the briefing with level number, goals and booster slots, and takes payment before the
 * level starts. Initialize makes the slots once, and Show refreshes all content from save and
 * managers at each opening. Play goes through CanChoose and TryPay before it changes the game
 * state; when lives or energy are lacking, another window opens instead. Subclasses supply the
 * cancel action and the screen type, and may change what happens when a life is found.
 */
#include "game/levelwindows/briefing/BaseBriefingWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/GameAccessManager.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/level/Goals.h"
#include "game/levelwindows/briefing/BrifingGoals.h"
#include "game/levelwindows/briefing/UIBoosterSlot.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/rules/goals/GoalManager.h"
#include "game/shop/BuyEnergyWindow.h"
#include "game/shop/NotLifeWindow.h"
#include "game/windows/WindowManager.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

using Managers::GameAccessManager::EGameAccessType;
using Managers::GameManager::GameState;

BRENNVALE_COMPONENT(BaseBriefingWindow, StandardWindow);

void BaseBriefingWindow::Construct(Managers::GameManager::GameManager& gameManager,
                                   Managers::SaveManager::ISaveManager& saveManager,
                                   Systems::LocalizationSystem& localizationSystem,
                                   WindowManager& windowManager,
                                   Managers::BoosterManager::BoosterManager& boosterManager,
                                   const Managers::GameAccessManager::GameAccessManager& gameAccessManager,
                                   Managers::EnergyManager::EnergyManager& energyManager,
                                   const Managers::LifesManager::LifesManager& lifesManager,
                                   Managers::GoalManager::GoalManager& goalManager) {
    _gameManager = &gameManager;
    _saveManager = &saveManager;
    _localizationSystem = &localizationSystem;
    _windowManager = &windowManager;
    _boosterManager = &boosterManager;
    _gameAccessManager = &gameAccessManager;
    _energyManager = &energyManager;
    _lifesManager = &lifesManager;
    _goalManager = &goalManager;
    OnClick(_cancelButton.Get(), [this] { OnCancelClick(); });
    OnClick(_playButton.Get(), [this] { OnPlayClick(); });
    // The level number is set as finished text, so it has to be built again when the language
    // changes.
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &BaseBriefingWindow::Localize);
    // Goals come one by one, maybe after the window was opened.
    GetSignalBus().Subscribe<Level::GoalCreatedSignal>(this, &BaseBriefingWindow::ShowGoals);
}

void BaseBriefingWindow::Fields(Engine::FieldVisitor& visit) {
    visit("CancelButton", _cancelButton)("PlayButton", _playButton)("LevelNumText", _levelNumText)(
        "Goals", _goals)("BoosterPlace", _boosterPlace)("BoosterSlot", _boosterSlot);
}

// Makes one slot for each bonus, in the order the booster manager lists them. The template must
// contain a UIBoosterSlot, as its pointer is used at once.
void BaseBriefingWindow::Initialize() {
    for (auto* booster : _boosterManager->GetBonuses()) {
        auto& object = GetObject().GetWorld().Instantiate(*_boosterSlot, {.parent = _boosterPlace.Get()});
        auto* slot = object.Find<UIBoosterSlot>();
        slot->SetBooster(booster->BalanceSettings().Type);
        _boosterSlots.push_back(slot);
    }
    StandardWindow::Initialize();
}

Managers::SaveManager::ISaveStorage& BaseBriefingWindow::GetSave() const {
    return *_saveManager->GetActiveStorage();
}

int BaseBriefingWindow::GetLevel() const {
    // Worked out from the save at every call and not kept, so number, payment and tutorial follow
    // the level that the save names at that moment.
    return Managers::LevelSettingsManager::PlayedLevel::Choose(GetSave()).Index;
}

void BaseBriefingWindow::Localize() {
    // The index counts from 0 and the player sees it from 1: index 0 is shown as level 1.
    _levelNumText->SetText(
        _localizationSystem->_("ui.window.briefing.level"_text, {std::to_string(GetLevel() + 1)}));
}

void BaseBriefingWindow::ShowGoals() {
    // Hands over the whole list each time, so a goal that arrives late simply leads to a full
    // redraw.
    _goals->SetNewGoals(_goalManager->GetAllGoals());
}

void BaseBriefingWindow::Show() {
    ShowGoals();
    Localize();
    // The slots live on between openings, so their state has to be brought up to date before the
    // window is seen.
    for (auto* slot : _boosterSlots) slot->UpdateState();
    Open();
    BeginVisit(GetScreenType());
    FadeIn();
    // Paired with the true in Hide: the other play button is off for as long as this window is up.
    GetSignalBus().Fire(EnablePlayButtonSignal{false});
}

void BaseBriefingWindow::Hide() {
    GetSignalBus().Fire(EnablePlayButtonSignal{true});
    StandardWindow::Hide();
}

// ---- Play

bool BaseBriefingWindow::CanChoose() const {
    // Turns false as soon as the window closes or the level is loading, which is what keeps a
    // second press from reaching TryPay.
    return !IsClosing() && _gameManager->GetCurrentState() != GameState::LevelLoading;
}

void BaseBriefingWindow::OnPlayClick() {
    // The order matters: CanChoose comes first, because TryPay may already take energy.
    if (CanChoose() && TryPay()) _gameManager->ChangeState(GameState::LevelLoading);
}

// Returns true only if the level may start. With lives nothing is deducted here, while energy is
// spent on the spot.
bool BaseBriefingWindow::TryPay() {
    if (_gameAccessManager->GetCurrentGameAccess() == EGameAccessType::Lifes) {
        // It is taken when the level is left without a victory.
        if (_lifesManager->IsLifes() || _lifesManager->IsInfinity()) return true;
        if (GetAnalytics()) GetAnalytics()->Report(Systems::AnalyticsSystem::NoLifes{});
        OfferLife();
        return false;
    }
    if (!_energyManager->HasEnergy()) {
        if (GetAnalytics()) GetAnalytics()->Report(Systems::AnalyticsSystem::NoEnergy{});
        _windowManager->Show<BuyEnergyWindow>({EBuyEnergyWindowType::NotEnough});
        return false;
    }
    // Reached only when there is energy, and the caller changes the state right after it, so none
    // is spent without a start.
    _energyManager->SpendEnergy();
    return true;
}

// The window for lives outlives this one.
void BaseBriefingWindow::OfferLife() {
    // Holds this window weakly, as the callback may come when it is gone; then nothing happens.
    // Otherwise OnLifeFound decides, which by default tries to play again with all checks.
    _windowManager->Show<NotLifeWindow>({.Play = [self = Engine::Weak<BaseBriefingWindow>(*this)] {
        if (self) self->OnLifeFound();
    }});
}

}  // namespace Game::UI
