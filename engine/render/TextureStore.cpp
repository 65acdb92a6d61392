#include "engine/render/TextureStore.h"

#include <GLES3/gl3.h>

#include <cstdint>
#include <vector>

#include "engine/base/Log.h"
#include "engine/render/Texture.h"

namespace Engine {

namespace {

// Filtering mixes neighbouring pixels, which is only right when their colour is weighed by their alpha.
std::vector<std::uint8_t> Premultiply(const Image& image, int fromRow, int toRow) {
    const std::uint8_t* source = image.pixels.data() + static_cast<std::size_t>(fromRow) * image.width * 4;
    std::vector<std::uint8_t> pixels(static_cast<std::size_t>(toRow - fromRow) * image.width * 4);
    for (std::size_t i = 0; i < pixels.size(); i += 4) {
        const unsigned alpha = source[i + 3];
        for (std::size_t part = 0; part < 3; ++part) {
            pixels[i + part] = static_cast<std::uint8_t>((source[i + part] * alpha + 127) / 255);
        }
        pixels[i + 3] = static_cast<std::uint8_t>(alpha);
    }
    return pixels;
}

void SetFilter(TextureFilter filter) {
    const GLint magnify = filter == TextureFilter::Nearest ? GL_NEAREST : GL_LINEAR;
    const GLint shrink = filter == TextureFilter::Smooth ? GL_LINEAR_MIPMAP_LINEAR : magnify;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, magnify);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, shrink);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

}  // namespace

GpuTexture::GpuTexture(const std::shared_ptr<GpuDevice>& device)
    : _device(device), _generation(device->generation) {
    glGenTextures(1, &_id);
}

GpuTexture::~GpuTexture() {
    const auto device = _device.lock();
    if (device && device->generation == _generation) glDeleteTextures(1, &_id);
}

bool GpuTexture::IsOn(const std::shared_ptr<GpuDevice>& device) const {
    return _device.lock() == device && _generation == device->generation;
}

bool TextureStore::Bind(Texture& texture) {
    if (!texture.HasPicture()) return false;
    const bool isUploaded = texture._gpu && !texture._isStale && texture._gpu->IsOn(_device);
    if (!isUploaded) {
        Upload(texture);
        return true;
    }
    glBindTexture(GL_TEXTURE_2D, texture._gpu->GetId());
    if (texture._changedFrom != texture._changedTo) UploadChanges(texture);
    return true;
}

void TextureStore::Upload(Texture& texture) {
    Image fromSource;
    if (texture._source) fromSource = texture._source().value_or(Texture::PlaceholderImage());
    const Image* image = texture._source ? &fromSource : &texture._image;

    GLint longestSide = 0;
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &longestSide);
    if (image->width > longestSide || image->height > longestSide) {
        Log::Error("Picture {} is too large for this device: {} x {}", texture.GetName(), image->width,
                   image->height);
        fromSource = Texture::PlaceholderImage();
        image = &fromSource;
    }

    texture._gpu = std::make_unique<GpuTexture>(_device);
    glBindTexture(GL_TEXTURE_2D, texture._gpu->GetId());
    SetFilter(texture.GetFilter());
    const std::vector<std::uint8_t> pixels = Premultiply(*image, 0, image->height);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, image->width, image->height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 pixels.data());
    if (texture.GetFilter() == TextureFilter::Smooth) glGenerateMipmap(GL_TEXTURE_2D);
    texture._isStale = false;
    texture._changedFrom = texture._changedTo = 0;
}

void TextureStore::UploadChanges(Texture& texture) {
    const std::vector<std::uint8_t> rows =
        Premultiply(texture._image, texture._changedFrom, texture._changedTo);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, texture._changedFrom, texture._image.width,
                    texture._changedTo - texture._changedFrom, GL_RGBA, GL_UNSIGNED_BYTE, rows.data());
    if (texture.GetFilter() == TextureFilter::Smooth) glGenerateMipmap(GL_TEXTURE_2D);
    texture._changedFrom = texture._changedTo = 0;
}

}  // namespace Engine
