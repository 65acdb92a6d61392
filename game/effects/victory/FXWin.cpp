/*
 * Turns what is left at a victory into time on the time bar. Show runs the stock first and the map
 * objects second, one piece after another, and then waits until none is in the air. Each piece
 * goes through Fly, which counts it in _flying, and Land, which takes it off the count and adds
 * its time.
 */
#include "game/effects/victory/FXWin.h"

#include <algorithm>

#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/effects/RandomPoints.h"
#include "game/level/Bars.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/ILevelTime.h"
#include "game/level/IStateController.h"

namespace Game::Effects {

using Engine::Vec3;
using Entities::EResourceType;
using Entities::ResourceStack;

namespace {

// One such entry, whatever its amount, keeps the whole object out of ConvertSources.
bool GivesHardGems(const Entities::BalanceSettings& balance) {
    return std::ranges::find(balance.Give, EResourceType::HardGem, &ResourceStack::ResourceType) !=
           balance.Give.end();
}

}  // namespace

// What the two kinds of pieces differ in.
struct FXWin::Flight {
    double seconds;
    // The piece gets smaller from here on.
    double shrinkStart;
    double shrinkSeconds;
    // How far down the way sags.
    float sag;
};

Engine::Routine FXWin::Show() {
    co_await ConvertStock();
    co_await ConvertSources();
    co_await Engine::Seconds(0.4);
    // The star is decided by what has landed.
    co_await Engine::Until([this] { return _flying == 0; });
}

Engine::Routine FXWin::ConvertStock() {
    const auto stock = _resources.GetStack();
    int count = 0;
    // A negative count must not lower the sum. With nothing in stock no piece flies, so the
    // division by count below is never reached with 0.
    for (auto& stack : stock) count += std::max(stack.ResourceCount, 0);
    // With the default of 1.5 a piece flies for 0.5 s, and 10 pieces without hard gems start 0.05
    // s apart.
    const double seconds = _settings.WinAnimationTime / 3;
    for (auto& stack : stock) {
        if (stack.ResourceType == EResourceType::HardGem) continue;
        for (int i = 0; i < stack.ResourceCount; ++i) {
            // By default the shrinking ends at 0.2 + 0.25 = 0.45 s, before the landing at 0.5.
            // With a WinAnimationTime below 1.2 it would outlast the flight.
            Fly(_resourceDisplay.GetResourceIconPosition(stack.ResourceType), stack,
                {seconds, 0.2, seconds / 2, 3});
            // The loops go over a copy of the stock, so taking a piece out does not disturb them.
            _resources.Pop({{1, stack.ResourceType}});
            co_await Engine::Seconds(seconds / count);
        }
    }
}

Engine::Routine FXWin::ConvertSources() {
    // The routine pauses between pieces and an object may vanish meanwhile, hence weak references
    // that are tested again after waits.
    std::vector<Engine::Weak<Level::IWinProvider>> sources;
    for (auto* target : _interactableManager.GetInteractableTargets()) {
        auto* source = dynamic_cast<Level::IWinProvider*>(target);
        auto* provider = dynamic_cast<Level::IBalanceSettingsProvider*>(target);
        auto* balance = provider ? provider->GetBalanceSettings() : nullptr;
        if (source && balance && !GivesHardGems(*balance)) sources.emplace_back(*source);
    }
    for (auto& source : sources) {
        if (!source) continue;
        const auto start = source->GetObject().GetTransform().Position();
        for (auto& stack : source->GetGiveResources()) {
            for (int i = 0; i < stack.ResourceCount; ++i) {
                Fly(start, stack, {0.4, 0.1, 0.25, 0});
                co_await Engine::Seconds(0.05);
            }
        }
        co_await Engine::Seconds(0.05);
        if (source) source->ToEndState();
    }
}

void FXWin::Fly(const Vec3& start, const ResourceStack& stack, const Flight& flight) {
    auto& piece = _pool.Spawn(start, stack, FXDroppableResource::EType::Mixed);
    auto& place = piece.GetTransform();
    // Each question moves the prediction on, so the piece lands a little further along the bar.
    const auto aim = _timeDisplay.GetPredictionProgressBarPosition(stack.ResourceType);
    const auto end = _timeDisplay.GetPredictionProgressBarPosition(stack.ResourceType);
    const auto bend = (aim + start) * 0.5f + Vec3(0, -flight.sag, 0) + RandomInSphere(_random) * 3.0f;
    const float turn = _random.Between(0, 1) > 0.5f ? 90 : -90;
    Engine::Sequence way(piece.GetLifetime().GetToken());
    way.Append(ScaleTo(place, 2.2f, 0))
        .Insert(0, MoveAlong(place, {bend, end}, flight.seconds))
        .Insert(flight.shrinkStart, ScaleTo(place, 1.4f, flight.shrinkSeconds))
        .Insert(0, RotateTo(place, turn, flight.seconds));
    // Raised before Play, so that Land cannot lower it first. The type is captured by value
    // because stack is only a reference and the landing comes later.
    ++_flying;
    _tweens.Play(way.OnComplete([this, &piece, type = stack.ResourceType] { Land(piece, type); }));
}

void FXWin::Land(FXDroppableResource& piece, EResourceType type) {
    --_flying;
    _pool.Despawn(piece);
    _time.IncreaseTime(type);
    _timeDisplay.IncreasePredictionProgressBarPosition(type);
}

}  // namespace Game::Effects
