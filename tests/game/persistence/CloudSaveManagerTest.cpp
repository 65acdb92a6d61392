/*
 * Checks that profiles survive in the saved games of a social platform. A map in memory plays the
 * platform and outlives the managers, so each call of Start is a new launch that sees only what
 * was saved before. Profiles are activated by file name but lie on the platform under their
 * display name.
 */
#include "game/persistence/cloud/CloudSaveManager.h"

#include <gtest/gtest.h>

#include <map>

#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"

using namespace Game::Managers::SaveManager;
using GooglePlayManager::GooglePlaySaveManager;

namespace {

class FakePlatform final : public Game::Managers::SocialPlatformManager::ISocialPlatform {
public:
    bool IsAuthenticated() const override { return true; }
    // Asking for an unknown name returns an empty string and also creates the entry, so HasKey
    // would be true for it afterwards.
    std::string Load(const std::string& saveName) override { return games[saveName]; }
    void Save(const std::string& saveName, const std::string& data) override { games[saveName] = data; }
    bool HasKey(const std::string& saveName) override { return games.contains(saveName); }

    std::map<std::string, std::string> games;
};

class CloudSaveManagerTest : public testing::Test {
protected:
    CloudSaveManagerTest() { signals.Declare<SaveSignal>(); }
    // The manager refers to the signals and the platform of the fixture, which stay alive for the
    // whole test.
    GooglePlaySaveManager Start() { return GooglePlaySaveManager({}, signals, platform); }

    Engine::SignalBus signals;
    FakePlatform platform;
};

}  // namespace

TEST_F(CloudSaveManagerTest, KeepsEachProfileInASavedGame) {
    {
        auto saves = Start();
        EXPECT_EQ(saves.GetActiveStorage(), nullptr);
        saves.Save(false);
        EXPECT_EQ(platform.games.size(), 1u) << "what is common, at once";
        saves.CreateStorage("Ann", "ann.dat");
        saves.CreateStorage("Bob", "bob.dat");
        saves.SetActiveStorage("bob.dat");
        saves.GetActiveStorage()->SetCurrentLevel(7);
        saves.Save(false);
    }
    EXPECT_EQ(Start().GetActiveStorage()->GetCurrentLevel(), 7);
    EXPECT_EQ(Start().GetAvailableStorageReferences().size(), 2u);
    EXPECT_EQ(iCloudManager::iCloudSaveManager(signals, {}, platform).GetActiveStorage(), nullptr)
        << "the other platform's containers are others";

    // The active profile can no longer be read, so the next launch has to fall back on the other
    // one.
    platform.games["Bob"] = "damaged";
    auto saves = Start();
    EXPECT_EQ(saves.GetActiveStorageReference()->DisplayName, "Ann");
    saves.Save(true);
    // With Ann's game gone and Bob's damaged, no profile may be offered.
    platform.games.erase("Ann");
    EXPECT_TRUE(Start().GetAvailableStorageReferences().empty());
}
