/*
 * Writes the number of the played level, set in a translated text, on a label among its children.
 * It does so at the start and again when the language changes or the level settings are
 * initialized, as either can alter the text.
 */
#include "game/hud/UILevelNumber.h"

#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/shared/LevelSettingsSignals.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UILevelNumber, Engine::Component);

void UILevelNumber::Construct(Engine::SignalBus& signalBus,
                              const Managers::LevelSettingsManager::PlayedLevel& level,
                              const Systems::LocalizationSystem& texts) {
    _level = &level;
    _texts = &texts;
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &UILevelNumber::ShowNumber);
    signalBus.Subscribe<Managers::LevelSettingsManager::LevelSettingsInitializedSignal>(
        this, &UILevelNumber::ShowNumber);
}

void UILevelNumber::ShowNumber() {
    // The index counts from zero but players count from one, so index 0 is shown as "1".
    GetObject().FindInChildren<Engine::Label>(true)->SetText(
        _texts->_("ui.window.briefing.level"_text, {std::to_string(_level->Index + 1)}));
}

}  // namespace Game::UI
