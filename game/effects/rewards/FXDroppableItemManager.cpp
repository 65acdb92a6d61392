/*
 * Flies the pieces of a reward from where it was won to a registered place on the menu and tells
 * the caller as they land. The Drop methods fill in a Shower; Start lists it in _showers, Run
 * launches its pieces over time, Launch builds a flight, Play ties its end to Land, and Land
 * counts, runs the callbacks and takes a finished shower off the list. DropPromoBooster goes round
 * Run and flies to a given point. Signals freeze flights or bring them down early.
 */
#include "game/effects/rewards/FXDroppableItemManager.h"

#include "engine/fields/EnumNames.h"
#include "engine/signals/SignalBus.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/UiImage.h"
#include "game/core/flow/AsyncManager.h"
#include "game/effects/RandomPoints.h"
#include "game/level/IUIIconLocator.h"

namespace Game::Effects {

using Engine::Vec3;
using Type = EDisplayElementType;

BRENNVALE_COMPONENT(FXDroppableItem, Engine::Component);

void FXDroppableItem::Spawned(const Vec3& position, const std::string& icon) {
    GetTransform().SetPosition(position);
    // A pooled piece may come back still at 1.5, the size at which a flight from Launch ends.
    GetTransform().SetLocalScale({1, 1});
    auto* image = GetObject().FindInChildren<Engine::UiImage>(true);
    _iconLocator->GetIconToStringAsync(icon, GetLifetime().GetToken(),
                                       [image](auto sprite) { image->SetSprite(std::move(sprite)); });
}

// One reward of several pieces.
struct FXDroppableItemManager::Shower {
    // Some Drop methods fill these by position, so the order of the first six fields matters.
    std::string icon;
    Vec3 start;
    int count;
    Type target;
    Action callback = {};
    Action completeCallback = {};
    // Small things burst out together, others come one after the other.
    bool isBurst = true;
    // Lands when the game's state changes.
    bool isQueued = false;
    // Raised before a piece flies; LandAll sets it to count, which ends the loop in Run.
    int launched = 0;
    int landed = 0;
    std::vector<Engine::Tween> flights = {};

