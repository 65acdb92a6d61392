/*
 * Collects the quads of a picture in memory and draws them with as few state changes as their
 * order allows. `Begin` clears the target and sets a first view; quads and spotlights then join
 * runs that share a key and a view, and `End` uploads the vertices and draws the runs from back to
 * front. If the buffer fills up earlier, `Submit` sends that part out at once, and the picture
 * does without the backdrop. Runs refer to views and spotlights by index, so those lists have to
 * outlive the runs that use them.
 */
#include "engine/render/BatchRenderer.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cstddef>
#include <stdexcept>
#include <string>

#include "engine/render/Texture.h"

namespace Engine {

namespace {

// The numbers must match the `layout(location)` of the shaders below.
enum Attribute : GLuint { Position, TextureCoordinate, VertexColor, Effects, Band };

constexpr char plainVertexSource[] = R"(#version 300 es
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 textureCoordinate;
layout(location = 2) in vec4 color;
uniform vec4 view;
out vec2 vTexture;
out vec4 vColor;
void main() {
    gl_Position = vec4(position * view.xy + view.zw, 0.0, 1.0);
    vTexture = textureCoordinate;
    vColor = color;
}
)";

// The negative bias picks a sharper mipmap level. Picture and vertex colour are both
// premultiplied, so their product is too.
constexpr char plainFragmentSource[] = R"(#version 300 es
precision mediump float;
uniform sampler2D picture;
in highp vec2 vTexture;
in vec4 vColor;
out vec4 result;
void main() { result = texture(picture, vTexture, -0.25) * vColor; }
)";

constexpr char effectsVertexSource[] = R"(#version 300 es
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 textureCoordinate;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 effects;
layout(location = 4) in float band;
uniform vec4 view;
out vec2 vTexture;
out vec4 vColor;
out vec3 vEffects;
out float vBand;
void main() {
    gl_Position = vec4(position * view.xy + view.zw, 0.0, 1.0);
    vTexture = textureCoordinate;
    vColor = color;
    vEffects = effects.xyz;
    vBand = band;
}
)";

// White is `vec3(color.a)` here because the colours are premultiplied. Haze comes before the tint
// and is coloured by it, while highlight and flash come after it and stay white. The distance is
// to the nearest whole number: a band of 2.9 gives 0.1, which leaves about 79% of the highlight;
// from 0.22 on there is none.
constexpr char effectsFragmentSource[] = R"(#version 300 es
precision mediump float;
uniform sampler2D picture;
in highp vec2 vTexture;
in vec4 vColor;
in vec3 vEffects;
in highp float vBand;
out vec4 result;
void main() {
    vec4 color = texture(picture, vTexture, -0.25);
    color.rgb = mix(color.rgb, vec3(color.a), vEffects.z);
    color *= vColor;
    float distanceToBand = abs(fract(vBand + 0.5) - 0.5);
    float light = vEffects.x * (1.0 - smoothstep(0.05, 0.22, distanceToBand)) + vEffects.y;
    color.rgb = mix(color.rgb, vec3(color.a), min(light, 1.0));
    result = color;
}
)";

// `vPoint` runs from 0 to 1 across the viewport, starting at the bottom left, and the centres and
// radii are measured in the same fractions.
constexpr char spotlightVertexSource[] = R"(#version 300 es
layout(location = 0) in vec2 position;
layout(location = 2) in vec4 color;
uniform vec4 view;
out vec2 vPoint;
out vec4 vColor;
void main() {
    gl_Position = vec4(position * view.xy + view.zw, 0.0, 1.0);
    vPoint = gl_Position.xy * 0.5 + 0.5;
    vColor = color;
}
)";

// An opening without a size is none.
constexpr char spotlightFragmentSource[] = R"(#version 300 es
precision highp float;
uniform vec4 centers;
uniform vec2 radii;
in vec2 vPoint;
in vec4 vColor;
out vec4 result;
float Shade(vec2 center) {
    float fromCenter = length((vPoint - center) / max(radii, vec2(0.00001)));
    return smoothstep(0.94, 1.0, fromCenter);
}
void main() { result = vColor * min(Shade(centers.xz), Shade(centers.yw)); }
)";

unsigned Compile(GLenum kind, const char* source) {
    const unsigned shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint isCompiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isCompiled);
    if (isCompiled) return shader;
    char reason[1024] = "";
    glGetShaderInfoLog(shader, sizeof(reason), nullptr, reason);
    throw std::runtime_error(std::string("This device cannot compile a shader: ") + reason);
}

