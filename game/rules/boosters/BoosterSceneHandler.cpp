/*
 * Shows and applies a level's boosters in one coroutine, which BoostersStartAppliedSignal starts
 * and which fires BoostersStopAppliedSignal at its end. Acceleration and the start pack follow the
 * same pattern: a picture, sparkles flying to the targets, a wait as long as the flight, then the
 * effect. Upgrades of buildings run side by side under one fixed wait. Missing visuals leave out
 * what is shown, but the effects are still applied.
 */
#include "game/rules/boosters/BoosterSceneHandler.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/fields/EnumNames.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/tween/TweenRunner.h"
#include "game/core/flow/AsyncManager.h"
#include "game/core/flow/SceneManager.h"
#include "game/level/Bars.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IStateController.h"
#include "game/level/IWorkerManager.h"
#include "game/shared/LogSystem.h"
#include "game/windows/CurtainWindow.h"
#include "game/windows/WindowManager.h"

namespace Game::Managers::BoosterManager {

using Engine::Seconds;
using Engine::Vec3;

namespace {

// This and the next value serve both as the sparkles' flight time and as the wait before the
// effect, so the effect comes as the sparkles arrive.
constexpr double secondsToWorkers = 0.7;
constexpr double secondsToMapObjects = 2;
// One wait for all buildings together, however many there are.
constexpr double secondsOfUpgrades = 4;
// Sparkles come out of the screen.
const Vec3 sparkleStart{0, 0, -500};

// Picks the targets that get a start pack sparkle: they must have balance settings, give something
// and be available. A target of another kind fails the cast and counts as giving nothing.
bool Gives(Level::IInteractableTarget& target) {
    auto* settings = dynamic_cast<Level::IBalanceSettingsProvider*>(&target);
    auto* balance = settings ? settings->GetBalanceSettings() : nullptr;
    return balance && !balance->Give.empty() && target.IsAvailable();
}

}  // namespace

void BoosterSceneSettings::Fields(Engine::FieldVisitor& visit) {
    visit("StartPack", Effects.StartPack)("AccelerationMultiplier", Effects.AccelerationMultiplier)(
        "SparkleSphere", SparkleSphere)("SparkleUp", SparkleUp);
}

BoosterSceneHandler::BoosterSceneHandler(
    Engine::SignalBus& signalBus, AsyncManager::AsyncManager& asyncManager,
    SceneManager::SceneManager& sceneManager, UI::WindowManager& windowManager,
    Level::IWorkerManager& workerManager, Level::IInteractableManager& interactableManager,
    Level::IBuildingManager& buildingManager, Engine::TweenRunner& tweens, Engine::Random& random,
    BoosterVisuals& visuals, const BoosterSceneSettings& settings)
    : _signalBus(signalBus),
      _asyncManager(asyncManager),
      _sceneManager(sceneManager),
      _windowManager(windowManager),
      _workerManager(workerManager),
      _interactableManager(interactableManager),
      _buildingManager(buildingManager),
      _tweens(tweens),
      _random(random),
      _visuals(visuals),
      _settings(settings) {
    _signalBus.Subscribe<BoostersStartAppliedSignal>(this, &BoosterSceneHandler::OnBoostersStartApplied);
}

void BoosterSceneHandler::OnBoostersStartApplied(const BoostersStartAppliedSignal& signal) {
    _asyncManager.StartRoutine(ApplyingBoosters(signal.ListBoosterType), _lifetime);
}

// The reference is used after the first wait, when the signal is long gone. That works because it
// leads to BoosterHandler's own list; a temporary list would not live long enough.
Engine::Routine BoosterSceneHandler::ApplyingBoosters(const std::vector<BoosterType>& boosters) {
    co_await Engine::Until([this] {
        return _sceneManager.IsReady() && !_windowManager.GetWindow<UI::LoadingLevelWindow>().IsShowing();
    });
    // The list is full only now, and is emptied when the level goes on.
    auto has = [&](BoosterType type) {
        const bool isThere = std::ranges::find(boosters, type) != boosters.end();
        if (isThere) Systems::LogSystem::Trace(fmt::format("Start booster {}", Engine::EnumToText(type)));
        return isThere;
    };
    // Each kind is awaited before the next begins, in this order and not in that of the list.
    if (has(BoosterType::Acceleration)) co_await Accelerate();
    if (has(BoosterType::StartPack)) co_await GiveStartPack();
    if (has(BoosterType::UpgradeBuildings)) co_await UpgradeBuildings();
    // Also fired when the list was empty, as the level waits for it. The list may be cleared in
    // answer, so it must not be read after this.
    _signalBus.Fire(BoostersStopAppliedSignal{});
}

Engine::Routine BoosterSceneHandler::ShowPicture(BoosterType type) {
    if (_visuals.pictures) co_await _visuals.pictures->Show({0, 0, 0}, type);
}

void BoosterSceneHandler::ApplyToMapObjects(BoosterType type) {
    // Targets that take no boosters fail the cast and are passed over. What a booster does is up
    // to each provider.
    for (auto* target : _interactableManager.GetInteractableTargets()) {
        if (auto* provider = dynamic_cast<Level::IBoosterProvider*>(target)) {
            provider->AppliedBooster(type, _settings.Effects);
        }
    }
}

// Only the clan's own people run faster; dinosaurs and clouds don't.
Engine::Routine BoosterSceneHandler::Accelerate() {
    co_await ShowPicture(BoosterType::Acceleration);
    // Held weakly, because a worker can vanish while the sparkles fly; the loop after the wait
    // skips those.
    std::vector<Engine::Weak<Level::IWorker>> workers;
    for (auto* worker : _workerManager.GetAllWorkers()) {
        if (worker->GetWorkerType() != Entities::EWorkerType::Worker) continue;
        workers.emplace_back(*worker);
        const auto position = worker->GetObject().GetTransform().Position();
        // Aims one unit above the worker, but bursts at its position. Both are read once, so the
        // sparkle does not follow a worker that walks on.
        FlySparkle(position + Vec3(0, 1, 0), position, secondsToWorkers);
    }
    co_await Seconds(secondsToWorkers);
    const float multiplier = _settings.Effects.AccelerationMultiplier;
    ApplyToMapObjects(BoosterType::Acceleration);
    for (auto& worker : workers) {
        if (worker) worker->SetSpeedMultiplier(multiplier);
    }
    if (_visuals.bars) _visuals.bars->SetBoosterMultiplier(multiplier);
}

Engine::Routine BoosterSceneHandler::GiveStartPack() {
    co_await ShowPicture(BoosterType::StartPack);
    for (auto* target : _interactableManager.GetInteractableTargets()) {
        // This test decides only about the sparkle. The booster itself is offered to all providers
        // below.
        if (!Gives(*target)) continue;
        const auto position = target->GetObject().GetTransform().Position();
        FlySparkle(position, position, secondsToMapObjects);
    }
    co_await Seconds(secondsToMapObjects);
    // Fetches the targets anew, so objects that came or went during the wait are accounted for.
    ApplyToMapObjects(BoosterType::StartPack);
}

Engine::Routine BoosterSceneHandler::UpgradeBuildings() {
    for (auto* building : _buildingManager.GetAllBoosterProvider()) {
        // Captures the pointer by value, since the visuals may call this after the loop has moved
        // on.
        auto upgrade = [this, building] {
            building->AppliedBooster(BoosterType::UpgradeBuildings, _settings.Effects);
        };
        if (_visuals.upgrades) {
            // Started but not awaited, so that all buildings are upgraded at the same time.
            _asyncManager.StartRoutine(_visuals.upgrades->Show(*building, upgrade), _lifetime);
        } else {
            upgrade();
        }
    }
    co_await Seconds(secondsOfUpgrades);
}

// Flies one sparkle from the start point to the target and lets it burst. Without a player or a
// sphere template there is neither flight nor burst.
void BoosterSceneHandler::FlySparkle(const Vec3& target, const Vec3& burst, double seconds) {
    if (!_visuals.player || !_settings.SparkleSphere) return;
    // The effect and the tween share this place: the tween moves it and the sparkle goes along.
    auto place = std::make_shared<Level::VectorPositionProvider>(sparkleStart);
    auto sparkle = _visuals.player->Play(_settings.SparkleSphere, place, -1);
    // Half way to the target, shifted by up to 1 on each axis so that paths differ. For the target
    // (4, 2, 0) the flight leads from (0, 0, -500) by way of about (2, 1, -500) to (4, 2, -500).
    const auto middle = target / 2.0f + sparkleStart +
                        Vec3(_random.Between(-1, 1), _random.Between(-1, 1), _random.Between(-1, 1));
    auto position = Engine::TweenProperty::Of(
        {place.get(), _lifetime.GetToken()}, [place] { return place->GetPosition(); },
        [place](const Vec3& at) { place->SetPosition(at); });
    auto flight = Engine::FollowPath(position, {middle, target + sparkleStart}, seconds);
    // On arrival the sparkle stops and the burst appears 2 units in front of its point: for (4, 2,
    // 0) at (4, 2, -2).
    flight.OnComplete([this, sparkle, burst] {
        if (sparkle) sparkle->Stop();
        if (!_settings.SparkleUp) return;
        _visuals.player->Play(_settings.SparkleUp,
                              std::make_shared<Level::VectorPositionProvider>(burst + Vec3(0, 0, -2)), -1);
    });
    _tweens.Play(flight);
}

}  // namespace Game::Managers::BoosterManager
