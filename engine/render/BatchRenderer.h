#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/render/Backdrop.h"
#include "engine/render/Material.h"
#include "engine/render/TextureStore.h"

namespace Engine {

class BackgroundWork;

// As it goes to the graphics processor.
struct BatchVertex {
    Vec2 position;
    Vec2 uv;
    // Premultiplied, red in the lowest byte.
    std::uint32_t color;
    // From the lowest byte: highlight, flash, haze.
    std::uint32_t effects;
    // Where the vertex lies across the highlight's bands, which are 1 apart.
    float band;
};

// What can go out in one call.
struct BatchKey {
    // None is plain white.
    Texture* texture = nullptr;
    BlendMode blend = BlendMode::Normal;
    bool isSpotlight = false;

    friend bool operator==(const BatchKey&, const BatchKey&) = default;
};

struct SpotlightParameters {
    Vec4 centers{0, 0, 0, 0};
    Vec2 radii{0, 0};
};

// The lower half of the batcher: gathers quads into runs and hands them to OpenGL. A full buffer goes out at
// once, the rest at the end of the picture.
class BatchRenderer final {
public:
    static constexpr int maxQuads = 16384;

    BatchRenderer();
    ~BatchRenderer();

    void Begin(Vec2 targetSize, Color clearColor);
    void End();
    void SetView(const Rect& visible, const Rect& viewport);

    // Room for one more quad, whose corners go round.
    BatchVertex* AddQuad(const BatchKey& key, bool hasEffects) {
        if (_quads == maxQuads) Submit();
        if (_runs.empty() || _isViewNew || !(_runs.back().key == key)) StartRun(key);
        Run& run = _runs.back();
        run.hasEffects |= hasEffects;
        ++run.quads;
        return &_vertices[4 * static_cast<std::size_t>(_quads++)];
    }
    void AddSpotlight(const SpotlightParameters& parameters, const BatchVertex (&corners)[4]);

    void RestoreGraphics();
    void LimitUploads(std::size_t bytesAFrame, BackgroundWork& background) {
        _textures.LimitUploads(bytesAFrame, background);
    }
    void LimitMemory(std::size_t bytes) { _textures.LimitMemory(bytes); }
    void FitDetail(Vec2 madeFor) { _picturesMadeFor = madeFor; }

    int DrawCalls() const { return _drawCalls; }
    int Vertices() const { return _submittedVertices; }

private:
    struct View {
        // Scale and offset from world units to the viewport's -1..1.
        Vec4 transform{1, 1, 0, 0};
        // In pixels.
        Rect viewport;
    };
    struct Run {
        BatchKey key;
        int firstQuad = 0;
        int quads = 0;
        int view = 0;
        int spotlight = -1;
        bool hasEffects = false;
    };
    struct Program {
        unsigned id = 0;
        int view = -1;
        int centers = -1;
        int radii = -1;
    };
    // A few, so that filling one does not wait for the drawing of another.
    static constexpr int bufferCount = 4;

    void CreateGraphics();
    void StartRun(const BatchKey& key);
    void Submit();
    void Upload();
    void Clear();
    void DrawRuns(int firstQuad, int endQuad);
    // The whole picture, but for what is still there from the frame before.
    void DrawWithBackdrop();
    // What the last call was drawn with, so that the next one sets only what is different.
    struct DrawState {
        const Program* program = nullptr;
        const Texture* texture = nullptr;
        int view = -1;
        std::optional<BlendMode> blend;
    };
    // False while the run's picture has not arrived yet.
    bool Prepare(const Run& run, DrawState& state);
    void SetView(const Program& program, const Run& run, DrawState& state);
    void SetOpenings(const SpotlightParameters& openings) const;
    static Program CreateProgram(const char* vertexSource, const char* fragmentSource);

    std::unique_ptr<BatchVertex[]> _vertices;
    int _quads = 0;
    std::vector<Run> _runs;
    std::vector<View> _views;
    std::vector<SpotlightParameters> _spotlights;
    bool _isViewNew = true;
    Vec2 _targetSize{1, 1};
    Vec2 _picturesMadeFor{1, 1};
    int _drawCalls = 0;
    int _submittedVertices = 0;

    Color _clearColor;
    // Whether the buffer had to go out before the end of the picture.
    bool _isDivided = false;
    Backdrop _backdrop;
    std::vector<Backdrop::Stretch> _stretches;

    TextureStore _textures;
    std::unique_ptr<Texture> _white;
    Program _plain;
    Program _effects;
    Program _spotlight;
    unsigned _indexBuffer = 0;
    unsigned _vertexBuffers[bufferCount]{};
    unsigned _vertexArrays[bufferCount]{};
    int _nextBuffer = 0;
};

}  // namespace Engine
