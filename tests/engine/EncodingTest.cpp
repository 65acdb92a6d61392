/*
 * Pins the Base64 and MD5 helpers to known pairs: Base64 has to work in both directions and refuse
 * text it would not write itself, and a file's digest has to equal that of the same bytes in
 * memory.
 */
#include "engine/data/Encoding.h"

#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "tests/support/TemporaryFolder.h"

using namespace Engine;

TEST(Encoding, Base64WritesAndReadsEveryLength) {
    const std::pair<std::string, std::string> cases[] = {
        {"", ""},        {"f", "Zg=="},        {"fo", "Zm8="},
        {"foo", "Zm9v"}, {"foob", "Zm9vYg=="}, {std::string("\0\xff\xfe", 3), "AP/+"},
    };
    for (const auto& [bytes, text] : cases) {
        EXPECT_EQ(ToBase64(bytes), text);
        EXPECT_EQ(FromBase64(text), bytes) << text;
    }
}

TEST(Encoding, Base64RefusesWhatItWouldNotWrite) {
    // "Zh==" has spare bits set: h is 33, or 100001, of which one byte uses only the upper two, so
    // only "Zg==" may stand for "f".
    for (const char* text :
         {"Zg", "Zg=", "Zg=a", "Z===", "====", "=Zg=", "Zm9v\n", "Zm 9", "Zm9-", "Zh==", "Zm9="}) {
        EXPECT_EQ(FromBase64(text), std::nullopt) << text;
    }
}

TEST(Encoding, Md5OfBytesAndFilesAgree) {
    const std::string bytes(600 * 1024 + 7, 'x');
    TestSupport::TemporaryFolder folder;
    ASSERT_TRUE(Files::Write(folder / "pack", bytes));
    EXPECT_EQ(ToHex(Md5("abc")), "900150983CD24FB0D6963F7D28E17F72");
    EXPECT_EQ(ToHex(Md5("abc"), "-").substr(0, 8), "90-01-50");
    EXPECT_EQ(Md5OfFile(folder / "pack"), Md5(bytes));
    EXPECT_EQ(Md5OfFile(folder / "missing"), std::nullopt);
    EXPECT_EQ(Md5OfFile(folder.Path()), std::nullopt);
}
