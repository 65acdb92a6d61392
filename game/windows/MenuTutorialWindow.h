#pragma once

#include <functional>
#include <string>

#include "engine/Forward.h"
#include "engine/base/Weak.h"
#include "engine/tween/Tween.h"
#include "game/core/Forward.h"
#include "game/persistence/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// Where the text stands, seen from the middle. They can be combined.
enum EAlign : int { Center = 1, Right = 2, Left = 4, Up = 8, Down = 16 };

struct MenuTutorialWindowParams {
    // The key of the text, under which the save also remembers that it was shown.
    std::string IdTutorial;
    // What it is about. It has to outlive the window's opening.
    Engine::RectTransform* Object = nullptr;
    // When the player taps the object; may be empty.
    std::function<void()> Callback;
    int Align = EAlign::Center;
    // Only a tap on the object leads on.
    bool WithoutOk = false;
};

// A lesson in the menu: the screen is dimmed but for one button, an arrow points there, and the chief says
// what it is for. A tap on it does what the button does.
class MenuTutorialWindow final : public StandardWindow {
public:
    using Params = MenuTutorialWindowParams;

    void Construct(MenuWindowManager& windowManager, const Engine::Screen& screen,
                   const Systems::LocalizationSystem& localizationSystem,
                   Managers::SaveManager::ISaveManager& saveManager);
    void Fields(Engine::FieldVisitor& visit) override;

    void SetParams(Params params) { _params = std::move(params); }
    void Show() override;
    void Hide() override;
    const Params& GetTutorialWindowParams() const { return _params; }

private:
    void OnOkClick();
    void OnCloseClick();
    void Arrive();
    Engine::Vec2 GetPosition(int align) const;
    void OnResizeScreen();
    Engine::Routine PlaceAgain();
    void PlaceHole();
    void PlaceArrow();

    const Engine::Screen* _screen = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    Engine::Link<Engine::Button> _closeButton;
    // Lies over the object.
    Engine::Link<Engine::Button> _okButton;
    Engine::Link<Engine::Label> _tutorialText;
    Engine::Link<Engine::Object> _arrow;
    Engine::Link<Engine::Object> _content;
    Engine::Link<Engine::UiImage> _back;

    Params _params;
    Engine::Tween _sequence;
};

}  // namespace Game::UI
