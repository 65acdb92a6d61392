#pragma once

#include "game/mapobjects/buttons/IButton.h"
#include "game/mapobjects/steps/ForwardStateController.h"

namespace Game::MapObjects {

// A button in the ground. Pressed, it goes one state on, and back to the first one if nobody accepts the
// press.
class ButtonController : public ForwardStateController, public IButton {
public:
    void OnInteractionFinished(int multiplier) override;
    void Return() override;
    void Complete() override { _isCompleted = true; }
    void Subscrube(IButtonListener& listener) override;

protected:
    void TellListeners(void (IButtonListener::*what)(IButton&));

private:
    std::vector<Engine::Weak<IButtonListener>> _listeners;
    // Somebody accepted the press.
    bool _isCompleted = false;
};

}  // namespace Game::MapObjects
