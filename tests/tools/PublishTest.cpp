/*
 * Checks three publishing tools: the settings reader, the S3 uploader and the texture packer.
 * Files go into temporary folders, and the uploader is given a factory whose storages write below
 * such a folder. One local counter is shared by reference with these storages, so setting it
 * between two calls decides how many of the next deletes fail. The sprites for the packer are
 * filled with a letter of their name, so that a pixel on a page tells which sprite it came from.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/data/Files.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"
#include "tools/publish/BuildManagerSettings.h"
#include "tools/publish/BundleS3Uploader.h"
#include "tools/publish/CustomTexturePacker.h"
#include "tools/publish/FolderObjectStorage.h"

using namespace Publishing;
using testing::ElementsAre;

namespace {

TEST(BuildManagerSettingsTest, ReadsTheIndentedLinesOfTheFile) {
    TestSupport::TemporaryFolder folder;
    // The 5 stands in a line without indentation and the 6 under a longer key; the 12 is the value
    // that has to come out. NameBuild is indented deeper than its neighbours and has to be read
    // all the same.
    Engine::Files::Write(folder / "settings", R"(LengthPack: 5
  m_LengthPack: 6
    NameBuild: harvest
  LengthPack: 12
  UploadToS3: 1
  _includeAllLevelPack: 0
  TargetPlatform: 1
  S3SecretKey: hidden
)");
    const auto settings = BuildManagerSettings::Parse(folder / "settings");
    EXPECT_EQ(settings.LengthPack, 12);
    EXPECT_EQ(settings.NameBuild, "harvest");
    EXPECT_TRUE(settings.UploadToS3);
    EXPECT_FALSE(settings.IncludeAllLevelPack);
    EXPECT_EQ(settings.TargetPlatform, BuildManagerSettings::Platform::IOS);
    EXPECT_EQ(settings.S3SecretKey, "hidden");
    // The text above names no region, so this is the default.
    EXPECT_EQ(settings.S3Region, "eu-central-1");

    // The line is indented and so belongs to the settings, but its value is no number: that has to
    // throw. A file that does not exist gives the defaults instead.
    Engine::Files::Write(folder / "settings", "  LengthPack: many");
    EXPECT_THROW(BuildManagerSettings::Parse(folder / "settings"), std::invalid_argument);
    EXPECT_EQ(BuildManagerSettings::Parse(folder / "missing").LengthPack, 30);
}

// Fails a number of times first.
class WeakStorage final : public IObjectStorage {
public:
    // The counter is held by reference so that it goes on counting when the factory makes another
    // storage. It has to outlive them.
    WeakStorage(std::filesystem::path root, int& failures) : _storage(std::move(root)), _failures(failures) {}
    void DeleteObject(const std::string& bucket, const std::string& key) override {
        // Only deletes count and fail; the uploads pass straight on. The counter also falls when a
        // call succeeds: from 1, the first call throws and leaves 0, the second deletes and leaves
        // -1.
        if (_failures-- > 0) throw std::runtime_error("no connection");
        _storage.DeleteObject(bucket, key);
    }
    void UploadFile(const std::string& bucket, const std::filesystem::path& file,
                    const std::string& key) override {
        _storage.UploadFile(bucket, file, key);
    }
    void UploadDirectory(const std::string& bucket, const std::filesystem::path& folder,
                         const std::string& prefix) override {
        _storage.UploadDirectory(bucket, folder, prefix);
    }

private:
    FolderObjectStorage _storage;
    int& _failures;
};

TEST(BundleS3UploaderTest, UploadsBelowVersionAndPlatformAndTriesAgain) {
    TestSupport::TemporaryFolder folder;
    TestSupport::LogLines log;
    Engine::Files::Write(folder / "built/levelpack2", "scenes");
    Engine::Files::Write(folder / "built/more/levelpack3", "scenes");
    // Four failures in a row have to be made good by trying again; five, further down, are too
    // many, and the error comes out.
    int failures = 4;
    BundleS3Uploader uploader("id", "secret", "packs", "", [&](const StorageAccount& account) {
        EXPECT_EQ(account.region, "eu-central-1");
        return std::make_unique<WeakStorage>(folder / "store", failures);
    });
    const std::string built = (folder / "built").string();
    uploader.UploadDirectory(built, "1.2.0", "android");
    // The bucket is a folder of the store, followed by version, platform and the path below the
    // built folder, so "more" is kept.
    EXPECT_EQ(Engine::Files::Read(folder / "store/packs/1.2.0/android/levelpack2"), "scenes");
    EXPECT_EQ(Engine::Files::Read(folder / "store/packs/1.2.0/android/more/levelpack3"), "scenes");
    uploader.UploadDirectory(built, "1.2.0", "");
    EXPECT_TRUE(Engine::Files::Read(folder / "store/packs/1.2.0/levelpack2"));
    // With an empty version the logged key begins with a slash, unlike an empty platform, which
    // just drops out of the path.
    uploader.UploadFile("levelpack2", built, "", "ios");
    EXPECT_EQ(log.CountOf("with key /ios/levelpack2"), 1);
    uploader.UploadFile("levelpack2", built, "", "");
    EXPECT_TRUE(Engine::Files::Read(folder / "store/packs/levelpack2"));
    EXPECT_THROW(uploader.UploadFile("levelpack2", built, "../..", ""), std::invalid_argument);

    failures = 5;
    EXPECT_THROW(uploader.UploadDirectory(built, "1.2.0", ""), std::runtime_error);
    // A single delete is not tried again: the first call fails without throwing and the file
    // stays, the second finds the counter at 0 and removes it.
    failures = 1;
    uploader.DeleteObject("1.2.0/levelpack2");
    EXPECT_TRUE(Engine::Files::Read(folder / "store/packs/1.2.0/levelpack2"));
    uploader.DeleteObject("1.2.0/levelpack2");
    EXPECT_FALSE(Engine::Files::Read(folder / "store/packs/1.2.0/levelpack2"));
    EXPECT_EQ(log.CountOf("secret"), 0);
}

PackedSpriteDescription Sprite(int width, int height, std::string name) {
    PackedSpriteDescription sprite{Engine::Image(width, height), std::move(name)};
    // Reads the letter from the sprite, as `name` has been moved from. It fills the four channels
    // alike, so a test can look at whichever it likes.
    std::fill(sprite.Texture.pixels.begin(), sprite.Texture.pixels.end(),
              static_cast<std::uint8_t>(sprite.Name[0]));
    return sprite;
}

TEST(CustomTexturePackerTest, PutsSpritesOnThePagesThatTheyFillBest) {
    const std::vector<PackedSpriteDescription> sprites = {Sprite(20, 20, "a"), Sprite(64, 64, "b"),
                                                          Sprite(40, 40, "c"), Sprite(20, 20, "d")};
    // "b" is as large as a page and takes one alone. The others fit together on the second: 40 +
    // 20 = 60 in width, and the two of 20 above each other. The equally large "a" and "d" come out
    // in reverse order.
    const auto result = CustomTexturePacker::PackAtlas(sprites, 64, 1);
    ASSERT_EQ(result.Pages.size(), 2u);
    std::vector<std::string> names;
    for (const auto& sprite : result.Sprites) {
        names.push_back(sprite.Name);
        EXPECT_EQ(sprites[static_cast<std::size_t>(sprite.SpriteIndex)].Name, sprite.Name);
        const auto& page = result.Pages[static_cast<std::size_t>(sprite.PageIndex)];
        const auto& place = sprite.SourceRect;
        // Two opposite corners, once the first and once the last channel: a shifted or overlapped
        // sprite would show another value there.
        EXPECT_EQ(page.Pixel(place.x, place.y)[0], sprite.Name[0]);
        EXPECT_EQ(page.Pixel(place.x + place.width - 1, place.y + place.height - 1)[3], sprite.Name[0]);
    }
    EXPECT_THAT(names, ElementsAre("b", "d", "a", "c")) << "of each page the smallest first";

    // The given size is an upper limit: 200 gets by with a page of 256, while 600 is too large for
    // 512 and needs the full 1024.
    EXPECT_EQ(CustomTexturePacker::PackAtlas({Sprite(600, 600, "a")}, 1024, 0).Pages[0].width, 1024);
    EXPECT_EQ(CustomTexturePacker::PackAtlas({Sprite(200, 200, "a")}, 1024, 0).Pages[0].width, 256);
    // One pixel wider than the page is refused, and so is a sprite without pixels.
    EXPECT_THROW(CustomTexturePacker::PackAtlas({Sprite(65, 1, "a")}, 64, 0), std::invalid_argument);
    EXPECT_THROW(CustomTexturePacker::PackAtlas({Sprite(0, 0, "a")}, 64, 0), std::invalid_argument);
}

}  // namespace
