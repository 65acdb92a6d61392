#pragma once

#include "engine/Forward.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/level/ILevelTime.h"
#include "game/shared/GameSignals.h"

namespace Game::UI {

// A star over the time bar: bright while it can still be won.
class UITimeStarIcon final : public Engine::Component {
public:
    void Construct(Engine::TweenRunner& tweens) { _tweens = &tweens; }
    void Awake() override;
    void Enable() { Punch(true); }
    void Disable() { Punch(false); }
    void Hide();

private:
    void Show(bool isBright);
    void Punch(bool isBright);

    Engine::TweenRunner* _tweens = nullptr;
    Engine::Object* _bright = nullptr;
    Engine::Object* _dull = nullptr;
    Engine::Tween _punch;
};

// The remaining time in minutes and seconds. It pulses red in the last thirty.
class UITimer final : public Engine::Component {
public:
    void Construct(Managers::GameManager::GamePauseManager& gamePauseManager, const Engine::Clock& clock);
    void Awake() override;
    void Update() override;
    void InitTime(int seconds);
    // Nothing while the game is paused.
    void SetTime(int seconds);

private:
    void SetOutline(const Engine::Color& outline, const Engine::Color& underlay);

    Managers::GameManager::GamePauseManager* _gamePauseManager = nullptr;
    const Engine::Clock* _clock = nullptr;
    Engine::Label* _label = nullptr;
    int _lastTime = -1;
    bool _isSplash = false;
    // Seconds within one pulse.
    float _phase = 0;
};

// The clock beside the bar shakes while time is short.
class UIClock final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus, Engine::TweenRunner& tweens);

private:
    void StartShaking();
    void StopShaking();
    void OnPauseChanged(const Managers::GameManager::GamePauseChangedSignal& signal);

    Engine::TweenRunner* _tweens = nullptr;
    Engine::Tween _shaking;
};

// The level's countdown: a bar that empties, with a star where it is lost, a clock and the time in figures.
// Levels without a countdown have none.
class UITimeDisplay final : public Engine::Component, public Level::ITimeDisplay {
public:
    void Construct(Level::ILevelTime& time, Engine::SignalBus& signalBus, IUIIconLocator& iconLocator,
                   Managers::LevelSettingsManager::LevelSettingsManager& levelSettings);
    void Fields(Engine::FieldVisitor& visit) override;
    void Start() override;
    void Update() override;

    Engine::Vec3 GetGoldStarPosition() const override;
    void GoldStarHide() override { _goldStar->Hide(); }
    Engine::Vec3 GetProgressBarPosition() const override;
    Engine::Vec3 GetPredictionProgressBarPosition(Entities::EResourceType type) override;
    void IncreasePredictionProgressBarPosition(Entities::EResourceType type) override;

private:
    void OnTimeInitialized();
    void ShowSprite(const Engine::SpritePtr& sprite);
    Engine::Vec3 BarPosition(float offset) const;

    Level::ILevelTime* _time = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    Managers::LevelSettingsManager::LevelSettingsManager* _levelSettings = nullptr;
    Engine::Link<Engine::UiImage> _bar;
    Engine::Link<UITimer> _timer;
    Engine::Link<UITimeStarIcon> _goldStar;
    Engine::SpritePtr _blue;
    Engine::SpritePtr _red;
    // Of pieces on their way, as a part of the full time.
    float _deltaTime = 0;
};

}  // namespace Game::UI
