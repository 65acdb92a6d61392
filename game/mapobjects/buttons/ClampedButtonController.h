#pragma once

#include "game/level/Forward.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/mapobjects/buttons/ButtonController.h"

namespace Game::MapObjects {

// A button that a worker holds down until the player calls him off. Its second state is the pressed one. The
// listeners hear of the press when he begins, and of the release when he lets go.
class ClampedButtonController final : public ButtonController, public IProducingProvider {
public:
    void Construct(IAITaskFactory& steps, ICancelButtonManager* cancelButtons);

    void OnInteractionStarted() override;
    void OnInteractionFinished(int multiplier) override;
    bool IsAvailable() const override { return ButtonController::IsAvailable() && IsEmpty(); }
    bool IsAvailableBonus() const override { return false; }
    ECancelCommandType GetCancelType() const override { return ECancelCommandType::Hold; }
    bool IsProvideCustomPipeline() const override { return true; }
    void ProvisionCustomPipeline(IAIController& aiController, const std::shared_ptr<Task>& task,
                                 IAIFacade& aiFacade, float multiplier, bool isPrimaryMode) override;
    // Stays as it is when the level is won.
    void ToEndState() override {}

    bool IsBusy() const override { return _isBusy; }
    bool IsEmpty() const override { return !_isBusy; }
    void SetBusy() override { _isBusy = true; }
    void SetEmpty() override { _isBusy = false; }

private:
    IAITaskFactory* _steps = nullptr;
    ICancelButtonManager* _cancelButtons = nullptr;
    bool _isBusy = false;
};

}  // namespace Game::MapObjects
