/*
 * Runs small idle animations that play once, rest for a while and play again. Each component has a
 * timer that Update advances; when it runs out, Play starts the skeleton's current entry through
 * PlayOnce, whose end callback brings back the resting state. The fish swaps two objects between
 * play and rest, while the other two freeze their skeleton on a fixed pose. The last one also
 * plays when its object becomes available.
 */
#include "game/mapobjects/scenery/IdleAnimators.h"

#include "engine/animation/AnimatorComponent.h"
#include "engine/base/Random.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "game/mapobjects/ObjectSignals.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(FishAnimator, Engine::Component);
BRENNVALE_COMPONENT(NameplateAnimator, Engine::Component);
BRENNVALE_COMPONENT(ForwardItemAnimator, Engine::Component);

namespace {

constexpr float firstMoment = 0.001f;

std::shared_ptr<Engine::TrackEntry> EntryOf(const Engine::Link<Engine::SkeletonPlayer>& skeleton) {
    return skeleton ? skeleton->GetCurrentEntry() : nullptr;
}

// A time scale of 0 holds the pose until PlayOnce sets another scale on the entry.
void Freeze(const std::shared_ptr<Engine::TrackEntry>& entry, float moment) {
    if (!entry) return;
    entry->SetTrackTime(moment);
    entry->SetTimeScale(0);
}

// Plays the entry once from its beginning, shows that again and then says how long it took.
void PlayOnce(Engine::TrackEntry& entry, const Engine::Lifetime& owner, float timeScale,
              std::function<void(float)> atEnd) {
    entry.SetTrackTime(firstMoment);
    entry.SetTimeScale(timeScale);
    // The handler needs its own id to remove itself, but OnComplete returns that id only after the
    // handler is made. The shared integer lets it read the id later.
    auto callback = std::make_shared<int>();
    *callback = entry.OnComplete(owner.GetToken(), [callback, atEnd](Engine::TrackEntry& done) {
        // Read before the track is set back, or the length reported to atEnd would be lost.
        const float played = done.TrackTime();
        // Without this, each further play would add a handler and atEnd would run several times
        // per play.
        done.ForgetComplete(*callback);
        done.SetTrackTime(firstMoment);
        atEnd(played);
    });
}

// Neighbours don't begin together.
float FirstTimeout(float idleTimeout, Engine::Random& random) {
    // A timeout of 4 gives a first wait between 4 and 8 seconds; zero or less is returned
    // unchanged.
    return idleTimeout + (idleTimeout > 0 ? random.Between(0, idleTimeout) : 0);
}

}  // namespace

// ---- FishAnimator

void FishAnimator::Construct(Engine::Random& random, const Engine::Clock& clock) {
    _random = &random;
    _clock = &clock;
}

void FishAnimator::Fields(Engine::FieldVisitor& visit) {
    visit("FishAnimation", _fishAnimation)("FishGameObject", _fishGameObject)(
        "TopGameObject", _topGameObject)("IdleTimeoutMin", _idleTimeoutMin)("IdleTimeoutMax",
                                                                            _idleTimeoutMax);
}

void FishAnimator::Awake() {
    // Hides the fish and draws the first wait, so the timer is set before the first Update.
    Rest();
}

void FishAnimator::Start() {
    auto* surface = _topGameObject->FindInChildren<Engine::AnimatorComponent>(true);
    auto* animator = surface ? surface->GetAnimator() : nullptr;
    if (animator) animator->Play(animator->CurrentState(), _random->Between(0, 1));
}

void FishAnimator::Update() {
    if (_timer.Tick(_clock->DeltaTime())) Play();
}

void FishAnimator::Play() {
    ShowFish(true);
    // Rest runs when the entry completes and draws the next wait, so time spent swimming is not
    // taken from it.
    if (auto entry = EntryOf(_fishAnimation)) PlayOnce(*entry, GetLifetime(), 1, [this](float) { Rest(); });
}

void FishAnimator::Rest() {
    ShowFish(false);
    _timer.Restart(_random->Between(_idleTimeoutMin, _idleTimeoutMax));
}

void FishAnimator::ShowFish(bool isShown) const {
    _fishGameObject->SetActive(isShown);
    _topGameObject->SetActive(!isShown);
}

// ---- NameplateAnimator

void NameplateAnimator::Construct(Engine::Random& random, const Engine::Clock& clock) {
    _random = &random;
    _clock = &clock;
}

void NameplateAnimator::Fields(Engine::FieldVisitor& visit) {
    visit("NameplateAnimation", _nameplateAnimation)("IdleTimeout", _idleTimeout);
}

void NameplateAnimator::Awake() {
    _timer.Restart(FirstTimeout(_idleTimeout, *_random));
}

void NameplateAnimator::Start() {
    Freeze(EntryOf(_nameplateAnimation), firstMoment);
}

void NameplateAnimator::Update() {
    // The timer stands still while the nameplate moves.
    if (!_isAnimated && _timer.Tick(_clock->DeltaTime())) Play();
}

void NameplateAnimator::Play() {
    auto entry = EntryOf(_nameplateAnimation);
    // Leaving before _isAnimated is set keeps the flag from staying true with no end callback to
    // clear it.
    if (!entry) return;
    _isAnimated = true;
    PlayOnce(*entry, GetLifetime(), 1, [this](float played) {
        _isAnimated = false;
        Freeze(EntryOf(_nameplateAnimation), firstMoment);
        // The length of the play is added to the next wait: a timeout of 5 after a play of 2
        // seconds gives 7.
        _timer.Restart(_idleTimeout > 0 ? _idleTimeout + played : _idleTimeout);
    });
}

// ---- ForwardItemAnimator

void ForwardItemAnimator::Construct(Engine::SignalBus& signalBus, Engine::Random& random,
                                    const Engine::Clock& clock) {
    _random = &random;
    _clock = &clock;
    signalBus.Subscribe<AviabilityChangedSignal>(this, &ForwardItemAnimator::OnAviabilityChanged);
}

void ForwardItemAnimator::Fields(Engine::FieldVisitor& visit) {
    visit("Animation", _animation)("IdleTimeout", _idleTimeout);
}

void ForwardItemAnimator::Awake() {
    _timer.Restart(FirstTimeout(_idleTimeout, *_random));
}

void ForwardItemAnimator::Start() {
    constexpr float atRest = 1;
    // The availability signal may have started a play before Start, and freezing would stop it.
    // The first rest is at track time 1, later ones at firstMoment.
    if (!_isAnimated) Freeze(EntryOf(_animation), atRest);
}

void ForwardItemAnimator::Update() {
    // With a timeout of zero or less the timer starts nothing, and only the availability signal
    // does.
    if (_idleTimeout <= 0 || _isAnimated || !_isAviability) return;
    if (_timer.Tick(_clock->DeltaTime())) Play();
}

void ForwardItemAnimator::OnAviabilityChanged() {
    // The flag is flipped without asking the object, so it stays right only if the signal comes
    // exactly once per change.
    _isAviability = !_isAviability;
    if (_isAviability) Play();
}

void ForwardItemAnimator::Play() {
    constexpr float lively = 1.1f;
    auto entry = EntryOf(_animation);
    if (!entry) return;
    _isAnimated = true;
    PlayOnce(*entry, GetLifetime(), lively, [this](float) {
        _isAnimated = false;
        Freeze(EntryOf(_animation), firstMoment);
        if (_idleTimeout <= 0) _timer.Restart(_idleTimeout);
    });
}

}  // namespace Game::MapObjects
