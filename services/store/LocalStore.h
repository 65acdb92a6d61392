#pragma once

#include <filesystem>
#include <map>

#include "engine/data/Files.h"
#include "engine/fields/Asset.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "services/store/IStore.h"
#include "services/store/StorePrices.h"

namespace Engine {
class Button;
class Clock;
class Label;
}  // namespace Engine

namespace Services {

enum class StoreAnswer { Ask, Confirm, Cancel, Fail };

// How the stand-in for the store behaves.
struct LocalStoreBehaviour {
    // What becomes of a purchase. `Ask`: whoever holds the device decides.
    StoreAnswer Answer = StoreAnswer::Ask;
    StoreFailure Failure = StoreFailure::PaymentDeclined;
    // Before each answer, in real time.
    double AnswerSeconds = 0.5;
    // The store cannot be reached.
    bool IsOffline = false;
    // What is paid for is announced no sooner than when the game asks for its products again.
    bool LosesAnswers = false;
    bool RestoresPurchases = false;

    void Fields(Engine::FieldVisitor& visit);
};

// A store for devices without one: a panel over everything on which the player pays, cancels or is refused.
// Prices stand in a file of the content; no money moves. Payments are written down before they are announced,
// so they outlive the game until they are finished.
class LocalStore final : public Engine::Component, public IStore {
public:
    void Construct(const Engine::AppFolders& folders, Engine::RoutineRunner& routines,
                   const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;

    void Initialize(const std::vector<std::string>& productIds, IStoreListener& listener) override;
    const StoreProduct* FindProduct(const std::string& productId) const override;
    void Purchase(const std::string& productId) override;
    void Finish(const std::string& transactionId) override;
    bool CanRestorePurchases() const override { return _behaviour.RestoresPurchases; }
    void RestorePurchases(std::function<void(bool isSuccess)> onAnswer) override;

    void SetBehaviour(const LocalStoreBehaviour& behaviour) { _behaviour = behaviour; }

private:
    // Payments that were not finished, in their order, and how many there have ever been.
    struct Ledger {
        struct Payment {
            std::string ProductId;
            std::string TransactionId;
            std::string Receipt;
            void Fields(Engine::FieldVisitor& visit);
        };
        int Count = 0;
        std::vector<Payment> Payments;
        void Fields(Engine::FieldVisitor& visit);
    };

    Engine::RoutineHandle AnswerLater(std::function<void()> answer);
    void ListProducts(const std::vector<std::string>& productIds);
    void AnnouncePayments();
    void AskPlayer(const StoreProduct& product);
    void Decide(const std::string& productId, StoreAnswer answer);
    void Pay(const std::string& productId);
    void Refuse(const std::string& productId, StoreFailure reason);
    bool WriteLedger();

    std::filesystem::path _file;
    Engine::RoutineRunner* _routines = nullptr;
    const Engine::Clock* _clock = nullptr;
    IStoreListener* _listener = nullptr;
    std::map<std::string, StoreProduct, std::less<>> _products;
    Ledger _ledger;
    Engine::RoutineHandle _initializing;
    // For what the panel asks; empty while it is closed.
    std::string _asked;
    double _askedAt = 0;

    LocalStoreBehaviour _behaviour;
    Engine::Asset<StorePrices> _prices;
    std::string _currency;
    Engine::Link<Engine::Object> _panel;
    Engine::Link<Engine::Label> _productText;
    Engine::Link<Engine::Label> _priceText;
    Engine::Link<Engine::Button> _payButton;
    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Button> _failButton;
};

}  // namespace Services
