#pragma once

#include "engine/Forward.h"
#include "engine/scene/Link.h"
#include "engine/tween/Tween.h"
#include "game/level/BonusSignals.h"
#include "game/level/Forward.h"

namespace Game::MapObjects {

using Managers::BonusManager::BonusType;
using Managers::BonusManager::CancelBonusSignal;
using Managers::BonusManager::StartBonusSignal;
using Managers::BonusManager::StopBonusSignal;
using Managers::BonusManager::UpdateBonusSignal;

class StateController;
struct PathAviabilityChangedSignal;
struct ResourcesAviabilityChangedSignal;

// The sign on a building that something can be built or improved here, bright when the clan can afford it. It
// is gone while somebody is on it or on his way, while nobody can get there, and while the hammer is aimed.
class BuildingStateIcon final : public Engine::Component {
public:
    void Construct(StateController& building, Engine::SignalBus& signalBus, Engine::TweenRunner& tweens,
                   Engine::Random& random);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    using Picture = Engine::Link<Engine::SpriteRenderer>;

    void OnStateChanged() { UpdateAvailability(); }
    void OnPathAviability(const PathAviabilityChangedSignal& signal);
    void OnResourcesAviability(const ResourcesAviabilityChangedSignal& signal);
    void OnTaskCreated(const Level::TaskCreatedSignal& signal);
    void OnTaskRemoved(const Level::TaskRemovedSignal& signal);
    void OnStartBonus(const StartBonusSignal& signal);
    void OnUpdateBonus(const UpdateBonusSignal& signal);
    void OnCancelBonus(const CancelBonusSignal& signal) { EndHammer(signal.BonusType); }
    void OnStopBonus(const StopBonusSignal& signal) { EndHammer(signal.BonusType); }
    void OnFrozen(const Level::FrozenStateChangedSignal& signal);
    void AimHammer();
    void EndHammer(BonusType type);

    void UpdateAvailability();
    // Null hides all signs.
    void Show(const Picture* picture);
    void Flash(Engine::SpriteRenderer& picture);
    // Large and high once, then it hops on.
    void Leap(Engine::SpriteRenderer& picture);
    void Hop(Engine::SpriteRenderer& picture, double step, double rest);

    StateController* _building = nullptr;
    Engine::TweenRunner* _tweens = nullptr;
    Engine::Random* _random = nullptr;
    Picture _possibleBuild;
    Picture _unpossibleBuild;
    Picture _possibleUpdate;
    Picture _unpossibleUpdate;
    const Picture* _shown = nullptr;
    Engine::Tween _hopping;
    Engine::Tween _flash;

    bool _isAvailable = false;
    bool _isPathAvailable = false;
    bool _isTask = false;
    bool _isHammerBonusStarted = false;
    bool _isHammerBonusApplying = false;
    bool _isUnfrozen = true;
};

}  // namespace Game::MapObjects