// Both modes expect premultiplied colours. Multiply on a target of 0.8 with an opaque 0.5 gives
// 0.4; at half the alpha the source is 0.25, and 0.25 * 0.8 + 0.8 * 0.5 = 0.6 lies halfway.
void SetBlend(BlendMode blend) {
    if (blend == BlendMode::Multiply) {
        glBlendFunc(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA);
    } else {
        // Additive vertices have an alpha of 0.
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    }
}

// With a buffer bound, OpenGL reads its pointer arguments as byte offsets into that buffer.
const void* Offset(std::size_t bytes) {
    return reinterpret_cast<const void*>(bytes);
}

// Writes into the bound vertex array and refers to the bound vertex buffer, so both must be bound
// before. The normalised bytes reach the shaders as 0 to 1.
void DescribeVertices() {
    constexpr GLsizei stride = sizeof(BatchVertex);
    glVertexAttribPointer(Position, 2, GL_FLOAT, GL_FALSE, stride, Offset(offsetof(BatchVertex, position)));
    glVertexAttribPointer(TextureCoordinate, 2, GL_FLOAT, GL_FALSE, stride,
                          Offset(offsetof(BatchVertex, uv)));
    glVertexAttribPointer(VertexColor, 4, GL_UNSIGNED_BYTE, GL_TRUE, stride,
                          Offset(offsetof(BatchVertex, color)));
    glVertexAttribPointer(Effects, 4, GL_UNSIGNED_BYTE, GL_TRUE, stride,
                          Offset(offsetof(BatchVertex, effects)));
    glVertexAttribPointer(Band, 1, GL_FLOAT, GL_FALSE, stride, Offset(offsetof(BatchVertex, band)));
    for (const GLuint attribute : {Position, TextureCoordinate, VertexColor, Effects, Band}) {
        glEnableVertexAttribArray(attribute);
    }
}

// Two triangles for each quad; quad 5 gives 20, 21, 22, 22, 23, 20. The last quad ends at index
// 65535, the highest that 16 bits hold, so `maxQuads` cannot grow without wider indices.
std::vector<std::uint16_t> QuadIndices() {
    std::vector<std::uint16_t> indices;
    indices.reserve(BatchRenderer::maxQuads * 6);
    for (int quad = 0; quad < BatchRenderer::maxQuads; ++quad) {
        for (const int corner : {0, 1, 2, 2, 3, 0})
            indices.push_back(static_cast<std::uint16_t>(quad * 4 + corner));
    }
    return indices;
}

}  // namespace

// The single white pixel stands in for a missing texture, so plain colours go through the same
// shaders as pictures. The graphics context has to be current already.
BatchRenderer::BatchRenderer() : _vertices(new BatchVertex[maxQuads * 4]) {
    Image white(1, 1);
    std::fill(white.pixels.begin(), white.pixels.end(), std::uint8_t{255});
    _white = std::make_unique<Texture>("white", std::move(white));
    CreateGraphics();
}

BatchRenderer::~BatchRenderer() {
    _backdrop.FreeGraphics();
    glDeleteBuffers(bufferCount, _vertexBuffers);
    glDeleteBuffers(1, &_indexBuffer);
    glDeleteVertexArrays(bufferCount, _vertexArrays);
    for (const Program& program : {_plain, _effects, _spotlight}) glDeleteProgram(program.id);
}

void BatchRenderer::CreateGraphics() {
    _plain = CreateProgram(plainVertexSource, plainFragmentSource);
    _effects = CreateProgram(effectsVertexSource, effectsFragmentSource);
    _spotlight = CreateProgram(spotlightVertexSource, spotlightFragmentSource);

    glGenBuffers(1, &_indexBuffer);
    glGenBuffers(bufferCount, _vertexBuffers);
    glGenVertexArrays(bufferCount, _vertexArrays);
    const std::vector<std::uint16_t> indices = QuadIndices();
    for (int i = 0; i < bufferCount; ++i) {
        glBindVertexArray(_vertexArrays[i]);
        // The index buffer's binding belongs to the vertex array, so it is repeated for each one,
        // but the shared data is uploaded once.
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indexBuffer);
        if (i == 0) {
            glBufferData(GL_ELEMENT_ARRAY_BUFFER,
                         static_cast<GLsizeiptr>(indices.size() * sizeof(indices[0])), indices.data(),
                         GL_STATIC_DRAW);
        }
        glBindBuffer(GL_ARRAY_BUFFER, _vertexBuffers[i]);
        glBufferData(GL_ARRAY_BUFFER, maxQuads * 4 * sizeof(BatchVertex), nullptr, GL_STREAM_DRAW);
        DescribeVertices();
    }
}

// For a new context after the old one was lost. `CreateGraphics` overwrites the old names without
// deleting them, since their objects are gone.
void BatchRenderer::RestoreGraphics() {
    _textures.ForgetAll();
    _backdrop.ForgetGraphics();
    CreateGraphics();
}

