/*
 * Follows the game through its states, from the first start through menu, loading, play and defeat
 * and back, and checks what the player sees on the way: fader, curtain, windows, texts and saved
 * counts. States are changed either by taps or directly on the game manager, and the tests then
 * step the session until a state, a window or the scene manager is ready. Some tests record the
 * announced changes to prove that there were no others. The last one repeats the whole round fifty
 * times to catch whatever a scene leaves behind.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "engine/assets/SceneLoader.h"
#include "engine/fields/EnumNames.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "game/core/audio/AudioSettings.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/core/flow/SceneManager.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/levelwindows/briefing/LevelBriefingWindow.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/ELevelType.h"
#include "game/shared/GameSignals.h"
#include "game/shared/SceneSignals.h"
#include "game/windows/CurtainWindow.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/WindowManager.h"
#include "tests/play/GameFixture.h"

namespace Game::Managers {
namespace {

using GameManager::GameStateChangedSignal;
using testing::ElementsAre;

class FlowTest : public GameFixture {
protected:
    // The states that are announced from now on, each with the one before.
    std::vector<std::string>& RecordStates() {
        // Needs a running session, as it listens on the root's signals. Call it once in a test: a
        // second call would subscribe again and record every change twice. The returned list goes
        // on growing.
        Root().Signals().Subscribe<GameStateChangedSignal>(
            _life, [this](const GameStateChangedSignal& signal) {
                // The new state comes first, so "Menu Empty" means that Menu followed Empty.
                _states.push_back(fmt::format("{} {}", Engine::EnumToText(signal.NewGameState),
                                              Engine::EnumToText(signal.OldGameState)));
            });
        return _states;
    }

    void PlayToPreGameplay() {
        BeginInMenu();
        PressPlay();
        Await(GameState::PreGameplay);
    }

private:
    Engine::Lifetime _life;
    std::vector<std::string> _states;
};

constexpr Engine::Vec2 onTheMap{135, 240};

TEST_F(FlowTest, AFirstStartEndsInTheMenuWithAClearScreen) {
    Begin();
    Engine::Lifetime life;
    auto& signals = Session().GetApplication().Services().Signals();
    std::vector<std::string>* states = nullptr;
    // The first state is announced while the game starts up, too early for a recording begun after
    // the wait. The application's own signals tell when the "empty" scene is loaded, and the
    // recording starts there.
    signals.Subscribe<Engine::SceneLoadedEvent>(life, [&](const Engine::SceneLoadedEvent& event) {
        if (event.scene.Name() == "empty") states = &RecordStates();
    });
    Await(GameState::Menu);
    Settle();
    auto* fader = Session().Find("Fader")->Find<Engine::CanvasGroup>();
    // The recording starts inside a callback, so the pointer is checked before it is used.
    ASSERT_TRUE(states);
    EXPECT_THAT(*states, ElementsAre("Empty Empty", "Menu Empty"));
    EXPECT_EQ(fader->GetAlpha(), 0);
    EXPECT_FALSE(fader->BlocksTouches());
    EXPECT_TRUE(Get<SceneManager::SceneManager>().IsReady());
    EXPECT_EQ(Get<SaveManager::ISaveManager>().GetActiveStorage()->GetCurrentLevel(), 0);
}

TEST_F(FlowTest, OnlyANewPressOnTheMapStartsTheLevel) {
    BeginInMenu();
    PressPlay();
    // The finger goes down during loading and stays down, so the level becomes ready under a press
    // that was not meant for it.
    Session().Press(onTheMap);
    Await(GameState::PreGameplay);
    auto& states = RecordStates();
    Session().Step(30);
    EXPECT_EQ(State(), GameState::PreGameplay) << "a finger held since before the level was ready";
    // The old finger must be up, and its release handled, before the taps that follow can count as
    // new ones.
    Session().Release();
    Session().Step(2);

    Tap("PauseButton");
    Session().Step(30);
    EXPECT_EQ(State(), GameState::PreGameplay) << "the pause button is no map";
    EXPECT_TRUE(Get<GameManager::GamePauseManager>().IsPaused());
    Tap("Pause");
    Session().Step(30);
    EXPECT_FALSE(Get<GameManager::GamePauseManager>().IsPaused());

    Session().Tap(onTheMap);
    // The second tap finds the level already running and must not announce anything more.
    Session().Tap(onTheMap);
    EXPECT_THAT(states, ElementsAre("Gameplay PreGameplay"));
}

TEST_F(FlowTest, TheCurtainCoversTheWholeLoadOfALevel) {
    BeginInMenu();
    PressPlay();
    auto& curtain = Get<Game::UI::WindowManager>().GetWindow<Game::UI::LoadingLevelWindow>();
    // The curtain is checked in every single frame of the loading state, so even a short gap would
    // be found.
    while (State() == GameState::LevelLoading) {
        ASSERT_TRUE(curtain.IsShowing());
        Session().Step(1);
    }
    // The end of LevelLoading is not the end of the curtain: it still shows a second later and is
    // gone by the time PreGameplay is reached. What needs a clear screen has to wait for
    // PreGameplay.
    Session().Step(60);
    EXPECT_TRUE(curtain.IsShowing()) << "it goes slowly";
    Await(GameState::PreGameplay);
    EXPECT_FALSE(curtain.IsShowing());
}

TEST_F(FlowTest, OnlyADefeatThatStandsCountsAndForTheLevelThatWasPlayed) {
    BeginInMenu();
    auto& storage = *Get<SaveManager::ISaveManager>().GetActiveStorage();
    storage.SetCurrentLevel(1);
    // The level played is the previous one, so with the current level at 1 the defeat belongs to
    // level 0.
    storage.SetTypeLevel(LevelSettingsManager::ELevelType::Previous);
    auto& game = Get<GameManager::GameManager>();
    game.ChangeState(GameState::LevelLoading);
    Await(GameState::PreGameplay);
    auto& briefing =
        Get<Game::UI::GameWindowManagerMirror>().GetManager()->GetWindow<Game::UI::LevelBriefingWindow>();
    game.ChangeState(GameState::Gameplay);
    // In the first round play goes on ten steps after the defeat, so no briefing may open and
    // nothing is counted. It also leaves the game in Gameplay, from where the second round loses
    // for good.
    for (const bool isTimeBought : {true, false}) {
        game.ChangeState(GameState::GameOver);
        Session().Step(10);
        if (isTimeBought) game.ChangeState(GameState::Gameplay);
        Settle();
        EXPECT_EQ(briefing.IsShowing(), !isTimeBought);
        EXPECT_EQ(storage.GetFailLevelCount(0), isTimeBought ? 0 : 1);
    }
    EXPECT_EQ(storage.GetFailLevelCount(1), 0);
}

TEST_F(FlowTest, ThePauseWindowSwitchesMusicAndSoundForGood) {
    // Both starts use the same options, so the second one finds the settings that the first has
    // saved.
    auto options = Options();
    BeginInMenu(options);
    PressPlay();
    Await(GameState::PreGameplay);
    Tap("PauseButton");
    Session().Step(30);
    auto* label = Session().Find("PauseWindow")->FindChild("Panel/Pause/Text")->Find<Engine::Label>();
    const auto text = label->GetText();
    Get<Game::Systems::LocalizationSystem>().SelectAsset("de");
    EXPECT_NE(label->GetText(), text) << "an open window changes its language at once";
    Tap("Music");
    auto& settings = Get<AudioManager::AudioSettings>();
    EXPECT_FALSE(settings.GetMusicEnabled());
    EXPECT_TRUE(settings.GetSoundEnabled());
    Tap("Sound");
    // Music is switched off and on again, sound only off. The two end up different, so a mix-up of
    // them would show after the restart.
    Tap("Music");
    Session().Step(1);
    Begin(options);
    Await(GameState::Menu);
    // The settings are fetched again, since the reference from above belongs to the run that has
    // ended.
    EXPECT_TRUE(Get<AudioManager::AudioSettings>().GetMusicEnabled());
    EXPECT_FALSE(Get<AudioManager::AudioSettings>().GetSoundEnabled());
}

TEST_F(FlowTest, TwoSwitchesAskedForAtOnceRunInOrder) {
    BeginInMenu();
    auto& scenes = Get<SceneManager::SceneManager>();
    Engine::Lifetime life;
    int unloads = 0;
    Root().Signals().Subscribe<SceneManager::SceneUnloadSignal>(life, [&](const auto&) { ++unloads; });
    std::vector<std::string> loaded;
    // Both switches are asked for without a step between them. The second has to wait for the
    // first and must neither replace it nor be dropped.
    scenes.SwitchScene(LevelSettingsManager::PlayedLevel{},
                       [&](const auto&) { loaded.push_back("level_0"); });
    scenes.SwitchScene("menu", [&](const auto&) { loaded.push_back("menu"); });
    EXPECT_FALSE(scenes.IsReady());
    ASSERT_TRUE(Session().StepUntil([&] { return scenes.IsReady(); }, 20));
    // The menu is unloaded for the level, and the level for the menu.
    EXPECT_EQ(unloads, 2);
    EXPECT_THAT(loaded, ElementsAre("level_0", "menu"));
    // Two fades in a row must still end with a clear screen.
    EXPECT_EQ(Session().Find("Fader")->Find<Engine::CanvasGroup>()->GetAlpha(), 0);
}

TEST_F(FlowTest, ALevelThatNoPackHoldsLeadsBackToTheMenuWithAMessage) {
    BeginInMenu();
    Get<SaveManager::ISaveManager>().GetActiveStorage()->SetCurrentLevel(77);
    Get<GameManager::GameManager>().ChangeState(GameState::LevelLoading);
    Await(GameState::Menu);
    auto& error = Get<Game::UI::WindowManager>().GetWindow<Game::UI::GenericErrorWindow>();
    // The state is back at Menu before the message has to be there, so the window is waited for
    // separately.
    ASSERT_TRUE(Session().StepUntil([&] { return error.IsShowing(); }, 20));
    Settle();
    // A fader left dark would hide the message and the menu behind it.
    EXPECT_EQ(Session().Find("Fader")->Find<Engine::CanvasGroup>()->GetAlpha(), 0);
    Tap("Ok");
    Settle();
    EXPECT_FALSE(error.IsShowing());
}

TEST_F(FlowTest, SpeaksTheDevicesLanguageAndChangesItAtOnce) {
    struct Case {
        const char* system;
        const char* loading;
        const char* play;
    };
    // German has texts of its own, while French falls back to the English ones.
    for (auto& c : {Case{"de", "Wird geladen ...", "Spielen"}, Case{"fr", "Loading...", "Play"}}) {
        auto options = Options();
        options.launch.language = c.system;
        Begin(options);
        Session().Step(1);
        // Read after a single step, so the language must be right on the loading screen already,
        // not just in the menu.
        EXPECT_EQ(Session().Find("LoadingText")->Find<Engine::Label>()->GetText(), c.loading);
        Await(GameState::Menu);
        Settle();
        auto* label = Session().Find("PlayButton")->FindChild("Text")->Find<Engine::Label>();
        EXPECT_EQ(label->GetText(), c.play);
        Get<Game::Systems::LocalizationSystem>().SelectAsset("ru");
        // The same label is read with no step in between, so the change must reach texts that are
        // already shown.
        EXPECT_EQ(label->GetText(), "Играть");
    }
}

// Menu, level, defeat, another try and back, again and again: nothing of a scene may outlive it.
TEST_F(FlowTest, PlaysLevelsOverAndOver) {
    PlayToPreGameplay();
    // Fifty starts must not depend on how much energy a new player has.
    Get<EnergyManager::EnergyManager>().AddInfinityEnergy(24);
    for (int round = 0; round < 50; ++round) {
        Session().Tap(onTheMap);
        Await(GameState::Gameplay);
        // The object is made without a parent, so nothing but the clearing of the scene can take
        // it away.
        Get<Engine::World>().CreateObject("Spark");
        Get<GameManager::GameManager>().ChangeState(GameState::GameOver);
        ASSERT_TRUE(
            Session().StepUntil([&] { return Session().Find("LevelBriefingWindow") != nullptr; }, 10));
        Session().Step(30);
        // Even rounds try again from the briefing, odd ones go through the menu. Both ways out of
        // a level are taken 25 times, and both must lead to PreGameplay.
        if (round % 2 == 0) {
            Tap("Play");
        } else {
            Tap("Close");
            Await(GameState::Menu);
            Settle();
            PressPlay();
        }
        Await(GameState::PreGameplay);
        Session().Step(30);
        ASSERT_FALSE(Session().Find("Spark")) << "made in the level before";
    }
    // Each round is one defeat on level 0, whichever way it was left.
    EXPECT_EQ(Get<SaveManager::ISaveManager>().GetActiveStorage()->GetFailLevelCount(0), 50);
}

}  // namespace
}  // namespace Game::Managers
