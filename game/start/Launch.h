#pragma once

#include "engine/app/Application.h"
#include "game/start/LaunchOptions.h"

namespace Game {

// The engine's settings for these options; the caller may change them before it makes the application.
Engine::ApplicationSettings SettingsFor(const LaunchOptions& options);

// Opens what the first scene needs and shows it. From there the game runs by itself. Throws ContentError.
void Launch(Engine::Application& application, const LaunchOptions& options);

}  // namespace Game
