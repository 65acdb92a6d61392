#pragma once

#include "engine/fields/Asset.h"
#include "engine/scene/ObjectTemplate.h"
#include "game/shop/PremiumMarketItem.h"

namespace Game::UI {

// The card of a bundle: coins, and a tile for everything else that is in it.
class PremiumMarketItemPack : public PremiumMarketItem {
public:
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void ShowContents() override;
    void Localize() override;
    void LockToggle(bool isForSale) override;
    virtual void ShowHeader();

    Engine::Label& GetHeader() const { return *_headerText; }

private:
    void ClearTiles();
    void AddTile(const std::string& icon, const std::string& text);

    std::vector<Engine::Object*> _tiles;
    Engine::Link<Engine::Object> _tilePlace;
    Engine::Asset<Engine::ObjectTemplate> _tile;
    Engine::Link<Engine::Label> _headerText;
    // A ribbon for the best offers, which also have a colour of their own. Sales have none.
    Engine::Link<Engine::Object> _label;
    Engine::Link<Engine::Object> _labelBack;
    Engine::Link<Engine::Label> _labelText;
    Engine::Link<Engine::Object> _lockHeader;
};

}  // namespace Game::UI
