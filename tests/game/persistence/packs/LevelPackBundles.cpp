#include "tests/game/persistence/packs/LevelPackBundles.h"

#include <fmt/format.h>

#include "engine/assets/ArchiveWriter.h"

namespace TestSupport {

std::string ScenesOf(int pack) {
    Engine::ArchiveWriter archive;
    const int first = (pack - 1) * 2;
    archive.Add("manifest.json", fmt::format(R"({{"format": 1, "scenes": [
        {{"path": "Assets/Levels/{0}/level_{0}.scene", "file": "level.json"}},
        {{"path": "Assets/Levels/{1}/level_{1}.scene", "file": "level.json"}},
        {{"path": "Assets/Levels/{1}/level_{1}B.scene", "file": "level.json"}}]}})",
                                             first, first + 1));
    archive.Add("level.json", R"({"name": "Ground"})");
    // Enough to be sent in several pieces.
    archive.Add("more.png", std::string(200'000, 'x'));
    return archive.Finish();
}

std::string SettingsOf(int pack) {
    Engine::ArchiveWriter archive;
    const int first = (pack - 1) * 2;
    archive.Add("manifest.json", fmt::format(R"({{"format": 1, "assets": [
        {{"path": "Assets/Levels/{0}/Level{0}Settings.asset", "name": "{0}", "type": "LevelSettings", "file": "a"}},
        {{"path": "Assets/Levels/{1}/Level{1}Settings.asset", "name": "{1}", "type": "LevelSettings", "file": "a"}},
        {{"path": "Assets/Levels/{1}/Level{1}SettingsB.asset", "name": "{1}B", "type": "LevelSettings", "file": "b"}}
        ]}})",
                                             first, first + 1));
    archive.Add("a", R"({"type": "LevelSettings", "FullTime": 100})");
    archive.Add("b", R"({"type": "LevelSettings", "FullTime": 200})");
    return archive.Finish();
}

}  // namespace TestSupport
