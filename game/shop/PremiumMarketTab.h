#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/shop/EPremiumMarketType.h"

namespace Engine {
class Button;
}

namespace Game::UI {

// Opens a section of the shop. The tab of the open one is lit.
class PremiumMarketTab final : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& visit) override;

    EPremiumMarketType GetPremiumMarketType() const { return _type; }
    Engine::Button& GetButton() const { return *_button; }
    void Toggle(bool isOpen);

private:
    EPremiumMarketType _type{};
    Engine::Link<Engine::Object> _content;
    Engine::Link<Engine::Object> _activateBack;
    Engine::Link<Engine::Button> _button;
};

}  // namespace Game::UI
