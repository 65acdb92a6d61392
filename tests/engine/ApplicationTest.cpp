/*
 * Drives a whole application by hand, frame by frame, and checks its clocks, its background
 * behaviour, its order of shutdown and its memory use. Small services write a word into a shared
 * string whenever they are called, so a test can compare the exact sequence. The fixture makes a
 * root context with Storage; Writer is added only by the test that needs a scene of its own.
 */
#include "engine/app/Application.h"

#include <gtest/gtest.h>

#include <string>

#include "engine/app/Lifecycle.h"
#include "engine/assets/ArchiveWriter.h"
#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/async/RoutineRunner.h"
#include "engine/render/Screen.h"
#include "engine/scene/Context.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"
#include "engine/time/Clock.h"
#include "tests/support/AllocationCount.h"
#include "tests/support/TemporaryFolder.h"

namespace ApplicationTest {

using namespace Engine;

std::string events;

struct Storage final : ITickable, IDisposable {
    void Tick() override { events += "tick "; }
    void Dispose() override { events += "save "; }
};

// Takes Storage although it keeps nothing of it: the dependency ties the scene's service to one of
// the root context. Its Dispose() tries to start another routine, which must not come to life
// during shutdown.
struct Writer final : IDisposable {
    Writer(Storage&, RoutineRunner& routines, Lifetime& life) : routines(routines), life(life) {
        routines.Start(Work(), life.GetToken());
    }
    static Routine Work() {
        struct Held {
            // The wait is far longer than any test here that starts it, so this runs when the
            // routine is cut off and its frame destroyed.
            ~Held() { events += "routine-over "; }
        } held;
        co_await Seconds(1000);
    }
    void Dispose() override {
        events += "write ";
        routines.Start(Work(), life.GetToken());
    }
    RoutineRunner& routines;
    Lifetime& life;
};

class RootInstaller final : public Installer {
public:
    void InstallBindings(Container& container) override { container.Bind<Storage>(); }
};
class RoomInstaller final : public Installer {
public:
    void InstallBindings(Container& container) override { container.Bind<Writer>(); }
};
// Lets the JSON of the tests name these installers as component types.
BRENNVALE_COMPONENT(RootInstaller, Installer);
BRENNVALE_COMPONENT(RoomInstaller, Installer);

class ApplicationFixture : public testing::Test {
protected:
    static constexpr double utcStart = 1000;

    void SetUp() override {
        const std::filesystem::path data = folder.Path();
        application = std::make_unique<Application>(ApplicationSettings{
            {"test", 90, 160, true}, {data, data, data}, AudioOutputKind::Silent, utcStart});
        Make(
            R"({"name": "Root", "components": [{"type": "Context", "scope": "Root"}, {"type": "RootInstaller"}]})");
        // The string outlives each test, and the application of the test before still wrote "save
        // " into it on its way out.
        events.clear();
    }

    template <class T>
    T& Get() {
        return application->Services().Resolve<T>();
    }
    void Make(const char* json) { Get<World>().Instantiate(*ObjectTemplate::Parse(json, "test")); }
    void Step(double seconds, std::vector<LifecycleChange> changes = {}) {
        PlatformEvents platform;
        platform.lifecycle = std::move(changes);
        application->Step(seconds, platform);
    }

    // Declared before the application, so it is destroyed after it and the files stay there until
    // the application has ended.
    TestSupport::TemporaryFolder folder;
    std::unique_ptr<Application> application;
};

TEST_F(ApplicationFixture, HasNoFramesInTheBackgroundButTimeGoesOn) {
    auto& clock = Get<Clock>();
    double utcOnReturn = 0;
    // Each signal overwrites the value, so the one compared at the end comes from the return.
    application->Services().Signals().Subscribe<BackgroundSignal>(
        application->Services().GetLifetime(), [&](const BackgroundSignal&) { utcOnReturn = clock.Utc(); });
    Step(0.25);
    Step(0.25, {LifecycleChange::Background});
    Step(3600);
    EXPECT_EQ(events, "tick ");
    EXPECT_EQ(clock.Time(), 0.25);

    // Game time counts only the two frames in the foreground: 0.25 + 0.25 = 0.5. Real time counts
    // all four steps: 0.25 + 0.25 + 3600 + 0.25 = 3600.75. These values are exact in binary, so
    // they can be compared for equality.
    Step(0.25, {LifecycleChange::Foreground});
    EXPECT_EQ(events, "tick tick ");
    EXPECT_EQ(clock.Time(), 0.5);
    EXPECT_EQ(clock.RealTime(), 3600.75);
    EXPECT_EQ(utcOnReturn, utcStart + 3600.75) << "those who hear of the return read the clock";
}

TEST_F(ApplicationFixture, FitsItsPictureToTheWindowAlsoInTheBackground) {
    Step(0.25, {LifecycleChange::Background});
    application->GetWindow().Resize(50, 60);
    PlatformEvents platform;
    // The application learns of the new size through this flag. The step has no lifecycle change,
    // so it still happens in the background.
    platform.resized = true;
    application->Step(0.25, platform);
    EXPECT_EQ(Get<Screen>().size, Vec2(50, 60));
}

TEST_F(ApplicationFixture, AStallIsNoHugeStep) {
    auto& clock = Get<Clock>();
    Step(10);
    // The game sees a shortened step, while real time takes the full ten seconds.
    EXPECT_LT(clock.DeltaTime(), 0.5);
    EXPECT_EQ(clock.RealTime(), 10);
}

TEST_F(ApplicationFixture, EndsRoutinesThenScenesThenTheRootContext) {
    Make(
        R"({"name": "Room", "components": [{"type": "Context", "scope": "Scene"}, {"type": "RoomInstaller"}]})");
    application.reset();
    // "routine-over" appears just once. Had the routine from Writer::Dispose() begun, its end
    // would add a second one.
    EXPECT_EQ(events, "routine-over write save ") << "nothing begins any more, and who saves comes last";
}

TEST_F(ApplicationFixture, MayBeLeftWhileASceneLoads) {
    ArchiveWriter archive;
    archive.Add("manifest.json",
                R"({"format": 1, "scenes": [{"path": "room.scene", "file": "room.json", "needs": []}]})");
    archive.Add("room.json", R"({"name": "Room"})");
    Files::Write(folder / "rooms", archive.Finish());
    Get<Assets>().OpenNow(folder / "rooms");
    // The scene is requested anew in each frame, and the application ends right after the third.
    // Three ticks and one "save " show that shutdown still runs in full.
    for (int frames = 0; frames < 3; ++frames) {
        Get<SceneLoader>().Load("room");
        Step(0.1);
    }
    application.reset();
    EXPECT_EQ(events, "tick tick tick save ");
}

TEST_F(ApplicationFixture, TakesNoMemoryInAQuietFrame) {
    // A few frames first, so that whatever is allocated once is there before the count.
    for (int i = 0; i < 3; ++i) Step(0);
    const PlatformEvents nothing;
    // Storage adds five characters per frame, 50 in the ten counted ones; without the reserve, the
    // log itself could allocate.
    events.reserve(1000);
    const std::size_t before = CountAllocations();
    for (int i = 0; i < 10; ++i) application->Step(0.1, nothing);
    EXPECT_EQ(CountAllocations(), before);
}

}  // namespace ApplicationTest
