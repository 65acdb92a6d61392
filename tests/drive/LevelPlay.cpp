/*
 * Takes a session through the menus into a level and plays it there by a written order, or watches
 * while somebody else plays. Play looks at the map every few frames, makes a fresh list of things,
 * and tries one kind of action after another until one succeeds: what is urgent, what lies about,
 * the works in their order, then the resources that those works lack. Begin uses up the list of
 * works, and Gather reads what is left of it. Taps, misses and idle workers add up in members that
 * End turns into the outcome; a second play would go on counting from the first.
 */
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
#include "game/core/flow/LevelSettingsManager.h"
#include "game/devtools/BotFinger.h"
#include "game/hud/bonuses/UIBonusDisplay.h"
#include "game/hud/choice/UISelectableResources.h"
#include "game/level/IBuilding.h"
#include "game/level/ILevelTime.h"
#include "game/level/IResourceManager.h"
#include "game/level/IStateController.h"
#include "game/level/ITaskTarget.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/level/Victory.h"
#include "game/mapobjects/buildings/DinosaurHungryBuilding.h"
#include "game/mapobjects/buildings/SwitchingBuilding.h"
#include "game/mapobjects/buttons/ClampedButtonController.h"
#include "game/mapobjects/buttons/RuneStonesController.h"
#include "game/mapobjects/droppable/DroppableStateController.h"
#include "game/mapobjects/served/SelectStateController.h"
#include "game/mapobjects/sources/ProducingProviderState.h"
#include "game/mapobjects/sources/RestoreableState.h"
#include "game/mapobjects/sources/SwitchRestoreableState.h"
#include "game/mapobjects/stocks/StorageStateController.h"
#include "game/mapobjects/stocks/TraderStateController.h"
#include "game/mapobjects/taps/ManyInteractState.h"
#include "game/mapobjects/taps/MeteorStateController.h"
#include "game/mapobjects/taps/ResourceTap.h"
#include "game/mapobjects/taps/ResourceTapProviderState.h"
#include "game/mapobjects/taps/TapableState.h"
#include "game/persistence/packs/ILevelSettingsProvider.h"
#include "game/rules/goals/GoalManager.h"
#include "game/rules/goals/Goals.h"
#include "game/shared/DevModeSignals.h"
#include "game/shared/GameVersion.h"
#include "game/tutorials/overlay/TutorialBonus.h"
#include "game/windows/SceneWindowManagers.h"

