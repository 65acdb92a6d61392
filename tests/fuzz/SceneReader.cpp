/*
 * Gives the same arbitrary text to three parsers in turn: bundle manifest, skeleton and object
 * template. A template that parses is also created in a fresh world, so that building the objects
 * is exercised too.
 */
#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/animation/SkeletonData.h"
#include "engine/assets/BundleManifest.h"
#include "engine/base/ContentError.h"
#include "engine/base/Log.h"
#include "engine/container/Container.h"
#include "engine/fields/Asset.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"

using namespace Engine;

namespace {

// Wraps each reader by itself, so a ContentError from the manifest does not keep the skeleton and
// the scene from being tried.
template <class Read>
void Try(const Read& read) {
    try {
        read();
    } catch (const ContentError&) {
    }
}

}  // namespace

// The text files of a downloaded level pack.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const auto silence = Log::SetSink([](Log::Channel, std::string_view) {});
    const std::string text(reinterpret_cast<const char*>(data), size);
    Try([&] { BundleManifest::Parse(text, "manifest"); });
    Try([&] { SkeletonData::Parse(text, "skeleton"); });
    Try([&] {
        Container services("fuzz");
        World world(services);
        std::vector<std::string> errors;
        ObjectTemplate::Parse(text, "scene")
            ->Create(world, nullptr, &world.LastingScene(), NoAssets::instance, errors);
    });
    return 0;
}
