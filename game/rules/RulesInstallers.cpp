#include "engine/scene/Context.h"
#include "game/core/flow/AsyncManager.h"
#include "game/level/BonusSignals.h"
#include "game/rules/BoosterHandler.h"
#include "game/rules/BoosterSceneHandler.h"
#include "game/rules/TouchInputManager.h"
#include "game/rules/goals/GoalAudioHandler.h"
#include "game/rules/goals/GoalManager.h"
#include "game/rules/timer/TimeManager.h"
#include "game/rules/timer/TimeSignals.h"
#include "game/rules/totems/TotemManager.h"
#include "game/shared/CountChangedSignals.h"

namespace Game::Managers {

class BoosterManagerInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<BonusManager::BonusCountChangedSignal>();
        container.Signals().Declare<BonusManager::StartBonusSignal>();
        container.Signals().Declare<BonusManager::StopBonusSignal>();
        container.Signals().Declare<BonusManager::CancelBonusSignal>();
        container.Signals().Declare<BonusManager::UpdateBonusSignal>();
        container.Signals().Declare<BoosterManager::BoosterCountChangedSignal>();
        container.Signals().Declare<BoosterManager::BoosterAppliedSignal>();
        container.Signals().Declare<BoosterManager::BoostersStartAppliedSignal>();
        container.Signals().Declare<BoosterManager::BoostersStopAppliedSignal>();
        container.Bind<BoosterManager::BoosterHandler>();
    }
};
BRENNVALE_COMPONENT(BoosterManagerInstaller, Engine::Installer);

class BoosterSceneHandlerInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        container.Bind<BoosterManager::BoosterSceneHandler>();
    }
};
BRENNVALE_COMPONENT(BoosterSceneHandlerInstaller, Engine::Installer);

class GoalManagerInstaller final : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override { visit("MenuSceneContext", _settings.MenuSceneContext); }
    void CheckContent(Engine::ContentReport& report) const override {
        if (!_settings.MenuSceneContext) GoalManager::CheckGoalTags(*GetObject().GetScene(), report);
    }
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<Level::GoalEventSignal>();
        container.Signals().Declare<Level::GoalCompleteSignal>();
        container.Signals().Declare<Level::GoalProgressUpdated>();
        container.Signals().Declare<Level::GoalCreatedSignal>();
        container.Signals().Declare<Level::AllGoalsCompletedSignal>();
        container.BindValue(_settings);
        if (!_settings.MenuSceneContext) container.Bind<GoalManager::GoalAudioHandler>();
        container.Bind<GoalManager::GoalManager>();
    }

private:
    GoalManager::GoalSettings _settings;
};
BRENNVALE_COMPONENT(GoalManagerInstaller, Engine::Installer);

class TimeManagerInstaller final : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }
    void InstallBindings(Engine::Container& container) override {
        auto& signals = container.Signals();
        signals.Declare<TimeManager::ThirtySecondTimeoutSignal>();
        signals.Declare<TimeManager::ThirtySecondTimeRestoreSignal>();
        signals.Declare<TimeManager::GoldTimeoutSignal>();
        signals.Declare<TimeManager::GoldTimeRestoreSignal>();
        signals.Declare<TimeManager::TimeoutSignal>();
        signals.Declare<TimeManager::BronzeTimeRestoreSignal>();
        signals.Declare<TimeManager::TimeManagerInitializedSignal>();
        container.BindValue(_settings);
        container.Bind<TimeManager::TimeManager>().As<Level::ILevelTime>();
    }

private:
    TimeManager::TimeRestoreSettings _settings;
};
BRENNVALE_COMPONENT(TimeManagerInstaller, Engine::Installer);

class TotemManagerInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<Level::TotemEffectStartedSignal>();
        container.Signals().Declare<Level::HammerBonusApplied>();
        container.Signals().Declare<Level::PostHammerBonusApplied>();
        container.Bind<TotemManager::TotemManager>();
    }
};
BRENNVALE_COMPONENT(TotemManagerInstaller, Engine::Installer);

class InputManagerInstaller final : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }
    void InstallBindings(Engine::Container& container) override {
        auto& signals = container.Signals();
        signals.Declare<Level::InputPreDownSignal>();
        signals.Declare<Level::InputDownSignal>();
        signals.Declare<Level::InputUpSignal>();
        signals.Declare<Level::InputPreUpSignal>();
        signals.Declare<Level::InputOverSignal>();
        signals.Declare<Level::InputOutSignal>();
        signals.Declare<Level::InputPreMovedSignal>();
        signals.Declare<Level::InputMovedSignal>();
        signals.Declare<Level::InputToggleSignal>();
        signals.Declare<Level::InputFilterSignal>();
        signals.Declare<Level::InputDelaySignal>();
        signals.Declare<Level::InputUIBlockedSignal>();
        signals.Declare<Level::InputUIUnblockedSignal>();
        container.BindValue(_settings);
        container.Bind<InputManager::TouchInputManager>().As<InputManager::IInputManager, Level::IMapInput>();
    }

private:
    Level::InputManagerSettings _settings;
};
BRENNVALE_COMPONENT(InputManagerInstaller, Engine::Installer);

}  // namespace Game::Managers
