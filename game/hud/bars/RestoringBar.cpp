/*
 * Adds the icon of a resource to the bar. The sprite arrives by callback, so until then the icon
 * stays as it was, even on a bar taken from the pool.
 */
#include "game/hud/bars/RestoringBar.h"

#include "engine/fields/FieldVisitor.h"
#include "game/level/IUIIconLocator.h"

namespace Game::UI {

BRENNVALE_COMPONENT(RestoringBar, ProgressBar);

void RestoringBar::Fields(Engine::FieldVisitor& visit) {
    ProgressBar::Fields(visit);
    visit("Icon", _icon);
}

void RestoringBar::ShowResource(Entities::EResourceType type) {
    _iconLocator->GetResourceIconMiniAsync(type, GetLifetime().GetToken(), [this](Engine::SpritePtr sprite) {
        _icon->SetSprite(std::move(sprite));
    });
}

}  // namespace Game::UI
