/*
 * Times a picture of 10,000 small sprites drawn in two ways, through SpriteBatcher and through
 * SDL's renderer. Both benchmarks take places and pixels from the same two helpers, set up their
 * own window, and count sprites as items, so their rates can be compared directly. An iteration is
 * one whole picture, from clearing to handing over the last sprite.
 */
#include <GLES3/gl3.h>
#include <SDL.h>
#include <benchmark/benchmark.h>

#include <array>
#include <memory>
#include <random>
#include <vector>

#include "engine/platform/Window.h"
#include "engine/render/SpriteBatcher.h"
#include "engine/render/Texture.h"

// What a sprite costs the processor in a picture of 10,000: ours against the same ones through SDL's own
// renderer on the same graphics library. Filling the pixels is the graphics processor's work and costs both
// the same; it is switched off, since here the processor may have to do it.
namespace Engine {
namespace {

constexpr int width = 540;
constexpr int height = 960;
constexpr int pictureSize = 4;
constexpr int spriteCount = 10000;

struct Placed {
    Vec2 position;
    float angle;
};

// The fixed seed gives both benchmarks the same places in every run. The braces below also fix the
// order of the draws: x, y, then angle.
std::vector<Placed> PlaceSprites() {
    std::mt19937 random(7);
    std::uniform_real_distribution<float> part(0, 1);
    std::vector<Placed> sprites(spriteCount);
    for (Placed& sprite : sprites)
        sprite = {{part(random) * width, part(random) * height}, part(random) * 360};
    return sprites;
}

// Each pixel has four bytes; with all of them at 255 it is white and opaque.
Image WhitePicture() {
    Image image(pictureSize, pictureSize);
    std::fill(image.pixels.begin(), image.pixels.end(), std::uint8_t{255});
    return image;
}

void BatchedSprites(benchmark::State& state) {
    Window window({"benchmark", width, height, true});
    SpriteBatcher batcher;
    const auto sprite =
        Sprite::FromTexture(std::make_shared<Texture>("white", WhitePicture()), Vec2(pictureSize), 1);
    const std::vector<Placed> sprites = PlaceSprites();
    // Needs a current context, so it comes after the window.
    glEnable(GL_RASTERIZER_DISCARD);
    for (auto _ : state) {
        batcher.Begin(window.GetSize(), {0, 0, 0, 1});
        for (const Placed& placed : sprites) {
            batcher.DrawSprite(*sprite, Affine::Translation(placed.position), {});
        }
        batcher.End();
    }
    state.SetItemsProcessed(state.iterations() * spriteCount);
}

void SdlSprites(benchmark::State& state) {
    // SDL reads the video driver when the subsystem starts and the other two hints when the
    // renderer is made, so all are set before either.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    SDL_Window* window = SDL_CreateWindow("benchmark", 0, 0, width, height, SDL_WINDOW_OPENGL);
    SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
    if (!renderer) {
        state.SkipWithError(SDL_GetError());
        return;
    }
    SDL_Texture* texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                             pictureSize, pictureSize);
    // The last argument is the length of a row in bytes: 4 pixels of 4 bytes make 16.
    SDL_UpdateTexture(texture, nullptr, WhitePicture().pixels.data(), pictureSize * 4);
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    const std::vector<Placed> sprites = PlaceSprites();
    // Acts on the context that is current, so it has to wait until SDL has made the renderer's.
    glEnable(GL_RASTERIZER_DISCARD);
    for (auto _ : state) {
        SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
        SDL_RenderClear(renderer);
        for (const Placed& placed : sprites) {
            const SDL_FRect place{placed.position.x, placed.position.y, pictureSize, pictureSize};
            SDL_RenderCopyF(renderer, texture, nullptr, &place);
        }
        // With batching on, SDL only queues the copies. The flush hands them to the graphics
        // library within the iteration, so their cost is part of the time.
        SDL_RenderFlush(renderer);
    }
    state.SetItemsProcessed(state.iterations() * spriteCount);
    // The texture goes first, because destroying a renderer frees its textures as well.
    SDL_DestroyTexture(texture);
    SDL_DestroyRenderer(renderer);
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

BENCHMARK(BatchedSprites)->Unit(benchmark::kMicrosecond);
BENCHMARK(SdlSprites)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine
