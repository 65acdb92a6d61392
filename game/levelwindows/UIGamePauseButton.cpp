/*
 * Turns a click on the pause button into an open PauseWindow. A toggle signal can block it, and
 * the game's state must allow it as well.
 */
#include "game/levelwindows/UIGamePauseButton.h"

#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "game/core/audio/ClickSound.h"
#include "game/core/flow/GameManager.h"
#include "game/levelwindows/PauseWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using namespace Managers::AudioManager;
using Managers::GameManager::GameState;

BRENNVALE_COMPONENT(UIGamePauseButton, Engine::Component);

void UIGamePauseButton::Construct(GameWindowManager& windowManager,
                                  Managers::GameManager::GameManager& gameManager,
                                  Engine::SignalBus& signalBus) {
    _windowManager = &windowManager;
    _gameManager = &gameManager;
    _signalBus = &signalBus;
    signalBus.Subscribe<UIGamePauseButtonToggleSignal>(this, &UIGamePauseButton::OnGamePauseButtonToggle);
}

void UIGamePauseButton::Awake() {
    // The button is looked up below this object, so the object needs one among its children by the
    // time it awakes.
    OnClickWithSound(*GetObject().FindInChildren<Engine::Button>(true), GetLifetime().GetToken(), *_signalBus,
                     [this] { OnButtonClick(); });
}

void UIGamePauseButton::OnButtonClick() {
    auto state = _gameManager->GetCurrentState();
    // The wait before the first tap counts as playing too. Both conditions are read at the click,
    // so nothing has to follow the changes of state.
    bool isPlaying = state == GameState::PreGameplay || state == GameState::Gameplay;
    if (_enabled && isPlaying) _windowManager->Show<PauseWindow>();
}

}  // namespace Game::UI
