/*
 * Follows objects from their JSON template to their end and checks the order in which their hooks,
 * containers and signals take part. Most hooks add a word to the shared string events, and a test
 * compares the whole string, so a missing, doubled or misplaced call shows. WorldFixture joins an
 * engine container and a world, and its Frame runs the steps of one frame by hand. Destroying an
 * object marks it, and it goes when that frame ends; destroying a scene works at once.
 */
#include "engine/scene/World.h"

#include <gtest/gtest.h>

#include <string>

#include "engine/base/ContentError.h"
#include "engine/base/Log.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/fields/FieldWriter.h"
#include "engine/scene/Context.h"
#include "engine/scene/Link.h"
#include "engine/scene/ObjectTemplate.h"
#include "tests/support/LogLines.h"

namespace WorldTest {

using namespace Engine;

// Shared by all components below. SetUp empties it, and tests clear it again between steps so that
// each comparison covers one step.
std::string events;

struct Helper;

// The virtual base gives a class with both interfaces one ISceneEntity from them instead of two.
struct ITarget : virtual ISceneEntity {};
struct IBuilding : virtual ISceneEntity {};

// Wired in a circle with its helper, as map objects are.
class Controller : public Component, public ITarget, public IBuilding {
public:
    // Called with the Helper from the object's container, which in turn was made with this
    // controller as its ITarget. The pointer does not own the helper.
    void Construct(Helper& helper) {
        _helper = &helper;
        events += "construct ";
    }
    void Fields(FieldVisitor& visit) override { visit("speed", speed)("icon", icon)("colors", colors); }
    void Awake() override { events += "awake "; }
    void OnEnable() override { events += "enable "; }
    void Start() override { events += "start "; }
    void Update() override { events += "update "; }
    void OnDisable() override { events += "disable "; }
    void OnDestroy() override { events += "destroy "; }

    float speed = 1;
    // Written in content as a path from the component's object, such as "Body/Icon".
    Link<Object> icon;
    std::vector<Color> colors;
    Helper* _helper = nullptr;
};

class Chief final : public Controller {
public:
    // Hides the inherited Construct by name, yet both are expected to run, the base's first:
    // "construct then-derived".
    void Construct(SignalBus&) { events += "then-derived "; }
};

// Lives in the container, not on an object, and gets its calls through the three interfaces. It
// holds the target by reference, so it has to end before the controller does; the tests expect
// "dispose" before "destroy".
struct Helper final : IInitializable, ITickable, IDisposable {
    explicit Helper(ITarget& target) : target(target) {}
    void Initialize() override { events += "initialize "; }
    void Tick() override { events += "tick "; }
    void Dispose() override { events += "dispose "; }
    ITarget& target;
};

class HelperInstaller final : public Installer {
public:
    // The controller already exists as a component, so the container is told where to find it
    // instead of making one. The lookup result is used without a check: an object with this
    // installer needs a Controller or something derived from it.
    void InstallBindings(Container& container) override {
        container.Bind<Controller>().As<ITarget>().FromExisting(
            [this](Container&) -> Controller& { return *GetObject().Find<Controller>(); });
        container.Bind<Helper>();
    }
};

// The second argument names the direct base. Content refers to a component by the class name given
// first.
BRENNVALE_COMPONENT(Controller, Component);
BRENNVALE_COMPONENT(Chief, Controller);
BRENNVALE_COMPONENT(HelperInstaller, Installer);

// Icon sits at 1, 0, 0 in Body. The hut's scale of -2 makes that -2, 0, the turn by 90 degrees 0,
// -2, and the position 1, 2, 3 moves it to 1, 0, 3.
constexpr auto hut = R"({
    "name": "Hut", "position": [1, 2, 3], "rotation": 90, "scale": [-2, 1],
    "components": [
        {"type": "Context"}, {"type": "HelperInstaller"},
        {"type": "Chief", "speed": 2.5, "icon": "Body/Icon", "colors": ["#FF000080", [0, 1, 0, 1]]}],
    "children": [{"name": "Body", "children": [{"name": "Icon", "active": false, "position": [1, 0, 0]}]}]
})";

class WorldFixture : public testing::Test {
protected:
    void SetUp() override { events.clear(); }
    // Starts come before ticks and updates, so a component has started before its first update.
    // Marked objects go last, which is why they still tick and update in their final frame.
    void Frame() {
        world.RunStarts();
        engine.Tick();
        world.RunUpdates();
        world.RunLateUpdates();
        world.DestroyMarked();
    }

    // Declared before the world that refers to it, so it is destroyed after it.
    Container engine{"engine"};
    World world{engine};
};

