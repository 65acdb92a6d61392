#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/Forward.h"
#include "engine/base/Geometry.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"

namespace Engine {
class TouchTracker;
struct Touch;
}  // namespace Engine

namespace Game::Bot {

// The bot's own finger. What it does goes the way of every finger, a frame later; so it taps only where a
// player could, too.
class BotFinger final {
public:
    BotFinger(Engine::TouchTracker& touches, const Engine::UiInput& userInterface,
              const Engine::Screen& screen, const Managers::CameraManager::MainCamera& camera,
              const Level::IMapInput& mapInput);

    static bool IsOwn(const Engine::Touch& touch);
    // A tap takes two frames, and the next one waits for it.
    bool IsBusy() const;
    // Forgets all that has not reached the game yet.
    void Stop();

    // False if something covers the control, or it is not on the screen.
    bool Tap(const Engine::Object& control);
    // The button of that name in a window.
    bool TapButton(const Engine::Object& window, std::string_view name);
    // The same for a map object.
    bool TapOnMap(const Engine::Object& object);
    // Carries one map object to another, a stage with each call: it takes hold, moves there, lets go. There
    // has to be a long press between the first two.
    void Drag(const Engine::Object& what, const Engine::Object& target);
    // Where there is neither a map object nor a control, if there is such a place.
    void TapAnywhere();
    // Why no tap reaches a map object.
    std::string DescribeObstacle(const Engine::Object& object) const;

private:
    enum class EDragStage { TakeHold, Move, LetGo };

    void TapAt(Engine::Vec2 pixel);
    bool IsOnScreen(Engine::Vec2 pixel) const;
    bool Reaches(Engine::Vec2 pixel, const Engine::Object& object) const;
    std::optional<Engine::Vec2> FindSpot(const Engine::Object& object) const;

    Engine::TouchTracker& _touches;
    const Engine::UiInput& _userInterface;
    const Engine::Screen& _screen;
    const Managers::CameraManager::MainCamera& _camera;
    const Level::IMapInput& _mapInput;
    EDragStage _dragStage = EDragStage::TakeHold;
};

}  // namespace Game::Bot
