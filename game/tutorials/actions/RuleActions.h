#pragma once

#include <string>

#include "engine/Forward.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/level/BonusSignals.h"
#include "game/rules/Forward.h"
#include "game/tutorials/graph/GraphAction.h"

namespace Game::Level {
class ITaskCancelControl;
class ITaskPredictionProvider;
}  // namespace Game::Level
namespace Game::UI {
class CooldownBarManager;
}

// What a graph changes about the level while it explains something. Nothing is restored by itself: who
// switches something off switches it on again in a later state. All finish at once.
namespace Game::FSMCustom {

class ToggleAction : public GraphAction {
public:
    void Fields(Engine::FieldVisitor& visit) override { visit("Toggle", _toggle); }

protected:
    void OnTick() final;
    virtual void Apply(bool toggle) = 0;

private:
    bool _toggle = false;
};

// Whether orders can be taken back.
class CancelToggle final : public ToggleAction {
public:
    void Construct(Level::ITaskCancelControl& cancelControl) { _cancelControl = &cancelControl; }

private:
    void Apply(bool toggle) override;
    Level::ITaskCancelControl* _cancelControl = nullptr;
};

// True: nothing on the map can be touched.
class InputBlockToggle final : public ToggleAction {
public:
    void Construct(const Engine::SignalBus& signalBus) { _signalBus = &signalBus; }

private:
    void Apply(bool toggle) override;
    const Engine::SignalBus* _signalBus = nullptr;
};

// Whether orders may count on what will be there soon.
class InputToggle final : public ToggleAction {
public:
    void Construct(Level::ITaskPredictionProvider& prediction) { _prediction = &prediction; }

private:
    void Apply(bool toggle) override;
    Level::ITaskPredictionProvider* _prediction = nullptr;
};

class ToggleUIElements final : public ToggleAction {
public:
    void Construct(UI::CooldownBarManager& cooldownBars) { _cooldownBars = &cooldownBars; }
    void Fields(Engine::FieldVisitor& visit) override {
        visit("ToggleCooldownBars", _areCooldownBarsVisible);
    }

private:
    void Apply(bool) override;
    UI::CooldownBarManager* _cooldownBars = nullptr;
    bool _areCooldownBarsVisible = false;
};

// True: orders wait for nothing, and cannot be taken back nor hammered unless the graph allows it. False: all
// as usual.
class TutorialModeToggle final : public ToggleAction {
public:
    void Construct(Level::ITaskPredictionProvider& prediction, Level::ITaskCancelControl& cancelControl,
                   const Managers::LevelSettingsManager::PlayedLevel& level,
                   const Managers::BonusManager::BonusManager& bonusManager,
                   const Engine::SignalBus& signalBus);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void Apply(bool toggle) override;
    bool IsHammerUnlocked() const;

    Level::ITaskPredictionProvider* _prediction = nullptr;
    Level::ITaskCancelControl* _cancelControl = nullptr;
    const Managers::LevelSettingsManager::PlayedLevel* _level = nullptr;
    const Managers::BonusManager::BonusManager* _bonusManager = nullptr;
    const Engine::SignalBus* _signalBus = nullptr;
    bool _allowCancel = false;
    bool _allowBonuses = false;
};

// Gives bonuses until the player has so many.
class BonusCountChange final : public GraphAction {
public:
    void Construct(Managers::BonusManager::BonusManager& bonusManager,
                   Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics);
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void OnEnter() override;

private:
    Managers::BonusManager::BonusManager* _bonusManager = nullptr;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics = nullptr;
    Managers::BonusManager::BonusType _bonusType = Managers::BonusManager::BonusType::MultifunctionalHammer;
    int _count = 0;
};

// Reports how far the player got.
class SendTutorialAnalyticsEvent final : public GraphAction {
public:
    enum class eEventType : int { TutorialStart = 0, TutorialStep = 1, TutorialFinished = 2 };

    void Construct(Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics,
                   const Managers::LevelSettingsManager::PlayedLevel& level);
    void Fields(Engine::FieldVisitor& visit) override;
    // "level_4_bonus" for the fourth level and the id "level_2_bonus": only the second piece of an id counts.
    static std::string TutorialType(int level, std::string id);

protected:
    void OnTick() override;

private:
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics = nullptr;
    const Managers::LevelSettingsManager::PlayedLevel* _level = nullptr;
    eEventType _eventType = eEventType::TutorialStart;
    int _stepIndex = 0;
    std::string _tutorialId;
};

}  // namespace Game::FSMCustom
