#pragma once

#include <algorithm>
#include <functional>
#include <utility>
#include <vector>

#include "engine/Forward.h"
#include "engine/base/TypeId.h"
#include "game/core/Forward.h"
#include "game/level/Bonuses.h"
#include "game/level/Forward.h"
#include "game/level/Goals.h"
#include "game/level/IBuilding.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IStateController.h"
#include "game/level/ITaskTarget.h"
#include "game/level/Input.h"
#include "game/level/MapEntity.h"
#include "game/mapobjects/Forward.h"
#include "game/mapobjects/StateSettings.h"

namespace Game::MapObjects {

// The states found on a map object and below it, in hierarchy order.
using States = std::vector<IState*>;

class IUpdateStateIconProvider {
public:
    virtual ~IUpdateStateIconProvider() = default;
    virtual bool IsSpotState() const = 0;
    virtual bool IsLastState() const = 0;
};

// A map object: a hut, a bush, a gate. It has an ordered list of states, shows the current one, and is what
// the rest of the game talks to: nearly every question goes on to the current state, which may answer only
// some of them. Here work that is done changes nothing; families of objects override `OnInteractionFinished`
// and go on to another state.
class StateController : public MapEntity,
                        public ITaskTarget,
                        public IInteractableTarget,
                        public IStateController,
                        public IPathController,
                        public IGoalTarget,
                        public IResourceProvider,
                        public IResourceConsumer,
                        public IPlayerNotifyController,
                        public IFXSettingsProvider,
                        public IResourceAttentionProvider,
                        public IBounds,
                        public IHintProvider,
                        public IBalanceSettingsProvider,
                        public IProgressBarSettingsProvider,
                        public ITaskMarkerPositionProvider,
                        public IRecoveryBonusProvider,
                        public IBonusEffectProvider,
                        public IUpdateStateIconProvider,
                        public IHammerBonusProvider,
                        public IPathBlockedProvider,
                        public IGoalAttentionSettingsProvider,
                        public IOutlineProvider,
                        public IBoosterProvider,
                        public IWinProvider,
                        public IInputProvider {
public:
    void Construct(States& states, IPathGraph& pathGraph,
                   Managers::GameManager::GamePauseManager& gamePauseManager,
                   AviabilityHandler& aviabilityHandler, Engine::SignalBus& signalBus,
                   ITaskManager& taskManager, Managers::GameManager::GameManager& gameManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;
    void Initialize() override;
    void Update() final { Tick(); }

    // ---- Its states
    IState* GetCurrentState() const override { return _states[static_cast<std::size_t>(_currentState)]; }
    const std::vector<IState*>& GetStates() const override { return _states; }
    int GetCurrentStateIndex() const { return _currentState; }
    int GetStatesCount() const { return static_cast<int>(_states.size()); }
    // Null for the first one.
    IState* GetPreviousState(const IState& relative) const;
    bool IsSpotState() const override { return _currentState == 0; }
    bool IsLastState() const override;
    bool IsPreLastState() const override;
    // Jumps there; nothing for the current one or one that is not there.
    void SetState(int stateIndex);
    // One further; after the last one the object goes.
    virtual void NextState();
    // Once; another call does nothing.
    void SafeDestroy();
    // Tells the object's own graph, if it has one, what happened.
    void SendFsmEvent(std::string_view name) const;

    // ---- Work
    EWorkerType GetWorkerType() const override;
    EHandleType GetHandleType() const override;
    int GetWorkerCount() const override;
    ResourceStacks GetRequireResourceStack() const override;
    void OnInteractionStarted() override;
    void OnInteractionProcessed(std::string_view event) override;
    void OnInteractionFinished(int multiplier) override;
    void OnInteractionCancelled() override;
    bool IsInteractable() const override;
    bool IsInteractableOrWorking() const override;
    bool IsInteractableOrWorkingForDeadlockManager() const override;
    bool IsAvailable() const override;
    bool IsAvailableForDeadlockManager() const override;
    bool IsProvideCustomPipeline() const override;
    void ProvisionCustomPipeline(IAIController& aiController, const std::shared_ptr<Task>& task,
                                 IAIFacade& aiFacade, float multiplier, bool isPrimaryMode) override;
    bool IsAllWorkersAtOnce() const override;
    ECancelCommandType GetCancelType() const override;
    bool IsCheckPathToTarget() const override;

    // ---- The way
    void AttachToPath() override;
    void DetachFromPath() override;
    bool CheckWayPoint(const WayPoint* point) const override { return point == _wayPoint; }
    std::vector<WayPoint*> GetWayPoints() const override { return {_wayPoint}; }
    bool IsPathAvailable() const;
    bool IsPathWillUnblocked() const override { return false; }
    bool IsPathWillBeUnlockedDuringGameplay() const override { return false; }

    // ---- Resources
    const Entities::BalanceSettings* GetBalanceSettings() const override;
    ResourceStacks GetProvidedResources() const override;
    ResourceStacks GetProvidedResourcesForDeadlockManager() const override { return GetProvidedResources(); }
    DropResources GetDropResources() const override;
    ResourceStacks GetConsumedResources() const override { return GetRequireResourceStack(); }
    ResourceStacks GetAllConsumedResources() const override;
    ResourceStacks GetProvidedResourcesForAttention() const override;
    ResourceStacks GetGiveResources() const override;
    void ToEndState() override;
    void AppliedBooster(Managers::BoosterManager::BoosterType type, const BoosterEffects& effects) override;

    // ---- Goals
    bool IsCountGoals() const override { return true; }
    std::string GetGoalTag() const override { return GetTag(); }

    // ---- How it answers the player
    void NotifyStartTask() override;
    void NotifyPathBlocked() override;
    void NotifyCanProvideResources(bool softMode) override;
    void NotifyFailedTask(ETaskFailedReason reason) override;
    void NotifyHighlightGoal() override;
    void NotifyHighlightEntity() override;
    const HighlightSettings* GetHighlightSettings() const override;
    bool IsShowingHint() const override;
    void OnHintShown(IHint& hint) override;
    const OutlineSettings* GetOutlineSettings() const override;
    bool IsShowingOutline() const override;
    bool IsCheckPath() const override;
    EInputType GetInputType() const override;

    // ---- Places: the state's, or where the object stands
    Bounds GetBounds() const override;
    Vec3 GetFXPosition() const override;
    Vec3 GetHintPosition(EHintPositionType type) const override;
    Vec3 GetOutlinePosition() const override;
    Vec3 GetProgressBarPosition() const override;
    Vec3 GetRoundProgressBarPosition() const override;
    Vec3 GetTaskMarkerPosition() const override;
    Vec3 GetCancelButtonPosition() const override;
    Vec3 GetHammerBonusIconPosition() const override;
    Vec3 GetGoalAttentionPosition() const override;

    // ---- Bonuses
    void SetSpeedMultiplier(float multiplier) override;
    bool TrySetSpeedMultiplier(float multiplier) override;
    bool IsAvailableBonus() const override;
    // Finishes the present work as if a worker had done it; nothing is paid for it.
    void ApplyHammerBonus(float multiplier) override;
    void SetApplyingBonus(bool flag) override;
    void StartLighting() override;
    void StopLighting() override;
    void StartLightRestorable() override;
    void StopLightRestorable() override;
    bool IsLight() const override { return _isLight; }
    bool IsLightRestorable() const override { return _isLightRestorable; }

protected:
    // Each frame; the current state's own `Tick` comes only while the game is played.
    virtual void Tick();
    bool IsPlayed() const;

    Engine::SignalBus& Signals() const { return *_signalBus; }
    IPathGraph& PathGraph() const { return *_pathGraph; }
    ITaskManager& TaskManager() const { return *_taskManager; }
    AviabilityHandler& Aviability() const { return *_aviability; }
    WayPoint* GetWayPoint() const { return _wayPoint; }
    Vec3 OwnPosition() const;
    // Current from now on, without being entered.
    void SetCurrentIndex(int stateIndex) { _currentState = stateIndex; }
    // The others are scenery from now on.
    template <class T>
    void KeepStates();

    // The current state as something else, or null. Asked many times a frame, so what it can do is
    // remembered.
    template <class T>
    T* CurrentAs() const;
    // What the current state answers as T, or `neutral` if it is no T.
    template <class T, class Result, class... Parameters, class... Args>
    Result Ask(Result (T::*question)(Parameters...) const, std::type_identity_t<Result> neutral,
               const Args&... args) const {
        auto* state = CurrentAs<T>();
        return state ? (state->*question)(args...) : neutral;
    }
    // Tells the current state if it is a T.
    template <class T, class... Parameters, class... Args>
    void Tell(void (T::*what)(Parameters...), Args&&... args) const {
        if (auto* state = CurrentAs<T>()) (state->*what)(std::forward<Args>(args)...);
    }
    template <class T, class Visit>
    void ForEachState(const Visit& visit) const {
        for (auto* state : _states) {
            if (auto* found = dynamic_cast<T*>(state)) visit(*found);
        }
    }

private:
    bool IsAttachedState() const;
    // Below 0: the way here, which levels lay from the homes outwards, comes from the left.
    float GetSideOfPath() const;
    void EnterState(int stateIndex);

    struct KnownFace {
        Engine::TypeId type;
        void* face;
    };

    States _states;
    // The state that was asked last, and what it turned out to be.
    mutable const IState* _askedState = nullptr;
    mutable std::vector<KnownFace> _knownFaces;
    int _startState = 0;
    int _currentState = 0;
    AviabilityHandler* _aviability = nullptr;
    Managers::GameManager::GamePauseManager* _gamePauseManager = nullptr;
    Managers::GameManager::GameManager* _gameManager = nullptr;
    IPathGraph* _pathGraph = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    ITaskManager* _taskManager = nullptr;
    WayPoint* _wayPoint = nullptr;
    bool _isLight = false;
    bool _isLightRestorable = false;
    bool _isGone = false;
};

template <class T>
T* StateController::CurrentAs() const {
    auto* state = GetCurrentState();
    if (std::exchange(_askedState, state) != state) _knownFaces.clear();
    const auto type = Engine::TypeId::Of<T>();
    const auto known = std::ranges::find(_knownFaces, type, &KnownFace::type);
    if (known != _knownFaces.end()) return static_cast<T*>(known->face);
    auto* face = dynamic_cast<T*>(state);
    _knownFaces.push_back({type, face});
    return face;
}

template <class T>
void StateController::KeepStates() {
    auto* current = GetCurrentState();
    std::erase_if(_states, [](IState* state) {
        if (dynamic_cast<T*>(state)) return false;
        state->GetObject().SetActive(true);
        return true;
    });
    auto found = std::find(_states.begin(), _states.end(), current);
    _currentState = found == _states.end() ? 0 : static_cast<int>(found - _states.begin());
}

}  // namespace Game::MapObjects
