/*
 * Wires the game rules into containers. An installer declares the signals of its area on the
 * container's bus, hands over the settings it holds as bound values, and binds the classes that do
 * the work. Where signals are declared, that comes before the binding. Settings are members that
 * Fields offers to a visitor, so they have to be filled before InstallBindings runs, above all in
 * the goal installer, which branches on one of them. The installers fall into three groups: for
 * the whole run, for the menu and for a level.
 */
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/core/flow/AsyncManager.h"
#include "game/level/BonusSignals.h"
#include "game/level/LevelTimeSignals.h"
#include "game/rules/bonuses/BonusAviabilityHandler.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/rules/boosters/BoosterHandler.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/rules/boosters/BoosterPromoHandler.h"
#include "game/rules/boosters/BoosterSceneHandler.h"
#include "game/rules/goals/GoalAudioHandler.h"
#include "game/rules/goals/GoalHighlightHandler.h"
#include "game/rules/goals/GoalManager.h"
#include "game/rules/input/EmptyInputHandler.h"
#include "game/rules/input/SwipeInputManager.h"
#include "game/rules/input/TouchInputManager.h"
#include "game/rules/timer/IncreaseLevelTimeHandler.h"
#include "game/rules/timer/TimeManager.h"
#include "game/rules/timer/TimeSignals.h"
#include "game/rules/timer/TimeoutHandler.h"
#include "game/rules/totems/TotemManager.h"
#include "game/rules/victory/AllGoalsCompletedHandler.h"
#include "game/rules/victory/LevelCompletedManager.h"
#include "game/shared/AnalyticsSignals.h"
#include "game/shared/CountChangedSignals.h"
#include "game/shared/helpers/TestDetector.h"

namespace Game::Managers {

// ---- For the whole run

class LevelCompletedInstaller final : public Engine::Installer {
    // Private, as in the other installers without a public section. It can still be called through
    // Engine::Installer, because access is checked against the type used for the call.
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<Systems::AnalyticsSystem::AnalyticsLevelProgressSignal>();
        container.Bind<LevelCompletedManager::LevelCompletedManager>();
    }
};
BRENNVALE_COMPONENT(LevelCompletedInstaller, Engine::Installer);

class BonusManagerInstaller final : public Engine::Installer {
    // The settings name their own fields, so this installer shows SettingsA, SettingsB and
    // SettingsC. Renaming one in BonusSettings::Fields renames it for the installer's data as
    // well.
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }
    void InstallBindings(Engine::Container& container) override {
        auto& signals = container.Signals();
        signals.Declare<BonusManager::BonusCountChangedSignal>();
        signals.Declare<BonusManager::BonusAcquireSignal>();
        signals.Declare<BonusManager::BonusSpentSignal>();
        signals.Declare<BonusManager::StartBonusSignal>();
        signals.Declare<BonusManager::StopBonusSignal>();
        // Fired from two sides: by BonusManager when the menu, a defeat or a victory is entered,
        // and by BonusAviabilityHandler when no target takes the hammer. It disarms without
        // spending a charge.
        signals.Declare<BonusManager::CancelBonusSignal>();
        signals.Declare<BonusManager::UpdateBonusSignal>();
        signals.Declare<Level::HammerBonusApplied>();
        signals.Declare<Level::PostHammerBonusApplied>();
        // BonusManager keeps a reference to its settings and reads the lists again at each load,
        // so the bound value must live as long as the manager.
        container.BindValue(_settings);
        // The interface covers GetBonus. The methods that change counts override nothing, so
        // whoever sells or gives a bonus needs the concrete class.
        container.Bind<BonusManager::BonusManager>().As<Level::IBonusManager>();
    }

    // Each list that a player's group can select needs an entry for the hammer and one for the
    // undo. BonusManager throws std::logic_error while loading if either is absent.
    BonusManager::BonusSettings _settings;
};
BRENNVALE_COMPONENT(BonusManagerInstaller, Engine::Installer);