namespace Drive {

using namespace Game::Level;
using namespace Game::MapObjects;
using Game::Managers::GameManager::GameState;

namespace {

// A person looks, thinks and gives an order about once a second. What needs no thought goes quickly.
constexpr int framesBetweenOrders = 60;
// framesBetweenOrders has to stay a multiple of this, because Play checks for orders only on
// frames on which it looks at all.
constexpr int framesBetweenTaps = 12;
// Whoever looks so often in vain for his next work takes the one after it.
constexpr int looksUntilStuck = 8;

// Some sources are known by the object itself, others only by the state that it is in now, so the
// answer can change from one look to the next.
bool IsSource(const Engine::Object& object, const Engine::Object& state) {
    return state.Find<RestoreableState>() || object.Find<TraderStateController>() ||
           object.Find<StorageStateController>() || object.Find<SelectStateController>() ||
           state.Find<ResourceIncreamentProviderState>();
}

// A meteor that is still in the sky.
bool HasStillToLand(const Engine::Object& object, const IInteractableTarget& target) {
    auto* meteor = object.Find<MeteorStateController>();
    return meteor && !target.IsInteractable() && meteor->GetStates().front() == meteor->GetCurrentState();
}

// Who works there stays until he is called away.
bool KeepsWorkers(const Engine::Object& object, const Engine::Object& state) {
    return object.Find<DroppableProducingBuilding>() || state.Find<ProducingProviderState>();
}

// Null unless the slot is there and in the state None. TapControl takes the null as a tap that
// failed.
const Engine::Object* FindHammer(const Engine::Object& level) {
    auto* display = level.FindInChildren<Game::UI::UIBonusDisplay>(false);
    auto* slot = display ? display->GetBonusSlot(BonusType::MultifunctionalHammer) : nullptr;
    return slot && slot->GetState() == Game::UI::UIBonusDisplaySlot::EState::None ? &slot->GetObject()
                                                                                  : nullptr;
}

// Some work is begun by one and shared by those who follow.
int CrewOf(const ITaskTarget& work) {
    // Never less than one, even if the work names no count. Work that isn't begun by all at once
    // needs just the first one to start.
    return work.IsAllWorkersAtOnce() ? std::max(work.GetWorkerCount(), 1) : 1;
}

// Splits at any white space, so a name with a blank in it would become two words. An empty or
// absent line gives an empty list.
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

// The first line holds the works in their order, the second the preferred sources; further lines
// are ignored. "House !Rock -Button" means: work on House, use the hammer on Rock, call the worker
// away from Button.
Order Order::Parse(const std::string& text) {
    std::istringstream stream(text);
    Order order;
    order.works = ReadWords(stream);
    order.sources = ReadWords(stream);
    return order;
}

// The same two lines that Parse reads, so an order survives being written and read again.
std::string Order::Text() const {
    return fmt::format("{}\n{}\n", fmt::join(works, " "), fmt::join(sources, " "));
}

// A map object and its sides.
struct LevelPlay::Thing {
    // Orders refer to things by this name. If several share it, the first in the list is the one
    // that is found.
    std::string name;
    // Neither this nor the work is ever null, since Look leaves out objects that lack one of them.
    IInteractableTarget* target;
    ITaskTarget* work;
    // The object of the state at the time of the look. A tap can change the state, so the list is
    // made anew for each look.
    const Engine::Object* state;
    // It gives again and again.
    bool isSource;
    // A tap is enough.
    bool isTapped;
    bool isBuilding;
    // It is ordered once for each time that it is wanted; other things go on to their last stage.
    bool isOrderedOnce;
    // This and hungryHome are null for everything that isn't of that kind.
    ClampedButtonController* button;
    DinosaurHungryBuilding* hungryHome;
    // Who works there stays until he is called away.
    bool keepsWorkers;
    // It is not there yet.
    bool isComing;
    // Empty for whatever provides no resources.
    ResourceStacks gives;
};

// The way through the menus runs inside the initializer of _level, because the members after it
// are resolved from the container of the scene that only exists then. _level has to be declared
// before them.
LevelPlay::LevelPlay(Session& session, int level)
    : _session(session),
      _level([&]() -> Engine::Container& {
          const auto require = [](bool came, const char* what) {
              if (!came) throw std::runtime_error(std::string("There was no ") + what);
          };
          const auto isActive = [&](const char* name) {
              return [&session, name] { return session.Find(name) != nullptr; };
          };
          require(session.StepUntil(isActive("PlayButton"), 60), "menu.");
          session.Step(120);
          // The level has to be chosen before the button is tapped that opens it.
          session.Execute({"level", std::to_string(level)});
          session.Step(60);
          session.Tap("PlayButton");
          // The briefing, and before level 9 what it explains.
          session.Step(90);
          if (session.Find("Continue")) session.Tap("Continue");
          session.Step(60);
          session.Tap("Play");
          require(session.StepUntil(isActive("GameSceneContext"), 60), "level.");
          // It knows the game, and tutorials would take its taps. Their gift it takes.
          if (auto* tutorials = session.Find("Tutorials")) tutorials->SetActive(false);
          // Five seconds, at the 60 frames a second by which Play counts.
          session.Step(300);
          auto& scene = *session.Find("GameSceneContext");
          if (auto* gift = scene.FindInChildren<Game::UI::TutorialBonus>(true)) gift->Offer();
          const auto size = session.GetApplication().GetWindow().GetSize();
          session.Tap(Engine::Vec2(size.x / 2, size.y - 10));
          session.Step(2);
          return scene.GetContainer();
      }()),
      _map(_level.Resolve<IInteractableManager>()),
      _stock(_level.Resolve<IResourceManager>()),
      _tasks(_level.Resolve<ITaskManager>()),
      _workers(_level.Resolve<IWorkerManager>()),
      _goals(_level.Resolve<Game::Managers::GoalManager::GoalManager>()),
      _finger(_level.Resolve<Game::Bot::BotFinger>()),
      _settings(
          _level.Resolve<Game::Managers::LevelSettingsManager::LevelSettingsManager>().GetLevelSettings()) {}

// Lists what has a state controller, a task and a current state. The list holds plain pointers
// into the level, so it is good for one look and not to be kept.
LevelPlay::Things LevelPlay::Look() const {
    Things things;
    for (auto* target : _map.GetInteractableTargets()) {
        auto& object = target->GetObject();
        auto* controller = object.Find<IStateController>();
        auto* work = object.Find<ITaskTarget>();
        if (!controller || !work || !controller->GetCurrentState()) continue;
        auto& state = controller->GetCurrentState()->GetObject();
        const bool isComing = HasStillToLand(object, *target);
        // Ice that has melted.
        if (!state.IsActive() && !isComing) continue;
        // Each of these may be missing. The lines below turn that into false, null or an empty
        // list.
        auto* provider = object.Find<IResourceProvider>();
        auto* drop = object.Find<IDroppableTarget>();
        auto* button = object.Find<ClampedButtonController>();
        const bool isBuilding = object.Find<IBuilding>();
        const bool keepsWorkers = KeepsWorkers(object, state);
        // The values go in by position, so their order has to match the members of Thing.
        things.push_back({object.Name(), target, work, &state, IsSource(object, state),
                          state.Find<TapableState>() != nullptr, isBuilding,
                          isBuilding || button || keepsWorkers || (drop && drop->IsDroppableState()), button,
                          object.Find<DinosaurHungryBuilding>(), keepsWorkers, isComing,
                          provider ? provider->GetProvidedResources() : ResourceStacks()});
    }
    return things;
}

// An order that names all there is, as a start for a better one. A building Mill comes into the
// sources once and into the works twice, one entry for each time that it is ordered; a button or a
// place that keeps its workers is followed by its release, as in "Button -Button".
Order LevelPlay::Everything() const {
    Order order;
    for (auto& thing : Look()) {
        // These need no entry: Collect sees to taps and clouds, and TryWork turns to a hungry home
        // by itself when a work wants its workers.
        if (thing.isTapped || thing.hungryHome || thing.work->GetWorkerType() == EWorkerType::Cloud) continue;
        // Hens lay by themselves.
        if (thing.state->Find<ResourceTapProviderState>()) continue;
        if (thing.isSource || thing.isBuilding) order.sources.push_back(thing.name);
        // Sources are left to Gather, which taps them as their resources are needed.
        if (thing.isSource) continue;
        order.works.push_back(thing.name);
        if (thing.isBuilding) order.works.push_back(thing.name);
        if (thing.button || thing.keepsWorkers) order.works.push_back("-" + thing.name);
    }
    return order;
}

// One time for each of the groups A, B and C in this order, with 0 where there are no settings. An
// answer that doesn't come in time adds nothing, so the list is then shorter.
std::vector<int> LevelPlay::GetGoldTimes() const {
    using Game::Managers::VersionManager::GameLevelGroup;
    auto& provider = _level.Resolve<Game::Managers::LevelSettingsManager::ILevelSettingsProvider>();
    const int level =
        _level.Resolve<Game::Managers::LevelSettingsManager::LevelSettingsManager>().GetCurrentLevel();
    std::vector<int> times;
    for (auto group : {GameLevelGroup::A, GameLevelGroup::B, GameLevelGroup::C}) {
        const Engine::Lifetime life;
        const auto known = times.size();
        provider.GetLevelSettings(level, group, life.GetToken(), [&](const auto& settings) {
            times.push_back(settings ? settings->GoldTime : 0);
        });
        // The answer may come at once or some frames later. The size from before the request tells
        // whether it is there.
        _session.StepUntil([&] { return times.size() > known; }, 10);
    }
    return times;
}

int LevelPlay::CountGoals() const {
    return static_cast<int>(_goals.GetAllGoals().size());
}

// True as soon as no goal is left open, whatever state the game is in by then.
bool LevelPlay::IsWon() const {
    return _goals.GetCurrentGoals().empty();
}

// Every state other than Gameplay counts, so a victory ends the play here too.
bool LevelPlay::IsOver() const {
    auto state = _level.Resolve<Game::Managers::GameManager::GameManager>().GetCurrentState();
    return state != GameState::Gameplay;
}

// ---- The players

Outcome LevelPlay::Play(const Order& order, float longest) {
    // A copy, because Begin strikes out what is done. The sources stay as they are and only set
    // the preference in Gather.
    _works = order.works;
    int frames = 0, waits = 0;
    for (; frames < longest * 60 && !IsWon() && !IsOver(); ++frames) {
        if (frames % framesBetweenTaps == 0) {
            _seconds = static_cast<float>(frames) / 60;
            const int before = _outcome.taps;
            const auto things = Look();
            // Answer and Help get their chance at each look, five times a second, the rest once a
            // second. The first that succeeds ends the turn, so there is one action for each look.
            if (!Answer(things) && !Help(things) && frames % framesBetweenOrders == 0) {
                // The counter has to exceed the limit: after nine looks in vain it stands at 9,
                // and the tenth look is the first that passes over an awaited work.
                const bool hasActed = Collect(things) || Begin(things, waits > looksUntilStuck) ||
                                      Gather(things, order.sources);
                waits = hasActed ? 0 : waits + 1;
            }
            // Tap and TapControl run two frames of their own for each tap, which the loop has to
            // add to its count. After one tap at frame 60 the counter goes to 62, then to 63 with
            // the step below, and the next look comes at 72.
            frames += 2 * (_outcome.taps - before);
            CountIdle();
        }
        _session.Step(1);
    }
    return End(static_cast<double>(frames) / 60);
}

// Hands the level to the game's own autoplay and from then on only counts.
Outcome LevelPlay::Watch(float longest) {
    auto& services = _session.GetApplication().Services();
    services.Resolve<Engine::World>().RootContainer().Signals().Fire(
        Game::DevModeCommandSignal{Game::DevModeCommandSignal::ECommand::Autoplay});
    return Wait(longest);
}

// Gives no orders itself. Time comes from the clock and not from a count of frames, and the taps
// are read from the touches that began in each frame, whoever made them.
Outcome LevelPlay::Wait(float longest) {
    auto& services = _session.GetApplication().Services();
    auto& clock = services.Resolve<Engine::Clock>();
    auto& touches = services.Resolve<Engine::PlatformEvents>().touches;
    const double start = clock.Time();
    while (clock.Time() - start < longest && !IsWon() && !IsOver()) {
        CountIdle();
        _session.Step(1);
        _outcome.taps +=
            static_cast<int>(std::ranges::count(touches, Engine::TouchPhase::Began, &Engine::Touch::phase));
    }
    return End(clock.Time() - start);
}

Outcome& LevelPlay::End(double seconds) {
    _outcome.isWon = IsWon();
    _outcome.seconds = static_cast<float>(seconds);
    // The share of idle workers over all looks. With three workers, one of them idle, two looks
    // give 2 of 6, or a third. The maximum avoids a division by zero if nobody was ever counted.
    _outcome.idle = static_cast<float>(_idle) / static_cast<float>(std::max(_counted, 1));
    if (_outcome.isWon) {
        Celebrate();
    } else {
        // Celebrate measures the same value after a victory, there by the time that the game
        // really adds.
        _outcome.restored = MeasureStock();
    }
    return _outcome;
}

// What the stock would be worth as time: each count times its price in seconds, so 3 pieces at 2
// seconds make 6.
float LevelPlay::MeasureStock() const {
    const auto& time = _level.Resolve<ILevelTime>();
    float seconds = 0;
    for (auto& stack : _level.Resolve<IResourceManager>().GetStack()) {
        // Gems become coins.
        if (stack.ResourceType == EResourceType::HardGem) continue;
        seconds += static_cast<float>(stack.ResourceCount) * time.GetResourcePriceInTime(stack.ResourceType);
    }
    return seconds;
}

void LevelPlay::Celebrate() {
    const auto& time = _level.Resolve<ILevelTime>();
    // Has to be read before the session goes on, since the gain is the difference between the rest
    // time now and the one when the window shows.
    const int before = time.GetRestTime();
    auto* window = _level.Resolve<Game::UI::GameWindowManager>().FindWindow<IWinWindow>();
    _session.StepUntil([&] { return window->IsShowing(); }, 60);
    _outcome.restored = static_cast<float>(time.GetRestTime() - before);
    _outcome.hasStar = time.IsStar();
}

// Adds one sample for each worker. Play calls it at each look and Wait in each frame, which does
// no harm, as only the ratio of the two counters is used.
void LevelPlay::CountIdle() {
    for (auto* worker : _workers.GetAllWorkers()) {
        ++_counted;
        if (!IsBusy(worker->GetWorkerState())) ++_idle;
    }
}

// ---- Taps

bool LevelPlay::Tap(const Engine::Object& object) {
    // A tap that the finger can't make is counted as missed and takes no frames. The callers treat
    // it as nothing done.
    if (!_finger.TapOnMap(object)) {
        ++_outcome.missed;
        return false;
    }
    ++_outcome.taps;
    // Lets the game take in the tap before anyone looks at its effect, as Begin does right after.
    _session.Step(2);
    return true;
}

// Unlike Tap, it accepts null and doesn't count a failure as missed.
bool LevelPlay::TapControl(const Engine::Object* control) {
    if (!control || !_finger.Tap(*control)) return false;
    ++_outcome.taps;
    _session.Step(2);
    return true;
}

bool LevelPlay::IsWorkedOn(const Thing& thing) const {
    // Tasks for one worker and tasks for many are kept apart, so both have to be asked.
    return _tasks.GetTaskForTarget(*thing.work) || _tasks.GetManyWorkerTask(*thing.work);
}

// Whether a tap would send somebody now. A work for three at once needs three free workers and no
// task yet; otherwise one free worker is enough, as long as fewer than three are assigned.
bool LevelPlay::CanWork(const Thing& thing) const {
    const auto& work = *thing.work;
    if (!thing.target->IsInteractable() || !thing.target->IsAvailable()) return false;
    if (work.IsAllWorkersAtOnce())
        return !IsWorkedOn(thing) &&
               _workers.HasFreeWorkers(work.GetWorkerType(), std::max(work.GetWorkerCount(), 1));
    // Each tap sends one more.
    const auto task = _tasks.GetManyWorkerTask(work);
    return (!task || task->GetAssignedWorkersCount() < work.GetWorkerCount()) &&
           _workers.HasFreeWorkers(work.GetWorkerType(), 1);
}

// ---- What is done at once

// Something asks which resource it shall be: the one that the next works lack most.
bool LevelPlay::Answer(const Things& things) {
    const auto asks = [](const Thing& thing) {
        return thing.state->Find<SwitchRestoreableState>() != nullptr;
    };
    if (std::ranges::none_of(things, asks)) return false;
    auto* choice = _session.Find("GameSceneContext")->FindInChildren<Game::UI::UISelectableResources>(false);
    if (!choice) return false;
    std::map<EResourceType, int> lacks;
    for (auto& thing : things) {
        if (!asks(thing)) continue;
        for (auto& stack : thing.state->Find<SwitchRestoreableState>()->GetChoices()) {
            // Starts from minus the stock. It is set and not added, so two things that offer the
            // same resource don't count the stock twice.
            lacks[stack.ResourceType] = -_stock.GetResourceCount(stack.ResourceType);
        }
    }
    // Adds the prices of all works still in the list. With 5 and 2 in stock and 4 and 6 wanted,
    // the lacks are -1 and 4, and the second resource is chosen.
    for (auto& work : _works) {
        const auto thing = std::ranges::find(things, work, &Thing::name);
        if (thing == things.end()) continue;
        for (auto& stack : thing->work->GetRequireResourceStack()) {
            // Only types on offer may be in the map. Another entry would shift the index by which
            // the button is found.
            if (lacks.contains(stack.ResourceType)) lacks[stack.ResourceType] += stack.ResourceCount;
        }
    }
    // The buttons stand in the order of the types.
    const auto most = std::ranges::max_element(lacks, {}, [](auto& entry) { return entry.second; });
    const auto buttons = choice->GetObject().FindAll<Game::UI::UISelectableResourcesButton>(false);
    const auto index = static_cast<std::size_t>(std::distance(lacks.begin(), most));
    return index < buttons.size() && TapControl(&buttons[index]->GetObject());
}

// Who digs for gems is faster with taps.
bool LevelPlay::Help(const Things& things) {
    const auto thing = std::ranges::find_if(things, [](auto& candidate) {
        auto* digging = candidate.state->template Find<ManyInteractState>();
        return digging && digging->IsStarted();
    });
    return thing != things.end() && Tap(thing->target->GetObject());
}

bool LevelPlay::Collect(const Things& things) {
    for (auto& thing : things) {
        // What lies on the ground can always be picked up.
        const bool isLying = thing.target->GetObject().Find<ResourceTap>();
        // The first thing found decides: if the tap on it misses, the rest isn't tried, and Play
        // goes on to the works.
        if (isLying || (thing.isTapped && thing.target->IsInteractable()))
            return Tap(thing.target->GetObject());
        if (thing.work->GetWorkerType() != EWorkerType::Cloud || !CanWork(thing)) continue;
        // Whoever touches the cloud sends it.
        if (auto* cloud = _workers.GetFreeWorker(EWorkerType::Cloud)) return Tap(cloud->GetObject());
    }
    return false;
}

// ---- Works

const LevelPlay::Thing* LevelPlay::FindHungryHome(const Things& things, const Thing& work) const {
    // The home has to give the very kind of worker that the work wants and be ready for a task
    // itself. The result points into the list and lives as long as that.
    const auto found = std::ranges::find_if(things, [&](auto& thing) {
        return thing.hungryHome && thing.target->IsInteractable() &&
               thing.hungryHome->GetProvidedWorkerType() == work.work->GetWorkerType();
    });
    return found == things.end() ? nullptr : &*found;
}

// An order for the hammer is kept while the thing can still come to need it, and dropped once the
// thing is finished or there is no hammer to take.
LevelPlay::Step LevelPlay::TryHammer(const Thing& thing) {
    auto* provider = thing.target->GetObject().Find<IHammerBonusProvider>();
    if (!provider || !provider->IsAvailableBonus())
        return thing.target->IsInteractableOrWorking() ? Step::Skip : Step::Never;
    // The hammer has to be picked up first; the tap on the map then says where it goes.
    if (!TapControl(FindHammer(*_session.Find("GameSceneContext")))) return Step::Never;
    return Tap(thing.target->GetObject()) ? Step::Done : Step::Skip;
}

LevelPlay::Step LevelPlay::TryRelease(const Thing& thing, bool isFirst) {
    // A release waits until all works before it are struck out, or it would call the worker away
    // while they may still need him.
    if (!isFirst) return Step::Skip;
    if (thing.keepsWorkers) {
        // This goes through the task manager and not through the finger, so the tap is counted
        // here.
        ++_outcome.taps;
        return _tasks.TryCancelTask(*thing.work) ? Step::Done : Step::Never;
    }
    // Nobody stands on the button. If somebody is on his way the release is kept for later,
    // otherwise there is nobody to call away and it is dropped.
    if (!thing.button || thing.button->IsEmpty()) return IsWorkedOn(thing) ? Step::Skip : Step::Never;
    return Tap(thing.target->GetObject()) ? Step::Done : Step::Skip;
}

// Tells Begin how to go on: Done means that something was tapped, Skip keeps the entry and tries
// the next, Wait holds back all that follow, and Never strikes the entry out.
LevelPlay::Step LevelPlay::TryWork(const Things& things, const std::string& name, bool isFirst) {
    const bool isHammer = name.starts_with('!'), isRelease = name.starts_with('-');
    auto thing = std::ranges::find(things, isHammer || isRelease ? name.substr(1) : name, &Thing::name);
    if (thing == things.end()) return Step::Never;
    // Has to come before IsDone, which would take a meteor in the sky for one that is finished, as
    // it isn't interactable yet.
    if (thing->isComing) return Step::Skip;
    if (isHammer) return TryHammer(*thing);
    if (isRelease) return TryRelease(*thing, isFirst);
    if (IsDone(*thing)) return Step::Never;
    if (IsOutOfTurn(things, *thing)) return Step::Skip;
    // The workers for this have to be fed first. If that can't be done yet, the whole list waits,
    // so that nothing behind it spends the food.
    if (auto* home = FindHungryHome(things, *thing)) {
        if (!CanWork(*home)) return IsWorkedOn(*home) ? Step::Skip : Step::Wait;
        return Tap(home->target->GetObject()) ? Step::Done : Step::Skip;
    }
    if (thing->target->GetObject().Find<SwitchingBuilding>() && !IsTimeToSwitch(things, name))
        return Step::Skip;
    if (CanWork(*thing)) return Tap(thing->target->GetObject()) ? Step::Done : Step::Skip;
    // What lies beyond something closed waits for it; what is only too dear yet is saved for.
    return !IsReachable(*thing) || IsWorkedOn(*thing) || !CanSaveFor(things, *thing) ? Step::Skip
                                                                                     : Step::Wait;
}

// He has read the inscription: a rune that is pressed too early brings up all others.
bool LevelPlay::IsOutOfTurn(const Things& things, const Thing& thing) {
    const auto* button = thing.target->GetObject().Find<ButtonController>();
    if (!button) return false;
    return std::ranges::any_of(things, [&](auto& other) {
        // A rune is held back only if it is among those still to come while another one is due.
        // One that these stones don't count among the rest is left alone.
        const auto* stones = other.target->GetObject().template Find<RuneStonesController>();
        return stones && stones->GetCurrentButton() != button &&
               std::ranges::count(stones->GetRestButtons(), button) > 0;
    });
}

// The way changes once the next work is paid for and lies beyond, or wants what only lies beyond.
bool LevelPlay::IsTimeToSwitch(const Things& things, const std::string& name) const {
    // The next work is the first entry with another name, since the switch itself may stand in the
    // list several times.
    const auto next = std::ranges::find_if(_works, [&](auto& other) { return other != name; });
    if (next == _works.end()) return false;
    const auto work = std::ranges::find(things, *next, &Thing::name);
    if (work == things.end()) return true;
    // A work within reach calls for the switch only if it can be neither paid nor saved for; one
    // out of reach only once it is paid.
    return IsReachable(*work) ? !IsPaid(*work) && !CanSaveFor(things, *work) : IsPaid(*work);
}

bool LevelPlay::IsPaid(const Thing& thing) const {
    // Each resource is compared by itself. A work that costs nothing is always paid.
    return std::ranges::all_of(thing.work->GetRequireResourceStack(), [&](auto& stack) {
        return _stock.GetResourceCount(stack.ResourceType) >= stack.ResourceCount;
    });
}

bool LevelPlay::IsDone(const Thing& thing) const {
    const auto& object = thing.target->GetObject();
    // Stores and traders are sources that can come to an end; all other sources are never done.
    const bool hasCount = object.Find<StorageStateController>() || object.Find<TraderStateController>();
    if (thing.isSource && !hasCount) return false;
    // One that delivers counts as working for ever.
    if (thing.isBuilding) return !thing.target->IsInteractable() && !IsWorkedOn(thing);
    return !thing.target->IsInteractableOrWorking();
}

bool LevelPlay::IsReachable(const Thing& thing) const {
    // Counts all workers of the kind, busy ones too: they will be free again, while a crew larger
    // than the team never comes together.
    return _tasks.CheckPathAvailable(*thing.work) &&
           _workers.GetWorkerCount(thing.work->GetWorkerType()) >= CrewOf(*thing.work);
}

bool LevelPlay::CanSaveFor(const Things& things, const Thing& thing) const {
    // Every resource has to be in stock already or given by at least one source or building within
    // reach. How long that takes isn't asked.
    return std::ranges::all_of(thing.work->GetRequireResourceStack(), [&](auto& stack) {
        const auto gives = [&](auto& source) {
            return (source.isSource || source.isBuilding) && IsReachable(source) &&
                   std::ranges::any_of(source.gives,
                                       [&](auto& given) { return given.ResourceType == stack.ResourceType; });
        };
        return _stock.GetResourceCount(stack.ResourceType) >= stack.ResourceCount ||
               std::ranges::any_of(things, gives);
    });
}

bool LevelPlay::Begin(const Things& things, bool isStuck) {
    // Belongs to this look alone. IsTeamAwaited reads it when Gather follows.
    _awaited.clear();
    for (auto work = _works.begin(); work != _works.end();) {
        // A copy, because erasing the entry would take the text away with it.
        const auto name = *work;
        // Once the entries before it are struck out, a later one is the first, so a release can
        // still happen in the same pass.
        const auto step = TryWork(things, name, work == _works.begin());
        if (step == Step::Done) {
            _outcome.begun.push_back({_seconds, name});
            const auto thing = std::ranges::find(things, name, &Thing::name);
            // Names with a sign in front match no thing and are struck out after one success. A
            // thing with several stages stays until IsDone says otherwise, and so does a work for
            // which only the hungry home was tapped, as nobody works on it yet.
            if (thing == things.end() || (thing->isOrderedOnce && IsWorkedOn(*thing))) _works.erase(work);
            return true;
        }
        if (step == Step::Wait && !isStuck) {
            // Saving for this one: nothing behind it is begun, and the false lets Gather fetch
            // what it lacks.
            _awaited = name;
            return false;
        }
        work = step == Step::Never ? _works.erase(work) : work + 1;
    }
    return false;
}

// Nothing but hands is missing for the next work: whoever comes home stays there.
bool LevelPlay::IsTeamAwaited(const Things& things) const {
    const auto thing = std::ranges::find(things, _awaited, &Thing::name);
    // Only a work for several at once needs this. A single worker can start as soon as he is free.
    return thing != things.end() && CrewOf(*thing->work) > 1 && IsPaid(*thing);
}

// Nothing is missing any more: what is left in the end becomes time.
bool LevelPlay::TapWorthiest(const std::vector<const Thing*>& sources) {
    const auto& time = _level.Resolve<ILevelTime>();
    const auto worth = [&](const ResourceStacks& stacks) {
        float seconds = 0;
        for (auto& stack : stacks)
            seconds +=
                static_cast<float>(stack.ResourceCount) * time.GetResourcePriceInTime(stack.ResourceType);
        return seconds;
    };
    // What the source gives less what it takes, both in seconds. One that gives 3 pieces worth 2
    // each and takes 1 worth 4 gains 2.
    const auto gain = [&](auto* source) {
        return worth(source->gives) - worth(source->work->GetRequireResourceStack());
    };
    const auto best = std::ranges::max_element(sources, {}, gain);
    // Without sources the search returns the end, so that is checked before anything is read. A
    // source without gain is left alone.
    return best != sources.end() && gain(*best) > 0 && Tap((*best)->target->GetObject());
}

// Goes through the works in their order and adds up what they want, and taps a source as soon as
// the sum exceeds the stock. So what an early work lacks comes before the needs of later ones.
bool LevelPlay::Gather(const Things& things, const std::vector<std::string>& preferred) {
    std::map<EResourceType, int> missing;
    const auto rank = [&](const Thing& thing) {
        // A source that isn't among the preferred gets the number of all preferred ones and so
        // comes after them.
        return std::ranges::find(preferred, thing.name) - preferred.begin();
    };
    std::vector<const Thing*> sources;
    for (auto& thing : things) {
        if (!thing.isSource || thing.gives.empty()) continue;
        if (IsWorkedOn(thing)) {
            // What is already being fetched counts against the need. If it brings 4 and a work
            // wants 10, 6 are missing, and with 6 in stock nobody else is sent.
            for (auto& stack : thing.gives) missing[stack.ResourceType] -= stack.ResourceCount;
        } else if (CanWork(thing)) {
            sources.push_back(&thing);
        }
    }
    std::ranges::sort(sources, {}, [&](auto* thing) { return rank(*thing); });
    const auto isNeeded = [&](auto* source) {
        return std::ranges::any_of(source->gives, [&](auto& stack) {
            return missing[stack.ResourceType] > _stock.GetResourceCount(stack.ResourceType);
        });
    };
    // What is made of something else.
    const auto addPrices = [&] {
        for (auto& thing : things) {
            // A needed source that can't be used now adds its own price to the need, so that the
            // resources for it are gathered next.
            if (!thing.isSource || !isNeeded(&thing) || CanWork(thing) || IsWorkedOn(thing)) continue;
            for (auto& stack : thing.work->GetRequireResourceStack())
                missing[stack.ResourceType] += stack.ResourceCount;
        }
    };
    const auto tapNeeded = [&] {
        const auto source = std::ranges::find_if(sources, isNeeded);
        return source != sources.end() && Tap((*source)->target->GetObject());
    };
    for (auto& work : _works) {
        const auto thing = std::ranges::find(things, work, &Thing::name);
        if (thing == things.end() || IsWorkedOn(*thing)) continue;
        const auto* home = FindHungryHome(things, *thing);
        // While a hungry home stands in for the work, it is the home's price that has to be
        // gathered.
        for (auto& stack : (home ? *home : *thing).work->GetRequireResourceStack())
            missing[stack.ResourceType] += stack.ResourceCount;
        // Sources that give the resource directly come first. Only if none can be tapped are the
        // prices of the others added.
        if (tapNeeded()) return true;
        addPrices();
        if (tapNeeded()) return true;
    }
    // What has to be in stock at the end.
    for (auto* goal : _goals.GetCurrentGoals()) {
        auto* stored = dynamic_cast<Game::Managers::GoalManager::GoalCount*>(goal);
        if (stored) missing[stored->GetResourceType()] += stored->GetTotalCount();
    }
    if (tapNeeded()) return true;
    // Every worker sent out now would delay the crew, so nothing is fetched merely for its worth.
    if (IsTeamAwaited(things)) return false;
    return TapWorthiest(sources);
}

}  // namespace Drive
