#pragma once

#include <string>
#include <vector>

#include "engine/Forward.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "engine/scene/Pool.h"
#include "engine/tween/Tween.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/effects/Forward.h"
#include "game/records/EnergyStorage.h"
#include "game/windows/Forward.h"

namespace Game::UI {

// One parcel of the energy storage. Taken, its row folds away; the bolt flies to the counter.
class EnergyStorageListItem final : public Engine::Component {
public:
    using Parcel = Managers::EnergyStorageManager::EnergyStorage;
    using Pool = Engine::Pool<EnergyStorageListItem, Parcel>;

    void Construct(Managers::EnergyManager::EnergyManager& energyManager, WindowManager& windowManager,
                   Managers::EnergyStorageManager::EnergyStorageManager& storage,
                   Effects::FXDroppableItemManager& flights, Systems::LocalizationSystem& localizationSystem,
                   Engine::SignalBus& signalBus, Engine::TweenRunner& tweens);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;

    void Spawned(const Parcel& parcel);
    // A row that is used again must not be hidden by what still folds it.
    void Despawned() { _folding.Kill(); }
    void Localize();

    const std::string& GetLifeId() const { return _parcel.Id; }
    bool IsToggledOn() const;
    void Toggle(bool active);
    void OnReceiveButtonClick();

private:
    // A save may hold a source that this version does not know.
    std::size_t GetSource() const;
    void FoldAway();

    Managers::EnergyManager::EnergyManager* _energyManager = nullptr;
    WindowManager* _windowManager = nullptr;
    Managers::EnergyStorageManager::EnergyStorageManager* _storage = nullptr;
    Effects::FXDroppableItemManager* _flights = nullptr;
    Systems::LocalizationSystem* _localizationSystem = nullptr;
    Engine::TweenRunner* _tweens = nullptr;

    Engine::Link<Engine::CanvasGroup> _group;
    Engine::Link<Engine::Button> _receiveButton;
    Engine::Link<Engine::Label> _sourceText;
    Engine::Link<Engine::Label> _reasonText;
    Engine::Link<Engine::UiImage> _icon;
    // By the parcel's source.
    std::vector<Engine::Asset<Engine::Sprite>> _icons;

    Parcel _parcel;
    Engine::Tween _folding;
    Engine::Vec2 _initSize{0, 0};
};

}  // namespace Game::UI
