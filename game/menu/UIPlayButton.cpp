#include "game/menu/UIPlayButton.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/flow/GameManager.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"

namespace Game::UI {

using namespace Managers::AudioManager;
using Managers::GameManager::GameState;

BRENNVALE_COMPONENT(UIPlayButton, Engine::Component);

void UIPlayButton::Construct(Managers::GameManager::GameManager& gameManager, Engine::SignalBus& signalBus,
                             Managers::SaveManager::ISaveManager& saveManager,
                             Systems::LocalizationSystem& localizationSystem) {
    _gameManager = &gameManager;
    _signalBus = &signalBus;
    _saveManager = &saveManager;
    _localizationSystem = &localizationSystem;
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &UIPlayButton::OnLocalize);
}

void UIPlayButton::Fields(Engine::FieldVisitor& visit) {
    visit("LevelNumber", _levelNumber);
}

void UIPlayButton::Awake() {
    OnLocalize();
    GetObject().Find<Engine::Button>()->AddListener(GetLifetime().GetToken(), [this] { OnPlayClick(); });
}

// Players count from 1.
void UIPlayButton::OnLocalize() {
    if (!_levelNumber) return;
    auto storage = _saveManager->GetActiveStorage();
    const int level = storage ? storage->GetCurrentLevel() : 0;
    _levelNumber->SetText(_localizationSystem->_("ui.mainmenu.level", {std::to_string(level + 1)}));
}

void UIPlayButton::OnPlayClick() {
    _signalBus->Fire(UIAudioPlaySignal{EUIAudioClip::ButtonClick});
    // The button can be reached until the menu has gone.
    if (_gameManager->GetCurrentState() == GameState::Menu)
        _gameManager->ChangeState(GameState::LevelLoading);
}

}  // namespace Game::UI
