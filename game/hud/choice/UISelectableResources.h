/*
 * Declares the popup for choosing a resource and the button it is made of, both taken from pools.
 * A button knows only its type and a callback, while the popup knows the choice and owns the
 * pairing of spawned and returned buttons. Since the objects are reused, whatever Show or Spawned
 * adds has to be removed in Despawned.
 */
#pragma once

#include <vector>

#include "engine/scene/Pool.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiImage.h"
#include "game/level/Bars.h"
#include "game/level/Forward.h"
#include "game/level/Input.h"

namespace Game::UI {

// One of the resources that can be chosen.
class UISelectableResourcesButton final : public Engine::Component {
public:
    using Pool = Engine::Pool<UISelectableResourcesButton>;

    void Construct(IUIIconLocator& iconLocator) { _iconLocator = &iconLocator; }
    void Fields(Engine::FieldVisitor& visit) override { visit("Icon", _icon)("Button", _button); }
    void Show(Level::EResourceType type, std::function<void(Level::EResourceType)> choose);
    // Show adds a listener on each use; left in place, it could call the callback of an earlier
    // popup when the button is reused.
    void Despawned() { _button->RemoveAllListeners(); }

private:
    IUIIconLocator* _iconLocator = nullptr;
    Engine::Link<Engine::UiImage> _icon;
    Engine::Link<Engine::Button> _button;
};

// The choice over a map object that yields one resource or another. The map cannot be touched meanwhile; a
// tap beside it cancels.
class UISelectableResources final : public Engine::Component, public Level::IUIElement {
public:
    using Pool = Engine::Pool<UISelectableResources, Level::IResourceChoice*>;

    void Construct(Engine::SignalBus& signalBus, UISelectableResourcesButton::Pool& buttons);
    void Fields(Engine::FieldVisitor& visit) override { visit("Buttons", _buttons)("Cancel", _cancel); }
    void Spawned(Level::IResourceChoice* choice);
    void Despawned();
    // Follows the active flag of the object, so there is no separate flag to keep in step.
    bool IsShowing() const override { return GetObject().IsActive(); }

private:
    void PlayClick() const;

    Engine::SignalBus* _signalBus = nullptr;
    UISelectableResourcesButton::Pool* _buttonPool = nullptr;
    Engine::Link<Engine::Object> _buttons;
    Engine::Link<Engine::Button> _cancel;
    // The buttons borrowed from _buttonPool for the current choice; emptied when they go back.
    std::vector<UISelectableResourcesButton*> _shown;
};

}  // namespace Game::UI
