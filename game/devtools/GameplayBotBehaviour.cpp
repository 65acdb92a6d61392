/*
 * Plays a level one step at a time. A step first deals with what lies over the map, such as
 * messages, offers, tutorials, windows, an armed bonus or an open choice, and only if there is
 * none of it turns to map objects. Those run through the filters and the selector, and the chosen
 * one is tapped; if that fails, the next choice gets its turn. Between steps it keeps which object
 * was tapped last and how often in a row, and how many times each object was missed.
 */
#include "game/devtools/GameplayBotBehaviour.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/time/Clock.h"
#include "engine/ui/RectTransform.h"
#include "game/devtools/BotFinger.h"
#include "game/hud/bonuses/UIBonusDisplay.h"
#include "game/hud/choice/UISelectableResources.h"
#include "game/hud/tasks/CancelButtonManager.h"
#include "game/level/IStateController.h"
#include "game/level/ITaskTarget.h"
#include "game/level/IWorkerManager.h"
#include "game/levelwindows/FailPromoWindow.h"
#include "game/mapobjects/taps/ManyInteractState.h"
#include "game/mapobjects/taps/ManyTapState.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/tutorials/overlay/TutorialWindow.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::Bot {

namespace {

// Lost tries at the current level before the offer of help is accepted.
constexpr int defeatsUntilHelp = 2;
// Something may pass over an object; what stays there is a fault.
constexpr int missesUntilFault = 5;
// Taps on one object in a row before it looks for another one.
constexpr int patience = 5;
// For what a single tap leaves unmoved.
constexpr int quickTaps = 8;

// Null if the target has no states, or is in another one than asked for.
template <class State>
State* StateOf(const Level::IInteractableTarget& target) {
    auto* controller = dynamic_cast<const Level::IStateController*>(&target);
    return controller ? dynamic_cast<State*>(controller->GetCurrentState()) : nullptr;
}

// Ice that has melted.
bool IsHidden(const Level::IInteractableTarget* target) {
    auto* state = StateOf<Level::IState>(*target);
    return state && !state->GetObject().IsActive();
}

}  // namespace

GameplayBotBehaviour::GameplayBotBehaviour(BotFinger& finger, UI::WindowManager& globalWindows,
                                           UI::GameWindowManagerMirror& windows,
                                           Managers::SaveManager::ISaveManager& saveManager,
                                           Managers::BonusManager::BonusManager& bonusManager,
                                           Engine::World& world, const Engine::Clock& clock,
                                           Engine::Random& random)
    : _finger(finger),
      _globalWindows(globalWindows),
      _windows(windows),
      _saveManager(saveManager),
      _bonusManager(bonusManager),
      _world(world),
      _random(random) {
    _filters.push_back(std::make_unique<ClampedButtonFilter>(clock));
    _filters.push_back(std::make_unique<WrongRuneButtonFilter>());
    _filters.push_back(std::make_unique<OverfilledResouceFilter>());
    _filters.push_back(std::make_unique<AviabilityFilter>());
    // The highest priority comes first, so the order of the lines above matters only between
    // equals.
    std::ranges::stable_sort(_filters, std::greater{}, [](auto& filter) { return filter->GetPriority(); });
}

void GameplayBotBehaviour::Step() {
    auto* windows = _windows.GetManager();
    auto* level = _world.ActiveScene().FindObject("GameSceneContext");
    if (!windows || !level) return;
    // Each part returns true if it has used up the step, and the chain ends there. The offer and
    // the tutorial have to come before the closing of windows, which would hide theirs, too. The
    // work returns nothing, so the comma supplies the value.
    CloseMessage() || AnswerOffer(*windows) || FollowTutorial(*windows) || CloseWindows(*windows) ||
        PutBonusBack(*level) || ChooseResource(*level) || CallBack(*level) || (Work(*level), true);
}

bool GameplayBotBehaviour::AnswerOffer(UI::GameWindowManager& windows) {
    auto& offer = windows.GetWindow<UI::FailPromoWindow>();
    if (!offer.IsShowing()) return false;
    auto* save = _saveManager.GetActiveStorage();
    // With one defeat the offer is closed by a tap, with two it is taken, without the finger.
    if (save->GetFailLevelCount(save->GetCurrentLevel()) >= defeatsUntilHelp) {
        offer.OnBotPromoClick();
    } else {
        _finger.TapButton(offer.GetObject(), "Close");
    }
    return true;
}

// ---- Tutorials

bool GameplayBotBehaviour::FollowTutorial(UI::GameWindowManager& windows) {
    auto& tutorial = windows.GetWindow<UI::TutorialWindow>();
    if (!tutorial.IsShowing()) return false;
    auto& step = tutorial.GetStep();
    // The second target is what is carried, the first is where it goes. Each step does one stage,
    // so a drag needs three of them.
    if (step.State == UI::ETutorialState::DragAndDrop && step.Target && step.SecondTarget) {
        _finger.Drag(*step.SecondTarget.Get(), *step.Target.Get());
        return true;
    }
    // Which of these places the tutorial waits for is not asked: all that exist are tapped in one
    // step.
    TapTarget(step.Target.Get());
    TapTarget(step.SecondTarget.Get());
    if (auto* slot = tutorial.GetBonusSlot()) _finger.Tap(*slot);
    _finger.TapAnywhere();
    return true;
}

// What the player left open before the bot took over.
bool GameplayBotBehaviour::CloseMessage() {
    if (!_globalWindows.GetWindow<UI::GenericErrorWindow>().IsShowing()) return false;
    _globalWindows.Hide<UI::GenericErrorWindow>();
    return true;
}

