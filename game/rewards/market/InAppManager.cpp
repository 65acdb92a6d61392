/*
 * Carries a purchase from order to finished payment. Product ids gather in one list with which the
 * store is asked, and a failed session is asked for again by a waiting routine. An order leaves
 * two traces: a request in memory, for the callbacks, and a copy of the product in the common
 * save, for a payment that arrives after a restart. The store's answer comes back through the
 * listener methods, which take both away again. Transactions that were handed out are collected
 * until the save reports that it was written, and are then finished with the store.
 */
#include "game/rewards/market/InAppManager.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "game/persistence/packs/loading/PackPlatform.h"
#include "game/persistence/remote/JsonReading.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/records/PremiumProduct.h"
#include "game/rewards/market/IPurchaseReceiver.h"
#include "game/rewards/market/MarketSignals.h"
#include "game/shared/GameVersion.h"
#include "game/shared/INetworkManager.h"
#include "game/shared/LogSystem.h"
#include "game/shared/helpers/CurrencyFormatter.h"

namespace Game::Systems::PremiumMarket {

using Managers::CurrencyManager::CurrencyType;
using Services::StoreFailure;

namespace {

constexpr double secondsBetweenAttempts = 10;

std::string KeyOf(const std::string& transactionId) {
    return "granted_purchase_" + transactionId;
}

std::string SoldKeyOf(const std::string& productId) {
    return "sold_product_" + productId;
}

// Each step back adds the ending once more: the second latest order of "gems" stands under
// sold_product_gems_earlier, the one before it under sold_product_gems_earlier_earlier.
std::string EarlierKeyOf(const std::string& soldKey) {
    return soldKey + "_earlier";
}

// A code that matches no CurrencyType counts as USD, so that a payment can still be recorded.
CurrencyType ToCurrency(const std::string& code) {
    return Engine::EnumFromAnyCase<CurrencyType>(code).value_or(CurrencyType::USD);
}

}  // namespace

InAppManager::InAppManager(Services::IStore& store, Engine::Lazy<IPurchaseReceiver> receiver,
                           Managers::SaveManager::ISaveManager& saveManager,
                           const Managers::NetworkManager::INetworkManager& networkManager,
                           const Managers::VersionManager::GameVersion& version,
                           Engine::RoutineRunner& routines, Engine::SignalBus& signalBus)
    : _store(store),
      _receiver(receiver),
      _saveManager(saveManager),
      _networkManager(networkManager),
      _version(version),
      _routines(routines),
      _signalBus(signalBus) {}

void InAppManager::Initialize() {
    // FinishSaved is reached through this signal alone. Without the subscription, transactions
    // would pile up in _handedOut and stay open with the store.
    _signalBus.Subscribe<Managers::SaveManager::PostSaveSignal>(this, &InAppManager::FinishSaved);
}

// ---- The session

void InAppManager::InitializePurchasing(const std::vector<std::string>& productIds) {
    // The size before the loop shows afterwards whether an id was new. If a and b are known, a
    // call with b and c turns 2 into 3 and the store is asked again; a call with b alone asks
    // again only from Idle or Failed. Empty ids and repeated ones, also within one call, are left
    // out.
    const auto known = _ids.size();
    for (auto& id : productIds) {
        if (!id.empty() && std::ranges::find(_ids, id) == _ids.end()) _ids.push_back(id);
    }
    const bool isAsked = _state == EState::Asking || _state == EState::Initialized;
    if (_ids.size() > known || !isAsked) AskStore();
}

void InAppManager::AskStore() {
    // Set before the call, so that an answer given from inside Initialize is not overwritten.
    // Until the answer comes IsInitialized is false, which also makes prices unreadable that could
    // be read before.
    _state = EState::Asking;
    _store.Initialize(_ids, *this);
}

void InAppManager::OnStoreInitialized() {
    LogSystem::Trace("Store initialization: Completed!");
    _state = EState::Initialized;
}

void InAppManager::OnStoreFailed() {
    LogSystem::Trace("Store initialization: failed");
    _state = EState::Failed;
    // After a failure HasAnswered is true in a QA build alone, which therefore does not ask again.
    // The token ties the waiting routine to the life of this object.
    if (!HasAnswered()) _routines.Start(AskAgainLater(), _lifetime.GetToken());
}

Engine::Routine InAppManager::AskAgainLater() {
    co_await Engine::RealSeconds(secondsBetweenAttempts);
    co_await Engine::Until([this] { return _networkManager.IsNetworkAviability(); });
    // InitializePurchasing or BuyProduct may have asked the store during the wait. The state is
    // then no longer Failed, and a second request would throw away an answer that is there or on
    // its way.
    if (_state == EState::Failed) AskStore();
}

bool InAppManager::HasAnswered() const {
    // In a QA build a failure counts as an answer as well. PremiumMarket can then end its waiting,
    // with prices that read 0.
    if (_state == EState::Failed)
        return _version.VersionType == Managers::VersionManager::GameVersionType::QA;
    return _state == EState::Initialized;
}

// ---- Prices

const Services::StoreProduct* InAppManager::FindProduct(const std::string& productId) const {
    // The pointer belongs to the store. It is used at once by the price methods and not kept,
    // since the store may be asked again later.
    return IsInitialized() ? _store.FindProduct(productId) : nullptr;
}

Money InAppManager::GetPrice(const std::string& productId) const {
    const auto* product = FindProduct(productId);
    return {product ? product->Price : 0};
}

std::string InAppManager::GetPriceString(const std::string& productId) const {
    const auto* product = FindProduct(productId);
    return product ? product->PriceText : "";
}

std::string InAppManager::GetPriceCurrency(const std::string& productId) const {
    const auto* product = FindProduct(productId);
    return product ? product->Currency : "";
}

void InAppManager::SetPrice(PremiumProduct& product) const {
    const auto price = GetPrice(product.Id);
    const auto currency = GetPriceCurrency(product.Id);
    // A price of 4,990,000 Millionths is kept as 499. What is smaller than a hundredth is cut off,
    // not rounded: 1,999,999 become 199.
    product.Price = price.ToHundredths();
    product.PriceTitle = currency.empty() ? fmt::format("{:.0f}", price.ToNumber())
                                          : CurrencyFormatter::FormatCurrency(price.ToNumber(), currency);
    LogSystem::Info(fmt::format("{} {} {}", product.Id, product.PriceTitle, product.Price));
}

// ---- Purchases

void InAppManager::BuyProduct(const PremiumProduct& product, OnSuccess success, OnFailure failure) {
    // The refusals below come before anything is noted, so that failure can be called directly,
    // with no request or saved order to take back.
    const auto& id = product.Id;
    // One payment must not settle two requests, nor may the refusal of one end another that is being paid.
    if (IsOrdered(id)) {
        // The answer may have been lost; the store repeats it once it is asked for its products.
        if (_state != EState::Asking) AskStore();
        return failure(BuyRequestFailureReason::ExistingPurchasePending);
    }
    if (!IsInitialized()) {
        // The store may have been asked again for another product.
        failure(_currentRequests.empty() ? BuyRequestFailureReason::NotInitialized
                                         : BuyRequestFailureReason::ExistingPurchasePending);
        return LogSystem::Error("BuyProductID FAIL. Not initialized.");
    }
    const auto* known = FindProduct(id);
    if (!known || !known->IsAvailable) {
        failure(BuyRequestFailureReason::ProductNotAvailable);
        return LogSystem::Error(
            "BuyProductID: FAIL. Not purchasing product, either is not found or is not available for "
            "purchase");
    }
    LogSystem::Info(fmt::format("Purchasing product asychronously: '{}'", id));
    // The request is noted before the store is asked, because an answer may come from inside
    // Purchase and must find its callbacks. It also makes IsOrdered true for listeners of the
    // signal below.
    _currentRequests.push_back({id, std::move(success), std::move(failure)});
    // A copy, so that prices or contents that change later in the catalogue do not change what was
    // sold.
    PushSold(SoldKeyOf(id), std::make_shared<PremiumProduct>(product));
    _saveManager.Save(true);
    _store.Purchase(id);
    _signalBus.Fire(PremiumMarketOrderSignal{});
}

bool InAppManager::IsOrdered(const std::string& productId) const {
    return std::ranges::find(_currentRequests, productId, &BuyRequest::ProductId) != _currentRequests.end();
}

void InAppManager::PushSold(const std::string& key, std::shared_ptr<PremiumProduct> product) {
    auto& save = _saveManager.GetCommonStorage();
    // The whole chain moves back one step before the new order takes the first key. With B under
    // the key and A behind it, pushing C moves A, then B, and leaves C, B, A. Writing first would
    // lose B.
    if (auto earlier = save.Get(key, std::shared_ptr<PremiumProduct>())) PushSold(EarlierKeyOf(key), earlier);
    save.Set(key, std::move(product));
}

std::shared_ptr<PremiumProduct> InAppManager::TakeSold(const std::string& key) {
    auto& save = _saveManager.GetCommonStorage();
    auto sold = save.Get(key, std::shared_ptr<PremiumProduct>());
    // The reverse of PushSold: the orders behind move up one step. From C, B, A it returns C and
    // leaves B, A. The deepest call finds nothing, and its null is written over the last used key,
    // which ends the chain there.
    if (sold) save.Set(key, TakeSold(EarlierKeyOf(key)));
    return sold;
}

InAppManager::BuyRequest InAppManager::TakeRequest(const std::string& productId) {
    auto found = std::ranges::find(_currentRequests, productId, &BuyRequest::ProductId);
    if (found == _currentRequests.end()) return {};
    // Taken out of the list before the signal is fired and before the caller runs a callback.
    // Listeners thus see the product as no longer ordered, and the callback may order it again.
    auto request = std::move(*found);
    _currentRequests.erase(found);
    _signalBus.Fire(PremiumMarketOrderSignal{});
    return request;
}

void InAppManager::OnPurchased(const Services::StorePurchase& purchase) {
    // Nobody could tell now what was paid. The store announces it again when it has answered.
    if (!IsInitialized()) return;
    auto& save = _saveManager.GetCommonStorage();
    const auto key = KeyOf(purchase.TransactionId);
    // The store repeats a payment until it is finished, for example if the game ended between
    // saving and Finish. The mark under the transaction number recognises the repeat, so that the
    // goods are not given twice.
    const bool isNew = !save.Get(key, false);
    // First, so that whatever is written to the save on the way holds the goods and this together.
    save.Set(key, true);
    if (isNew) {
        const auto sold = TakeSold(SoldKeyOf(purchase.ProductId));
        if (!_receiver->Receive(purchase.ProductId, sold.get(), ReadPurchase(purchase))) {
            // The mark is taken back, so that the next announcement counts as new and asks the
            // receiver again. PremiumMarket refuses only if `sold` is null, so no saved order has
            // been used up by then.
            save.Set(key, false);
            return LogSystem::Error(fmt::format(
                "Nobody knows the paid product {}; it stays open with the store.", purchase.ProductId));
        }
    }
    // Noted before Save, so that the signal of this very save already finds it. A repeated payment
    // is noted too, as it would otherwise be announced again and again.
    _handedOut.push_back(purchase.TransactionId);
    _saveManager.Save(true);
    LogSystem::Trace(fmt::format("ProcessPurchase: PASS. Product: '{}'", purchase.ProductId));
    // The goods of a repeat were given earlier. A request waiting now may belong to another
    // payment and must not be settled by this one.
    if (!isNew) return;
    if (auto request = TakeRequest(purchase.ProductId); request.SuccessCallback) request.SuccessCallback();
}

// A save that could not be written is tried again, and the store keeps the payment until then.
void InAppManager::FinishSaved() {
    // The list is emptied before the loop, so that a transaction added while the store finishes
    // others goes into a fresh list, and no entry is finished twice by a further signal.
    for (auto& transactionId : std::exchange(_handedOut, {})) _store.Finish(transactionId);
}

BuyResultArgs InAppManager::ReadPurchase(const Services::StorePurchase& purchase) const {
    // These values hold for a receipt without a signed part: the whole text serves as receipt and
    // payload, the transaction number as signature. Price and currency are asked from the store
    // now, which is why OnPurchased turns back without a session.
    BuyResultArgs result{.Receipt = purchase.Receipt,
                         .Signature = purchase.TransactionId,
                         .CurrencyType = ToCurrency(GetPriceCurrency(purchase.ProductId)),
                         .Price = GetPrice(purchase.ProductId).ToNumber(),
                         .FullReceipt = purchase.Receipt,
                         .TransactionId = purchase.TransactionId,
                         .Payload = purchase.Receipt};
    try {
        using Json = nlohmann::ordered_json;
        // Parsed twice, because Payload is a text that itself contains JSON with the fields "json"
        // and "signature".
        const auto signedPart = Json::parse(Json::parse(purchase.Receipt).at("Payload").get<std::string>());
        // Both fields are read before Receipt and Payload are changed. If one is missing, the
        // exception leaves the values from above untouched; FullReceipt keeps the whole text in
        // either case.
        const auto data = signedPart.at("json").get<std::string>();
        result.Signature = signedPart.at("signature").get<std::string>();
        result.Receipt = result.Payload = data;
    } catch (const nlohmann::json::exception&) {
        // Not every store signs its receipts in this way.
    }
    return result;
}

void InAppManager::OnPurchaseFailed(const std::string& productId, StoreFailure reason) {
    if (auto request = TakeRequest(productId); request.FailureCallback) {
        // BuyProduct put the order at the front of the chain, and it goes before the callback,
        // which may order the same product anew. If no request waits, the chain is left alone: its
        // orders may come from earlier runs and still be paid.
        TakeSold(SoldKeyOf(productId));
        _saveManager.Save(false);
        request.FailureCallback(GetFailureReason(reason));
    }
    LogSystem::Trace(fmt::format("OnPurchaseFailed: FAIL. Product: '{}', PurchaseFailureReason: {}",
                                 productId, Engine::EnumToText(reason)));
}

BuyRequestFailureReason InAppManager::GetFailureReason(StoreFailure reason) {
    switch (reason) {
        case StoreFailure::PurchasingUnavailable:
            return BuyRequestFailureReason::PurchasingUnavailable;
        case StoreFailure::ExistingPurchasePending:
            return BuyRequestFailureReason::ExistingPurchasePending;
        case StoreFailure::ProductUnavailable:
            return BuyRequestFailureReason::ProductUnavailable;
        case StoreFailure::SignatureInvalid:
            return BuyRequestFailureReason::SignatureInvalid;
        case StoreFailure::UserCancelled:
            return BuyRequestFailureReason::UserCancelled;
        case StoreFailure::PaymentDeclined:
            return BuyRequestFailureReason::PaymentDeclined;
        case StoreFailure::DuplicateTransaction:
            return BuyRequestFailureReason::DuplicateTransaction;
        case StoreFailure::Unknown:
            return BuyRequestFailureReason::Unknown;
    }
    // Reached only by a value outside the cases above. Without a default label, compilers can warn
    // when StoreFailure gets a new value that has no case here.
    return BuyRequestFailureReason::FailedToPurchase;
}

void InAppManager::RestorePurchases() {
    if (!IsInitialized()) return LogSystem::Error("RestorePurchases FAIL. Not initialized.");
    if (!_store.CanRestorePurchases()) {
        return LogSystem::Error(
            fmt::format("RestorePurchases FAIL. Not supported on this platform. Current = {}",
                        Managers::PackManager::PlatformPath()));
    }
    LogSystem::Trace("RestorePurchases started ...");
    // The callback captures nothing, so it may come at any time, even after this object is gone.
    _store.RestorePurchases([](bool isSuccess) {
        LogSystem::Trace(
            fmt::format("RestorePurchases continuing: {}. If no further messages, no purchases "
                        "available to restore.",
                        isSuccess ? "True" : "False"));
    });
}

}  // namespace Game::Systems::PremiumMarket
