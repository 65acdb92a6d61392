/*
 * Builds a playable level and the map objects in it, and moves its time forward. The constructor
 * lays out the waypoints, declares the signals, binds the clan and enters Gameplay. The content
 * helpers put together JSON that goes through the same template parser as the worker prefab, and
 * MakeObject instantiates the result on a waypoint. Nothing moves until Run is called, which plays
 * the level frame by frame on a clock of its own.
 */
#include "tests/game/mapobjects/MapObjectTest.h"

#include <sstream>

#include "engine/app/Lifecycle.h"
#include "engine/render/RenderPipeline.h"
#include "game/shared/CountChangedSignals.h"
#include "game/shared/LogSystem.h"

namespace Game::MapObjects {

namespace {

// Reads pairs of count and type name, so "5 Food" gives one stack. An empty text gives none, and
// reading ends at the first pair that does not parse.
ResourceStacks ReadStacks(const std::string& text) {
    ResourceStacks stacks;
    std::istringstream words(text);
    ResourceStack stack;
    for (std::string type; words >> stack.ResourceCount >> type; stacks.push_back(stack)) {
        for (auto& entry : Engine::EnumNames<EResourceType>()) {
            if (entry.name == type) stack.ResourceType = entry.value;
        }
    }
    return stacks;
}

}  // namespace

MapObjectTest::MapObjectTest(const std::string& stock) {
    MakeRow(7);
    DeclareSignals();
    gameManager.Construct(gameStates, signals, saves.Saves(), {},
                          saves.container.Resolve<Systems::LogSystem>());
    engine.BindInstance<Engine::IAssetSource>(assets);
    engine.Bind<Engine::RenderPipeline>();
    // The key has to match the Prefab given to BindClan below, because assets are looked up by
    // that path.
    assets.all["Worker"] = Engine::ObjectTemplate::Parse(
        R"({"name": "Worker", "components": [{"type": "Context"}, {"type": "WorkerInstaller"}, {"type": "WorkerFacade"}],
            "children": [{"name": "View", "components": [{"type": "WorkerView"}]}]})",
        "Worker");
    BindClan(ReadStacks(stock), {{{"Type", "Worker"}, {"Prefab", "Worker"}}});
    // Fixtures derived from this one bind their fakes in their own constructors, which run after
    // this. Those bindings are met by objects that are made or resolved later.
    engine.InjectAll();
    engine.InitializeAll();
    ChangeState(GameState::Gameplay);
}

void MapObjectTest::DeclareSignals() {
    signals.Declare<Engine::BackgroundSignal>();
    signals.Declare<Managers::BonusManager::BonusCountChangedSignal>();
    signals.Declare<InputDownSignal>();
    signals.Declare<InputUpSignal>();
    signals.Declare<StartBonusSignal>();
    signals.Declare<StopBonusSignal>();
    signals.Declare<CancelBonusSignal>();
    signals.Declare<HammerBonusApplied>();
    signals.Declare<PostHammerBonusApplied>();
    signals.Declare<RestoreableStartRestoreSignal>();
    signals.Declare<RestoreableStopRestoreSignal>();
    signals.Declare<RestoreableTapStartSignal>();
    signals.Declare<RestoreableTapStopSignal>();
    signals.Declare<RestoreableTapSpeedChangedSignal>();
    signals.Declare<CooldownStartSignal>();
    signals.Declare<CooldownStopSignal>();
    signals.Declare<ResourcesSelectingSignal>();
    signals.Declare<ResourcesSelectedSignal>();
}

// ---- Content

MapObjectTest::Json MapObjectTest::Stacks(const std::string& text) {
    // Starts as an array, since a default Json is null and an empty text should give an empty
    // list.
    auto list = Json::array();
    std::istringstream words(text);
    int count = 0;
    for (std::string type; words >> count >> type;) {
        list.push_back({{"ResourceType", type}, {"ResourceCount", count}, {"EffectType", type}});
    }
    return list;
}

MapObjectTest::Json MapObjectTest::State(const std::string& type, const Json& balance, const Json& fields) {
    Json state{{"type", type}, {"BalanceSettings", {{"InteractionTime", 1}, {"WorkerCount", 1}}}};
    // Lays the changes over the defaults key by key: {"WorkerCount", 2} keeps the InteractionTime
    // of 1. A nested object is replaced as a whole, not merged.
    state["BalanceSettings"].update(balance);
    if (!fields.is_null()) state.update(fields);
    return state;
}

MapObjectTest::Json MapObjectTest::Cleared() {
    return {{"type", "BaseState"}, {"Interactable", false}, {"PathSettings", {{"Attached", false}}}};
}

StateController& MapObjectTest::MakeObject(char place, const std::string& controller,
                                           const std::vector<Json>& states, const Json& fields,
                                           const std::string& installer) {
    Json root{{"type", controller}};
    // Callers write {} for the fields when they only want to name an installer. That makes a null
    // Json, and update would throw on it.
    if (!fields.is_null()) root.update(fields);
    Json object{{"name", controller},
                {"components", {{{"type", "Context"}}, {{"type", installer}}, root}},
                {"children", Json::array()}};
    for (auto& state : states) {
        // What has looks chooses between them.
        auto looks = Json::array({{{"name", "Full"}}, {{"name", "Empty"}}, {{"name", "Half"}}});
        // The number of children so far gives the name, so the states become State0, State1 and so
        // on in the order of the list, which is also the order of their indices.
        object["children"].push_back({{"name", "State" + std::to_string(object["children"].size())},
                                      {"components", Json::array({state})},
                                      {"children", looks}});
    }
    auto content = Engine::ObjectTemplate::Parse(object.dump(), controller);
    // The controller has to derive from StateController; otherwise Find has nothing to return and
    // there is nothing to refer to.
    return *world.Instantiate(*content, {.position = PointAt(place).Position()}).Find<StateController>();
}

StateController& MapObjectTest::MakeHut(int workers) {
    // StartState is the number of workers, and the three states have the indices 0 to 2, so the
    // hut has a state for two workers at most.
    return MakeObject('A', "WorkerBuilding", {State("BaseState"), State("BaseState"), State("BaseState")},
                      {{"StartState", workers}});
}

// ---- Play

void MapObjectTest::Run(double seconds) {
    constexpr double frame = 0.02;
    // Adding a half rounds to the nearest frame, so an inexact division loses none: 0.1 seconds
    // are 5 frames and 9.9 are 495. Less than half a frame runs nothing.
    for (int i = 0; i < static_cast<int>(seconds / frame + 0.5); ++i) {
        // The clock goes first so that the whole frame sees the new time, and starts run before
        // the first tick or update of a new object. What was marked for destruction is removed
        // last, so it lasts until the frame is over.
        clock.Advance(frame);
        world.RunStarts();
        engine.Tick();
        world.RunUpdates();
        tweens.Update(frame);
        engine.LateTick();
        world.DestroyMarked();
    }
}

}  // namespace Game::MapObjects