TEST_F(WorldFixture, WiresATemplateBeforeTheCallReturnsAndEndsItWithTheFrame) {
    engine.InjectAll();
    engine.InitializeAll();
    auto& object = world.Instantiate(*ObjectTemplate::Parse(hut, "hut"));
    // Everything up to OnEnable has happened when Instantiate returns; Start waits for the frame.
    // The helper is initialized between Awake and OnEnable.
    EXPECT_EQ(events, "construct then-derived awake initialize enable ");

    auto* chief = object.Find<Chief>();
    EXPECT_EQ(chief->speed, 2.5f);
    EXPECT_EQ(chief->icon->Path(), "Hut/Body/Icon");
    // An alpha of 80 in hexadecimal is 128 / 255, a little over 0.5.
    EXPECT_NEAR(chief->colors[0].a, 0.5f, 0.01f);
    auto icon = chief->icon->GetTransform().Position();
    EXPECT_NEAR(icon.x, 1, 1e-5);
    EXPECT_NEAR(icon.y, 0, 1e-5);
    EXPECT_NEAR(icon.z, 3, 1e-5);

    // The middle frame adds nothing: while the object is inactive, its container's helper rests
    // too. Switching it on again enables it without a second Start.
    events.clear();
    Frame();
    object.SetActive(false);
    Frame();
    object.SetActive(true);
    Frame();
    EXPECT_EQ(events, "start tick update disable enable tick update ");

    events.clear();
    Weak<Object> weak(object);
    object.Destroy();
    EXPECT_TRUE(weak) << "readable until the end of the frame";
    Frame();
    EXPECT_FALSE(weak);
    EXPECT_EQ(events, "tick update disable dispose destroy ");
}

// A record with a field of each kind that scenes have.
struct TestClass {
    std::string myString;
    Link<Object> go;
    std::string go_id;
    Vec3 somePosition{0, 0, 0};
    Color color;
    std::vector<int> myArray{2, 43, 12};

    // The visitor returns something that can be called again, so fields can be chained or split
    // over statements. Reading and writing both go through this one list.
    void Fields(FieldVisitor& visit) {
        visit("myString", myString)("go", go)("go_id", go_id)("somePosition", somePosition);
        visit("color", color)("myArray", myArray);
    }
};

class Shelf final : public Component {
public:
    // The record has a Fields of its own, so it is read as a nested object under this name.
    void Fields(FieldVisitor& visit) override { visit("record", record); }
    TestClass record;
};
BRENNVALE_COMPONENT(Shelf, Component);

TEST_F(WorldFixture, ReadsWhatItWritesAndKeepsWhatIsLeftOut) {
    nlohmann::ordered_json fields{{"myString", "A \"quoted\" Höhle"},
                                  {"go", "Lamp"},
                                  {"go_id", "lamp-1"},
                                  {"somePosition", {1.5, -2, 0.25}},
                                  {"color", "#FF8000"}};
    // Captures fields by reference, so the second call reads what the writer has put there in
    // between. Each call makes a further Shelf, and the earlier one stays alive for the
    // comparisons.
    const auto make = [&]() -> TestClass& {
        const nlohmann::ordered_json content{{"name", "Shelf"},
                                             {"components", {{{"type", "Shelf"}, {"record", fields}}}},
                                             {"children", {{{"name", "Lamp"}}}}};
        return world.Instantiate(*ObjectTemplate::Parse(content.dump(), "shelf")).Find<Shelf>()->record;
    };
    auto& read = make();
    // The content has no "myArray", so the values from the member's initializer have to remain.
    EXPECT_EQ(read.myArray, (std::vector<int>{2, 43, 12}));
    EXPECT_EQ(read.go->Path(), "Shelf/Lamp");
    read.myArray = {7};

    // Closes the circle: the written record is read into a new object and has to give the same
    // values, quotation marks and the umlaut included. The one element must replace the three
    // initial ones.
    fields = FieldWriter::Write(read);
    auto& again = make();
    EXPECT_EQ(again.myString, read.myString);
    EXPECT_EQ(again.go->Path(), "Shelf/Lamp");
    EXPECT_EQ(again.go_id, "lamp-1");
    EXPECT_EQ(again.somePosition, Vec3(1.5f, -2, 0.25f));
    EXPECT_EQ(again.color, read.color);
    EXPECT_EQ(again.myArray, std::vector<int>{7}) << "in place of what was there, not behind it";
}

