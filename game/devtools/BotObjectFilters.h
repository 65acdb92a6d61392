#pragma once

#include <map>
#include <vector>

#include "engine/Forward.h"
#include "game/level/IInteractableTarget.h"

namespace Engine {
class Container;
}

namespace Game::Bot {

using Targets = std::vector<Level::IInteractableTarget*>;

// Leaves out what is not worth a tap now, and keeps the order of the rest. The container is that of the
// level.
class IBotObjectFilter {
public:
    virtual ~IBotObjectFilter() = default;
    // The highest goes first.
    virtual int GetPriority() const = 0;
    virtual Targets Filter(Engine::Container& level, const Targets& targets) = 0;
};

// Buttons that somebody has to hold: only those that open a gate on somebody's way. After half a minute they
// pass again, to be let go.
class ClampedButtonFilter final : public IBotObjectFilter {
public:
    explicit ClampedButtonFilter(const Engine::Clock& clock) : _clock(clock) {}
    int GetPriority() const override { return 10000; }
    Targets Filter(Engine::Container& level, const Targets& targets) override;

private:
    const Engine::Clock& _clock;
    // When a button was first seen with a task. The addresses are only compared.
    std::map<const void*, double> _pressedButtons;
};

// Rune stones take their buttons in one order.
class WrongRuneButtonFilter final : public IBotObjectFilter {
public:
    int GetPriority() const override { return 1000; }
    Targets Filter(Engine::Container& level, const Targets& targets) override;
};

// Sources of what the stock has enough of for the whole level.
class OverfilledResouceFilter final : public IBotObjectFilter {
public:
    int GetPriority() const override { return 100; }
    Targets Filter(Engine::Container& level, const Targets& targets) override;
};

// What nobody could begin now.
class AviabilityFilter final : public IBotObjectFilter {
public:
    int GetPriority() const override { return 0; }
    Targets Filter(Engine::Container& level, const Targets& targets) override;
};

}  // namespace Game::Bot
