#pragma once

#include <string_view>

#include "engine/fields/ContentName.h"
#include "game/records/BoosterPlayerSettings.h"
#include "game/shop/BuyItemWindow.h"

namespace Game::UI {

// Sells a booster to take along into the next level.
class BuyBoosterWindow final : public BuyItemWindow {
public:
    using Params = Managers::BoosterManager::BoosterType;
    void SetParams(Params type) { _type = type; }
    // Its "label" or "description" of a booster, for whatever else presents one.
    static Engine::TextKey GetText(std::string_view part, Params type);

protected:
    Offer GetOffer() const override;
    Systems::AnalyticsSystem::EScreenType GetScreenType() const override;
    Rewards::ERewardKind GetRewardKind() const override;
    bool Pay() override;

private:
    Params _type = Managers::BoosterManager::BoosterType::Acceleration;
};

}  // namespace Game::UI