// Holds the part of boosters that lasts for the whole run. What needs the level's scene is bound
// by BoosterSceneHandlerInstaller.
class BoosterManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }
    void InstallBindings(Engine::Container& container) override {
        auto& signals = container.Signals();
        signals.Declare<BoosterManager::BoosterCountChangedSignal>();
        signals.Declare<BoosterManager::BoosterAcquireSignal>();
        signals.Declare<BoosterManager::BoosterSpentSignal>();
        signals.Declare<BoosterManager::BoosterAppliedSignal>();
        signals.Declare<BoosterManager::BoosterPromoAppliedSignal>();
        // Carries a reference to the list of boosters, not a copy, so a handler may use it only
        // while the sender's list exists.
        signals.Declare<BoosterManager::BoostersStartAppliedSignal>();
        signals.Declare<BoosterManager::BoostersStopAppliedSignal>();
        signals.Declare<BoosterManager::PromoBoosterUpdatedSignal>();
        container.BindValue(_settings);
        container.Bind<BoosterManager::BoosterManager>();
        container.Bind<BoosterManager::BoosterHandler>();
        container.Bind<BoosterManager::BoosterPromoHandler>();
    }

    BoosterManager::BoosterSettings _settings;
};
BRENNVALE_COMPONENT(BoosterManagerInstaller, Engine::Installer);

// ---- For the menu

class SwipeInputManagerInstaller final : public Engine::Installer {
    // The swipe settings list their own fields, so a new one is added there and not here.
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<InputManager::InputSwipeSignal>();
        container.BindValue(_settings);
        container.Bind<InputManager::SwipeInputManager>();
    }

    InputManager::SwipeSettings _settings;
};
BRENNVALE_COMPONENT(SwipeInputManagerInstaller, Engine::Installer);

// ---- For a level

class BoosterSceneHandlerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }
    // Declares no signals. The BoostersStartAppliedSignal that the scene handler takes is declared
    // by BoosterManagerInstaller, so this installer depends on that one.
    void InstallBindings(Engine::Container& container) override {
        container.BindValue(_settings);
        container.Bind<BoosterManager::BoosterVisuals>();
        container.Bind<BoosterManager::BoosterSceneHandler>();
    }

    BoosterManager::BoosterSceneSettings _settings;
};
BRENNVALE_COMPONENT(BoosterSceneHandlerInstaller, Engine::Installer);

class BonusSceneInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        // Fired by BonusAviabilityHandler when the hammer becomes usable or stops being so. The
        // handler also subscribes to bonus signals that BonusManagerInstaller declares.
        container.Signals().Declare<BonusManager::UIBonusDisplaySlotUpdateSignal>();
        container.Bind<BonusManager::BonusAviabilityHandler>();
    }
};
BRENNVALE_COMPONENT(BonusSceneInstaller, Engine::Installer);

// Needs neither signals nor settings, so it can be added to a context by itself.
class EmptyInputInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        container.Bind<InputManager::EmptyInputHandler>();
    }
};
BRENNVALE_COMPONENT(EmptyInputInstaller, Engine::Installer);

// Serves both the menu and a level, and MenuSceneContext decides which. When it is set, the goal
// signals, the goal settings and GoalManager are all there is. When it is clear, BindLevel adds
// the sounds, highlights, effects, rewards and the handler for completed goals.
class GoalManagerInstaller final : public Engine::Installer {
public:
    // Shows one flat list of fields that is spread over three settings objects. Each call of the
    // visitor returns something that can be called again, which allows the chain.
    void Fields(Engine::FieldVisitor& visit) override {
        visit("MenuSceneContext", _settings.MenuSceneContext)(
            "GoalsHighlightTime", _highlight.GoalsHighlightTime)("WinEffect", _win.WinEffect);
    }
    // Goal tags are checked only for a level. A context marked as the menu's adds nothing to the
    // report.
    void CheckContent(Engine::ContentReport& report) const override {
        if (!_settings.MenuSceneContext) GoalManager::CheckGoalTags(*GetObject().GetScene(), report);
    }
    // The signals are declared in both cases, so code shared by the menu and a level can subscribe
    // without knowing where it runs.
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<Level::GoalEventSignal>();
        container.Signals().Declare<Level::GoalCompleteSignal>();
        container.Signals().Declare<Level::GoalProgressUpdated>();
        container.Signals().Declare<Level::GoalCreatedSignal>();
        container.Signals().Declare<Level::AllGoalsCompletedSignal>();
        container.Signals().Declare<Level::GoalTargetReopenedSignal>();
        container.BindValue(_settings);
        container.Bind<GoalManager::GoalManager>();
        // Reads the flag once, at install time. Changing it later binds and removes nothing.
        if (!_settings.MenuSceneContext) BindLevel(container);
    }

