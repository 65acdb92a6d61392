#pragma once

#include "game/levelwindows/briefing/BaseBriefingWindow.h"
#include "game/records/EScreenType.h"
#include "game/windows/Forward.h"

namespace Game::UI {

// After a level that was not won: play it again, or go back to the menu. The level's scene goes either way,
// and this window with it.
class LevelBriefingWindow final : public BaseBriefingWindow {
public:
    void Construct(GameWindowManager& windowManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;

private:
    Systems::AnalyticsSystem::EScreenType GetScreenType() const override {
        return Systems::AnalyticsSystem::EScreenType::LevelBriefing;
    }
    void OnCancelClick() override;

    // Says that the time was up; whoever left by himself knows why he is here.
    Engine::Link<Engine::Object> _timeUp;
};

}  // namespace Game::UI
