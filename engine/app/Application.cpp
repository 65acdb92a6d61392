/*
 * Holds the engine's services in one Parts object and moves them on frame by frame. The
 * constructor builds the services, binds them to the root container and then has them injected and
 * initialized. Run measures the time between frames and calls Step, Draw and Present in turn until
 * a QuitSignal has set hasQuit. Step handles what the platform reports, leaves early in the
 * background, and otherwise updates the services in a fixed order, so that later ones see what
 * earlier ones did in the same frame.
 */
#include "engine/app/Application.h"

#include <chrono>
#include <ctime>
#ifdef __GLIBC__
#include <malloc.h>
#endif

#include "engine/app/Lifecycle.h"
#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/async/AsyncOperation.h"
#include "engine/async/BackgroundWork.h"
#include "engine/async/RoutineRunner.h"
#include "engine/base/Random.h"
#include "engine/data/FolderLock.h"
#include "engine/data/Preferences.h"
#include "engine/net/Http.h"
#include "engine/net/Reachability.h"
#include "engine/physics/ColliderSpace.h"
#include "engine/platform/TouchTracker.h"
#include "engine/render/RenderPipeline.h"
#include "engine/render/Screen.h"
#include "engine/render/SpriteBatcher.h"
#include "engine/scene/World.h"
#include "engine/time/Clock.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/CanvasStack.h"
#include "engine/ui/UiInput.h"

namespace Engine {

// Half a page of an atlas: a few milliseconds.
static constexpr std::size_t uploadedBytesAFrame = 8 << 20;
// A level shows less.
static constexpr std::size_t pictureBytes = 72 << 20;
static constexpr Vec2 picturesMadeFor{1080, 1920};

// Members are built in the order of their declaration, whatever the initializer list says, and
// destroyed in reverse. A member therefore has to stand below those it is built from, as input
// does below canvases and screen. The lock on the data folder comes first: a folder that is taken
// ends the start before a window opens, and it is let go only after the preferences are gone.
struct Application::Parts {
    explicit Parts(const ApplicationSettings& settings)
        : dataLock(settings.folders.persistentData),
          window(settings.window),
          clock(settings.utcStart),
          audio(settings.audio),
          routines(clock),
          random(settings.seed),
          tweens(settings.seed),
          preferences(settings.folders.persistentData / "preferences"),
          screen{window.GetSize()},
          input(canvases, screen) {
        auto& signals = services.Signals();
        signals.Declare<BackgroundSignal>();
        signals.Declare<QuitSignal>();
        // Only sets a flag. Run looks at it between frames, so the frame in which the signal is
        // fired is still finished and drawn.
        signals.Subscribe<QuitSignal>(services.GetLifetime(), [this](const QuitSignal&) { hasQuit = true; });
        services.BindValue(settings.folders);
        services.BindInstance(window);
        services.BindInstance(events);
        services.BindInstance(clock);
        services.BindInstance(audio);
        services.BindInstance(http);
        services.BindInstance(reachability);
        services.BindInstance(operations);
        services.BindInstance(background);
        services.BindInstance(assets).As<IAssetSource>();
        services.BindInstance(random);
        services.BindInstance(routines);
        services.BindInstance(tweens);
        services.BindInstance(preferences);
        services.BindInstance(screen);
        services.BindInstance(programTouches);
        services.BindInstance(pipeline);
        services.BindInstance(canvases);
        services.BindInstance(input);
        services.BindInstance(colliders);
        services.BindInstance(world);
        services.BindInstance(scenes);
        // Comes after the bindings, so that a service can be given another one that was bound
        // below it.
        services.InjectAll();
        services.InitializeAll();
    }

    ~Parts() {
        // What still runs may reach into the scenes; those go next, and the root context last of them.
        routines.StopAll();
        tweens.DropAll();
    }

