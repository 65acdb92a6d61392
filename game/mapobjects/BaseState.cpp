/*
 * Runs one stage of a map object from its showing to its leaving. Construct picks the balance and
 * finds the renderer and skeleton, Init fixes the place, Enter shows the object and joins or
 * leaves the path, and Exit plays the closing effect and hides it. In between, the interaction
 * calls drive sounds, effects and small tweens and hand out gems. Costs, gifts and hints read the
 * one chosen balance, while booster extras stay apart in _additional and are added on the way out.
 * The derived class at the end also steers a skeleton track through these calls.
 */
#include "game/mapobjects/BaseState.h"

#include <algorithm>
#include <stdexcept>

#include "engine/animation/SkeletonPlayer.h"
#include "engine/fields/ContentReport.h"
#include "engine/render/Renderer.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/core/audio/AudioManager.h"
#include "game/mapobjects/AviabilityHandler.h"
#include "game/mapobjects/MaterialAnimator.h"
#include "game/mapobjects/ObjectSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/GameVersion.h"

namespace Game::MapObjects {

using Engine::Vec2;
using Managers::BoosterManager::BoosterType;
using Managers::VersionManager::GameLevelGroup;

BRENNVALE_COMPONENT(BaseState, Engine::Component);
BRENNVALE_COMPONENT(BaseStateWithExitSound, BaseState);

namespace {

// To restart an animation without missing what happens at its very start.
constexpr float firstMoment = 0.001f;
// Used as the timeout of the hammer's effect and of the finishing effect that it can replace.
constexpr float bonusEffectSeconds = 2;
// Work is seen in front of the object.
constexpr Vec3 towardsViewer{0, 0, -2};

// Returns the first stack of the type, or null. The pointer leads into the given list, so that
// list must outlive it and stay unchanged.
const ResourceStack* FindType(const ResourceStacks& stacks, EResourceType type) {
    auto found = std::ranges::find(stacks, type, &ResourceStack::ResourceType);
    return found == stacks.end() ? nullptr : &*found;
}

}  // namespace

// Only references and pointers are kept, so everything passed in must outlive the states. The last
// three may be null and are tested before each use.
StateServices::StateServices(AviabilityHandler& aviability, IPathController& path,
                             MaterialAnimator& materials, IResourceManager& resources,
                             Engine::SignalBus& signals, Engine::TweenRunner& tweens,
                             Managers::AudioManager::AudioManager& audio,
                             Managers::SaveManager::ISaveManager& saves, IFXPlayer* effects,
                             IFXDropResourcesManager* flyingResources,
                             IFXFloatingResourcesManager* floatingResources)
    : aviability(aviability),
      path(path),
      materials(materials),
      resources(resources),
      signals(signals),
      tweens(tweens),
      audio(audio),
      saves(saves),
      effects(effects),
      flyingResources(flyingResources),
      floatingResources(floatingResources) {}

void BaseState::Construct(StateServices& services) {
    _services = &services;
    auto group = services.saves.GetActiveStorage()->GetLevelGroup();
    // The second balance counts only if content has already filled it by now. Group B without a
    // second balance falls back to the first one.
    _useDefaultBalance = group == GameLevelGroup::A || !_balanceGroupB;
    _renderer = GetObject().FindInChildren<Engine::Renderer>(true);
    _skeleton = GetObject().Find<Engine::SkeletonPlayer>();
}

// Places are kept relative to the object. Bounds centred at (5, 3) with size (2, 2) around an
// object at (4, 3) give a centre of (1, 0) and corners (0, -1) and (2, 1).
void BaseState::FindPlaces() {
    const auto bounds = GetBounds();
    const Vec2 center = bounds.Center - GetPosition();
    const Vec2 reach = bounds.Size * 0.5f;
    _places = Places(_placeSettings, {center - reach, center + reach});
}

void BaseState::Fields(Engine::FieldVisitor& visit) {
    auto& places = _placeSettings;
    visit("BalanceSettings", _balance)("BalanceSettingsGroupB", _balanceGroupB)(
        "Interactable", _isInteractable)("PathSettings", _path)("AudioSettings", _audio)("FXSettings", _fx)(
        "HintSettings", places.hint)("ProgressBarSettings", places.bars)("TaskMarkerSettings", places.marker)(
        "HammerBonusSettings", places.hammer)("GoalAttentionSettings", places.goalAttention)(
        "OutlineSettings", _outline)("HighlightSettings", _highlight);
    // A second balance cannot stand in for the first, because group A always reads the first.
    visit.Check(!_isInteractable || _balance, "BalanceSettings", "is needed where workers can work");
}

void BaseState::CheckContent(Engine::ContentReport& report) const {
    if (!_isInteractable) return;
    report.Check(_path.Attached, "PathSettings", "workers find no way to what is not Attached");
    CheckBalance(
        report, [](auto& balance) { return balance.WorkerCount > 0; }, "without a WorkerCount nobody comes");
    CheckBalance(
        report, [](auto& balance) { return balance.InteractionTime > 0; }, "needs an InteractionTime");
}

void BaseState::CheckBalance(Engine::ContentReport& report, bool (*holds)(const BalanceSettings&),
                             std::string_view message) const {
    // Each balance is tested by itself, and one that is not set is passed over.
    if (_balance) report.Check(holds(*_balance), "BalanceSettings", message);
    if (_balanceGroupB) report.Check(holds(*_balanceGroupB), "BalanceSettingsGroupB", message);
}

// ---- IState

void BaseState::Init() {
    // Must come before FindPlaces, which measures from GetPosition, and that in turn reads this
    // field.
    _initializePosition = GetTransform().Position();
    // Not earlier: until all is injected, skeletons have no size.
    FindPlaces();
}

void BaseState::Enter() {
    GetObject().SetActive(true);
    if (_path.Attached) {
        _services->path.AttachToPath();
    } else {
        _services->path.DetachFromPath();
    }
    // Cleared on each entry, so a hammer used during an earlier stay does not silence the next
    // finishing effect.
    _isIgnoreOnFinishedFX = false;
}

void BaseState::Exit() {
    if (!_isIgnoreOnFinishedFX) PlayEffect(_fx.OnFinished, bonusEffectSeconds);
    GetObject().SetActive(false);
}

Vec3 BaseState::GetPosition() const {
    const auto position = GetTransform().Position();
    // Until Init has stored a place the field is zero, and the live position is given instead.
    if (_initializePosition == Vec3{0, 0, 0}) return position;
    // It may hop, but its depth changes for good.
    return {_initializePosition.x, _initializePosition.y, position.z};
}

// ---- What it costs and gives

const BalanceSettings* BaseState::GetBalanceSettings() const {
    // The result points into this state and is null where the chosen balance is not set, so
    // callers have to test it.
    auto& chosen = _useDefaultBalance ? _balance : _balanceGroupB;
    return chosen ? &*chosen : nullptr;
}

ResourceStacks BaseState::GetProvidedResources() const {
    auto* balance = GetBalanceSettings();
    return balance ? balance->Give : ResourceStacks();
}

// Works on its own copy, so the balance stays as it was. A stack of 3 with an extra of 1 of the
// same type becomes 4; extras of a type not in the list are left out.
ResourceStacks BaseState::WithAdditional(ResourceStacks stacks) const {
    for (auto& stack : stacks) {
        if (auto* extra = FindType(_additional, stack.ResourceType))
            stack.ResourceCount += extra->ResourceCount;
    }
    return stacks;
}

DropResources BaseState::GetDropResources() const {
    return {WithAdditional(GetProvidedResources()), HasAdditional()};
}

ResourceStacks BaseState::GetGiveResources() const {
    auto* balance = GetBalanceSettings();
    // Only what costs nothing hands out its gifts here; with a cost the list is empty.
    return balance && balance->Cost.empty() ? GetProvidedResources() : ResourceStacks();
}

// Expects the amounts without extras, since it adds them itself; a list from WithAdditional would
// count them twice. For 3 with an extra of 1, the store gets 3 and then 1, while the floating
// display shows 4 in one go.
void BaseState::DropResourcesAt(const Vec3& position, const ResourceStacks& resources) {
    if (resources.empty()) return;
    // The names are bound by position, so they must follow the order and number of the members of
    // StateServices.
    auto& [aviability, path, materials, store, signals, tweens, audio, saves, effects, flying, floating] =
        *_services;
    if (flying) flying->DropResources(position, resources, false);
    // Pushed whether or not there is anything to show the flight, so the player's stock does not
    // depend on effects.
    store.Push(resources);
    ResourceStacks extras;
    for (auto& stack : resources) {
        if (auto* extra = FindType(_additional, stack.ResourceType)) extras.push_back(*extra);
    }
    if (!extras.empty()) {
        if (flying) flying->DropResources(position, extras, true);
        store.Push(extras);
    }
    if (floating) floating->DropResources(position, WithAdditional(resources), false);
}

// Only StartPack matters, and only where this state gives something. If it gives one type and the
// pack holds that type and another, just the first is kept as an extra.
void BaseState::AppliedBooster(BoosterType type, const BoosterEffects& effects) {
    const auto provided = GetProvidedResources();
    if (type != BoosterType::StartPack || provided.empty()) return;
    // Replaced and not added to, so applying the pack again does not pile up extras.
    _additional.clear();
    for (auto stack : effects.StartPack) {
        auto* given = FindType(provided, stack.ResourceType);
        if (!given) continue;
        // The extra takes over the effect type of the stack that it goes with.
        stack.EffectType = given->EffectType;
        _additional.push_back(stack);
    }
    _services->signals.Fire(AppliedBoosterSignal{type});
}

// ---- Work

void BaseState::OnInteractionStarted() {
    // Set before the signal, so that whoever asks IsAvailableBonus in answer to it already hears
    // no.
    _isInteraction = true;
    _services->signals.Fire(UpdateBonusSignal{BonusType::MultifunctionalHammer});
    auto* balance = GetBalanceSettings();
    // The effect is timed to the work itself.
    PlayEffect(_fx.OnStarted, balance ? balance->InteractionTime : -1, towardsViewer);
    Play(_audio.StartInteraction);
}

void BaseState::OnInteractionProcessed(std::string_view) {
    Jump();
    PlayEffect(_fx.OnProcessed, -1, towardsViewer);
}

void BaseState::OnInteractionFinished(int) {
    _isInteraction = false;
    Play(_audio.Finish);
    GiveGems();
}

void BaseState::GiveGems() {
    // Gems count at once; everything else is carried by the worker.
    auto gems = GetProvidedResources();
    // Usually leaves nothing, and DropResourcesAt then returns without showing or storing
    // anything.
    std::erase_if(gems, [](auto& stack) { return stack.ResourceType != EResourceType::HardGem; });
    DropResourcesAt(GetPosition(), gems);
}

bool BaseState::IsInteractable() const {
    return _isInteractable && _services->aviability.IsFrozenAvailable();
}

bool BaseState::IsAvailable() const {
    return _services->aviability.IsAvailable();
}

void BaseState::ProvisionCustomPipeline(IAIController&, const std::shared_ptr<Task>&, IAIFacade&, float,
                                        bool) {
    throw std::logic_error("You must implement ProvisionCustomPipeline() in derived class.");
}

// ---- How it answers the player

void BaseState::NotifyCanProvideResources(bool softMode) {
    _services->materials.PunchHighlight();
    if (!softMode) Rotate();
}

void BaseState::NotifyHighlightGoal() {
    _services->materials.PunchHighlight();
}

void BaseState::NotifyHighlightEntity() {
    _services->materials.PunchHighlight();
    Rotate();
}

bool BaseState::IsShowingHint() const {
    auto* balance = GetBalanceSettings();
    // Without a cost and without gifts the hint would have no row to show.
    if (!balance || (balance->Cost.empty() && GetProvidedResources().empty())) return false;
    return _services->aviability.IsFrozenAvailable();
}

void BaseState::OnHintShown(IHint& hint) {
    auto* balance = GetBalanceSettings();
    if (!balance) return;
    const Vec3 place = GetHintPosition(EHintPositionType::Up);
    // A state with both a cost and gifts passes through both parts on the same hint, so Give is
    // the type set last.
    if (!balance->Cost.empty()) {
        const UIRowDefinitionNegative cost{"", balance->Cost};
        hint.SetType(UIHintType::Require).SetPosition(place).AddRow(cost).FitToScreen();
    }
    const auto provided = GetProvidedResources();
    if (provided.empty()) return;
    AddGiveRow(hint.SetType(UIHintType::Give).SetPosition(place), WithAdditional(provided));
    hint.FitToScreen();
}

void BaseState::AddGiveRow(IHint& hint, const ResourceStacks& resources) const {
    hint.AddRow(UIRowDefinition{"", resources});
}

bool BaseState::IsShowingOutline() const {
    // IsInteractable can be overridden, so the question about ice is put here again and holds for
    // derived states too.
    return IsInteractable() && _services->aviability.IsFrozenAvailable();
}

Bounds BaseState::GetBounds() const {
    // Without a renderer a box of size 1 around the position is used, so places can still be
    // worked out.
    if (!_renderer) return {GetPosition(), {1, 1, 1}};
    auto rect = _renderer->GetWorldBounds();
    auto center = (rect.min + rect.max) * 0.5f;
    auto size = rect.max - rect.min;
    return {{center.x, center.y, GetPosition().z}, {size.x, size.y, 1}};
}

// ---- Bonuses

bool BaseState::IsAvailableBonus() const {
    auto* balance = GetBalanceSettings();
    // A bonus needs paid work that is not yet under way and has no other bonus being applied to
    // it.
    return !_isInteraction && !_isApplyingBonus && balance && !balance->Cost.empty();
}

void BaseState::ApplyHammerBonus(float) {
    // Without an effect of its own the hammer leaves the flag alone, and Exit plays the usual
    // finishing effect.
    if (!_fx.OnBonusApplyed) return;
    PlayEffect(_fx.OnBonusApplyed, bonusEffectSeconds);
    _isIgnoreOnFinishedFX = true;
}

void BaseState::StartLighting() {
    StartJolting();
    _isLight = true;
}

void BaseState::StopLighting() {
    StopJolting();
    _isLight = false;
}

// ---- Sounds and movements

void BaseState::Play(const Engine::Asset<Engine::AudioClip>& clip) const {
    if (clip) _services->audio.Play(clip.Share(), {});
}

Engine::Weak<IFXPlayable> BaseState::PlayEffect(const FXTemplate& effect, float timeout,
                                                const Vec3& shift) const {
    // A missing template or player is no error; the caller gets an empty weak pointer.
    if (!effect || !_services->effects) return {};
    // The point is computed once, from GetFXPosition, so a hop does not move the effect sideways
    // or upwards.
    return _services->effects->Play(effect, std::make_shared<VectorPositionProvider>(GetFXPosition() + shift),
                                    timeout);
}

void BaseState::Jump() {
    if (_skeleton && _skeleton->GetAnimationName().size() > 1) {
        RestartSkeleton();
    } else {
        Hop(0.15);
    }
}

void BaseState::RestartSkeleton() {
    auto entry = _skeleton->GetCurrentEntry();
    if (!entry) return;
    if (_isInteraction) Play(_audio.Interaction);
    // A looping animation is left to run on; only one that ends is started again.
    if (entry->Loop()) return;
    entry->SetTrackTime(firstMoment);
    entry->SetTimeScale(1.1f);
    // The handler below is added once for each track entry. Without this test every jump would add
    // another.
    if (_frozenAtEnd.lock() == entry) return;
    _frozenAtEnd = entry;
    entry->OnComplete(GetLifetime().GetToken(), [](Engine::TrackEntry& played) {
        // Rests at the first moment with no speed. The next restart sets the speed to 1.1 again,
        // which wakes it.
        played.SetTrackTime(firstMoment);
        played.SetTimeScale(0);
    });
}

void BaseState::Hop(double secondsDown) {
    // A hop begun in mid-air would take its height for the ground and leave the object there.
    if (_jump.IsPlaying()) return;
    // A hop from where a punch has pushed it would leave it there.
    _punch.Complete();
    // The ground is read only after the punch is completed. With 0.15 seconds down, the whole hop
    // takes 0.275 seconds.
    auto& place = GetTransform();
    float ground = place.Position().y;
    Engine::Sequence hop(GetLifetime().GetToken());
    hop.AppendCallback([this] {
           if (_isInteraction) Play(_audio.Interaction);
       })
        .Append(MoveYTo(place, ground + 0.3f, 0.125))
        .Append(MoveYTo(place, ground, secondsDown));
    _jump = _services->tweens.Play(hop);
}

void BaseState::Punch() {
    auto& place = GetTransform();
    // A transform that is already being tweened is left alone, so punches do not add up.
    if (_services->tweens.IsTweening(&place)) return;
    _services->tweens.Play(PunchScale(place, {0.2f, 0.2f}, 0.5));
    // Only the position part is kept, because Hop has to complete it before it reads the height.
    _punch = _services->tweens.Play(PunchPosition(place, {0, 0.2f, 0}, 0.5));
}

void BaseState::Rotate() {
    auto& place = GetTransform();
    if (!_services->tweens.IsTweening(&place)) _services->tweens.Play(PunchRotation(place, 5, 0.5));
}

void BaseState::StartJolting() {
    if (_jolting.IsPlaying()) return;
    auto& place = GetTransform();
    Engine::Sequence swing(GetLifetime().GetToken());
    // The four turns take 0.32 seconds together and end at 0, so the endless loop has no jerk.
    for (float degrees : {7, 0, -7, 0}) swing.Append(RotateTo(place, degrees, 0.08));
    swing.Loops(Engine::Tween::endless);
    _jolting = _services->tweens.Play(swing);
}

void BaseState::StopJolting() {
    if (!_jolting.IsPlaying()) return;
    // Killing it leaves the object at whatever angle it had, so a short turn brings it upright.
    _jolting.Kill();
    _services->tweens.Play(RotateTo(GetTransform(), 0, 0.1));
}

// ---- BaseStateWithExitSound

void BaseStateWithExitSound::Init() {
    BaseState::Init();
    // _entry stays null without a skeleton or a current track, and the other methods then skip the
    // animation.
    if (Skeleton()) _entry = Skeleton()->GetCurrentEntry();
    // It stops just before its last frame.
    if (_entry) _entry->SetAnimationEnd(_entry->AnimationEnd() - firstMoment);
}

void BaseStateWithExitSound::Enter() {
    BaseState::Enter();
    if (!_entry) return;
    // Exit has stopped the track by setting its speed to 0, so both speed and time are set anew to
    // play it from the start.
    _entry->SetTimeScale(1);
    _entry->SetTrackTime(0);
}

void BaseStateWithExitSound::Exit() {
    BaseState::Exit();
    // The sound goes through the audio service, after the base class has already hidden the
    // object.
    Play(Sounds().Finish);
    if (_entry) _entry->SetTimeScale(0);
}

}  // namespace Game::MapObjects