TEST_F(WorldFixture, KnowsOneObjectThroughItsInterfacesUntilItDies) {
    auto& object = world.Instantiate(*ObjectTemplate::Parse(hut, "hut"));
    auto& other = world.Instantiate(*ObjectTemplate::Parse(hut, "hut"));
    ITarget& seen = *object.Find<ITarget>();
    const Weak<ITarget> target(seen);
    const Weak<IBuilding> building(*object.Find<IBuilding>());
    // The two interfaces are different parts of one object and so have different addresses.
    // Comparing the pointers would call them different, which is what IsSameObject is for.
    EXPECT_NE(static_cast<const void*>(target.Get()), building.Get());
    EXPECT_TRUE(IsSameObject(target, building));
    EXPECT_TRUE(IsSameObject(building, seen));
    EXPECT_FALSE(IsSameObject(building, other.Find<ITarget>()));
    EXPECT_EQ(target->GetObject().Find<IBuilding>(), building.Get());

    object.Destroy();
    EXPECT_TRUE(IsSameObject(target, building)) << "readable until the end of the frame";
    world.DestroyMarked();
    EXPECT_FALSE(target);
    // Two references to something dead do not count as the same object, though both are empty.
    EXPECT_FALSE(IsSameObject(target, building));
}

// What a producer makes and lets go.
class Resource final : public Component {
public:
    // Nothing here unsubscribes. The subscription has to end with the component, as the single
    // "called" after dropped is gone shows.
    void Construct(SignalBus& signals) { signals.Subscribe<int>(this, &Resource::OnCalled); }
    void OnCalled() { events += "called "; }
};
BRENNVALE_COMPONENT(Resource, Component);

struct Ripening final : ITickable, IDisposable {
    void Tick() override { events += "ripen "; }
    void Dispose() override { events += "dispose "; }
};

class ResourceInstaller final : public Installer {
public:
    void InstallBindings(Container& container) override {
        container.Bind<Ripening>();
        // Adds the component while the installer is still at work, so the object gains a Resource
        // that its content does not name.
        GetObject().Add<Resource>();
    }
};
BRENNVALE_COMPONENT(ResourceInstaller, Installer);

TEST_F(WorldFixture, WhatMovesOutOfAnObjectOutlivesItWithItsContext) {
    // The signal is declared before the resources subscribe to it.
    engine.Signals().Declare<int>();
    engine.InjectAll();
    engine.InitializeAll();
    auto& producer = world.Instantiate(
        *ObjectTemplate::Parse(R"({"name": "Producer", "components": [{"type": "Context"}]})", "producer"));
    const auto resource = ObjectTemplate::Parse(
        R"({"name": "Resource", "components": [{"type": "Context"}, {"type": "ResourceInstaller"}]})",
        "resource");
    // Both start below the producer, each with a Context of its own. One then moves to the top of
    // the scene and the other is kept across scenes; neither may end with the producer or lose its
    // ticks and signals.
    auto& dropped = world.Instantiate(*resource, {.parent = &producer});
    auto& carried = world.Instantiate(*resource, {.parent = &producer});
    dropped.SetParent(nullptr);
    carried.KeepAcrossScenes();
    events.clear();
    producer.Destroy();
    Frame();
    engine.Signals().Fire(1);
    EXPECT_EQ(events, "ripen ripen called called ");

    events.clear();
    dropped.Destroy();
    Frame();
    engine.Signals().Fire(1);
    // Both tick once more, as dropped goes only when the frame ends. After its "dispose" the
    // signal reaches carried alone.
    EXPECT_EQ(events, "ripen ripen dispose called ");
}

class NeedsRipening final : public Component {
public:
    // Taken as a pointer, the dependency may be missing, and the flag tells whether it was there.
    void Construct(Ripening* ripening) { isGiven = ripening != nullptr; }
    bool isGiven = false;
};
BRENNVALE_COMPONENT(NeedsRipening, Component);

class LateInstaller final : public Installer {
public:
    void InstallBindings(Container& container) override {
        // Adds the component before the binding it needs. Injecting at once would find nothing, so
        // this passes only if injection waits until the installer has finished.
        GetObject().Add<NeedsRipening>();
        container.Bind<Ripening>();
    }
};
BRENNVALE_COMPONENT(LateInstaller, Installer);

TEST_F(WorldFixture, WhatAnInstallerAddsIsInjectedFromItsOwnContext) {
    auto& object = world.Instantiate(*ObjectTemplate::Parse(
        R"({"name": "A", "components": [{"type": "Context"}, {"type": "LateInstaller"}]})", "x"));
    EXPECT_TRUE(object.Find<NeedsRipening>()->isGiven);
}

