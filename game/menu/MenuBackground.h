#pragma once

#include "engine/Forward.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "game/persistence/Forward.h"

namespace Game::Managers::ComicsManager {
class ComicsManager;
}

namespace Game::UI {

// Behind the menu: the comic of the level that the player has reached, or of the last one before it that is
// on this device. What lives in a comic is a child named after it, and is there only with its picture.
class MenuBackground final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus, Managers::ComicsManager::ComicsManager& comicsManager,
                   const Managers::PackManager::PackManager& packManager,
                   Managers::SaveManager::ISaveManager& saveManager,
                   Engine::Named<int, "CountPack"> countPack, Engine::Named<int, "LengthPack"> lengthPack,
                   Engine::TweenRunner& tweens);
    void Awake() override;
    void Start() override { OnLevelSettingsUpdated(); }

private:
    void OnLevelSettingsUpdated();
    void OnLoadingLevelPrepare();
    int FindFirstExistsLevel(int level) const;
    void Change(const Engine::SpritePtr& comic);
    // May be null.
    void Put(const Engine::SpritePtr& comic);

    Managers::ComicsManager::ComicsManager* _comicsManager = nullptr;
    const Managers::PackManager::PackManager* _packManager = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    // Of all packs, here or not.
    int _lastLevel = 0;
    Engine::TweenRunner* _tweens = nullptr;
    Engine::UiImage* _image = nullptr;
    Engine::CanvasGroup* _group = nullptr;
    Engine::Tween _change;
};

}  // namespace Game::UI
