#pragma once

#include <vector>

#include "engine/base/Listeners.h"
#include "engine/fields/Asset.h"
#include "engine/render/Sprite.h"
#include "engine/ui/NamedActions.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/UiComponent.h"

namespace Engine {

class Graphic;

// Can be tapped. Those who want to know are told in the order in which they asked; the actions of its content
// come first. It shows whether it is pressed or disabled by tinting or replacing its picture.
class Button final : public UiComponent, public IPointerHandler, public IClickHandler {
public:
    void Fields(FieldVisitor& visit) override;
    void Awake() override;
    void OnDisable() override;

    // The button's own flag; the groups round it have a say too.
    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable);

    // The number is for `RemoveListener`. Listeners may add and remove while they are called.
    int AddListener(const Lifetime::Token& owner, std::function<void()> listener);
    void RemoveListener(int id) { _clicked.Remove(id); }
    void RemoveAllListeners() { _clicked.RemoveAll(); }

    // As a tap does.
    void Click();

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;
    void OnPointerClick(const PointerEvent&) override { Click(); }

private:
    bool CanBeUsed() const;
    void Show();

    bool _isInteractable = true;
    bool _isPressed = false;
    // Its own graphic if the content names none.
    Link<Graphic> _graphic;
    Color _pressedTint{0.8f, 0.8f, 0.8f, 1};
    Color _disabledTint{0.6f, 0.6f, 0.6f, 0.8f};
    // Instead of a tint.
    Asset<Sprite> _pressedSprite;
    Asset<Sprite> _disabledSprite;
    std::vector<ActionCall> _actions;
    Listeners<> _clicked;
};

}  // namespace Engine
