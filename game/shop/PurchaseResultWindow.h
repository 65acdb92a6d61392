#pragma once

#include <vector>

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

enum class PurchaseResult : int {
    NoConnect = 0,
    Cancel = 1,
    Success = 2,
    // The store did not take the money.
    Refused = 3,
    // The store has not answered yet.
    Pending = 4,
};

// Tells how a purchase for real money ended, or that it has not.
class PurchaseResultWindow final : public StandardWindow {
public:
    using Params = PurchaseResult;

    void Construct(WindowManager& windowManager, Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;
    void SetParams(Params result) { _result = result; }
    void Show() override;

private:
    // What pictures a result.
    struct Picture {
        PurchaseResult Result{};
        Engine::Link<Engine::Object> Image;
        void Fields(Engine::FieldVisitor& visit);
    };

    Systems::LocalizationSystem* _localizationSystem = nullptr;
    PurchaseResult _result{};
    Engine::Link<Engine::Label> _headerText;
    Engine::Link<Engine::Label> _messageText;
    Engine::Link<Engine::Button> _okButton;
    Engine::Link<Engine::Button> _cancelButton;
    std::vector<Picture> _images;
};

}  // namespace Game::UI
