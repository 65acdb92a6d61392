/*
 * Checks how signals travel between linked buses: a bus uses the declaration found on itself or on
 * a parent above it, and subscribers below that declaration hear what is fired there. The
 * listeners note their calls in a string or a counter, which shows both who was called and in
 * which order. Further tests change subscriptions, parents and lifetimes between and during fires.
 */
#include "engine/signals/SignalBus.h"

#include <gtest/gtest.h>

#include <stdexcept>
#include <string>

#include "tests/support/LogLines.h"

namespace {

using Engine::Lifetime;
using Engine::SignalBus;

struct Stopped {
    int number = 0;
};
struct Cancelled : Stopped {};

struct Recorder {
    SignalBus* bus = nullptr;
    std::string heard;

    void OnStopped(const Stopped& signal) { heard += std::to_string(signal.number); }
    void OnAny() { heard += '*'; }
    // Leaves and joins again in the middle of a fire, which puts the listener at the end of the
    // list and out of the running fire.
    void OnResubscribe() {
        heard += 'r';
        bus->Unsubscribe<Stopped>(this, &Recorder::OnResubscribe);
        bus->Subscribe<Stopped>(this, &Recorder::OnResubscribe);
    }
    void OnRemoveOther() {
        heard += 'x';
        // The second fire calls this again when the other is already gone. Unsubscribe would throw
        // then, so the forgiving variant is needed.
        bus->TryUnsubscribe<Stopped>(this, &Recorder::OnAny);
    }
};

// Offers its lifetime through GetLifetime, so its subscription ends with that lifetime, without an
// Unsubscribe.
struct MortalListener {
    Lifetime life;
    int calls = 0;
    const Lifetime& GetLifetime() const { return life; }
    void OnStopped() { ++calls; }
};

TEST(SignalBus, AListenerThatThrowsStopsNobody) {
    TestSupport::LogLines log;
    SignalBus bus;
    bus.Declare<Stopped>();
    Lifetime life;
    Recorder last;
    bus.Subscribe<Stopped>(life, [](const Stopped&) { throw std::runtime_error("broken"); });
    bus.Subscribe<Stopped>(&last, &Recorder::OnStopped);
    EXPECT_NO_THROW(bus.Fire(Stopped{1}));
    EXPECT_EQ(last.heard, "1");
    // The log names the signal type and the text of the exception.
    EXPECT_EQ(log.CountOf("Stopped: broken"), 1);
}

TEST(SignalBus, HearsWhatIsDeclaredAboveItAfterAMove) {
    SignalBus scene, house(&scene), other;
    SignalBus item(&house);
    scene.Declare<Stopped>();
    house.Declare<int>();
    other.Declare<Stopped>();
    Recorder recorder;
    item.Subscribe<Stopped>(&recorder, &Recorder::OnStopped);
    item.Subscribe<int>(&recorder, &Recorder::OnAny);

    // Past the house, its int signal is no longer declared above the item, so firing it adds no
    // star. The subscription to Stopped still finds the scene.
    item.SetParent(&scene);
    house.Fire(1);
    scene.Fire(Stopped{1});
    EXPECT_EQ(recorder.heard, "1") << "the house's own signals stay there";

    item.SetParent(&other);
    scene.Fire(Stopped{2});
    other.Fire(Stopped{3});
    EXPECT_EQ(recorder.heard, "13");
    // The subscription itself has survived both moves and can still be taken back.
    EXPECT_TRUE(item.TryUnsubscribe<Stopped>(&recorder, &Recorder::OnStopped));
}

TEST(SignalBus, ReachesTheDeclaringContextAndMatchesTheExactType) {
    SignalBus root;
    SignalBus child(&root);
    root.Declare<Stopped>();
    root.Declare<Cancelled>();
    child.Declare<int>();
    Recorder above, below;
    root.Subscribe<Stopped>(&above, &Recorder::OnStopped);
    child.Subscribe<Stopped>(&below, &Recorder::OnStopped);

    child.Fire(Stopped{1});
    root.Fire(Stopped{2});
    // A derived signal is a type of its own: it would add a 0 to both strings if it also reached
    // the listeners of its base.
    root.Fire(Cancelled{});
    EXPECT_EQ(above.heard, "12");
    EXPECT_EQ(below.heard, "12");

    // The int signal is declared only on the child, and a search from the root does not go down.
    // Fire throws, while TryFire lets it pass.
    EXPECT_THROW(root.Fire(5), std::logic_error);
    root.TryFire(5);
}

TEST(SignalBus, StandsChangesDuringAFire) {
    SignalBus bus;
    bus.Declare<Stopped>();
    Recorder r{&bus, {}};
    bus.Subscribe<Stopped>(&r, &Recorder::OnResubscribe);
    bus.Subscribe<Stopped>(&r, &Recorder::OnRemoveOther);
    bus.Subscribe<Stopped>(&r, &Recorder::OnAny);

    bus.Fire(Stopped{});
    EXPECT_EQ(r.heard, "rx") << "removed during the fire, or added during it: not called";
    bus.Fire(Stopped{});
    // After the first fire the order is remover, then resubscriber, hence x before r.
    EXPECT_EQ(r.heard, "rxxr");
    EXPECT_FALSE(bus.TryUnsubscribe<Stopped>(&r, &Recorder::OnAny));
    EXPECT_THROW(bus.Unsubscribe<Stopped>(&r, &Recorder::OnAny), std::logic_error);
}

TEST(SignalBus, DropsSubscriptionsWithOwnerAndContext) {
    SignalBus root;
    root.Declare<Stopped>();
    MortalListener mortal;
    root.Subscribe<Stopped>(&mortal, &MortalListener::OnStopped);
    Recorder ofScene;
    int lambdaCalls = 0;
    Lifetime life;
    {
        SignalBus scene(&root);
        scene.Subscribe<Stopped>(&ofScene, &Recorder::OnAny);
        scene.Subscribe<Stopped>(life, [&](const Stopped&) { ++lambdaCalls; });
        // Reaches all three listeners. The two that subscribed through the scene go with it,
        // although the root declares the signal and the lambda's lifetime goes on.
        root.Fire(Stopped{});
    }
    mortal.life.End();
    root.Fire(Stopped{});
    EXPECT_EQ(mortal.calls, 1);
    EXPECT_EQ(ofScene.heard, "*");
    EXPECT_EQ(lambdaCalls, 1);
}

TEST(SignalBus, SurvivesTheEndOfItsContextInsideAHandler) {
    auto bus = std::make_unique<SignalBus>();
    bus->Declare<Stopped>();
    Lifetime life;
    int later = 0;
    // Destroys the bus while its Fire is still on the stack. Fire must come back without touching
    // the bus and without calling the second listener.
    bus->Subscribe<Stopped>(life, [&](const Stopped&) { bus.reset(); });
    bus->Subscribe<Stopped>(life, [&](const Stopped&) { ++later; });
    bus->Fire(Stopped{});
    EXPECT_EQ(later, 0);
}

}  // namespace
