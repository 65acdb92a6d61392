#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "engine/scene/Component.h"
#include "game/shared/Forward.h"

namespace Game::UI {

class UISubCanvas;

// Moves the strip in which the menu's pages lie side by side, each as large as the screen.
class TabsController final : public Engine::Component, public Engine::IInitializable {
public:
    void Construct(Engine::SignalBus& signalBus, const UISubCanvas& canvas, const Engine::Screen& screen,
                   Engine::TweenRunner& tweens);
    void Initialize() override;

    // Slides to the page of this order.
    void SetTargetTab(int order);

private:
    void SortTabs();
    void FitToScreen();
    int GetIndex(int order) const;
    void OnResizeScreen();
    void OnApplicationPause(const Managers::GameManager::ApplicationPauseSignal& signal);
    Engine::Routine AimAgain();

    const UISubCanvas* _canvas = nullptr;
    const Engine::Screen* _screen = nullptr;
    Engine::TweenRunner* _tweens = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    // From page to page, in pixels.
    int _stepOnX = 0;
    int _currentTab = 0;
};

}  // namespace Game::UI
