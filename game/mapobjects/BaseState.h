#pragma once

#include <optional>

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "game/core/Forward.h"
#include "game/level/Bonuses.h"
#include "game/level/IBuilding.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IStateController.h"
#include "game/level/ITaskTarget.h"
#include "game/level/Input.h"
#include "game/mapobjects/Forward.h"
#include "game/mapobjects/StateSettings.h"
#include "game/persistence/Forward.h"

namespace Game::MapObjects {

using Entities::BalanceSettings;

class IPathSettingsProvider {
public:
    virtual ~IPathSettingsProvider() = default;
    virtual const PathSettings& GetPathSettings() const = 0;
};

// What a state needs of its object and of the level. Effects are optional.
struct StateServices {
    StateServices(AviabilityHandler& aviability, IPathController& path, MaterialAnimator& materials,
                  IResourceManager& resources, Engine::SignalBus& signals, Engine::TweenRunner& tweens,
                  Managers::AudioManager::AudioManager& audio, Managers::SaveManager::ISaveManager& saves,
                  IFXPlayer* effects, IFXDropResourcesManager* flyingResources,
                  IFXFloatingResourcesManager* floatingResources);

    AviabilityHandler& aviability;
    IPathController& path;
    MaterialAnimator& materials;
    IResourceManager& resources;
    Engine::SignalBus& signals;
    Engine::TweenRunner& tweens;
    Managers::AudioManager::AudioManager& audio;
    Managers::SaveManager::ISaveManager& saves;
    IFXPlayer* effects;
    IFXDropResourcesManager* flyingResources;
    IFXFloatingResourcesManager* floatingResources;
};

// One stage of a map object, on a child of the object's controller: what it looks like, costs, gives and
// answers. Complete by itself; families of states override what is different. The controller shows one at a
// time.
class BaseState : public Engine::Component,
                  public IState,
                  public IBalanceSettingsProvider,
                  public IPathSettingsProvider,
                  public IInteractableTarget,
                  public IResourceProvider,
                  public IPlayerNotifyController,
                  public IBounds,
                  public IHintProvider,
                  public IFXSettingsProvider,
                  public virtual IProgressBarSettingsProvider,
                  public ITaskMarkerPositionProvider,
                  public IBonusEffectProvider,
                  public IHammerBonusProvider,
                  public IGoalAttentionSettingsProvider,
                  public IOutlineProvider,
                  public IBoosterProvider,
                  public ITaskStateProvider,
                  public IWinProvider,
                  public IInputProvider {
public:
    void Construct(StateServices& services);
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;

    // ---- IState
    void Init() override;
    void Enter() override;
    void Tick() override {}
    void Exit() override;
    Vec3 GetPosition() const override;

    // ---- What it costs and gives
    const BalanceSettings* GetBalanceSettings() const override;
    ResourceStacks GetProvidedResources() const override;
    ResourceStacks GetProvidedResourcesForDeadlockManager() const override { return GetProvidedResources(); }
    DropResources GetDropResources() const override;
    // What it hands out when the level is won.
    ResourceStacks GetGiveResources() const override;
    void ToEndState() override {}
    void AppliedBooster(Managers::BoosterManager::BoosterType type, const BoosterEffects& effects) override;

    // ---- Work
    void OnInteractionStarted() override;
    void OnInteractionProcessed(std::string_view event) override;
    void OnInteractionFinished(int multiplier) override;
    void OnInteractionCancelled() override { _isInteraction = false; }
    bool IsInteractable() const override;
    bool IsInteractableOrWorking() const override { return IsInteractable(); }
    bool IsInteractableOrWorkingForDeadlockManager() const override { return IsInteractableOrWorking(); }
    bool IsAvailable() const override;
    bool IsAvailableForDeadlockManager() const override { return IsAvailable(); }
    bool IsProvideCustomPipeline() const override { return false; }
    // Throws std::logic_error: whoever answers true above overrides this too.
    void ProvisionCustomPipeline(IAIController& aiController, const std::shared_ptr<Task>& task,
                                 IAIFacade& aiFacade, float multiplier, bool isPrimaryMode) override;
    bool IsAllWorkersAtOnce() const override { return true; }
    ECancelCommandType GetCancelType() const override { return ECancelCommandType::Task; }
    bool IsCheckPathToTarget() const override { return true; }
    const PathSettings& GetPathSettings() const override { return _path; }
    void SetAttached(bool flag) { _path.Attached = flag; }
    // Somebody works on it now.
    bool IsInteraction() const { return _isInteraction; }
    // As content says, whatever goes on now.
    bool IsMadeInteractable() const { return _isInteractable; }
    void MakeInteractable(bool flag) { _isInteractable = flag; }
    // The sound of what is special about the object.
    void PlaySpecial() const { Play(_audio.Special1); }

    // ---- How it answers the player
    void NotifyStartTask() override { Jump(); }
    void NotifyPathBlocked() override { Jump(); }
    void NotifyCanProvideResources(bool softMode) override;
    void NotifyFailedTask(ETaskFailedReason) override { Jump(); }
    void NotifyHighlightGoal() override;
    void NotifyHighlightEntity() override;
    const HighlightSettings* GetHighlightSettings() const override { return &_highlight; }
    bool IsShowingHint() const override;
    void OnHintShown(IHint& hint) override;
    const OutlineSettings* GetOutlineSettings() const override { return &_outline; }
    bool IsShowingOutline() const override;
    bool IsCheckPath() const override { return true; }
    EInputType GetInputType() const override { return EInputType::Simple; }

    // ---- Places
    Bounds GetBounds() const override;
    Vec3 GetFXPosition() const override { return _fx.Position.value_or(_places.effects) + GetPosition(); }
    Vec3 GetHintPosition(EHintPositionType type) const override { return _places.Hint(type) + GetPosition(); }
    Vec3 GetOutlinePosition() const override { return _outline.Position + GetPosition(); }
    Vec3 GetProgressBarPosition() const override { return _places.bar + GetPosition(); }
    Vec3 GetRoundProgressBarPosition() const override { return _places.roundBar + GetPosition(); }
    Vec3 GetTaskMarkerPosition() const override { return _places.marker + GetPosition(); }
    Vec3 GetCancelButtonPosition() const override { return _places.cancelButton + GetPosition(); }
    Vec3 GetHammerBonusIconPosition() const override { return _places.hammer + GetPosition(); }
    Vec3 GetGoalAttentionPosition() const override { return _places.goalAttention + GetPosition(); }

    // ---- Bonuses
    bool IsAvailableBonus() const override;
    void ApplyHammerBonus(float multiplier) override;
    void SetApplyingBonus(bool flag) override { _isApplyingBonus = flag; }
    void StartLighting() override;
    void StopLighting() override;
    void StartLightRestorable() override {}
    void StopLightRestorable() override {}
    bool IsLight() const override { return _isLight; }
    bool IsLightRestorable() const override { return _isLightRestorable; }

protected:
    // Tells the designer of each of its two balances for which it does not hold.
    void CheckBalance(Engine::ContentReport& report, bool (*holds)(const BalanceSettings&),
                      std::string_view message) const;

    StateServices& Services() const { return *_services; }
    const AudioSettings& Sounds() const { return _audio; }
    const FXSettings& Effects() const { return _fx; }
    // The skeleton on its own object, or null.
    Engine::SkeletonPlayer* Skeleton() const { return _skeleton; }
    void SetInteraction(bool flag) { _isInteraction = flag; }
    void SetLightRestorable(bool flag) { _isLightRestorable = flag; }

    void Play(const Engine::Asset<Engine::AudioClip>& clip) const;
    // `timeout` as in IFXPlayer; `shift` is added to the place for effects.
    Engine::Weak<IFXPlayable> PlayEffect(const FXTemplate& effect, float timeout,
                                         const Vec3& shift = {0, 0, 0}) const;
    // How its hint says what it gives.
    virtual void AddGiveRow(IHint& hint, const ResourceStacks& resources) const;
    // At the end of each interaction.
    virtual void GiveGems();
    // Gives the resources at once, with all that shows it.
    virtual void DropResourcesAt(const Vec3& position, const ResourceStacks& resources);
    // With what boosters add to each stack.
    ResourceStacks WithAdditional(ResourceStacks stacks) const;
    // Whatever a booster adds is given once for each piece of work.
    bool HasAdditional() const { return !_additional.empty(); }
    void SetAdditional(ResourceStacks stacks) { _additional = std::move(stacks); }

    // A short hop.
    virtual void Jump();
    virtual void Punch();
    virtual void Rotate();
    virtual void StartJolting();
    virtual void StopJolting();
    void Hop(double secondsDown);

private:
    void RestartSkeleton();
    void FindPlaces();

    StateServices* _services = nullptr;
    Engine::SkeletonPlayer* _skeleton = nullptr;
    Engine::Renderer* _renderer = nullptr;
    // Stands still at its end, as it was told.
    std::weak_ptr<Engine::TrackEntry> _frozenAtEnd;
    Engine::Tween _jump;
    Engine::Tween _punch;
    Engine::Tween _jolting;
    Vec3 _initializePosition{0, 0, 0};
    // The hammer's effect stands for the one of its end.
    bool _isIgnoreOnFinishedFX = false;
    bool _useDefaultBalance = true;
    ResourceStacks _additional;
    bool _isInteraction = false;
    bool _isApplyingBonus = false;
    bool _isLight = false;
    bool _isLightRestorable = false;

    PlaceSettings _placeSettings;
    Places _places;
    AudioSettings _audio;
    // Not set where nobody can work. Groups B and C take the second one if there is one.
    std::optional<BalanceSettings> _balance;
    std::optional<BalanceSettings> _balanceGroupB;
    FXSettings _fx;
    bool _isInteractable = true;
    PathSettings _path;
    OutlineSettings _outline;
    HighlightSettings _highlight;
};

// Plays its finish sound when it is left. Its skeleton moves only while it is shown.
class BaseStateWithExitSound : public BaseState {
public:
    void Init() override;
    void Enter() override;
    void Exit() override;

protected:
    void Jump() override { Hop(0.125); }

private:
    std::shared_ptr<Engine::TrackEntry> _entry;
};

}  // namespace Game::MapObjects
