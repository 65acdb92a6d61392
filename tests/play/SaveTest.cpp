/*
 * Checks when the profile is written, that it outlives a killed game, and how a start copes with a
 * data folder that is in use or damaged. Changes go into the active storage first and reach the
 * disk through a save, either at once or with the next frame. Tests that start a second game give
 * it the same folder after End, or a copy of it.
 */
#include "engine/data/Preferences.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/records/EnergySettings.h"
#include "game/shared/WalletSignals.h"
#include "tests/play/GameFixture.h"
#include "tests/support/LogLines.h"

namespace Game::Managers {
namespace {

class SaveTest : public GameFixture {
protected:
    auto& Saves() { return Get<SaveManager::ISaveManager>(); }
    auto& Active() { return *Saves().GetActiveStorage(); }
};

TEST_F(SaveTest, WritesOnceAFrame) {
    BeginInMenu();
    int saves = 0;
    Engine::Lifetime life;
    Root().Signals().Subscribe<SaveManager::PostSaveSignal>(life, [&](const auto&) { ++saves; });
    // Three requests and the coin signal fall into one frame and are answered by one write when
    // that frame runs.
    for (int i = 0; i < 3; ++i) Saves().Save(false);
    Active().SetCoinCount(7);
    Root().Signals().Fire(CoinManager::CoinsSaveSignal{});
    EXPECT_EQ(saves, 0);
    Session().Step(1);
    EXPECT_EQ(saves, 1);

    Saves().Save(false);
    // Save(true) writes at once and also settles the request before it, so the two frames that
    // follow add nothing.
    Saves().Save(true);
    EXPECT_EQ(saves, 2);
    Session().Step(2);
    EXPECT_EQ(saves, 2);
}

TEST_F(SaveTest, KeepsAChangeInPlaceThoughTheGameIsKilled) {
    auto options = Options();
    BeginInMenu(options);
    // Changed through the pointer, with no setter to notice it; the save has to pick up the record
    // as it stands.
    Active().GetEnergyManagerSettings()->CurrentCount = 17;
    Saves().Save(false);
    Session().Step(1);

    // What the device holds now; the first game knows nothing of it.
    TestSupport::TemporaryFolder later;
    std::filesystem::copy(options.launch.data, later.Path(), std::filesystem::copy_options::recursive);
    options.launch.data = later.Path();
    BeginInMenu(options);
    EXPECT_EQ(Active().GetEnergyManagerSettings()->CurrentCount, 17);
}

TEST_F(SaveTest, TheDataBelongsToOneGameAtATime) {
    auto options = Options();
    Begin(options);
    EXPECT_THROW(Drive::Session{options}, std::runtime_error);
    End();
    EXPECT_NO_THROW(Begin(options));
}

TEST_F(SaveTest, StartsWithADamagedProfileAndKeepsItAside) {
    auto options = Options();
    BeginInMenu(options);
    Active().SetStarCount(3);
    // The game has to let go of the folder before the test edits the file.
    End();
    const auto file = options.launch.data / "preferences";
    std::string damaged;
    {
        Engine::Preferences preferences(file);
        // The first 100 characters leave a profile that is cut short and cannot be decoded.
        damaged = preferences.GetText("Profile").substr(0, 100);
        preferences.SetText("Profile", damaged);
        preferences.Flush();
    }
    // Listens before the start, since the message is logged while the profile loads.
    TestSupport::LogLines log;
    BeginInMenu(options);
    EXPECT_EQ(log.CountOf("Exception occured while decoding data!"), 1);
    EXPECT_EQ(Active().GetStarCount(), 0);
    End();
    EXPECT_EQ(Engine::Preferences(file).GetText("Profile.damaged"), damaged);
}

}  // namespace
}  // namespace Game::Managers
