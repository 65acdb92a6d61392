#pragma once

#include "game/menu/settings/FeedbackWindowParams.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// Asks whether the player wants to write to the makers of the game.
class FeedbackWindow final : public StandardWindow {
public:
    using Params = FeedbackWindowParams;

    void Construct(MenuWindowManager& windowManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void SetParams(Params params) { _params = std::move(params); }
    void Show() override;

private:
    void OnFeedbackClick();

    MenuWindowManager* _menuWindows = nullptr;
    FeedbackWindowParams _params;
    Engine::Link<Engine::Button> _feedbackButton;
    Engine::Link<Engine::Button> _closeButton;
    Engine::Link<Engine::Button> _laterButton;
};

}  // namespace Game::UI
