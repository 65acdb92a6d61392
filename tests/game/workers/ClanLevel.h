#pragma once

#include <nlohmann/json.hpp>

namespace Engine {
class Container;
}

namespace Game::Level {

// Binds what workers and their tasks need in a level. `workerPrefabs`: as the content lists them.
void InstallClan(Engine::Container& container,
                 const nlohmann::ordered_json& workerPrefabs = nlohmann::ordered_json::array());

}  // namespace Game::Level
