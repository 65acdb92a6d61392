#pragma once

#include <nlohmann/json_fwd.hpp>

#include "engine/audio/AudioDevice.h"
#include "engine/base/Random.h"
#include "engine/tween/TweenRunner.h"
#include "game/core/flow/GameManager.h"
#include "game/workers/tasks/ResourceManager.h"
#include "game/workers/tasks/TaskManager.h"
#include "tests/game/persistence/SavingRoot.h"
#include "tests/game/workers/TestLevel.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

namespace Game::Level {

// A level with real workers, tasks and resources.
class ClanLevel : public TestLevel {
protected:
    ClanLevel();

    // Binds all that they need, once there are paths. `workerPrefabs`: as the content lists them.
    void BindClan(const ResourceStacks& stock, const nlohmann::ordered_json& workerPrefabs);

    int Stock(EResourceType type) { return engine.Resolve<IResourceManager>().GetResourceCount(type); }
    int Food() { return Stock(EResourceType::Food); }
    ITaskManager& Tasks() { return engine.Resolve<ITaskManager>(); }

    TestSupport::LogLines log;
    TestSupport::TemporaryFolder folder;
    TestSupport::SavingRoot saves{folder.Path()};
    Engine::AudioDevice device{Engine::AudioOutputKind::Silent};
    Engine::TweenRunner tweens;
    Engine::Random random{1};
    Managers::GameManager::GameManager gameManager;
};

}  // namespace Game::Level
