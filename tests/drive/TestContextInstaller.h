#pragma once

#include <nlohmann/json.hpp>
#include <string>
#include <vector>

namespace Engine {
class Container;
}

namespace Drive {

// Gives a container of a test what the game itself would bind there.
class TestContextInstaller final {
public:
    // What the installers of `context` bind, an object as content describes it. A test leaves out those of
    // the types in `excluded` and binds its own instead.
    static void InstallContext(Engine::Container& container, const nlohmann::ordered_json& context,
                               const std::vector<std::string>& excluded = {});
    // Every level has these settings from now on: an asset of a bundle that is open. Before anything in the
    // container is made.
    static void RebindLevelSettingsTo(Engine::Container& container, const std::string& resourceName);
};

}  // namespace Drive
