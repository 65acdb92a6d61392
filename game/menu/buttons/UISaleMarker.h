/*
 * Declares a marker that redraws itself on signals and needs no call from outside after Construct.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/rewards/Forward.h"

namespace Game::UI {

// Names the discount of the current sale, while there is one.
class UISaleMarker final : public Engine::Component {
public:
    void Construct(const Managers::SaleManager::SaleManager& saleManager, Engine::SignalBus& signalBus,
                   const Systems::LocalizationSystem& localizationSystem);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    // Takes no signal argument, so one handler can serve both the sale and the language signal.
    void Reinitialize();

    // Const, as the marker only reads the sale.
    const Managers::SaleManager::SaleManager* _saleManager = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    Engine::Link<Engine::Label> _text;
};

}  // namespace Game::UI
