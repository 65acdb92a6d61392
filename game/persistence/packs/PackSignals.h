#pragma once

// What the managers of packs, free space and remote settings tell each other and the rest of the game. The
// level packs' installer declares them.
namespace Game::Managers {

namespace PackManager::Signals {

// A level pack can be played.
struct LoadedLevelPackSignal {
    int Number = 0;
};

struct RemovedLevelPackSignal {};

// The download of a level pack begins.
struct StartedLoadingLevelPackSignal {
    int Number = 0;
};

// The download of a level pack was given up.
struct StoppedLoadingLevelPackSignal {
    int Number = 0;
};

// The server does not have a level pack that was asked for, or has the wrong files.
struct FailedLoadingLevelPackSignal {
    int Number = 0;
};

// The checksums that the pack server publishes for a level pack are known.
struct VerificationDataLoadedSignal {
    int Number = 0;
};

// The player is in another cohort, which changes scenes, settings and patches.
struct LevelGroupChangedSignal {};

}  // namespace PackManager::Signals

namespace FreeSpaceManager {

// A download found the disk full.
struct SpaceErrorSignal {};

}  // namespace FreeSpaceManager

namespace RemoteSettingsManager {

// The patches from the pack server are in effect, as far as there are any.
struct RemoteSettingsLoadedSignal {};

}  // namespace RemoteSettingsManager

}  // namespace Game::Managers
