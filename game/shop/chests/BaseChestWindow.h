/*
 * Declares the common base of the chest windows and the record that describes one kind of chest. A
 * subclass has to supply GetType, from which the base finds its ChestKind, and may override the
 * hooks for opening, taking and having taken. An override of OnTaking or OnTaken should call the
 * base as well, since the chest number, the report and the closing signal come from there.
 */
#pragma once

#include "game/core/IGameAnalytics.h"
#include "game/economy/Forward.h"
#include "game/persistence/Forward.h"
#include "game/records/EChestType.h"
#include "game/records/ERateTrigger.h"
#include "game/records/EScreenType.h"
#include "game/records/EnergyStorage.h"
#include "game/records/LifeStorage.h"
#include "game/shop/chests/RewardWindow.h"

namespace Game::UI {

// What tells the kinds of chests apart.
struct ChestKind {
    using Items = std::vector<Managers::ChestManager::ChestSetItem>;
    using Report = Systems::AnalyticsSystem::AnyReport (*)(Systems::AnalyticsSystem::AnalyticsItems, bool);
    using Storage = Managers::SaveManager::ISaveStorage;

    Managers::ChestManager::EChestType Type;
    Systems::AnalyticsSystem::EScreenType Screen;
    Managers::RateManager::ERateTrigger Trigger;
    Managers::EnergyStorageManager::EnergyStorage::ESourceType EnergySource;
    Managers::LifeStorageManager::LifeStorage::ESourceType LifeSource;
    // Takes the number of chests had so far and returns the contents; being const, it does not
    // itself move the chest manager on.
    Items (Managers::ChestManager::ChestManager::*Draw)(int number) const;
    // How many the player has had.
    int (Storage::*GetNumber)() const;
    // Has to belong to the same counter as GetNumber, or the next draw would repeat the old
    // number.
    void (Storage::*IncreaseNumber)();
    // Of what was in it, and whether an ad has doubled that.
    Report MakeReport;
};

// A chest of the menu. An ad can double what was in it.
class BaseChestWindow : public RewardWindow {
public:
    void Construct(Managers::SaveManager::ISaveManager& saveManager, Systems::AdSystem& adSystem);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;

    // Opens at once by default; a chest that asks for something first overrides this and calls
    // OpenImpl later.
    void OnOpenClick() override { OpenImpl(); }
    void OnDoubleClick();

protected:
    // Has to return the same value throughout, since the row is looked up again on each use.
    virtual Managers::ChestManager::EChestType GetType() const = 0;
    // Fetches the active storage on each call and does not keep it, so a change of storage takes
    // effect with the next call.
    Managers::SaveManager::ISaveStorage& Save() const;
    Systems::AdSystem& GetAds() const { return *_adSystem; }

    void OpenImpl();
    void OnOpened() override;
    void OnTaking() override;
    // The drawn items, with each count doubled once an ad has been shown.
    ChestItems GetReward() const override;
    Rewards::RewardOrigin GetOrigin() const override;
    void OnTaken() override;

private:
    const ChestKind& GetKind() const;
    void SetNormalLayout(bool isNormal);
    void OnAdShown(Systems::AdShowResult result);
    Engine::Routine DoubleItems();

    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    Systems::AdSystem* _adSystem = nullptr;

    Engine::Link<Engine::Button> _doubleButton;
    Engine::Link<Engine::Object> _normalLayout;
    Engine::Link<Engine::Object> _doubleLayout;
    // Belongs to one showing: cleared in Show, set after the ad, read when the reward is taken.
    bool _isDoubled = false;
};

}  // namespace Game::UI
