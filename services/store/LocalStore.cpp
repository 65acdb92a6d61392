/*
 * Plays a store for real money, with prices from content and a ledger file of payments that were
 * not finished. Purchase either asks the player on a panel or takes the answer from the settings,
 * and both ways meet in Decide, which leads to Pay or Refuse. A payment is in the file before the
 * listener hears of it and stays there until Finish, so Initialize and RestorePurchases can
 * announce it again. Construct must come first, and Initialize before any purchase, as it sets the
 * listener that gets the answers.
 */
#include "services/store/LocalStore.h"

#include <fmt/format.h>

#include <cmath>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Log.h"
#include "engine/fields/FieldReader.h"
#include "engine/fields/FieldWriter.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "services/LateAnswer.h"

namespace Services {
namespace {

constexpr double millionths = 1e6;
// Who taps a price twice has not read yet what is asked.
constexpr double unreadSeconds = 0.3;

// In the form in which a phone's store hands out signed receipts.
std::string WriteReceipt(const std::string& productId, const std::string& transactionId) {
    using Json = nlohmann::ordered_json;
    const Json order{{"orderId", transactionId}, {"productId", productId}};
    // The order goes in as text inside the payload, which is itself text inside the receipt. A
    // reader has to parse three times, once for each layer.
    const Json payload{{"json", order.dump()}, {"signature", "local"}};
    return Json{{"Store", "Local"}, {"TransactionID", transactionId}, {"Payload", payload.dump()}}.dump();
}

}  // namespace

BRENNVALE_COMPONENT(LocalStore, Engine::Component);

void LocalStoreBehaviour::Fields(Engine::FieldVisitor& visit) {
    visit("Answer", Answer)("Failure", Failure)("AnswerSeconds", AnswerSeconds)("IsOffline", IsOffline)(
        "LosesAnswers", LosesAnswers)("RestoresPurchases", RestoresPurchases);
}

void LocalStore::Ledger::Payment::Fields(Engine::FieldVisitor& visit) {
    visit("ProductId", ProductId)("TransactionId", TransactionId)("Receipt", Receipt);
}

void LocalStore::Ledger::Fields(Engine::FieldVisitor& visit) {
    visit("Count", Count)("Payments", Payments);
}

void LocalStore::Construct(const Engine::AppFolders& folders, Engine::RoutineRunner& routines,
                           const Engine::Clock& clock) {
    _routines = &routines;
    _clock = &clock;
    _file = folders.persistentData / "store.json";
    if (auto text = Engine::Files::Read(_file)) {
        const auto json = nlohmann::ordered_json::parse(*text, nullptr, false);
        try {
            // The ledger is replaced only if the whole record can be read. Otherwise the error is
            // logged and the store goes on without the old payments.
            _ledger = Engine::ReadPlainRecord<Ledger>(json, _file.string());
        } catch (const Engine::ContentError& error) {
            Engine::Log::Error("The store has forgotten its payments: {}", error.what());
        }
    }
    auto owner = GetLifetime().GetToken();
    // Makes the handler for one button. A tap 0.2 seconds after the panel opened does nothing and
    // leaves the question standing.
    const auto decide = [this](StoreAnswer answer) {
        return [this, answer] {
            if (_clock->RealTime() - _askedAt < unreadSeconds) return;
            _panel->SetActive(false);
            // Empties the question before deciding, so that the next purchase is not refused as
            // pending.
            Decide(std::exchange(_asked, {}), answer);
        };
    };
    _payButton->AddListener(owner, decide(StoreAnswer::Confirm));
    _cancelButton->AddListener(owner, decide(StoreAnswer::Cancel));
    _failButton->AddListener(owner, decide(StoreAnswer::Fail));
}

void LocalStore::Fields(Engine::FieldVisitor& visit) {
    visit("Behaviour", _behaviour)("Prices", _prices)("Currency", _currency)("Panel", _panel)(
        "ProductText", _productText)("PriceText", _priceText)("PayButton", _payButton)(
        "CancelButton", _cancelButton)("FailButton", _failButton);
}

// Tied to the component's own lifetime, since the answers use its members. The handle matters only
// to a caller that may want to stop the answer.
Engine::RoutineHandle LocalStore::AnswerLater(std::function<void()> answer) {
    return _routines->Start(AnswerAfter(_behaviour.AnswerSeconds, std::move(answer)),
                            GetLifetime().GetToken());
}

// ---- Products

void LocalStore::Initialize(const std::vector<std::string>& productIds, IStoreListener& listener) {
    _listener = &listener;
    // Until the answer comes no product is known, so a purchase in between is refused as
    // unavailable. Pointers from FindProduct end here too.
    _products.clear();
    // Drops an earlier call that was not answered yet; otherwise the listener would be told twice.
    _initializing.Stop();
    _initializing = AnswerLater([this, productIds] {
        if (_behaviour.IsOffline) return _listener->OnStoreFailed();
        // The order matters: the listener can look up prices as soon as it hears that the store is
        // ready, and old payments come only after that.
        ListProducts(productIds);
        _listener->OnStoreInitialized();
        AnnouncePayments();
    });
}

void LocalStore::ListProducts(const std::vector<std::string>& productIds) {
    const auto prices = _prices->Currencies.find(_currency);
    // A currency without prices leaves the store open but with nothing to sell. In the same way a
    // product without a price is left out.
    if (prices == _prices->Currencies.end()) return;
    for (auto& id : productIds) {
        const auto price = prices->second.find(id);
        if (price == prices->second.end()) continue;
        // For 4.99 and EUR the price is 4990000 and the text "4.99 EUR". Rounding is needed
        // because a double holds 4.99 only nearly, and cutting could lose one millionth.
        _products[id] = {.Id = id,
                         .Price = std::llround(price->second * millionths),
                         .PriceText = fmt::format("{:.2f} {}", price->second, _currency),
                         .Currency = _currency};
    }
}

const StoreProduct* LocalStore::FindProduct(const std::string& productId) const {
    const auto found = _products.find(productId);
    return found == _products.end() ? nullptr : &found->second;
}

// ---- Payments

void LocalStore::Purchase(const std::string& productId) {
    const auto* product = FindProduct(productId);
    if (!product) return Refuse(productId, StoreFailure::ProductUnavailable);
    // The product in question also marks that the panel is open; there is room for one question at
    // a time.
    if (!_asked.empty()) return Refuse(productId, StoreFailure::ExistingPurchasePending);
    if (_behaviour.Answer == StoreAnswer::Ask) return AskPlayer(*product);
    Decide(productId, _behaviour.Answer);
}

void LocalStore::AskPlayer(const StoreProduct& product) {
    _asked = product.Id;
    _askedAt = _clock->RealTime();
    _productText->SetText(product.Id);
    _priceText->SetText(product.PriceText);
    _panel->SetActive(true);
}

// Ask does not get here: Purchase handles it, and the buttons give the other three answers.
void LocalStore::Decide(const std::string& productId, StoreAnswer answer) {
    if (answer == StoreAnswer::Confirm) return Pay(productId);
    Refuse(productId, answer == StoreAnswer::Cancel ? StoreFailure::UserCancelled : _behaviour.Failure);
}

void LocalStore::Pay(const std::string& productId) {
    // With the time, so that a store that lost its file repeats no number.
    const auto transactionId = fmt::format("local-{:.0f}-{}", _clock->Utc(), ++_ledger.Count);
    const Ledger::Payment payment{productId, transactionId, WriteReceipt(productId, transactionId)};
    _ledger.Payments.push_back(payment);
    // A payment that cannot be stored is taken back and refused, since it could not be announced
    // again after a restart.
    if (!WriteLedger()) {
        _ledger.Payments.pop_back();
        return Refuse(productId, StoreFailure::Unknown);
    }
    // The payment stays in the ledger unannounced, as when the game ends in the middle of paying.
    // The next successful Initialize or RestorePurchases brings it up.
    if (_behaviour.LosesAnswers) return;
    AnswerLater([this, payment] {
        _listener->OnPurchased({payment.ProductId, payment.TransactionId, payment.Receipt});
    });
}

void LocalStore::Refuse(const std::string& productId, StoreFailure reason) {
    // The id is copied, because the caller's string may be gone by the time of the answer.
    AnswerLater([this, productId, reason] { _listener->OnPurchaseFailed(productId, reason); });
}

void LocalStore::Finish(const std::string& transactionId) {
    const auto removed = std::erase_if(
        _ledger.Payments, [&](const auto& payment) { return payment.TransactionId == transactionId; });
    // An unknown or already finished number changes nothing, so the file is left alone.
    if (removed > 0) WriteLedger();
}

void LocalStore::AnnouncePayments() {
    // Finishing one takes it off the list.
    for (auto& payment : std::vector(_ledger.Payments)) {
        _listener->OnPurchased({payment.ProductId, payment.TransactionId, payment.Receipt});
    }
}

void LocalStore::RestorePurchases(std::function<void(bool isSuccess)> onAnswer) {
    AnswerLater([this, onAnswer = std::move(onAnswer)] {
        // Only payments without a Finish are still in the ledger, so finished ones do not come
        // back. Offline nothing is announced and the answer is false.
        if (!_behaviour.IsOffline) AnnouncePayments();
        onAnswer(!_behaviour.IsOffline);
    });
}

// Writes the whole ledger, count included. Pay relies on the result to know whether the payment
// may stand.
bool LocalStore::WriteLedger() {
    return Engine::Files::Write(_file, Engine::FieldWriter::Write(_ledger).dump(1));
}

}  // namespace Services
