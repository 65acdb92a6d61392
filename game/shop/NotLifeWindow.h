#pragma once

#include "game/shop/BuyLifeWindow.h"

namespace Game::UI {

// Comes when a level cannot be started for want of a life. As soon as there is one, the player can go on.
class NotLifeWindow final : public BuyLifeWindow {
public:
    struct Params {
        // Leads back to the level.
        std::function<void()> Play;
    };

    void Construct(WindowManager& windowManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void SetParams(Params params) { _currentParams = std::move(params); }
    void Show() override;

protected:
    std::string_view GetTextGroup() const override { return "notlife"; }
    void Localize() override;
    void OnLifesChanged(const Managers::LifesManager::LifesChangedSignal& signal) override;
    void OnTooFewCoins() override;

private:
    void ShowPlay(bool canPlay);
    void OnPlayClick();

    WindowManager* _windowManager = nullptr;
    Params _currentParams;
    Engine::Link<Engine::Button> _playButton;
    Engine::Link<Engine::Label> _playText;
};

}  // namespace Game::UI
