#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "game/records/ETab.h"
#include "game/windows/IWindow.h"

namespace Game::UI {

class TabsManager;
enum class ETabType : int;

// A page of the menu. It is always there, beside the others, and takes touches only while it is the open one.
// Its template lies in the strip of the menu's scene.
class TabWindow : public Engine::Component, public IWindow {
public:
    void Construct(TabsManager& tabsManager, Engine::TweenRunner& tweens);
    void Fields(Engine::FieldVisitor& visit) override;

    void Show() override;
    void Hide() override;
    bool IsShowing() const override;

    // Its place in the strip, from 0 on the left. Pages that are never there together share one.
    int GetOrder() const { return _order; }
    Managers::GameManager::ETab GetTab() const { return _tab; }

protected:
    // When it has slid into sight.
    void AnnounceOpened(Engine::SignalBus& signalBus, ETabType type);

private:
    static Engine::Routine Announce(Engine::SignalBus& signalBus, ETabType type);
    void SetOpen(bool isOpen);

    Engine::TweenRunner* _tweens = nullptr;
    Engine::CanvasGroup* _canvasGroup = nullptr;
    int _order = 0;
    Managers::GameManager::ETab _tab{};
};

}  // namespace Game::UI
