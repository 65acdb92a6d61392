/*
 * Runs the window of a won level from its opening to the return to the menu. SetParams has to come
 * before Show, which builds the panel from those values and keeps the buttons locked;
 * AllowMovingForward then fills up star and coins and fades the buttons in. Both kinds of press
 * share one gate, _allowMovingForward: a press that gets through shuts it, so a second one does
 * nothing. Continue ends in LeaveLevel, with an interstitial before it if needed. Doubling shows a
 * rewarded ad, pays the wallet, counts the coins up and opens the gate again.
 */
#include "game/levelwindows/WinWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "game/analytics/AnalyticsLevelContext.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/audio/AudioManager.h"
#include "game/core/audio/IAudioLoader.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/flow/GameManager.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/ads/AdSystem.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/level/ILevelTime.h"
#include "game/levelwindows/CoinsSlot.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/shared/INetworkManager.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using Managers::AudioManager::EUIAudioClip;
using Managers::AudioManager::UIAudioPlaySignal;
using Managers::GameManager::GameState;
using Systems::AdShowResult;
using namespace Systems::AnalyticsSystem;

BRENNVALE_COMPONENT(WinWindow, StandardWindow);

void WinWindow::Construct(GameWindowManager& windowManager, Managers::GameManager::GameManager& gameManager,
                          Managers::SaveManager::ISaveManager& saveManager,
                          Managers::AudioManager::AudioManager& audioManager,
                          Managers::AudioManager::IAudioLoader& audioLoader, Systems::AdSystem& adSystem,
                          Managers::CoinManager::CoinManager& coinManager,
                          const Managers::NetworkManager::INetworkManager& networkManager,
                          const AnalyticsLevelContext& levelAnalytics, const Level::ILevelTime& time,
                          const Systems::LocalizationSystem& localizationSystem) {
    _gameManager = &gameManager;
    _saveManager = &saveManager;
    _audioManager = &audioManager;
    _adSystem = &adSystem;
    _coinManager = &coinManager;
    _networkManager = &networkManager;
    _levelAnalytics = &levelAnalytics;
    _time = &time;
    _localizationSystem = &localizationSystem;
    Register(windowManager);
    // Three buttons lead the same way, so whichever layout is active, going on runs through one
    // handler and one gate.
    for (auto* button : {_continueButton.Get(), _continueButton2.Get(), _cancelButton.Get()}) {
        OnClick(button, [this] { OnContinueClick(); });
    }
    OnClick(_doubleButton.Get(), [this] { OnDoubleClick(); });
    // The clip arrives later, so _audioClip is still empty if Show runs before the load is done.
    // The lifetime token ties the callback, which writes into this window, to the window's own
    // life.
    audioLoader.LoadAudioClipAsync("Other/FireworkWin"_clip, GetLifetime().GetToken(),
                                   [this](auto clip) { _audioClip = std::move(clip); });
}

void WinWindow::Fields(Engine::FieldVisitor& visit) {
    visit("BackgroundBig", _backgroundBig)("BackgroundSmall", _backgroundSmall)("Star", _star)(
        "MissedStar", _missedStar)("CoinsSlot", _coinsSlot)("DoubleLayout", _doubleLayout)(
        "NormalLayout", _normalLayout)("CancelButton", _cancelButton)("ContinueButton", _continueButton)(
        "ContinueButton2", _continueButton2)("DoubleButton", _doubleButton)("Buttons", _buttons);
}

void WinWindow::SetParams(Params params) {
    _isStar = params.IsStar;
    _reward = params.Coins;
    _currentLevel = params.Level;
}

void WinWindow::Show() {
    // Show can run again on the same object, so what the last victory left behind is reset before
    // anything reads it.
    _adDouble = false;
    _allowMovingForward = false;
    ShowPanel();
    const bool canDouble = CanDouble();
    ShowButtons(canDouble);
    // Asked only when doubling is on offer. A player who then passes over the offer and presses
    // continue gets an interstitial instead, whatever the score says.
    const bool isInterstitialNeeded =
        canDouble && _adSystem->IsAdDoubleRewardInterstitialToShow(_currentLevel);
    _state = isInterstitialNeeded ? EState::NeedInterstitial : EState::Simple;
    _playableAudio = _audioManager->Play(_audioClip, {.IsIgnorePause = true});
    Open();
    FadeIn();
}

void WinWindow::ShowPanel() {
    _backgroundBig->SetActive(_isStar);
    _backgroundSmall->SetActive(!_isStar);
    _star->SetActive(false);
    // The rest time turns negative once the time for the star has run out: a rest of -7 gives 7
    // missed and shows the label, a rest of 12 gives -12 and hides it.
    const int missed = -_time->GetRestTimeToStar();
    // A level without a countdown has no star.
    _missedStar->GetObject().SetActive(missed > 0);
    _missedStar->SetText(_localizationSystem->_("ui.window.win.missed_star"_text, {std::to_string(missed)}));
    _coinsSlot->ResetSlot();
    // A level that is won again brings none.
    _coinsSlot->GetObject().SetActive(_reward > 0);
    // Fades begun by an earlier AllowMovingForward are finished first, so that the locked values
    // below are the last ones written to the group.
    GetTweens().CompleteAll(_buttons.Get());
    _buttons->SetAlpha(0);
    _buttons->SetInteractable(false);
    _buttons->SetBlocksTouches(false);
}

