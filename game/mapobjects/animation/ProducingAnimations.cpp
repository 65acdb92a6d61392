/*
 * Drives a skeleton's current track entry, by its time scale and track time, from the work of the
 * state beside it. The base handler hears the tap signals, drops those of other objects and hands
 * the rest to virtual hooks, which the two handlers derived from it change. The worker handler
 * uses no signals and asks its state in every `Update`. All of them stand still from `Start` on,
 * and where the skeleton has no current entry, changes of speed and position do nothing.
 */
#include "game/mapobjects/animation/ProducingAnimations.h"

#include <cmath>
#include <stdexcept>

#include "engine/render/SpriteRenderer.h"
#include "engine/signals/SignalBus.h"
#include "game/mapobjects/BaseState.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(SkeletonAnimationProducingHandler, Engine::Component);
BRENNVALE_COMPONENT(SkeletonAnimationAndSpriteProducingHandler, SkeletonAnimationProducingHandler);
BRENNVALE_COMPONENT(SkeletonAnimationWhileProducingHandler, SkeletonAnimationProducingHandler);
BRENNVALE_COMPONENT(SkeletonAnimationWorkerProducingHandler, Engine::Component);

namespace {

constexpr float firstMoment = 0.001f;
constexpr float workSpeed = 2;

// The link from content wins, and the search below the object is only the fallback. It throws
// instead of returning null, so callers use the result unchecked.
Engine::SkeletonPlayer& FindSkeleton(const Engine::Link<Engine::SkeletonPlayer>& link,
                                     const Engine::Object& object) {
    auto* skeleton = link ? link.Get() : object.FindInChildren<Engine::SkeletonPlayer>(true);
    if (!skeleton) throw std::logic_error(object.Path() + " has no skeleton to move");
    return *skeleton;
}

}  // namespace

// ---- SkeletonAnimationProducingHandler

void SkeletonAnimationProducingHandler::Construct(Engine::SignalBus& signalBus) {
    // A level without an interface has no bars, and then nobody declares what drives them.
    if (!signalBus.IsDeclared<RestoreableTapStartSignal>()) return;
    signalBus.Subscribe<RestoreableTapStartSignal>(this, &SkeletonAnimationProducingHandler::OnStart);
    signalBus.Subscribe<RestoreableTapStopSignal>(this, &SkeletonAnimationProducingHandler::OnStop);
    signalBus.Subscribe<RestoreableTapSpeedChangedSignal>(this,
                                                          &SkeletonAnimationProducingHandler::OnSpeedChanged);
}

void SkeletonAnimationProducingHandler::Fields(Engine::FieldVisitor& visit) {
    visit("SkeletonAnimation", _skeletonAnimation);
}

void SkeletonAnimationProducingHandler::Start() {
    SetSpeed(0);
}

Engine::SkeletonPlayer& SkeletonAnimationProducingHandler::Skeleton() const {
    return FindSkeleton(_skeletonAnimation, GetObject());
}

void SkeletonAnimationProducingHandler::SetSpeed(float timeScale) const {
    if (auto entry = Skeleton().GetCurrentEntry()) entry->SetTimeScale(timeScale);
}

void SkeletonAnimationProducingHandler::Rewind() const {
    if (auto entry = Skeleton().GetCurrentEntry()) entry->SetTrackTime(firstMoment);
}

bool SkeletonAnimationProducingHandler::IsOurs(const BarState& state) const {
    // The signals name a state and not an object, so the state is cast to a scene entity and
    // counts as ours if it sits on the same object as this handler.
    return Engine::IsSameObject(dynamic_cast<const Engine::ISceneEntity*>(&state), *this);
}

void SkeletonAnimationProducingHandler::OnStart(const RestoreableTapStartSignal& signal) {
    if (IsOurs(signal.ResourceTapProviderState)) OnRestoreableTapStart(signal.Value, signal.Speed);
}

void SkeletonAnimationProducingHandler::OnSpeedChanged(const RestoreableTapSpeedChangedSignal& signal) {
    if (IsOurs(signal.State)) OnRestoreableTapSpeedChanged(signal.Value);
}

void SkeletonAnimationProducingHandler::OnStop(const RestoreableTapStopSignal& signal) {
    if (IsOurs(signal.ResourceTapProviderState)) OnRestoreableTapStop();
}

void SkeletonAnimationProducingHandler::PlayOver(float period, float speed) const {
    // Fits one run of the animation into one period: 2 seconds of animation over a period of 4 at
    // speed 1 give a scale of 0.5, and at speed 2 a scale of 1. The period is a divisor and has to
    // be above 0.
    if (auto entry = Skeleton().GetCurrentEntry()) entry->SetTimeScale(entry->Duration() / period * speed);
}