TEST_F(WorldFixture, KeepsTheWorldPositionWhenTheParentChanges) {
    auto& a = world.CreateObject("a");
    auto& b = world.CreateObject("b");
    // With a at 3, 1 and scaled by -2, 2, keeping b at 5, 5 takes a local position of (5 - 3) / -2
    // = -1 and (5 - 1) / 2 = 2. Moving a to x = 4 then puts b at 4 + 2 = 6.
    a.GetTransform().SetLocalPosition({3, 1, 0});
    a.GetTransform().SetLocalScale({-2, 2});
    b.GetTransform().SetLocalPosition({5, 5, 1});
    b.SetParent(&a);
    EXPECT_EQ(b.GetTransform().Position(), Vec3(5, 5, 1));
    EXPECT_EQ(b.GetTransform().Scale(), Vec2(1, 1));
    a.GetTransform().SetPosition({4, 1, 0});
    EXPECT_EQ(b.GetTransform().Position(), Vec3(6, 5, 1));
    // A parent below its own child would close a circle.
    EXPECT_THROW(a.SetParent(&b), std::logic_error);
}

TEST_F(WorldFixture, NamesWhatIsWrongInContentAndMakesTheRest) {
    struct Case {
        const char* json;
        const char* message;
    };
    // A message gives the source, the path of the object and, for a wrong value, the field. A
    // mistake costs its own part alone: the object is still made and keeps its name.
    const Case cases[] = {
        {R"({"name": "A", "components": [{"type": "Nobody"}]})", "x: A: there is no component \"Nobody\""},
        {R"({"name": "A", "positon": [1]})", "x: A: there is no field \"positon\""},
        {R"({"name": "A", "children": [{"name": "B", "components": [{"type": "Context", "scope": "Big"}]}]})",
         "x: A/B Context.scope: has to be one of Object, Scene, Root"},
        {R"({"name": "A", "scale": "big"})", "x: A.scale: has to be a list of 2 numbers"},
    };
    std::vector<std::string> lines;
    // The sink writes into a local vector, so the earlier one has to be put back before the test
    // ends.
    auto before = Log::SetSink([&](Log::Channel, std::string_view line) { lines.emplace_back(line); });
    for (auto& c : cases) {
        lines.clear();
        EXPECT_EQ(world.Instantiate(*ObjectTemplate::Parse(c.json, "x")).Name(), "A");
        EXPECT_EQ(lines, std::vector<std::string>{c.message});
    }
    lines.clear();
    // The first child is empty so that each further one can begin with a comma. With 20,000
    // mistakes the log stops at mostContentErrors lines and the call throws, leaving no half-made
    // root in the scene.
    std::string flood = R"({"name": "A", "children": [{})";
    for (int i = 0; i < 20'000; ++i) flood += R"(,{"components": [{"type": "Nobody"}]})";
    const std::size_t roots = world.ActiveScene().Roots().size();
    EXPECT_THROW(world.Instantiate(*ObjectTemplate::Parse(flood + "]}", "x")), ContentError);
    EXPECT_EQ(lines.size(), mostContentErrors);
    EXPECT_EQ(world.ActiveScene().Roots().size(), roots);
    Log::SetSink(before);
    EXPECT_THROW(ObjectTemplate::Parse("{\"name\":", "x"), ContentError);
}

// Does something in the hook that its content names.
class SelfDestroyer final : public Component {
public:
    void Construct(SignalBus&) { In("Construct"); }
    void Fields(FieldVisitor& visit) override { visit("hook", _hook)("throws", _throws); }
    void Awake() override { In("Awake"); }
    void OnEnable() override { In("OnEnable"); }
    void Start() override { In("Start"); }
    void Update() override { In("Update"); }
    void LateUpdate() override { In("LateUpdate"); }
    void OnDisable() override { In("OnDisable"); }
    void OnDestroy() override {
        // Written before the hook acts, so that the end is recorded even when it throws.
        events += "destroy ";
        In("OnDestroy");
    }

private:
    // Destroys first and throws afterwards, so a throwing hook leaves an object that is already
    // marked. The fields have to be read before Construct, or that hook could not be chosen.
    void In(std::string_view hook) {
        if (hook != _hook) return;
        GetObject().Destroy();
        if (_throws) throw std::runtime_error("no");
    }
    std::string _hook;
    bool _throws = false;
};
BRENNVALE_COMPONENT(SelfDestroyer, Component);

TEST_F(WorldFixture, AnObjectMayDestroyItselfInEveryHookAndThrowInAFrame) {
    TestSupport::LogLines log;
    engine.InjectAll();
    engine.InitializeAll();
    int throwing = 0;
    for (std::string hook :
         {"Construct", "Awake", "OnEnable", "Start", "Update", "LateUpdate", "OnDisable", "OnDestroy"}) {
        const bool isBeingMade = hook == "Construct" || hook == "Awake" || hook == "OnEnable";
        for (const bool throws : {false, true}) {
            // While an object is being made, a throw may pass to the caller, so throwing is tried
            // with the five later hooks, which makes throwing 5 at the end.
            if (isBeingMade && throws) continue;
            SCOPED_TRACE(hook);
            throwing += throws;
            events.clear();
            const std::string json =
                R"({"name": "A", "components": [
                {"type": "SelfDestroyer", "hook": ")" +
                hook + R"(", "throws": )" + (throws ? "true" : "false") +
                R"(}, {"type": "SelfDestroyer"}], "children": [{"components": [{"type": "SelfDestroyer"}]}]})";
            Weak<Object> object(world.Instantiate(*ObjectTemplate::Parse(json, "x")));
            // These two hooks need a push from outside; the others are reached by Instantiate or
            // Frame.
            if (hook == "OnDisable") object->SetActive(false);
            if (hook == "OnDestroy") object->Destroy();
            Frame();
            EXPECT_FALSE(object);
            // Two components on A and one on its child: each ends exactly once, whichever hook
            // asked for it.
            EXPECT_EQ(events, "destroy destroy destroy ");
        }
    }
    EXPECT_EQ(log.CountOf("A WorldTest::SelfDestroyer: no"), throwing);
}

TEST_F(WorldFixture, AThrowingHookLeavesTheOthersActive) {
    engine.Signals().Declare<int>();
    TestSupport::LogLines log;
    auto& object = world.Instantiate(*ObjectTemplate::Parse(R"({"name": "A", "active": false,
        "components": [{"type": "SelfDestroyer", "hook": "OnEnable", "throws": true}, {"type": "Resource"}],
        "children": [{"name": "B"}]})",
                                                            "x"));
    // The first component throws in OnEnable. The component after it and the child must become
    // active all the same, and the error is logged once.
    object.SetActive(true);
    EXPECT_TRUE(object.Children()[0]->IsActive());
    EXPECT_TRUE(object.Find<Resource>()->IsActiveAndEnabled());
    EXPECT_EQ(log.CountOf("A WorldTest::SelfDestroyer: no"), 1);
}

