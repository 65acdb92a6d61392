/*
 * Declares a briefing slot that shows one booster in one of five states and lets the player
 * select, unselect or buy it. The owner calls Construct, then SetBooster, and may set a callback
 * that hears of selections. The state is derived from the save, the promo handler and the booster
 * itself, and is cached in _state by UpdateState for both GetState and the click.
 */
#pragma once

#include <functional>

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/level/Forward.h"
#include "game/persistence/Forward.h"
#include "game/records/BoosterPlayerSettings.h"
#include "game/rules/Forward.h"
#include "game/windows/Forward.h"

namespace Game::UI {

// A booster that the player can take along into the next level.
class UIBoosterSlot final : public Engine::Component {
public:
    // None means owned but not selected. A click does something in None, Select and Buy; Lock and
    // Promo ignore it.
    enum class EState : int { Lock = 0, None = 1, Select = 2, Buy = 3, Promo = 4 };

    void Construct(Managers::BoosterManager::BoosterManager& boosterManager,
                   const Managers::BoosterManager::BoosterPromoHandler& promoHandler,
                   Managers::SaveManager::ISaveManager& saveManager, IUIIconLocator& iconLocator,
                   WindowManager& windowManager, Engine::SignalBus& signalBus);
    void Fields(Engine::FieldVisitor& visit) override;

    // Once, right after it was made.
    void SetBooster(Managers::BoosterManager::BoosterType type);
    void UpdateState();

    Managers::BoosterManager::BoosterType GetBoosterType() const { return _type; }
    EState GetState() const { return _state; }
    // Called when the player selects the booster; null takes it back.
    void SetCallback(std::function<void()> callback) { _callback = std::move(callback); }

private:
    Managers::BoosterManager::IBooster& GetBooster() const;
    EState FindState() const;
    void OnSelectClick();
    void ShowIcons();

    // These stay null until Construct fills them, and the slot does not own them.
    Managers::BoosterManager::BoosterManager* _boosterManager = nullptr;
    const Managers::BoosterManager::BoosterPromoHandler* _promoHandler = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    WindowManager* _windowManager = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    Managers::BoosterManager::BoosterType _type{};
    // Starting as Lock keeps clicks without effect until the first UpdateState.
    EState _state = EState::Lock;
    std::function<void()> _callback;

    Engine::Link<Engine::UiImage> _iconOn;
    Engine::Link<Engine::UiImage> _iconOff;
    Engine::Link<Engine::UiImage> _promo;
    Engine::Link<Engine::Object> _lock;
    Engine::Link<Engine::Object> _buy;
    // That it is selected.
    Engine::Link<Engine::Object> _arrow;
    Engine::Link<Engine::Object> _countBack;
    Engine::Link<Engine::Label> _count;
};

}  // namespace Game::UI
