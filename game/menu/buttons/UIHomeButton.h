#pragma once

#include "game/effects/rewards/IUIDisplayEffectProvider.h"
#include "game/menu/buttons/UITabButton.h"

namespace Game::UI {

// The first page's button. What is won and has no counter flies to it.
class UIHomeButton final : public UITabButton, public Effects::IUIDisplayEffectProvider {
public:
    void Start() override;

    Engine::Vec3 GetPosition() const override;
    void DropEffect() override;

private:
    IWindow& RegisterTab() override;
};

}  // namespace Game::UI
