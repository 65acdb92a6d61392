/*
 * Shows the level's countdown as a bar, figures, a star and a shaking clock. UITimeDisplay asks
 * ILevelTime each frame for the bar and the figures, while signals switch the bar's sprite and the
 * star. UIClock listens to signals on its own. The display also tells where on the bar resource
 * pieces should fly to, and sums up in _deltaTime what is still on its way. OnTimeInitialized
 * resets that sum and places the star.
 */
#include "game/hud/time/UITimeDisplay.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/RectTransform.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/level/IUIIconLocator.h"
#include "game/rules/timer/TimeSignals.h"

namespace Game::UI {

using namespace Managers::TimeManager;
using Engine::Color;
using Engine::Vec3;

BRENNVALE_COMPONENT(UITimeStarIcon, Engine::Component);
BRENNVALE_COMPONENT(UITimer, Engine::Component);
BRENNVALE_COMPONENT(UIClock, Engine::Component);
BRENNVALE_COMPONENT(UITimeDisplay, Engine::Component);

namespace {

constexpr Color inkOutline{0.29f, 0.145f, 0.098f, 1};
constexpr Color redOutline{1, 0.2705f, 0.2196f, 1};
constexpr Color redUnderlay{1, 0, 0, 1};
// The same red with zero alpha, which makes the underlay invisible.
constexpr Color noUnderlay{1, 0, 0, 0};
// A level whose FullTime is above this hides the display; exactly 5000 still shows it.
constexpr int untimed = 5000;

}  // namespace

// ---- The star

void UITimeStarIcon::Awake() {
    // The prefab needs children with exactly these names.
    _bright = GetObject().FindChild("Enable");
    _dull = GetObject().FindChild("Disable");
    Show(true);
}

void UITimeStarIcon::Show(bool isBright) {
    _bright->SetActive(isBright);
    _dull->SetActive(!isBright);
}

// The bright star swells to 1.2 and back within 0.2 seconds. When the star is won back it has to
// be visible before that; when it is lost, the dull one replaces it only at the end.
void UITimeStarIcon::Punch(bool isBright) {
    if (isBright) Show(true);
    auto& star = _bright->GetTransform();
    Engine::Sequence punch(GetLifetime().GetToken());
    punch.Append(ScaleTo(star, 1.2f, 0.1)).Append(ScaleTo(star, 1, 0.1)).AppendCallback([this, isBright] {
        Show(isBright);
    });
    _punch = _tweens->Play(punch);
}

void UITimeStarIcon::Hide() {
    // Killed first, or the callback at the end of a running punch would show a star again.
    _punch.Kill();
    _bright->SetActive(false);
    _dull->SetActive(false);
}

// ---- The figures

void UITimer::Construct(Managers::GameManager::GamePauseManager& gamePauseManager,
                        const Engine::Clock& clock) {
    _gamePauseManager = &gamePauseManager;
    _clock = &clock;
}

void UITimer::Awake() {
    _label = GetObject().Find<Engine::Label>();
}

void UITimer::InitTime(int seconds) {
    // 65 seconds give "1:05".
    _label->SetText(fmt::format("{}:{:02}", seconds / 60, seconds % 60));
}

void UITimer::SetTime(int seconds) {
    if (_gamePauseManager->IsPaused()) return;
    // The text is built only when the second changes. The starting value of -1 lets the first time
    // through.
    if (seconds != _lastTime) {
        _lastTime = seconds;
        InitTime(seconds);
    }
    // Pulsing starts at 29 and ends at 31. At 30 the state stays as it is, so a time that wavers
    // there does not switch it back and forth.
    if (seconds <= 29 && !_isSplash) {
        _isSplash = true;
        _phase = 0;
    } else if (seconds >= 31 && _isSplash) {
        _isSplash = false;
        SetOutline(inkOutline, noUnderlay);
    }
}

void UITimer::Update() {
    if (!_isSplash || _gamePauseManager->IsPaused()) return;
    _phase = std::fmod(_phase + static_cast<float>(_clock->DeltaTime()), 1.0f);
    // From ink to red and back, once a second.
    float red = 1 - std::abs(1 - 2 * _phase);
    // The red share rises and falls evenly: phase 0 gives 0, 0.25 gives 0.5, 0.5 gives 1 and 0.75
    // gives 0.5 again. At 0.5 the red channel is 0.29 + 0.71 * 0.5 = 0.645.
    auto mix = [red](float ink, float alarm) { return ink + (alarm - ink) * red; };
    SetOutline({mix(inkOutline.r, redOutline.r), mix(inkOutline.g, redOutline.g),
                mix(inkOutline.b, redOutline.b), 1},
               redUnderlay);
}

void UITimer::SetOutline(const Color& outline, const Color& underlay) {
    // Changes a copy and writes it back, so the label's other paint settings are kept.
    auto paint = _label->GetPaint();
    paint.outlineColor = outline;
    paint.underlayColor = underlay;
    _label->SetPaint(paint);
}

// ---- The clock

void UIClock::Construct(Engine::SignalBus& signalBus, Engine::TweenRunner& tweens) {
    _tweens = &tweens;
    signalBus.Subscribe<ThirtySecondTimeoutSignal>(this, &UIClock::StartShaking);
    signalBus.Subscribe<BronzeTimeRestoreSignal>(this, &UIClock::StartShaking);
    signalBus.Subscribe<ThirtySecondTimeRestoreSignal>(this, &UIClock::StopShaking);
    signalBus.Subscribe<TimeoutSignal>(this, &UIClock::StopShaking);
    signalBus.Subscribe<Managers::GameManager::GamePauseChangedSignal>(this, &UIClock::OnPauseChanged);
}

void UIClock::StartShaking() {
    // Two different signals start the shaking, and a second sequence must not run on top of the
    // first.
    if (_shaking.IsRunning()) return;
    auto& place = GetTransform();
    Engine::Sequence shake(GetLifetime().GetToken());
    // One round lasts a second: 0.9 of shaking and 0.1 of rest. The inserted scaling runs beside
    // it, growing in the first half and shrinking in the second.
    shake.Append(ShakeRotation(place, 25, 0.9))
        .AppendInterval(0.1)
        .Insert(0, ScaleTo(place, 1.05f, 0.5))
        .Insert(0.5, ScaleTo(place, 1, 0.5));
    shake.Loops(Engine::Tween::endless);
    _shaking = _tweens->Play(shake);
}

void UIClock::StopShaking() {
    _shaking.Kill();
    // The shaking can be cut off in mid-swing, so the upright pose and the normal size are set by
    // hand.
    GetTransform().SetLocalRotation(0);
    GetTransform().SetLocalScale({1, 1});
}

void UIClock::OnPauseChanged(const Managers::GameManager::GamePauseChangedSignal& signal) {
    _shaking.SetPaused(signal.Flag);
}

// ---- The display

void UITimeDisplay::Construct(Level::ILevelTime& time, Engine::SignalBus& signalBus,
                              IUIIconLocator& iconLocator,
                              Managers::LevelSettingsManager::LevelSettingsManager& levelSettings) {
    _time = &time;
    _signalBus = &signalBus;
    _iconLocator = &iconLocator;
    _levelSettings = &levelSettings;
}

void UITimeDisplay::Fields(Engine::FieldVisitor& visit) {
    visit("ProgressBar", _bar)("Timer", _timer)("GoldStar", _goldStar);
}

void UITimeDisplay::Start() {
    auto life = GetLifetime().GetToken();
    // The sprites arrive later, and the token keeps the callbacks from reaching a display that is
    // gone.
    _iconLocator->GetIconToStringAsync("ProgressBarBlue", life,
                                       [this](auto sprite) { _blue = std::move(sprite); });
    _iconLocator->GetIconToStringAsync("ProgressBarRed", life,
                                       [this](auto sprite) { _red = std::move(sprite); });
    // No argument reveals the signal type, so it has to be named through operator() in the calls
    // below.
    auto subscribe = [this]<class Signal>(auto react) {
        _signalBus->Subscribe<Signal>(GetLifetime(), [this, react](const Signal&) { react(*this); });
    };
    subscribe.operator()<ThirtySecondTimeoutSignal>([](UITimeDisplay& self) { self.ShowSprite(self._red); });
    subscribe.operator()<ThirtySecondTimeRestoreSignal>(
        [](UITimeDisplay& self) { self.ShowSprite(self._blue); });
    subscribe.operator()<GoldTimeoutSignal>([](UITimeDisplay& self) { self._goldStar->Disable(); });
    subscribe.operator()<GoldTimeRestoreSignal>([](UITimeDisplay& self) { self._goldStar->Enable(); });
    subscribe.operator()<TimeManagerInitializedSignal>([](UITimeDisplay& self) { self.OnTimeInitialized(); });
    // With the settings ready before Start, the signal may already have passed, so the setup runs
    // at once. If the signal still comes, the same values are set anew.
    if (_levelSettings->IsInitialized()) OnTimeInitialized();
}

void UITimeDisplay::OnTimeInitialized() {
    GetObject().SetActive(_levelSettings->GetLevelSettings().FullTime <= untimed);
    _deltaTime = 0;
    _timer->InitTime(_time->GetRestTime());
    auto* star = _goldStar->GetObject().Find<Engine::RectTransform>();
    auto* bar = _bar->GetObject().Find<Engine::RectTransform>();
    // Where the bar ends when the star is lost.
    float gold = bar->GetAnchoredPosition().x + (1 - _time->GetGoldRelativePosition()) * bar->GetSize().x;
    // With the bar at x 10, a width of 200 and a gold position of 0.25, the star stands at 10 +
    // 0.75 * 200 = 160. Its height stays unchanged.
    star->SetAnchoredPosition({gold, star->GetAnchoredPosition().y});
}

void UITimeDisplay::ShowSprite(const Engine::SpritePtr& sprite) {
    _bar->SetSprite(sprite);
}

void UITimeDisplay::Update() {
    // Progress counts up while the bar empties: at 0.3 it is filled to 0.7.
    _bar->SetFillAmount(1 - _time->GetProgress());
    _timer->SetTime(_time->GetRestTime());
}

Vec3 UITimeDisplay::GetGoldStarPosition() const {
    return _goldStar->GetTransform().Position();
}

Vec3 UITimeDisplay::BarPosition(float offset) const {
    auto rect = _bar->GetObject().Find<Engine::RectTransform>()->GetLocalRect();
    // On a bar from -100 to 100, progress 0.7 and offset 0.1 give a share of 0.4 and an end at
    // -20. The clamp keeps the point on the bar when the offset is too large.
    float end = rect.min.x + rect.Size().x * std::clamp(1 - _time->GetProgress() + offset, 0.0f, 1.0f);
    return _bar->GetTransform().ToWorld({end, (rect.min.y + rect.max.y) / 2, 0});
}

Vec3 UITimeDisplay::GetProgressBarPosition() const {
    return BarPosition(_deltaTime);
}

// Each call adds the piece to _deltaTime, so it is made once for a piece and not just to look up a
// place. With 0.1 on its way and a piece worth 0.05, the sum becomes 0.15 and the offset used is
// 0.25.
Vec3 UITimeDisplay::GetPredictionProgressBarPosition(Entities::EResourceType type) {
    float before = _deltaTime;
    _deltaTime += _time->GetPredictionRestoreTime(type);
    // What is on its way counts twice, so that a stream of pieces spreads along the bar.
    return BarPosition(before + _deltaTime);
}

void UITimeDisplay::IncreasePredictionProgressBarPosition(Entities::EResourceType type) {
    // Takes off what GetPredictionProgressBarPosition added for a piece of this type. Without it
    // the sum would keep growing, and later positions would lie too far along the bar.
    _deltaTime -= _time->GetPredictionRestoreTime(type);
}

}  // namespace Game::UI
