/*
 * Brings pictures into OpenGL textures when they are bound, spreads large ones over several frames
 * and evicts those unused for longest. Bind is the way in: it judges whether the present copy will
 * do, has BeginUpload fetch the levels and reserve storage, then lets ContinueUpload send rows
 * within the frame's budget. BeginFrame has to precede a frame's binds, as it renews that budget
 * and advances the frame number by which MakeRoom tells age. A lost context shows in the
 * generation alone: older copies then fail IsOn and are uploaded anew.
 */
#include "engine/render/TextureStore.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <utility>

#include "engine/async/BackgroundWork.h"
#include "engine/base/Guard.h"
#include "engine/base/Log.h"
#include "engine/render/Texture.h"

namespace Engine {

namespace {

// What was drawn so lately may come again at once.
constexpr int framesOfRest = 20;
// Below this the shaders take the second level.
constexpr float reducedScale = 0.56f;

std::size_t CountBytes(const TextureData& data) {
    std::size_t bytes = 0;
    for (auto& level : data.levels) bytes += level.pixels.size();
    return bytes;
}

void SetFilter(TextureFilter filter) {
    const GLint magnify = filter == TextureFilter::Nearest ? GL_NEAREST : GL_LINEAR;
    // The shaders lean towards the larger level; mixing two levels would cost twice as much.
    const GLint shrink = filter == TextureFilter::Smooth ? GL_LINEAR_MIPMAP_NEAREST : magnify;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, magnify);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, shrink);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

}  // namespace

GpuTexture::GpuTexture(const std::shared_ptr<GpuDevice>& device, std::size_t bytes)
    : _device(device), _generation(device->generation), _bytes(bytes) {
    glGenTextures(1, &_id);
}

// A new context may give the same number to another picture, so the texture is deleted only under
// its own generation. Dropping the device makes IsOn false, by which Bind later knows to upload
// again, and turns a second call into nothing.
void GpuTexture::Free() {
    const auto device = _device.lock();
    if (device && device->generation == _generation) glDeleteTextures(1, &_id);
    _device.reset();
    upload = nullptr;
}

bool GpuTexture::IsOn(const std::shared_ptr<GpuDevice>& device) const {
    return _device.lock() == device && _generation == device->generation;
}

void TextureStore::BeginFrame(float scale) {
    _isReducing = scale < reducedScale;
    _uploadRoom = _uploadLimit;
    ++_frame;
    if (_isCrowded) MakeRoom(0);
}

bool TextureStore::Bind(Texture& texture) {
    if (!texture.HasPicture()) return false;
    const bool isCurrent = texture._gpu && !texture._isStale && texture._gpu->IsOn(_device);
    // On a window of another size the old picture does until the new one has been unpacked.
    const bool isReplaced =
        isCurrent && texture._gpu->isReduced != IsReduced(texture) && !IsUnpacking(texture);
    if ((!isCurrent || isReplaced) && !BeginUpload(texture)) return false;
    auto& gpu = *texture._gpu;
    gpu.lastFrame = _frame;
    glBindTexture(GL_TEXTURE_2D, gpu.GetId());
    if (gpu.upload) {
        ++_uploads;
        if (!ContinueUpload(*gpu.upload)) return false;
        gpu.upload = nullptr;
    }
    // Comes after the full upload, whose older rows would otherwise overwrite these.
    if (texture._changedFrom != texture._changedTo) UploadChanges(texture);
    return true;
}

// Pictures set through SetImage stay whole, as UploadChanges writes their rows to level 0 at full
// width.
bool TextureStore::IsReduced(const Texture& texture) const {
    return _isReducing && texture._source && texture.GetFilter() == TextureFilter::Smooth;
}

bool TextureStore::IsUnpacking(Texture& texture) {
    if (!texture._source || !_background) return false;
    if (!texture._arrival) {
        // An earlier job is still under way; this picture counts as waiting and tries again at its
        // next bind.
        if (const auto before = _unpacking.lock(); before && !before->isHere) return true;
        texture._arrival = std::make_shared<TextureArrival>();
        _unpacking = texture._arrival;
        // Takes copies and the shared arrival, not the Texture, which may change or be destroyed
        // meanwhile. If the source gives nothing, the arrival still comes, empty, and TakeData
        // answers it with the placeholder.
        const auto unpack = [source = texture._source, name = texture.GetName(),
                             arrival = texture._arrival]() -> BackgroundWork::Delivery {
            auto data = std::make_shared<std::optional<TextureData>>();
            RunGuarded([&] { *data = source(); }, [&] { return name; });
            return [arrival, data] { *arrival = {true, std::move(*data)}; };
        };
        _background->Start(unpack);
    }
    return !texture._arrival->isHere;
}