void WinWindow::ShowButtons(bool isDouble) {
    _doubleLayout->SetActive(isDouble);
    _normalLayout->SetActive(!isDouble);
}

void WinWindow::Hide() {
    _audioManager->Stop(_playableAudio);
    StandardWindow::Hide();
}

// Nothing flies into a window that is hardly to be seen.
bool WinWindow::IsShowing() const {
    // The base class may already call the window shown while FadeIn is still running; the
    // threshold holds the answer back until the group is above 0.9.
    return StandardWindow::IsShowing() && GetGroup().GetAlpha() > 0.9f;
}

Engine::Vec3 WinWindow::GetCoinsPosition() const {
    return _coinsSlot->GetPoint();
}

void WinWindow::IncreaseCoins() {
    _coinsSlot->IncreaseCount();
}

void WinWindow::AllowMovingForward() {
    // What did not fly in was won all the same.
    if (_isStar) EnableStar();
    while (_coinsSlot->GetCount() < _reward) IncreaseCoins();
    _allowMovingForward = true;
    GetTweens().CompleteAll(_buttons.Get());
    // The group takes touches only when the fade of 0.2 has ended, although the gate is already
    // open by then.
    GetTweens().Play(Engine::FadeTo(*_buttons, 1, 0.2).OnComplete([this] {
        _buttons->SetInteractable(true);
        _buttons->SetBlocksTouches(true);
    }));
}

bool WinWindow::CanGoOn() const {
    // The state is checked besides the gate, so a press counts for nothing once the game has left
    // Victory.
    return _allowMovingForward && _gameManager->GetCurrentState() == GameState::Victory;
}

// ---- On to the menu

void WinWindow::OnContinueClick() {
    if (!CanGoOn()) return;
    _allowMovingForward = false;
    // Reported before any ad is shown. The reward goes out undoubled, and _adDouble tells whether
    // it was paid twice.
    _levelAnalytics->ReportVictory(_currentLevel, _reward, _adDouble);
    // A score of 0 means that an interstitial is due by pacing. In the Simple state any other
    // score leaves the level at once.
    const bool isDue = _adSystem->GetInterstitialScore() == 0;
    if (_state == EState::Simple && !isDue) return LeaveLevel();
    // Only an ad that came by pacing resets the score. One shown because of NeedInterstitial
    // leaves the count for the next paced ad as it was.
    const bool isPaced = _state == EState::Simple;
    auto owner = GetLifetime().GetToken();
    _adSystem->ShowInterstitial()
        .Then(
            [this, isPaced] {
                if (isPaced) _adSystem->ResetInterstitialScore();
            },
            owner)
        .Finally([this] { LeaveLevel(); }, owner);
}

void WinWindow::LeaveLevel() {
    Close();
    _gameManager->ChangeState(GameState::Menu);
    _saveManager->Save(false);
}

// ---- Twice the coins

bool WinWindow::CanDouble() const {
    // Reads _isStar and _reward, so SetParams must have run. All four conditions are needed: a
    // star, coins to double, an ad that is ready and a network.
    return _isStar && _reward > 0 && _adSystem->IsAdDoubleRewardReadyToShow(_currentLevel) &&
           _networkManager->IsNetworkAviability();
}

void WinWindow::OnDoubleClick() {
    if (!CanGoOn()) return;
    // Nothing else can be pressed until the ad is over.
    _allowMovingForward = false;
    _adSystem->ShowAdDoubleReward(_currentLevel, {{EAnalyticsItemType::ResourcesMultiplier, _reward}})
        .Then([this](AdShowResult result) { OnDoubleAdShown(result); }, GetLifetime().GetToken());
}

// The wallet has the coins before they are counted, so that closing the game takes nothing away.
void WinWindow::OnDoubleAdShown(AdShowResult result) {
    // The offer goes away whether or not the ad worked, and with the Simple state the interstitial
    // that stood in for it is dropped too.
    ShowButtons(false);
    _state = EState::Simple;
    if (result == AdShowResult::Failed) {
        // Nothing was paid, so the gate opens at once and the player can continue with the single
        // reward.
        _allowMovingForward = true;
        return;
    }
    _adDouble = true;
    _coinManager->Increase(_reward, true);
    _coinManager->SaveCoins();
    if (GetAnalytics()) {
        GetAnalytics()->Report(CurrencyForFree{_reward, EBuyItemReason::LevelWon});
        // _currentLevel counts from 0 and this event takes the number from 1: index 4 is reported
        // as 5.
        GetAnalytics()->Report(DoubleTheReward{_currentLevel + 1, _reward});
    }
    StartRoutine(CountDoubled());
}

Engine::Routine WinWindow::CountDoubled() {
    // Adds the reward a second time on top of what the slot shows: 30 coins go on to 60, one every
    // 0.1 seconds, in about 3 seconds. The gate stays shut until the last one, so continue does
    // not cut the count short.
    for (int i = 0; i < _reward; ++i) {
        GetSignalBus().Fire(UIAudioPlaySignal{EUIAudioClip::VictoryCollectGem});
        IncreaseCoins();
        co_await Engine::Seconds(0.1);
    }
    _allowMovingForward = true;
}

}  // namespace Game::UI
