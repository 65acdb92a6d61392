#pragma once

#include <memory>
#include <vector>

#include "game/persistence/packs/IPackCollector.h"
#include "game/persistence/packs/LevelPack.h"

namespace Game::Managers::PackManager {

// What the collectors share: the packs, and how a level is found in them. The first pack that holds it
// answers.
class PackCollector : public IPackCollector {
public:
    std::optional<Engine::AsyncOperation> GetCurrentScene(int level, VersionManager::GameLevelGroup group,
                                                          std::string& sceneName) override;
    bool GetLevelSettings(int level, VersionManager::GameLevelGroup group,
                          const Engine::Lifetime::Token& owner, LevelSettingsCallback callback) override;
    bool ContainsScene(int level) const override;

protected:
    using LevelPacks = std::vector<std::unique_ptr<LevelPack>>;

    explicit PackCollector(LevelPack::Factory levelPackFactory) : _levelPackFactory(levelPackFactory) {}

    // In the order in which they became known.
    const LevelPacks& Packs() const { return _levelPacks; }
    LevelPack& AddPack(int number, const std::string& version);
    template <class Condition>
    void DropPacks(const Condition& condition) {
        std::erase_if(_levelPacks, [&](const auto& pack) { return condition(*pack); });
    }

private:
    LevelPack::Factory _levelPackFactory;
    LevelPacks _levelPacks;
};

}  // namespace Game::Managers::PackManager
