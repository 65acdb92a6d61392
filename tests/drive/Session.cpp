/*
 * Drives the game by lists of words: Execute finds the first word in a table of commands, and its
 * handler calls the application, its services or a method of Session and answers in JSON. Touches
 * gather in _touches, lifecycle changes and the wish to quit in _events; the game hears of them
 * only with the next Step, which hands them over frame by frame. Callers give places with y down
 * from the upper left, while the engine has y up, so places are flipped on the way in and out.
 * What cannot be done is thrown as an exception or returned as an "error", and Execute makes the
 * same kind of answer of both.
 */
#include "tests/drive/Session.h"

#include <fmt/ranges.h>

#include <charconv>
#include <ctime>
#include <stdexcept>

#include "engine/assets/Assets.h"
#include "engine/async/BackgroundWork.h"
#include "engine/fields/FieldReader.h"
#include "engine/fields/FieldWriter.h"
#include "engine/physics/Collider.h"
#include "engine/physics/ColliderSpace.h"
#include "engine/render/Camera.h"
#include "engine/render/RenderPipeline.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/UiInput.h"
#include "game/core/flow/GameManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/DevModeSignals.h"
#include "game/start/Launch.h"
#include "game/windows/GenericErrorWindow.h"
#include "services/store/LocalStore.h"
#include "tests/drive/Gallery.h"
#include "tests/drive/Monkey.h"

