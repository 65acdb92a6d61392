/*
 * Compares the screen's size with the last one seen on each late tick and fires a signal when they
 * differ.
 */
#pragma once

#include "engine/container/Hooks.h"
#include "engine/render/Screen.h"
#include "engine/signals/SignalBus.h"
#include "game/shared/GameSignals.h"

namespace Game::Managers::GameManager {

// Tells when the screen has another size, once for each change.
class ResizeScreenHandler final : public Engine::ILateTickable {
public:
    // The size at construction is the starting point, so it is not announced.
    ResizeScreenHandler(Engine::SignalBus& signalBus, const Engine::Screen& screen)
        : _signalBus(signalBus), _screen(screen), _currentSize(screen.size) {}

    void LateTick() override {
        // Sizes between two ticks go unseen: a width that goes from 800 to 900 and back to 800
        // fires nothing.
        if (_screen.size == _currentSize) return;
        _currentSize = _screen.size;
        _signalBus.Fire(ResizeScreenSignal{});
    }

private:
    Engine::SignalBus& _signalBus;
    const Engine::Screen& _screen;
    Engine::Vec2 _currentSize;
};

}  // namespace Game::Managers::GameManager
