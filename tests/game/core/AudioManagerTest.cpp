/*
 * Checks how sounds and music are played, paused and released, and where the loaders look for
 * clips. Most tests use a fixture that wires the audio services to a silent device and to a loader
 * which holds requests back until Deliver. They fire signals or call the manager, advance time
 * with Run and then look at the returned reference, which turns false once the sound has ended.
 * Some read the clip's use count instead, since a playing sound holds its clip. The last three
 * tests do without the fixture.
 */
#include "game/core/audio/AudioManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

#include "engine/assets/ArchiveWriter.h"
#include "engine/assets/Assets.h"
#include "engine/async/BackgroundWork.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioDevice.h"
#include "engine/base/Random.h"
#include "engine/data/Files.h"
#include "engine/scene/World.h"
#include "engine/tween/TweenRunner.h"
#include "game/core/audio/AmbientAudio.h"
#include "game/core/audio/AudioLoaderBundle.h"
#include "game/core/audio/AudioLoaderResource.h"
#include "game/core/audio/AudioUIHandler.h"
#include "game/core/audio/MusicManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/persistence/packs/IBundleProvider.h"
#include "game/records/ResourceStack.h"
#include "game/shared/LoadingSignals.h"
#include "tests/game/persistence/SavingRoot.h"
#include "tests/support/LogLines.h"
#include "tests/support/OggFile.h"
#include "tests/support/TemporaryFolder.h"

using namespace Game::Managers::AudioManager;
using namespace Game::Managers::GameManager;
using Engine::AudioClip;

namespace {

std::shared_ptr<const AudioClip> MakeClip(double seconds) {
    return AudioClip::FromOgg("tone", TestSupport::MakeOgg(seconds, 8000));
}

// Delivers each clip when the test says so.
class SlowLoader final : public IAudioLoader {
public:
    void LoadAudioClipAsync(const Engine::ClipName& clipName, const Engine::Lifetime::Token& owner,
                            OnClip callback) override {
        requests.push_back({clipName, owner, std::move(callback)});
    }
    void LoadResourcesAudioClipAsync(Game::Entities::EResourceType, const Engine::Lifetime::Token&,
                                     OnClip) override {}

    // Answers the waiting requests for this clip, repeated ones included. The list is emptied
    // before the loop because a callback may ask for another clip and so append to requests; other
    // names are put back, and a request whose owner is gone is dropped without a call.
    void Deliver(const std::string& clipName, const std::shared_ptr<const AudioClip>& clip) {
        for (auto& request : std::exchange(requests, {})) {
            if (request.name != clipName) {
                requests.push_back(request);
            } else if (request.owner.IsAlive()) {
                request.callback(clip);
            }
        }
    }

    struct Request {
        std::string name;
        Engine::Lifetime::Token owner;
        OnClip callback;
    };
    std::vector<Request> requests;
};

class AudioManagerTest : public testing::Test {
protected:
    // Signals are declared and instances bound before root.Start. The members below are built
    // before this body runs, so device and loader can already be bound here.
    AudioManagerTest() {
        auto& signals = root.container.Signals();
        signals.Declare<GamePauseChangedSignal>();
        signals.Declare<GameStateChangedSignal>();
        signals.Declare<Game::UI::LoadingLevelPrepareSignal>();
        signals.Declare<AudioSettingsUpdatedSignal>();
        signals.Declare<UIAudioPlaySignal>();
        signals.Declare<UIAudioPlaySignalMusicCrowdingOut>();
        signals.Declare<UIAudioStopSignalMusicCrowdingIn>();
        root.container.BindInstance(device);
        root.container.BindInstance(tweens);
        root.container.BindInstance(random);
        root.container.BindInstance<IAudioLoader>(loader);
        root.container.Bind<GamePauseManager>();
        root.container.Bind<AudioSettings>();
        root.container.Bind<AudioManager>();
        root.container.BindValue(MusicSettings{true, "menu"_clip, {"level"_clip}});
        root.container.Bind<MusicManager>();
        root.container.Bind<AudioUIHandler>();
        root.Start();
    }

    void Run(double seconds) {
        // Adding 0.5 rounds to whole steps of 0.05: 0.15 seconds give 3.5 and thus 3 steps, where
        // plain truncation could lose one to floating point.
        for (int i = 0; i < static_cast<int>(seconds * 20 + 0.5); ++i) {
            device.Update(0.05f);
            root.Frame(0.05);
            tweens.Update(0.05);
        }
    }
    void EnterState(GameState state) {
        root.container.Signals().Fire(GameStateChangedSignal{state, GameState::Empty});
    }