TextureData TextureStore::TakeData(Texture& texture) {
    const TextureFilter filter = texture.GetFilter();
    std::optional<TextureData> data;
    if (texture._arrival) {
        // Emptying the arrival lets a later reload start a new job.
        data = std::move(std::exchange(texture._arrival, nullptr)->data);
    } else {
        data = texture._source ? texture._source() : TextureData::From(texture._image, filter);
    }
    if (!data) return TextureData::From(Texture::PlaceholderImage(), filter);

    GLint longestSide = 0;
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &longestSide);
    const Image& picture = data->levels.front();
    if (picture.width > longestSide || picture.height > longestSide) {
        Log::Error("Picture {} is too large for this device: {} x {}", texture.GetName(), picture.width,
                   picture.height);
        return TextureData::From(Texture::PlaceholderImage(), filter);
    }
    return std::move(*data);
}

bool TextureStore::BeginUpload(Texture& texture) {
    if (IsUnpacking(texture)) {
        ++_uploads;
        return false;
    }
    auto data = TakeData(texture);
    const bool isReduced = IsReduced(texture);
    if (isReduced && data.levels.size() > 1) data.levels.erase(data.levels.begin());
    const std::size_t bytes = CountBytes(data);
    // The old copy goes first so that MakeRoom does not count it beside the new one.
    texture._gpu = nullptr;
    MakeRoom(bytes);
    texture._gpu = std::make_shared<GpuTexture>(_device, bytes);
    // Kept as wished, even where a single level left nothing to drop; otherwise Bind would see a
    // difference and upload again at each draw.
    texture._gpu->isReduced = isReduced;
    _held.push_back(texture._gpu);
    glBindTexture(GL_TEXTURE_2D, texture._gpu->GetId());
    SetFilter(texture.GetFilter());
    // Size and level count are fixed from here on, so a changed picture needs a new GpuTexture.
    glTexStorage2D(GL_TEXTURE_2D, static_cast<GLsizei>(data.levels.size()), GL_RGBA8,
                   data.levels.front().width, data.levels.front().height);
    texture._gpu->upload = std::make_unique<TextureUpload>(TextureUpload{std::move(data)});
    texture._isStale = false;
    texture._changedFrom = texture._changedTo = 0;
    return true;
}

// Adds what is held to the incoming bytes, then frees from the longest unused on. With room for
// 100, a new 20, and 60 and 50 last drawn 95 and 10 frames ago, 130 shrinks to 70 and the loop
// ends. Once one was drawn fewer than 20 frames ago, so were those after it.
void TextureStore::MakeRoom(std::size_t bytes) {
    std::vector<std::shared_ptr<GpuTexture>> textures;
    std::erase_if(_held, [&](auto& held) {
        auto texture = held.lock();
        if (!texture || !texture->IsOn(_device)) return true;
        bytes += texture->GetBytes();
        textures.push_back(std::move(texture));
        return false;
    });
    std::ranges::sort(textures, {}, &GpuTexture::lastFrame);
    for (auto& texture : textures) {
        if (bytes <= _room || _frame - texture->lastFrame < framesOfRest) break;
        bytes -= texture->GetBytes();
        texture->Free();
    }
    _isCrowded = bytes > _room;
}

bool TextureStore::ContinueUpload(TextureUpload& upload) {
    while (upload.level < upload.data.levels.size()) {
        Image& image = upload.data.levels[upload.level];
        const std::size_t rowBytes = static_cast<std::size_t>(image.width) * 4;
        // With 10000 bytes left and rows of 4096, two rows go now; the remaining 1808 hold no row,
        // so the next pass stops and `row` remembers the place.
        const auto rows = static_cast<int>(
            std::min(_uploadRoom / rowBytes, static_cast<std::size_t>(image.height - upload.row)));
        if (rows == 0) return false;
        glTexSubImage2D(GL_TEXTURE_2D, static_cast<GLint>(upload.level), 0, upload.row, image.width, rows,
                        GL_RGBA, GL_UNSIGNED_BYTE, image.Pixel(0, upload.row));
        _uploadRoom -= rowBytes * static_cast<std::size_t>(rows);
        upload.row += rows;
        if (upload.row < image.height) continue;
        image = {};
        ++upload.level;
        upload.row = 0;
    }
    return true;
}

void TextureStore::UploadChanges(Texture& texture) {
    ++_uploads;
    // Works on a copy, since the kept pixels must stay unweighed for later uploads.
    Image rows(texture._image.width, texture._changedTo - texture._changedFrom);
    std::copy_n(texture._image.Pixel(0, texture._changedFrom), rows.pixels.size(), rows.pixels.data());
    Premultiply(rows);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, texture._changedFrom, rows.width, rows.height, GL_RGBA,
                    GL_UNSIGNED_BYTE, rows.pixels.data());
    if (texture.GetFilter() == TextureFilter::Smooth) glGenerateMipmap(GL_TEXTURE_2D);
    texture._changedFrom = texture._changedTo = 0;
}

}  // namespace Engine