void SkeletonAnimationProducingHandler::OnRestoreableTapStart(float period, float speed) {
    // Remembered because a later change of speed brings only the new speed and not the period it
    // applies to.
    _latestNecessaryAnimationTime = period;
    PlayOver(period, speed);
    Rewind();
}

void SkeletonAnimationProducingHandler::OnRestoreableTapSpeedChanged(float speed) {
    // Doesn't rewind, so the animation goes on from where it is, only faster or slower.
    PlayOver(_latestNecessaryAnimationTime, speed);
}

void SkeletonAnimationProducingHandler::OnRestoreableTapStop() {
    SetSpeed(0);
    Rewind();
}

// ---- SkeletonAnimationAndSpriteProducingHandler

void SkeletonAnimationAndSpriteProducingHandler::Fields(Engine::FieldVisitor& visit) {
    SkeletonAnimationProducingHandler::Fields(visit);
    visit("SpriteRenderer", _spriteRenderer);
}

void SkeletonAnimationAndSpriteProducingHandler::Start() {
    SkeletonAnimationProducingHandler::Start();
    ShowSkeleton(false);
}

void SkeletonAnimationAndSpriteProducingHandler::ShowSkeleton(bool isShown) const {
    // The picture is optional, while a missing skeleton throws in `Skeleton()`. With both present,
    // exactly one of them is active.
    auto* picture =
        _spriteRenderer ? _spriteRenderer.Get() : GetObject().FindInChildren<Engine::SpriteRenderer>(true);
    // A skeleton player isn't known to be a component, so the object has to be reached by a cast,
    // which throws `std::bad_cast` if it fails.
    auto& skeleton = dynamic_cast<Engine::Component&>(Skeleton());
    skeleton.GetObject().SetActive(isShown);
    if (picture) picture->GetObject().SetActive(!isShown);
}

void SkeletonAnimationAndSpriteProducingHandler::OnRestoreableTapStart(float period, float speed) {
    // Shown before it is driven, and in `OnRestoreableTapStop` hidden only after it was reset, so
    // the entry is changed while the skeleton is active.
    ShowSkeleton(true);
    SkeletonAnimationProducingHandler::OnRestoreableTapStart(period, speed);
}

void SkeletonAnimationAndSpriteProducingHandler::OnRestoreableTapStop() {
    SkeletonAnimationProducingHandler::OnRestoreableTapStop();
    ShowSkeleton(false);
}

// ---- SkeletonAnimationWhileProducingHandler

void SkeletonAnimationWhileProducingHandler::OnRestoreableTapSpeedChanged(float speed) {
    // Only whether the state works at all matters here: a speed of 2.5 gives 1, and one of 0.0005
    // counts as standing still and gives 0.
    SetSpeed(std::abs(speed) < 0.001f ? 0 : 1);
}

// ---- SkeletonAnimationWorkerProducingHandler

void SkeletonAnimationWorkerProducingHandler::Fields(Engine::FieldVisitor& visit) {
    visit("SkeletonAnimation", _skeletonAnimation);
}

void SkeletonAnimationWorkerProducingHandler::Awake() {
    _state = GetObject().Find<BaseState>();
    // Fails early, so that `Update` can use `_state` without a check.
    if (!_state) throw std::logic_error(GetObject().Path() + " has no state whose work could be followed");
}

void SkeletonAnimationWorkerProducingHandler::Start() {
    SetSpeed(0);
}

void SkeletonAnimationWorkerProducingHandler::SetSpeed(float timeScale) const {
    if (auto entry = FindSkeleton(_skeletonAnimation, GetObject()).GetCurrentEntry())
        entry->SetTimeScale(timeScale);
}

void SkeletonAnimationWorkerProducingHandler::Update() {
    // Goes on only when work has begun or ended since the last frame; otherwise the animation
    // would be rewound in each frame.
    if (_state->IsInteraction() == _isPlaying) return;
    _isPlaying = !_isPlaying;
    SetSpeed(_isPlaying ? workSpeed : 0);
    auto entry = FindSkeleton(_skeletonAnimation, GetObject()).GetCurrentEntry();
    // Rewinds only at the beginning of work. At its end the skeleton freezes in the pose it has
    // reached, unlike in the base handler, which rewinds on stopping too.
    if (_isPlaying && entry) entry->SetTrackTime(firstMoment);
}

}  // namespace Game::MapObjects
