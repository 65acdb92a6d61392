#include "tests/play/GameFixture.h"
#include "tests/support/LogLines.h"

using GalleryTest = GameFixture;

// Whatever a picture, a skeleton or a control lacks is in the log.
TEST_F(GalleryTest, ShowsEveryPageWithoutComplaint) {
    BeginInMenu();
    const TestSupport::LogLines log;
    const auto pages = Session().Execute({"gallery"})["pages"];
    ASSERT_GT(pages.size(), 20);
    for (std::size_t page = 1; page <= pages.size(); ++page) {
        const auto answer = Session().Execute({"gallery", std::to_string(page)});
        EXPECT_FALSE(answer.contains("error")) << pages[page - 1] << answer;
        Session().Step(2);
    }
    // The game's own reports have a level; complaints of the engine do not.
    for (auto& line : log.All())
        EXPECT_TRUE(line.starts_with("[Trace]") || line.starts_with("[Info]")) << line;
    EXPECT_TRUE(Session().Find("Gallery"));
    Session().Execute({"gallery", "0"});
    Session().Step(1);
    EXPECT_FALSE(Session().Find("Gallery"));
}
