#pragma once

#include "engine/Forward.h"
#include "engine/base/Weak.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/levelwindows/Forward.h"
#include "game/persistence/Forward.h"
#include "game/rules/Forward.h"

namespace Game::UI {

// Points at a booster that is new to the player, and gives some to whoever has none. It goes when the booster
// is selected, or on demand.
class BoosterTutorial final : public Engine::Component {
public:
    void Construct(Managers::BoosterManager::BoosterManager& boosterManager,
                   Managers::SaveManager::ISaveManager& saveManager, const Engine::Clock& clock,
                   Engine::SignalBus& signalBus, const Systems::LocalizationSystem& localizationSystem,
                   Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics);
    void Fields(Engine::FieldVisitor& visit) override;

    void Show(UIBoosterSlot& slot);
    void Hide();

private:
    Managers::BoosterManager::BoosterManager* _boosterManager = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Engine::Clock* _clock = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics = nullptr;
    double _shownAt = 0;
    Engine::Weak<UIBoosterSlot> _slot;
    Engine::Link<Engine::Label> _text;
    Engine::Link<Engine::Button> _continueButton;
    // Stands over the slot and moves by itself.
    Engine::Link<Engine::Object> _arrow;
};

}  // namespace Game::UI
