#pragma once

#include <nlohmann/json.hpp>

namespace Engine {
class Container;
class World;
}  // namespace Engine

namespace Game::Level {

// Binds what workers and their tasks need in a level, by the installers of the game itself. The test binds
// the rest, its own in place of what it wants to see.
class TestContextInstaller final {
public:
    // `workerPrefabs`: as the content lists them.
    static void InstallContext(Engine::Container& container, Engine::World& world,
                               const nlohmann::ordered_json& workerPrefabs = nlohmann::ordered_json::array());
};

}  // namespace Game::Level
