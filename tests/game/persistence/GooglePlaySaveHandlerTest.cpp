/*
 * Checks when and how the local save is copied to the cloud. A save makes the handler open the
 * cloud's game, read the copy there and commit new bytes if that loses nothing. The fake cloud
 * holds each answer back until Answer is called, so a test can let time pass in the middle of an
 * upload. Pass moves the clock in small frames, and the number of opens tells how many uploads
 * were begun.
 */
#include "game/persistence/cloud/GooglePlaySaveHandler.h"

#include <gtest/gtest.h>

#include <deque>

#include "game/persistence/save/SerializablePrefs.h"
#include "tests/game/persistence/SavingRoot.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

using namespace Game::Managers::SaveManager;
using Services::SavedGame;
using Services::SavedGameStatus;

namespace {

// Answers when the test says so.
class FakeCloud final : public Services::ICloudSavedGames {
public:
    bool IsAvailable() const override { return true; }
    bool IsSignedIn() const override { return isSignedIn; }
    void SignIn(const Engine::Lifetime::Token&, std::function<void(bool)>) override {}
    void Open(const std::string& fileName, Services::SavedGameConflictStrategy,
              const Engine::Lifetime::Token& owner, OnGame onAnswer) override {
        ++opens;
        // Copies the name, the owner's token and the callback, as the caller's references may be
        // gone by then. The status is read only when the answer is given, so a test can still
        // change it after the call.
        answers.push_back([=, this] {
            if (owner.IsAlive()) onAnswer(openStatus, SavedGame{fileName});
        });
    }
    void Read(const SavedGame& game, const Engine::Lifetime::Token& owner, OnBytes onAnswer) override {
        answers.push_back([=, this] {
            // Without a copy the bytes are empty, and so they are when reading fails; only the
            // status tells the two apart.
            const auto bytes = readStatus == SavedGameStatus::Success ? saved[game.fileName] : "";
            if (owner.IsAlive()) onAnswer(readStatus, bytes);
        });
    }
    void Commit(const SavedGame& game, const Services::SavedGameUpdate&, const std::string& bytes,
                const Engine::Lifetime::Token& owner, OnGame onAnswer) override {
        answers.push_back([=, this] {
            // The bytes are stored even if the owner is no longer alive, as what has been sent
            // cannot be called back. Only the answer is withheld.
            if (commitStatus == SavedGameStatus::Success) saved[game.fileName] = bytes;
            if (owner.IsAlive()) onAnswer(commitStatus, game);
        });
    }

    void Answer() {
        while (!answers.empty()) {
            // Taken off the queue before it runs, because an answer may ask for the next step and
            // add to the queue. That way one call of Answer carries an upload from opening through
            // to the commit.
            auto answer = answers.front();
            answers.pop_front();
            answer();
        }
    }

    bool isSignedIn = true;
    SavedGameStatus openStatus = SavedGameStatus::Success;
    SavedGameStatus readStatus = SavedGameStatus::Success;
    SavedGameStatus commitStatus = SavedGameStatus::Success;
    int opens = 0;
    std::deque<std::function<void()>> answers;
    std::map<std::string, std::string> saved;
};

class GooglePlaySaveHandlerTest : public testing::Test {
protected:
    GooglePlaySaveHandlerTest() {
        _root.container.BindInstance<Services::ICloudSavedGames>(cloud);
        _root.container.Bind<GooglePlaySaveHandler>();
        _root.Start();
    }

    void Save() { _root.Saves().Save(true); }
    void Save(int level) {
        _root.Active().SetCurrentLevel(level);
        Save();
    }
    void Pass(double seconds) {
        // Frames of a quarter of a second let the handler's timers run out at their own moment and
        // not all in one leap.
        for (double end = _root.clock.RealTime() + seconds; _root.clock.RealTime() < end;) _root.Frame(0.25);
    }

    TestSupport::LogLines log;
    FakeCloud cloud;
    TestSupport::TemporaryFolder _folder;
    // Declared last, so it is destroyed first, while the cloud and the folder it uses still exist.
    TestSupport::SavingRoot _root{_folder.Path()};
};

}  // namespace