TEST_F(WorldFixture, ASceneContextOutlivesThoseOfTheObjectsBesideIt) {
    // Left open inside the components of Level, so that the test can close it as it is or add a
    // failing component first.
    const std::string scene = R"([
        {"name": "Hut", "components": [{"type": "Context"}, {"type": "HelperInstaller"}, {"type": "Controller"}]},
        {"name": "Level", "components": [{"type": "Context", "scope": "Scene"})";
    auto& built = world.BuildScene(*ObjectTemplate::Parse(scene + "]}]", "x"), "level", "");
    auto& ofScene = built.GetContainer();
    // Hut comes before Level in the list, yet its container has to hang below the scene's.
    EXPECT_EQ(built.FindObject("Hut")->GetContainer().Parent(), &ofScene);
    events.clear();
    world.DestroyScene(built);
    EXPECT_EQ(events, "disable dispose destroy ");

    // Something that is made while its scene goes, goes too.
    Scene& left = world.CreateScene("left");
    // The callback runs while the scene is ending and puts a new object into it. The one "destroy"
    // comes from that object, so the scene has to look again for newcomers before it is gone.
    auto& last = world.CreateObject("last", nullptr, &left);
    auto hook =
        last.GetLifetime().OnEnd([&] { world.CreateObject("late", nullptr, &left).Add<SelfDestroyer>(); });
    events.clear();
    world.DestroyScene(left);
    EXPECT_EQ(events, "destroy ");

    events.clear();
    const std::string failing =
        scene + R"(, {"type": "SelfDestroyer", "hook": "Construct", "throws": true}]}])";
    // The exception comes out of BuildScene, and the scene must not stay behind under its name.
    // Hut was constructed but did not awake, so neither its controller nor its helper gets a
    // closing call.
    EXPECT_THROW(world.BuildScene(*ObjectTemplate::Parse(failing, "x"), "level", ""), std::runtime_error);
    EXPECT_EQ(world.FindScene("level"), nullptr);
    EXPECT_EQ(events, "construct ") << "what never awoke has nothing to end";
}

}  // namespace WorldTest
