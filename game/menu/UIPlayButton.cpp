#include "game/menu/UIPlayButton.h"

#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/flow/GameManager.h"

namespace Game::UI {

using namespace Managers::AudioManager;
using Managers::GameManager::GameState;

BRENNVALE_COMPONENT(UIPlayButton, Engine::Component);

void UIPlayButton::Construct(Managers::GameManager::GameManager& gameManager, Engine::SignalBus& signalBus) {
    _gameManager = &gameManager;
    _signalBus = &signalBus;
}

void UIPlayButton::Awake() {
    GetObject().Find<Engine::Button>()->AddListener(GetLifetime().GetToken(), [this] { OnPlayClick(); });
}

void UIPlayButton::OnPlayClick() {
    _signalBus->Fire(UIAudioPlaySignal{EUIAudioClip::ButtonClick});
    // The button can be reached until the menu has gone.
    if (_gameManager->GetCurrentState() == GameState::Menu)
        _gameManager->ChangeState(GameState::LevelLoading);
}

}  // namespace Game::UI
