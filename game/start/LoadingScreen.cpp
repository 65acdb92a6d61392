/*
 * Puts a localized text and an empty bar on the screen when the component awakes. The scene is
 * then loaded by a coroutine, which copies the progress of the load to the bar.
 */
#include "game/start/LoadingScreen.h"

#include "engine/assets/SceneLoader.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/localization/LocalizationAsset.h"
#include "game/shared/LogSystem.h"

namespace Game::Systems {

BRENNVALE_COMPONENT(LoadingScreen, Engine::Component);

void LoadingScreen::Fields(Engine::FieldVisitor& visit) {
    visit("SceneName", _sceneName)("LocalizationAssets", _localization.LocalizationAssets)(
        "DefaultLocalizationId", _localization.DefaultId)("LoadingTextLocKit", _loadingTextLocKit)(
        "LoadingText", _loadingText)("Filler", _filler);
}

void LoadingScreen::Awake() {
    if (_filler) _filler->SetFillAmount(0);
    if (!_loadingText) return;
    // Built for this one lookup from the settings in the scene, and gone when the call ends.
    LocalizationSystem localization(_localization, nullptr, nullptr);
    localization.Initialize();
    _loadingText->SetText(localization._(_loadingTextLocKit));
}

Engine::Routine LoadingScreen::LoadScene() {
    LogSystem::Info("Auto load scene: " + _sceneName);
    const auto load = _scenes->Load(_sceneName, Engine::SceneLoadMode::Single);
    // Gives control back once a frame, so the bar can move while the load goes on.
    while (!load.IsDone()) {
        if (_filler) _filler->SetFillAmount(load.Progress());
        co_await Engine::NextFrame();
    }
}

}  // namespace Game::Systems
