#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/persistence/Forward.h"

namespace Game::Managers::StarManager {

struct StarSettings {
    // So many open the star chest.
    int MaxCountStar = 10;

    void Fields(Engine::FieldVisitor& visit);
};

// The stars that the player has won and not yet spent on a chest. Every change is stored at once.
class StarManager final : public Engine::IInitializable {
public:
    StarManager(SaveManager::ISaveManager& saveManager, Engine::SignalBus& signalBus,
                const StarSettings& settings)
        : _saveManager(saveManager), _signalBus(signalBus), _settings(settings) {}
    void Initialize() override;

    int GetCount() const { return _currentCount; }
    int GetMaxCount() const { return _settings.MaxCountStar; }
    bool HasCount(int count) const { return _currentCount >= count; }
    void Increase(int count) { Set(_currentCount + count); }
    // Not below 0.
    void Decrease(int count);

    // How many stars the menu has already shown.
    int GetAppearQueue() const;
    void FlushAppearQueue();

private:
    void Load();
    void OnProfileReplaced();

    void Set(int count);

    SaveManager::ISaveManager& _saveManager;
    Engine::SignalBus& _signalBus;
    const StarSettings& _settings;
    int _currentCount = 0;
};

}  // namespace Game::Managers::StarManager
