#pragma once

#include <optional>

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/records/Forward.h"

namespace Game::UI {

// Reports which screen the player looks at, and for how long.
class VisitReporter final {
public:
    using Screen = Systems::AnalyticsSystem::EScreenType;

    VisitReporter() = default;
    // Without `analytics` nothing is reported.
    VisitReporter(const Engine::Clock& clock, Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics)
        : _clock(&clock), _analytics(analytics) {}

    void Begin(Screen screen);
    // Reports the end only.
    void Measure(Screen screen);
    // False if there was no visit.
    bool End();

private:
    struct Visit {
        Screen screen;
        double start;
    };

    const Engine::Clock* _clock = nullptr;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics = nullptr;
    std::optional<Visit> _visit;
};

}  // namespace Game::UI
