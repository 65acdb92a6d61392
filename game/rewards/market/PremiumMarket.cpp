/*
 * Keeps the catalogue for real money, gives access to the products for coins, and hands out what
 * was bought. The catalogue comes from the remote settings or else from the lists of the player's
 * level group; each replacement starts a routine that waits for InAppManager and then fills in the
 * prices. A purchase for money leaves through InAppManager and comes back through Receive,
 * possibly in a later run, where it is recorded before the rewards are given. A purchase for coins
 * is settled within one call, without the store.
 */
#include "game/rewards/market/PremiumMarket.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/flow/GameManager.h"
#include "game/economy/market/CurrencyManager.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/remote/RemoteSettingsManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/EnumExtensions.h"
#include "game/rewards/RewardGiver.h"
#include "game/rewards/market/InAppManager.h"
#include "game/rewards/market/MarketSignals.h"
#include "game/rewards/market/SaleManager.h"

namespace Game::Systems::PremiumMarket {

using Managers::SaleManager::SaleManager;
using Rewards::ERewardKind;
using Rewards::Reward;
using namespace AnalyticsSystem;

namespace {

// Products stand in lists by themselves or shared with who shows them.
const PremiumProduct& AsProduct(const PremiumProduct& product) {
    return product;
}
const HardProduct& AsProduct(const HardProduct& product) {
    return product;
}
const PremiumProduct& AsProduct(const std::shared_ptr<PremiumProduct>& product) {
    return *product;
}

template <class List>
auto Find(const List& products, const std::string& id) {
    // AsProduct lets one search serve lists of values and of shared pointers. The first match
    // wins, and the iterator is valid only as long as the list that was passed in.
    return std::ranges::find_if(products, [&](const auto& product) { return AsProduct(product).Id == id; });
}

// Throws std::out_of_range if there is none.
template <class List>
const auto& Require(const List& products, const std::string& id) {
    // The result refers to the product in the list, not to a copy. For the catalogue this means
    // that a reference may end with the next Replace, unless somebody else shares the product.
    const auto found = Find(products, id);
    if (found == products.end()) throw std::out_of_range(fmt::format("There is no product {}.", id));
    return AsProduct(*found);
}

void AddParts(std::vector<Reward>& rewards, const std::vector<PremiumBoosterSubProduct>& boosters,
              const std::vector<PremiumBonusSubProduct>& bonuses) {
    // Of a bonus only the count is read; it is given as a Hammer. The parts are appended, so that
    // the rewards already in the list stay in front.
    for (auto& bonus : bonuses) rewards.push_back({ERewardKind::Hammer, bonus.Count});
    for (auto& booster : boosters) {
        rewards.push_back({EnumExtensions::GetRewardKind(booster.BoosterType), booster.Count});
    }
}

}  // namespace

void HardProduct::Fields(Engine::FieldVisitor& visit) {
    visit("Id", Id)("Price", Price)("Boosters", Boosters)("Bonuses", Bonuses)("LifeHours", LifeHours);
}

void PremiumMarketSettings::Fields(Engine::FieldVisitor& visit) {
    visit("ProductsA", ProductsA)("ProductsB", ProductsB)("ProductsC", ProductsC)(
        "HardProductsA", HardProductsA)("HardProductsB", HardProductsB)("HardProductsC", HardProductsC);
}

PremiumMarket::PremiumMarket(const PremiumMarketSettings& settings, InAppManager& inAppManager,
                             SaleManager& saleManager, Rewards::RewardGiver& giver,
                             const Managers::GameManager::GameManager& gameManager,
                             const Managers::CurrencyManager::CurrencyManager& currencyManager,
                             const Managers::RemoteSettingsManager::RemoteSettingsManager& remoteSettings,
                             Managers::SaveManager::ISaveManager& saveManager,
                             Engine::RoutineRunner& routines, Engine::SignalBus& signalBus,
                             Managers::CoinManager::CoinManager& coinManager, IGameAnalyticsGroup* analytics)
    : _settings(settings),
      _inAppManager(inAppManager),
      _saleManager(saleManager),
      _giver(giver),
      _gameManager(gameManager),
      _currencyManager(currencyManager),
      _remoteSettings(remoteSettings),
      _saveManager(saveManager),
      _routines(routines),
      _signalBus(signalBus),
      _coinManager(coinManager),
      _analytics(analytics) {}

void PremiumMarket::Initialize() {
    using Managers::PackManager::Signals::LevelGroupChangedSignal;
    using Managers::RemoteSettingsManager::RemoteSettingsLoadedSignal;
    _signalBus.Subscribe<RemoteSettingsLoadedSignal>(this, &PremiumMarket::OnRemoteSettingsLoaded);
    _signalBus.Subscribe<LevelGroupChangedSignal>(this, &PremiumMarket::SetupProducts);
    // The first catalogue is built at once from what is there, so that the shop need not wait for
    // the remote settings. If they bring a store later, the subscription above replaces it.
    SetupProducts();
}

// ---- The catalogue

void PremiumMarket::SetupProducts() {
    // A remote store takes the place of the lists of all three groups. The level group decides
    // only if there is none.
    if (auto* store = _remoteSettings.GetRemoteStoreSettings()) return Replace(store->Products);
    Replace(GetGroupValue(&PremiumMarketSettings::ProductsA, &PremiumMarketSettings::ProductsB,
                          &PremiumMarketSettings::ProductsC));
}

void PremiumMarket::OnRemoteSettingsLoaded() {
    // Without a remote store the catalogue stays as it is. Building it again would drop its prices
    // and close the shop until they are back.
    if (_remoteSettings.IsStoreExists()) SetupProducts();
}

void PremiumMarket::Replace(const std::vector<PremiumProduct>& products) {
    _products.clear();
    // Copies, because SetPrice writes into the products and the source must stay as it was.
    // Whoever still shares a product of the old catalogue keeps it unchanged.
    for (auto& product : products) _products.push_back(std::make_shared<PremiumProduct>(product));
    // Closes PurchaseProduct for new orders until the new products have their prices.
    _isInitialized = false;
    // The old routine works on _products as well. Left running, it would price the new list and
    // announce it as ready alongside the new routine.
    _pricing.Stop();
    _pricing = _routines.Start(PricingProducts(), _lifetime.GetToken());
    _signalBus.Fire(PremiumMarketUpdatedSignal{});
}

Engine::Routine PremiumMarket::PricingProducts() {
    std::vector<std::string> ids;
    for (auto& product : _products) ids.push_back(product->Id);
    _inAppManager.InitializePurchasing(ids);
    // If the session already covers these ids, this goes on without waiting for the store. A new
    // id has set the state back to Asking, so the wait is for the answer that includes it.
    co_await Engine::Until([this] { return _inAppManager.HasAnswered(); });
    for (auto& product : _products) _inAppManager.SetPrice(*product);
    _isInitialized = true;
    _signalBus.Fire(PremiumMarketInitializedSignal{});
}

template <class List>
const List& PremiumMarket::GetGroupValue(List PremiumMarketSettings::*a, List PremiumMarketSettings::*b,
                                         List PremiumMarketSettings::*c) const {
    // One of the three member pointers is chosen by the group in the active save and applied to
    // _settings. The result is a reference into the settings, read anew on each call.
    return _settings.*GetLevelGroupValue(_saveManager.GetActiveStorage()->GetLevelGroup(), a, b, c);
}

const PremiumProduct& PremiumMarket::GetProduct(const std::string& id) const {
    return Require(_products, id);
}

const HardProduct& PremiumMarket::GetHardProduct(const std::string& id) const {
    return Require(GetHardProducts(), id);
}

const std::vector<HardProduct>& PremiumMarket::GetHardProducts() const {
    // These cost coins and need no price from the store, so no copy is kept, and a change of group
    // shows at the next call. The remote store has no part in it.
    return GetGroupValue(&PremiumMarketSettings::HardProductsA, &PremiumMarketSettings::HardProductsB,
                         &PremiumMarketSettings::HardProductsC);
}

// ---- Purchases

void PremiumMarket::PurchaseProduct(const Engine::Vec3& position,
                                    std::shared_ptr<const PremiumProduct> product, OnSuccess success,
                                    OnFailure failure) {
    // A product already on order is let through even without prices. BuyProduct then refuses it as
    // pending, and asks the store again if it is not being asked, which can bring back a lost
    // answer.
    if (!_isInitialized && !IsOrdered(product->Id)) return failure(BuyRequestFailureReason::NotInitialized);
    // Captures the analytics pointer and not `this`, so that the callback does not depend on this
    // object. The refusal above goes straight to the caller and is not reported.
    auto fail = [analytics = _analytics, failure = std::move(failure)](BuyRequestFailureReason reason) {
        if (analytics) analytics->Report(InAppError{reason});
        failure(reason);
    };
    // That of a purchase that fails is replaced by the next.
    _positions.insert_or_assign(product->Id, position);
    _inAppManager.BuyProduct(*product, std::move(success), std::move(fail));
}

bool PremiumMarket::IsOrdered(const std::string& productId) const {
    return _inAppManager.IsOrdered(productId);
}

std::shared_ptr<const PremiumProduct> PremiumMarket::FindPaidProduct(const std::string& productId) const {
    // Sales come first: if a sale and the catalogue share an id, the contents of the sale are
    // handed out.
    if (auto sale = _saleManager.FindSale(productId)) return sale;
    if (auto found = Find(_products, productId); found != _products.end()) return *found;
    // The player may have been in another group when he paid.
    for (auto* list : {&_settings.ProductsA, &_settings.ProductsB, &_settings.ProductsC}) {
        auto found = Find(*list, productId);
        if (found != list->end()) return std::make_shared<PremiumProduct>(*found);
    }
    return nullptr;
}

bool PremiumMarket::Receive(const std::string& productId, const PremiumProduct* sold,
                            const BuyResultArgs& payment) {
    // `found` shares the product until the end of the method, so that `product` stays valid even
    // if a sale or the catalogue changes on the way, for instance through MarkAsSold.
    const auto found = sold ? nullptr : FindPaidProduct(productId);
    const auto* product = sold ? sold : found.get();
    // The only refusal, placed before the first change, so that InAppManager can take back its
    // mark and offer the payment again later.
    if (!product) return false;

    // All that a purchase changes is there before the goods are written to the save.
    RecordPayment(*product, payment);
    _saleManager.MarkAsSold(productId);
    // EnergyInfinity is given in minutes here: 2 EnergyHours become 120.
    std::vector<Reward> rewards{{ERewardKind::Coins, product->Coins},
                                {ERewardKind::EnergyInfinity, product->EnergyHours * 60}};
    AddParts(rewards, product->Boosters, product->Bonuses);
    // Taken out, so that the position serves one payment only. A payment from an earlier run has
    // none and gets an empty origin.
    const auto position = _positions.extract(productId);
    _giver.Give(rewards, position ? GetOrigin(position.mapped()) : Rewards::RewardOrigin());
    _signalBus.Fire(PremiumMarketIAPPurchaseSignal{productId});
    return true;
}

Rewards::RewardOrigin PremiumMarket::GetOrigin(const Engine::Vec3& position) const {
    // The player may have left the menu while the payment was under way. The rewards are then
    // given without a flight, although a position is known.
    if (_gameManager.GetCurrentState() != Managers::GameManager::GameState::Menu) return {};
    return {.Flight = Rewards::RewardFlight{.Position = position, .CoinsToHome = true, .WithItems = true}};
}

bool PremiumMarket::PurchaseHardProduct(const Engine::Vec3& position, const HardProduct& product) {
    if (!_coinManager.HasCount(product.Price)) return false;
    const auto report = [&](EAnalyticsItemType item, int count) {
        // Entries with a count of zero are not reported. Each report carries the price of the
        // whole product: two boosters in a product for 100 make two reports of 100.
        if (_analytics && count > 0)
            _analytics->Report(ItemPurchase{item, count, static_cast<float>(product.Price)});
    };
    for (auto& booster : product.Boosters)
        report(EnumExtensions::GetAnalyticsItemType(booster.BoosterType), booster.Count);
    for (auto& bonus : product.Bonuses) report(EAnalyticsItemType::Hammer, bonus.Count);
    _coinManager.Decrease(product.Price);
    _coinManager.SaveCoins();
    std::vector<Reward> rewards{{ERewardKind::LifesInfinity, product.LifeHours}};
    AddParts(rewards, product.Boosters, product.Bonuses);
    _giver.Give(rewards, GetOrigin(position));
    return true;
}

void PremiumMarket::RecordPayment(const PremiumProduct& product, const BuyResultArgs& payment) {
    auto& save = *_saveManager.GetActiveStorage();
    save.SetIsPayUser();
    const float dollars = _currencyManager.GetValue(payment.CurrencyType, static_cast<float>(payment.Price));
    // The maximum can only rise: with 5 kept, a payment worth 2 leaves 5, and one worth 10
    // replaces it. Amounts are converted first, so that payments in different currencies can be
    // compared.
    save.SetMaximumPayUser(std::max(save.GetMaximumPayUser(), dollars));
    RecordPlace(product, save);
    // Without analytics only the reports are left out; the save has been updated by now.
    if (!_analytics) return;
    _analytics->Report(CurrencyPurchase{product.Coins, product.Id});
    _analytics->Report(LogRevenue{{.BuyResultArgs = payment, .Product = product.Id, .SaleName = {}}});
}

// The shop offers larger products to who buys large ones.
void PremiumMarket::RecordPlace(const PremiumProduct& product,
                                Managers::SaveManager::ISaveStorage& save) const {
    // Counts the products of the same Type that stand before this one. In a catalogue with the
    // types X, Y, X, X the last product gets place 2, because Y is passed over.
    int place = 0;
    for (auto& other : _products) {
        if (other->Type != product.Type) continue;
        // Compared by Id, as the product may be a copy from the save and not the object in the
        // catalogue. If the catalogue has no such product of this Type, as can happen with a sale,
        // nothing is recorded.
        if (other->Id == product.Id) {
            product.IsPack() ? save.SetMaxBundle(std::max(save.GetMaxBundle(), place))
                             : save.SetMaxHardPack(std::max(save.GetMaxHardPack(), place));
            return;
        }
        ++place;
    }
}

}  // namespace Game::Systems::PremiumMarket