bool GameplayBotBehaviour::CloseWindows(UI::GameWindowManager& windows) {
    if (!windows.IsShowingWindow()) return false;
    windows.HideAll();
    return true;
}

void GameplayBotBehaviour::TapTarget(const Engine::Object* target) {
    // A rect transform marks a control; anything else is looked for on the map.
    if (target) target->Find<Engine::RectTransform>() ? _finger.Tap(*target) : _finger.TapOnMap(*target);
}

// ---- What lies over the map

bool GameplayBotBehaviour::PutBonusBack(const Engine::Object& level) {
    const auto bonuses = _bonusManager.GetBonuses();
    const auto armed = std::ranges::find_if(bonuses, [](auto* bonus) {
        return bonus->Settings().State == Managers::BonusManager::BonusState::Start;
    });
    if (armed == bonuses.end()) return false;
    auto* display = level.FindInChildren<UI::UIBonusDisplay>(false);
    auto* slot = display ? display->GetBonusSlot((*armed)->Settings().Type) : nullptr;
    if (slot) _finger.Tap(slot->GetObject());
    // Without a slot to tap this returns false, and the step goes on to the other parts.
    return slot;
}

bool GameplayBotBehaviour::ChooseResource(const Engine::Object& level) {
    auto* choice = level.FindInChildren<UI::UISelectableResources>(false);
    if (!choice) return false;
    const auto buttons = choice->GetObject().FindAll<UI::UISelectableResourcesButton>(false);
    if (!buttons.empty()) _finger.Tap(buttons[_random.Below(static_cast<int>(buttons.size()))]->GetObject());
    // True even without a button: while the choice is open, the map is left alone.
    return true;
}

// Mills keep whoever is sent there. With everybody at one, nothing else would ever be done.
bool GameplayBotBehaviour::CallBack(const Engine::Object& level) {
    const auto buttons = level.FindAll<UI::CancelButton>(false);
    const auto& workers = level.GetContainer().Resolve<Level::IWorkerManager>();
    const int workerCount = workers.GetWorkerCount(Level::EWorkerType::Worker);
    // With three workers, two cancel buttons change nothing, while a third one gets the first of
    // them tapped. The test for an empty list guards the access to the front and covers a count of
    // zero workers.
    return !buttons.empty() && static_cast<int>(buttons.size()) >= workerCount &&
           _finger.Tap(buttons.front()->GetObject());
}

// ---- Map objects

void GameplayBotBehaviour::Work(Engine::Object& level) {
    // Misses are counted by path, and another level may use the same paths.
    if (_level.Get() != &level) {
        _level = Engine::Weak<Engine::Object>(level);
        _misses.clear();
    }
    auto& container = level.GetContainer();
    auto targets = container.Resolve<Level::IInteractableManager>().GetInteractableTargets();
    // Comes before the filters, which drop any target that already has a task.
    if (HelpWorker(targets)) return;
    std::erase_if(targets, IsHidden);
    for (auto& filter : _filters) targets = filter->Filter(container, targets);
    // Every failed choice leaves the list, so the loop ends with a success or with nothing left to
    // choose.
    while (auto* target = _selector.Select(container, targets)) {
        if (Order(container, *target)) return;
        std::erase(targets, target);
    }
}

// Some work succeeds only while the player taps along.
bool GameplayBotBehaviour::HelpWorker(const Targets& targets) {
    // Stops at the first one reached, so only one worker is helped in a step.
    return std::ranges::any_of(targets, [this](auto* target) {
        auto* state = StateOf<MapObjects::ManyInteractState>(*target);
        return state && state->IsStarted() && Reach(target->GetObject(), quickTaps);
    });
}

bool GameplayBotBehaviour::Order(Engine::Container& level, const Level::IInteractableTarget& target) {
    auto& object = target.GetObject();
    // What does not answer must not keep it from the rest.
    if (_lastTapped != &object) _repeats = 0;
    // Five orders in a row go through; the sixth is refused and starts the count anew. The refusal
    // makes the caller choose something else. If there is nothing else, the same object gets five
    // more.
    if (_repeats == patience) {
        _repeats = 0;
        return false;
    }
    _lastTapped = &object;
    ++_repeats;
    auto* work = dynamic_cast<const Level::ITaskTarget*>(&target);
    // Whoever touches the cloud sends it.
    if (work && work->GetWorkerType() == Level::EWorkerType::Cloud) {
        // The tap goes to the cloud, not to its target. If none is free, the caller tries the next
        // target.
        auto* cloud = level.Resolve<Level::IWorkerManager>().GetFreeWorker(Level::EWorkerType::Cloud);
        return cloud && Reach(cloud->GetObject());
    }
    return Reach(object, StateOf<MapObjects::ManyTapState>(target) ? quickTaps : 1);
}

bool GameplayBotBehaviour::Reach(const Engine::Object& object, int taps) {
    const bool isReached = _finger.TapOnMap(object);
    // The first tap shows whether the object can be reached; the others follow only then, and
    // their results are not looked at.
    for (int i = 1; isReached && i < taps; ++i) _finger.TapOnMap(object);
    int& misses = _misses[object.Path()];
    misses = isReached ? 0 : misses + 1;
    // Equality, not "at least", so a lasting obstacle is logged once, at the fifth miss in a row,
    // and again only after a hit has set the count back.
    if (misses == missesUntilFault) {
        Engine::Log::Error("No finger can tap {}: {}.", object.Path(), _finger.DescribeObstacle(object));
    }
    return isReached;
}

}  // namespace Game::Bot