TEST_F(GooglePlaySaveHandlerTest, UploadsTheSaveAndNoMoreThanItHasTo) {
    Save();
    // Together with the next second this places the first upload between 5 and 6 seconds after the
    // start.
    Pass(5);
    EXPECT_EQ(cloud.opens, 0);
    Pass(1);
    EXPECT_EQ(cloud.opens, 1);
    // An upload is already waiting for its answer, so this save must not open a second one.
    Save();
    Pass(50);
    EXPECT_EQ(cloud.opens, 1);
    cloud.Answer();
    EXPECT_EQ(SerializablePrefs::FromBytes(cloud.saved.at("save.dat"))->Keys.size(), 2u);

    // The copy holds the second save as well, since the game was opened after it.
    Pass(300);
    EXPECT_EQ(cloud.opens, 1);
    // After so long a pause a new save goes up within a second, without the wait of the first.
    Save();
    Pass(1);
    EXPECT_EQ(cloud.opens, 2);
}

TEST_F(GooglePlaySaveHandlerTest, RepeatsAFailedUploadAfterAPause) {
    struct Case {
        const char* name;
        bool isSignedIn;
        SavedGameStatus open;
        SavedGameStatus commit;
    } cases[] = {
        {"signed out", false, SavedGameStatus::Success, SavedGameStatus::Success},
        {"no access", true, SavedGameStatus::TimeoutError, SavedGameStatus::Success},
        {"no upload", true, SavedGameStatus::Success, SavedGameStatus::InternalError},
    };
    // Gets the wait at the start out of the way, so that the attempt in each case begins soon
    // after its Save.
    Pass(130);
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        // Otherwise the copy from the case before could pass for a successful repeat.
        cloud.saved.clear();
        cloud.isSignedIn = c.isSignedIn;
        cloud.openStatus = c.open;
        cloud.commitStatus = c.commit;
        Save();
        Pass(6);
        cloud.Answer();
        // The cloud works again at once, so from here on only the pause can hold the handler back.
        cloud.isSignedIn = true;
        cloud.openStatus = cloud.commitStatus = SavedGameStatus::Success;
        auto opens = cloud.opens;
        // Counted from the Save, the repeat comes after more than 116 but within 131 seconds, and
        // without another Save.
        Pass(110);
        EXPECT_EQ(cloud.opens, opens);
        Pass(15);
        cloud.Answer();
        EXPECT_FALSE(cloud.saved["save.dat"].empty());
        Pass(10);
    }
}

TEST_F(GooglePlaySaveHandlerTest, GivesUpOnAnUploadWithoutAnswer) {
    Save();
    Pass(10);
    Save();
    // The first upload was opened 5 to 6 seconds after the start. At 55 seconds it still blocks
    // the second save, at 70 it has been given up.
    Pass(45);
    EXPECT_EQ(cloud.opens, 1);
    Pass(15);
    EXPECT_EQ(cloud.opens, 2);
    // Answers both openings, the abandoned one too, but only one of them may end in a stored copy.
    cloud.Answer();
    EXPECT_EQ(log.CountOf("[GPGS] Saved save.dat"), 1);
}

TEST_F(GooglePlaySaveHandlerTest, NeverReplacesMoreProgressByLess) {
    Save(50);
    // The cloud's copy starts out as the save at level 50, and the same bytes serve for the
    // comparison later.
    const std::string before = cloud.saved["save.dat"] = _root.Saves().GetBytes();
    // Level 0 is less than the cloud has, so the upload must stop after reading.
    Save(0);
    Pass(10);
    cloud.Answer();
    EXPECT_EQ(cloud.saved["save.dat"], before);

    // Nor is anything written over a copy that nobody could read.
    cloud.readStatus = SavedGameStatus::InternalError;
    Save(51);
    Pass(130);
    cloud.Answer();
    EXPECT_EQ(cloud.saved["save.dat"], before);
    cloud.readStatus = SavedGameStatus::Success;
    // Long enough for the pause after a failure to end: level 51 goes up without a new Save once
    // the copy can be read.
    Pass(130);
    cloud.Answer();
    EXPECT_EQ(cloud.saved["save.dat"], _root.Saves().GetBytes());
}

TEST_F(GooglePlaySaveHandlerTest, KeepsADamagedCopyBesideTheNewOne) {
    // Bytes that cannot be decoded say nothing about progress, so they do not stop the upload but
    // are first put aside under another name.
    cloud.saved["save.dat"] = "damaged";
    Save(7);
    Pass(10);
    cloud.Answer();
    EXPECT_EQ(cloud.saved["save.damaged.dat"], "damaged");
    EXPECT_EQ(cloud.saved["save.dat"], _root.Saves().GetBytes());
    EXPECT_EQ(log.CountOf("[GPGS] The copy of the save cannot be decoded: "), 1);
}
