#include "game/shop/PremiumMarketTab.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"

namespace Game::UI {

BRENNVALE_COMPONENT(PremiumMarketTab, Engine::Component);

void PremiumMarketTab::Fields(Engine::FieldVisitor& visit) {
    visit("Type", _type)("Content", _content)("ActivateBack", _activateBack)("Button", _button);
}

void PremiumMarketTab::Toggle(bool isOpen) {
    _content->SetActive(isOpen);
    _activateBack->SetActive(isOpen);
}

}  // namespace Game::UI
