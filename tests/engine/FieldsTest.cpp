/*
 * Reads small records from JSON and writes them back through the one Fields method that each
 * record has. Cost is nested in Hut, so an error has to carry its whole path, through list
 * positions and map keys. Read is the shared way in: it parses a text, fills a Hut and returns the
 * errors, where an empty list means success.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "engine/fields/FieldReader.h"
#include "engine/fields/FieldWriter.h"
#include "engine/fields/JsonText.h"

namespace FieldsTest {

using namespace Engine;

enum class Side { Left, Right };
// The values leave gaps on purpose: three names have to be found between -1 and 4096, and 2, which
// has no enumerator, gives an empty text.
enum class Signs : int { None = -1, Fish = 1, Fire = 4096 };
enum class Paint { Red, Blue };
inline constexpr EnumName<Paint> paintNames[] = {{Paint::Red, "ochre"}, {Paint::Blue, "woad"}};
// The parameter only picks the overload by its type. With this table Paint goes by "ochre" and
// "woad", so "Blue" is not read any more.
constexpr std::span<const EnumName<Paint>> NamesOf(Paint) {
    return paintNames;
}

struct Cost {
    std::uint8_t count = 1;
    std::string kind;
    void Fields(FieldVisitor& visit) { visit("count", count)("kind", kind); }
};

struct Hut {
    Side door = Side::Left;
    std::vector<Cost> costs;
    std::map<std::string, Vec2, std::less<>> places;
    double speed = 0.5;
    void Fields(FieldVisitor& visit) {
        visit("door", door)("costs", costs)("places", places)("speed", speed);
        // Has to come after the visit of speed, or it would judge the default 0.5 instead of the
        // value just read.
        visit.Check(speed > 0, "speed", "has to be above 0");
    }
};

class NoAssets final : public IAssetSource {
    std::shared_ptr<const void> FindAsset(std::type_index, const std::string&) override { return nullptr; }
};

std::vector<std::string> Read(Hut& hut, const char* text) {
    NoAssets assets;
    std::vector<std::string> errors;
    ReadFields(hut, nlohmann::ordered_json::parse(text), "hut.json", assets, errors);
    return errors;
}

TEST(Fields, NamesEnumeratorsAsTheCodeOrTheirTableDoes) {
    EXPECT_EQ(EnumToText(Side::Right), "Right");
    EXPECT_EQ(EnumNames<Signs>().size(), 3u);
    EXPECT_EQ(EnumFromText<Signs>("None"), Signs::None);
    EXPECT_EQ(EnumToText(Signs::Fire), "Fire");
    EXPECT_EQ(EnumToText(static_cast<Signs>(2)), "");
    EXPECT_EQ(EnumToText(Paint::Blue), "woad");
    EXPECT_EQ(EnumFromText<Paint>("Blue"), std::nullopt);
}

TEST(Fields, WriteWhatTheyRead) {
    // The comparison is by character, so this text needs the writer's own form: no spaces, fields
    // in the order of their visits, and defaults such as count 1 written out.
    constexpr auto text =
        R"({"door":"Right","costs":[{"count":3,"kind":"Wood"},{"count":1,"kind":""}],"places":{"in":[1.0,2.5]},"speed":2.0})";
    Hut hut;
    EXPECT_EQ(Read(hut, text), std::vector<std::string>{});
    EXPECT_EQ(FieldWriter::Write(hut).dump(), text);
}

TEST(Fields, NameThePlaceOfEachError) {
    struct Case {
        const char* text;
        const char* error;
    };
    const Case cases[] = {
        {R"({"door": "Up"})", "hut.json.door: has to be one of Left, Right"},
        {R"({"costs": [{}, {"count": 256}]})", "hut.json.costs[1].count: has to be from 0 to 255"},
        {R"({"costs": [{"sort": 1}]})", "hut.json.costs[0]: there is no field \"sort\""},
        {R"({"places": {"in": [1]}})", "hut.json.places.in: has to be a list of 2 numbers"},
        {R"({"speed": -1})", "hut.json.speed: has to be above 0"},
        {R"({"costs": {}})", "hut.json.costs: has to be a list"},
        {R"([])", "hut.json: has to be a record"},
    };
    for (auto& c : cases) {
        Hut hut;
        // Comparing the whole list also proves that one mistake gives one error and no others in
        // its wake.
        EXPECT_EQ(Read(hut, c.text), std::vector<std::string>{c.error});
    }
}

}  // namespace FieldsTest

TEST(JsonTextTest, RefusesANameThatStandsTwice) {
    EXPECT_NO_THROW(Engine::ParseJson(R"([{"a": {"a": 1}}, {"a": 2}])", "texts"));
    EXPECT_THROW(Engine::ParseJson(R"({"a": {"b": 1, "b": 2}})", "texts"), Engine::ContentError);
    std::string flood = "{\"a\": 0";
    // These names all differ, "a" and "0" to "99999", yet a record of 100,001 fields is expected
    // to be refused too.
    for (int i = 0; i < 100'000; ++i) flood += fmt::format(",\"{}\":0", i);
    EXPECT_THROW(Engine::ParseJson(flood + "}", "texts"), Engine::ContentError);
}
