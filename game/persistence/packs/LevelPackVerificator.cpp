/*
 * Reads the published checksums of the level packs from the server and judges packs against them.
 * A routine asks for one list after another and gathers the entries in _dictionary; at the end it
 * raises _isVerification and fires a signal. The checks use that state and the checksums LevelPack
 * recorded, so until the end CheckLevelPackChecksum refuses every pack but the first. A changed
 * level group starts the reading anew.
 */
#include "game/persistence/packs/LevelPackVerificator.h"

#include <fmt/format.h>

#include <optional>

#include "game/persistence/packs/LevelPack.h"
#include "game/persistence/packs/PackFiles.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/shared/GameVersion.h"
#include "game/shared/INetworkManager.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::PackManager {
namespace {

constexpr double secondsBetweenAttempts = 10;

// A server that says there is no such list will say so again; any other failure may pass.
bool IsMissing(const Engine::HttpResult& answer) {
    return answer.status >= 400 && answer.status < 500;
}

}  // namespace

LevelPackVerificator::LevelPackVerificator(Engine::RoutineRunner& runner, Engine::HttpClient& http,
                                           const NetworkManager::INetworkManager& networkManager,
                                           Engine::Named<int, "CountPack"> countPack, const UrlSettings& urls,
                                           const VersionManager::GameVersion& version,
                                           Engine::SignalBus& signalBus, const Systems::LogSystem& logSystem)
    : _runner(runner),
      _http(http),
      _networkManager(networkManager),
      _countPack(*countPack),
      _url(urls.UrlPackServer),
      _version(version),
      _signalBus(signalBus),
      _logSystem(logSystem) {}

void LevelPackVerificator::Initialize() {
    StartReading();
    _signalBus.Subscribe<Signals::LevelGroupChangedSignal>(this, &LevelPackVerificator::StartReading);
}

void LevelPackVerificator::Dispose() {
    _verificator.Stop();
}

// The old routine has to stop first, as both would fill the same dictionary.
void LevelPackVerificator::StartReading() {
    _verificator.Stop();
    _verificator = _runner.Start(LoadingVerificator(), _lifetime.GetToken());
}

Engine::Routine LevelPackVerificator::LoadingVerificator() {
    _logSystem.LogTrace("Start verification data");
    _dictionary.clear();
    _isVerification = false;
    // The request ends with the routine.
    Engine::Lifetime life;
    // The number moves on only when a pack is settled, so a list that keeps failing holds up those
    // after it.
    for (int number = 1; number <= _countPack;) {
        const std::string address = PackAddress(_url, _version.Version, number) + checksumEnding;
        _logSystem.LogTrace("Load checksum data: " + address);
        co_await Engine::Until([this] { return _networkManager.IsNetworkAviability(); });
        // Fresh for each attempt, or the wait below would end at once with the previous answer.
        std::optional<Engine::HttpResult> answer;
        _http.Get(address, life.GetToken(), [&](const auto& result) { answer = result; });
        co_await Engine::Until([&] { return answer.has_value(); });
        // Entries are added before the test below, which looks for the pack among them. A 404 goes
        // on without an entry; a 500 is asked again after the pause.
        if (answer->IsSuccess()) AddEntries(answer->body);
        // What does not name the pack is no list, but perhaps the login page of a public network.
        if (IsMissing(*answer) || _dictionary.contains(PackName(number))) {
            ++number;
        } else {
            co_await Engine::RealSeconds(secondsBetweenAttempts);
        }
    }
    _logSystem.LogTrace("Loaded verification data");
    // Raised before the signal, so handlers can already check packs.
    _isVerification = true;
    _signalBus.Fire(Signals::VerificationDataLoadedSignal{});
}

// "NAME:CHECKSUM", separated by semicolons or line ends.
void LevelPackVerificator::AddEntries(std::string_view text) {
    // "a:12:x;b:34" gives a the checksum 12 and b 34, as a second colon ends the value. A "\r\n"
    // leaves an empty entry, skipped for want of a colon.
    while (!text.empty()) {
        const std::string_view entry = text.substr(0, text.find_first_of(";\r\n"));
        // The last entry may have no separator behind it, hence the minimum.
        text.remove_prefix(std::min(entry.size() + 1, text.size()));
        const auto colon = entry.find(':');
        if (colon == entry.npos) continue;
        const std::string_view checksum = entry.substr(colon + 1);
        _dictionary.insert_or_assign(std::string(entry.substr(0, colon)),
                                     std::string(checksum.substr(0, checksum.find(':'))));
    }
}

LevelPackVerificator::EMatch LevelPackVerificator::Compare(const std::string& name,
                                                           const std::string& checksum) const {
    const auto published = _dictionary.find(name);
    if (published == _dictionary.end()) return EMatch::Unknown;
    return published->second == checksum ? EMatch::Same : EMatch::Other;
}

// Both checksums must match. A pack that the server does not list is Unknown: it fails here, yet
// does not count as damaged below.
bool LevelPackVerificator::CheckLevelPackChecksum(const LevelPack& pack) const {
    if (pack.Number() == 1) return true;
    const std::string name = PackName(pack.Number());
    return _isVerification && Compare(name, pack.Setting()->MainCheckSum) == EMatch::Same &&
           Compare(name + settingsEnding, pack.Setting()->SettingsCheckSum) == EMatch::Same;
}

// Does not wait for the whole reading: a differing entry counts as soon as it is in the
// dictionary.
bool LevelPackVerificator::IsDamagedBundle(const LevelPack& pack) const {
    return pack.Number() != 1 &&
           Compare(PackName(pack.Number()), pack.Setting()->MainCheckSum) == EMatch::Other;
}

bool LevelPackVerificator::IsDamagedSettings(const LevelPack& pack) const {
    return pack.Number() != 1 && Compare(PackName(pack.Number()) + settingsEnding,
                                         pack.Setting()->SettingsCheckSum) == EMatch::Other;
}

// The texts must be equal to the letter: "1.2" does not fit "1.2.0".
bool LevelPackVerificator::CheckLevelPackVersion(const LevelPack& pack) const {
    return pack.Number() == 1 || pack.Setting()->Version == _version.Version;
}

}  // namespace Game::Managers::PackManager
