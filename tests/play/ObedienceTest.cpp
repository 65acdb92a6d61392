/*
 * Plays levels with random orders and checks that no lesson asks for something the game then
 * refuses. While no lesson shows, OrderAnything taps whatever can be tapped; as soon as one does,
 * Obey does what it says. Signals of the level note in refusal and hasOrdered what became of a
 * tap. Obey clears both before its own tap and judges them afterwards, so refusals of the random
 * orders do not count.
 */
#include "engine/base/Random.h"
#include "game/devtools/BotFinger.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/TaskSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/tutorials/overlay/TutorialWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "tests/play/GameFixture.h"

namespace {

using namespace Game;
using namespace Game::Level;

// Somebody who orders this and that, and does whatever a lesson asks for.
class ObedienceTest : public GameFixture, public testing::WithParamInterface<std::tuple<int, int>> {
protected:
    void Play(int level) {
        BeginInMenu(Options(true));
        Get<Managers::SaveManager::ISaveManager>().GetActiveStorage()->SetCurrentLevel(level);
        PressPlay();
        Await(GameState::PreGameplay);
        // The signals belong to the container of the level's scene, so subscribing has to wait
        // until the level is there.
        Level().Signals().Subscribe<TaskCreatedSignal>(lifetime, [this](auto&) { hasOrdered = true; });
        Listen<TaskCreationFailedNotEnoughResourcesSignal>("too little stock for ");
        Listen<TaskCreationFailedNotEnoughWorkersSignal>("no such worker for ");
        Listen<TaskCreationFailedNotEnoughFreeWorkersSignal>("nobody is free for ");
        Listen<TaskCreationFailedPathBlockedSignal>("no way to ");
    }
    Engine::Container& Level() { return Session().Find("GameSceneContext")->GetContainer(); }
    UI::TutorialWindow& Lesson() {
        return Level().Resolve<UI::GameWindowManager>().GetWindow<UI::TutorialWindow>();
    }
    void Obey() {
        // He reads it first.
        Session().Step(40);
        if (!Lesson().IsShowing()) return;
        // A copy of its own, as the tap may bring the next step, and the old text is still needed
        // for the comparison and the messages.
        const std::string text(std::string_view(Lesson().GetStep().Text.Get()));
        const bool isOnlyExplained = !Lesson().IsAskingForOrder();
        refusal.clear();
        hasOrdered = false;
        // Finding nothing to tap is right only for a step that merely explains, and such a step
        // goes on with a tap anywhere.
        if (!TapWhatIsMeant()) {
            EXPECT_TRUE(isOnlyExplained) << text;
            finger().TapAnywhere();
        }
        Session().Step(8);
        // It is enough that the window has closed or shows another text.
        EXPECT_FALSE(Lesson().IsShowing() && Lesson().GetStep().Text.Get() == text) << text << " stays";
        EXPECT_EQ(refusal, "") << text;
        EXPECT_FALSE(isOnlyExplained && hasOrdered) << text;
    }
    bool TapWhatIsMeant() {
        // A bonus slot goes before a target on the map. The result is false if there is neither,
        // or if the finger could not tap it.
        if (auto* slot = Lesson().GetBonusSlot()) return finger().Tap(*slot);
        auto* target = Lesson().GetStep().Target.Get();
        return target && finger().TapOnMap(*target);
    }
    void OrderAnything(Engine::Random& random) {
        std::vector<const Engine::Object*> objects;
        for (auto* target : Level().Resolve<IInteractableManager>().GetInteractableTargets()) {
            // What is busy or out of reach is left out. If nothing remains, this turn passes
            // without a tap.
            if (target->IsInteractable() && target->IsAvailable()) objects.push_back(&target->GetObject());
        }
        if (!objects.empty()) finger().TapOnMap(*objects[random.Below(static_cast<int>(objects.size()))]);
    }

private:
    Bot::BotFinger& finger() { return Level().Resolve<Bot::BotFinger>(); }
    template <class Signal>
    void Listen(const char* reason) {
        Level().Signals().Subscribe<Signal>(lifetime, [this, reason](const Signal& signal) {
            // Keeps the reason and the name of the target, so that a failure says what was refused
            // and why.
            refusal = reason + signal.TaskTarget.GetObject().Name();
        });
    }
    Engine::Lifetime lifetime;
    std::string refusal;
    bool hasOrdered = false;
};

TEST_P(ObedienceTest, IsNeverRefused) {
    const auto [level, seed] = GetParam();
    Play(level);
    // The seed fixes the choices and pauses. Five levels with two seeds each make ten runs.
    Engine::Random random(static_cast<std::uint32_t>(seed));
    // Ends after 200 taps, or sooner if the level is won or lost and the state changes.
    for (int tap = 0; tap < 200 && (State() == GameState::PreGameplay || State() == GameState::Gameplay);
         ++tap) {
        Lesson().IsShowing() ? Obey() : OrderAnything(random);
        // Waits 10 to 69 frames between taps, but stops as soon as a lesson appears, so that no
        // random order comes in between.
        for (int rest = 10 + random.Below(60); rest > 0 && !Lesson().IsShowing(); --rest) Session().Step(1);
    }
}

// Where lessons come in the midst of other orders, and where what they speak of hides at times.
INSTANTIATE_TEST_SUITE_P(Lessons, ObedienceTest,
                         testing::Combine(testing::Values(1, 2, 6, 11, 16), testing::Values(1, 2)));

}  // namespace
