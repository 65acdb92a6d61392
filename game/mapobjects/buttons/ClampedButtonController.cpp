/*
 * Carries out a press that lasts for as long as a worker holds the button. ProvisionCustomPipeline
 * queues the way there, the claim of the button and the press itself. OnInteractionStarted and
 * OnInteractionFinished then move the button between states 1 and 0 and pass each change on to the
 * listeners.
 */
#include "game/mapobjects/buttons/ClampedButtonController.h"

#include "game/level/ITaskManager.h"
#include "game/mapobjects/InteractableInstaller.h"
#include "game/mapobjects/WorkerSteps.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(ClampedButtonController, ButtonController);

class ClampedButtonInstaller final : public InteractableInstaller {
protected:
    void BindInputHandler(Engine::Container& container) override {
        BindNewInput<ClampedButtonInputHandler>(container);
    }
};
BRENNVALE_COMPONENT(ClampedButtonInstaller, InteractableInstaller);

void ClampedButtonController::Construct(IAITaskFactory& steps, ICancelButtonManager* cancelButtons) {
    _steps = &steps;
    _cancelButtons = cancelButtons;
}

void ClampedButtonController::ProvisionCustomPipeline(IAIController& aiController,
                                                      const std::shared_ptr<Task>& task, IAIFacade&, float,
                                                      bool isPrimaryMode) {
    WorkerSteps steps(*this, *_steps, TaskManager(), aiController, task);
    steps.ThenArriveAt(GetObject());
    if (isPrimaryMode) steps.ThenOfferCancel(_cancelButtons, *this);
    // Each one does, as whoever comes to this step first would find nobody and let go at once.
    steps.Then([this](IAIFacade&) { SetBusy(); }).Then(_steps->PressingButton(*this, *this));
}

void ClampedButtonController::OnInteractionStarted() {
    SendFsmEvent("ON_INTERACTION_STARTED");
    // The state changes before the listeners are told, so one that looks at the button finds it
    // already down.
    SetState(1);
    TellListeners(&IButtonListener::OnPressed);
}

void ClampedButtonController::OnInteractionFinished(int) {
    SendFsmEvent("ON_INTERACTION_FINISHED");
    // The version of ButtonController is not called: a listener's Complete does not keep this
    // button down, it comes up with every release.
    SetState(0);
    TellListeners(&IButtonListener::OnReleased);
}

}  // namespace Game::MapObjects
