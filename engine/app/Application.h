#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/audio/AudioDevice.h"
#include "engine/container/Container.h"
#include "engine/data/Files.h"
#include "engine/platform/Window.h"

namespace Engine {

struct ApplicationSettings {
    WindowSettings window;
    AppFolders folders;
    AudioOutputKind audio = AudioOutputKind::Speakers;
    // Seconds since 1970 at which the run begins.
    double utcStart = 0;
    // Of everything random, so that a run can be repeated.
    std::uint32_t seed = 1;
};

// The engine, put together and stepped. It owns the window and every service, offers the services to the root
// context through `Services`, and fixes the order of a frame:
//
//   platform and network events, outcomes of operations, input, `Start` hooks, container ticks, component
//   updates, routines, tweens, late ticks and updates, destruction, drawing.
//
// While the application is in the background no frames run. Whoever plays steps it: `Run` by the display's
// clock, a test by its own.
class Application final {
public:
    // Throws WindowError where no window can be opened, std::runtime_error while another application has the
    // folder of persistent data.
    explicit Application(const ApplicationSettings& settings);
    Application(const Application&) = delete;
    Application& operator=(const Application&) = delete;
    ~Application();

    Container& Services();
    Window& GetWindow();

    // Plays until the player leaves.
    void Run();
    // One frame, `seconds` after the last one.
    void Step(double seconds, const PlatformEvents& events);
    void Draw();
    bool HasQuit() const;

private:
    struct Parts;
    std::unique_ptr<Parts> _parts;
};

}  // namespace Engine
