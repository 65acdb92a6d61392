/*
 * Adds to the common chest window what each of four chests needs: telling the level target, paying
 * with stars, showing an ad before opening, or noting how many ads had been watched. The hooks
 * call the base first, so the chest number is raised and the report made before the chest's own
 * bookkeeping. The ad chest has the longest path: a click asks for an ad, which ends in OpenNow or
 * in Refuse, and _isOpened blocks further clicks and closing from that click on.
 */
#include "game/shop/chests/ChestWindows.h"

#include <utility>

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "game/economy/ads/AdSystem.h"
#include "game/economy/wallets/StarManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rewards/chests/ChestManager.h"
#include "game/rewards/chests/LevelChestTarget.h"
#include "game/shared/INetworkManager.h"
#include "game/shared/INetworkTimeManager.h"
#include "game/shared/NetworkSignals.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/NetworkErrorWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using Managers::ChestManager::ChestGetSignal;

BRENNVALE_COMPONENT(ChestLevelWindow, BaseChestWindow);
BRENNVALE_COMPONENT(ChestStarWindow, BaseChestWindow);
BRENNVALE_COMPONENT(ChestAdWindow, BaseChestWindow);
BRENNVALE_COMPONENT(ChestSuperAdWindow, BaseChestWindow);

void ChestLevelWindow::OnTaking() {
    BaseChestWindow::OnTaking();
    _target->SetOpened();
}

void ChestStarWindow::OnTaking() {
    BaseChestWindow::OnTaking();
    // Takes off the full price of a chest and does not set the count to zero: with a maximum of 20
    // and 23 stars, 3 would be left.
    _starManager->Decrease(_starManager->GetMaxCount());
}

// ---- After an ad

void ChestAdWindow::Construct(WindowManager& globalWindows, MenuWindowManager& menuWindows,
                              Managers::NetworkManager::INetworkManager& network,
                              const Managers::NetworkTimeManager::INetworkTimeManager& time) {
    _globalWindows = &globalWindows;
    _menuWindows = &menuWindows;
    _network = &network;
    _time = &time;
    OnClick(_closeButton.Get(), [this] {
        // The ad that opens it is on its way.
        if (!_isOpened) Close();
    });
    GetSignalBus().Subscribe<Managers::NetworkManager::NetworkStatusChangedSignal>(
        this, &ChestAdWindow::OnNetworkStatusChanged);
}

void ChestAdWindow::Fields(Engine::FieldVisitor& visit) {
    BaseChestWindow::Fields(visit);
    visit("CloseButton", _closeButton)("Description", _description);
}

void ChestAdWindow::Show() {
    // Still true from the last showing if the chest was opened or refused; left so, the first
    // click would be ignored.
    _isOpened = false;
    // Asks for a fresh state of the network, on which OnOpenClick and OnNetworkStatusChanged both
    // rely.
    _network->ForceCheck();
    _closeButton->GetObject().SetActive(true);
    _description->SetActive(true);
    BaseChestWindow::Show();
}

void ChestAdWindow::OnOpenClick() {
    // The ad takes a moment to come.
    if (std::exchange(_isOpened, true)) return;
    // _isOpened is already set here, though the chest is still shut; it marks that opening has
    // begun. Refuse leaves it set, and the next Show clears it.
    if (!GetAds().IsInitialized() || !_network->IsNetworkAviability()) return Refuse();
    // The ad decides what follows: success opens the chest, a rejection refuses it. The token ties
    // both callbacks to the window's lifetime.
    GetAds()
        .ShowAdChestAds(GetChestManager().ConvertIntoAnalyticItems(GetItems()))
        .Then([this] { OpenNow(); }, GetLifetime().GetToken())
        .Catch([this](const Engine::Rejection&) { Refuse(); }, GetLifetime().GetToken());
}

void ChestAdWindow::OpenNow() {
    _closeButton->GetObject().SetActive(false);
    _description->SetActive(false);
    OpenImpl();
}

void ChestAdWindow::Refuse() {
    Close();
    // Time and level are saved as for an opened chest, although nothing is given and the chest
    // number stays as it was.
    MarkOpened();
    // The connection may be to blame. The answer also takes the chest out of the menu.
    _network->ForceCheck();
    // Goes through the global window manager, while the network error below uses the menu's.
    _globalWindows->Show<GenericErrorWindow>({"ui.ad_error.text"_text});
}

void ChestAdWindow::MarkOpened() {
    Save().SetLastTimeAdChestOpened(_time->GetTotalSeconds());
    Save().SetLastLevelAdChestOpened(Save().GetCurrentLevel());
}

void ChestAdWindow::OnTaking() {
    BaseChestWindow::OnTaking();
    // Saved again on taking, so the time counts from when the reward was taken and not from the
    // click.
    MarkOpened();
}

void ChestAdWindow::OnTaken() {
    BaseChestWindow::OnTaken();
    GetSignalBus().Fire(ChestGetSignal{GetType()});
}

void ChestAdWindow::OnNetworkStatusChanged() {
    // Only a window that is open and waiting for its first click gives way to the error. Once an
    // ad has been asked for, its own outcome decides.
    if (_isOpened || _network->IsNetworkAviability() || !IsShowing() || IsClosing()) return;
    if (!_closeButton->GetObject().IsActive()) return;
    Close();
    _menuWindows->Show<NetworkErrorWindow>();
}

// ---- After many

void ChestSuperAdWindow::Construct(Managers::NetworkManager::INetworkManager& network) {
    _network = &network;
    OnClick(_closeButton.Get(), [this] { Close(); });
}

void ChestSuperAdWindow::Fields(Engine::FieldVisitor& visit) {
    BaseChestWindow::Fields(visit);
    visit("CloseButton", _closeButton);
}

void ChestSuperAdWindow::Show() {
    _network->ForceCheck();
    // Opening hides the button, so it has to be brought back for the next showing.
    _closeButton->GetObject().SetActive(true);
    BaseChestWindow::Show();
}

void ChestSuperAdWindow::OnOpenClick() {
    // Read on opening and saved on taking. If the count is 10 now and 11 by then, 10 is saved, and
    // the eleventh watch still counts towards the next chest.
    _watchedAds = Save().GetRewardedAdWatchesCount();
    _closeButton->GetObject().SetActive(false);
    OpenImpl();
}

// Not before: a game that ends while the chest stands open leaves it to the player.
void ChestSuperAdWindow::OnTaking() {
    BaseChestWindow::OnTaking();
    Save().SetSuperAdChestLatestOpen(_watchedAds);
}

void ChestSuperAdWindow::OnTaken() {
    BaseChestWindow::OnTaken();
    // Fired after the base has sent its closing signal; the ad chest does the same, while the
    // level and star chests do not send it.
    GetSignalBus().Fire(ChestGetSignal{GetType()});
}

}  // namespace Game::UI
