/*
 * Tells whether the disk has room for downloads, without keeping a figure between calls. The
 * questions work as soon as the object is built, while SpaceErrorSignal reaches the log only after
 * Initialize.
 */
#pragma once

#include <cstdint>
#include <optional>

#include "engine/container/Hooks.h"
#include "engine/data/Files.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/packs/loading/IFreeSpaceManager.h"
#include "game/shared/Forward.h"

namespace Game::Managers::FreeSpaceManager {

// Looks at the disk that holds the downloads.
class FreeSpaceManager final : public IFreeSpaceManager, public Engine::IInitializable {
public:
    FreeSpaceManager(Engine::SignalBus& signalBus, const Systems::LogSystem& logSystem,
                     const Engine::AppFolders& folders);

    void Initialize() override;

    bool IsAviabilityFreeSpace() const override;
    bool AviabilityNeedSpace(std::int64_t bytes) const override;

private:
    void OnSpaceError();
    // Empty if the system does not tell, which both questions take as room enough.
    std::optional<std::int32_t> FreeMegabytes() const;

    Engine::SignalBus& _signalBus;
    const Systems::LogSystem& _logSystem;
    const Engine::AppFolders& _folders;
};

}  // namespace Game::Managers::FreeSpaceManager
