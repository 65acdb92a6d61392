#pragma once

#include <functional>

#include "engine/Forward.h"
#include "engine/base/Lifetime.h"

namespace Game::Managers::AudioManager {

// Calls the handler at each click, then lets the click be heard.
void OnClickWithSound(Engine::Button& button, const Engine::Lifetime::Token& owner,
                      Engine::SignalBus& signalBus, std::function<void()> handler);

}  // namespace Game::Managers::AudioManager
