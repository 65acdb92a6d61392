#include "game/hud/UILevelNumber.h"

#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/shared/LevelSettingsSignals.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UILevelNumber, Engine::Component);

void UILevelNumber::Construct(Engine::SignalBus& signalBus,
                              const Managers::LevelSettingsManager::PlayedLevel& level) {
    _level = &level;
    signalBus.Subscribe<Managers::LevelSettingsManager::LevelSettingsInitializedSignal>(
        this, &UILevelNumber::ShowNumber);
}

void UILevelNumber::ShowNumber() {
    GetObject().FindInChildren<Engine::Label>(true)->SetText(std::to_string(_level->Index + 1));
}

}  // namespace Game::UI
