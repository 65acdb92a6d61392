#pragma once

// What several headers refer to without its definition.

namespace Game::Managers::AsyncManager {
class AsyncManager;
}  // namespace Game::Managers::AsyncManager
namespace Game::Managers::AudioManager {
class AudioManager;
class AudioSettings;
class IAudioLoader;
class PlayableAudio;
}  // namespace Game::Managers::AudioManager
namespace Game::Managers::CameraManager {
class InterfaceCamera;
class MainCamera;
}  // namespace Game::Managers::CameraManager
namespace Game::Managers::DevModeManager {
class DevModeManager;
}  // namespace Game::Managers::DevModeManager
namespace Game::Managers::FadeManager {
class FadeManager;
}  // namespace Game::Managers::FadeManager
namespace Game::Managers::GameAccessManager {
class GameAccessManager;
struct GameAccessTypeChangedSignal;
}  // namespace Game::Managers::GameAccessManager
namespace Game::Managers::GameManager {
class GameManager;
class GamePauseManager;
}  // namespace Game::Managers::GameManager
namespace Game::Managers::LevelSettingsManager {
class LevelSettingsManager;
struct PlayedLevel;
}  // namespace Game::Managers::LevelSettingsManager
namespace Game::Managers::NetworkTimeManager {
class NetworkTimeManager;
}  // namespace Game::Managers::NetworkTimeManager
namespace Game::Managers::SceneManager {
class SceneManager;
}  // namespace Game::Managers::SceneManager
namespace Game::Systems {
class LocalizationSystem;
}  // namespace Game::Systems
namespace Game::Systems::AnalyticsSystem {
class IGameAnalyticsGroup;
}  // namespace Game::Systems::AnalyticsSystem
