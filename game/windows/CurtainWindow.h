#pragma once

#include "engine/Forward.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/windows/ICurtain.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// Covers a wait. It stays where it is among its siblings and lets go of the screen slowly, so that the new
// scene has settled before it is seen. Shown again while it lets go, it stays.
class CurtainWindow : public StandardWindow, public ICurtain {
public:
    void Construct(WindowManager& windowManager, Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;
    // Transparent from the start, but active.
    void Initialize() override {}

    void Show() override;

protected:
    void Localize();

private:
    Engine::Link<Engine::Label> _loadingText;
    Engine::TextKey _loadingTextLocKit = "ui.window.loadinglevel.loading"_text;
    Systems::LocalizationSystem* _localizationSystem = nullptr;
};

// Busy: while the menu loads, and during calls of other services.
class InfinityLoadingWindow final : public CurtainWindow {
public:
    void Hide() override { FadeOut(1, 0.5); }
};

// Covers a level's scene while it loads.
class LoadingLevelWindow final : public CurtainWindow {
public:
    void Hide() override { FadeOut(2, 1); }
};

}  // namespace Game::UI
