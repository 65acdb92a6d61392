#pragma once

#include <memory>

namespace Engine {

class Texture;

// Whether the graphics context behind a picture still is the one that holds it.
struct GpuDevice {
    int generation = 0;
};

// A picture's place in the graphics memory; frees it, unless the context went first.
class GpuTexture final {
public:
    explicit GpuTexture(const std::shared_ptr<GpuDevice>& device);
    GpuTexture(const GpuTexture&) = delete;
    GpuTexture& operator=(const GpuTexture&) = delete;
    ~GpuTexture();

    bool IsOn(const std::shared_ptr<GpuDevice>& device) const;
    unsigned GetId() const { return _id; }

private:
    std::weak_ptr<GpuDevice> _device;
    int _generation;
    unsigned _id = 0;
};

// Moves pictures to the graphics memory when they are first drawn. Internal to the batcher.
class TextureStore final {
public:
    // Binds the picture for drawing; false when it has not arrived yet.
    bool Bind(Texture& texture);
    void ForgetAll() { ++_device->generation; }

private:
    void Upload(Texture& texture);
    void UploadChanges(Texture& texture);

    std::shared_ptr<GpuDevice> _device = std::make_shared<GpuDevice>();
};

}  // namespace Engine