namespace Drive {

using namespace Engine;

namespace {

// The whole word must be a number: at "12px" from_chars stops before the p, so end is not the end
// of the word and there is no result. An empty word gives none either.
std::optional<float> FindNumber(const std::string& word) {
    float number = 0;
    auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    if (error != std::errc() || end != word.data() + word.size()) return std::nullopt;
    return number;
}

// The exception ends the handler, and Execute answers with its text. Handlers that need a whole
// number cast the result, which drops the fraction: "step 2.9" goes on by 2 frames.
float ToNumber(const std::string& word) {
    if (auto number = FindNumber(word)) return *number;
    throw std::invalid_argument(word + " is no number.");
}

// Names may have spaces.
std::string ToName(const std::vector<std::string>& words) {
    // Puts one space between words, so "Play" and "Button" become "Play Button" again. This also
    // restores the JSON of `store`, if it was split at its spaces.
    return fmt::format("{}", fmt::join(words, " "));
}

// The first object of that name, depth first.
Object* FindByName(Object& object, std::string_view name, bool withInactive = false) {
    // Returns before the children are looked at, so an inactive object hides all that is below it,
    // unless inactive ones are wanted.
    if (!withInactive && !object.IsActive()) return nullptr;
    if (object.Name() == name) return &object;
    for (auto& child : object.Children()) {
        if (auto* found = FindByName(*child, name, withInactive)) return found;
    }
    return nullptr;
}

}  // namespace

// The words passed to run no longer hold the name of the command: leastWords counts only
// arguments, and w[0] is the first of them. Since run is a plain function pointer, a handler
// cannot capture anything and gets its session as an argument.
struct Session::Command {
    const char* name;
    const char* help;
    std::size_t leastWords;
    Json (*run)(Session&, const std::vector<std::string>& words);
};

// The table is built at the first call and then shared by all sessions. The handlers are written
// inside this member function, which lets them use the private members of Session.
const std::vector<Session::Command>& Session::Commands() {
    static const std::vector<Command> commands{
        {"step", "step N: go on by N frames", 1,
         [](Session& s, const auto& w) {
             s.Step(static_cast<int>(ToNumber(w[0])));
             return Json::object();
         }},
        {"press", "press X Y: put the finger down; pixels from the upper left, as in a picture of `shot`", 2,
         [](Session& s, const auto& w) {
             s.Press({ToNumber(w[0]), ToNumber(w[1])});
             return Json::object();
         }},
        {"move", "move X Y: move the finger that is down", 2,
         [](Session& s, const auto& w) {
             s.Move({ToNumber(w[0]), ToNumber(w[1])});
             return Json::object();
         }},
        {"release", "release: lift the finger", 0,
         [](Session& s, const auto&) {
             s.Release();
             return Json::object();
         }},
        {"tap",
         "tap X Y, or tap NAME: press, a frame, release, a frame; by name only if nothing covers it, and "
         "once its window listens",
         1,
         [](Session& s, const auto& w) {
             // Two words that are both numbers are a place, anything else is a name: "tap 100 200"
             // presses there, "tap Level 2" looks for "Level 2". The tap by name has an answer of
             // its own, which may be an error.
             if (w.size() != 2 || !FindNumber(w[0]) || !FindNumber(w[1])) return s.Tap(ToName(w));
             s.Tap(Vec2(ToNumber(w[0]), ToNumber(w[1])));
             return Json::object();
         }},
        {"shot", "shot FILE.png: the picture on the screen", 1,
         [](Session& s, const auto& w) {
             s.Shoot(w[0]);
             return Json::object();
         }},
        {"tree", "tree [PATH]: objects with names, activity, position on the screen and text", 0,
         [](Session& s, const auto& w) {
             Json scenes = Json::array();
             // With a path the tree is that one object, without one it is a list of scenes, each
             // with its roots.
             if (!w.empty()) {
                 return Json{{"tree", s.Describe(s.Require(ToName(w)), true)}};
             }
             for (auto& scene : s._application->Services().Resolve<World>().Scenes()) {
                 Json roots = Json::array();
                 for (auto& root : scene->Roots()) roots.push_back(s.Describe(*root, true));
                 scenes.push_back({{"scene", scene->Name()}, {"roots", std::move(roots)}});
             }
             return Json{{"tree", std::move(scenes)}};
         }},
        {"get", "get PATH: an object with the fields of its components", 1,
         [](Session& s, const auto& w) {
             Object& object = s.Require(ToName(w));
             auto answer = s.Describe(object, false);
             answer["components"] = s.DescribeFields(object);
             return answer;
         }},
        {"hide", "hide PATH: switch an object off, such as the Tutorials of a level", 1,
         [](Session& s, const auto& w) {
             s.Require(ToName(w)).SetActive(false);
             return Json::object();
         }},
        {"level", "level N: the saved level, from 0; the one that is played next", 1,
         [](Session& s, const auto& w) {
             s.SetLevel(static_cast<int>(ToNumber(w[0])));
             return Json::object();
         }},
        {"lose", "lose: end the level that is played, as if the time had run out", 0,
         [](Session& s, const auto&) {
             s.Lose();
             return Json::object();
         }},
        {"store",
         "store JSON: how the stand-in for the store behaves from now on, such as {\"Answer\": \"Cancel\"}; "
         "its fields are those of LocalStoreBehaviour",
         1,
         [](Session& s, const auto& w) {
             auto behaviour =
                 Engine::ReadPlainRecord<Services::LocalStoreBehaviour>(Json::parse(ToName(w)), "store");
             s.Root().Resolve<Services::LocalStore>().SetBehaviour(behaviour);
             return Json::object();
         }},
        {"autoplay", "autoplay: let the bot play, five times as fast, until the finger comes down", 0,
         [](Session& s, const auto&) {
             using Game::DevModeCommandSignal;
             s.Root().Signals().Fire(DevModeCommandSignal{DevModeCommandSignal::ECommand::Autoplay});
             return Json::object();
         }},
        {"developer",
         "developer on, off, or a command: Win, Lost, Bonuses, Restart, RestoreChests, "
         "RescheduleNotifications",
         1,
         [](Session& s, const auto& w) {
             using Game::DevModeCommandSignal;
             auto& signals = s.Root().Signals();
             // The word is first tried as a command of the enumeration; only if it is none do "on"
             // and "off" count.
             const auto command = EnumFromText<DevModeCommandSignal::ECommand>(w[0]);
             if (command) {
                 signals.Fire(DevModeCommandSignal{*command});
             } else if (w[0] == "on" || w[0] == "off") {
                 signals.Fire(Game::DevModeChangedSignal{w[0] == "on"});
             } else {
                 throw std::invalid_argument("Developers don't know " + w[0] + ".");
             }
             return Json::object();
         }},
        {"monkey",
         "monkey SEED LEVEL...: touch at random in each of the levels, then look for the way back to the "
         "menu; the "
         "counts are those in the menu",
         2,
         [](Session& s, const auto& w) {
             // The first word is the seed, so the levels start at index 1. One Monkey makes all
             // the visits, in the order given.
             Monkey monkey(s, static_cast<std::uint32_t>(ToNumber(w[0])));
             Json visits = Json::array();
             for (std::size_t i = 1; i < w.size(); ++i) {
                 const auto traces = monkey.Visit(static_cast<int>(ToNumber(w[i])));
                 visits.push_back({{"level", w[i]},
                                   {"played", traces.hasPlayed},
                                   {"objects", traces.objects},
                                   {"kilobytes", traces.kilobytes}});
             }
             return Json{{"visits", std::move(visits)}};
         }},
        {"resize", "resize W H: give the screen another size, in pixels", 2,
         [](Session& s, const auto& w) {
             const int width = static_cast<int>(ToNumber(w[0])), height = static_cast<int>(ToNumber(w[1]));
             // Tested after the cast, so 0.5 has already become 0 and is refused.
             if (width < 1 || height < 1) throw std::invalid_argument("A screen has a width and a height.");
             s._application->GetWindow().Resize(width, height);
             s.Step(1);
             return Json::object();
         }},
        {"window", "window NAME [TEXT...]: open a window that is waiting, with texts as it takes them", 1,
         [](Session& s, const auto& w) {
             // Here the name is a single word, unlike in `tap` or `get`, because each further word
             // is a text for the window.
             s.OpenWindow(w[0], {w.begin() + 1, w.end()});
             return Json::object();
         }},
        {"gallery",
         "gallery [PAGE]: all pictures, controls and animations; 0 closes it, no number lists the pages", 0,
         [](Session& s, const auto& w) {
             // Made at the first use and kept, so that a later call can hide or change the page
             // that is shown.
             if (!s._gallery) s._gallery = std::make_unique<Gallery>(*s._application, s._contents);
             if (w.empty()) return Json{{"pages", s._gallery->Titles()}};
             const auto page = static_cast<std::size_t>(ToNumber(w[0]));
             // Pages count from 1 for the caller and from 0 in Show, as 0 is taken for closing:
             // "gallery 3" shows index 2.
             page == 0 ? s._gallery->Hide() : s._gallery->Show(page - 1);
             return Json::object();
         }},
        {"packs", "packs FOLDER: open what a pack server has, for the gallery", 1,
         [](Session& s, const auto& w) {
             auto& assets = s._application->Services().Resolve<Assets>();
             for (auto& file : Gallery::BundlesBelow(w[0])) assets.OpenNow(file);
             s._contents.push_back(w[0]);
             // The gallery was built with the folders known at that time. Without it, the next
             // `gallery` builds one from the longer list.
             s._gallery = nullptr;
             return Json::object();
         }},
        {"measure", "measure N: go on by N frames and draw them; processor time for each, in milliseconds", 1,
         [](Session& s, const auto& w) { return s.Measure(static_cast<int>(ToNumber(w[0]))); }},
        {"background", "background: leave the screen", 0,
         [](Session& s, const auto&) {
             s.SetInBackground(true);
             return Json::object();
         }},
        {"foreground", "foreground: come back", 0,
         [](Session& s, const auto&) {
             s.SetInBackground(false);
             return Json::object();
         }},
        {"quit", "quit: leave the game", 0,
         [](Session& s, const auto&) {
             s._events.quitRequested = true;
             // The wish to quit is only noted in _events; this frame brings it to the game.
             s.Step(1);
             return Json::object();
         }},
        {"help", "help: this list", 0,
         [](Session&, const auto&) {
             Json lines = Json::array();
             for (auto& command : Commands()) lines.push_back(command.help);
             return Json{{"help", std::move(lines)}};
         }},
    };
    return commands;
}

// The order matters: settings are changed before the application is made from them, and waiting
// for background work and the device_id file are in place before the game is launched. At 60
// frames per second each frame lasts 1/60 of a second of game time, however long it really takes.
Session::Session(const SessionOptions& options)
    : _frameSeconds(1 / options.framesPerSecond), _contents{options.launch.content} {
    auto settings = Game::SettingsFor(options.launch);
    settings.window.isOffscreen = true;
    settings.audio = AudioOutputKind::Silent;
    settings.utcStart = options.startTime;
    settings.seed = options.seed;
    _application = std::make_unique<Application>(settings);
    // Loads take as many frames in every run.
    _application->Services().Resolve<BackgroundWork>().SetWaiting(true);
    // By which the players are divided into groups.
    Files::Write(options.launch.data / "device_id",
                 fmt::format("{:08x}-0000-4000-8000-000000000000", options.seed));
    // A copy, because the options are const and empty server addresses are filled in below.
    // Addresses that the caller gave stay.
    auto launch = options.launch;
    // Where nobody answers: the time of a run is its own, and no pack server that plays beside it takes part.
    if (launch.timeServer.empty()) launch.timeServer = "127.0.0.1:9";
    if (launch.packServer.empty()) launch.packServer = "http://127.0.0.1:9/";
    Game::Launch(*_application, launch);
}

// Defined here, where Gallery is a complete type, since the header only declares it and unique_ptr
// needs the whole type to delete it. Members go in reverse order, so the gallery is gone before
// the application it was made with.
Session::~Session() = default;

bool Session::HasEnded() const {
    return _application->HasQuit();
}

// Every answer is JSON, also for an empty list or an unknown name, so a command that fails does
// not end the session.
Json Session::Execute(const std::vector<std::string>& words) {
    if (words.empty()) return {{"error", "There is no command."}};
    try {
        for (auto& command : Commands()) {
            if (words[0] != command.name) continue;
            std::vector<std::string> rest(words.begin() + 1, words.end());
            // "press 10" leaves one word where two are needed, and the answer is the help of
            // `press`. This test is what lets handlers read w[0] and w[1] unchecked.
            if (rest.size() < command.leastWords) return {{"error", command.help}};
            return command.run(*this, rest);
        }
        return {{"error", "There is no command " + words[0] + "; help lists them."}};
    } catch (const std::exception& error) {
        return {{"error", error.what()}};
    }
}

// What has gathered since the last call goes into the first frame. Once the game has quit, no more
// frames are run, whatever the number.
void Session::Step(int frames) {
    for (int i = 0; i < frames && !HasEnded(); ++i) {
        // In the background the touches are not collected, so they do not reach the game in those
        // frames.
        if (!_isInBackground) _touches.TakeFrame(_events.touches);
        _application->Step(_frameSeconds, _events);
        // Without this, a lifecycle change or a wish to quit would be told again in the next
        // frame.
        _events.Clear();
    }
}

// Asks before each frame and once more after the last, so a condition that already holds costs no
// frame, and one that comes true in the last frame still counts. 2 seconds at 60 frames per second
// are about 120 frames.
bool Session::StepUntil(const std::function<bool()>& condition, double seconds) {
    for (int i = 0; i < static_cast<int>(seconds / _frameSeconds); ++i) {
        if (condition()) return true;
        Step(1);
    }
    return condition();
}

void Session::Press(Vec2 position, int finger) {
    // Flips y by the present height of the window: with a height of 720, y 100 from the top
    // becomes 620 from the bottom. The place is kept because Release is not given one.
    _fingers[finger] = {position.x, _application->GetWindow().GetSize().y - position.y};
    _touches.Press(finger, _fingers[finger]);
}

void Session::Move(Vec2 position, int finger) {
    _fingers[finger] = {position.x, _application->GetWindow().GetSize().y - position.y};
    _touches.Move(finger, _fingers[finger]);
}

void Session::Release(int finger) {
    _touches.Release(finger, _fingers[finger]);
}

// The steps give the finger one frame in which it is down and another in which it is lifted.
void Session::Tap(Vec2 position) {
    Press(position);
    Step(1);
    Release();
    Step(1);
}

// Finds the object, checks that a tap at its centre would reach it, and only then taps there as a
// finger would. Each check that fails returns an error without touching anything.
Json Session::Tap(std::string_view nameOrPath) {
    // Who taps something by its name has seen it by then, and a window that has just opened ignores taps.
    Object* object = nullptr;
    // Looks the object up anew each time, as frames pass in between and it may appear, go or be
    // replaced. A name that is not found ends the wait at once instead of using up the time.
    const auto isListening = [&] {
        object = Find(nameOrPath);
        return !object || !CanvasGroup::IgnoresPresses(*object);
    };
    // The condition is asked last, with no frame after it, so object is up to date here. After 2
    // seconds the tap goes on even if presses are still ignored.
    StepUntil(isListening, 2);
    if (!object) return {{"error", "There is no active object " + std::string(nameOrPath) + "."}};
    auto place = PlaceOnScreen(*object);
    auto size = _application->GetWindow().GetSize();
    // Both the place and the rectangle have y up here, so they can be compared without a flip.
    if (!place || !Rect{{0, 0}, size}.Contains(*place)) {
        return {{"error", object->Path() + " is not on the screen."}};
    }
    auto* hit = _application->Services().Resolve<UiInput>().FindAt(*place);
    // Whatever lies below the object in the tree counts as the object itself, such as the label on
    // a button.
    const auto isPart = [&](const Object& other) { return &other == object || other.IsBelow(*object); };
    Json answer{{"tapped", object->Path()}};
    // If the UI has something at this place, it must be the object or a part of it. If it has
    // nothing there, an object with a RectTransform cannot be tapped, and coveredBy stays empty;
    // one without goes on to the colliders.
    if (hit ? !isPart(hit->GetObject()) : object->Find<RectTransform>() != nullptr) {
        return {{"error", object->Path() + " cannot be tapped."},
                {"coveredBy", hit ? hit->GetObject().Path() : ""}};
    }
    if (!hit) {
        bool isThere = false;
        // An object of the world needs a collider of its own at this point. Others there do not
        // prevent the tap, but are listed under alsoThere, as they may take it instead.
        for (auto* collider :
             _application->Services().Resolve<ColliderSpace>().FindAt(PlaceInWorld(*object))) {
            const bool isOwn = isPart(collider->GetObject());
            isThere = isThere || isOwn;
            // The rules of the game choose between them.
            if (!isOwn) answer["alsoThere"].push_back(collider->GetObject().Path());
        }
        if (!isThere) return {{"error", object->Path() + " has nothing there that takes a tap."}};
    }
    // Press expects y from the top and flips it again: at a height of 720, a place at 620 is
    // passed on as 100.
    Tap(Vec2(place->x, size.y - place->y));
    return answer;
}

void Session::SetInBackground(bool isInBackground) {
    _events.lifecycle.push_back(isInBackground ? LifecycleChange::Background : LifecycleChange::Foreground);
    if (isInBackground) _touches.CancelAll();
    // Set before the Step, so the frame that tells the game it is leaving already carries no new
    // touches, and the one that tells it of coming back takes them again.
    _isInBackground = isInBackground;
    Step(1);
}

void Session::Shoot(const std::string& file) {
    // Draws the present state without a step, so a picture costs no game time and does not change
    // the run.
    _application->Draw();
    auto png = EncodePng(_application->GetWindow().ReadFrame());
    if (!Files::Write(file, {reinterpret_cast<const char*>(png.data()), png.size()})) {
        throw std::runtime_error("Cannot write " + file + ".");
    }
}

void Session::OpenWindow(const std::string& name, const std::vector<std::string>& texts) {
    Game::UI::IWindow* window = nullptr;
    for (auto& scene : _application->Services().Resolve<World>().Scenes()) {
        for (auto& root : scene->Roots()) {
            // Inactive objects count too, since a window that waits may be switched off. The
            // search goes through all roots, and a find in a later one replaces an earlier one.
            if (auto* object = FindByName(*root, name, true)) window = object->Find<Game::UI::IWindow>();
        }
    }
    if (!window) throw std::invalid_argument("There is no window " + name + ".");
    // Only this kind of window takes texts, and only if there are at least two: the first is for
    // the button, the second is the message. They are set before the window is shown.
    if (auto* error = dynamic_cast<Game::UI::GenericErrorWindow*>(window); error && texts.size() > 1) {
        error->SetParams({.Message = Engine::TextKey(texts[1]), .Ok = Engine::TextKey(texts[0])});
    }
    window->Show();
}

Container& Session::Root() const {
    return _application->Services().Resolve<World>().RootContainer();
}

void Session::SetLevel(int level) {
    if (level < 0) throw std::invalid_argument("Levels count from 0.");
    auto* saves = Root().TryResolve<Game::Managers::SaveManager::ISaveManager>();
    if (!saves) throw std::runtime_error("The game has still to load.");
    // The level goes into the active storage first, so that the save that follows contains it.
    saves->GetActiveStorage()->SetCurrentLevel(level);
    saves->Save(false);
}

void Session::Lose() {
    using namespace Game::Managers::GameManager;
    auto* game = Root().TryResolve<GameManager>();
    // Only from Gameplay may the state change to GameOver; in the menu or while loading this is an
    // error.
    if (!game || game->GetCurrentState() != GameState::Gameplay) {
        throw std::runtime_error("No level is played.");
    }
    game->ChangeState(GameState::GameOver);
}

Json Session::Measure(int frames) {
    // The time of all threads, since software draws on several. Reading the picture makes it wait for them.
    double steps = 0, drawing = 0;
    for (int i = 0; i < frames && !HasEnded(); ++i) {
        const std::clock_t start = std::clock();
        Step(1);
        // One reading ends the step and begins the drawing, so no time is lost or counted twice
        // between them.
        const std::clock_t stepped = std::clock();
        _application->Draw();
        _application->GetWindow().ReadFrame();
        steps += static_cast<double>(stepped - start);
        drawing += static_cast<double>(std::clock() - stepped);
    }
    // From clock ticks to milliseconds for each frame: with 1000000 ticks a second, 50000 ticks
    // over 10 frames are 5 ms. The maximum keeps 0 frames from dividing by zero.
    const double scale = 1000.0 / CLOCKS_PER_SEC / std::max(frames, 1);
    return {{"step", steps * scale}, {"draw", drawing * scale}};
}

// FindObject is tried in all scenes before any search by bare name, so its find in one scene goes
// before an equal name in another.
Object* Session::Find(std::string_view nameOrPath) const {
    auto& scenes = _application->Services().Resolve<World>().Scenes();
    for (auto& scene : scenes) {
        if (auto* found = scene->FindObject(nameOrPath)) return found;
    }
    // By name the last scene of the list comes first, so where several have such an object, the
    // one in the latest scene is taken.
    for (auto scene = scenes.rbegin(); scene != scenes.rend(); ++scene) {
        for (auto& root : (*scene)->Roots()) {
            if (auto* found = FindByName(*root, nameOrPath)) return found;
        }
    }
    return nullptr;
}

Object& Session::Require(std::string_view nameOrPath) const {
    if (Object* found = Find(nameOrPath)) return *found;
    throw std::invalid_argument("There is no object " + std::string(nameOrPath) + ".");
}

// The centre of the first collider is preferred to the position of the object, which may lie
// outside what can be hit. Tap uses this point both for the screen and for the colliders, so the
// two agree.
Vec2 Session::PlaceInWorld(Object& object) {
    auto* collider = object.FindInChildren<Collider>(false);
    return collider ? collider->GetBounds().Center() : Vec2(object.GetTransform().Position());
}

std::optional<Vec2> Session::PlaceOnScreen(Object& object) const {
    // The UI knows the centre of a rectangle itself; other objects are seen through a camera and
    // have no place while there is none.
    if (auto* rect = object.Find<RectTransform>()) return UiInput::CenterOf(*rect);
    auto* camera = _application->Services().Resolve<RenderPipeline>().FindCamera(0);
    if (!camera) return std::nullopt;
    return camera->ToScreen(PlaceInWorld(object));
}

Json Session::Describe(Object& object, bool withChildren) const {
    Json json{{"name", object.Name()}, {"active", object.IsActive()}};
    if (auto place = PlaceOnScreen(object)) {
        // Flipped to y from the top and rounded, so that the numbers can be given to `press` or
        // `tap` as they are.
        json["at"] = {std::lround(place->x), std::lround(_application->GetWindow().GetSize().y - place->y)};
    }
    if (auto* label = object.Find<Label>()) json["text"] = label->GetText();
    // Inactive children are listed too, with "active" telling them apart. An object without
    // children has no such key, instead of an empty list.
    if (withChildren && !object.Children().empty()) {
        auto& children = json["children"] = Json::array();
        for (auto& child : object.Children()) children.push_back(Describe(*child, true));
    }
    return json;
}

Json Session::DescribeFields(Object& object) const {
    Json components = Json::array();
    for (auto& component : object.Components()) {
        // The type is put in first, and the ordered JSON keeps it ahead of the fields that update
        // adds.
        Json fields{{"type", ComponentType::Of(*component).name}};
        fields.update(FieldWriter::Write(*component));
        components.push_back(std::move(fields));
    }
    return components;
}

}  // namespace Drive
