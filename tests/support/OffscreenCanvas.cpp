/*
 * Draws into a window in memory and compares the result with pictures kept on disk. A test calls
 * Begin, draws through the public batcher, and gets the finished frame from End, which it can hand
 * to DifferenceFromKept.
 */
#include "tests/support/OffscreenCanvas.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>

namespace TestSupport {

using namespace Engine;

namespace {

// The software renderer rounds differently from one version to the next.
constexpr int toleratedStep = 24;

std::vector<std::byte> ReadAll(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    const std::vector<char> text{std::istreambuf_iterator<char>(file), {}};
    const auto* bytes = reinterpret_cast<const std::byte*>(text.data());
    return {bytes, bytes + text.size()};
}

}  // namespace

OffscreenCanvas::OffscreenCanvas(int width, int height) : window({"test", width, height, true}) {}

void OffscreenCanvas::Begin(Color clearColor) {
    batcher.Begin(window.GetSize(), clearColor);
}

Image OffscreenCanvas::End() {
    // The batch has to be ended before the frame is read, or the picture could lack sprites.
    batcher.End();
    return window.ReadFrame();
}

double DifferenceFromKept(const Image& image, const std::string& name) {
    const std::filesystem::path path = std::filesystem::path(TEST_DATA) / name;
    // The stream is a temporary and closes with its statement, so the comparison below already
    // reads the new file.
    if (std::getenv("BRENNVALE_KEEP_PICTURES")) {
        const std::vector<std::byte> png = EncodePng(image);
        std::ofstream(path, std::ios::binary)
            .write(reinterpret_cast<const char*>(png.data()), static_cast<std::streamsize>(png.size()));
    }
    const auto kept = DecodePicture(ReadAll(path), name);
    if (!kept || kept->width != image.width || kept->height != image.height) return 1;
    std::size_t different = 0;
    for (std::size_t i = 0; i < image.pixels.size(); i += 4) {
        bool isLike = true;
        for (std::size_t part = 0; part < 3; ++part) {
            // Alpha is left out. A red of 100 against 124 still counts as like, 100 against 125
            // does not.
            isLike &= std::abs(image.pixels[i + part] - kept->pixels[i + part]) <= toleratedStep;
        }
        different += !isLike;
    }
    // Four bytes make a pixel: 16 different ones in an 8 by 8 picture give 16 / 64 = 0.25.
    return static_cast<double>(different) / (image.pixels.size() / 4);
}

}  // namespace TestSupport
