/*
 * Takes level packs through whole runs of the game: pack 1 from the application's folder, others
 * from a local HTTP server, with the downloads kept on the device and judged by published
 * checksums. A test prepares files and answers, starts a PacksRoot and drives its frames until a
 * counter such as loaded or networkErrors reaches a value. The counters count events and not
 * packs, so a pack that is announced again raises loaded again. For a restart, a test ends its run
 * and starts another on the same folder.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Text.h"
#include "engine/data/Encoding.h"
#include "game/persistence/packs/AllLevelPackCollector.h"
#include "game/persistence/packs/LevelPackSettings.h"
#include "game/records/LevelSettings.h"
#include "game/shared/GameSignals.h"
#include "game/shared/LevelSettingsSignals.h"
#include "tests/game/persistence/packs/LevelPackBundles.h"
#include "tests/game/persistence/packs/PacksRoot.h"
#include "tests/support/HttpServer.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

namespace Game::Managers {
using namespace Game::Managers::PackManager;
using Game::Managers::VersionManager::GameLevelGroup;
using testing::ElementsAre;
using testing::Pair;
using TestSupport::HttpServerResponse;
using TestSupport::ScenesOf;
using TestSupport::SettingsOf;

namespace {

// Part of the paths on the server. KeepOldPack records 1.3.0 instead, so its pack counts as one
// from another version.
constexpr const char* version = "1.4.2";

// For pack 2 the lines are "levelpack2:MD5:size" and "levelpack2_settings:MD5"; only the scenes
// have a third field, their size in bytes.
std::string ChecksumsOf(int pack) {
    return fmt::format("levelpack{0}:{1}:{2}\r\nlevelpack{0}_settings:{3}\r\n", pack,
                       Engine::ToHex(Engine::Md5(ScenesOf(pack))), ScenesOf(pack).size(),
                       Engine::ToHex(Engine::Md5(SettingsOf(pack))));
}

class LevelPacksTest : public testing::Test {
protected:
    // Pack 1 comes with the application and pack 2 is on the server. Pack 1 has no published list,
    // and packs 3 and 4 have nothing on the server unless a test adds it.
    LevelPacksTest() {
        Engine::Files::Write(folder / "content/windows/levelpack1", ScenesOf(1));
        Engine::Files::Write(folder / "content/windows/levelpack1_settings", SettingsOf(1));
        Publish("levelpack2", ScenesOf(2));
        Publish("levelpack2_settings", SettingsOf(2));
        Publish("levelpack2_checksum", ChecksumsOf(2));
    }

    void Publish(const std::string& file, std::string body) {
        Publish(file, [body = std::move(body)](int) { return HttpServerResponse{.body = body}; });
    }
    // `answer` gets the number of the request, from 0.
    void Publish(const std::string& file, std::function<HttpServerResponse(int)> answer) {
        // The handler can be copied and called from another thread, so its copies share one atomic
        // count. Publishing a file anew starts again at 0, while CountRequests goes on counting
        // over the whole test.
        auto count = std::make_shared<std::atomic<int>>(0);
        server.Handle(fmt::format("/{}/windows/{}", version, file),
                      [answer = std::move(answer), count](const auto&) { return answer((*count)++); });
    }
    int CountRequests(const std::string& ending) {
        int count = 0;
        // Only the end of the path is compared, so "levelpack2" counts neither
        // "levelpack2_settings" nor "levelpack2_checksum".
        for (const auto& request : server.Requests()) count += request.path.ends_with(ending);
        return count;
    }

    // A run that has loaded what was on the device.
    std::unique_ptr<TestSupport::PacksRoot> Start() {
        auto run = std::make_unique<TestSupport::PacksRoot>(folder.Path(), server.Url());
        run->save.Start();
        return run;
    }
    // As an earlier version of the game left the second pack.
    void KeepOldPack(const std::string& scenes) {
        // This run serves to write the save. No frame passes in it, so it does not get to judge
        // the files, and it ends with the function, before the test starts a run of its own.
        auto run = Start();
        Engine::Files::Write(folder / "data/windows/levelpack2", scenes);
        Engine::Files::Write(folder / "data/windows/levelpack2_settings", SettingsOf(2));
        auto record = std::make_shared<LevelPacksCollectorSettings>();
        // Pack 2 goes first, and tests rely on it: one reads PackSettings[0] as the old pack,
        // another expects the order 2, 1.
        for (int number : {2, 1}) {
            record->PackSettings.push_back(std::make_shared<LevelPackSettings>());
            record->PackSettings.back()->Number = number;
            record->PackSettings.back()->Version = "1.3.0";
        }
        run->save.Active().SetPackCollectorSettings(record);
        run->save.Saves().Save(true);
    }
    // Keeps the order of the record. The save must already have pack settings, as the pointer is
    // used without a check.
    static std::vector<int> Recorded(TestSupport::PacksRoot& run) {
        std::vector<int> numbers;
        for (const auto& pack : run.save.Active().GetPackCollectorSettings()->PackSettings) {
            numbers.push_back(pack->Number);
        }
        return numbers;
    }

    TestSupport::LogLines log;
    TestSupport::TemporaryFolder folder;
    TestSupport::HttpServer server;
};

TEST_F(LevelPacksTest, PlaysTheFirstPackFromTheApplication) {
    auto run = Start();
    auto& packs = run->Packs();
    // The argument is a level, not the number of a pack. The call tells the state and also sets
    // the loading of a missing pack going, so some tests ignore its result. LoadPack, in contrast,
    // takes the pack's number.
    EXPECT_EQ(packs.TryLoadLevelPack(1), ECheckingPackState::Load);
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 1; }));
    EXPECT_EQ(packs.TryLoadLevelPack(1), ECheckingPackState::Complete);
    EXPECT_TRUE(packs.IsLoadedCurrentLevelPack());
    // Pack 4 ends with level 7, as pack n has the levels 2n - 2 and 2n - 1, so 8 is the first
    // level outside.
    for (int level : {-1, 8, 2'000'000'000}) {
        EXPECT_EQ(packs.TryLoadLevelPack(level), ECheckingPackState::None) << level;
    }
    EXPECT_EQ(CountRequests("levelpack1") + CountRequests("levelpack2"), 0);
    EXPECT_THAT(Recorded(*run), ElementsAre(1));

    std::string scene;
    // The name of the scene is there at once in the last argument, while the returned load still
    // has to finish.
    const auto load = packs.GetCurrentScene(1, GameLevelGroup::B, scene);
    EXPECT_EQ(scene, "level_1B");
    ASSERT_TRUE(load && run->RunUntil([&] { return load->IsDone(); }));
    EXPECT_TRUE(run->scenes.IsLoaded("level_1B"));
    packs.GetCurrentScene(0, GameLevelGroup::B, scene);
    EXPECT_EQ(scene, "level_0") << "where the group has no variant";
    // Level 2 belongs to pack 2, which is not loaded, so there is no load to return.
    EXPECT_FALSE(packs.GetCurrentScene(2, GameLevelGroup::A, scene));

    Engine::Lifetime owner;
    std::map<GameLevelGroup, int> times;
    for (auto group : {GameLevelGroup::A, GameLevelGroup::B, GameLevelGroup::C}) {
        packs.GetLevelSettings(1, group, owner.GetToken(),
                               [&times, group](auto settings) { times[group] = settings->FullTime; });
    }
    run->RunUntil([&] { return times.size() == 3; });
    // Group C has no settings of its own and gets the plain ones with 100, like A; group B has an
    // entry with 200.
    EXPECT_THAT(times, ElementsAre(Pair(GameLevelGroup::A, 100), Pair(GameLevelGroup::B, 200),
                                   Pair(GameLevelGroup::C, 100)));
}

TEST_F(LevelPacksTest, ShowsTheComicsOfALevel) {
    auto run = Start();
    run->RunUntil([&] { return run->loaded == 1; });
    auto& packs = run->Packs();
    Engine::Lifetime owner;
    std::vector<std::string> shown;
    const auto show = [&](const Engine::SpritePtr& comics) { shown.push_back(comics->name); };
    packs.GetComicsForLevelAsync(1, owner.GetToken(), show);
    ASSERT_TRUE(run->RunUntil([&] { return shown.size() == 1; }));
    // With pack 1 alone there is neither an atlas comics-2 nor a level 2, so these two requests
    // stay unanswered and only comics12 brings the count to 2.
    packs.GetComicsForNameAsync("comics2", owner.GetToken(), show);
    packs.GetComicsForLevelAsync(2, owner.GetToken(), show);
    packs.GetComicsForNameAsync("comics12", owner.GetToken(), show);
    ASSERT_TRUE(run->RunUntil([&] { return shown.size() == 2; }));
    packs.GetComicsForNameAsync("comics12", owner.GetToken(), show);
    EXPECT_THAT(shown, ElementsAre("comics1", "comics12", "comics12")) << "the last one at once";

    packs.LoadPack(2);
    run->RunUntil([&] { return run->loaded == 2; });
    // The settings of level 2 name comics1, while pack 2 brings only the atlases comics-2 and
    // comics-12. The search therefore has to go on to another loaded pack.
    packs.GetComicsForLevelAsync(2, owner.GetToken(), show);
    EXPECT_TRUE(run->RunUntil([&] { return shown.size() == 4; })) << "pack 1 has what pack 2 lacks";
}

TEST_F(LevelPacksTest, FetchesAPackToItsEndWhateverTheNetworkDoes) {
    // Request 0 breaks off after 50,000 of more than 200,000 bytes, request 1 gets status 503 and
    // request 2 the whole file. These are the three requests counted at the end, after the
    // restart.
    Publish("levelpack2", [](int request) {
        HttpServerResponse whole{.body = ScenesOf(2)};
        if (request == 0) whole.cutOffAfter = 50'000;
        if (request == 1) whole = {.status = 503};
        return whole;
    });
    auto run = Start();
    run->RunUntil([&] { return run->loaded == 1; });
    EXPECT_EQ(run->Packs().TryLoadLevelPack(2), ECheckingPackState::Load);
    ASSERT_TRUE(run->RunUntil([&] { return run->networkErrors == 1; }));
    EXPECT_FALSE(run->Packs().IsLoadedLevelPackForLevel(2));

    run->network.isThere = false;
    run->RunFrames(200);
    EXPECT_EQ(CountRequests("levelpack2"), 1) << "it waits for the network";
    EXPECT_THAT(Recorded(*run), ElementsAre(1));
    run->network.isThere = true;
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
    EXPECT_EQ(run->networkErrors, 1) << "one for a request";
    EXPECT_EQ(run->Packs().TryLoadLevelPack(3), ECheckingPackState::Complete);
    EXPECT_THAT(Recorded(*run), ElementsAre(1, 2));

    // Ends the old run first. Assigning Start() alone would keep it alive while the next one
    // already starts on the same folder.
    run = nullptr;
    run = Start();
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
    EXPECT_EQ(run->Packs().TryLoadLevelPack(3), ECheckingPackState::Complete);
    EXPECT_EQ(CountRequests("levelpack2"), 3) << "it is on the device now";
}

TEST_F(LevelPacksTest, KeepsOnlyThePacksAroundThePlayerWhenItIsTold) {
    auto run = Start();
    run->RunUntil([&] { return run->loaded == 1; });
    auto& packs = run->Packs();
    // Level 1 is the last one of pack 1, so fetching ahead from here means pack 2.
    run->save.Active().SetCurrentLevel(1);
    packs.OnGameStateChanged({GameManager::GameState::Gameplay, GameManager::GameState::Menu});
    packs.OnGameStateChanged({GameManager::GameState::Menu, GameManager::GameState::Gameplay});
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 2; })) << "the next pack";
    EXPECT_TRUE(packs.ContainsScene(2));
    packs.OnLevelSettingsUpdated({2});
    EXPECT_TRUE(packs.ContainsScene(0)) << "it belongs to the application";
    // Level 4 begins pack 3, so pack 2 now lies behind the player. Its scenes are closed and its
    // file is deleted as well.
    packs.OnLevelSettingsUpdated({4});
    EXPECT_FALSE(packs.ContainsScene(2));
    EXPECT_FALSE(std::filesystem::exists(folder / "data/windows/levelpack2"));
}

TEST_F(LevelPacksTest, FetchesAgainWhatIsNotThePublishedFile) {
    Publish("levelpack2", [](int request) {
        if (request == 0) return HttpServerResponse{.body = "<html>Log in to the free network</html>"};
        // The second answer is a sound bundle, but of pack 3. Opening it would succeed and bring
        // level 4, so the pack has to be compared with what was published for pack 2.
        return HttpServerResponse{.body = request == 1 ? ScenesOf(3) : ScenesOf(2)};
    });
    auto run = Start();
    // Waits until the run has also asked for the list of pack 4, so that it has turned to the
    // lists before the pack is requested.
    run->RunUntil([&] { return CountRequests("levelpack4_checksum") == 1 && run->loaded == 1; });
    run->Packs().LoadPack(2);
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
    EXPECT_EQ(CountRequests("levelpack2"), 3);
    EXPECT_TRUE(run->Packs().ContainsScene(2));
    EXPECT_FALSE(run->Packs().ContainsScene(4));
}

TEST_F(LevelPacksTest, FetchesAgainWhatIsDamagedOnTheDevice) {
    // This text is no archive, so the pack cannot be opened and is fetched although the save lists
    // it.
    KeepOldPack("no bundle");
    auto run = Start();
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
    EXPECT_EQ(CountRequests("levelpack2"), 1);
    EXPECT_EQ(run->Packs().TryLoadLevelPack(2), ECheckingPackState::Complete);

    // A few wrong bytes leave it a bundle; and what was fetched for this version needs no list any more.
    run = nullptr;
    std::string damaged = ScenesOf(2);
    // Three bytes replace three others, so the length stays the same and the checksum has to show
    // the damage.
    damaged.replace(damaged.size() / 2, 3, "???");
    Engine::Files::Write(folder / "data/windows/levelpack2", damaged);
    run = Start();
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
    EXPECT_EQ(CountRequests("levelpack2"), 2);
    run = nullptr;
    run = Start();
    // Set before the first frame, so this run can take the pack only from the device.
    run->network.isThere = false;
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
    EXPECT_EQ(run->Packs().TryLoadLevelPack(2), ECheckingPackState::Complete);
}

TEST_F(LevelPacksTest, KeepsAnOldPackWhoseFilesAreStillRight) {
    KeepOldPack(ScenesOf(2));
    auto run = Start();
    run->network.isThere = false;
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
    // The old pack has been opened, which made loaded 2, but it is recorded for 1.3.0 and no list
    // has confirmed it for this version. Until then it is not given out for play.
    EXPECT_EQ(run->Packs().TryLoadLevelPack(2), ECheckingPackState::Load) << "the checksums are not known";
    EXPECT_TRUE(std::filesystem::exists(folder / "data/windows/levelpack2"));
    EXPECT_FALSE(run->Packs().IsLoadedLevelPackForLevel(2));

    run->network.isThere = true;
    // The third event is pack 2 again, now confirmed by the list. Nothing is downloaded for it, as
    // the count of requests shows.
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 3; })) << "tells whoever waits for the pack";
    EXPECT_EQ(run->Packs().TryLoadLevelPack(2), ECheckingPackState::Complete);
    EXPECT_EQ(CountRequests("levelpack2"), 0);

    run = nullptr;
    run = Start();
    run->network.isThere = false;
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
    EXPECT_EQ(run->Packs().TryLoadLevelPack(2), ECheckingPackState::Complete) << "checked once for a version";
}

TEST_F(LevelPacksTest, KeepsAnOldPackWhileALoginPageStandsBeforeTheServer) {
    KeepOldPack(ScenesOf(2));
    // The page arrives as an ordinary answer. It must not pass for a list that lacks pack 2, or
    // the old pack would be accepted or dropped on the word of a page; the list has to be asked
    // for again.
    Publish("levelpack2_checksum", [](int request) {
        return HttpServerResponse{.body =
                                      request == 0 ? "<a href='http://login'>Log in</a>" : ChecksumsOf(2)};
    });
    auto run = Start();
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 2 && CountRequests("levelpack2_checksum") == 1; }));
    // The page has been requested but perhaps not yet read, so a few more frames let it take
    // effect before the state is checked.
    run->RunFrames(20);
    EXPECT_EQ(run->Packs().TryLoadLevelPack(2), ECheckingPackState::Load);
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 3; }));
    EXPECT_EQ(run->Packs().TryLoadLevelPack(2), ECheckingPackState::Complete);
    EXPECT_EQ(CountRequests("levelpack2"), 0);
}

TEST_F(LevelPacksTest, ReplacesAnOldPackThatHasChanged) {
    std::string changed = ScenesOf(2);
    // The length stays that of the published file, so the difference is in the content alone.
    changed.replace(changed.size() / 2, 3, "???");
    KeepOldPack(changed);
    auto run = Start();
    run->RunUntil([&] { return CountRequests("levelpack4_checksum") == 1 && run->loaded == 2; });
    run->RunFrames(20);
    EXPECT_EQ(run->Packs().TryLoadLevelPack(2), ECheckingPackState::Load);
    // The scenes of the old pack are closed once the list has shown the difference, while its file
    // stays until the download can replace it.
    EXPECT_FALSE(run->Packs().ContainsScene(2));
    EXPECT_TRUE(std::filesystem::exists(folder / "data/windows/levelpack2")) << "until the new one is there";
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 3; }));
    EXPECT_EQ(*Engine::Files::Read(folder / "data/windows/levelpack2"), ScenesOf(2));
    EXPECT_EQ(run->Packs().TryLoadLevelPack(2), ECheckingPackState::Complete);
}

TEST_F(LevelPacksTest, DeletesAnOldPackWhoseLevelsHaveMovedToAnother) {
    // The file of pack 2 now holds the levels 6 and 7, as if the levels had been divided
    // differently before.
    KeepOldPack(ScenesOf(4));
    auto run = Start();
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
    EXPECT_FALSE(run->Packs().ContainsScene(6)) << "it would hide that of pack 4";
    EXPECT_THAT(Recorded(*run), ElementsAre(1));
}

TEST_F(LevelPacksTest, PlaysAnOldPackWithoutAPublishedChecksum) {
    // After these answers the run does without a list and plays the old pack as it is. Status 503,
    // used in the next test, makes it wait and ask again instead.
    for (const int status : {403, 404, 429}) {
        KeepOldPack(ScenesOf(2));
        Publish("levelpack2_checksum", [=](int) { return HttpServerResponse{.status = status}; });
        auto run = Start();
        // The state has to be asked for in each turn, as the pack may be opened some frames before
        // the answer about its list arrives.
        ASSERT_TRUE(run->RunUntil([&] {
            return run->loaded >= 2 && run->Packs().TryLoadLevelPack(2) == ECheckingPackState::Complete;
        }));
        EXPECT_EQ(run->save.Active().GetPackCollectorSettings()->PackSettings[0]->Version, "1.3.0")
            << "the next start looks again";
    }
    EXPECT_EQ(CountRequests("levelpack2"), 0);
    EXPECT_TRUE(std::filesystem::exists(folder / "data/windows/levelpack2"));
}

TEST_F(LevelPacksTest, JudgesAPackByItsOwnList) {
    KeepOldPack(ScenesOf(2));
    // Only the list of pack 1 fails here, which must not hold up pack 2, whose own list is there.
    Publish("levelpack1_checksum", [](int) { return HttpServerResponse{.status = 503}; });
    auto run = Start();
    ASSERT_TRUE(run->RunUntil([&] {
        return run->loaded >= 2 && run->Packs().TryLoadLevelPack(2) == ECheckingPackState::Complete;
    }));

    KeepOldPack(ScenesOf(2));
    Publish("levelpack2_checksum", [](int request) {
        // The list comes with the third request. Until then pack 2 is open but unconfirmed, so
        // loaded stays at 2, and the confirmation makes it 3.
        return request < 2 ? HttpServerResponse{.status = 503} : HttpServerResponse{.body = ChecksumsOf(2)};
    });
    run = Start();
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
    EXPECT_EQ(run->Packs().TryLoadLevelPack(2), ECheckingPackState::Load);
    EXPECT_TRUE(run->Packs().IsAwaitingChecksums()) << "so that a window can tell";
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 3; }));
    EXPECT_FALSE(run->Packs().IsAwaitingChecksums());
}

TEST_F(LevelPacksTest, AsksForAListAtOnceWhenThePlayerWaitsForIt) {
    KeepOldPack(ScenesOf(2));
    Publish("levelpack2_checksum", [](int) { return HttpServerResponse{.status = 503}; });
    auto run = Start();
    // A hundred frames of one second each move the game's clock far ahead, while the short sleeps
    // give the server real time to answer. After so many failures the run asks again only after a
    // long pause.
    for (int second = 0; second < 100; ++second) {
        run->Frame(1);
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    // The answer to the last one has come, and the pause is longer than what follows.
    auto wait = [&](const auto& condition) {
        // At most 500 frames of 5 ms, which is 2.5 seconds for the game but at least one second of
        // real time. The server can answer while the pause hardly gets shorter.
        for (int frame = 0; frame < 500 && !condition(); ++frame) {
            run->Frame(0.005);
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
    };
    // This condition is never met, so all 500 frames pass and the count has settled before it is
    // taken.
    wait([] { return false; });
    const int requests = CountRequests("levelpack2_checksum");
    EXPECT_EQ(run->Packs().TryLoadLevelPack(2), ECheckingPackState::Load);
    wait([&] { return CountRequests("levelpack2_checksum") > requests; });
    // Exactly one more: asking for the level brings the next attempt forward, and no regular one
    // falls into the same time.
    EXPECT_EQ(CountRequests("levelpack2_checksum"), requests + 1);
}

TEST_F(LevelPacksTest, AsksSeldomForAPackThatTheServerCannotSend) {
    Publish("levelpack2", [](int) { return HttpServerResponse{.status = 500}; });
    auto run = Start();
    run->Packs().TryLoadLevelPack(2);
    ASSERT_TRUE(run->RunUntil([&] { return run->failed == 1; }));
    // Ten minutes for the game. At most 11 requests in that time means nearly a minute between
    // them on average.
    for (int second = 0; second < 600; ++second) {
        run->Frame(1);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_EQ(run->failed, 1) << "told once for a request";
    EXPECT_EQ(run->networkErrors, 0);
    EXPECT_LE(CountRequests("levelpack2"), 11);
    EXPECT_TRUE(run->RunUntil([&] { return CountRequests("levelpack2") > 3; })) << "but goes on asking";
    for (int i = 0; i < 100; ++i) {  // the last answer arrives
        // Frames of length zero let the answer in without bringing the next attempt any nearer.
        run->Frame(0);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    const int requests = CountRequests("levelpack2");

    run->Packs().TryLoadLevelPack(2);
    ASSERT_TRUE(run->RunUntil([&] { return run->failed == 2; })) << "at once when the player asks again";
    EXPECT_EQ(CountRequests("levelpack2"), requests + 1);
}

TEST_F(LevelPacksTest, FetchesAllPacksButThoseThatTheServerLacks) {
    // The second one is half there, the third not at all.
    Publish("levelpack2_settings", [](int request) {
        // The scenes of pack 2 are there, but its settings are missing at first. Half a pack is
        // not recorded, which is why the record shows only 1 and 4.
        return request == 0 ? HttpServerResponse{.status = 404} : HttpServerResponse{.body = SettingsOf(2)};
    });
    Publish("levelpack4", ScenesOf(4));
    Publish("levelpack4_settings", SettingsOf(4));
    auto run = Start();
    auto& packs = run->Packs();
    packs.LoadAllLevelPacks();
    EXPECT_TRUE(packs.IsLoadingAllLevelPacks());
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
    // Pack 4 brings loaded to 2; a few more frames let the run find that nothing is left to fetch.
    run->RunFrames(10);
    EXPECT_FALSE(packs.IsLoadingAllLevelPacks());
    EXPECT_EQ(run->stopped, 2) << "the screen may sleep";
    EXPECT_THAT(Recorded(*run), ElementsAre(1, 4));

    // A pack passed over by LoadAllLevelPacks is not given up for good: the second request for its
    // settings succeeds.
    EXPECT_EQ(packs.TryLoadLevelPack(2), ECheckingPackState::Load) << "the player asks again";
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 3; }));
    EXPECT_EQ(packs.TryLoadLevelPack(2), ECheckingPackState::Complete);
}

TEST_F(LevelPacksTest, DownloadsNothingThatTheDiskCannotHold) {
    auto run = Start();
    // The scenes alone have more than 200,000 bytes, far more than the 1000 that are free.
    run->disk.freeBytes = 1000;
    run->Packs().TryLoadLevelPack(2);
    ASSERT_TRUE(run->RunUntil([&] { return run->spaceErrors == 1; }));
    for (int second = 0; second < 60; ++second) {
        run->Frame(1);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_EQ(run->spaceErrors, 1);
    // Some attempts are allowed in these 60 seconds, but few, and none of them reports the lack of
    // space again.
    EXPECT_LE(CountRequests("levelpack2"), 8);
    run->disk.freeBytes = 1 << 30;
    run->Packs().TryLoadLevelPack(2);
    EXPECT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
}

TEST_F(LevelPacksTest, TakesNoMoreThanAPackMayHave) {
    Publish("levelpack2", [](int request) {
        // Ten million bytes in place of some 200,000. The log must show one refusal, and the
        // second request gets the right file.
        return HttpServerResponse{.body = request == 0 ? std::string(10'000'000, 'x') : ScenesOf(2)};
    });
    auto run = Start();
    // The list has to be known before the pack is asked for, since it names the size of the
    // scenes.
    ASSERT_TRUE(run->RunUntil(
        [&] { return run->loaded == 1 && run->save.container.Resolve<LevelPackVerificator>().IsKnown(2); }));
    run->Packs().TryLoadLevelPack(2);
    EXPECT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
    EXPECT_EQ(log.CountOf("the file is too long"), 1);
}

TEST_F(LevelPacksTest, ReadsTheListAgainBeforeItFetchesAPackAgain) {
    Publish("levelpack2_checksum", [](int request) {
        // With 0 as the published checksum even the right file looks wrong. The run has to read
        // the list again and then accept what it already has, as the single request for the pack
        // shows.
        const std::string stale = "levelpack2:0\nlevelpack2_settings:0";
        return HttpServerResponse{.body = request == 0 ? stale : ChecksumsOf(2)};
    });
    auto run = Start();
    ASSERT_TRUE(run->RunUntil(
        [&] { return run->loaded == 1 && run->save.container.Resolve<LevelPackVerificator>().IsKnown(2); }));
    run->Packs().TryLoadLevelPack(2);
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
    EXPECT_EQ(CountRequests("levelpack2"), 1);
}

TEST_F(LevelPacksTest, PlaysADownloadedFirstPackInPlaceOfADamagedOne) {
    // The application's copy cannot be opened. The server has the files of pack 1 but no list for
    // them, and the download is accepted all the same.
    Engine::Files::Write(folder / "content/windows/levelpack1", "damaged");
    Publish("levelpack1", ScenesOf(1));
    Publish("levelpack1_settings", SettingsOf(1));
    auto run = Start();
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 1; }));
    run = nullptr;
    run = Start();
    // The damaged copy is still in the application's folder, so without a network this start must
    // prefer the downloaded one.
    run->network.isThere = false;
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 1; }));
    EXPECT_EQ(run->Packs().TryLoadLevelPack(0), ECheckingPackState::Complete);
    EXPECT_EQ(CountRequests("levelpack1"), 1);
}

TEST_F(LevelPacksTest, EndsTheTransferOfAPackThatIsWithdrawn) {
    // The delay for each chunk stretches the transfer, so that the withdrawal falls in the middle
    // of it.
    Publish("levelpack2",
            [](int) { return HttpServerResponse{.body = ScenesOf(2), .secondsPerChunk = 0.02}; });
    auto run = Start();
    auto& packs = run->Packs();
    run->RunUntil([&] { return run->loaded == 1; });
    packs.LoadPack(2);
    auto& online = run->save.container.Resolve<PackLoaderOnlineService>();
    ASSERT_TRUE(run->RunUntil([&] { return online.GetDownloadProgress() > 0; }));
    packs.RemoveAllPack();
    EXPECT_EQ(run->stopped, 1);
    EXPECT_FALSE(online.IsLoading());
    // Real time passes without frames, so pieces still on their way can arrive; the frames that
    // follow must not make a file of them.
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    run->RunFrames(20);
    EXPECT_TRUE(std::filesystem::is_empty(folder / "data/windows"));

    packs.LoadPack(2);
    ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
    // Neither the withdrawal nor the second fetch counts as a network error.
    EXPECT_EQ(run->networkErrors, 0);
}

TEST_F(LevelPacksTest, RemembersAPackThatWasNotYetLoadedWhenTheGameEnded) {
    KeepOldPack(ScenesOf(2));
    {
        auto run = Start();
        // Level 3 belongs to pack 2. No frame runs in this block, so neither pack is loaded when
        // the save is written, and the record must keep both all the same.
        run->save.Active().SetCurrentLevel(3);
        run->save.Saves().Save(true);
    }
    {
        auto run = Start();
        ASSERT_TRUE(run->RunUntil([&] { return run->loaded == 1; }));
        EXPECT_TRUE(run->Packs().ContainsScene(3)) << "the pack that the player needs comes first";
        EXPECT_FALSE(run->Packs().ContainsScene(0));
        run->Frame();
        EXPECT_THAT(Recorded(*run), ElementsAre(2, 1));
    }
}

TEST_F(LevelPacksTest, WaitsWhileTheDiskIsFull) {
    auto run = Start();
    // Without room no request goes out at all. The wish from LoadPack is kept, and the pack comes
    // later without being asked for again.
    run->disk.hasRoom = false;
    run->RunUntil([&] { return run->loaded == 1; });
    run->Packs().LoadPack(2);
    run->RunFrames(100);
    EXPECT_EQ(CountRequests("levelpack2"), 0);
    run->disk.hasRoom = true;
    EXPECT_TRUE(run->RunUntil([&] { return run->loaded == 2; }));
}

TEST_F(LevelPacksTest, ReadsListsOfChecksumsHoweverTheyAreWritten) {
    const std::string scenes = Engine::ToHex(Engine::Md5(ScenesOf(2)));
    const std::string settings = Engine::ToHex(Engine::Md5(SettingsOf(2)));
    const std::string lowerCase = Engine::ToLower(scenes);
    using EChecksum = LevelPackVerificator::EChecksum;
    // Same needs both files to match. Empty lines, semicolons, extra fields, lines of nonsense and
    // lower-case digits do no harm, and a useless 0 gives way to the right checksum after it. A
    // list without the settings gives Unpublished, and a wrong checksum for them gives Other.
    const struct {
        std::string list;
        EChecksum result;
    } cases[] = {
        {"levelpack2:" + scenes + "\r\n\r\nlevelpack2_settings:" + settings + "\r\n", EChecksum::Same},
        {";levelpack2:" + scenes + ":more;levelpack2_settings:" + settings, EChecksum::Same},
        {"nonsense\nlevelpack2:0\nlevelpack2:" + scenes + "\nlevelpack2_settings:" + settings,
         EChecksum::Same},
        {"levelpack2:" + lowerCase + "\nlevelpack2_settings:" + settings, EChecksum::Same},
        {"levelpack2:" + scenes, EChecksum::Unpublished},
        {"levelpack2:" + scenes + "\nlevelpack2_settings:" + scenes, EChecksum::Other},
    };
    KeepOldPack(ScenesOf(2));
    for (const auto& [list, result] : cases) {
        Publish("levelpack2_checksum", list);
        // Each case gets a root of its own, so no list from the case before is still known.
        TestSupport::PacksRoot run(folder.Path(), server.Url());
        run.save.Start();
        auto& verificator = run.save.container.Resolve<LevelPackVerificator>();
        ASSERT_TRUE(run.RunUntil([&] { return run.loaded == 2 && verificator.IsKnown(2); }));
        LevelPack pack(2, "1.3.0", run.folders, run.scenes, run.save.container.Signals(),
                       run.save.container.Resolve<Game::Systems::LogSystem>());
        // The pack gets the true checksums by hand, so the verdict depends on the text of the list
        // alone.
        pack.Setting()->MainCheckSum = scenes;
        pack.Setting()->SettingsCheckSum = settings;
        EXPECT_EQ(verificator.CheckLevelPackChecksum(pack), result) << list;
    }
}

TEST_F(LevelPacksTest, PlaysEveryPackFromABuildThatBringsThemAll) {
    // Pack 2 is left out between 1 and 3, so the test can also see how a gap is treated.
    Engine::Files::Write(folder / "content/windows/levelpack3", ScenesOf(3));
    Engine::Files::Write(folder / "content/windows/levelpack3_settings", SettingsOf(3));
    TestSupport::PacksRoot run(folder.Path(), server.Url());
    auto& container = run.save.container;
    // The settings are bound before the collector is resolved, so that the offline loader gets
    // AllLevelpack when it is injected.
    container.BindValue(PackLoaderOfflineService::Settings{.AllLevelpack = true})
        .WhenInjectedInto<PackLoaderOfflineService>();
    container.Bind<AllLevelPackCollector>();
    container.InjectAll();
    auto& packs = container.Resolve<AllLevelPackCollector>();
    packs.Initialize();
    ASSERT_TRUE(run.RunUntil([&] { return run.loaded == 2; }));
    run.RunFrames(20);
    EXPECT_TRUE(packs.ContainsScene(0) && packs.ContainsScene(5));
    EXPECT_FALSE(packs.ContainsScene(2));
    // None and not Load, as nothing is fetched here: a pack that the build lacks stays out of
    // reach, and the server gets no request.
    EXPECT_EQ(packs.TryLoadLevelPack(2), ECheckingPackState::None);
    EXPECT_TRUE(server.Requests().empty());
}

}  // namespace
}  // namespace Game::Managers
