/*
 * Declares the storage tab button and its two concrete kinds, for energy and for lives. The base
 * handles display, tutorial and effects through three questions that each subclass answers. The
 * subclasses hold const pointers, so they read their storages and never change them.
 */
#pragma once

#include <string>

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/effects/rewards/IUIDisplayEffectProvider.h"
#include "game/menu/buttons/UITabButton.h"
#include "game/persistence/Forward.h"
#include "game/windows/Forward.h"

namespace Game::UI {

// The button of a storage: how much is in it, and where more of it lands. Who comes from a level and cannot
// play on is told of it once.
class UIStorageButton : public UITabButton, public Effects::IUIDisplayEffectProvider {
public:
    // Hides the Construct of the base classes instead of overriding it, and does not call them.
    // Each level's Construct therefore has to be called in its own right, the base's first.
    void Construct(const Managers::GameManager::GameManager& gameManager,
                   Managers::SaveManager::ISaveManager& saveManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void Start() override;

    Engine::Vec3 GetPosition() const override;
    void DropEffect() override;

protected:
    // Asked anew at each use, so no copy of the count can go stale.
    virtual int GetCount() const = 0;
    // Concerns what the player has at hand now, apart from what lies in the storage.
    virtual bool CanPlay() const = 0;
    // The save is asked by this id whether the tutorial was seen, so each storage needs its own; a
    // shared id would let one tutorial silence the other.
    virtual std::string GetTutorialId() const = 0;
    // Open to subclasses because they subscribe it to the update signal of their own storage.
    void Refresh();

private:
    void OnTabOpened(const TabWindowOpenedSignal& signal);

    const Managers::GameManager::GameManager* _gameManager = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    Engine::Link<Engine::Label> _count;
    // There while something is stored.
    Engine::Link<Engine::Object> _badge;
};

class UIEnergyStorageButton final : public UIStorageButton {
public:
    void Construct(const Managers::EnergyStorageManager::EnergyStorageManager& storage,
                   const Managers::EnergyManager::EnergyManager& energyManager);

private:
    IWindow& RegisterTab() override;
    void OnButtonClick() override;
    int GetCount() const override;
    bool CanPlay() const override;
    std::string GetTutorialId() const override;

    const Managers::EnergyStorageManager::EnergyStorageManager* _storage = nullptr;
    const Managers::EnergyManager::EnergyManager* _energyManager = nullptr;
};

// Keeps the click of the base class, so opening this page reports no visit, unlike the energy
// page.
class UILifeStorageButton final : public UIStorageButton {
public:
    void Construct(const Managers::LifeStorageManager::LifeStorageManager& storage,
                   const Managers::LifesManager::LifesManager& lifesManager);

private:
    IWindow& RegisterTab() override;
    int GetCount() const override;
    bool CanPlay() const override;
    std::string GetTutorialId() const override;

    const Managers::LifeStorageManager::LifeStorageManager* _storage = nullptr;
    const Managers::LifesManager::LifesManager* _lifesManager = nullptr;
};

}  // namespace Game::UI