    TestSupport::TemporaryFolder folder;
    TestSupport::SavingRoot root{folder.Path()};
    Engine::AudioDevice device{Engine::AudioOutputKind::Silent};
    Engine::TweenRunner tweens;
    Engine::Random random{1};
    SlowLoader loader;
    Engine::Lifetime life;

    AudioManager& Audio() { return root.container.Resolve<AudioManager>(); }
    void SetPaused(bool isPaused) { root.container.Resolve<GamePauseManager>().SetGamePaused(isPaused); }
};

}  // namespace

TEST_F(AudioManagerTest, APausedSoundIsKeptAndGoesOn) {
    auto paused = Audio().Play(MakeClip(1), {});
    auto music = Audio().Play(MakeClip(1), {.IsIgnorePause = true});
    Run(0.5);
    SetPaused(true);
    // The 2 seconds are longer than either clip: the one that ignores the pause runs out, the
    // other waits at 0.5.
    Run(2);
    EXPECT_TRUE(paused);
    EXPECT_FALSE(music);

    SetPaused(false);
    // 0.5 and 0.4 make 0.9 of the 1 second, so it still plays; another 0.3 takes it past the end.
    Run(0.4);
    EXPECT_TRUE(paused);
    Run(0.3);
    EXPECT_FALSE(paused);
}

TEST_F(AudioManagerTest, WhatStandsStillInThePauseEndsWithItsLevel) {
    const auto steps = Audio().Play(MakeClip(5), {.PlayMode = EPlayMode::Loop});
    const auto voice = Audio().Play(MakeClip(5), {});
    const auto music = Audio().Play(MakeClip(5), {.IsIgnorePause = true});
    SetPaused(true);
    // This signal ends the two paused sounds, loop or not, and spares the one that ignores the
    // pause.
    root.container.Signals().Fire(Game::UI::LoadingLevelPrepareSignal{});
    EXPECT_FALSE(steps);
    EXPECT_FALSE(voice);
    EXPECT_TRUE(music);
}

TEST_F(AudioManagerTest, TimeoutsStandStillInThePause) {
    const auto clip = MakeClip(5);
    auto first = Audio().Play(clip, {.Timeout = 1});
    auto second = Audio().Play(clip, {.Timeout = 1});
    SetPaused(true);
    // Twice the timeout passes in the pause without effect. The 0.95 seconds after it are 19
    // steps, one short of the full second.
    Run(2);
    EXPECT_TRUE(first);
    SetPaused(false);
    Run(0.95);
    Audio().Stop(*clip);
    EXPECT_TRUE(first);
    while (first) Run(0.05);
    EXPECT_TRUE(second);
    Run(0.1);
    EXPECT_FALSE(second);
}

TEST_F(AudioManagerTest, AnOldReferenceDoesNotStopTheNextSound) {
    const auto clip = MakeClip(5);
    auto first = Audio().Play(clip, {.PlayMode = EPlayMode::Loop});
    Audio().Stop(first);
    // From here on, first refers to a sound that has been stopped. Stopping it again must leave
    // second alone, while stopping by clip ends it.
    auto second = Audio().Play(clip, {});
    Audio().Stop(first);
    EXPECT_TRUE(second);
    Audio().Stop(*clip);
    EXPECT_FALSE(second);
    EXPECT_FALSE(Audio().Play(nullptr, {}));
}

TEST_F(AudioManagerTest, OnlyKnocksAndVoicesVary) {
    // Plays one clip five times and collects the distinct volumes: five entries mean that each
    // play differed, a lone 1 that none did. The clips are made alike, so the difference comes
    // from name and mode.
    const auto volumes = [&](const char* name, EPlayMode mode) {
        const auto clip = AudioClip::FromOgg(name, TestSupport::MakeOgg(1, 8000));
        std::set<float> heard;
        for (int i = 0; i < 5; ++i) heard.insert(Audio().Play(clip, {.PlayMode = mode})->GetVolume());
        return heard;
    };
    EXPECT_EQ(volumes("windows_common/audio/Work/WoodHit.ogg", EPlayMode::Single).size(), 5u);
    EXPECT_EQ(volumes("windows_common/audio/Worker/Moving.ogg", EPlayMode::Loop), std::set{1.0f});
    EXPECT_EQ(volumes("windows_common/audio/Other/ClickTask.ogg", EPlayMode::Single), std::set{1.0f});
}

