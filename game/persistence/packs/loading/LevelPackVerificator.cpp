/*
 * Fetches one checksum list for each pack in a routine and compares the packs' own checksums with
 * them. The routine goes over the packs in rounds, skips those already known and pauses longer
 * after each incomplete round. ReadList fetches a list, AddEntries puts its entries into the one
 * dictionary, and the checks look names up there. Until a pack's number is in _known, its full
 * check answers Awaited.
 */
#include "game/persistence/packs/loading/LevelPackVerificator.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <charconv>
#include <optional>

#include "engine/time/Clock.h"
#include "game/persistence/packs/LevelPack.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/persistence/packs/loading/GrowingPause.h"
#include "game/persistence/packs/loading/PackFiles.h"
#include "game/shared/GameVersion.h"
#include "game/shared/INetworkManager.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::PackManager {
namespace {

// The pauses between rounds run 10, 20, 40, 80, 160, 320 and then 600 seconds each.
constexpr double secondsAfterFailure = 10;
constexpr double longestPause = 600;
constexpr double longestRequest = 10;
constexpr std::int64_t smallFile = 1 << 20;
// Several times what a pack takes.
constexpr std::int64_t largestFile = 32 << 20;

// A server that says there is no such list will say so again; any other failure may pass.
bool IsMissing(const Engine::HttpResult& answer) {
    // A 404 settles the list at once, while a 503 by itself leaves it for a later round.
    return answer.status >= 400 && answer.status < 500;
}

}  // namespace

LevelPackVerificator::LevelPackVerificator(Engine::RoutineRunner& runner, Engine::HttpClient& http,
                                           const NetworkManager::INetworkManager& networkManager,
                                           Engine::Named<int, "CountPack"> countPack, const UrlSettings& urls,
                                           const VersionManager::GameVersion& version,
                                           Engine::SignalBus& signalBus, const Systems::LogSystem& logSystem,
                                           const Engine::Clock& clock)
    : _runner(runner),
      _http(http),
      _networkManager(networkManager),
      _countPack(*countPack),
      _url(urls.UrlPackServer),
      _version(version),
      _signalBus(signalBus),
      _logSystem(logSystem),
      _clock(clock) {}

void LevelPackVerificator::Initialize() {
    StartReading();
    _signalBus.Subscribe<Signals::LevelGroupChangedSignal>(this, &LevelPackVerificator::StartReading);
}

void LevelPackVerificator::Dispose() {
    _verificator.Stop();
}

void LevelPackVerificator::StartReading() {
    // The earlier run ends first, so that two routines never fill the same dictionary.
    _verificator.Stop();
    _verificator = _runner.Start(LoadingVerificator(), _lifetime.GetToken());
}

Engine::Routine LevelPackVerificator::LoadingVerificator() {
    _logSystem.LogTrace("Start verification data");
    // Both are emptied together: a number left in _known without its entries would make the pack
    // look Unpublished instead of Awaited.
    _dictionary.clear();
    _known.clear();
    GrowingPause pause(secondsAfterFailure, longestPause);
    while (true) {
        // One list that cannot be read must not keep back the others.
        for (int number = 1; number <= _countPack; ++number) {
            if (!IsKnown(number)) co_await ReadList(number);
        }
        // Tested before the pause, so a first round that gets every list ends without waiting.
        if (static_cast<int>(_known.size()) == _countPack) break;
        co_await Pause(pause.Next());
    }
    _logSystem.LogTrace("Loaded verification data");
}

Engine::Routine LevelPackVerificator::Pause(double seconds) {
    // Reset here, so only a Hurry that comes during the pause cuts it short.
    _isHurried = false;
    const double end = _clock.RealTime() + seconds;
    co_await Engine::Until([this, end] { return _isHurried || _clock.RealTime() >= end; });
}

Engine::Routine LevelPackVerificator::ReadList(int number) {
    const std::string address = PackAddress(_url, _version.Version, number) + checksumEnding;
    _logSystem.LogTrace("Load checksum data: " + address);
    // This wait has no limit; the request's own limit of 10 seconds starts only after it.
    co_await Engine::Until([this] { return _networkManager.IsNetworkAviability(); });
    // The request ends with the routine.
    Engine::Lifetime life;
    std::optional<Engine::HttpResult> answer;
    // The callback writes to a local variable by reference. That holds because the routine waits
    // below for the answer, and the token ends the request if the routine is stopped earlier.
    _http.Get(
        address, life.GetToken(), [&](const auto& result) { answer = result; }, longestRequest);
    co_await Engine::Until([&] { return answer.has_value(); });
    // The entries go in first, because the next test looks for the pack's name among them.
    if (answer->IsSuccess()) AddEntries(answer->body);
    // What does not name the pack is no list, but perhaps the login page of a public network.
    if (!IsMissing(*answer) && !_dictionary.contains(PackName(number))) co_return;
    // Known before the signal goes out, so that a listener who checks the pack at once no longer
    // gets Awaited.
    _known.insert(number);
    _signalBus.Fire(Signals::VerificationDataLoadedSignal{number});
}

