/*
 * Offers a new try after a lost level, with a slot for each booster. Initialize() builds the slots
 * and Show() refreshes the level number. A tap on replay is checked against lives or energy,
 * depending on how levels are paid for; if there is enough, Replay() starts loading the level and
 * closes the window, otherwise a shop window opens on top.
 */
#include "game/levelwindows/RestartWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/GameAccessManager.h"
#include "game/core/flow/GameManager.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/levelwindows/briefing/UIBoosterSlot.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/shop/BuyEnergyWindow.h"
#include "game/shop/NotLifeWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using Managers::GameAccessManager::EGameAccessType;
using Managers::GameManager::GameState;

BRENNVALE_COMPONENT(RestartWindow, StandardWindow);

void RestartWindow::Construct(GameWindowManager& windowManager,
                              Managers::GameManager::GameManager& gameManager, WindowManager& globalWindows,
                              const Managers::LifesManager::LifesManager& lifesManager,
                              const Systems::LocalizationSystem& localizationSystem,
                              Managers::EnergyManager::EnergyManager& energyManager,
                              const Managers::BoosterManager::BoosterManager& boosterManager,
                              Managers::SaveManager::ISaveManager& saveManager,
                              const Managers::GameAccessManager::GameAccessManager& gameAccessManager) {
    _gameManager = &gameManager;
    _globalWindows = &globalWindows;
    _lifesManager = &lifesManager;
    _localizationSystem = &localizationSystem;
    _energyManager = &energyManager;
    _boosterManager = &boosterManager;
    _saveManager = &saveManager;
    _gameAccessManager = &gameAccessManager;
    Register(windowManager);
    OnClick(_replayButton.Get(), [this] { OnReplayClick(); });
    OnClick(_exitButton.Get(), [this] { OnExitClick(); });
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &RestartWindow::Localize);
}

void RestartWindow::Fields(Engine::FieldVisitor& visit) {
    visit("ReplayButton", _replayButton)("ExitButton", _exitButton)("LevelText", _levelText)(
        "BoosterPlace", _boosterPlace)("BoosterSlot", _boosterSlot);
}

void RestartWindow::Initialize() {
    // The slots are made here and not in Show(), which would add another set each time the window
    // opens.
    for (auto* booster : _boosterManager->GetBonuses()) {
        auto& slot = GetObject().GetWorld().Instantiate(*_boosterSlot, {.parent = _boosterPlace.Get()});
        slot.Find<UIBoosterSlot>()->SetBooster(booster->BalanceSettings().Type);
    }
    StandardWindow::Initialize();
}

void RestartWindow::Localize() {
    const auto* storage = _saveManager->GetActiveStorage();
    // The stored level counts from 0, so 6 is shown as 7. Without an active storage the text falls
    // back to level 1.
    const int number = storage ? storage->GetCurrentLevel() + 1 : 1;
    _levelText->SetText(_localizationSystem->_("ui.window.restart.level"_text, {std::to_string(number)}));
}

void RestartWindow::Show() {
    Localize();
    Open();
    FadeIn();
}

bool RestartWindow::IsLost() const {
    return _gameManager->GetCurrentState() == GameState::GameOver;
}

void RestartWindow::OnReplayClick() {
    if (IsClosing()) return;
    if (_gameAccessManager->GetCurrentGameAccess() == EGameAccessType::Lifes) {
        if (_lifesManager->IsLifes()) return Replay();
        // The other window may outlive this one, so its callback holds a weak reference and does
        // nothing once this window is gone.
        const Engine::Weak<RestartWindow> self(*this);
        return _globalWindows->Show<NotLifeWindow>({.Play = [self] {
            // Starts over from the top, so the lives are checked again before the level is
            // replayed.
            if (self) self->OnReplayClick();
        }});
    }
    if (!_energyManager->HasEnergy())
        return _globalWindows->Show<BuyEnergyWindow>({EBuyEnergyWindowType::NotEnough});
    // Has to come before Replay(), which leaves GameOver and so makes IsLost() false. If the level
    // isn't lost, no energy is spent, though having some is still required above.
    if (IsLost()) _energyManager->SpendEnergy();
    Replay();
}

void RestartWindow::Replay() {
    // When the level isn't lost there is nothing to load again, and the window just closes.
    if (IsLost()) _gameManager->ChangeState(GameState::LevelLoading);
    Close();
}

void RestartWindow::OnExitClick() {
    if (IsClosing() || !IsLost()) return;
    Close();
    _gameManager->ChangeState(GameState::Menu);
}

}  // namespace Game::UI