TEST_F(AudioManagerTest, CoinsThatFollowEachOtherClimb) {
    const auto coin = MakeClip(1);
    loader.Deliver("Other/VictoryCollectGem", coin);
    // The owners of the clip while nothing plays. A higher count means that a sound is still
    // running.
    const auto idle = coin.use_count();
    const auto land = [&] {
        root.container.Signals().Fire(UIAudioPlaySignal{EUIAudioClip::VictoryCollectGem});
    };
    const auto lengthOfTheLast = [&] {
        double seconds = 0;
        for (; coin.use_count() > idle; seconds += 0.05) Run(0.05);
        return seconds;
    };
    land();
    const double first = lengthOfTheLast();
    for (int i = 0; i < 10; ++i) {
        Run(0.1);
        land();
    }
    // A higher pitch also plays faster: an octave halves the length, which is well under the 0.7
    // allowed.
    EXPECT_LT(lengthOfTheLast(), first * 0.7) << "an octave higher";
    // After this gap the climb starts over, so the next coin lasts exactly as many steps as the
    // first.
    Run(0.5);
    land();
    EXPECT_DOUBLE_EQ(lengthOfTheLast(), first);
}

TEST_F(AudioManagerTest, WhatStartsTwiceInAFramePlaysOnce) {
    const auto clip = MakeClip(1);
    const auto first = Audio().Play(clip, {});
    EXPECT_EQ(Audio().Play(clip, {}), first);
    EXPECT_NE(Audio().Play(clip, {.IsIgnorePause = true}), first) << "the pause would silence it";
    EXPECT_NE(Audio().Play(clip, {.PlayMode = EPlayMode::Loop}), first);
    // A slow sound card has not begun yet.
    root.Frame(0.01);
    // Only root has moved on by a frame and the device has not been updated, so the frame is what
    // counts, not the device's progress.
    EXPECT_NE(Audio().Play(clip, {}), first);
}

TEST_F(AudioManagerTest, TheSwitchesAreSavedAndMuteTheirMixers) {
    auto& settings = root.container.Resolve<AudioSettings>();
    settings.SetSoundEnabled(false);
    EXPECT_EQ(device.SoundMixer().Volume(), -80);
    EXPECT_EQ(device.MusicMixer().Volume(), 0);
    EXPECT_FALSE(root.Active().GetSoundEnabled());
    settings.SetSoundEnabled(true);
    EXPECT_EQ(device.SoundMixer().Volume(), 0);
}

TEST_F(AudioManagerTest, OnlyTheLastChoiceOfMusicPlays) {
    auto menu = MakeClip(60);
    auto level = MakeClip(60);
    EnterState(GameState::Menu);
    EnterState(GameState::Menu);
    // Three changes come before a clip has loaded. The menu clip then arrives too late and nobody
    // keeps it, hence a count of 1; the level clip has 2, one for the test and one for the music.
    EnterState(GameState::PreGameplay);
    loader.Deliver("menu", menu);
    EXPECT_EQ(menu.use_count(), 1);
    loader.Deliver("level", level);
    EXPECT_EQ(level.use_count(), 2);

    EnterState(GameState::GameOver);
    EXPECT_EQ(level.use_count(), 2);
    // A copy, so it still refers to the level track after the manager has turned to the menu.
    const auto track = root.container.Resolve<MusicManager>().GetCurrentTrack();
    Run(1);
    EnterState(GameState::Menu);
    // After 3 steps the track is partly faded; 0.3 seconds later the clip has been released.
    Run(0.15);
    ASSERT_TRUE(track) << "it fades";
    EXPECT_GT(track->GetVolume(), 0);
    EXPECT_LT(track->GetVolume(), 1);
    Run(0.3);
    EXPECT_EQ(level.use_count(), 1);
}

TEST_F(AudioManagerTest, ATrackIsFollowedByTheNext) {
    EnterState(GameState::PreGameplay);
    loader.Deliver("level", MakeClip(1));
    // MusicSettings names a single level clip, so the next request is for the same name.
    const auto waiting = loader.requests.size();
    Run(1.2);
    ASSERT_EQ(loader.requests.size(), waiting + 1);
    EXPECT_EQ(loader.requests.back().name, "level");
}

TEST_F(AudioManagerTest, ASoundCrowdsTheMusicOut) {
    auto& signals = root.container.Signals();
    const auto sound = MakeClip(2);
    const UIAudioPlaySignalMusicCrowdingOut crowdOut{EUIAudioClip::GameOver, true, 1};
    // The clip has not been delivered, so this signal plays nothing, nor does the delivery make up
    // for it: otherwise the 2 seconds of sound would still hold the music down after Run(1).
    signals.Fire(crowdOut);
    EXPECT_EQ(sound.use_count(), 1);

    loader.Deliver("Other/GameOver", sound);
    EnterState(GameState::PreGameplay);
    const auto music = MakeClip(60);
    loader.Deliver("level", music);
    Run(1);
    const auto& track = root.container.Resolve<MusicManager>().GetCurrentTrack();
    ASSERT_TRUE(track);
    EXPECT_EQ(track->GetVolume(), 1);

    signals.Fire(crowdOut);
    EXPECT_EQ(track->GetVolume(), 0);
    // 1.9 seconds are just short of the 2 the sound lasts; 0.4 more leave time for the music to
    // return.
    Run(1.9);
    EXPECT_EQ(track->GetVolume(), 0);
    Run(0.4);
    EXPECT_EQ(track->GetVolume(), 1);

    signals.Fire(crowdOut);
    Run(0.5);
    signals.Fire(UIAudioStopSignalMusicCrowdingIn{EUIAudioClip::GameOver});
    Run(0.25);
    // The two owners are the test and whoever keeps the loaded clip, so the stopped sound has let
    // go.
    EXPECT_EQ(sound.use_count(), 2);
    EXPECT_EQ(track->GetVolume(), 1);
}

