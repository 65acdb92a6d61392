#pragma once

#include <stdexcept>

#include "engine/base/TypeName.h"
#include "engine/scene/Context.h"
#include "game/mapobjects/StateController.h"
#include "game/mapobjects/input/InputHandler.h"

namespace Game::MapObjects {

// Says what a map object is made of: the controller and the states found on it, and a handler for each thing
// that all objects do. Stands on the object's root, beside its controller. Kinds of objects that need other
// handlers override a step.
class InteractableInstaller : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void InstallBindings(Engine::Container& container) override;

protected:
    virtual void BindController(Engine::Container& container);
    virtual void BindOutlineHandler(Engine::Container& container);
    virtual void BindInputHandler(Engine::Container& container);

    // Takes what stands on the object as its controller, as everything that a controller can be asked for.
    template <class Controller>
    void BindFoundController(Engine::Container& container);
    // Adds the handler to the object.
    template <class Handler>
    void BindNewInput(Engine::Container& container);
    void SetPausesAnimations(bool flag) { _pauseAnimationsWhenGamePaused = flag; }

private:
    float _bonusAcceleration = 2;
    bool _pauseAnimationsWhenGamePaused = true;
};

template <class Controller>
void InteractableInstaller::BindFoundController(Engine::Container& container) {
    auto* controller = GetObject().Find<Controller>();
    if (!controller)
        throw std::logic_error(GetObject().Path() + " needs a " + Engine::TypeName<Controller>());
    auto binding = container.Bind<Controller>();
    binding.FromExisting([controller](Engine::Container&) -> Controller& { return *controller; });
    if constexpr (!std::is_same_v<Controller, StateController>) binding.template As<StateController>();
    binding.template As<ITaskTarget, IInteractableTarget, IStateController, IPathController, IGoalTarget,
                        IResourceProvider, IResourceConsumer, IPlayerNotifyController, IFXSettingsProvider,
                        IBounds, IHintProvider, IBalanceSettingsProvider, IProgressBarSettingsProvider,
                        IRecoveryBonusProvider, IBonusEffectProvider, IUpdateStateIconProvider,
                        IHammerBonusProvider, IPathBlockedProvider, IOutlineProvider>();
}

template <class Handler>
void InteractableInstaller::BindNewInput(Engine::Container& container) {
    auto& object = GetObject();
    container.Bind<Handler>()
        .FromExisting([&object](Engine::Container&) -> Handler& { return object.Add<Handler>(); })
        .template As<IInputHandler>();
}

}  // namespace Game::MapObjects
