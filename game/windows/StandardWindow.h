#pragma once

#include <functional>

#include "engine/Forward.h"
#include "engine/async/RoutineRunner.h"
#include "engine/container/Container.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/records/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/IWindow.h"
#include "game/windows/VisitReporter.h"

namespace Game::UI {

// What every window does unless it says otherwise: it waits hidden, fades in over the windows before it,
// counts as showing until it has faded out, and asks its manager to close it.
class StandardWindow : public Engine::Component, public IWindow, public Engine::IInitializable {
public:
    // The second half of a double tap was not meant for what comes after the first.
    static constexpr double doubleTapSeconds = 0.3;

    void Construct(Engine::TweenRunner& tweens, Engine::SignalBus& signalBus, const Engine::Clock& clock,
                   Engine::RoutineRunner& routines, Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics);
    void Initialize() override;

    void Show() override;
    void Hide() override;
    bool IsShowing() const override;

protected:
    // Registers the window. Called once, by the derived class's `Construct`.
    void Register(WindowManager& manager);
    // The handler, then the sound of a click.
    void OnClick(Engine::Button* button, std::function<void()> handler);
    void Close();
    // It fades out or has gone. Its buttons can still be pressed then, so they ask before they do something
    // twice.
    bool IsClosing() const { return _isClosing; }

    // Ends what runs on the window, with its completion, and makes it take touches. At first it ignores them:
    // for longer, if it comes unasked under a busy finger.
    void Open(double ignoredSeconds = doubleTapSeconds);
    void FadeIn(std::function<void()> completed = {});
    void FadeOut(double delay, double seconds);
    // Takes no more touches and is inactive.
    void Disappear();
    // Reports the visit, and when the window hides, how long it took.
    void BeginVisit(Systems::AnalyticsSystem::EScreenType screen) { _visits.Begin(screen); }
    // Only how long it took.
    void MeasureVisit(Systems::AnalyticsSystem::EScreenType screen) { _visits.Measure(screen); }

    Engine::SignalBus& GetSignalBus() const { return *_signalBus; }
    Engine::TweenRunner& GetTweens() const { return *_tweens; }
    Engine::CanvasGroup& GetGroup() const { return *_canvasGroup; }
    // Null where nothing is reported.
    Systems::AnalyticsSystem::IGameAnalyticsGroup* GetAnalytics() const { return _analytics; }

private:
    void SetOpen(bool isOpen);
    Engine::Routine IgnorePresses(double seconds);

    Engine::TweenRunner* _tweens = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    Engine::CanvasGroup* _canvasGroup = nullptr;
    WindowManager* _manager = nullptr;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics = nullptr;
    VisitReporter _visits;
    Engine::RoutineRunner* _routines = nullptr;
    Engine::RoutineHandle _ignoring;
    bool _isClosing = false;
};

}  // namespace Game::UI
