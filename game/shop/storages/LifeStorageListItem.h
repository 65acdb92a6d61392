/*
 * Declares the pooled row of the lives page. The window spawns it with a life and toggles its
 * button, and a click consumes the life through the storage unless lives are full.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/Forward.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "engine/scene/Pool.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/records/LifeStorage.h"
#include "game/windows/Forward.h"

namespace Game::UI {

// One life of the storage. Taken, its row stays with its button off.
class LifeStorageListItem final : public Engine::Component {
public:
    using Life = Managers::LifeStorageManager::LifeStorage;
    using Pool = Engine::Pool<LifeStorageListItem, Life>;

    void Construct(const Managers::LifesManager::LifesManager& lifesManager, WindowManager& windowManager,
                   Managers::LifeStorageManager::LifeStorageManager& storage,
                   const Systems::LocalizationSystem& localizationSystem, Engine::SignalBus& signalBus);
    void Fields(Engine::FieldVisitor& visit) override;

    void Spawned(const Life& life);
    void Localize();
    // The window looks for this id among the stored lives to choose the argument of Toggle.
    const std::string& GetLifeId() const { return _life.Id; }
    // Has to follow each Spawned, which leaves the button as the row's last use left it.
    void Toggle(bool active);
    void OnReceiveButtonClick();

private:
    // The four pointers are set by Construct, null before it, and not owned by the row.
    const Managers::LifesManager::LifesManager* _lifesManager = nullptr;
    WindowManager* _windowManager = nullptr;
    Managers::LifeStorageManager::LifeStorageManager* _storage = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    Engine::Link<Engine::Button> _receiveButton;
    Engine::Link<Engine::Label> _sourceText;
    Engine::Link<Engine::UiImage> _icon;
    // By the life's source.
    std::vector<Engine::Asset<Engine::Sprite>> _icons;
    // A copy, so the row can still give its id after the storage has dropped the life.
    Life _life;
};

}  // namespace Game::UI
