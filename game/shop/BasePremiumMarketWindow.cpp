#include "game/shop/BasePremiumMarketWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/EScreenType.h"
#include "game/rewards/market/MarketSignals.h"
#include "game/rewards/market/PremiumMarket.h"
#include "game/shared/NetworkSignals.h"
#include "game/shop/PremiumMarketSaleItem.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

using Managers::NetworkManager::NetworkForceCheckSignal;
using namespace Systems::PremiumMarket;

BRENNVALE_COMPONENT(BasePremiumMarketWindow, StandardWindow);

void BasePremiumMarketWindow::Construct(WindowManager& windowManager, const PremiumMarket& premiumMarket,
                                        const Managers::SaveManager::ISaveManager& saveManager,
                                        const Engine::Clock& clock) {
    _clock = &clock;
    _premiumMarket = &premiumMarket;
    _saveManager = &saveManager;
    Register(windowManager);
    OnClick(_closeButton.Get(), [this] { Close(); });
}

void BasePremiumMarketWindow::Fields(Engine::FieldVisitor& visit) {
    visit("CloseButton", _closeButton)("BundlePlace", _bundlePlace)("PackPlace", _packPlace)(
        "SaleItem", _saleItem)("PackItem", _packItem)("Item", _item);
}

void BasePremiumMarketWindow::Initialize() {
    StandardWindow::Initialize();
    GetSignalBus().Subscribe<PremiumMarketUpdatedSignal>(this, &BasePremiumMarketWindow::ChangePrices);
    GetSignalBus().Subscribe<PremiumMarketIAPPurchaseSignal>(this, &BasePremiumMarketWindow::ChangePrices);
}

// ---- The cards

PayingHabit BasePremiumMarketWindow::GetHabit() const {
    auto& save = *_saveManager->GetActiveStorage();
    return {save.GetIsPayUser(), save.GetMaxBundle(), save.GetMaxHardPack()};
}

void BasePremiumMarketWindow::ChangePrices() {
    if (GetObject().IsActive()) MakeCards();
}

void BasePremiumMarketWindow::MakeCards() {
    Clear();
    const auto offer = ChooseOffer(_premiumMarket->GetProducts(), GetHabit());
    AddCard<PremiumMarketSaleItem>(_saleItem, *_bundlePlace).ReinitializeProduct();
    for (auto& bundle : offer.Bundles) {
        auto& card = AddCard<PremiumMarketItem>(_packItem, *_bundlePlace);
        card.SetProduct(bundle);
        _bundleCards.push_back(&card);
    }
    for (auto& pack : offer.Packs) AddCard<PremiumMarketItem>(_item, *_packPlace).SetProduct(pack);
    OnCardsMade();
}

// One of them may have started the purchase that is just being answered; it dies with the frame.
void BasePremiumMarketWindow::Clear() {
    for (auto* card : std::exchange(_cards, {})) {
        card->SetActive(false);
        card->Destroy();
    }
    _bundleCards.clear();
}

// ---- The window

void BasePremiumMarketWindow::Show() {
    GetSignalBus().Fire(NetworkForceCheckSignal{});
    MakeCards();
    BeginVisit(Systems::AnalyticsSystem::EScreenType::PremiumMarket);
    StandardWindow::Show();
}

void BasePremiumMarketWindow::Hide() {
    StandardWindow::Hide();
    // Nothing can be bought while it fades.
    GetGroup().SetInteractable(false);
}

void BasePremiumMarketWindow::Update() {
    if (_networkTimer.Tick(_clock->UnscaledDeltaTime())) GetSignalBus().Fire(NetworkForceCheckSignal{});
}

}  // namespace Game::UI
