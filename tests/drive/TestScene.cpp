/*
 * Brings the game's services up in an empty scene and drives levels there. The constructor
 * replaces the first scene, instantiates the root objects with the test's bindings and steps the
 * session until the first level pack is loaded. Play() then loads a level and starts it, while a
 * test that builds its own level calls Start() itself. Whatever needs time goes through Require(),
 * which steps the session until a condition holds.
 */
#include "tests/drive/TestScene.h"

#include <stdexcept>

#include "engine/assets/Archive.h"
#include "engine/assets/Assets.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/core/flow/SceneManager.h"
#include "game/persistence/packs/PackManager.h"
#include "tests/drive/TestInputManager.h"

namespace Drive {

using namespace Game::Managers;
using GameManager::GameState;

namespace {

// Of the game's first bundles, the one with the services of the whole run.
constexpr const char* rootBundle = "empty";
constexpr double longestLoad = 60;
// Where no level has anything.
constexpr Engine::Vec3 beside{1000, 1000, 0};

}  // namespace

TestScene::TestScene(Session& session, const std::function<void(Engine::Container&)>& install)
    : _session(session) {
    auto& services = session.GetApplication().Services();
    auto& world = services.Resolve<Engine::World>();
    auto& first = world.ActiveScene();
    auto& scene = world.CreateScene("InitTest");
    // The new scene becomes active before the first one is destroyed, so the world isn't left with
    // a destroyed scene as its active one.
    world.SetActiveScene(scene);
    world.DestroyScene(first);
    const auto content = services.Resolve<Engine::Assets>().LoadSceneNow(rootBundle);
    world.Instantiate(
        *content->objects,
        {.scene = &scene, .install = [&](Engine::Container& root) {
             // One finger serves both interfaces, so the game's input and the map's input see the
             // same pointer. The test's own bindings come after it.
             root.Bind<TestInputManager>().As<InputManager::IInputManager, Game::Level::IMapInput>();
             if (install) install(root);
         }});
    // What levels share comes with the first pack.
    auto& packs = Root().Resolve<PackManager::PackManager>();
    Require([&] { return packs.IsLoadedLevelPackForLevel(0); }, "level pack.");
}

Engine::Container& TestScene::Root() const {
    return _session.GetApplication().Services().Resolve<Engine::World>().RootContainer();
}

TestInputManager& TestScene::Finger() const {
    return Root().Resolve<TestInputManager>();
}

Json TestScene::Read(const std::string& name) const {
    const auto& folders = _session.GetApplication().Services().Resolve<Engine::AppFolders>();
    // Opens the bundle anew on each call. Read("Level") would parse its entry "Level.json".
    return Json::parse(Engine::Archive(folders.streamingAssets / rootBundle).Read(name + ".json"));
}

// `what` ends the message: "level." gives "There was no level."
void TestScene::Require(const std::function<bool()>& condition, const char* what) {
    if (!_session.StepUntil(condition, longestLoad))
        throw std::runtime_error(std::string("There was no ") + what);
}

Engine::Container& TestScene::Play(int level) {
    _session.Execute({"level", std::to_string(level)});
    Root().Resolve<SceneManager::SceneManager>().SwitchScene(
        Root().Resolve<LevelSettingsManager::LevelSettingsManager>().StartLevel());
    // Switching scenes takes frames. The level counts as there once its context object can be
    // found, and only then may Start() run.
    Require([&] { return _session.Find("GameSceneContext") != nullptr; }, "level.");
    Start();
    return _session.Find("GameSceneContext")->GetContainer();
}

void TestScene::Start() {
    auto& game = Root().Resolve<GameManager::GameManager>();
    game.ChangeState(GameState::PreGameplay);
    // The time waits for the first touch.
    Finger().Click(0.1f, beside);
    // The click is only a routine so far; the steps taken here let it run and reach the game.
    Require([&] { return game.GetCurrentState() == GameState::Gameplay; }, "beginning.");
}

// Six rounds make a second, so seconds = 2 allows at most 12. A player who has already finished
// gets no tick, and the last check also counts one who finishes in the final round.
bool TestScene::Watch(IGameSimulationController& player, double seconds) {
    // Somebody taps several times a second.
    for (int i = 0; i < seconds * 6 && !player.IsSimulationFinished(); ++i) {
        player.Tick();
        _session.Step(10);
    }
    return player.IsSimulationFinished();
}

}  // namespace Drive
