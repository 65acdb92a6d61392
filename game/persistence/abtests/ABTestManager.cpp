/*
 * Assigns players to test options and keeps the running tests in the active save. The constructor
 * turns the device identifier into a number, takes the prefetched shares if there are any, and
 * calls Run, which picks up the saved tests and starts the absent ones for a player still at level
 * 0. Each start goes from the device number through a bucket to an option, which the test itself
 * applies. When the profile is replaced, Run is repeated on the new storage before listeners hear
 * of it.
 */
#include "game/persistence/abtests/ABTestManager.h"

#include <algorithm>
#include <array>
#include <random>
#include <stdexcept>

#include "engine/data/Identifier.h"
#include "game/persistence/remote/JsonReading.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"

namespace Game::Managers::ABTestManager {
namespace {

using namespace RemoteDocuments;

constexpr std::string_view configId = "ab.json";

// Adds up (code - 46) * (code - 48) over the characters, so their order does not matter. For "12"
// the codes are 49 and 50, which gives 3 * 1 + 4 * 2 = 11. The sum is unsigned so that overflow
// wraps in a defined way.
std::int32_t Digest(std::string_view identifier) {
    std::uint32_t sum = 0;
    for (char letter : identifier) {
        auto code = static_cast<std::uint32_t>(static_cast<unsigned char>(letter));
        sum += (code - 46) * (code - 48);
    }
    return static_cast<std::int32_t>(sum);
}

// Every installation has to fall somewhere, also one without a usable identifier.
std::int64_t GetDeviceValue(const std::string& identifier) {
    // Zero stands for unusable: the identifier is empty or its digest is zero, as for "00". A
    // fresh identifier is tried next, and the random number last, which cannot be zero.
    if (auto value = identifier.empty() ? 0 : Digest(identifier)) return value;
    if (auto value = Digest(Engine::NewGuid())) return value;
    std::random_device random;
    return std::uniform_int_distribution(1000, 9999)(random);
}

template <class Test>
Test* Find(const std::vector<std::shared_ptr<Test>>& tests, std::string_view id) {
    auto found =
        std::find_if(tests.begin(), tests.end(), [&](const auto& test) { return test->CompareId(id); });
    return found == tests.end() ? nullptr : found->get();
}

// The server names an option and the share of players that get it.
int PercentOf(const IABTest& test, const Json& config) {
    const auto& entry = Member(config, test.GetId());
    const auto& coverage = Member(entry, "coverage");
    // A null option makes the test fall back to its own chance, even if a coverage is given.
    bool hasNullOption = entry.contains("option") && entry["option"].is_null();
    if (!coverage.is_number() || hasNullOption) return test.GetChance();

    auto percent = ToInt(coverage);
    bool isForDisabled = Engine::IsSameIgnoringCase(ToText(Member(entry, "option")), test.GetDisabledValue());
    // The result is always the share of the enabled side, so a coverage of 30 for the disabled
    // option becomes 70. The lower limit of -100 keeps the subtraction from overflowing.
    return isForDisabled ? 100 - std::max(percent, -100) : percent;
}

}  // namespace

ABTestManager::ABTestManager(SaveManager::ISaveManager& saveManager,
                             const VersionManager::GameVersion& gameVersion, Engine::SignalBus& signalBus,
                             const CurrentTests& currentTests, Engine::Container& container,
                             Systems::LogSystem& logSystem, const Systems::FilePrefetcher& prefetcher,
                             Engine::Named<std::string, "DeviceIdentifier"> deviceIdentifier)
    : _saveManager(saveManager),
      _gameVersion(gameVersion),
      _signalBus(signalBus),
      _currentTests(currentTests),
      _container(container),
      _logSystem(logSystem),
      _deviceValue(GetDeviceValue(*deviceIdentifier)) {
    std::string id(configId);
    // The text has to be there before Run. It is kept because Run may parse it again for another
    // profile.
    if (prefetcher.IsPreFetched(id)) _config = prefetcher.GetPreFetched(id);
    Run();
    _signalBus.Subscribe<SaveManager::ProfileReplacedSignal>(this, &ABTestManager::OnProfileReplaced);
}

// Listeners are told after Run, so they find the tests of the new profile and not those of the old
// one.
void ABTestManager::OnProfileReplaced() {
    Run();
    _signalBus.Fire(ABTestSettingsChangedSignal{});
}

void ABTestManager::Run() {
    auto& storage = *_saveManager.GetActiveStorage();
    // The lists are shared with the storage and belong to one profile, so they are fetched anew on
    // each run.
    _runningTests = storage.GetRunningABTests();
    _runningAbcTests = storage.GetRunningABCTests();
    // New tests are handed out once per game version. The version is noted for experienced players
    // too, so they are passed over until it changes.
    if (storage.GetLatestABVersion() == _gameVersion.Version) return;
    storage.SetLatestABVersion(_gameVersion.Version);

    // Whoever has played already stays as they are.
    if (storage.GetCurrentLevel() == 0) {
        // With exceptions turned off, an empty or broken text gives a discarded value instead of
        // throwing.
        auto config = Json::parse(_config, nullptr, false);
        for (const auto& test : _currentTests.tests) {
            // A test that already runs is not drawn again, so a changed share does not move its
            // players.
            if (!GetRunningTest(test->GetId())) RunTest(test, PercentOf(*test, config));
        }
        for (const auto& test : _currentTests.abcTests) {
            if (!GetRunningAbcTest(test->GetId())) RunABCTest(test);
        }
    }
    _saveManager.Save(false);
}

IABTest* ABTestManager::GetRunningTest(std::string_view testId) const {
    return Find(*_runningTests, testId);
}

IABCTest* ABTestManager::GetRunningAbcTest(std::string_view testId) const {
    return Find(*_runningAbcTests, testId);
}

// An unknown id changes nothing and announces nothing.
void ABTestManager::ToggleTest(std::string_view testId) {
    if (auto test = GetRunningTest(testId)) ToggleTest(testId, !test->IsEnabled());
}

void ABTestManager::ToggleTest(std::string_view testId, bool flag) {
    auto test = GetRunningTest(testId);
    if (!test) return;
    test->Toggle(flag, _container);
    AnnounceChange();
}

void ABTestManager::ToggleABCTest(std::string_view testId) {
    // Steps through the options in a circle: 0, 1, 2, then (2 + 1) % 3 = 0 again.
    if (auto test = GetRunningAbcTest(testId)) test->Toggle((test->GetValue() + 1) % 3, _container);
    AnnounceChange();
}

// A key looks like "ab_test_super_ad_chest", with the chosen option as its value, such as
// "CHEST_ENABLED".
void ABTestManager::InitUserProperties(
    const std::function<void(const std::string& key, const std::string& value)>& setProperty) const {
    for (const auto& test : *_runningTests) setProperty("ab_test_" + test->GetId(), test->GetOptionValue());
    for (const auto& test : *_runningAbcTests)
        setProperty("ab_test_" + test->GetId(), test->GetOptionValue());
}

// Gives for example "(CHEST_ENABLED,ECONOMY_V1,RETURN_HOME)", or an empty text without brackets if
// there is nothing to list.
std::string ABTestManager::GetSupportUrlVersionString() const {
    std::string options;
    auto add = [&](const std::string& option) { options += (options.empty() ? "" : ",") + option; };
    for (const auto& test : *_runningTests) add(test->GetOptionValue());
    for (const auto& test : *_runningAbcTests) add(test->GetOptionValue());
    if (_saveManager.GetActiveStorage()->GetIsReturnHome()) add("RETURN_HOME");
    return options.empty() ? options : "(" + options + ")";
}

bool ABTestManager::GetSetDistribution(int distributionId, int percent) const {
    auto bucket = BucketOf(distributionId);
    // Shares of 0 and 100 are settled without comparing the bucket. Otherwise a share of 50 turns
    // the test on for bucket 20 and off for bucket 76.
    if (percent == 0 || percent == 100) return percent == 100;
    return bucket < percent;
}

int ABTestManager::GetABCDistribution(int distributionId) const {
    auto bucket = BucketOf(distributionId);
    // Of the buckets 0 to 99, the options get 34, 32 and 34.
    return bucket <= 33 ? 0 : bucket <= 65 ? 1 : 2;
}

// Spreads the players over 100 buckets, in another way for each distribution.
std::int64_t ABTestManager::BucketOf(int distributionId) const {
    constexpr std::array primeNumbers{3, 5, 7, 11, 13, 17, 19, 23, 29, 31};
    auto index = static_cast<std::size_t>(distributionId);
    // The distribution id is an index into the primes, so 0 to 9 are valid. A negative id becomes
    // a huge index and is refused as well.
    if (index >= primeNumbers.size()) throw std::logic_error("There is no such distribution of players.");
    auto prime = primeNumbers[index];
    auto value = _deviceValue % prime;
    while (value >= 1 && value <= 99) value *= prime;
    // The remainder is multiplied by the prime until it exceeds 99, then added. For device value
    // 1234, distribution 4 uses 11: remainder 2 grows to 242, and 1476 gives bucket 76.
    // Distribution 2 uses 7: remainder 2 grows to 686, and 1920 gives bucket 20. So one player
    // lands differently in each test.
    return (_deviceValue + value) % 100;
}

// The option is applied before the log line and the storage see the test, so both get the chosen
// side.
void ABTestManager::RunTest(const std::shared_ptr<IABTest>& test, int percent) {
    test->Toggle(GetSetDistribution(test->GetDistributionId(), percent), _container);
    _runningTests->push_back(test);
    _logSystem.LogInfo(fmt::format("Start AB test {} with coverage {}%, selected option: {}", test->GetId(),
                                   percent, test->GetOptionValue()));
    Save();
}

void ABTestManager::RunABCTest(const std::shared_ptr<IABCTest>& test) {
    test->Toggle(GetABCDistribution(test->GetDistributionId()), _container);
    _runningAbcTests->push_back(test);
    _logSystem.LogInfo(
        fmt::format("Start ABC test {} with selected option: {}", test->GetId(), test->GetOptionValue()));
    Save();
}

// Hands the lists to the active storage only; Run and AnnounceChange ask the save manager to save
// afterwards.
void ABTestManager::Save() {
    auto& storage = *_saveManager.GetActiveStorage();
    storage.SetRunningABTests(_runningTests);
    storage.SetRunningABCTests(_runningAbcTests);
}

// The change is stored before the signal, so a listener that reads the storage finds the new
// choice.
void ABTestManager::AnnounceChange() {
    Save();
    _saveManager.Save(false);
    _signalBus.Fire(ABTestSettingsChangedSignal{});
}

}  // namespace Game::Managers::ABTestManager
