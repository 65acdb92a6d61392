#pragma once

#include "game/hud/bars/BarManager.h"
#include "game/hud/bars/ProgressBar.h"
#include "game/hud/bars/RestoringBar.h"
#include "game/hud/bars/TapableBar.h"

// The bars of map objects that yield something again and again.
namespace Game::UI {

class ProducingBarManager final : public BarManager<ProgressBar> {
public:
    using BarManager::BarManager;
    void Initialize() override;
};

// With a worker inside.
class WorkerProducingBarManager final : public BarManager<ProgressBar> {
public:
    using BarManager::BarManager;
    void Initialize() override;
};

// What grows again does so in every phase of the level.
class RestoreableBarManager final : public BarManager<RestoringBar> {
public:
    using BarManager::BarManager;
    void Initialize() override;

private:
    bool IsMoving() const override { return !IsPaused(); }
};

// Until there is something to pick up.
class RoundBarManager final : public BarManager<RestoringBar> {
public:
    using BarManager::BarManager;
    void Initialize() override;
};

// These count nothing: their objects say how full they are, and take them away.
class TapableBarManager final : public BarManager<TapableBar> {
public:
    using BarManager::BarManager;
    void Initialize() override;

private:
    bool IsMoving() const override { return false; }
};

}  // namespace Game::UI
