#pragma once

#include <vector>

#include "game/persistence/abtests/IABTest.h"

namespace Game::Managers::ABTestManager {

// A test that others ask about by its id.
struct ABTestGeneric : IABTest {
    int Chance = 50;
    std::string DisabledOption = "DISABLED";
    // Which of the ten ways to divide the players.
    int DistributionId = 0;
    bool Enabled = false;
    std::string EnabledOption = "ENABLED";
    // The name of the test, as "SuperAdChest".
    std::string Id;

    std::string GetId() const final;
    std::string GetOptionValue() const final { return Enabled ? EnabledOption : DisabledOption; }
    int GetDistributionId() const final { return DistributionId; }
    bool CompareId(std::string_view otherId) const final;
    bool IsEnabled() const final { return Enabled; }
    void Toggle(bool flag, Engine::Container& container) override;
    int GetChance() const final { return Chance; }
    std::string GetEnabledValue() const final { return EnabledOption; }
    std::string GetDisabledValue() const final { return DisabledOption; }
};

// Puts the player into cohort B when it is on, else into A.
struct ABTestEconomy final : ABTestGeneric {
    void Toggle(bool flag, Engine::Container& container) override;
};

// As ABTestEconomy, but tells nobody.
struct ABTestLevelGroup final : ABTestGeneric {
    void Toggle(bool flag, Engine::Container& container) override;
};

// Lets workers carry everything home.
struct ABTestReturnHome final : ABTestGeneric {
    void Toggle(bool flag, Engine::Container& container) override;
};

// A test with three options that others ask about by its id.
struct ABCTestGeneric : IABCTest {
    std::vector<std::string> Options{"A", "B", "C"};
    int SelectedOption = 0;
    int DistributionId = 0;
    std::string Id;

    std::string GetId() const final;
    std::string GetOptionValue() const final;
    int GetDistributionId() const final { return DistributionId; }
    bool CompareId(std::string_view otherId) const final;
    void Toggle(int flag, Engine::Container& container) override;
    int GetValue() const final { return SelectedOption; }
};

// The option is the player's cohort.
struct ABCTestEconomy final : ABCTestGeneric {
    void Toggle(int flag, Engine::Container& container) override;
};

}  // namespace Game::Managers::ABTestManager
