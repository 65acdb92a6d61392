#include "tests/drive/LevelPlay.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <fstream>
#include <iterator>
#include <map>
#include <sstream>

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "game/core/flow/GameManager.h"
#include "game/level/IBuilding.h"
#include "game/level/IStateController.h"
#include "game/level/ITaskTarget.h"
#include "game/mapobjects/sources/RestoreableState.h"
#include "game/mapobjects/stocks/StorageStateController.h"
#include "game/mapobjects/stocks/TraderStateController.h"
#include "game/mapobjects/taps/ResourceTap.h"
#include "game/rules/goals/GoalManager.h"
#include "game/shared/DevModeSignals.h"

namespace Drive {

using namespace Game::Level;
using Game::Managers::GameManager::GameState;

namespace {

// Somebody looks, thinks and taps about so often.
constexpr int framesBetweenLooks = 12;
// Whoever waits so long for his next work takes the one after it.
constexpr int looksUntilStuck = 40;

bool IsSource(const Engine::Object& object, const Engine::Object& state) {
    using namespace Game::MapObjects;
    return state.Find<RestoreableState>() || object.Find<TraderStateController>() || object.Find<StorageStateController>();
}

std::vector<std::string> ReadWords(std::istream& stream) {
    std::string line;
    std::getline(stream, line);
    std::istringstream words(line);
    return {std::istream_iterator<std::string>(words), {}};
}

}  // namespace

Order Order::Read(const std::filesystem::path& file) {
    std::ifstream stream(file);
    if (!stream) throw std::runtime_error("Cannot read " + file.string() + ".");
    return Parse({std::istreambuf_iterator<char>(stream), {}});
}

Order Order::Parse(const std::string& text) {
    std::istringstream stream(text);
    Order order;
    order.works = ReadWords(stream);
    order.sources = ReadWords(stream);
    return order;
}

std::string Order::Text() const {
    return fmt::format("{}\n{}\n", fmt::join(works, " "), fmt::join(sources, " "));
}

// A map object and its sides.
struct LevelPlay::Thing {
    std::string name;
    IInteractableTarget* target;
    ITaskTarget* work;
    Engine::Object* state;
    // It gives again and again, or lies there to be picked up.
    bool isSource;
    bool isPickedUp;
    bool isBuilding;
    ResourceStacks gives;
};

LevelPlay::LevelPlay(Session& session, int level)
    : _session(session),
      _level([&]() -> Engine::Container& {
          const auto require = [](bool came, const char* what) {
              if (!came) throw std::runtime_error(std::string("There was no ") + what);
          };
          const auto isActive = [&](const char* name) { return [&session, name] { return session.Find(name) != nullptr; }; };
          require(session.StepUntil(isActive("PlayButton"), 60), "menu.");
          session.Step(120);
          session.Execute({"level", std::to_string(level)});
          session.Step(60);
          session.Tap("PlayButton");
          // The briefing, and before level 9 what it explains.
          session.Step(90);
          if (session.Find("Continue")) session.Tap("Continue");
          session.Step(60);
          session.Tap("Play");
          require(session.StepUntil(isActive("GameSceneContext"), 60), "level.");
          // It knows the game, and tutorials would take its taps.
          if (auto* tutorials = session.Find("Tutorials")) tutorials->SetActive(false);
          session.Step(300);
          const auto size = session.GetApplication().GetWindow().GetSize();
          session.Tap(Engine::Vec2(size.x / 2, size.y - 10));
          session.Step(2);
          return session.Find("GameSceneContext")->GetContainer();
      }()),
      _map(_level.Resolve<IInteractableManager>()),
      _stock(_level.Resolve<IResourceManager>()),
      _tasks(_level.Resolve<ITaskManager>()),
      _workers(_level.Resolve<IWorkerManager>()),
      _goals(_level.Resolve<Game::Managers::GoalManager::GoalManager>()) {}

std::vector<LevelPlay::Thing> LevelPlay::Things() const {
    std::vector<Thing> things;
    for (auto* target : _map.GetInteractableTargets()) {
        auto& object = target->GetObject();
        auto* controller = object.Find<IStateController>();
        auto* work = object.Find<ITaskTarget>();
        if (!controller || !work || !controller->GetCurrentState()) continue;
        auto& state = controller->GetCurrentState()->GetObject();
        const bool isPickedUp = object.Find<Game::MapObjects::ResourceTap>();
        auto* provider = object.Find<IResourceProvider>();
        things.push_back({object.Name(), target, work, &state,
                          IsSource(object, state) || isPickedUp, isPickedUp,
                          object.Find<IBuilding>() != nullptr,
                          provider ? provider->GetProvidedResources() : ResourceStacks()});
    }
    return things;
}

Order LevelPlay::Everything() const {
    Order order;
    for (auto& thing : Things()) {
        if (thing.isSource) {
            order.sources.push_back(thing.name);
            continue;
        }
        for (int i = 0; i < (thing.isBuilding ? 2 : 1); ++i) order.works.push_back(thing.name);
        if (thing.isBuilding) order.sources.push_back(thing.name);
    }
    return order;
}

bool LevelPlay::IsWon() const {
    return _goals.GetCurrentGoals().empty();
}

bool LevelPlay::IsOver() const {
    auto state = _level.Resolve<Game::Managers::GameManager::GameManager>().GetCurrentState();
    return state != GameState::Gameplay;
}

Outcome LevelPlay::Play(const Order& order, float longest) {
    _outcome = {};
    _works = order.works;
    int frames = 0, waits = 0;
    for (; frames < longest * 60 && !IsWon() && !IsOver(); ++frames) {
        if (frames % framesBetweenLooks == 0) {
            const int before = _outcome.taps;
            const auto works = _works.size();
            Act(order, waits > looksUntilStuck);
            waits = _works.size() != works || before != _outcome.taps ? 0 : waits + 1;
            frames += 2 * (_outcome.taps - before);
            CountIdle();
        }
        _session.Step(1);
    }
    _outcome.isWon = IsWon();
    _outcome.seconds = static_cast<float>(frames) / 60;
    _outcome.idle = static_cast<float>(_idle) / static_cast<float>(std::max(_counted, 1));
    return _outcome;
}

Outcome LevelPlay::Watch(float longest) {
    _outcome = {};
    auto& services = _session.GetApplication().Services();
    auto& clock = services.Resolve<Engine::Clock>();
    const double start = clock.Time();
    services.Resolve<Engine::World>().RootContainer().Signals().Fire(
        Game::DevModeCommandSignal{Game::DevModeCommandSignal::ECommand::Autoplay});
    while (clock.Time() - start < longest && !IsWon() && !IsOver()) {
        CountIdle();
        _session.Step(1);
    }
    _outcome.isWon = IsWon();
    _outcome.seconds = static_cast<float>(clock.Time() - start);
    _outcome.idle = static_cast<float>(_idle) / static_cast<float>(std::max(_counted, 1));
    return _outcome;
}

void LevelPlay::CountIdle() {
    for (auto* worker : _workers.GetAllWorkers()) {
        ++_counted;
        if (!IsBusy(worker->GetWorkerState())) ++_idle;
    }
}

bool LevelPlay::CanWork(const Thing& thing) const {
    return thing.target->IsInteractable() && thing.target->IsAvailable() && !_tasks.GetTaskForTarget(*thing.work) &&
           _workers.HasFreeWorkers(thing.work->GetWorkerType(), std::max(thing.work->GetWorkerCount(), 1));
}

bool LevelPlay::Tap(const Thing& thing) {
    const auto answer = _session.Tap(thing.state->Path());
    ++_outcome.taps;
    return !answer.contains("error");
}

void LevelPlay::Act(const Order& order, bool isStuck) {
    const auto things = Things();
    for (auto& thing : things) {
        if (thing.isPickedUp && thing.target->IsInteractable()) {
            Tap(thing);
            return;
        }
    }
    Begin(things, isStuck) || Gather(things, order.sources);
}

bool LevelPlay::Begin(const std::vector<Thing>& things, bool isStuck) {
    for (auto work = _works.begin(); work != _works.end();) {
        const auto thing = std::ranges::find(things, *work, &Thing::name);
        // Done for good.
        if (thing == things.end() || (!thing->target->IsInteractableOrWorking() && !thing->isSource)) {
            work = _works.erase(work);
            continue;
        }
        if (CanWork(*thing)) {
            const bool isBuilding = thing->isBuilding;
            if (!Tap(*thing)) ++_outcome.missed;
            if (isBuilding) _works.erase(work);
            return true;
        }
        // What lies beyond something closed waits for it; what is only too dear yet is saved for.
        const bool isClosed = !_tasks.CheckPathAvailable(*thing->work) || _tasks.GetTaskForTarget(*thing->work);
        if (!isClosed && !isStuck) return false;
        ++work;
    }
    return false;
}

bool LevelPlay::Gather(const std::vector<Thing>& things, const std::vector<std::string>& preferred) {
    std::map<EResourceType, int> missing;
    const auto rank = [&](const Thing& thing) {
        return std::ranges::find(preferred, thing.name) - preferred.begin();
    };
    std::vector<const Thing*> sources;
    for (auto& thing : things) {
        if (!thing.isSource || thing.gives.empty()) continue;
        if (_tasks.GetTaskForTarget(*thing.work)) {
            for (auto& stack : thing.gives) missing[stack.ResourceType] -= stack.ResourceCount;
        } else if (CanWork(thing)) {
            sources.push_back(&thing);
        }
    }
    std::ranges::sort(sources, {}, [&](auto* thing) { return rank(*thing); });
    for (auto& work : _works) {
        const auto thing = std::ranges::find(things, work, &Thing::name);
        if (thing == things.end() || _tasks.GetTaskForTarget(*thing->work)) continue;
        for (auto& stack : thing->work->GetRequireResourceStack()) missing[stack.ResourceType] += stack.ResourceCount;
        for (auto* source : sources) {
            const bool isNeeded = std::ranges::any_of(source->gives, [&](auto& stack) {
                return missing[stack.ResourceType] > _stock.GetResourceCount(stack.ResourceType);
            });
            if (!isNeeded) continue;
            if (!Tap(*source)) ++_outcome.missed;
            return true;
        }
    }
    if (sources.empty()) return false;
    if (!Tap(*sources.front())) ++_outcome.missed;
    return true;
}

}  // namespace Drive
