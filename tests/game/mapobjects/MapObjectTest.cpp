#include "tests/game/mapobjects/MapObjectTest.h"

#include <sstream>

#include "engine/app/Lifecycle.h"
#include "engine/render/RenderPipeline.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/shared/CountChangedSignals.h"
#include "game/shared/LogSystem.h"
#include "tests/game/workers/ClanInstaller.h"

namespace Game::MapObjects {

namespace {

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
    saves.Start();
    DeclareSignals();
    gameManager.Construct(gameStates, signals, saves.Saves(), {},
                          saves.container.Resolve<Systems::LogSystem>());
    BindServices(stock);
    engine.InjectAll();
    engine.InitializeAll();
    ChangeState(GameState::Gameplay);
}

void MapObjectTest::DeclareSignals() {
    signals.Declare<Engine::BackgroundSignal>();
    signals.Declare<GameStateChangedSignal>();
    signals.Declare<GamePauseChangedSignal>();
    signals.Declare<Managers::AudioManager::AudioSettingsUpdatedSignal>();
    signals.Declare<Managers::BonusManager::BonusCountChangedSignal>();
    signals.Declare<ResourceChangedSignal>();
    signals.Declare<InputPreDownSignal>();
    signals.Declare<InputDownSignal>();
    signals.Declare<InputUpSignal>();
    signals.Declare<InputOverSignal>();
    signals.Declare<StartBonusSignal>();
    signals.Declare<StopBonusSignal>();
    signals.Declare<CancelBonusSignal>();
    signals.Declare<UpdateBonusSignal>();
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

void MapObjectTest::BindServices(const std::string& stock) {
    engine.BindInstance<Engine::IAssetSource>(assets);
    engine.Bind<Engine::RenderPipeline>();
    engine.BindInstance(clock);
    engine.BindInstance(world);
    engine.BindInstance(world.CreateObject("Level"));
    engine.BindInstance<IPathGraph>(*graph);
    engine.BindInstance(saves.Saves());
    engine.BindInstance(device);
    engine.BindInstance(tweens);
    engine.BindInstance(random);
    engine.BindInstance(colliders);
    engine.BindInstance(gameManager);
    engine.Bind<GamePauseManager>();
    engine.Signals().Declare<Managers::SaveManager::ProfileReplacedSignal>();
    engine.Bind<Managers::AudioManager::AudioSettings>();
    engine.Bind<Managers::AudioManager::AudioManager>();
    engine.Bind<Managers::AlignManager::AlignManager>();
    engine.BindValue(Managers::LevelSettingsManager::PlayedLevel());
    assets.all["Worker"] = Engine::ObjectTemplate::Parse(
        R"({"name": "Worker", "components": [{"type": "Context"}, {"type": "WorkerInstaller"}, {"type": "WorkerFacade"}],
            "children": [{"name": "View", "components": [{"type": "WorkerView"}]}]})",
        "Worker");
    engine.Bind<ResourceManager>().As<IResourceManager>().From([stock](Engine::Container& container) {
        return std::make_unique<ResourceManager>(container.Signals(), ReadStacks(stock));
    });
    InstallClan(engine, {{{"Type", "Worker"}, {"Prefab", "Worker"}}});
}

// ---- Content

MapObjectTest::Json MapObjectTest::Stacks(const std::string& text) {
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
    if (!fields.is_null()) root.update(fields);
    Json object{{"name", controller},
                {"components", {{{"type", "Context"}}, {{"type", installer}}, root}},
                {"children", Json::array()}};
    for (auto& state : states) {
        // What has looks chooses between them.
        auto looks = Json::array({{{"name", "Full"}}, {{"name", "Empty"}}, {{"name", "Half"}}});
        object["children"].push_back({{"name", "State" + std::to_string(object["children"].size())},
                                      {"components", Json::array({state})},
                                      {"children", looks}});
    }
    auto content = Engine::ObjectTemplate::Parse(object.dump(), controller);
    return *world.Instantiate(*content, {.position = PointAt(place).Position()}).Find<StateController>();
}

StateController& MapObjectTest::MakeHut(int workers) {
    return MakeObject('A', "WorkerBuilding", {State("BaseState"), State("BaseState"), State("BaseState")},
                      {{"StartState", workers}});
}

// ---- Play

void MapObjectTest::Run(double seconds) {
    constexpr double frame = 0.02;
    for (int i = 0; i < static_cast<int>(seconds / frame + 0.5); ++i) {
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
