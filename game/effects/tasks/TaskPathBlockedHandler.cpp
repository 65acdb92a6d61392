/*
 * Answers a blocked path: finds the object in the way, notifies it, then puts an arrow on it and
 * lights dots along the path. The notification goes out at every such signal, while arrow and dots
 * are held back if the same object was shown a moment ago. The latest object and its time are kept
 * between signals for that check.
 */
#include "game/effects/tasks/TaskPathBlockedHandler.h"

#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TweenRunner.h"
#include "game/effects/tasks/FXArrowManager.h"
#include "game/level/PlayerFeedback.h"
#include "game/level/WayPoint.h"

namespace Game::Effects {

namespace {

constexpr double secondsBetweenArrows = 1.5;

// The last one on the way. What stands at its end is where the player wants to go.
Engine::Object* FindBlocker(const Level::Path& path) {
    // Starts at the last point but one: of 5 points, index 3 down to 0. The index is signed, so a
    // path of 0 or 1 points starts below zero and gives null, where an unsigned one would wrap.
    for (auto i = static_cast<int>(path.WayPoints.size()) - 2; i >= 0; --i) {
        for (auto* object : path.WayPoints[static_cast<std::size_t>(i)]->GetGameObjects()) {
            if (object) return object;
        }
    }
    return nullptr;
}

}  // namespace

void TaskPathBlockedHandler::Initialize() {
    _signalBus.Subscribe<Level::TaskCreationFailedPathBlockedSignal>(this,
                                                                     &TaskPathBlockedHandler::OnPathBlocked);
}

void TaskPathBlockedHandler::OnPathBlocked(const Level::TaskCreationFailedPathBlockedSignal& signal) {
    auto* blocker = FindBlocker(signal.Path);
    if (!blocker) return;
    if (auto* notified = blocker->Find<Level::IPlayerNotifyController>()) notified->NotifyPathBlocked();
    if (WasJustShown(*blocker)) return;
    auto* marker = blocker->Find<Level::ITaskMarkerPositionProvider>();
    _arrows.Show(marker ? marker->GetTaskMarkerPosition() + Engine::Vec3(0, 1, 0)
                        : blocker->GetTransform().Position());
    ShowPath(signal.Path);
    _latestBlocker = Engine::Weak<Engine::Object>(*blocker);
    _latestTime = _clock.RealTime();
}

bool TaskPathBlockedHandler::WasJustShown(const Engine::Object& blocker) const {
    // Another blocker passes at once; for the same one a gap of exactly 1.5 s is still too short.
    return _latestBlocker == &blocker && _clock.RealTime() - _latestTime <= secondsBetweenArrows;
}

void TaskPathBlockedHandler::ShowPath(const Level::Path& path) {
    auto points = path.GetSteppedPathFull(1);
    // The end point gets no dot. The sum on the left copes with an empty path, where size() - 1
    // would wrap.
    for (std::size_t i = 0; i + 1 < points.size(); ++i) {
        auto& dot = _dots.Spawn();
        dot.SetAlpha(0);
        dot.GetTransform().SetPosition(points[i]);
        Engine::Sequence glow(dot.GetLifetime().GetToken());
        // Dot 10 waits 0.2 s, is bright at 0.7, dims from 1.7 and goes back to the pool at 2.2.
        glow.AppendInterval(static_cast<double>(i) * 0.02)
            .Append(FadeTo(dot, 1, 0.5))
            .AppendInterval(1)
            .Append(FadeTo(dot, 0, 0.5));
        _tweens.Play(glow.OnComplete([this, &dot] { _dots.Despawn(dot); }));
    }
}

}  // namespace Game::Effects
