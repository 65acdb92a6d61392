#pragma once

#include "engine/Forward.h"
#include "game/menu/buttons/UIButton.h"
#include "game/records/ETab.h"
#include "game/windows/Forward.h"
#include "game/windows/tabs/ITab.h"

namespace Game::UI {

// Opens one of the menu's pages and shows whether it is the open one.
class UITabButton : public UIButton, public ITab {
public:
    void Construct(Engine::TweenRunner& tweens) { _tweens = &tweens; }
    void Fields(Engine::FieldVisitor& visit) override;
    void Start() override;

    void Active() override { Highlight(true); }
    void Deactive() override { Highlight(false); }
    bool IsVisible() const override;
    IWindow& GetWindow() const override { return *_targetWindow; }

protected:
    void OnButtonClick() override;
    // Tells the manager that this is a page's button, and answers that page.
    virtual IWindow& RegisterTab() = 0;
    void ReportVisit(Managers::GameManager::ETab tab) const;
    Engine::TweenRunner& GetTweens() const { return *_tweens; }

private:
    void Highlight(bool isActive);

    Engine::TweenRunner* _tweens = nullptr;
    IWindow* _targetWindow = nullptr;
    Engine::Link<Engine::Object> _back;
    Engine::Link<Engine::Object> _highlighter;
};

}  // namespace Game::UI
