#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Link.h"

namespace Engine {
class Label;
class SignalBus;
}  // namespace Engine
namespace Game::Managers::SaleManager {
class SaleManager;
}
namespace Game::Systems {
class LocalizationSystem;
}

namespace Game::UI {

// Names the discount of the current sale, while there is one.
class UISaleMarker final : public Engine::Component {
public:
    void Construct(const Managers::SaleManager::SaleManager& saleManager, Engine::SignalBus& signalBus,
                   const Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void Reinitialize();

    const Managers::SaleManager::SaleManager* _saleManager = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    Engine::Link<Engine::Label> _text;
};

}  // namespace Game::UI
