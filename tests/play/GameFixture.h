#pragma once

#include <gtest/gtest.h>

#include <nlohmann/json.hpp>
#include <sstream>
#include <string>
#include <vector>

#include "engine/data/Files.h"
#include "engine/fields/EnumNames.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "game/core/flow/GameManager.h"
#include "tests/drive/Session.h"
#include "tests/support/TemporaryFolder.h"

// Plays the real game from built content, as fast as the machine allows.
class GameFixture : public testing::Test {
protected:
    using GameState = Game::Managers::GameManager::GameState;

    // Tutorials would take the taps of other tests.
    Drive::SessionOptions Options(bool hasTutorials = false) {
        Drive::SessionOptions options;
        options.launch.content = GAME_CONTENT;
        options.launch.data = _data.Path();
        options.launch.width = 270;
        options.launch.height = 480;
        // Nobody answers there, whatever else runs on this machine.
        options.launch.packServer = "http://127.0.0.1:1/";
        if (!hasTutorials) {
            options.launch.settings = _settings / "settings.json";
            Engine::Files::Write(options.launch.settings, R"({"FSMMap": {"IsPlayed": false}})");
        }
        return options;
    }

    void Begin() { Begin(Options()); }
    void Begin(const Drive::SessionOptions& options) {
        _session.reset();
        _session = std::make_unique<Drive::Session>(options);
    }
    void End() { _session.reset(); }

    Drive::Session& Session() { return *_session; }
    Engine::Container& Root() {
        return Session().GetApplication().Services().Resolve<Engine::World>().RootContainer();
    }
    template <class T>
    T& Get() {
        return Root().Resolve<T>();
    }
    GameState State() {
        auto* manager = Root().TryResolve<Game::Managers::GameManager::GameManager>();
        return manager ? manager->GetCurrentState() : GameState::Empty;
    }
    // Fails the test if the state does not come within a minute of the game's time.
    void Await(GameState state) {
        bool came = Session().StepUntil([&] { return State() == state; }, 60);
        ASSERT_TRUE(came) << "The game is in " << Engine::EnumToText(State()) << " instead of "
                          << Engine::EnumToText(state);
    }
    void Settle() { Session().Step(300); }
    void BeginInMenu() { BeginInMenu(Options()); }
    void BeginInMenu(const Drive::SessionOptions& options) {
        Begin(options);
        Await(GameState::Menu);
        Settle();
    }
    void Tap(const std::string& name) {
        auto answer = Session().Tap(name);
        EXPECT_FALSE(answer.contains("error")) << answer.dump();
    }
    void TapIn(const std::string& window, const std::string& path) {
        auto* object = Session().Find(window);
        ASSERT_TRUE(object) << window << " is not open.";
        Tap(object->FindChild(path)->Path());
    }
    // Gifts and lessons stand before the menu, and a star may be on its way.
    void ClearMenu() {
        const std::pair<const char*, const char*> buttons[] = {{"UnlockBoosterWindow", "Panel/Get"},
                                                               {"MenuTutorialWindow", "Content/Bubble/Ok"}};
        for (auto& [window, button] : buttons) {
            if (!Session().Find(window)) continue;
            TapIn(window, button);
            Session().Step(30);
        }
        const auto canPlay = [this] {
            auto* play = Session().Find("PlayButton");
            return play && play->Find<Engine::Button>()->IsInteractable();
        };
        ASSERT_TRUE(Session().StepUntil(canPlay, 10));
    }
    // From the menu through the briefing.
    void PressPlay() {
        ClearMenu();
        Tap("PlayButton");
        Session().Step(20);
        Tap("Play");
    }
    // Once all that was won has landed.
    void LeaveWonLevel() {
        auto canLeave = [&] {
            auto* window = Session().Find("WinWindow");
            return window &&
                   window->FindChild("Panel/Buttons")->Find<Engine::CanvasGroup>()->IsInteractable();
        };
        ASSERT_TRUE(Session().StepUntil(canLeave, 60));
        Tap("Continue");
        Await(GameState::Menu);
    }

    // What one receiver of reports has got in this run, a record each.
    std::vector<nlohmann::json> ReportsTo(const std::string& receiver) {
        const auto file = _data.Path() / "cache/analytics" / (receiver + ".jsonl");
        std::istringstream lines(Engine::Files::Read(file).value_or(""));
        std::vector<nlohmann::json> records;
        for (std::string line; std::getline(lines, line);) records.push_back(nlohmann::json::parse(line));
        return records;
    }

private:
    TestSupport::TemporaryFolder _data;
    TestSupport::TemporaryFolder _settings;
    std::unique_ptr<Drive::Session> _session;
};
