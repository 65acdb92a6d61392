/*
 * Declares the button component of a single bonus and the states it can be in. Construct hands
 * over the services, SetBonus ties the slot to its bonus, and from then on UpdateState can be
 * called at any time to bring the display in line with the bonus. GetState returns what was last
 * shown, which may be older than the data behind it.
 */
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/Forward.h"
#include "game/level/BonusSignals.h"
#include "game/level/Forward.h"
#include "game/persistence/Forward.h"

namespace Game::Level {
class IFXBonusSlotManager;
}
namespace Game::Managers::BonusManager {
class BonusAviabilityHandler;
}

namespace Game::UI {

// The button of one bonus: a tap arms it, another one puts it back.
class UIBonusDisplaySlot final : public Engine::Component {
public:
    // None is the ready state, in which a click starts the bonus. Unaviability means that there is
    // stock but the availability check refuses it at the moment.
    enum class EState : int { Lock = 0, None = 1, Applying = 2, Buy = 3, Unaviability = 4 };

    void Construct(Engine::SignalBus& signalBus, const Managers::SaveManager::ISaveManager& saveManager,
                   const Managers::GameManager::GameManager& gameManager, IUIIconLocator& iconLocator,
                   const Managers::BonusManager::BonusAviabilityHandler& aviability,
                   Level::IFXBonusSlotManager* effects);
    void Fields(Engine::FieldVisitor& visit) override;

    // Once, right after it was made. The bonus lives as long as the game.
    void SetBonus(Managers::BonusManager::IBonus& bonus);
    // Both steps dereference _bonus, so this may run only after SetBonus.
    void UpdateState() { ShowState(FindState()); }
    Managers::BonusManager::BonusType GetBonusType() const;
    EState GetState() const { return _state; }

private:
    EState FindState() const;
    void ShowState(EState state);
    void OnSelectClick();

    Engine::SignalBus* _signalBus = nullptr;
    const Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Managers::GameManager::GameManager* _gameManager = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    const Managers::BonusManager::BonusAviabilityHandler* _aviability = nullptr;
    // May be null; ShowState then leaves the effects out.
    Level::IFXBonusSlotManager* _effects = nullptr;
    Managers::BonusManager::IBonus* _bonus = nullptr;
    // Lock until the first UpdateState; a click in this state starts nothing.
    EState _state = EState::Lock;

    Engine::Link<Engine::Button> _button;
    Engine::Link<Engine::UiImage> _iconOn;
    Engine::Link<Engine::UiImage> _iconOff;
    Engine::Link<Engine::UiImage> _iconActive;
    Engine::Link<Engine::Object> _lock;
    Engine::Link<Engine::Object> _buy;
    // With the number in it.
    Engine::Link<Engine::Object> _countContent;
    Engine::Link<Engine::Label> _count;
};

}  // namespace Game::UI
