#pragma once

#include "engine/Forward.h"
#include "game/economy/Forward.h"
#include "game/menu/chests/UIChest.h"
#include "game/persistence/Forward.h"

namespace Game::Effects {
class FXWinStar;
class FXWinStarManager;
}  // namespace Game::Effects

namespace Game::UI {

// Fills with the stars of the levels. A new one flies into it when the player comes back to the menu; until
// then it counts without that one, and no level can be started.
class UIStarChest final : public UIChest {
public:
    void Construct(const Managers::StarManager::StarManager& starManager,
                   Managers::SaveManager::ISaveManager& saveManager, Effects::FXWinStarManager& stars,
                   const Engine::Screen& screen, Engine::TweenRunner& tweens);
    void OnDestroy() override;

private:
    void UpdateState() override;
    void Draw(int count);
    bool HasNewStar(const Managers::SaveManager::ISaveStorage& storage) const;
    Engine::Routine Fly();
    void Launch();
    void Land();

    void OnOpenClick() override;
    Explanation Explain() const override;

    const Managers::StarManager::StarManager* _starManager = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    Effects::FXWinStarManager* _stars = nullptr;
    const Engine::Screen* _screen = nullptr;
    Engine::TweenRunner* _tweens = nullptr;
    bool _isFlying = false;
    // On its way, or null.
    Effects::FXWinStar* _star = nullptr;
};

}  // namespace Game::UI
