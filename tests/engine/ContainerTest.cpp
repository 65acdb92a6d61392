/*
 * Builds small object graphs in dependency containers and checks who gets what, in which order,
 * and what is said when a graph cannot be built. The types at file scope play the services; those
 * with hooks write to one shared string, so that a whole sequence of calls can be compared at
 * once. The usual order is to bind, inject, initialize and tick, with disposal when the container
 * ends. Child containers look to their parents for what they lack, but not the other way round.
 */
#include "engine/container/Container.h"

#include <gtest/gtest.h>

#include <stdexcept>
#include <string>

namespace {

using namespace Engine;

// Shared by the tests, so one that reads it must clear it first.
std::string events;

struct IStore {
    virtual ~IStore() = default;
    virtual int Value() const = 0;
};

// The letter is part of the type, so each one can be bound and resolved apart from the others.
template <char name>
struct Hooked : IInitializable, ITickable, IDisposable {
    Hooked() { events += std::string("new ") + name + ' '; }
    void Initialize() override { events += std::string("init ") + name + ' '; }
    void Tick() override { events += std::string("tick ") + name + ' '; }
    void Dispose() override { events += std::string("dispose ") + name + ' '; }
};

struct Store final : IStore {
    explicit Store(Named<int, "CountPack"> count) : count(*count) {}
    int Value() const override { return count; }
    int count;
};

struct Settings {
    float speed = 0;
    std::string text;
};

struct Manager {
    // One parameter for each way to ask: a reference must be found, a pointer may be null, a value
    // is copied, and All gathers every match. Lazy lets the manager refer to itself, as it is
    // resolved only when Get is called.
    Manager(IStore& store, Hooked<'x'>* absent, const Settings& settings, Lazy<Manager> self,
            SignalBus& signals, All<IStore> all)
        : store(store),
          absent(absent),
          settings(settings),
          self(self),
          signals(signals),
          all(std::move(all)) {}
    IStore& store;
    Hooked<'x'>* absent;
    Settings settings;
    Lazy<Manager> self;
    SignalBus& signals;
    All<IStore> all;
};

struct Product {
    // The two ints and the settings are handed to the factory and the manager comes from the
    // container. Given values of the same type are taken in order, so 12 is the number and 3 the
    // version.
    Product(int number, Manager& manager, int version, Settings* settings)
        : number(number), version(version), manager(manager), settings(settings) {}
    int number;
    int version;
    Manager& manager;
    Settings* settings;
};

TEST(Container, FindsDependenciesByTypeThroughTheParents) {
    Container root("root");
    root.BindValue(4).WithId("CountPack");
    root.BindValue(Settings{2.5f, "all"});
    // Stands beside the general settings and wins only for Manager, which therefore reads "one"
    // and not "all".
    root.BindValue(Settings{7, "one"}).WhenInjectedInto<Manager>();
    root.Bind<Store>().As<IStore>();
    Container scene("scene", &root);
    scene.Bind<Manager>();
    root.InjectAll();
    scene.InjectAll();

    auto& manager = scene.Resolve<Manager>();
    EXPECT_EQ(manager.store.Value(), 4);
    EXPECT_EQ(manager.absent, nullptr);
    EXPECT_EQ(manager.settings.text, "one");
    EXPECT_EQ(&manager.self.Get(), &manager);
    // Each container has signals of its own: the manager gets those of the scene it is bound in,
    // not those of the root.
    EXPECT_EQ(&manager.signals, &scene.Signals());
    EXPECT_EQ(manager.all.size(), 1u);
    EXPECT_EQ(root.TryResolve<Manager>(), nullptr);

    Settings given;
    auto product = Factory<Product, int, int, Settings*>(scene).Create(12, 3, &given);
    EXPECT_EQ(product->number, 12);
    EXPECT_EQ(product->version, 3);
    EXPECT_EQ(&product->manager, &manager);
    EXPECT_EQ(product->settings, &given);
}

TEST(Container, ValuesByIdMayBeMissing) {
    struct Consumer {
        // Asking for a pointer by id makes the value optional: the unbound "Range" comes out empty
        // instead of failing.
        Consumer(Named<int*, "Speed"> speed, Named<int*, "Range"> range) : speed(speed), range(range) {}
        Named<int*, "Speed"> speed;
        Named<int*, "Range"> range;
    };
    Container container("context");
    container.BindValue<int>(7).WithId("Speed");
    auto consumer = container.Create<Consumer>();
    ASSERT_TRUE(consumer->speed);
    EXPECT_EQ(*consumer->speed, 7);
    EXPECT_FALSE(consumer->range);
}

TEST(Container, ABindingForABaseClassReachesItsChildren) {
    struct Price {
        explicit Price(int& value) : value(value) {}
        int value;
    };
    struct ChestPrice final : Price {
        explicit ChestPrice(int& value) : Price(value) {}
    };
    struct Other {
        explicit Other(int& value) : value(value) {}
        int value;
    };
    Container container("context");
    container.BindValue<int>(1);
    container.BindValue<int>(2).WhenInjectedInto<Price>();
    EXPECT_EQ(container.Create<Price>()->value, 2);
    EXPECT_EQ(container.Create<ChestPrice>()->value, 2);
    EXPECT_EQ(container.Create<Other>()->value, 1);

    container.BindValue<int>(3).WhenInjectedInto<ChestPrice>();
    // Bindings for Price and for ChestPrice now both fit, and the one for the class itself beats
    // the one for its base.
    EXPECT_EQ(container.Create<ChestPrice>()->value, 3) << "the nearer class goes before";
}

struct OtherStore final : IStore {
    int Value() const override { return 9; }
};

TEST(Container, RebindingPutsOneInThePlaceOfOthers) {
    struct Shelf final : Hooked<'s'>, IStore {
        int Value() const override { return 1; }
    };
    events.clear();
    Container container("context");
    container.Bind<Shelf>().As<IStore>();
    // Known only by its interface, so after the rebinding below nothing leads to it any more.
    container.Bind<Hooked<'b'>>().OnlyAs<IInitializable>();
    container.BindValue(5).WithId("CountPack");
    container.BindValue(6).WithId("LengthPack");
    container.Rebind<OtherStore>().As<IStore>();
    container.Rebind<Hooked<'c'>>().OnlyAs<IInitializable>();
    // Rebinding goes by type and id together: "CountPack" changes to 7 while "LengthPack" keeps
    // its 6.
    container.Rebind<int>().WithId("CountPack").From([](auto&) { return std::make_unique<int>(7); });
    container.InjectAll();
    EXPECT_EQ(container.Resolve<IStore>().Value(), 9);
    EXPECT_EQ(container.ResolveAll<IStore>().size(), 1u);
    EXPECT_EQ(container.Resolve<Shelf>().Value(), 1) << "by its own name it is there still";
    EXPECT_EQ(container.Resolve<int>("CountPack"), 7);
    EXPECT_EQ(container.Resolve<int>("LengthPack"), 6);
    EXPECT_EQ(events, "new s new c ") << "what nobody can find is not made";
}

TEST(Container, RunsHooksInBindingOrderAndDisposesInReverse) {
    struct First final : Hooked<'a'> {
        // Needs something bound after it, so b is created before a although a comes first in the
        // binding order.
        explicit First(Hooked<'b'>&) {}
    };
    events.clear();
    {
        Container root("root");
        root.Bind<First>();
        root.Bind<Hooked<'b'>>();
        root.InjectAll();
        // Declared after its parent and so destroyed before it; its disposal comes first.
        Container child("child", &root);
        child.Bind<Hooked<'d'>>();
        child.InjectAll();
        root.InitializeAll();
        child.InitializeAll();
        // Ticking the root also ticks its children, after its own objects.
        root.Tick();
        // As the game adds its own to the engine's services.
        root.Bind<Hooked<'c'>>();
        // The container is already initialized, so a latecomer is initialized as soon as it is
        // made.
        root.Resolve<Hooked<'c'>>();
        child.SetTicking(false);
        root.Tick();
    }
    // Creation follows need (b, a), hooks follow the order of binding (a, b), and disposal runs
    // that order backwards (c, b, a). The second round of ticks lacks d because the child was
    // switched off.
    EXPECT_EQ(events,
              "new b new a new d init a init b init d tick a tick b tick d new c init c tick a tick b tick c "
              "dispose d dispose c dispose b dispose a ");
}

struct Farewell {};

struct Speaker final {
    explicit Speaker(SignalBus& signals) : signals(signals) {}
    // Fires while the container is freeing its objects, when no handler may be called any more.
    ~Speaker() { signals.Fire(Farewell{}); }
    SignalBus& signals;
};

struct Hears {
    virtual ~Hears() = default;
    void OnFarewell() { events += "heard "; }
};

struct Hearer final : IInitializable, Hears, IDisposable {
    explicit Hearer(SignalBus& signals) : signals(signals) {}
    // Subscribes with a base part that is not the first one, so the container must recognize the
    // owner by more than the address of the whole object.
    void Initialize() override { signals.Subscribe<Farewell>(static_cast<Hears*>(this), &Hears::OnFarewell); }
    // The subscription must still be alive here, which accounts for the single "heard ".
    void Dispose() override { signals.Fire(Farewell{}); }
    SignalBus& signals;
};

TEST(Container, EndsSubscriptionsAfterTheirOwnersDispose) {
    events.clear();
    {
        Container root("root");
        root.Signals().Declare<Farewell>();
        root.Bind<Speaker>();
        root.Bind<Hearer>();
        root.InjectAll();
        root.InitializeAll();
    }
    EXPECT_EQ(events, "heard ") << "by its own farewell, not by the one that comes when it is freed";
}

// Uses another one while it is being initialized itself.
struct Early final : IInitializable {
    explicit Early(Container& container) : container(container) {}
    void Initialize() override {
        container.Resolve<Hooked<'a'>>();
        container.Resolve<Hooked<'b'>>();
        events += "init early ";
    }
    Container& container;
};

TEST(Container, InitializesWhatIsCreatedMeanwhileAtOnceOrInItsTurn) {
    events.clear();
    Container root("root");
    root.Bind<Hooked<'a'>>();
    root.Bind<Early>();
    root.Bind<Hooked<'b'>>();
    root.Resolve<Early>();
    root.InitializeAll();
    // The turn of a has passed when Early asks for it, so it is initialized on the spot. The turn
    // of b is still to come, so it is only created, and initialized after Early.
    EXPECT_EQ(events, "new a init a new b init early init b ");
}

struct Left;
struct Right {
    explicit Right(Left& left) : left(left) {}
    Left& left;
};
struct Left {
    explicit Left(Right& right) : right(right) {}
    Right& right;
};

struct Component {
    Right* right = nullptr;
    void Construct(Right& r, Lazy<Right>) { right = &r; }
};
struct NeedsComponent {
    explicit NeedsComponent(Component& component) : component(component) {}
    Component& component;
};

TEST(Container, NamesWhatIsWrong) {
    Container root("level");
    root.Bind<Left>();
    root.Bind<Right>();
    try {
        root.InjectAll();
        // Reached only if nothing was thrown, which would mean that the circle went unnoticed.
        FAIL();
    } catch (const std::logic_error& error) {
        EXPECT_NE(std::string(error.what()).find("Left needs itself"), std::string::npos) << error.what();
    }
    try {
        root.Create<Manager>();
        FAIL();
    } catch (const std::logic_error& error) {
        // No store is bound at all, and the message must name the missing type with its namespace.
        EXPECT_NE(std::string(error.what()).find("::IStore, which "), std::string::npos) << error.what();
    }
}

struct ICircle {
    virtual ~ICircle() = default;
};
struct Helper {
    explicit Helper(ICircle& owner) : owner(owner) {}
    ICircle& owner;
};
struct Controller final : ICircle {
    Helper* helper = nullptr;
    // Takes the helper after construction, which is what opens the circle: the controller can
    // exist before its helper does.
    void Construct(Helper& h) { helper = &h; }
};

TEST(Container, WiresACircleThroughSomethingThatExistsBefore) {
    Controller controller;
    Container object("object");
    // The container hands out an object it did not make. The controller is declared before the
    // container and so outlives it.
    object.Bind<Controller>().As<ICircle>().FromExisting(
        [&](Container&) -> Controller& { return controller; });
    object.Bind<Helper>();
    object.InjectAll();
    // The helper already holds the controller as its owner; this call closes the circle from the
    // other side.
    object.Inject(controller, &Controller::Construct);
    EXPECT_EQ(&controller.helper->owner, &controller);
}

}  // namespace
