#pragma once

#include <functional>
#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/app/Application.h"
#include "engine/platform/TouchTracker.h"
#include "game/start/LaunchOptions.h"

namespace Engine {
class Object;
}

namespace Drive {

class Gallery;

using Json = nlohmann::ordered_json;

struct SessionOptions {
    SessionOptions() { launch.isForDevelopers = true; }

    Game::LaunchOptions launch;
    // Seconds since 1970.
    double startTime = 1767225600;
    std::uint32_t seed = 1;
    double framesPerSecond = 60;
};

// The real game without a window, stepped by hand. The same options and commands give the same run: also the
// identifier of the device comes from the seed.
class Session final {
public:
    explicit Session(const SessionOptions& options);
    ~Session();

    // One command and its arguments; the answer has an "error" if it could not be done.
    Json Execute(const std::vector<std::string>& words);
    bool HasEnded() const;

    // ---- For tests in the same program
    void Step(int frames);
    // Steps until the condition holds; false if it does not within `seconds` of game time.
    bool StepUntil(const std::function<bool()>& condition, double seconds);
    void Press(Engine::Vec2 position, int finger = 0);
    void Move(Engine::Vec2 position, int finger = 0);
    void Release(int finger = 0);
    // Through whatever lies over it; the answer names what covers it.
    Json Tap(std::string_view nameOrPath);
    void Tap(Engine::Vec2 position);
    void SetInBackground(bool isInBackground);
    void Shoot(const std::string& file);
    // By path, or the first object of that name that is active; null if there is none.
    Engine::Object* Find(std::string_view nameOrPath) const;
    Engine::Application& GetApplication() { return *_application; }

private:
    struct Command;
    static const std::vector<Command>& Commands();

    void OpenWindow(const std::string& name, const std::vector<std::string>& texts);
    // Of the running game; empty while it starts.
    Engine::Container& Root() const;
    // Throw if that is not possible now.
    void SetLevel(int level);
    void Lose();
    Json Measure(int frames);
    Json Describe(Engine::Object& object, bool withChildren) const;
    Json DescribeFields(Engine::Object& object) const;
    // Throws std::invalid_argument if there is none.
    Engine::Object& Require(std::string_view nameOrPath) const;
    static Engine::Vec2 PlaceInWorld(Engine::Object& object);
    // In pixels with y up; none for what has no place on the screen.
    std::optional<Engine::Vec2> PlaceOnScreen(Engine::Object& object) const;

    const double _frameSeconds;
    // For the gallery.
    std::vector<std::filesystem::path> _contents;
    std::unique_ptr<Engine::Application> _application;
    std::unique_ptr<Gallery> _gallery;
    Engine::TouchTracker _touches;
    Engine::PlatformEvents _events;
    // Where each finger was last.
    std::map<int, Engine::Vec2> _fingers;
    bool _isInBackground = false;
};

}  // namespace Drive
