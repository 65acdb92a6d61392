#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/Forward.h"
#include "engine/base/Weak.h"
#include "game/devtools/BotBehaviours.h"
#include "game/devtools/BotObjectSelectors.h"
#include "game/level/BonusSignals.h"
#include "game/rules/Forward.h"
#include "game/windows/Forward.h"

namespace Game::Bot {

// Taps map objects, after it has answered what the level asks: the offer of more time, a tutorial, the choice
// of a resource. What no finger can reach is a fault of the level, and it says so in the log.
class GameplayBotBehaviour final : public IBotBehaviour {
public:
    GameplayBotBehaviour(BotFinger& finger, UI::WindowManager& globalWindows,
                         UI::GameWindowManagerMirror& windows,
                         Managers::SaveManager::ISaveManager& saveManager,
                         Managers::BonusManager::BonusManager& bonusManager, Engine::World& world,
                         const Engine::Clock& clock, Engine::Random& random);
    bool IsAllowedToRun(GameState gameState) const override { return gameState == GameState::Gameplay; }
    void Step() override;

private:
    // Each of them: true if this was the step.
    bool CloseMessage();
    bool AnswerOffer(UI::GameWindowManager& windows);
    bool FollowTutorial(UI::GameWindowManager& windows);
    bool CloseWindows(UI::GameWindowManager& windows);
    bool PutBonusBack(const Engine::Object& level);
    bool ChooseResource(const Engine::Object& level);
    bool CallBack(const Engine::Object& level);

    void TapTarget(const Engine::Object* target);
    bool HelpWorker(const Targets& targets);
    void Work(Engine::Object& level);
    bool Order(Engine::Container& level, const Level::IInteractableTarget& target);
    bool Reach(const Engine::Object& object, int taps = 1);

    BotFinger& _finger;
    UI::WindowManager& _globalWindows;
    UI::GameWindowManagerMirror& _windows;
    Managers::SaveManager::ISaveManager& _saveManager;
    Managers::BonusManager::BonusManager& _bonusManager;
    Engine::World& _world;
    Engine::Random& _random;
    // The highest priority first.
    std::vector<std::unique_ptr<IBotObjectFilter>> _filters;
    StandardBotObjectSelector _selector;

    Engine::Weak<Engine::Object> _level;
    // How often in a row an object of this level could not be tapped, by its path.
    std::map<std::string, int> _misses;
    // What it tapped last, and how often in a row. The address is only compared.
    const Engine::Object* _lastTapped = nullptr;
    int _repeats = 0;
};

}  // namespace Game::Bot