BatchRenderer::Program BatchRenderer::CreateProgram(const char* vertexSource, const char* fragmentSource) {
    Program program;
    program.id = glCreateProgram();
    for (const unsigned shader :
         {Compile(GL_VERTEX_SHADER, vertexSource), Compile(GL_FRAGMENT_SHADER, fragmentSource)}) {
        glAttachShader(program.id, shader);
        // An attached shader is only marked here and goes away together with its program.
        glDeleteShader(shader);
    }
    glLinkProgram(program.id);
    GLint isLinked = 0;
    glGetProgramiv(program.id, GL_LINK_STATUS, &isLinked);
    if (!isLinked) throw std::runtime_error("This device cannot link a shader program");
    // A uniform that the program lacks gets -1, which OpenGL ignores when it is set.
    program.view = glGetUniformLocation(program.id, "view");
    program.centers = glGetUniformLocation(program.id, "centers");
    program.radii = glGetUniformLocation(program.id, "radii");
    return program;
}

void BatchRenderer::Begin(Vec2 targetSize, Color clearColor) {
    _targetSize = targetSize;
    // A target of 1080 by 1920 for pictures made for 540 by 1200 gives 2 and 1.6; the larger one
    // counts, so that neither direction lacks detail.
    const Vec2 scale = targetSize / _picturesMadeFor;
    _textures.BeginFrame(std::max(scale.x, scale.y));
    _drawCalls = 0;
    _submittedVertices = 0;
    _isDivided = false;
    // The kept copy contains the clear colour wherever its quads leave gaps.
    if (clearColor != _clearColor) _backdrop.Forget();
    _clearColor = clearColor;
    glViewport(0, 0, static_cast<GLsizei>(targetSize.x), static_cast<GLsizei>(targetSize.y));
    glClearColor(clearColor.r * clearColor.a, clearColor.g * clearColor.a, clearColor.b * clearColor.a,
                 clearColor.a);
    glClear(GL_COLOR_BUFFER_BIT);
    _views.clear();
    SetView({{0, 0}, targetSize}, {{0, 0}, {1, 1}});
}

// Applies to the quads added from now on. A visible range of 0 to 10 gives a scale of 0.2 and an
// offset of -1, so 0 lands on -1 and 10 on 1. The lower limit avoids dividing by zero for an empty
// range. `viewport` is in fractions of the target.
void BatchRenderer::SetView(const Rect& visible, const Rect& viewport) {
    const Vec2 scale = 2.0f / glm::max(visible.Size(), Vec2(1e-6f));
    const Vec2 offset = -visible.Center() * scale;
    _views.push_back({{scale, offset}, {viewport.min * _targetSize, viewport.max * _targetSize}});
    _isViewNew = true;
}

void BatchRenderer::AddSpotlight(const SpotlightParameters& parameters, const BatchVertex (&corners)[4]) {
    std::copy_n(corners, 4, AddQuad({nullptr, BlendMode::Normal, true}, false));
    // The index is taken after `AddQuad`, which may submit a full buffer and empty `_spotlights`.
    _runs.back().spotlight = static_cast<int>(_spotlights.size());
    _spotlights.push_back(parameters);
    // The next one has openings of its own.
    _isViewNew = true;
}

// Must run before the new quad is counted, as `_quads` is its index. `Begin` has made sure that
// there is a view.
void BatchRenderer::StartRun(const BatchKey& key) {
    _isViewNew = false;
    _runs.push_back({key, _quads, 0, static_cast<int>(_views.size()) - 1, -1, false});
}

void BatchRenderer::End() {
    if (_isDivided) {
        // The buffer holds just the last part of the picture, so its quad numbers do not start at
        // the back and cannot be compared.
        _backdrop.Forget();
        Submit();
    } else {
        Upload();
        DrawWithBackdrop();
        Clear();
    }
}

void BatchRenderer::Submit() {
    _isDivided = true;
    Upload();
    DrawRuns(0, _quads);
    Clear();
}

// Takes the buffers in turn and leaves the vertex array bound for `DrawRuns`. Kept quads are
// uploaded as well, because the indices count from the first quad.
void BatchRenderer::Upload() {
    glBindVertexArray(_vertexArrays[_nextBuffer]);
    glBindBuffer(GL_ARRAY_BUFFER, _vertexBuffers[_nextBuffer]);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(_quads * 4 * sizeof(BatchVertex)), _vertices.get(),
                 GL_STREAM_DRAW);
    _nextBuffer = (_nextBuffer + 1) % bufferCount;
    _submittedVertices += _quads * 4;
}

