/*
 * Checks in the running menu which picture stands behind it and how it gives way to another one.
 * The tests write a current level into the active save and then fire the signal of a loaded pack,
 * which makes the background choose anew. They read back the sprite's name, the alpha of its
 * canvas group and which child is active.
 */
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "tests/play/GameFixture.h"

using Game::Managers::SaveManager::ISaveManager;

namespace {

class MenuBackgroundTest : public GameFixture {
protected:
    MenuBackgroundTest() { BeginInMenu(); }
    Engine::Object& Background() { return *Session().Find("MenuBackground"); }
    std::string Comic() {
        auto comic = Background().Find<Engine::UiImage>()->GetSprite();
        return comic ? comic->name : "";
    }
    float Alpha() { return Background().Find<Engine::CanvasGroup>()->GetAlpha(); }
    void Reach(int level) {
        Get<ISaveManager>().GetActiveStorage()->SetCurrentLevel(level);
        Root().Signals().Fire(Game::Managers::PackManager::Signals::LoadedLevelPackSignal{1});
    }
};

}  // namespace

TEST_F(MenuBackgroundTest, ShowsTheComicOfTheLastLevelThatIsThere) {
    EXPECT_EQ(Comic(), "comics1");
    EXPECT_EQ(Alpha(), 1);
    Reach(Get<Game::Managers::GameManager::GameManager>().GetGameSettings().MaxLevel - 1);
    Settle();
    const auto last = Comic();
    // The largest int has to end at the picture read just before for MaxLevel - 1. Going back to 0
    // last shows that the choice also works downwards.
    const std::pair<int, std::string> cases[] = {
        {1, "comics2"}, {9, "comics4"}, {2147483647, last}, {0, "comics1"}};
    for (auto& [level, comic] : cases) {
        Reach(level);
        Settle();
        EXPECT_EQ(Comic(), comic) << "at level " << level;
        for (auto& child : Background().Children()) EXPECT_EQ(child->IsActive(), child->Name() == comic);
    }
}

TEST_F(MenuBackgroundTest, FadesOnlyToAnotherPicture) {
    // Looks after each of 60 frames and keeps the lowest alpha, as a fade that is over would read
    // 1 again.
    auto least = [&] {
        float alpha = 1;
        for (int i = 0; i < 60; ++i) {
            Session().Step(1);
            alpha = std::min(alpha, Alpha());
        }
        return alpha;
    };
    // The menu began with comics1, which is also the picture of level 0, so nothing may fade.
    Reach(0);
    EXPECT_EQ(least(), 1);
    Reach(9);
    EXPECT_LT(least(), 0.1f);
}
