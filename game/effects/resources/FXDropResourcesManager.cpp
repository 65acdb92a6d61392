/*
 * Flies bursts of resource icons between a map position and the display's counters. DropResources
 * and SpendResources choose a Burst and start Fly as a routine, which walks through the stacks and
 * calls FlyOne for each icon. FlyOne spawns a pooled icon, plays its tween and keeps it in
 * `_flying` until it lands, so that a pause can reach it. The icons of a stack share one sound
 * record, which lets the clip start only once.
 */
#include "game/effects/resources/FXDropResourcesManager.h"

#include <algorithm>
#include <cmath>

#include "engine/signals/SignalBus.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/core/audio/AudioManager.h"
#include "game/core/audio/IAudioLoader.h"
#include "game/core/flow/AsyncManager.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/effects/RandomPoints.h"
#include "game/level/Bars.h"
#include "game/level/IUIIconLocator.h"
#include "game/level/Input.h"

namespace Game::Effects {

using Engine::Vec3;
using Entities::EResourceEffectType;
using Entities::EResourceType;
using Entities::ResourceStack;

BRENNVALE_COMPONENT(FXDroppableResource, Engine::Component);

namespace {

// Small things come by the handful.
bool IsMany(EResourceType type) {
    return type == EResourceType::Food || type == EResourceType::Wood;
}

}  // namespace

// ---- One piece

void FXDroppableResource::Construct(UI::IUIIconLocator& iconLocator, Engine::Random& random) {
    _iconLocator = &iconLocator;
    _random = &random;
}

void FXDroppableResource::Spawned(const Vec3& position, const ResourceStack& stack, EType type) {
    GetTransform().SetPosition(position);
    // A pooled piece comes back with the scale and rotation of its last flight, so both are reset.
    GetTransform().SetLocalScale({1, 1});
    GetTransform().SetLocalRotation(0);
    // A Named piece requests no picture here; the spawner calls ShowIcon next, as
    // FXUpgradeBuilding::FlyTo does.
    if (type == EType::Named) return;
    auto looks = stack.EffectType;
    if (type == EType::Simple && looks == EResourceEffectType::Food) looks = EResourceEffectType::Meat;
    // This relies on the order of the enumerators: those up to Meat get a random picture, later
    // ones picture 0. Adding one before Meat widens the random group.
    int picture = looks <= EResourceEffectType::Meat ? _random->Below(5) : 0;
    auto show = [this](Engine::SpritePtr sprite) { SetSprite(std::move(sprite)); };
    auto life = GetLifetime().GetToken();
    if (type == EType::Golden) {
        _iconLocator->GetFlyingResourceGoldIconAsync(looks, picture, life, show);
    } else {
        _iconLocator->GetFlyingResourceIconAsync(looks, picture, life, show);
    }
}

void FXDroppableResource::ShowIcon(const std::string& name) {
    _iconLocator->GetIconToStringAsync(name, GetLifetime().GetToken(),
                                       [this](Engine::SpritePtr sprite) { SetSprite(std::move(sprite)); });
}

void FXDroppableResource::SetSprite(Engine::SpritePtr sprite) {
    GetObject().FindInChildren<Engine::UiImage>(true)->SetSprite(std::move(sprite));
}

// ---- Bursts

// What the three kinds differ in.
struct FXDropResourcesManager::Burst {
    FXDroppableResource::EType type;
    // Icons per stack of Food or Wood; other resources get one.
    int manyIcons;
    // How far the way bends aside.
    float bend;
    // Turns the flight round: from the counter to the position.
    bool isSpent;
    bool onlyVisible;
};

// Once for each resource.
struct BurstSound {
    // Arrives when the load finishes. The record is shared because the load callback and the
    // flights hold it after Fly has moved on.
    std::shared_ptr<const Engine::AudioClip> clip;
    bool wasPlayed = false;
};

FXDropResourcesManager::FXDropResourcesManager(
    Managers::AsyncManager::AsyncManager& asyncManager, Level::IResourceDisplay& display,
    FXDroppableResource::Pool& pool, Managers::AudioManager::IAudioLoader& audioLoader,
    Managers::AudioManager::AudioManager& audioManager, Engine::SignalBus& signalBus,
    Managers::LevelSettingsManager::LevelSettingsManager& levelSettings, Engine::TweenRunner& tweens,
    Engine::Random& random, Level::ITutorialOverlay* tutorial)
    : _asyncManager(asyncManager),
      _display(display),
      _pool(pool),
      _audioLoader(audioLoader),
      _audioManager(audioManager),
      _signalBus(signalBus),
      _levelSettings(levelSettings),
      _tweens(tweens),
      _random(random),
      _tutorial(tutorial) {}

void FXDropResourcesManager::Initialize() {
    _signalBus.Subscribe<Managers::GameManager::GamePauseChangedSignal>(
        this, &FXDropResourcesManager::OnPauseChanged);
}

void FXDropResourcesManager::DropResources(const Vec3& position, const Level::ResourceStacks& resources,
                                           bool isGold) {
    // Static because Fly keeps a reference to the burst across its waits, after this call has
    // returned; a local would dangle.
    static const Burst mixed{FXDroppableResource::EType::Mixed, 7, 0.55f, false, true};
    static const Burst golden{FXDroppableResource::EType::Golden, 7, 0.55f, false, true};
    _asyncManager.StartRoutine(Fly(position, resources, isGold ? golden : mixed), _lifetime);
}

void FXDropResourcesManager::SpendResources(const Vec3& position, const Level::ResourceStacks& resources) {
    static const Burst spent{FXDroppableResource::EType::Simple, 6, 0.5f, true, false};
    _asyncManager.StartRoutine(Fly(position, resources, spent), _lifetime);
}

bool FXDropResourcesManager::IsVisible(EResourceType type) const {
    // Before the level settings are ready nothing counts as visible, so a drop then shows no
    // icons.
    if (!_levelSettings.IsInitialized()) return false;
    auto& visible = _levelSettings.GetLevelSettings().VisibleResourceTypes;
    return std::ranges::find(visible, type) != visible.end();
}

// Position and resources are taken by value, as the coroutine goes on after the caller's arguments
// are gone. Seven Food icons start 0.05 s apart, from 0 to about 0.3 s, and the next resource
// follows at about 0.35 s.
Engine::Routine FXDropResourcesManager::Fly(Vec3 position, Level::ResourceStacks resources,
                                            const Burst& burst) {
    for (auto& stack : resources) {
        if (burst.onlyVisible && !IsVisible(stack.ResourceType)) continue;
        auto sound = std::make_shared<BurstSound>();
        _audioLoader.LoadResourcesAudioClipAsync(stack.ResourceType, _lifetime.GetToken(),
                                                 [sound](auto clip) { sound->clip = std::move(clip); });
        int count = IsMany(stack.ResourceType) ? burst.manyIcons : 1;
        for (int number = 0; number < count; ++number) {
            FlyOne(position, stack, burst, number, sound);
            co_await Engine::Seconds(0.05);
        }
    }
}

void FXDropResourcesManager::FlyOne(const Vec3& position, const ResourceStack& stack, const Burst& burst,
                                    int number, const std::shared_ptr<BurstSound>& sound) {
    auto counter = _display.GetResourceIconPosition(stack.ResourceType);
    auto start = burst.isSpent ? counter : position;
    auto end = burst.isSpent ? position : counter;
    bool isGolden = burst.type == FXDroppableResource::EType::Golden;
    // Swapped on purpose: golden icons swing out to the right.
    Vec3 corner = isGolden ? Vec3{counter.y, position.x, 0} : Vec3{counter.x, position.y, 0};
    // Mixes the corner with the midpoint of the way. Spending from counter (4, 6) to (0, 0):
    // corner (4, 0) plus midpoint (2, 3) is (6, 3), times 0.5 gives (3, 1.5), then the random
    // offset. With 0.55 the point lies a tenth farther from the origin.
    auto bend = (corner + (start + end) * 0.5f) * burst.bend + RandomInSphere(_random);
    float spin = 30;
    // Dropped icons alternate: even ones do not turn, odd ones take a random angle between 30 and
    // 360.
    if (!burst.isSpent) spin = number % 2 ? _random.Between(30, 360) : 0;

    auto& icon = _pool.Spawn(start, stack, burst.type);
    auto& place = icon.GetTransform();
    Engine::Sequence flight(icon.GetLifetime().GetToken());
    // The scaling takes no time, so the move starts at 0 and the flight lasts 0.5 s; the turn is
    // done at 0.4 s.
    flight.Append(ScaleTo(place, 1.5f, 0))
        .Append(MoveAlong(place, {bend, end}, 0.5))
        .Insert(0, RotateTo(place, spin, 0.4))
        .InsertCallback(0.06, [this, sound] {
            if (!std::exchange(sound->wasPlayed, true)) _audioManager.Play(sound->clip, {});
        });
    flight.OnComplete([this, &icon] {
        // Without this a later pause would still reach the finished tween of an icon that is back
        // in the pool.
        _flying.erase(&icon);
        _pool.Despawn(icon);
    });
    _flying[&icon] = _tweens.Play(flight);
}

void FXDropResourcesManager::OnPauseChanged(const Managers::GameManager::GamePauseChangedSignal& signal) {
    // While the tutorial overlay shows, a pause signal leaves the icons flying; with no overlay
    // the flag alone decides. The overlay is asked only when the signal comes.
    bool isPaused = signal.Flag && !(_tutorial && _tutorial->IsShowing());
    for (auto& [icon, flight] : _flying) flight.SetPaused(isPaused);
}

}  // namespace Game::Effects
