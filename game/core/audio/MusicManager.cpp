/*
 * Changes the music with the game state. A signal sets the mode, UpdateMusicState fades out the
 * old track and asks the loader for a new clip, and PlayTrack starts it when the clip arrives.
 * Tick takes the same path when a track has ended, which is how one level track follows another.
 */
#include "game/core/audio/MusicManager.h"

#include "engine/base/Random.h"
#include "engine/fields/FieldVisitor.h"
#include "game/core/audio/AudioManager.h"

namespace Game::Managers::AudioManager {

namespace {

constexpr double crowdingSeconds = 0.2;
constexpr double startSeconds = 0.5;
constexpr double endSeconds = 0.3;

}  // namespace

void MusicSettings::Fields(Engine::FieldVisitor& visit) {
    visit("Enabled", Enabled)("MenuMusic", MenuMusic)("GameplayMusic", GameplayMusic);
}

MusicManager::MusicManager(IAudioLoader& audioLoader, AudioManager& audioManager,
                           const MusicSettings& settings, Engine::SignalBus& signalBus,
                           Engine::Random& random)
    : _audioLoader(audioLoader),
      _audioManager(audioManager),
      _settings(settings),
      _signalBus(signalBus),
      _random(random) {}

void MusicManager::Initialize() {
    _signalBus.Subscribe<GameManager::GameStateChangedSignal>(this, &MusicManager::OnGameStateChanged);
}

void MusicManager::OnGameStateChanged(const GameManager::GameStateChangedSignal& signal) {
    using GameManager::GameState;
    // The other states change neither mode nor track, so the music plays on through them.
    if (signal.NewGameState != GameState::Menu && signal.NewGameState != GameState::PreGameplay) return;
    _mode = signal.NewGameState == GameState::Menu ? EMode::Menu : EMode::Gameplay;
    UpdateMusicState();
}

void MusicManager::Tick() {
    if (_currentTrack && !_currentTrack->IsPlaying()) UpdateMusicState();
}

// With a delay of 1.5 the track is silent at once and back at full volume after 1.7 seconds.
void MusicManager::FadeIn(double delay) {
    if (_currentTrack) _currentTrack->FadeFromTo(0, 1, crowdingSeconds, delay);
}

void MusicManager::UpdateMusicState() {
    if (_currentTrack) _currentTrack->FadeOut(endSeconds);
    // The old track finishes its fade by itself; letting go of it here keeps Tick and FadeIn from
    // touching it.
    _currentTrack = nullptr;
    // Ends the previous lifetime, so a clip still loading for an older choice is not delivered.
    // This comes before the check for an empty name, because choosing silence has to cancel a load
    // as well.
    _choice.emplace();
    const auto track = ChooseTrack();
    if (track.IsEmpty()) return;
    _audioLoader.LoadAudioClipAsync(track, _choice->GetToken(),
                                    [this](auto clip) { PlayTrack(std::move(clip)); });
}

Engine::ClipName MusicManager::ChooseTrack() const {
    if (!_settings.Enabled) return {};
    if (_mode == EMode::Menu) return _settings.MenuMusic;
    const auto& tracks = _settings.GameplayMusic;
    if (tracks.empty()) return {};
    // The draw keeps no memory, so the same track can come twice in a row.
    return tracks[static_cast<std::size_t>(_random.Below(static_cast<int>(tracks.size())))];
}

void MusicManager::PlayTrack(std::shared_ptr<const Engine::AudioClip> clip) {
    // Without auto-despawn an ended track stays referenced, and Tick can notice that it has
    // stopped.
    _currentTrack = _audioManager.Play(
        std::move(clip), {.IsIgnorePause = true, .Mixer = EMixer::Music, .IsAutoDespawn = false});
    if (!_currentTrack) return;
    _currentTrack->FadeFromTo(0, 1, startSeconds, 0);
    if (_mode == EMode::Menu) _currentTrack->SetRandomPosition();
}

}  // namespace Game::Managers::AudioManager
