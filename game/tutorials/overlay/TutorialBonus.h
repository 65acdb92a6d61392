#pragma once

#include "engine/scene/Component.h"
#include "game/core/Forward.h"
#include "game/level/BonusSignals.h"
#include "game/level/Forward.h"
#include "game/rules/Forward.h"

namespace Game::UI {

class UIBonusDisplay;

// Presents the bonus that the level unlocks. Who has none of it gets three.
class TutorialBonus final : public Engine::Component {
public:
    void Construct(Managers::BonusManager::BonusManager& bonusManager,
                   const Managers::LevelSettingsManager::PlayedLevel& level, UIBonusDisplay& bonusDisplay,
                   Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics);

    // False if the level unlocks none.
    bool Offer();
    bool IsOffered(Managers::BonusManager::BonusType type) const;
    // Its button, or null.
    const Engine::Object* GetSlot() const;

private:
    Managers::BonusManager::BonusManager* _bonusManager = nullptr;
    const Managers::LevelSettingsManager::PlayedLevel* _level = nullptr;
    UIBonusDisplay* _bonusDisplay = nullptr;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics = nullptr;
    // Lives as long as the game.
    Managers::BonusManager::IBonus* _bonus = nullptr;
};

// Gives as many as are missing to `count`, and reports it.
void TopUpBonus(Managers::BonusManager::BonusManager& bonusManager, Managers::BonusManager::BonusType type,
                int count, Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics);

}  // namespace Game::UI
