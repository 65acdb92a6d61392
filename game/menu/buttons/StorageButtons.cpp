/*
 * Shows on a tab button how much its storage holds and, after a level, points to that storage when
 * the player cannot go on without it. The base class draws and decides, while the subclasses
 * supply the count, the ability to play and the tutorial's id from their own managers. Storage
 * signals lead to Refresh, and the opening of a tab leads to OnTabOpened. Both subclasses also
 * offer themselves as landing places for reward effects.
 */
#include "game/menu/buttons/StorageButtons.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "game/core/flow/GameManager.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/economy/storages/EnergyStorageManager.h"
#include "game/economy/storages/LifeStorageManager.h"
#include "game/menu/buttons/ShakeAtLanding.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shop/storages/EnergyStorageWindow.h"
#include "game/shop/storages/LifeStorageWindow.h"
#include "game/windows/MenuTutorialWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/WindowSignals.h"
#include "game/windows/tabs/TabsManager.h"

namespace Game::UI {

using Effects::EDisplayElementType;
using Managers::EnergyStorageManager::EnergyStorageUpdatedSignal;
using Managers::LifeStorageManager::LifeStorageUpdatedSignal;

BRENNVALE_COMPONENT(UIStorageButton, UITabButton);
BRENNVALE_COMPONENT(UIEnergyStorageButton, UIStorageButton);
BRENNVALE_COMPONENT(UILifeStorageButton, UIStorageButton);

// The bus is the one kept by UIButton, so UIButton::Construct must have run before this.
void UIStorageButton::Construct(const Managers::GameManager::GameManager& gameManager,
                                Managers::SaveManager::ISaveManager& saveManager) {
    _gameManager = &gameManager;
    _saveManager = &saveManager;
    GetSignalBus().Subscribe<TabWindowOpenedSignal>(this, &UIStorageButton::OnTabOpened);
}

void UIStorageButton::Fields(Engine::FieldVisitor& visit) {
    UITabButton::Fields(visit);
    visit("Count", _count)("Badge", _badge);
}

// The base registers the page; the count is then drawn without waiting for a storage signal.
void UIStorageButton::Start() {
    UITabButton::Start();
    Refresh();
}

// With three entries the label reads 3 and the badge shows; with none it reads 0 and the badge is
// gone.
void UIStorageButton::Refresh() {
    _count->SetText(std::to_string(GetCount()));
    _badge->SetActive(GetCount() > 0);
}

void UIStorageButton::OnTabOpened(const TabWindowOpenedSignal& signal) {
    // Empty as the previous state is taken to mean that no level came before the menu.
    const bool comesFromLevel = _gameManager->GetPreviousState() != Managers::GameManager::GameState::Empty;
    // The tutorial needs all of these at once: the home tab opened, a level before it, no way to
    // play, something in the storage and a button that can be pressed. With no lives left and two
    // stored it goes on; with none stored it stops, since the storage could not help.
    if (signal.Tab != ETabType::Home || !comesFromLevel || CanPlay() || GetCount() == 0 || !IsVisible())
        return;
    // Another window goes first. Nothing has been recorded by then, so a later opening of the home
    // tab can try again.
    if (GetMenuWindows().IsShowingWindow()) return;
    if (_saveManager->GetActiveStorage()->GetIsTutorialAlreadyVisible(GetTutorialId())) return;
    // The callback goes through the virtual OnButtonClick, so the tutorial has the effect of a
    // real click, including a subclass's visit report. It captures this, so the button must still
    // exist when it runs.
    GetMenuWindows().Show<MenuTutorialWindow>({.IdTutorial = GetTutorialId(),
                                               .Object = GetObject().Find<Engine::RectTransform>(),
                                               .Callback = [this] { OnButtonClick(); },
                                               .Align = EAlign::Right | EAlign::Down});
}

// Effects aim at the number, while DropEffect shakes the whole button.
Engine::Vec3 UIStorageButton::GetPosition() const {
    return _count->GetTransform().Position();
}

void UIStorageButton::DropEffect() {
    ShakeAtLanding(GetTweens(), GetTransform());
}

void UIEnergyStorageButton::Construct(const Managers::EnergyStorageManager::EnergyStorageManager& storage,
                                      const Managers::EnergyManager::EnergyManager& energyManager) {
    _storage = &storage;
    _energyManager = &energyManager;
    // Refresh is protected in the base, so its address has to be taken through the subclass's
    // name.
    GetSignalBus().Subscribe<EnergyStorageUpdatedSignal>(this, &UIEnergyStorageButton::Refresh);
    GetSignalBus().Fire(Effects::UIDisplayEffectRegisterSignal{*this, EDisplayElementType::EnergyStorage});
}

IWindow& UIEnergyStorageButton::RegisterTab() {
    return GetTabsManager().RegisterTab<EnergyStorageWindow>(*this);
}

void UIEnergyStorageButton::OnButtonClick() {
    UIStorageButton::OnButtonClick();
    ReportVisit(Managers::GameManager::ETab::EnergyStorage);
}

// Counts the entries of the storage, whatever each of them holds.
int UIEnergyStorageButton::GetCount() const {
    return static_cast<int>(_storage->GetStoredEnergy()->size());
}

bool UIEnergyStorageButton::CanPlay() const {
    return _energyManager->HasEnergy();
}

std::string UIEnergyStorageButton::GetTutorialId() const {
    return "tutorial.energy_storage"_text;
}

void UILifeStorageButton::Construct(const Managers::LifeStorageManager::LifeStorageManager& storage,
                                    const Managers::LifesManager::LifesManager& lifesManager) {
    _storage = &storage;
    _lifesManager = &lifesManager;
    GetSignalBus().Subscribe<LifeStorageUpdatedSignal>(this, &UILifeStorageButton::Refresh);
    GetSignalBus().Fire(Effects::UIDisplayEffectRegisterSignal{*this, EDisplayElementType::LifeStorage});
}

IWindow& UILifeStorageButton::RegisterTab() {
    return GetTabsManager().RegisterTab<LifeStorageWindow>(*this);
}

int UILifeStorageButton::GetCount() const {
    return static_cast<int>(_storage->GetStoredLifes()->size());
}

bool UILifeStorageButton::CanPlay() const {
    return _lifesManager->IsLifes();
}

std::string UILifeStorageButton::GetTutorialId() const {
    return "tutorial.lifes_storage"_text;
}

}  // namespace Game::UI
