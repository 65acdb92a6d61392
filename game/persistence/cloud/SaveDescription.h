#pragma once

#include "engine/Forward.h"
#include "services/cloud/ICloudSavedGames.h"

namespace Game::Managers::SaveManager {

// What the cloud tells the player of a save that is made now. Its played time grows from save to save, for
// services that prefer the longest played.
Services::SavedGameUpdate DescribeSave(const Engine::Clock& clock);

}  // namespace Game::Managers::SaveManager
