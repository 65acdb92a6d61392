#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/fields/EnumNames.h"
#include "game/persistence/abtests/IABTest.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/shared/FilePrefetcher.h"
#include "game/shared/GameVersion.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::ABTestManager {

enum class ABTests : int {
    LevelsGroup = 0,
    ReturnHome = 1,
    Economy = 2,
    Hints = 3,
    NewEconomy = 4,
    AdNetwork = 5,
    AdTypes = 6,
    InterstitialTypes = 7,
    SuperAdChest = 8,
};

// A developer has switched a test, or it is another player; whoever depends on tests looks again.
struct ABTestSettingsChangedSignal {};

// The tests that a new player may be put into.
struct CurrentTests {
    std::vector<std::shared_ptr<IABTest>> tests;
    std::vector<std::shared_ptr<IABCTest>> abcTests;
};

// Puts each new player into one option of every test and keeps that for good in the save. The choice follows
// from the device's identifier, so it would be the same again. The pack server may publish the shares of the
// options in "ab.json". The constructor does it all: who is injected with the manager finds the tests
// applied.
class ABTestManager final {
public:
    ABTestManager(SaveManager::ISaveManager& saveManager, const VersionManager::GameVersion& gameVersion,
                  Engine::SignalBus& signalBus, const CurrentTests& currentTests,
                  Engine::Container& container, Systems::LogSystem& logSystem,
                  const Systems::FilePrefetcher& prefetcher,
                  Engine::Named<std::string, "DeviceIdentifier"> deviceIdentifier);

    // Null if the player is in no such test.
    IABTest* GetRunningTest(std::string_view testId) const;
    IABCTest* GetRunningAbcTest(std::string_view testId) const;
    const std::vector<std::shared_ptr<IABTest>>& GetRunningTests() const { return *_runningTests; }
    const std::vector<std::shared_ptr<IABCTest>>& GetRunningABCTests() const { return *_runningAbcTests; }

    // For developers.
    void ToggleTest(std::string_view testId);
    void ToggleTest(std::string_view testId, bool flag);
    void ToggleTest(ABTests testId) { ToggleTest(Engine::EnumToText(testId)); }
    void ToggleTest(ABTests testId, bool flag) { ToggleTest(Engine::EnumToText(testId), flag); }
    void ToggleABCTest(std::string_view testId);

    // Tells the option of each running test, by a key for the analytics.
    void InitUserProperties(
        const std::function<void(const std::string& key, const std::string& value)>& setProperty) const;
    // The options for the subject of a support mail, in brackets.
    std::string GetSupportUrlVersionString() const;

private:
    void Run();
    void OnProfileReplaced();
    bool GetSetDistribution(int distributionId, int percent) const;
    int GetABCDistribution(int distributionId) const;
    std::int64_t BucketOf(int distributionId) const;
    void RunTest(const std::shared_ptr<IABTest>& test, int percent);
    void RunABCTest(const std::shared_ptr<IABCTest>& test);
    void Save();
    void AnnounceChange();

    SaveManager::ISaveManager& _saveManager;
    const VersionManager::GameVersion& _gameVersion;
    Engine::SignalBus& _signalBus;
    CurrentTests _currentTests;
    Engine::Container& _container;
    Systems::LogSystem& _logSystem;
    std::int64_t _deviceValue;
    // The text of "ab.json", or nothing.
    std::string _config;
    std::shared_ptr<std::vector<std::shared_ptr<IABTest>>> _runningTests;
    std::shared_ptr<std::vector<std::shared_ptr<IABCTest>>> _runningAbcTests;
};

}  // namespace Game::Managers::ABTestManager
