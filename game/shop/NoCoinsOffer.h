#pragma once

#include "engine/base/Lifetime.h"
#include "engine/render/Sprite.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/windows/Forward.h"

namespace Game::UI {

// Tells the player that he has too few coins, and leads him to the shop.
class NoCoinsOffer final {
public:
    NoCoinsOffer(WindowManager& windowManager, IUIIconLocator& iconLocator,
                 Systems::LocalizationSystem& localizationSystem)
        : _windowManager(windowManager), _iconLocator(iconLocator), _localizationSystem(localizationSystem) {}

    void Show();

private:
    void ShowPopup(Engine::SpritePtr chief);
    void LeadToShop();

    WindowManager& _windowManager;
    IUIIconLocator& _iconLocator;
    Systems::LocalizationSystem& _localizationSystem;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::UI
