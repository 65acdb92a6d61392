/*
 * Compares the free megabytes of the persistent data folder with what a download needs. The figure
 * is fetched anew for each question, since the disk can fill up in between. Where the system gives
 * no figure, both questions answer yes. A SpaceErrorSignal is only logged here.
 */
#include "game/persistence/packs/loading/FreeSpaceManager.h"

#include "engine/base/Log.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::FreeSpaceManager {
namespace {

constexpr std::int32_t neededMegabytes = 10;
constexpr float bytesInMegabyte = 1024 * 1024;

}  // namespace

FreeSpaceManager::FreeSpaceManager(Engine::SignalBus& signalBus, const Systems::LogSystem& logSystem,
                                   const Engine::AppFolders& folders)
    : _signalBus(signalBus), _logSystem(logSystem), _folders(folders) {
    if (const auto free = FreeMegabytes()) {
        _logSystem.LogInfo(fmt::format("Available free space on device: {} mb", *free));
    } else {
        Engine::Log::Warning("Can't access to aviable space.");
    }
}

void FreeSpaceManager::Initialize() {
    _signalBus.Subscribe<SpaceErrorSignal>(this, &FreeSpaceManager::OnSpaceError);
}

std::optional<std::int32_t> FreeSpaceManager::FreeMegabytes() const {
    return Engine::Files::FreeMegabytes(_folders.persistentData);
}

bool FreeSpaceManager::IsAviabilityFreeSpace() const {
    const auto free = FreeMegabytes();
    // The limit itself is not enough: with 10 MB free the answer is no, with 11 it is yes.
    return !free || *free > neededMegabytes;
}

bool FreeSpaceManager::AviabilityNeedSpace(std::int64_t bytes) const {
    const auto free = FreeMegabytes();
    if (!free) return true;
    const float need = static_cast<float>(bytes) / bytesInMegabyte;
    _logSystem.LogInfo(fmt::format("Need space: {} mb, available space: {} mb", need, *free));
    // 15728640 bytes are 15 MB: with 15 MB free the answer is no, with 16 it is yes.
    return need < static_cast<float>(*free);
}

void FreeSpaceManager::OnSpaceError() {
    _logSystem.LogError("Need free space on device");
}

}  // namespace Game::Managers::FreeSpaceManager