    FolderLock dataLock;
    Window window;
    // Of this frame, for whoever looks at fingers on the map.
    PlatformEvents events;
    // Of fingers that the program itself moves. They join the player's in the next frame.
    TouchTracker programTouches;
    Clock clock;
    AudioDevice audio;
    HttpClient http;
    ReachabilityMonitor reachability;
    AsyncOperations operations;
    BackgroundWork background;
    Assets assets{background, operations};
    RoutineRunner routines;
    Random random;
    TweenRunner tweens;
    Preferences preferences;
    Screen screen;
    SpriteBatcher batcher;
    RenderPipeline pipeline;
    CanvasStack canvases;
    UiInput input;
    ColliderSpace colliders;
    Container services{"engine"};
    World world{services};
    SceneLoader scenes{world, assets, operations, services.Signals()};
    bool isInBackground = false;
    bool hasQuit = false;
};

Application::Application(const ApplicationSettings& settings) : _parts(std::make_unique<Parts>(settings)) {
#ifdef __GLIBC__
    // Unpacked pictures go back to the system at once; by itself this library soon keeps blocks of their
    // size.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
#endif
    _parts->batcher.LimitMemory(pictureBytes);
    _parts->batcher.FitDetail(picturesMadeFor);
}

// Defined here because the header only declares Parts, and unique_ptr needs the whole type to
// delete it.
Application::~Application() = default;

Container& Application::Services() {
    return _parts->services;
}

Window& Application::GetWindow() {
    return _parts->window;
}

bool Application::HasQuit() const {
    return _parts->hasQuit;
}

// Wall clock time, which can jump when the device is set. Frame lengths are taken from RunningTime
// instead.
static double DeviceTime() {
    const auto since1970 = std::chrono::system_clock::now().time_since_epoch();
    return std::chrono::duration<double>(since1970).count();
}

// Seconds since some moment, also those for which the device slept where the system counts them.
static double RunningTime() {
#ifdef CLOCK_BOOTTIME
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
#else
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
#endif
}

void Application::Run() {
    // Set here and not in the constructor: whoever calls Step without Run gets no limit on uploads
    // from this class.
    _parts->batcher.LimitUploads(uploadedBytesAFrame, _parts->background);
    double last = RunningTime();
    while (!HasQuit()) {
        auto& events = _parts->window.PollEvents();
        const double now = RunningTime();
        // The device's clock may have been set.
        _parts->clock.SetUtc(DeviceTime() - (now - last));
        // The clock was just set to the moment of the last frame, and Step passes the span since
        // then. With last = 100, now = 100.5 and a device time of 5000.5, it is set to 5000 and
        // then passed 0.5.
        Step(now - last, events);
        last = now;
        Draw();
        _parts->window.Present();
    }
}

void Application::Step(double seconds, const PlatformEvents& events) {
    auto& p = *_parts;
    // Time passes in the background too, while BeginFrame below is reached only by frames that
    // really run.
    p.clock.Pass(seconds);
    // Taken one by one: if a single poll brings both the leaving and the return, both signals are
    // fired, and the last change decides whether this frame runs.
    for (auto change : events.lifecycle) {
        p.isInBackground = change == LifecycleChange::Background;
        p.audio.SetSuspended(p.isInBackground);
        p.services.Signals().Fire(BackgroundSignal{p.isInBackground});
    }
    if (events.graphicsLost) p.batcher.RestoreGraphics();
    // Stands before the early return, so that the application can also be ended from the
    // background.
    if (events.quitRequested) p.services.Signals().Fire(QuitSignal{});
    // A window without the focus may still be seen: what it shows has to fit it.
    if (p.isInBackground && !events.resized) return;

    p.clock.BeginFrame(seconds);
    // A copy, because the next line adds the program's own touches and the caller's events are
    // const. It is also the object that was bound to the container, so services that hold it see
    // the new frame.
    p.events = events;
    p.programTouches.TakeFrame(p.events.touches);
    p.http.Update();
    p.background.Update();
    p.scenes.Update();
    p.operations.Update();
    // Brought up to date before input and updates, and used again by Draw, so that a frame is laid
    // out and drawn for one size.
    p.screen.size = p.window.GetSize();
    p.input.Process(p.events);
    p.window.SetTextInput(p.input.WantsText());
    p.world.RunStarts();
    p.services.Tick();
    p.world.RunUpdates();
    p.routines.Step();
    p.tweens.Update(p.clock.DeltaTime());
    p.services.LateTick();
    p.world.RunLateUpdates();
    // Waits until the late updates are through, so that nothing is taken away while the hooks of
    // this frame still run, and comes before drawing.
    p.world.DestroyMarked();
    // Sound goes by unscaled time, tweens by scaled time.
    p.audio.Update(p.clock.UnscaledDeltaTime());
}

void Application::Draw() {
    auto& p = *_parts;
    if (!p.window.IsVisible()) return;
    p.batcher.Begin(p.screen.size, {0, 0, 0, 1});
    p.pipeline.Draw(p.batcher, p.screen.size);
    p.batcher.End();
}

}  // namespace Engine
