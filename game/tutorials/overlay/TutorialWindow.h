#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/level/Input.h"
#include "game/shared/Forward.h"
#include "game/tutorials/overlay/InputBlockedHandler.h"
#include "game/tutorials/overlay/TutorialStep.h"
#include "game/windows/Forward.h"
#include "game/windows/IWindow.h"

namespace Game::UI {

class TextContent;
class TutorialBonus;
class TutorialStage;

// One step of a tutorial, shown over the level: the screen is dimmed but for what matters, a hand points at
// it, the chief says a sentence, and the player does what the step asks for. The game is paused meanwhile,
// yet the map takes the touches that the step admits. Nothing happens unless a level is
// being played.
class TutorialWindow final : public Engine::Component, public IWindow, public Level::ITutorialOverlay {
public:
    void Construct(GameWindowManager& windowManager, Engine::SignalBus& signalBus, const Engine::Clock& clock,
                   Managers::GameManager::GameManager& gameManager,
                   Managers::GameManager::GamePauseManager& gamePauseManager,
                   const Managers::LevelSettingsManager::PlayedLevel& level, Level::ITaskManager& taskManager,
                   const Level::IWorkerManager& workerManager, const Level::IMapInput& mapInput,
                   InputBlockedHandler& inputBlocker);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;
    void Update() override;

    using Params = TutorialStep;
    void SetParams(Params step) { _next = std::move(step); }
    void Show() override;
    void Hide() override;
    bool IsShowing() const override { return _isShowing; }
    bool IsAskingForOrder() const override {
        return _isShowing && TutorialRules::Of(_step.State).IsForOrders;
    }
    // What it shows now.
    const TutorialStep& GetStep() const { return _step; }
    // The button of the bonus that it presents, or null.
    const Engine::Object* GetBonusSlot() const;

private:
    void Open();
    void SetOpen(bool isOpen);
    void Close();
    void Release();
    Engine::Routine ShowBonus();

    // ---- What the player does
    bool IsListening() const;
    bool HasLasted(double seconds) const;
    void Take(ETutorialTouch touch, const Engine::Object* touched);
    void OnInputPreDown(const Level::InputPreDownSignal& signal);
    void OnInputDown(const Level::InputDownSignal& signal);
    void OnInputUp();
    void OnInputOver(const Level::InputOverSignal& signal);
    void OnInputOut(const Level::InputOutSignal& signal);
    void OnStartBonus(const Managers::BonusManager::StartBonusSignal& signal);
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);
    bool IsPressEnough() const;
    // Ordered, or nobody is left to be sent there.
    bool IsSettled(const Engine::Weak<Engine::Object>& target) const;
    void FollowDrag();

    GameWindowManager* _windowManager = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    const Engine::Clock* _clock = nullptr;
    Managers::GameManager::GameManager* _gameManager = nullptr;
    Managers::GameManager::GamePauseManager* _gamePauseManager = nullptr;
    const Managers::LevelSettingsManager::PlayedLevel* _level = nullptr;
    Level::ITaskManager* _taskManager = nullptr;
    const Level::IWorkerManager* _workerManager = nullptr;
    const Level::IMapInput* _mapInput = nullptr;
    InputBlockedHandler* _inputBlocker = nullptr;
    Engine::CanvasGroup* _canvasGroup = nullptr;

    Engine::Link<Engine::Canvas> _canvas;
    Engine::Link<TutorialStage> _stage;
    Engine::Link<TutorialBonus> _bonus;
    Engine::Link<TextContent> _text;

    // Handed over, not shown yet.
    TutorialStep _next;
    TutorialStep _step;
    bool _isShowing = false;
    // The step ends with the next release.
    bool _isDown = false;
    bool _isDragged = false;
    double _openedAt = 0;
    // Waits for the slot's place.
    Engine::RoutineHandle _placement;
};

}  // namespace Game::UI
