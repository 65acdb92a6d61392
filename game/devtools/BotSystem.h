#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/devtools/GameplayBotBehaviour.h"
#include "game/shared/DevModeSignals.h"
#include "game/shared/IBotSystem.h"
#include "game/shared/helpers/Timer.h"

namespace Game::Bot {

// Plays the game unattended, level after level, about a decision a second of the game's time, which it lets
// run faster. The command `Autoplay` starts it; a touch on the screen ends it, and so does the last level.
class BotSystem final : public IBotSystem, public Engine::IInitializable, public Engine::ITickable {
public:
    // `window`: null where there is no screen.
    BotSystem(BotFinger& finger, GameplayBotBehaviour& gameplay, MenuBotBehaviour& menu,
              PreGameplayBotBehaviour& preGameplay, GameOverBotBehaviour& gameOver,
              VictoryBotBehaviour& victory, Managers::SceneManager::SceneManager& sceneManager,
              Engine::SignalBus& signalBus, const Engine::PlatformEvents& events,
              Managers::SaveManager::ISaveManager& saveManager,
              Managers::GameManager::GameManager& gameManager, Engine::Clock& clock,
              UI::WindowManager& windowManager, Engine::Window* window);
    void Initialize() override;
    void Tick() override;

    bool IsEnabled() const override { return _isEnabled; }
    void Disable();

private:
    void OnCommand(const DevModeCommandSignal& signal);
    bool HasLevelsLeft() const;
    // Whether somebody else touches the screen.
    bool IsDisturbed() const;

    BotFinger& _finger;
    std::vector<IBotBehaviour*> _behaviours;
    Managers::SceneManager::SceneManager& _sceneManager;
    Engine::SignalBus& _signalBus;
    const Engine::PlatformEvents& _events;
    Managers::SaveManager::ISaveManager& _saveManager;
    Managers::GameManager::GameManager& _gameManager;
    Engine::Clock& _clock;
    UI::WindowManager& _windowManager;
    Engine::Window* _window;
    Timer _timer{1, Timer::endless};
    bool _isEnabled = false;
};

}  // namespace Game::Bot
