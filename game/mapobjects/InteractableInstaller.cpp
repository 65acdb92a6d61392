/*
 * Fills the container of one map object in a fixed order: first its signals, then its states and
 * controller, then the handlers that work on them. The steps for controller, outline and input are
 * virtual, so a derived installer can swap one without repeating the rest. The two fields set by
 * designers decide the bonus acceleration and whether animations stop with the game.
 */
#include "game/mapobjects/InteractableInstaller.h"

#include "engine/render/ParticleSystem.h"
#include "game/mapobjects/AviabilityHandler.h"
#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/MaterialAnimator.h"
#include "game/mapobjects/ObjectSignals.h"
#include "game/mapobjects/animation/AnimationPauseController.h"
#include "game/mapobjects/bonuses/BoosterEffectHandler.h"
#include "game/mapobjects/bonuses/InteractableBonusHandler.h"
#include "game/mapobjects/outline/HighlighterHandler.h"
#include "game/mapobjects/outline/OutlineHandler.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(InteractableInstaller, Engine::Installer);

namespace {

// Particles are not lit with the object.
MaterialAnimator::Renderers FindRenderers(const Engine::Object& object) {
    auto renderers = object.FindAll<Engine::Renderer>(true);
    // A particle system is a Renderer too, so it has to be sorted out by its actual type.
    std::erase_if(renderers, [](auto* renderer) { return dynamic_cast<Engine::ParticleSystem*>(renderer); });
    return renderers;
}

}  // namespace

void InteractableInstaller::Fields(Engine::FieldVisitor& visit) {
    visit("BonusAcceleration", _bonusAcceleration)("PauseAnimationsWhenGamePaused",
                                                   _pauseAnimationsWhenGamePaused);
}

void InteractableInstaller::InstallBindings(Engine::Container& container) {
    // Signals are declared before anything is bound, so that they are known on the bus when a
    // handler is made that uses them.
    auto& signals = container.Signals();
    signals.Declare<AviabilityChangedSignal>();
    signals.Declare<StateChangedSignal>();
    signals.Declare<PathAviabilityChangedSignal>();
    signals.Declare<ResourcesAviabilityChangedSignal>();
    signals.Declare<InteractionFinishedSignal>();
    signals.Declare<AppliedBoosterSignal>();

    container.BindValue<States>(GetObject().FindAll<IState>(true));
    // The controller is initialized first: the handlers look at its states.
    BindController(container);
    container.Bind<AviabilityHandler>();
    BindOutlineHandler(container);
    // A bare float would fit many constructors. The target type and the id keep this value to the
    // one parameter of InteractableBonusHandler that asks for it.
    container.BindValue<float>(_bonusAcceleration)
        .WhenInjectedInto<InteractableBonusHandler>()
        .WithId("BonusAcceleration");
    container.Bind<InteractableBonusHandler>();
    BindInputHandler(container);
    // The list is limited to MaterialAnimator, which throws on a picture whose material has no
    // Flash property.
    container.BindValue<MaterialAnimator::Renderers>(FindRenderers(GetObject()))
        .WhenInjectedInto<MaterialAnimator>();
    container.Bind<MaterialAnimator>();
    container.Bind<StateServices>();
    container.Bind<HighlighterHandler>();
    container.Bind<BoosterEffectHandler>();
    if (_pauseAnimationsWhenGamePaused) container.Bind<AnimationPauseController>();
}

void InteractableInstaller::BindController(Engine::Container& container) {
    BindFoundController<StateController>(container);
}

void InteractableInstaller::BindOutlineHandler(Engine::Container& container) {
    container.Bind<OutlineHandler>();
}

void InteractableInstaller::BindInputHandler(Engine::Container& container) {
    BindNewInput<InputHandler>(container);
}

}  // namespace Game::MapObjects
