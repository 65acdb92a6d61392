#pragma once

#include <string>
#include <string_view>

#include "engine/container/Container.h"

namespace Game::Managers::ABTestManager {

// A test that is either on or off for a player. The player's own copy is kept in the save, with its options
// and the side that was chosen.
class IABTest {
public:
    virtual ~IABTest() = default;

    // The public id, as "super_ad_chest".
    virtual std::string GetId() const = 0;
    virtual std::string GetOptionValue() const = 0;
    virtual int GetDistributionId() const = 0;
    // Understands the public id and the name of the test.
    virtual bool CompareId(std::string_view otherId) const = 0;
    virtual bool IsEnabled() const = 0;
    // Chooses a side and makes the game follow it.
    virtual void Toggle(bool flag, Engine::Container& container) = 0;
    // Percent of players for whom the test is on if the server says nothing.
    virtual int GetChance() const = 0;
    virtual std::string GetEnabledValue() const = 0;
    virtual std::string GetDisabledValue() const = 0;
};

// A test with three options.
class IABCTest {
public:
    virtual ~IABCTest() = default;

    virtual std::string GetId() const = 0;
    virtual std::string GetOptionValue() const = 0;
    virtual int GetDistributionId() const = 0;
    virtual bool CompareId(std::string_view otherId) const = 0;
    // Chooses the option 0, 1 or 2 and makes the game follow it.
    virtual void Toggle(int flag, Engine::Container& container) = 0;
    virtual int GetValue() const = 0;
};

}  // namespace Game::Managers::ABTestManager
