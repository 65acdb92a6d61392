/*
 * Reads a fog material from JSON and checks its shader, blend mode and properties. The asset
 * source finds nothing, so these fields have to be readable without any asset.
 */
#include "engine/render/Material.h"

#include <gmock/gmock.h>

#include <nlohmann/json.hpp>

#include "engine/fields/FieldReader.h"

namespace Engine {
namespace {

struct NoAssets final : IAssetSource {
    std::shared_ptr<const void> FindAsset(std::type_index, const std::string&) override { return nullptr; }
};

TEST(Material, ReadsItsParametersAndLeavesOutWhatContentDoes) {
    const auto json = nlohmann::ordered_json::parse(
        R"({"shader": "Fog", "blend": "Additive", "properties": {"_Color": "#FF000080", "_EnableFogColor": 1}})");
    NoAssets assets;
    std::vector<std::string> errors;
    Material material;
    ReadFields(material, json, "fog", assets, errors);
    EXPECT_THAT(errors, testing::IsEmpty());
    EXPECT_EQ(material.shader, Shader::Fog);
    EXPECT_EQ(material.blend, BlendMode::Additive);
    // Colours are read as hexadecimal pairs scaled to 0 to 1: FF is 255 of 255, hence 1.
    EXPECT_EQ(material.properties.GetColor(MaterialProperty::Color).r, 1);
    EXPECT_EQ(material.properties.GetFloat(MaterialProperty::EnableFogColor), 1);
    // A property that the content leaves out has to count as absent, not as present with a default
    // value.
    EXPECT_FALSE(material.properties.Has(MaterialProperty::Flash));
    EXPECT_TRUE(material.HasProperty(MaterialProperty::EnableFogColor));
    EXPECT_FALSE(material.HasProperty(MaterialProperty::Flash));
}

}  // namespace
}  // namespace Engine
