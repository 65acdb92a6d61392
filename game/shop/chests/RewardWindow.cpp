/*
 * Carries a reward window from closed to taken. ShowClosed stores the contents and picks the
 * picture, OpenChest plays the opening and sends the items out, and OnGetClick gives the reward
 * and closes. Subclasses fill in the steps between through OnTaking, GetReward, GetOrigin and
 * OnTaken. ShowClosed has to come before the other two, because it sets the _chest that OpenChest
 * animates and clears the _isTaken that would stop OnGetClick.
 */
#include "game/shop/chests/RewardWindow.h"

#include <utility>

#include "engine/animation/SkeletonGraphic.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "engine/ui/RectTransform.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/effects/rewards/FXChestItemManager.h"
#include "game/rewards/RewardGiver.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using Managers::AudioManager::EUIAudioClip;
using Managers::AudioManager::UIAudioPlaySignal;

BRENNVALE_COMPONENT(RewardWindow, StandardWindow);

void RewardWindow::Construct(MenuWindowManager& windowManager,
                             Managers::ChestManager::ChestManager& chestManager,
                             Rewards::RewardGiver& rewardGiver, Effects::FXChestItemManager& items) {
    _chestManager = &chestManager;
    _rewardGiver = &rewardGiver;
    _shownItems = &items;
    Register(windowManager);
    // Nothing may come out of a window that is going.
    OnClick(_openButton.Get(), [this] {
        if (!IsClosing()) OnOpenClick();
    });
    for (auto& button : _getButtons) OnClick(button.Get(), [this] { OnGetClick(); });
}

void RewardWindow::Fields(Engine::FieldVisitor& visit) {
    visit("Chests", _chests)("Mouth", _mouth)("Slots", _slots)("OpenButton", _openButton)("GetButtons",
                                                                                          _getButtons);
    // The items fly out to these places, so a scene that names two or four slots is reported here,
    // when the fields are read.
    visit.Check(_slots.size() == 3, "Slots", "has to name three places");
}

void RewardWindow::ShowClosed(std::size_t chest, ChestItems items) {
    _isTaken = false;
    _items = std::move(items);
    // at() throws for an index outside the list, so a wrong number cannot leave _chest pointing at
    // the picture of an earlier visit.
    _chest = _chests.at(chest).Get();
    for (auto& other : _chests) other->GetObject().SetActive(other.Get() == _chest);
    _chest->GetAnimation()->Set("animation2", false);
    _openButton->GetObject().SetActive(true);
    ShowGetButtons(false);
}

void RewardWindow::ShowGetButtons(bool isShown) {
    for (auto& button : _getButtons) button->GetObject().SetActive(isShown);
}

void RewardWindow::OpenChest() {
    GetSignalBus().Fire(UIAudioPlaySignal{EUIAudioClip::ChestOpen});
    _chest->GetAnimation()->Set("animation", false);
    _chest->GetAnimation()->Queue("idle", true);
    _openButton->GetObject().SetActive(false);
    // The screen may have turned since the last time.
    std::vector<Engine::Vec3> places;
    for (auto& slot : _slots) places.push_back(slot->GetTransform().Position());
    // Until OnOpened runs neither kind of button is active, so nothing can be pressed while the
    // items move. The callback holds this window, and Hide resets the item manager.
    _shownItems->SpawnItem(_mouth->GetTransform().Position(), _items, std::move(places),
                           [this] { OnOpened(); });
}

// Whatever closes it: nothing of it may stay on the screen, or come out later.
void RewardWindow::Hide() {
    _shownItems->Reset();
    StandardWindow::Hide();
}

void RewardWindow::OnGetClick() {
    // The window can still be pressed while it fades.
    if (std::exchange(_isTaken, true)) return;
    // The flight starts from the button that was pressed, so its position is read while that
    // button is still active. An origin without a flight gets a default one to hold it.
    auto origin = GetOrigin();
    if (auto* button = GetActiveButton()) {
        if (!origin.Flight) origin.Flight.emplace();
        origin.Flight->Position = button->GetTransform().Position();
    }
    // OnTaking has to come before Give, so that the note about the chest is already there when the
    // reward is saved.
    OnTaking();
    _rewardGiver->Give(Rewards::ToRewards(GetReward()), origin);
    Close();
    OnTaken();
}

// The open button goes first, then the first active get button in list order.
Engine::Object* RewardWindow::GetActiveButton() const {
    if (_openButton->GetObject().IsActive()) return &_openButton->GetObject();
    for (auto& button : _getButtons) {
        if (button->GetObject().IsActive()) return &button->GetObject();
    }
    return nullptr;
}

}  // namespace Game::UI
