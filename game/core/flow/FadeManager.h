#pragma once

#include "engine/container/Hooks.h"
#include "engine/time/Clock.h"
#include "engine/ui/CanvasGroup.h"

namespace Game::Managers::FadeManager {

// Covers the whole screen while scenes change. While any part of the cover is visible it also takes the
// touches.
class FadeManager final : public Engine::ITickable {
public:
    struct Settings {
        // Of the alpha, in one second.
        int FadeSpeed = 3;
        void Fields(Engine::FieldVisitor& visit);
    };

    FadeManager(const Settings& settings, Engine::CanvasGroup& group, const Engine::Clock& clock);

    void SetAlpha(float alpha);
    bool IsFadeCompleted() const;
    void Tick() override;

private:
    void Apply(float alpha);

    Settings _settings;
    Engine::CanvasGroup& _group;
    const Engine::Clock& _clock;
    float _currentAlpha = 0;
};

}  // namespace Game::Managers::FadeManager
