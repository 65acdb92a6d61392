#pragma once

#include "engine/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// What the cross of a dialog does.
enum class EDialogCancelAction : int { Yes = 0, No = 1 };

// Texts are shown as they are; actions may be missing.
struct GenericDialogWindowParam {
    std::function<void()> YesAction;
    std::function<void()> NoAction;
    std::string Header;
    std::string Description;
    std::string Yes;
    std::string No;
    EDialogCancelAction CancelAction = EDialogCancelAction::Yes;
};

// Asks the player yes or no. The answer's action runs before the dialog closes.
class GenericDialogWindow final : public StandardWindow {
public:
    void Construct(WindowManager& windowManager);
    void Fields(Engine::FieldVisitor& visit) override;
    using Params = GenericDialogWindowParam;
    void SetParams(Params params);

private:
    void Answer(std::function<void()> action);

    GenericDialogWindowParam _param;
    Engine::Link<Engine::Button> _yesButton;
    Engine::Link<Engine::Button> _noButton;
    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Label> _headerText;
    Engine::Link<Engine::Label> _descriptionText;
    Engine::Link<Engine::Label> _yesText;
    Engine::Link<Engine::Label> _noText;
};

}  // namespace Game::UI