// "NAME:CHECKSUM" or "NAME:CHECKSUM:SIZE", separated by semicolons or line ends; the digits in either case.
void LevelPackVerificator::AddEntries(std::string_view text) {
    while (!text.empty()) {
        // From "A:ab1:5;B:c2" the first entry is "A:ab1:5". Its 7 characters and the separator are
        // cut off, which leaves "B:c2".
        const std::string_view entry = text.substr(0, text.find_first_of(";\r\n"));
        // The last entry may have no separator after it; the minimum keeps the cut within the
        // text.
        text.remove_prefix(std::min(entry.size() + 1, text.size()));
        const auto colon = entry.find(':');
        // Also skips the empty entry between the two characters of a "\r\n" line end.
        if (colon == entry.npos) continue;
        std::string checksum(entry.substr(colon + 1));
        std::int64_t size = 0;
        // For "ab1:5" the size 5 is read before the text is cut to "ab1". Digits that are missing
        // or too many leave the size at 0.
        if (const auto end = checksum.find(':'); end != checksum.npos) {
            std::from_chars(checksum.data() + end + 1, checksum.data() + checksum.size(), size);
            checksum.resize(end);
        }
        // Compare matches exactly, so the published digits are brought to upper case once, here.
        std::transform(checksum.begin(), checksum.end(), checksum.begin(),
                       [](unsigned char c) { return static_cast<char>(std::toupper(c)); });
        // A later entry of the same name replaces the earlier one.
        _dictionary.insert_or_assign(std::string(entry.substr(0, colon)),
                                     Published{std::move(checksum), size});
    }
}

std::int64_t LevelPackVerificator::MostBytes(const std::string& name) const {
    const auto published = _dictionary.find(name);
    const bool isKnown = published != _dictionary.end() && published->second.size > 0;
    // A published size of 5 MB allows 11 MB, and an unknown size allows 32. The size is capped
    // before it is doubled, so even a published 100 MB allows no more than 65.
    return isKnown ? 2 * std::min(published->second.size, largestFile) + smallFile : largestFile;
}

LevelPackVerificator::EChecksum LevelPackVerificator::Compare(const std::string& name,
                                                              const std::string& checksum) const {
    const auto published = _dictionary.find(name);
    if (published == _dictionary.end()) return EChecksum::Unpublished;
    return published->second.checksum == checksum ? EChecksum::Same : EChecksum::Other;
}

LevelPackVerificator::EChecksum LevelPackVerificator::CheckLevelPackChecksum(const LevelPack& pack) const {
    if (pack.Number() == 1) return EChecksum::Same;
    // Without this test a list that has not arrived would pass for Unpublished.
    if (!IsKnown(pack.Number())) return EChecksum::Awaited;
    const std::string name = PackName(pack.Number());
    const auto scenes = Compare(name, pack.Setting()->MainCheckSum);
    const auto settings = Compare(name + settingsEnding, pack.Setting()->SettingsCheckSum);
    // One wrong file decides, even if the other is unpublished. Same needs both files to match;
    // one match and one missing entry give Unpublished.
    if (scenes == EChecksum::Other || settings == EChecksum::Other) return EChecksum::Other;
    return scenes == EChecksum::Same ? settings : scenes;
}

// Does not ask whether the list is known: without an entry the answer is false, which means only
// that nothing speaks against the file.
bool LevelPackVerificator::IsDamagedBundle(const LevelPack& pack) const {
    return pack.Number() != 1 &&
           Compare(PackName(pack.Number()), pack.Setting()->MainCheckSum) == EChecksum::Other;
}

bool LevelPackVerificator::IsDamagedSettings(const LevelPack& pack) const {
    return pack.Number() != 1 && Compare(PackName(pack.Number()) + settingsEnding,
                                         pack.Setting()->SettingsCheckSum) == EChecksum::Other;
}

bool LevelPackVerificator::CheckLevelPackVersion(const LevelPack& pack) const {
    // Pack 1 passes whatever its version; the others need exactly the game's own.
    return pack.Number() == 1 || pack.Setting()->Version == _version.Version;
}

}  // namespace Game::Managers::PackManager
