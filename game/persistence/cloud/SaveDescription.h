#pragma once

#include "services/cloud/ICloudSavedGames.h"

namespace Engine {
class Clock;
}

namespace Game::Managers::SaveManager {

// What the cloud tells the player of a save that is made now. Its played time grows from save to save, for
// services that prefer the longest played.
Services::SavedGameUpdate DescribeSave(const Engine::Clock& clock);

}  // namespace Game::Managers::SaveManager