TEST(AudioLoaderBundleTest, KnowsWhereTheClipsAre) {
    // Records the path and never answers, which is why empty callbacks will do below.
    struct Bundle final : Game::Managers::PackManager::IBundleProvider {
        void GetAsset(std::type_index, const std::string& path, const Engine::Lifetime::Token&,
                      AssetCallback) override {
            asked = path;
        }
        void HasAsset(const std::string&, const Engine::Lifetime::Token&,
                      std::function<void(bool)>) override {}
        std::string asked;
    } bundle;
    AudioLoaderBundle loader(bundle);
    loader.LoadAudioClipAsync("Other/GameOver"_clip, {}, {});
    EXPECT_EQ(bundle.asked, "Assets/Audio/Content/Other/GameOver.wav");
    loader.LoadResourcesAudioClipAsync(Game::Entities::EResourceType::Wood, {}, {});
    EXPECT_EQ(bundle.asked, "Assets/Audio/Content/ResourcesItem/Wood.wav");
    loader.LoadResourcesAudioClipAsync(Game::Entities::EResourceType::HardGem, {}, {});
    EXPECT_EQ(bundle.asked, "Assets/Audio/Content/ResourcesItem/Universal.wav");
}

TEST(AudioLoaderResourceTest, AnswersEveryRequest) {
    TestSupport::LogLines log;
    TestSupport::TemporaryFolder folder;
    Engine::ArchiveWriter archive;
    archive.Add("manifest.json", R"({"format": 1, "assets": [
        {"path": "Resources/Universal.wav", "name": "Resources/Universal", "type": "AudioClip", "file": "0"},
        {"path": "story.txt", "name": "story", "type": "TextAsset", "file": "1"}]})");
    archive.Add("0", TestSupport::MakeOgg(0.5, 8000));
    archive.Add("1", "Ugh.");
    Engine::Files::Write(folder / "sounds", archive.Finish());
    Engine::BackgroundWork background;
    background.SetWaiting(true);
    Engine::AsyncOperations operations;
    Engine::Assets assets(background, operations);
    assets.OpenNow(folder / "sounds");

    AudioLoaderResource loader(assets);
    std::vector<bool> isClip;
    // A request that finds no clip still gets its callback, with null, so the test counts answers
    // as well as clips.
    const auto add = [&](const auto& clip) { isClip.push_back(clip != nullptr); };
    loader.LoadResourcesAudioClipAsync(Game::Entities::EResourceType::Bone, {}, add);
    loader.LoadResourcesAudioClipAsync(Game::Entities::EResourceType::Wood, {}, add);
    loader.LoadAudioClipAsync("story"_clip, {}, add);
    EXPECT_THAT(isClip, testing::IsEmpty()) << "not inside the call";
    for (int i = 0; i < 5; ++i) {
        background.Update();
        operations.Update();
    }
    // The story is a TextAsset and one of the two resources gets no clip, so two of the answers
    // are null.
    EXPECT_EQ(std::count(isClip.begin(), isClip.end(), true), 1);
    EXPECT_EQ(isClip.size(), 3u);
}

TEST(AmbientAudioTest, PlaysWhileItIsSpawned) {
    Engine::AudioDevice device(Engine::AudioOutputKind::Silent);
    Engine::Container engine("engine");
    engine.BindInstance(device);
    Engine::World world(engine);
    const Engine::Asset<Engine::ObjectTemplate> geyser(Engine::ObjectTemplate::Parse(
        R"({"name": "Geyser", "components": [{"type": "AmbientAudio"}]})", "Geyser"));
    AmbientAudio::Pool pool(world, nullptr, 1);
    pool.WarmUp(geyser);
    auto& sound = pool.Spawn(geyser, MakeClip(1));
    EXPECT_TRUE(sound.IsPlaying());
    pool.Despawn(sound);
    EXPECT_FALSE(sound.IsPlaying());
    // A sound spawned after a Despawn has to play again, not stay stopped.
    EXPECT_TRUE(pool.Spawn(geyser, MakeClip(1)).IsPlaying());
}
