#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/shop/EPremiumMarketType.h"

namespace Game::UI {

// Opens a section of the shop. The tab of the open one is lit.
class PremiumMarketTab : public Engine::Component {
public:
    void Construct(Engine::TweenRunner& tweens) { _tweens = &tweens; }
    void Fields(Engine::FieldVisitor& visit) override;

    EPremiumMarketType GetPremiumMarketType() const { return _type; }
    Engine::Button& GetButton() const { return *_button; }
    void Toggle(bool isOpen);

protected:
    // Shows which tab is open: it stands lower than the others.
    virtual void Activate(bool isOpen);

    Engine::TweenRunner& GetTweens() const { return *_tweens; }
    Engine::Object& GetActivateBack() const { return *_activateBack; }

private:
    Engine::TweenRunner* _tweens = nullptr;
    EPremiumMarketType _type{};
    Engine::Link<Engine::Object> _content;
    Engine::Link<Engine::Object> _activateBack;
    Engine::Link<Engine::Button> _button;
};

}  // namespace Game::UI
