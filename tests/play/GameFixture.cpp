/*
 * Runs a game session for the tests and offers the steps they share: starting, waiting for a
 * state, tapping and walking through menu, briefing and win window. Begin creates the session, and
 * the other steps act on it, so they need it to be there. Waiting means stepping the session until
 * a condition holds or its time is up. A failed ASSERT leaves just the helper it stands in, and
 * the test that called it goes on.
 */
#include "tests/play/GameFixture.h"

#include <sstream>

#include "engine/data/Files.h"
#include "engine/fields/EnumNames.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"

Drive::SessionOptions GameFixture::Options(bool hasTutorials) {
    Drive::SessionOptions options;
    options.launch.content = GAME_CONTENT;
    options.launch.data = _data.Path();
    options.launch.width = 270;
    options.launch.height = 480;
    // Nobody answers there, whatever else runs on this machine.
    options.launch.packServer = "http://127.0.0.1:1/";
    // With tutorials the settings path keeps its default and no file is written.
    if (!hasTutorials) {
        options.launch.settings = _settings / "settings.json";
        Engine::Files::Write(options.launch.settings, R"({"FSMMap": {"IsPlayed": false}})");
    }
    return options;
}

void GameFixture::Begin(const Drive::SessionOptions& options) {
    // The old session is gone before the new one is built. With the assignment alone both would
    // exist for a moment, on the same data folder.
    _session.reset();
    _session = std::make_unique<Drive::Session>(options);
}

Engine::Container& GameFixture::Root() {
    return Session().GetApplication().Services().Resolve<Engine::World>().RootContainer();
}

GameFixture::GameState GameFixture::State() {
    // While the game is starting the manager may not be bound yet. Empty stands for that, so Await
    // can poll from the first frame.
    auto* manager = Root().TryResolve<Game::Managers::GameManager::GameManager>();
    return manager ? manager->GetCurrentState() : GameState::Empty;
}

void GameFixture::Await(GameState state) {
    bool came = Session().StepUntil([&] { return State() == state; }, 60);
    ASSERT_TRUE(came) << "The game is in " << Engine::EnumToText(State()) << " instead of "
                      << Engine::EnumToText(state);
}

void GameFixture::BeginInMenu(const Drive::SessionOptions& options) {
    Begin(options);
    Await(GameState::Menu);
    Settle();
}

void GameFixture::Tap(const std::string& name) {
    auto answer = Session().Tap(name);
    EXPECT_FALSE(answer.contains("error")) << answer.dump();
}

void GameFixture::TapIn(const std::string& window, const std::string& path) {
    auto* object = Session().Find(window);
    ASSERT_TRUE(object) << window << " is not open.";
    // Taps by the full path, so a button of the same name elsewhere is not meant. The child must
    // exist, as its result is used unchecked.
    Tap(object->FindChild(path)->Path());
}

void GameFixture::ClearMenu() {
    const std::pair<const char*, const char*> buttons[] = {{"UnlockBoosterWindow", "Panel/Get"},
                                                           {"MenuTutorialWindow", "Content/Bubble/Ok"}};
    for (auto& [window, button] : buttons) {
        // Windows that are not open are skipped; one that was answered gets 30 frames to go away.
        if (!Session().Find(window)) continue;
        TapIn(window, button);
        Session().Step(30);
    }
    // The button may be absent or still locked, so both are checked, for up to 10 seconds.
    const auto canPlay = [this] {
        auto* play = Session().Find("PlayButton");
        return play && play->Find<Engine::Button>()->IsInteractable();
    };
    ASSERT_TRUE(Session().StepUntil(canPlay, 10));
}

void GameFixture::PressPlay() {
    ClearMenu();
    Tap("PlayButton");
    Session().Step(20);
    Tap("Play");
}

void GameFixture::LeaveWonLevel() {
    auto canLeave = [&] {
        auto* window = Session().Find("WinWindow");
        return window && window->FindChild("Panel/Buttons")->Find<Engine::CanvasGroup>()->IsInteractable();
    };
    ASSERT_TRUE(Session().StepUntil(canLeave, 60));
    Tap("Continue");
    Await(GameState::Menu);
}

std::vector<Drive::Json> GameFixture::ReportsTo(const std::string& receiver) {
    const auto file = _data.Path() / "cache/analytics" / (receiver + ".jsonl");
    // A receiver without a file gives no records. Each line has to be a complete JSON value by
    // itself.
    std::istringstream lines(Engine::Files::Read(file).value_or(""));
    std::vector<Drive::Json> records;
    for (std::string line; std::getline(lines, line);) records.push_back(Drive::Json::parse(line));
    return records;
}
