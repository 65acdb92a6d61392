/*
 * Checks the store of energy parcels: what it holds at first, what it drops when full, and that a
 * parcel pays out once. Parcels come in by signal and go out through ConsumeEnergy, which raises
 * the count of the EnergyManager bound beside it.
 */
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/storages/EnergyStorageManager.h"
#include "tests/game/economy/EconomyTest.h"

namespace {

using namespace Game::Managers::EnergyStorageManager;
using Game::Managers::EnergyManager::EnergyManager;

class EnergyStorageTest : public TestSupport::EconomyTest {
protected:
    EnergyStorageManager& Make() {
        root.container.Signals().Declare<PushEnergyToStorageSignal>();
        root.container.Signals().Declare<EnergyStorageUpdatedSignal>();
        root.container.BindValue(Game::Managers::EnergyManager::BalanceSettings());
        root.container.BindValue(EnergyStorageSettings());
        root.container.Bind<EnergyManager>();
        root.container.Bind<EnergyStorageManager>();
        root.Start();
        return root.container.Resolve<EnergyStorageManager>();
    }
    void Push(const std::string& id, int count = 5) {
        root.container.Signals().Fire(
            PushEnergyToStorageSignal{id, EnergyStorage::ESourceType::StarChest, "", count});
    }
    // Copies the ids in stored order, oldest first, so a result stays valid when the store
    // changes.
    std::vector<std::string> Ids() const {
        std::vector<std::string> ids;
        for (auto& parcel : *storage.GetStoredEnergy()) ids.push_back(parcel.Id);
        return ids;
    }
    // Make starts the root, so it must run before the EnergyManager is resolved below.
    EnergyStorageManager& storage = Make();
    EnergyManager& energy = root.container.Resolve<EnergyManager>();
};

TEST_F(EnergyStorageTest, AFullOneDropsTheOldest) {
    // Five initial parcels and six new ones are 11, one more than the store keeps, so "initial_0"
    // goes.
    for (const char* id : {"a", "b", "c", "d", "e", "f"}) Push(id);
    EXPECT_EQ(Ids(), (std::vector<std::string>{"initial_1", "initial_2", "initial_3", "initial_4", "a", "b",
                                               "c", "d", "e", "f"}));
    root.container.Signals().Fire(Game::Managers::SaveManager::ProfileReplacedSignal{});
    EXPECT_EQ(Ids().size(), 5) << "what a new player has is not what was made of it";
    EXPECT_EQ(Ids().front(), "initial_0");
}

TEST_F(EnergyStorageTest, AParcelIsUsedOnce) {
    energy.SpendEnergy();
    energy.SpendEnergy();
    Push("twin");
    Push("twin");
    // Both parcels share an id, so one use pays 5 (40 to 45) and leaves neither behind. An unknown
    // or empty id does nothing.
    storage.ConsumeEnergy("twin");
    EXPECT_EQ(energy.GetCurrentEnergy(), 45);
    storage.ConsumeEnergy("twin");
    storage.ConsumeEnergy("");
    EXPECT_EQ(energy.GetCurrentEnergy(), 45);
    EXPECT_EQ(Ids().size(), 5);
    // Without an id each parcel gets one of its own, or two such parcels would count as the same.
    Push("");
    Push("");
    EXPECT_NE(Ids()[5], Ids()[6]);
    storage.ConsumeEnergy("initial_0");
    EXPECT_EQ(energy.GetCurrentEnergy(), 50);
    EXPECT_EQ(Ids().size(), 6);
}

}  // namespace
