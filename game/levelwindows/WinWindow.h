/*
 * Declares the window both as something to open and as the target that star and coins fly to. What
 * SetParams stores lasts until its next call, while Show sets the gate, the doubling flag and the
 * ad state anew each time.
 */
#pragma once

#include <array>

#include "engine/Forward.h"
#include "engine/base/Weak.h"
#include "game/analytics/Forward.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/level/Forward.h"
#include "game/level/Victory.h"
#include "game/persistence/Forward.h"
#include "game/shared/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

class CoinsSlot;

// Closes a won level. Star and coins fly into it; only then can the player go on to the menu, or first double
// the coins by an ad.
class WinWindow final : public StandardWindow, public Level::IWinWindow {
public:
    // The references are kept as plain pointers, so everything passed in must outlive the window.
    void Construct(GameWindowManager& windowManager, Managers::GameManager::GameManager& gameManager,
                   Managers::SaveManager::ISaveManager& saveManager,
                   Managers::AudioManager::AudioManager& audioManager,
                   Managers::AudioManager::IAudioLoader& audioLoader, Systems::AdSystem& adSystem,
                   Managers::CoinManager::CoinManager& coinManager,
                   const Managers::NetworkManager::INetworkManager& networkManager,
                   const Systems::AnalyticsSystem::AnalyticsLevelContext& levelAnalytics,
                   const Level::ILevelTime& time, const Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;

    using Params = Level::IWinWindow::Params;
    // Only stores the values; nothing on screen changes until Show reads them.
    void SetParams(Params params) override;
    void Show() override;
    void Hide() override;
    bool IsShowing() const override;

    // Where the star is to land. Show leaves the star object inactive, and its transform is read
    // all the same.
    Engine::Vec3 GetStarPosition() const override { return _star->GetTransform().Position(); }
    // Can be called twice without harm: once by the flight and again by AllowMovingForward.
    void EnableStar() override { _star->SetActive(true); }
    Engine::Vec3 GetCoinsPosition() const override;
    // Changes only the number in the slot by one step. The wallet is paid elsewhere, in
    // OnDoubleAdShown for the doubled part.
    void IncreaseCoins() override;
    void AllowMovingForward() override;
    // Tells of the gate alone. Whether a press is accepted also depends on the game state, see
    // CanGoOn.
    bool IsAllowMovingForward() const { return _allowMovingForward; }

private:
    // Whether an ad comes before the menu although none is due.
    enum class EState : int { Simple = 0, NeedInterstitial = 1 };

    void ShowPanel();
    void ShowButtons(bool isDouble);
    bool CanDouble() const;
    bool CanGoOn() const;
    void OnContinueClick();
    void OnDoubleClick();
    // Runs when the rewarded ad has ended, for a failure as well as for a success.
    void OnDoubleAdShown(Systems::AdShowResult result);
    // Spread over time by co_await, so it must be started with StartRoutine.
    Engine::Routine CountDoubled();
    void LeaveLevel();

    Managers::GameManager::GameManager* _gameManager = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    Managers::AudioManager::AudioManager* _audioManager = nullptr;
    Systems::AdSystem* _adSystem = nullptr;
    Managers::CoinManager::CoinManager* _coinManager = nullptr;
    const Managers::NetworkManager::INetworkManager* _networkManager = nullptr;
    const Systems::AnalyticsSystem::AnalyticsLevelContext* _levelAnalytics = nullptr;
    const Level::ILevelTime* _time = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    std::shared_ptr<const Engine::AudioClip> _audioClip;
    // Held weakly: the window can stop the sound in Hide but does not keep it alive.
    Engine::Weak<Managers::AudioManager::PlayableAudio> _playableAudio;

    bool _isStar = false;
    // The single reward. It keeps its value after doubling, when the slot shows twice as much.
    int _reward = 0;
    // True only after an ad that did not fail, until the next Show.
    bool _adDouble = false;
    // Counts from 0.
    int _currentLevel = 0;
    // Shut by Show and by each accepted press; open again after a failed ad or when the doubled
    // coins are counted.
    bool _allowMovingForward = false;
    // Chosen in Show and put back to Simple once a rewarded ad has ended.
    EState _state = EState::Simple;

    Engine::Link<Engine::Object> _backgroundBig;
    Engine::Link<Engine::Object> _backgroundSmall;
    Engine::Link<Engine::Object> _star;
    Engine::Link<Engine::Label> _missedStar;
    Engine::Link<CoinsSlot> _coinsSlot;
    Engine::Link<Engine::Object> _doubleLayout;
    Engine::Link<Engine::Object> _normalLayout;
    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Button> _continueButton;
    Engine::Link<Engine::Button> _continueButton2;
    Engine::Link<Engine::Button> _doubleButton;
    // Round all that leads on.
    Engine::Link<Engine::CanvasGroup> _buttons;
};

}  // namespace Game::UI
