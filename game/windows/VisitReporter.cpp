/*
 * Keeps at most one running visit, which `Begin` or `Measure` starts and `End` turns into a report
 * of whole seconds.
 */
#include "game/windows/VisitReporter.h"

#include <cmath>
#include <utility>

#include "engine/time/Clock.h"
#include "game/core/IGameAnalytics.h"

namespace Game::UI {

using Systems::AnalyticsSystem::ScreenSpentTime;
using Systems::AnalyticsSystem::ScreenVisit;

void VisitReporter::Begin(Screen screen) {
    Measure(screen);
    if (_analytics) _analytics->Report(ScreenVisit{screen});
}

void VisitReporter::Measure(Screen screen) {
    // Replaces a visit that still runs, whose time is then never reported.
    _visit = Visit{screen, _clock->RealTime()};
}

bool VisitReporter::End() {
    // Emptied at once, so a second `End` reports nothing and returns false.
    const auto visit = std::exchange(_visit, std::nullopt);
    if (!visit) return false;
    const double seconds = _clock->RealTime() - visit->start;
    if (_analytics)
        _analytics->Report(ScreenSpentTime{visit->screen, static_cast<int>(std::nearbyint(seconds))});
    return true;
}

}  // namespace Game::UI