private:
    // Binds the two remaining settings before the classes of the level. Called only when
    // MenuSceneContext is false.
    void BindLevel(Engine::Container& container) {
        container.BindValue(_highlight);
        container.BindValue(_win);
        container.Bind<GoalManager::GoalAudioHandler>();
        container.Bind<GoalManager::GoalHighlightHandler>();
        container.Bind<GoalManager::WinEffects>();
        container.Bind<GoalManager::WinRewards>();
        container.Bind<GoalManager::AllGoalsCompletedHandler>();
    }

    GoalManager::GoalSettings _settings;
    // Fields fills this and _win for the menu as well, but they reach the container only through
    // BindLevel.
    GoalManager::GoalHighlightSettings _highlight;
    GoalManager::WinSettings _win;
};
BRENNVALE_COMPONENT(GoalManagerInstaller, Engine::Installer);

class TimeManagerInstaller final : public Engine::Installer {
public:
    // Two settings objects share one list of fields: the first names its own, the second has its
    // field named here. A new field in either must not reuse a name of the other.
    void Fields(Engine::FieldVisitor& visit) override {
        _settings.Fields(visit);
        visit("TimeIncreaseEffect", _increase.TimeIncreaseEffect);
    }
    void InstallBindings(Engine::Container& container) override {
        auto& signals = container.Signals();
        signals.Declare<Level::ExtraTimeOfferSignal>();
        signals.Declare<Level::IncreaseLevelTimeSignal>();
        signals.Declare<TimeManager::ThirtySecondTimeoutSignal>();
        signals.Declare<TimeManager::ThirtySecondTimeRestoreSignal>();
        signals.Declare<TimeManager::GoldTimeoutSignal>();
        signals.Declare<TimeManager::GoldTimeRestoreSignal>();
        signals.Declare<TimeManager::TimeoutSignal>();
        signals.Declare<TimeManager::BronzeTimeRestoreSignal>();
        signals.Declare<TimeManager::TimeManagerInitializedSignal>();
        container.BindValue(_settings);
        // Code of the level can ask for ILevelTime and need not know the class that keeps the
        // time.
        container.Bind<TimeManager::TimeManager>().As<Level::ILevelTime>();
        container.Bind<TimeManager::TimeoutHandler>();
        container.BindValue(_increase);
        container.Bind<TimeManager::IncreaseLevelTimeHandler>();
    }

private:
    TimeManager::TimeRestoreSettings _settings;
    TimeManager::IncreaseLevelTimeSettings _increase;
};
BRENNVALE_COMPONENT(TimeManagerInstaller, Engine::Installer);

class TotemManagerInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        // Declared next to the only class bound here, so a context without this installer has
        // neither.
        container.Signals().Declare<Level::TotemEffectStartedSignal>();
        container.Bind<TotemManager::TotemManager>();
    }
};
BRENNVALE_COMPONENT(TotemManagerInstaller, Engine::Installer);

// Splits what every scene needs from what only a played one does: signals and settings are set up
// first, and the touch manager is bound last, if at all.
class InputManagerInstaller final : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }
    void InstallBindings(Engine::Container& container) override {
        // Declared ahead of the test mode check, so listeners of input can subscribe in a test
        // scene too.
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
        // A scene made for checks has a finger of its own.
        if (TestDetector::CheckTestMode(container.Resolve<Engine::World>())) return;
        // One class stands behind both interfaces. The return above leaves both unbound, so a
        // scene in test mode has to supply them itself.
        container.Bind<InputManager::TouchInputManager>().As<InputManager::IInputManager, Level::IMapInput>();
    }

private:
    Level::InputManagerSettings _settings;
};
BRENNVALE_COMPONENT(InputManagerInstaller, Engine::Installer);

}  // namespace Game::Managers
