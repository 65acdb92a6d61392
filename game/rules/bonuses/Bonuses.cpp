/*
 * Moves a bonus between armed and not armed on three signals: start arms it, stop disarms it as
 * used, and cancel disarms it unused. Every bonus receives the signals of all types and ignores
 * those of another.
 */
#include "game/rules/bonuses/Bonuses.h"

#include <fmt/format.h>

#include "engine/fields/EnumNames.h"
#include "engine/signals/SignalBus.h"
#include "game/level/BonusSignals.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::BonusManager {

Bonus::Bonus(Engine::SignalBus& signalBus, std::shared_ptr<BonusPlayerSettings> settings,
             const BonusBalanceSettings& balanceSettings)
    : _settings(std::move(settings)), _balanceSettings(balanceSettings) {
    // Tied to the bonus's own lifetime, because BonusManager replaces its bonuses at each load.
    signalBus.Subscribe<StartBonusSignal>(_lifetime, [this](const auto& signal) { Start(signal); });
    signalBus.Subscribe<StopBonusSignal>(_lifetime, [this](const auto& signal) { Stop(signal); });
    signalBus.Subscribe<CancelBonusSignal>(_lifetime, [this](const auto& signal) { Cancel(signal); });
}

void Bonus::Start(const StartBonusSignal& signal) {
    if (signal.BonusType != _settings->Type) return;
    _settings->State = BonusState::Start;
    Systems::LogSystem::Trace(fmt::format("Bonus {} start", GetBonusIcon()));
}

void Bonus::Stop(const StopBonusSignal& signal) {
    // The state is already Stop when OnUsed runs, so the save made while spending a hammer records
    // it as not armed.
    if (Disarm(signal.BonusType)) OnUsed();
}

void Bonus::Cancel(const CancelBonusSignal& signal) {
    Disarm(signal.BonusType);
}

// True only for the step from armed to not armed, so a second stop in a row spends no second
// charge.
bool Bonus::Disarm(BonusType type) {
    if (type != _settings->Type || !IsArmed()) return false;
    _settings->State = BonusState::Stop;
    Systems::LogSystem::Trace(fmt::format("Bonus {} stop", GetBonusIcon()));
    return true;
}

std::string Bonus::GetBonusIcon() const {
    return std::string(Engine::EnumToText(_settings->Type));
}

HammerBonus::HammerBonus(Engine::SignalBus& signalBus, std::shared_ptr<BonusPlayerSettings> settings,
                         const BonusBalanceSettings& balanceSettings, std::function<void()> spend)
    : Bonus(signalBus, std::move(settings), balanceSettings), _spend(std::move(spend)) {
    // The game may have ended while it was armed.
    Settings().State = BonusState::Stop;
}

}  // namespace Game::Managers::BonusManager
