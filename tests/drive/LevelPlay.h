#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "game/level/IInteractableTarget.h"
#include "game/level/IResourceManager.h"
#include "game/level/ITaskManager.h"
#include "game/level/IWorkerManager.h"
#include "game/records/LevelSettings.h"
#include "tests/drive/Session.h"

namespace Game::Bot {
class BotFinger;
}
namespace Game::Managers::GoalManager {
class GoalManager;
}

namespace Drive {

// What somebody wants of a level: what to open, build and improve, one after the other, by the names of the
// objects; and which sources to prefer when several give what is missing. Buildings stand there once for each
// level, other things once for all their stages. "!Rocks" hits them with the hammer; "-Button" calls the
// worker away from a button that he holds, once all before it is done.
struct Order {
    std::vector<std::string> works;
    std::vector<std::string> sources;

    // A text with one line for each. Throws std::runtime_error if the file cannot be read.
    static Order Read(const std::filesystem::path& file);
    static Order Parse(const std::string& text);
    std::string Text() const;
};

struct Outcome {
    bool isWon = false;
    // Of the game, from the first tap on.
    float seconds = 0;
    int taps = 0;
    // Taps that did not reach what they were meant for.
    int missed = 0;
    // The part of the time in which the workers stood about.
    float idle = 0;
    // When each work was ordered.
    struct Begun {
        float seconds;
        std::string name;
    };
    std::vector<Begun> begun = {};
    // Seconds that the leftovers brought back, or would if it were won now; and what that made of the star.
    float restored = 0;
    bool hasStar = false;
};

// Plays a level with a finger, as somebody would who has an order in mind: gathers what the next work costs,
// and begins it as soon as he can. What asks for nothing but a tap gets it at once: things to pick up,
// clouds, what lies in the way; hungry dinosaurs are fed when they are needed.
class LevelPlay final {
public:
    // Goes from the menu into the level, up to where the time begins to count. Throws std::runtime_error.
    LevelPlay(Session& session, int level);

    Outcome Play(const Order& order, float longest);
    // The bot plays.
    Outcome Watch(float longest);
    // Nobody does anything.
    Outcome Wait(float longest);
    // All that can be worked on at some time, in the order of the map.
    Order Everything() const;

    const Game::Managers::LevelSettingsManager::LevelSettings& Settings() const { return _settings; }
    // Seconds for the star in the groups A, B and C.
    std::vector<int> GetGoldTimes() const;
    int CountGoals() const;

private:
    struct Thing;
    using Things = std::vector<Thing>;

    Things Look() const;
    bool IsWon() const;
    bool IsOver() const;
    Outcome& End(double seconds);
    // What the stock would bring back if the level were won now.
    float MeasureStock() const;
    // Up to the window that closes the level.
    void Celebrate();

    // Each of them: true if it tapped or came to a decision.
    bool Answer(const Things& things);
    bool Help(const Things& things);
    bool Collect(const Things& things);
    bool Begin(const Things& things, bool isStuck);
    bool Gather(const Things& things, const std::vector<std::string>& preferred);
    bool TapWorthiest(const std::vector<const Thing*>& sources);

    enum class Step { Wait, Skip, Done, Never };
    Step TryWork(const Things& things, const std::string& name, bool isFirst);
    Step TryHammer(const Thing& thing);
    Step TryRelease(const Thing& thing, bool isFirst);
    const Thing* FindHungryHome(const Things& things, const Thing& work) const;

    bool Tap(const Engine::Object& object);
    bool TapControl(const Engine::Object* control);
    bool CanWork(const Thing& thing) const;
    bool IsDone(const Thing& thing) const;
    static bool IsOutOfTurn(const Things& things, const Thing& thing);
    bool IsTimeToSwitch(const Things& things, const std::string& name) const;
    // There is a way, and a clan for it.
    bool IsReachable(const Thing& thing) const;
    // Somewhere there is what it costs.
    bool CanSaveFor(const Things& things, const Thing& thing) const;
    // The stock has what it costs.
    bool IsPaid(const Thing& thing) const;
    bool IsTeamAwaited(const Things& things) const;
    bool IsWorkedOn(const Thing& thing) const;
    void CountIdle();

    Session& _session;
    Engine::Container& _level;
    Game::Level::IInteractableManager& _map;
    Game::Level::IResourceManager& _stock;
    Game::Level::ITaskManager& _tasks;
    Game::Level::IWorkerManager& _workers;
    Game::Managers::GoalManager::GoalManager& _goals;
    Game::Bot::BotFinger& _finger;
    Game::Managers::LevelSettingsManager::LevelSettings _settings;
    // Works that are still to do.
    std::vector<std::string> _works;
    // The one among them that all others have to wait for.
    std::string _awaited;
    Outcome _outcome;
    int _idle = 0, _counted = 0;
    float _seconds = 0;
};

}  // namespace Drive
