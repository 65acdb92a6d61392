/*
 * Names the fields of a language for the visitor and checks that its id is not empty.
 */
#include "game/core/localization/LocalizationAsset.h"

#include "engine/fields/AssetType.h"

namespace Game::Systems {

BRENNVALE_SETTINGS(LocalizationAsset);

void LocalizationAsset::Fields(Engine::FieldVisitor& visit) {
    visit("Id", Id)("Texts", Texts);
    visit.Check(!Id.empty(), "Id", "has to name the language");
}

}  // namespace Game::Systems
