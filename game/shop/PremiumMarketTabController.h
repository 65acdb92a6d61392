#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/shop/EPremiumMarketType.h"

namespace Engine {
class ScrollView;
}

namespace Game::UI {

class PremiumMarketBlockLayer;
class PremiumMarketTab;

// Shows one section of the shop at a time.
class PremiumMarketTabController : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus);
    void Fields(Engine::FieldVisitor& visit) override;

    // From its beginning.
    virtual void SelectTab(EPremiumMarketType type);

protected:
    const std::vector<Engine::Link<PremiumMarketTab>>& GetTabs() const { return _tabs; }

private:
    // The store may have come or gone.
    void RefreshTab();

    EPremiumMarketType _type = EPremiumMarketType::Packs;
    std::vector<Engine::Link<PremiumMarketTab>> _tabs;
    Engine::Link<PremiumMarketBlockLayer> _blockLayer;
    Engine::Link<Engine::ScrollView> _scrollView;
};

}  // namespace Game::UI
