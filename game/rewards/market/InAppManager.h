#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/async/RoutineRunner.h"
#include "engine/container/Container.h"
#include "game/persistence/Forward.h"
#include "game/records/BuyRequestFailureReason.h"
#include "game/records/BuyResultArgs.h"
#include "game/records/Forward.h"
#include "game/rewards/market/Money.h"
#include "game/shared/Forward.h"
#include "services/store/IStore.h"

namespace Game::Systems::PremiumMarket {

class IPurchaseReceiver;

// The only one who talks to the store. It keeps one list of all products that were ever asked for, so that
// catalogue and sales share a session, and sees to it that each payment is handed out once: handed out,
// written to the save together with its number, and only then finished with the store. Whatever was paid and
// not finished is announced by the store again. What was sold stands in the save before the store is asked,
// as the payment may come in a later run, when something else is on offer.
class InAppManager final : public Services::IStoreListener, public Engine::IInitializable {
public:
    using OnSuccess = std::function<void()>;
    using OnFailure = std::function<void(BuyRequestFailureReason)>;

    InAppManager(Services::IStore& store, Engine::Lazy<IPurchaseReceiver> receiver,
                 Managers::SaveManager::ISaveManager& saveManager,
                 const Managers::NetworkManager::INetworkManager& networkManager,
                 const Managers::VersionManager::GameVersion& version, Engine::RoutineRunner& routines,
                 Engine::SignalBus& signalBus);
    void Initialize() override;

    // Asks the store for these products, unless it has answered for them already.
    void InitializePurchasing(const std::vector<std::string>& productIds);
    bool IsInitialized() const { return _state == EState::Initialized; }
    bool IsInitializationFailed() const { return _state == EState::Failed; }
    // Whether prices can be read. A build for tests goes on without a store, others ask until it answers.
    bool HasAnswered() const;

    // Nothing is free, and in no currency, that the store does not sell.
    Money GetPrice(const std::string& productId) const;
    std::string GetPriceString(const std::string& productId) const;
    std::string GetPriceCurrency(const std::string& productId) const;
    // Writes into a product what it costs.
    void SetPrice(PremiumProduct& product) const;

    // One purchase of a product at a time. The goods are with the player before `success` is called.
    void BuyProduct(const PremiumProduct& product, OnSuccess success, OnFailure failure);
    // Whether the store has still to answer a purchase of this product.
    bool IsOrdered(const std::string& productId) const;
    void RestorePurchases();

    void OnStoreInitialized() override;
    void OnStoreFailed() override;
    void OnPurchased(const Services::StorePurchase& purchase) override;
    void OnPurchaseFailed(const std::string& productId, Services::StoreFailure reason) override;

    static BuyRequestFailureReason GetFailureReason(Services::StoreFailure reason);

private:
    enum class EState { Idle, Asking, Initialized, Failed };
    struct BuyRequest {
        std::string ProductId;
        OnSuccess SuccessCallback;
        OnFailure FailureCallback;
    };

    void AskStore();
    Engine::Routine AskAgainLater();
    const Services::StoreProduct* FindProduct(const std::string& productId) const;
    // Empty callbacks if nobody waits for it.
    BuyRequest TakeRequest(const std::string& productId);
    // Several orders of a product may wait for their payment, from earlier runs. The latest is taken first.
    void PushSold(const std::string& key, std::shared_ptr<PremiumProduct> product);
    std::shared_ptr<PremiumProduct> TakeSold(const std::string& key);
    BuyResultArgs ReadPurchase(const Services::StorePurchase& purchase) const;
    void FinishSaved();

    Services::IStore& _store;
    Engine::Lazy<IPurchaseReceiver> _receiver;
    Managers::SaveManager::ISaveManager& _saveManager;
    const Managers::NetworkManager::INetworkManager& _networkManager;
    const Managers::VersionManager::GameVersion& _version;
    Engine::RoutineRunner& _routines;
    Engine::SignalBus& _signalBus;
    EState _state = EState::Idle;
    std::vector<std::string> _ids;
    std::vector<BuyRequest> _currentRequests;
    // Transactions whose goods wait for the next save to be written.
    std::vector<std::string> _handedOut;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Systems::PremiumMarket