// `_views` stays, since quads added after a `Submit` still use the current view; `Begin` empties
// it.
void BatchRenderer::Clear() {
    _quads = 0;
    _runs.clear();
    _spotlights.clear();
}

void BatchRenderer::DrawWithBackdrop() {
    const int uploads = _textures.CountUploads();
    int comparable = _quads;
    _stretches.clear();
    for (const Run& run : _runs) {
        // Binding before the comparison lets uploads show up in the count in time to drop the
        // copy.
        if (run.key.texture) _textures.Bind(*run.key.texture);
        // The openings of a spotlight are not in its vertices.
        if (run.spotlight >= 0) comparable = std::min(comparable, run.firstQuad);
        const View& view = _views[static_cast<std::size_t>(run.view)];
        _stretches.push_back({run.firstQuad, run.key.texture, run.key.blend, view.transform, view.viewport});
    }
    // New pixels in a texture can change the picture while the vertices stay the same.
    if (_textures.CountUploads() != uploads) _backdrop.Forget();

    const auto [kept, worthKeeping] = _backdrop.Compare(_vertices.get(), comparable, _stretches, _targetSize);
    if (kept > 0) _backdrop.Show();
    // With 25 kept and 40 worth keeping, the copy is shown, 25 to 39 are drawn, the target is
    // copied, and the rest follows. `Keep` has to sit between the two draws, or nearer quads would
    // get into the copy.
    const int far = std::max(kept, worthKeeping);
    DrawRuns(kept, far);
    if (worthKeeping > 0) _backdrop.Keep(worthKeeping);
    DrawRuns(far, _quads);
}

void BatchRenderer::DrawRuns(int firstQuad, int endQuad) {
    glEnable(GL_BLEND);
    glDisable(GL_DEPTH_TEST);
    glActiveTexture(GL_TEXTURE0);
    // Starts out empty, so the first run drawn sets its whole state whatever was bound before.
    DrawState state;
    for (const Run& run : _runs) {
        // A run of quads 10 to 29 in a range from 25 to 40 draws 5 quads, starting 300 bytes into
        // the indices.
        const int first = std::max(run.firstQuad, firstQuad);
        const int quads = std::min(run.firstQuad + run.quads, endQuad) - first;
        if (quads <= 0 || !Prepare(run, state)) continue;
        glDrawElements(GL_TRIANGLES, quads * 6, GL_UNSIGNED_SHORT,
                       Offset(static_cast<std::size_t>(first) * 6 * sizeof(std::uint16_t)));
        ++_drawCalls;
    }
}

bool BatchRenderer::Prepare(const Run& run, DrawState& state) {
    Texture& texture = run.key.texture ? *run.key.texture : *_white;
    if (&texture != state.texture) {
        // After a failed bind the old texture may no longer be bound, so the next run must not
        // rely on it.
        state.texture = nullptr;
        if (!_textures.Bind(texture)) return false;
        state.texture = &texture;
    }
    // One quad with effects sends its whole run through that shader; for quads whose effects are 0
    // the result is the same as the plain one. The openings follow afterwards, because uniforms go
    // to the program in use.
    SetView(run.key.isSpotlight ? _spotlight : run.hasEffects ? _effects : _plain, run, state);
    if (run.spotlight >= 0) SetOpenings(_spotlights[static_cast<std::size_t>(run.spotlight)]);
    if (state.blend != run.key.blend) SetBlend(run.key.blend);
    state.blend = run.key.blend;
    return true;
}

void BatchRenderer::SetView(const Program& program, const Run& run, DrawState& state) {
    // The viewport belongs to the context and changes with the view, but the uniform belongs to
    // the program and is sent again after a switch. Programs are compared by address, so pass the
    // members and no copies.
    if (state.program == &program && state.view == run.view) return;
    const View& view = _views[static_cast<std::size_t>(run.view)];
    if (state.view != run.view) {
        const Vec2 size = view.viewport.Size();
        glViewport(static_cast<GLint>(view.viewport.min.x), static_cast<GLint>(view.viewport.min.y),
                   static_cast<GLsizei>(size.x), static_cast<GLsizei>(size.y));
    }
    if (state.program != &program) glUseProgram(program.id);
    glUniform4f(program.view, view.transform.x, view.transform.y, view.transform.z, view.transform.w);
    state.program = &program;
    state.view = run.view;
}

// `centers` holds both x values first, then both y values; the two openings share `radii`. A point
// inside either one stays clear, as the shader takes the weaker shade.
void BatchRenderer::SetOpenings(const SpotlightParameters& openings) const {
    glUniform4f(_spotlight.centers, openings.centers.x, openings.centers.y, openings.centers.z,
                openings.centers.w);
    glUniform2f(_spotlight.radii, openings.radii.x, openings.radii.y);
}

}  // namespace Engine
