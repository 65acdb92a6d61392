/*
 * Feeds arbitrary bytes to the readers of downloaded content. The entry point splits the input at
 * the first newline and lets the first line choose between one asset type's reader, the manifest
 * parser and a whole archive read entry by entry. ContentError is the accepted way to refuse bad
 * input and is swallowed on each route, so another exception or a crash stops the run.
 */
#include <sys/mman.h>
#include <unistd.h>

#include <cstddef>
#include <cstdint>
#include <string>

#include "engine/assets/Archive.h"
#include "engine/assets/BundleManifest.h"
#include "engine/base/ContentError.h"
#include "engine/base/Log.h"
#include "engine/fields/AssetType.h"

using namespace Engine;

namespace {

// The whole bundle, as it was downloaded.
void ReadBundle(const std::string& bytes) {
    // Archive takes a path, so the bytes go to an in-memory file that can be opened through
    // /proc/self/fd.
    const int file = ::memfd_create("bundle", 0);
    const bool isWritten = ::write(file, bytes.data(), bytes.size()) == static_cast<ssize_t>(bytes.size());
    try {
        if (isWritten) {
            const Archive archive("/proc/self/fd/" + std::to_string(file));
            const auto manifest = BundleManifest::Parse(archive.Read(BundleManifest::entryName), "manifest");
            for (const auto& asset : manifest.assets) archive.Read(asset.file);
        }
    } catch (const ContentError&) {
    }
    ::close(file);
}

void ReadAsset(const AssetType& type, std::string bytes) {
    std::vector<std::string> errors;
    try {
        const auto finish = type.read({"asset", std::move(bytes)});
        if (finish) finish(NoAssets::instance, errors);
    } catch (const ContentError&) {
    }
}

}  // namespace

// The first line says what follows: "Manifest", the name of an asset's type, or else a bundle.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const auto silence = Log::SetSink([](Log::Channel, std::string_view) {});
    const std::string input(reinterpret_cast<const char*>(data), size);
    const auto line = input.find('\n');
    const std::string kind = input.substr(0, line);
    // Without a newline the whole input is the kind and the bytes are empty; "Manifest", a newline
    // and "{}" give the kind "Manifest" and the bytes "{}".
    const std::string bytes = line == input.npos ? "" : input.substr(line + 1);
    if (const auto* type = AssetType::Find(kind)) {
        ReadAsset(*type, bytes);
    } else if (kind == "Manifest") {
        try {
            BundleManifest::Parse(bytes, "manifest");
        } catch (const ContentError&) {
        }
    } else {
        ReadBundle(bytes);
    }
    return 0;
}