    bool HasLanded() const { return landed >= count; }
};

FXDroppableItemManager::FXDroppableItemManager(Managers::AsyncManager::AsyncManager& asyncManager,
                                               Engine::SignalBus& signalBus, FXDroppableItem::Pool& pool,
                                               Engine::TweenRunner& tweens, Engine::Random& random)
    : _asyncManager(asyncManager), _signalBus(signalBus), _pool(pool), _tweens(tweens), _random(random) {}

void FXDroppableItemManager::Initialize() {
    using namespace Managers::GameManager;
    _signalBus.Subscribe<UIDisplayEffectRegisterSignal>(this, &FXDroppableItemManager::OnRegister);
    _signalBus.Subscribe<GamePauseChangedSignal>(this, &FXDroppableItemManager::OnPauseChanged);
    _signalBus.Subscribe<GameStateChangedSignal>(this, &FXDroppableItemManager::LandQueued);
    _signalBus.Subscribe<ApplicationPauseSignal>(this, &FXDroppableItemManager::OnApplicationPause);
}

void FXDroppableItemManager::OnRegister(const UIDisplayEffectRegisterSignal& signal) {
    _providers[signal.Type] = Engine::Weak<IUIDisplayEffectProvider>(signal.Provider);
}

// ---- What there is to win

void FXDroppableItemManager::DropCoins(const Vec3& position, int count, bool toHome, Action callback,
                                       Action completeCallback) {
    Start({"Coin0", position, count, toHome ? Type::Home : Type::CoinCounter, std::move(callback),
           std::move(completeCallback)});
}

void FXDroppableItemManager::DropBonus(const Vec3& position, Managers::BonusManager::BonusType bonusType,
                                       int count) {
    DropOneByOne(position, Engine::EnumToText(bonusType), count);
}

void FXDroppableItemManager::DropBooster(const Vec3& position,
                                         Managers::BoosterManager::BoosterType boosterType, int count) {
    DropOneByOne(position, Engine::EnumToText(boosterType), count);
}

void FXDroppableItemManager::DropOneByOne(const Vec3& position, std::string_view name, int count) {
    Start({.icon = std::string(name) + "Market",
           .start = position,
           .count = count,
           .target = Type::Home,
           .isBurst = false,
           .isQueued = true});
}

// This and the three below give no callbacks and keep the defaults: the pieces burst, and a change
// of state does not hurry them.
void FXDroppableItemManager::DropLifeToStorage(const Vec3& position, int count) {
    Start({"LifeRestoreMarket", position, count, Type::LifeStorage});
}

void FXDroppableItemManager::DropLifeToCounter(const Vec3& position, int count) {
    Start({"LifeRestoreMarket", position, count, Type::LifeCounter});
}

void FXDroppableItemManager::DropEnergyToStorage(const Vec3& position, int count) {
    Start({"EnergyRestoreMarket", position, count, Type::EnergyStorage});
}

void FXDroppableItemManager::DropEnergyToCounter(const Vec3& position, int count) {
    Start({"EnergyRestoreMarket", position, count, Type::EnergyCounter});
}

void FXDroppableItemManager::DropPromoBooster(const Vec3& start, const Vec3& finish) {
    auto shower = std::make_shared<Shower>(
        Shower{.icon = "PromoBooster", .start = start, .count = 1, .target = Type::Home, .isQueued = true});
    // Listed by hand, as it does not go through Start, so that pauses and early landings reach it
    // too.
    _showers.push_back(shower);
    auto& item = _pool.Spawn(start, shower->icon);
    auto& place = item.GetTransform();
    Engine::Sequence flight(item.GetLifetime().GetToken());
    // Up and swelling for 0.4 seconds, then 0.6 through a point near the middle, shrinking back to
    // normal size: one second in all.
    flight.Append(ScaleTo(place, 5.0f, 0.4))
        .Join(MoveTo(place, start + Vec3(0, 100, 0), 0.4))
        .Append(MoveAlong(place, {(start + finish) * 0.5f + RandomInSphere(_random) * 10.0f, finish}, 0.6))
        .Join(ScaleTo(place, 1.0f, 0.6));
    shower->launched = 1;
    Play(shower, item, flight);
}

// ---- How it comes

void FXDroppableItemManager::Start(Shower shower) {
    _showers.push_back(std::make_shared<Shower>(std::move(shower)));
    _asyncManager.StartRoutine(Run(_showers.back()), _lifetime);
}

Engine::Routine FXDroppableItemManager::Run(ShowerPointer shower) {
    // Callbacks never come inside the call that starts it.
    if (!_providers[shower->target] || shower->count <= 0) co_await Engine::NextFrame();
    while (shower->launched < shower->count) {
        // Taken before Launch raises it. Bursts wait a frame after pieces 0, 5, 10 and so on, so
        // 12 pieces come as 1, 5, 5 and 1.
        const int number = shower->launched;
        Launch(shower);
        if (!shower->isBurst) {
            co_await Engine::Seconds(0.2);
        } else if (number % 5 == 0) {
            co_await Engine::NextFrame();
        }
    }
    // With a count of 0 no piece lands, so this one call takes the shower off the list and gives
    // completeCallback; Land leaves out callback.
    if (shower->count <= 0) Land(*shower);
}

void FXDroppableItemManager::Launch(const ShowerPointer& shower) {
    ++shower->launched;
    auto target = _providers[shower->target];
    if (!target) return Land(*shower);
    const auto& start = shower->start;
    // Read once, so a place that moves meanwhile does not pull the piece along.
    const auto end = target->GetPosition();
    const auto spread = shower->isBurst ? RandomInSphere(_random) * 100.0f : Vec3(0, 0, 0);
    // Without the random part, a flight from (0, 0) to (400, 200) adds the corner (400, 0) and the
    // middle (200, 100) and bends at (330, 55).
    const auto bend =
        (Vec3(end.x, start.y, 0) + (start + end) * 0.5f) * 0.55f + RandomInSphere(_random) * 50.0f;
    auto& item = _pool.Spawn(start + spread, shower->icon);
    auto& place = item.GetTransform();
    Engine::Sequence flight(item.GetLifetime().GetToken());
    flight.Append(ScaleTo(place, 1.5f, 0.2))
        .Append(MoveAlong(place, {bend, end}, _random.Between(0.6f, 0.8f)));
    Play(shower, item, flight);
    // After the credit, which nothing may keep from coming.
    flight.OnComplete([target] {
        // The place may have gone during the flight.
        if (target) target->DropEffect();
    });
}

void FXDroppableItemManager::Play(const ShowerPointer& shower, FXDroppableItem& item, Engine::Tween flight) {
    // Only a weak pointer, since the shower keeps its flights and a strong one in the callback
    // would keep both alive in a circle.
    flight.OnComplete([this, &item, weak = std::weak_ptr(shower)] {
        _pool.Despawn(item);
        if (auto landed = weak.lock()) Land(*landed);
    });
    shower->flights.push_back(_tweens.Play(flight));
}

void FXDroppableItemManager::Land(Shower& shower) {
    ++shower.landed;
    if (shower.callback && shower.count > 0) shower.callback();
    if (!shower.HasLanded()) return;
    // Moved out and called last, so the list is already without this shower when it runs. The
    // caller must hold a pointer of its own, as the erase may drop the last other one.
    auto complete = std::move(shower.completeCallback);
    std::erase_if(_showers, [&](auto& other) { return other.get() == &shower; });
    if (complete) complete();
}

void FXDroppableItemManager::LandQueued() {
    // Copies, because completing a flight leads to Land, which takes showers off the list. Pieces
    // not launched yet are left to Run.
    for (auto& shower : std::vector(_showers)) {
        if (!shower->isQueued) continue;
        for (auto& flight : std::vector(shower->flights)) flight.Complete();
    }
}

// With 10 pieces, 4 launched and 2 landed, the two in the air complete first, then the inner loop
// lands the other 6, so no piece misses its callback.
void FXDroppableItemManager::LandAll() {
    for (auto& shower : std::vector(_showers)) {
        shower->launched = shower->count;
        for (auto& flight : std::vector(shower->flights)) flight.Complete();
        // Pieces that never set off. At the end of the run no flight can complete any more, so these too.
        while (!shower->HasLanded()) Land(*shower);
    }
}

void FXDroppableItemManager::OnPauseChanged(const Managers::GameManager::GamePauseChangedSignal& signal) {
    for (auto& shower : _showers) {
        for (auto& flight : shower->flights) flight.SetPaused(signal.Flag);
    }
}

void FXDroppableItemManager::OnApplicationPause(const Managers::GameManager::ApplicationPauseSignal& signal) {
    if (signal.Flag) LandAll();
}

}  // namespace Game::Effects
