#include "game/devtools/BotBehaviours.h"

#include <algorithm>
#include <cmath>

#include "engine/container/Container.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/SceneManager.h"
#include "game/economy/ads/LocalAdNetwork.h"
#include "game/level/Input.h"
#include "game/levelwindows/FailPromoWindow.h"
#include "game/levelwindows/WinWindow.h"
#include "game/levelwindows/briefing/BriefingWindow.h"
#include "game/levelwindows/briefing/LevelBriefingWindow.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/tutorials/overlay/TutorialWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::Bot {

namespace {

constexpr float hurry = 5;
constexpr int defeatsUntilHelp = 2;

// The button of that name that can be seen.
bool Click(Engine::Object& object, std::string_view name) {
    for (auto* button : object.FindAll<Engine::Button>(false)) {
        if (button->GetObject().Name() != name) continue;
        button->Click();
        return true;
    }
    return false;
}

Engine::Object* FindRoot(const Engine::World& world, std::string_view name) {
    for (auto& scene : world.Scenes()) {
        if (auto* object = scene->FindObject(name)) return object;
    }
    return nullptr;
}

}  // namespace

GameplayBotBehaviour::GameplayBotBehaviour(UI::GameWindowManagerMirror& windows, Engine::SignalBus& signalBus,
                                           Managers::SaveManager::ISaveManager& saveManager, Engine::World& world,
                                           Engine::Clock& clock, Engine::Random& random)
    : _windows(windows),
      _signalBus(signalBus),
      _saveManager(saveManager),
      _world(world),
      _clock(clock),
      _performer(signalBus, random) {
    _filters.push_back(std::make_unique<ClampedButtonFilter>(clock));
    _filters.push_back(std::make_unique<WrongRuneButtonFilter>());
    _filters.push_back(std::make_unique<OverfilledResouceFilter>());
    _filters.push_back(std::make_unique<AviabilityFilter>());
    std::ranges::stable_sort(_filters, std::greater{}, [](auto& filter) { return filter->GetPriority(); });
}

void GameplayBotBehaviour::Step() {
    if (std::abs(_clock.TimeScale() - 1) < 0.1f) _clock.SetTimeScale(hurry);
    if (AnswerWindows()) return;
    auto* scene = FindRoot(_world, "GameSceneContext");
    if (!scene) return;
    auto& level = scene->GetContainer();
    auto targets = level.Resolve<Level::IInteractableManager>().GetInteractableTargets();
    for (auto& filter : _filters) targets = filter->Filter(level, targets);
    if (auto* target = _selector.Select(level, targets)) _performer.PerformAction(level, *target);
}

bool GameplayBotBehaviour::AnswerWindows() {
    auto* windows = _windows.GetManager();
    if (!windows) return false;
    if (auto& offer = windows->GetWindow<UI::FailPromoWindow>(); offer.IsShowing()) {
        auto* save = _saveManager.GetActiveStorage();
        const bool needsHelp = save->GetFailLevelCount(save->GetCurrentLevel()) >= defeatsUntilHelp;
        Click(offer.GetObject(), needsHelp ? "Buy" : "Close");
        return true;
    }
    if (!windows->GetWindow<UI::TutorialWindow>().IsShowing()) return false;
    TapEmptyGround();
    // A step that wants something done; the bot has plans of its own.
    if (windows->GetWindow<UI::TutorialWindow>().IsShowing()) windows->Hide<UI::TutorialWindow>();
    return true;
}

void GameplayBotBehaviour::TapEmptyGround() {
    _signalBus.Fire(Level::InputPreDownSignal{});
    _signalBus.Fire(Level::InputDownSignal{});
    _signalBus.Fire(Level::InputPreUpSignal{});
    _signalBus.Fire(Level::InputUpSignal{});
}

void MenuBotBehaviour::Step() {
    _clock.SetTimeScale(hurry);
    auto* windows = _windows.GetManager();
    if (!windows) return;
    if (auto& briefing = windows->GetWindow<UI::BriefingWindow>(); briefing.IsShowing()) {
        Click(briefing.GetObject(), "Continue") || Click(briefing.GetObject(), "Play");
        return;
    }
    if (auto* menu = FindRoot(_world, "MenuSceneContext")) Click(*menu, "PlayButton");
}

void PreGameplayBotBehaviour::Step() {
    if (_sceneManager.IsReady()) _gameManager.ChangeState(GameState::Gameplay);
}

void LevelEndBotBehaviour::Step() {
    // An ad between two levels would wait for ever.
    for (auto& scene : _world.Scenes()) {
        for (auto& root : scene->Roots()) {
            auto* ad = root->FindInChildren<Systems::LocalAdNetwork>(false);
            if (ad && Click(ad->GetObject(), "Skip")) return;
        }
    }
    auto* windows = _windows.GetManager();
    if (!windows) return;
    if (auto& briefing = windows->GetWindow<UI::LevelBriefingWindow>(); briefing.IsShowing()) {
        Click(briefing.GetObject(), "Close");
        return;
    }
    auto& victory = windows->GetWindow<UI::WinWindow>();
    if (victory.IsAllowMovingForward()) Click(victory.GetObject(), "Continue");
}

}  // namespace Game::Bot
