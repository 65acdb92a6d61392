/*
 * Picks the clip name for a resource from the enum's own text, so renaming Food or Wood changes
 * the clip asked for.
 */
#include "game/core/audio/IAudioLoader.h"

#include "engine/fields/EnumNames.h"
#include "game/records/ResourceStack.h"

namespace Game::Managers::AudioManager {

std::string_view IAudioLoader::GetResourceClipName(Entities::EResourceType type) {
    using enum Entities::EResourceType;
    return type == Food || type == Wood ? Engine::EnumToText(type) : "Universal";
}

}  // namespace Game::Managers::AudioManager
