#pragma once

#include <functional>

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/hud/bars/BarManager.h"
#include "game/hud/bars/ProgressBar.h"

namespace Game::UI {

// Shows how many workers are inside as well; a tap calls one of them back.
class DroppableBar final : public ProgressBar {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void Despawned() { _button->RemoveAllListeners(); }
    void SetWorkerCount(int count) { _count->SetText(std::to_string(count)); }
    void SetCancel(std::function<void()> cancel) {
        _button->AddListener(GetLifetime().GetToken(), std::move(cancel));
    }

private:
    Engine::Link<Engine::Label> _count;
    Engine::Link<Engine::Button> _button;
};

// Over producers that the player drags workers onto.
class DroppableBarManager final : public BarManager<DroppableBar> {
public:
    using BarManager::BarManager;
    void Initialize() override;
};

// Over work that further workers join. These bars stay when the level ends, until the work does.
class SeveralWorkerBarManager final : public BarManager<DroppableBar> {
public:
    using BarManager::BarManager;
    void Initialize() override;
};

}  // namespace Game::UI
