#pragma once

#include <vector>

#include "engine/Forward.h"
#include "game/records/ChestSet.h"
#include "game/rewards/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::Effects {
class FXChestItemManager;
}

namespace Game::UI {

// Something stands there closed. The player opens it, what is in it jumps out, and he takes that. It is his,
// and saved, with the press on the button; what flies to the counters then only shows it.
class RewardWindow : public StandardWindow {
public:
    void Construct(MenuWindowManager& windowManager, Managers::ChestManager::ChestManager& chestManager,
                   Rewards::RewardGiver& rewardGiver, Effects::FXChestItemManager& items);
    void Fields(Engine::FieldVisitor& visit) override;
    void Hide() override;

    // What there is to press now, for the bot; null while something moves.
    Engine::Object* GetActiveButton() const;
    virtual void OnOpenClick() { OpenChest(); }
    void OnGetClick();

protected:
    using ChestItems = std::vector<Managers::ChestManager::ChestSetItem>;

    // `chest`: which of those that the window has.
    void ShowClosed(std::size_t chest, ChestItems items);
    void OpenChest();
    void ShowGetButtons(bool isShown);
    const ChestItems& GetItems() const { return _items; }
    Managers::ChestManager::ChestManager& GetChestManager() const { return *_chestManager; }
    Effects::FXChestItemManager& GetShownItems() const { return *_shownItems; }

    // All has come out.
    virtual void OnOpened() { ShowGetButtons(true); }
    // Notes in the save that the chest is taken, which is written together with the reward.
    virtual void OnTaking() = 0;
    virtual ChestItems GetReward() const { return _items; }
    virtual Rewards::RewardOrigin GetOrigin() const = 0;
    virtual void OnTaken() {}

private:
    Managers::ChestManager::ChestManager* _chestManager = nullptr;
    Rewards::RewardGiver* _rewardGiver = nullptr;
    Effects::FXChestItemManager* _shownItems = nullptr;

    std::vector<Engine::Link<Engine::SkeletonGraphic>> _chests;
    // Where the things come out.
    Engine::Link<Engine::Object> _mouth;
    // Each has a place of its own.
    std::vector<Engine::Link<Engine::Object>> _slots;
    Engine::Link<Engine::Button> _openButton;
    // One for each layout.
    std::vector<Engine::Link<Engine::Button>> _getButtons;

    Engine::SkeletonGraphic* _chest = nullptr;
    ChestItems _items;
    bool _isTaken = false;
};

}  // namespace Game::UI
