/*
 * Plays the game through a Session with random touches and measures what is left in memory
 * afterwards. Visit goes to the menu, enters a level, lets Play pick habits by their weights,
 * finds its way back with GoHome and then counts objects and used heap. The habits touch places
 * that Somewhere picks from the buttons, the map objects or the whole window. All choices draw on
 * the one generator seeded in the constructor, so an added or removed draw changes everything that
 * follows it.
 */
#include "tests/drive/Monkey.h"

#include <malloc.h>

#include <numeric>
#include <stdexcept>

#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/render/RenderPipeline.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/UiInput.h"
#include "game/core/flow/GameManager.h"
#include "game/economy/energy/EnergyManager.h"
#include "tests/drive/Session.h"

namespace Drive {

using namespace Engine;
using Game::Managers::GameManager::GameState;

namespace {

constexpr int mostTouches = 400;
// Whoever knows nothing needs up to 1700 tries where lessons ask for one object after the other.
constexpr int triesUntilLost = 5000;

template <class T>
std::vector<T*> FindAll(Session& session) {
    std::vector<T*> found;
    for (auto& scene : session.GetApplication().Services().Resolve<World>().Scenes()) {
        for (auto& root : scene->Roots()) {
            auto below = root->FindAll<T>(false);
            found.insert(found.end(), below.begin(), below.end());
        }
    }
    return found;
}

// The sum starts with the size of this layer, and the recursion adds the layers below. A root with
// two children, one of which has a child, gives 1 + 2 + 1 = 4.
std::size_t CountObjects(const std::vector<std::unique_ptr<Object>>& objects) {
    return std::accumulate(objects.begin(), objects.end(), objects.size(), [](std::size_t sum, auto& object) {
        return sum + CountObjects(object->Children());
    });
}

}  // namespace

// Each act lifts the fingers that it puts down, so that the next one starts with none on the
// screen.
struct Monkey::Habit {
    // How often it does this, beside the others.
    int weight;
    void (*act)(Monkey&);
};

// Weights count against their sum, which Play works out itself, so they need not add up to a round
// number. It is 106 now, which gives the short touch 60 chances in 106.
const std::vector<Monkey::Habit>& Monkey::Habits() {
    static const std::vector<Habit> habits{
        // The bot gets further.
        {2,
         [](Monkey& m) {
             m._session.Execute({"autoplay"});
             m._session.Step(m._random.Below(1500));
         }},
        {60, [](Monkey& m) { m.Hold(m.Somewhere(), m._random.Below(4)); }},
        {10, [](Monkey& m) { m.Hold(m.Somewhere(), 60); }},
        {15, [](Monkey& m) { m.Stroke(m.Somewhere(), m.Somewhere()); }},
        {5,
         [](Monkey& m) {
             // Holds a second finger down while the first one strokes, so that the game sees two
             // at once.
             m._session.Press(m.Somewhere(), 1);
             m.Stroke(m.Somewhere(), m.Somewhere());
             m._session.Release(1);
         }},
        {10, [](Monkey& m) { m._session.Step(m._random.Below(400)); }},
        {2,
         [](Monkey& m) {
             // The finger goes down before the game leaves the foreground and comes up only after
             // its return.
             m._session.Press(m.Somewhere());
             m._session.SetInBackground(true);
             m._session.Step(m._random.Below(5));
             m._session.SetInBackground(false);
             m._session.Release();
         }},
        {1, [](Monkey& m) { m._session.Execute({"lose"}); }},
        {1,
         [](Monkey& m) {
             m._session.GetApplication().GetWindow().Resize(200 + m._random.Below(400),
                                                            300 + m._random.Below(600));
         }},
    };
    return habits;
}

Monkey::Monkey(Session& session, std::uint32_t seed) : _session(session), _random(seed) {}

Monkey::Traces Monkey::Visit(int level) {
    GoHome();
    auto& root = _session.GetApplication().Services().Resolve<World>().RootContainer();
    auto& energy = root.Resolve<Game::Managers::EnergyManager::EnergyManager>();
    energy.RestoreEnergy(energy.NotEnoughEnergy());
    _session.Execute({"level", std::to_string(level)});
    _session.Tap("PlayButton");
    _session.Step(90);
    _session.Tap("Play");
    // It cannot wait.
    Play(_random.Below(6));
    Traces traces;
    // Whether the level came up is only noted; the visit goes on either way.
    traces.hasPlayed = _session.StepUntil([&] { return _session.Find("GameSceneContext") != nullptr; }, 20);
    Play(_random.Below(mostTouches));
    GoHome();
    // Gives what belonged to the level time to go away. The measuring is done back in the menu
    // each time, so that the numbers of several visits can be compared.
    _session.Step(600);
    for (auto& scene : _session.GetApplication().Services().Resolve<World>().Scenes())
        traces.objects += CountObjects(scene->Roots());
    // uordblks is the number of bytes that malloc has handed out and not got back.
    traces.kilobytes = mallinfo2().uordblks / 1024;
    return traces;
}

void Monkey::Play(int touches) {
    auto& habits = Habits();
    const int sum =
        std::accumulate(habits.begin(), habits.end(), 0, [](int s, auto& habit) { return s + habit.weight; });
    for (int i = 0; i < touches && !_session.HasEnded(); ++i) {
        // Walks along the habits and takes off their weights until the rest fits into one. A 65
        // becomes 63 after the first and 3 after the second, which is less than the 10 of the
        // third, the long touch. As choice is below the sum, the walk cannot pass the end.
        int choice = _random.Below(sum);
        auto habit = habits.begin();
        while (choice >= habit->weight) choice -= (habit++)->weight;
        habit->act(*this);
        _session.Step(_random.Below(20));
    }
}

// ---- The way back

void Monkey::GoHome() {
    // Looks before it touches, so nothing is touched if the menu is already there. Each try takes
    // 33 frames: two held, one after the release and 30 to let the game react.
    for (int i = 0; i < triesUntilLost; ++i) {
        if (IsHome()) return;
        // Tutorials ask for the map.
        const auto places = _random.Below(4) == 0 ? FindMapObjects() : FindControls();
        Hold(places.empty()
                 ? Anywhere()
                 : places[static_cast<std::size_t>(_random.Below(static_cast<int>(places.size())))],
             2);
        _session.Step(30);
    }
    throw std::runtime_error("There is no way back to the menu.");
}

// It is not enough that the button exists: a window may cover it. So what lies uppermost at its
// center must be the button itself or something below it in the tree.
bool Monkey::IsHome() const {
    auto* button = _session.Find("PlayButton");
    if (!button) return false;
    auto* hit = _session.GetApplication().Services().Resolve<UiInput>().FindAt(
        UiInput::CenterOf(*button->Find<RectTransform>()));
    return hit && (&hit->GetObject() == button || hit->GetObject().IsBelow(*button));
}

// ---- Places

Vec2 Monkey::Anywhere() {
    const auto size = _session.GetApplication().GetWindow().GetSize();
    return {_random.Between(0, size.x), _random.Between(0, size.y)};
}

Vec2 Monkey::Somewhere() {
    // One in eight goes anywhere, two in eight to a button and five in eight to the map. If there
    // are no such places, it is anywhere again.
    const int kind = _random.Below(8);
    const auto places = kind == 0 ? std::vector<Vec2>() : kind < 3 ? FindControls() : FindMapObjects();
    return places.empty() ? Anywhere()
                          : places[static_cast<std::size_t>(_random.Below(static_cast<int>(places.size())))];
}

std::vector<Vec2> Monkey::FindControls() const {
    const float height = _session.GetApplication().GetWindow().GetSize().y;
    auto& input = _session.GetApplication().Services().Resolve<UiInput>();
    std::vector<Vec2> places;
    for (auto* button : FindAll<Button>(_session)) {
        const auto place = UiInput::CenterOf(*button->GetObject().Find<RectTransform>());
        auto* hit = input.FindAt(place);
        if (!hit ||
            (&hit->GetObject() != &button->GetObject() && !hit->GetObject().IsBelow(button->GetObject())))
            continue;
        // FindAt counts y from the other edge than the fingers do, so it is turned over only after
        // the test: at a height of 800, 100 becomes 700.
        places.emplace_back(place.x, height - place.y);
    }
    return places;
}

// Without a camera the list is empty, and the callers choose a place anywhere. Unlike buttons,
// colliders are not tested for being covered or outside the window.
std::vector<Vec2> Monkey::FindMapObjects() const {
    const float height = _session.GetApplication().GetWindow().GetSize().y;
    auto* camera = _session.GetApplication().Services().Resolve<RenderPipeline>().FindCamera(0);
    std::vector<Vec2> places;
    if (!camera) return places;
    for (auto* collider : FindAll<Collider>(_session)) {
        const auto place = camera->ToScreen(collider->GetBounds().Center());
        places.emplace_back(place.x, height - place.y);
    }
    return places;
}

// ---- Fingers

void Monkey::Hold(Vec2 place, int frames) {
    _session.Press(place);
    _session.Step(frames);
    _session.Release();
    _session.Step(1);
}

void Monkey::Stroke(Vec2 from, Vec2 to) {
    _session.Press(from);
    // Some take hold only of what is pressed for long.
    _session.Step(_random.Below(2) == 0 ? 1 : 40);
    for (int i = 1; i <= 5; ++i) {
        // Five equal parts, the last of them exactly at the end: from 100 to 200 it goes by 120,
        // 140, 160 and 180.
        _session.Move(from + (to - from) * (static_cast<float>(i) / 5));
        _session.Step(2);
    }
    _session.Release();
    _session.Step(1);
}

}  // namespace Drive
