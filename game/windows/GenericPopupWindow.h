#pragma once

#include "engine/Forward.h"
#include "engine/render/Sprite.h"
#include "game/records/EScreenType.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// Texts are shown as they are; picture and action may be missing.
struct GenericPopupWindowParams {
    std::string HeaderText;
    std::string MessageText;
    std::string OkText;
    Systems::AnalyticsSystem::EScreenType ScreenType{};
    Engine::SpritePtr Sprite;
    std::function<void()> OkCallback;
};

// Tells the player something, with a picture.
class GenericPopupWindow : public StandardWindow {
public:
    void Construct(WindowManager& windowManager);
    void Fields(Engine::FieldVisitor& visit) override;
    using Params = GenericPopupWindowParams;
    void SetParams(Params params) { _currentParams = std::move(params); }
    void Show() override;

private:
    void OnOkClick();

    GenericPopupWindowParams _currentParams;
    Engine::Link<Engine::Button> _exitButton;
    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Label> _exitText;
    Engine::Link<Engine::Label> _headerText;
    Engine::Link<Engine::Label> _errorText;
    Engine::Link<Engine::UiImage> _image;
};

// With room for more text.
class GenericPopupWindowBig final : public GenericPopupWindow {};

}  // namespace Game::UI
