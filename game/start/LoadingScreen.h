#pragma once

#include <optional>
#include <string>

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/localization/LocalizationSystem.h"

namespace Game::Systems {

// What the player sees first: a localized text and a bar that fills while the next scene loads. It has texts
// of its own, since the game's services come with that scene.
class LoadingScreen : public Engine::Component {
public:
    void Construct(Engine::SceneLoader& scenes) { _scenes = &scenes; }
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;

protected:
    // The scene takes the place of this one.
    Engine::Routine LoadScene();

private:
    Engine::SceneLoader* _scenes = nullptr;
    std::string _sceneName = "empty";
    LocalizationSettings _localization{{}, "en"};
    Engine::TextKey _loadingTextLocKit = "ui.window.loadinglevel.loading"_text;
    Engine::Link<Engine::Label> _loadingText;
    Engine::Link<Engine::UiImage> _filler;
};

}  // namespace Game::Systems
