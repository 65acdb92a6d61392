#pragma once

#include "engine/scene/Link.h"
#include "game/mapobjects/buttons/ButtonController.h"

namespace Game::MapObjects {

// Moved by buttons elsewhere on the map: one state on once as many presses have come as it has buttons.
// Without any it does so at once. An open gate still hides who has gone through it.
class SteeringStateController : public StateController, public IButtonListener {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;
    void Initialize() override;
    void OnInteractionFinished(int multiplier) override;
    bool IsAvailableBonus() const override { return false; }
    void OnPressed(IButton& button) override;

    using Buttons = std::vector<Engine::Link<ButtonController>>;
    const Buttons& GetButtons() const { return _buttons; }

protected:
    int CountButtons() const { return static_cast<int>(_buttons.size()); }
    int CountPressed() const { return _countPressedButton; }
    void SetCountPressed(int count) { _countPressedButton = count; }

private:
    Buttons _buttons;
    int _countPressedButton = 0;
};

// Open, which is its second state, for as long as a worker holds one of its buttons.
class ReturnSteeringStateController final : public SteeringStateController {
public:
    void OnPressed(IButton& button) override;
    void OnReleased(IButton& button) override;

private:
    void Switch(int state);
};

}  // namespace Game::MapObjects
