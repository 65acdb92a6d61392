#pragma once

#include "game/level/Bars.h"
#include "game/level/Forward.h"
#include "game/mapobjects/input/ITapHandler.h"
#include "game/mapobjects/sources/RestoreableState.h"

namespace Game::MapObjects {

// A source that gives one resource or another: a tap opens a choice over it, and then a worker brings what
// was chosen. The hammer opens the choice too, and saves the worker.
class SwitchRestoreableState final : public RestoreableState, public IResourceChoice, public ITapHandler {
public:
    void Construct(ITaskManager& taskManager) { _taskManager = &taskManager; }
    void Enter() override;
    void Exit() override;

    bool HandleTap() override;
    void Tap();
    ResourceStacks GetChoices() const override { return GetProvidedResources(); }
    void OnClick(EResourceType type) override;
    void OnCancel() override;

    DropResources GetDropResources() const override;
    void OnInteractionFinished(int multiplier) override;
    void ApplyHammerBonus(float multiplier) override;

protected:
    void SetReady(bool isSilently) override;
    void AddGiveRow(IHint& hint, const ResourceStacks& resources) const override;

private:
    void CloseChoice();
    void OnTaskRemoved(const TaskRemovedSignal& signal);
    void OnStartBonus(const StartBonusSignal& signal) { OnBonusChanged(signal.BonusType); }
    void OnStopBonus(const StopBonusSignal& signal) { OnBonusChanged(signal.BonusType); }
    void OnCancelBonus(const CancelBonusSignal& signal) { OnBonusChanged(signal.BonusType); }
    void OnBonusChanged(BonusType type);

    ITaskManager* _taskManager = nullptr;
    EResourceType _currentType = EResourceType::Food;
    // The hammer has hit it, and waits for the choice.
    bool _isApplyBonus = false;
    int _multiplierBonus = 1;
};

}  // namespace Game::MapObjects
