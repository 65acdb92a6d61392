/*
 * Plays generated tones through audio sources and checks where they stand, when they end and how
 * loud they are. Most tests use a silent device whose time is just the seconds passed to Update,
 * so positions can be worked out from the number of frames. Two tests open the speakers, which
 * OpenAL Soft plays into a wave file, and these must sleep between updates because that playback
 * follows real time. The settings for that file are put in place by a global object before any
 * test runs.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <cmath>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <thread>

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioDevice.h"
#include "engine/audio/AudioSource.h"
#include "engine/data/Files.h"
#include "tests/support/FullDisk.h"
#include "tests/support/LogLines.h"
#include "tests/support/OggFile.h"
#include "tests/support/TemporaryFolder.h"

using namespace Engine;

namespace {

// Stands for the sound card of this program: plays in real time into a file. The library asks for it once,
// before the first test.
class CardInAFile final {
public:
    // Stereo and 16 bits are fixed here because Peak reads the file as pairs of such samples.
    CardInAFile() {
        std::ofstream(_folder / "settings")
            << "[general]\ndrivers=wave\nchannels=stereo\nsample-type=int16\n[wave]\nfile="
            << (_folder / "card.wav").string();
        ::setenv("ALSOFT_CONF", (_folder / "settings").c_str(), 1);
    }

    // The loudest sample that the last device has played, of the left speaker.
    int Peak() const {
        const std::string bytes = Engine::Files::Read(_folder / "card.wav").value();
        constexpr std::size_t headSize = 68;
        // Two bytes make a sample: 4000 bytes after the head are 2000 samples, 1000 for each
        // speaker.
        std::vector<std::int16_t> samples((bytes.size() - headSize) / 2);
        std::memcpy(samples.data(), bytes.data() + headSize, samples.size() * 2);
        int peak = 0;
        // A step of 2 skips the right speaker. Peak starts at 0, so only the positive half of the
        // wave counts.
        for (std::size_t i = 0; i < samples.size(); i += 2) peak = std::max<int>(peak, samples[i]);
        return peak;
    }

private:
    TestSupport::TemporaryFolder _folder;
} const card;

}  // namespace

class AudioTest : public testing::Test {
protected:
    static std::shared_ptr<const AudioClip> Clip(double seconds, int sampleRate = 44100, int channels = 1) {
        return AudioClip::FromOgg("tone", TestSupport::MakeOgg(seconds, sampleRate, channels));
    }
    void Step(int frames) {
        for (int i = 0; i < frames; ++i) device.Update(1.0f / 60);
    }

    // Must stand before the source, which is built on it and is destroyed first.
    AudioDevice device{AudioOutputKind::Silent};
    AudioSource source{device};
};

TEST_F(AudioTest, AClipEndsByTheClockOfTheGame) {
    // A short clip and one that is decoded while it plays.
    for (const int seconds : {1, 7}) {
        source.SetClip(Clip(seconds, 44100, 2));
        EXPECT_FLOAT_EQ(source.Length(), seconds);
        source.Play();
        // Stops one frame short of the end: for 7 seconds that is 419 frames, at 6.983 seconds.
        // The single step after it must end the clip and put the position back to 0.
        Step(seconds * 60 - 1);
        EXPECT_TRUE(source.IsPlaying());
        EXPECT_NEAR(source.Position(), seconds - 1.0 / 60, 0.001);
        Step(1);
        EXPECT_FALSE(source.IsPlaying());
        EXPECT_EQ(source.Position(), 0);
    }
}

TEST_F(AudioTest, APausedSourceCountsAsPlayingAndStaysWhereItIs) {
    source.SetClip(Clip(1));
    // Resume only continues a paused source; it must not start one that has not been played.
    source.Resume();
    EXPECT_FALSE(source.IsPlaying());
    source.Play();
    Step(30);
    source.Pause();
    // Two seconds of pause are longer than the whole clip, so time leaking through would show as
    // an ended source.
    Step(120);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_NEAR(source.Position(), 0.5, 0.001);
    source.Resume();
    // 30 frames before the pause and 29 after it make 59 of 60; the next one ends the clip.
    Step(29);
    EXPECT_TRUE(source.IsPlaying());
    Step(1);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, ASilencedSourceGoesOn) {
    source.SetClip(Clip(7));
    source.SetMixer(device.MusicMixer());
    device.MusicMixer().SetVolume(-80);
    // The lowest volume has to give a gain of exactly 0, not merely a small one.
    EXPECT_EQ(device.MusicMixer().Gain(), 0);
    source.SetVolume(0);
    source.Play();
    Step(120);
    EXPECT_NEAR(source.Position(), 2, 0.001);
}

TEST_F(AudioTest, LoopsWithoutLosingTime) {
    for (const double length : {0.25, 5.5}) {
        source.SetClip(Clip(length));
        source.SetLoop(true);
        source.Play();
        Step(60 * 12);
        EXPECT_TRUE(source.IsPlaying());
        // Twelve seconds are 48 rounds of 0.25, or two rounds of 5.5 and 1 second more. Position
        // minus 12 must be a whole number of rounds: 1 - 12 = -11 = -2 * 5.5. The remainder goes
        // to the nearest multiple, so a position just before the end of a round passes too.
        EXPECT_NEAR(std::remainder(source.Position() - 12, length), 0, 0.001);
    }
    // Turned off in the middle of a round: the clip stands at 1 of 5.5 seconds, plays the
    // remaining 4.5 and ends within these 6.
    source.SetLoop(false);
    Step(60 * 6);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, AHigherPitchEndsEarlier) {
    source.SetClip(Clip(1));
    source.SetPitch(1.25f);
    source.Play();
    // At 1.25 times the speed a second lasts 0.8 seconds, or 48 frames. Checking at 47 and 49
    // leaves a frame for rounding on either side.
    Step(47);
    EXPECT_TRUE(source.IsPlaying());
    Step(2);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, MonoIsAsLoudAsStereo) {
    const auto peakOf = [](int channels) {
        {
            // The inner block closes the device before Peak reads the file it has written.
            AudioDevice speakers(AudioOutputKind::Speakers);
            AudioSource sound(speakers);
            sound.SetClip(Clip(3, 44100, channels));
            sound.Play();
            for (int i = 0; i < 100; ++i) {
                speakers.Update(0.002f);
                std::this_thread::sleep_for(std::chrono::milliseconds(2));
            }
        }
        return card.Peak();
    };
    // Half of the full scale, 16384. A mono clip spread over two speakers at equal power would
    // peak near 11585, far outside the tolerance of 800.
    constexpr int peakOfTheTone = 1 << 14;
    EXPECT_NEAR(peakOf(1), peakOfTheTone, 800);
    EXPECT_NEAR(peakOf(2), peakOfTheTone, 800);
}

TEST_F(AudioTest, PlaysFromWhereItIsPut) {
    for (const int seconds : {4, 8}) {
        source.SetClip(Clip(seconds));
        source.Play();
        Step(10);
        // Half a second is left after the jump, which is 30 frames: 15 to the check in between and
        // 15 to the end.
        source.SetPosition(seconds - 0.5f);
        EXPECT_NEAR(source.Position(), seconds - 0.5, 0.001);
        Step(15);
        EXPECT_NEAR(source.Position(), seconds - 0.25, 0.001);
        Step(15);
        EXPECT_FALSE(source.IsPlaying());
    }
}

TEST_F(AudioTest, OneLongFrameIsWorthManyShortOnes) {
    source.SetClip(Clip(7));
    source.Play();
    device.Update(6.5f);
    EXPECT_NEAR(source.Position(), 6.5, 0.001);
}

TEST_F(AudioTest, NothingAdvancesInTheBackground) {
    source.SetClip(Clip(1));
    source.Play();
    Step(30);
    device.SetSuspended(true);
    // A second in the background would be enough to end the clip, which has only half a second
    // left.
    Step(60);
    device.SetSuspended(false);
    EXPECT_NEAR(source.Position(), 0.5, 0.001);
}

TEST_F(AudioTest, DamagedFilesAreNamedAndSilent) {
    const std::string whole = TestSupport::MakeOgg(1);
    std::string holed = whole;
    // Leaves the beginning intact and spoils 200 bytes from the middle on, so the damage lies in
    // the stream and not in its head.
    std::fill_n(holed.begin() + static_cast<std::ptrdiff_t>(holed.size() / 2), 200, 'x');
    for (const std::string& bytes :
         {std::string(), std::string("RIFF no ogg"), whole.substr(0, 1000), holed}) {
        TestSupport::LogLines log;
        source.SetClip(AudioClip::FromOgg("Other/ButtonClick", bytes));
        // One line for each damaged clip, naming it; a line for every failed read would flood the
        // log.
        EXPECT_EQ(log.CountOf("Other/ButtonClick"), 1) << bytes.size();
        source.Play();
        Step(1);
        EXPECT_FALSE(source.IsPlaying());
    }
}

TEST_F(AudioTest, MusicGoesOnWhenTheCardVanishes) {
    AudioDevice speakers(AudioOutputKind::Speakers);
    AudioSource music(speakers);
    music.SetClip(Clip(7));
    music.Play();
    // Waits in real time for at most 2000 rounds of 2 milliseconds or more, so a condition that
    // does not come true fails the test instead of hanging it.
    const auto playUntil = [&](auto condition) {
        for (int i = 0; i < 2000 && !condition(); ++i) {
            speakers.Update(0.002f);
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
        return condition();
    };
    ASSERT_TRUE(playUntil([&] { return music.Position() > 0.1f; }));
    TestSupport::LogLines log;
    {
        // The card cannot take any more samples and gives up.
        TestSupport::FullDisk disk(0);
        EXPECT_TRUE(playUntil([&] { return log.CountOf("The sound card is gone") > 0; }));
    }
    const float position = music.Position();
    EXPECT_GT(position, 0.1f);
    EXPECT_LT(position, 1.5f);
    EXPECT_TRUE(playUntil([&] { return music.Position() > position + 0.1f; }));
    // The music must go on from where it was; a jump ahead would break this bound.
    EXPECT_LT(music.Position(), position + 1);
}

TEST_F(AudioTest, SourcesAndDeviceMayEndInAnyOrder) {
    const auto clip = Clip(1);
    auto shortLived = std::make_unique<AudioDevice>(AudioOutputKind::Silent);
    AudioSource survivor(*shortLived);
    {
        AudioSource gone(*shortLived);
        gone.SetClip(clip);
        // Destroyed while still playing, so the update after this block must cope with a source
        // that is gone.
        gone.Play();
        shortLived->Update(0.1f);
    }
    survivor.SetClip(clip);
    survivor.Play();
    shortLived->Update(0.1f);
    shortLived.reset();
    // Its device no longer exists, so stopping must not reach for it.
    survivor.Stop();
    EXPECT_FALSE(survivor.IsPlaying());
    // The other device is unharmed.
    source.SetClip(clip);
    source.Play();
    Step(60);
    EXPECT_FALSE(source.IsPlaying());
}
