/*
 * Asks for a sprite whose key joins the configured name and the current language, and puts it on
 * the image of its own object. Localize runs on waking and again with each language change.
 * Construct has to come first, since both pointers are null until then.
 */
#include "game/hud/LocalizedPicture.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/UiImage.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/level/IUIIconLocator.h"

namespace Game::UI {

BRENNVALE_COMPONENT(LocalizedPicture, Engine::Component);

void LocalizedPicture::Construct(const Systems::LocalizationSystem& localizationSystem,
                                 IUIIconLocator& iconLocator, Engine::SignalBus& signalBus) {
    _localizationSystem = &localizationSystem;
    _iconLocator = &iconLocator;
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &LocalizedPicture::Localize);
}

void LocalizedPicture::Fields(Engine::FieldVisitor& visit) {
    visit("Picture", _picture);
}

void LocalizedPicture::Localize() {
    auto* image = GetObject().Find<Engine::UiImage>();
    // The callback holds a bare pointer to the image, so the request carries the token of this
    // component's lifetime.
    _iconLocator->GetIconToStringAsync(_picture + "_" + _localizationSystem->CurrentLocalization(),
                                       GetLifetime().GetToken(),
                                       [image](auto sprite) { image->SetSprite(std::move(sprite)); });
}

}  // namespace Game::UI
