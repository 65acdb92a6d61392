#pragma once

#include <vector>

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

enum class LoginResult : int { Success = 0, Error = 1 };

struct FacebookLoginResultParam {
    LoginResult Result{};
    // What OK does besides closing; may be empty.
    std::function<void()> OkCallback = {};
};

// What is shown after this outcome only.
struct LoginResultTarget {
    std::vector<Engine::Link<Engine::Object>> Objects;
    LoginResult Result{};

    void Fields(Engine::FieldVisitor& visit);
};

// Tells how the attempt to connect the player's account ended.
class FacebookLoginResultWindow final : public StandardWindow {
public:
    using Params = FacebookLoginResultParam;

    void Construct(MenuWindowManager& windowManager, const Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;
    void SetParams(Params params) { _param = std::move(params); }
    void Show() override;

private:
    void Localize();
    void OnExitClick();

    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    Params _param;
    std::vector<LoginResultTarget> _loginResults;
    Engine::Link<Engine::Button> _exitButton;
    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Label> _headerText;
    Engine::Link<Engine::Label> _errorText;
};

}  // namespace Game::UI
