/*
 * Builds the two archives of a level pack in memory, one with scenes and one with settings and
 * comics, each with a manifest that maps asset paths to entries. Tests store, serve and hash the
 * bytes from separate calls, so the same pack number must give the same bytes each time.
 */
#include "tests/game/persistence/packs/LevelPackBundles.h"

#include <fmt/format.h>

#include "engine/assets/ArchiveWriter.h"
#include "engine/render/Image.h"

namespace TestSupport {

std::string ScenesOf(int pack) {
    Engine::ArchiveWriter archive;
    // Packs count from 1 and levels from 0: pack 3 has the levels 4 and 5.
    const int first = (pack - 1) * 2;
    archive.Add("manifest.json", fmt::format(R"({{"format": 1, "scenes": [
        {{"path": "Assets/Levels/{0}/level_{0}.scene", "file": "level.json"}},
        {{"path": "Assets/Levels/{1}/level_{1}.scene", "file": "level.json"}},
        {{"path": "Assets/Levels/{1}/level_{1}B.scene", "file": "level.json"}}]}})",
                                             first, first + 1));
    archive.Add("level.json", R"({"name": "Ground"})");
    // Enough to be sent in several pieces.
    archive.Add("more.webp", std::string(200'000, 'x'));
    return archive.Finish();
}

std::string SettingsOf(int pack) {
    Engine::ArchiveWriter archive;
    const int first = (pack - 1) * 2;
    // Entry "a" serves both levels, "b" the second level's group B. The atlas with the pack's own
    // number holds a sprite called comics1 whatever the pack, so pack 2 has an atlas comics-2 but
    // none named comics-1.
    archive.Add("manifest.json", fmt::format(R"({{"format": 1, "assets": [
        {{"path": "Assets/Levels/{0}/Level{0}Settings.asset", "name": "{0}", "type": "LevelSettings", "file": "a"}},
        {{"path": "Assets/Levels/{1}/Level{1}Settings.asset", "name": "{1}", "type": "LevelSettings", "file": "a"}},
        {{"path": "Assets/Levels/{1}/Level{1}SettingsB.asset", "name": "{1}B", "type": "LevelSettings", "file": "b"}},
        {{"path": "Assets/Atlases/comics-12/comics-12.spriteatlas", "name": "art/comics-12", "type": "SpriteAtlas",
          "file": "12"}},
        {{"path": "Assets/Atlases/comics-{2}/comics-{2}.spriteatlas", "name": "art/comics-{2}", "type": "SpriteAtlas",
          "file": "1"}},
        {{"path": "Assets/Levels/{0}/Level{0}SettingsB.asset", "name": "{0}B", "type": "LevelSettings",
          "file": "damaged"}}]}})",
                                             first, first + 1, pack));
    // Not valid JSON, so the first level's settings for group B are listed in the manifest but
    // cannot be parsed.
    archive.Add("damaged", "{");
    archive.Add("a",
                R"({"type": "LevelSettings", "FullTime": 100, "GoldTime": 50, "ComicsName": "comics1"})");
    archive.Add("b",
                R"({"type": "LevelSettings", "FullTime": 200, "GoldTime": 50, "ComicsName": "comics12"})");
    const auto png = Engine::EncodePng(Engine::Image(2, 2));
    archive.Add("page.png", {reinterpret_cast<const char*>(png.data()), png.size()});
    for (const char* number : {"1", "12"}) {
        archive.Add(number, fmt::format(R"({{"pages": ["page.png"], "sprites": [
            {{"name": "comics{}", "place": [0, 0, 2, 2], "size": [2, 2]}}]}})",
                                        number));
    }
    return archive.Finish();
}

}  // namespace TestSupport
