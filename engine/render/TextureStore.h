#pragma once

#include <cstddef>
#include <limits>
#include <memory>
#include <optional>
#include <vector>

#include "engine/render/TextureData.h"

namespace Engine {

class BackgroundWork;
class Texture;

// Whether the graphics context behind a picture still is the one that holds it.
struct GpuDevice {
    int generation = 0;
};

// A picture of which a part is in the graphics memory.
struct TextureUpload {
    TextureData data;
    std::size_t level = 0;
    int row = 0;
};

// A picture's place in the graphics memory; frees it, unless the context went first.
class GpuTexture final {
public:
    GpuTexture(const std::shared_ptr<GpuDevice>& device, std::size_t bytes);
    GpuTexture(const GpuTexture&) = delete;
    GpuTexture& operator=(const GpuTexture&) = delete;
    ~GpuTexture() { Free(); }

    bool IsOn(const std::shared_ptr<GpuDevice>& device) const;
    void Free();
    unsigned GetId() const { return _id; }
    std::size_t GetBytes() const { return _bytes; }

    // What is still on its way there.
    std::unique_ptr<TextureUpload> upload;
    int lastFrame = 0;
    // Without its largest level.
    bool isReduced = false;

private:
    std::weak_ptr<GpuDevice> _device;
    int _generation;
    std::size_t _bytes;
    unsigned _id = 0;
};

// A picture that another thread unpacks.
struct TextureArrival {
    bool isHere = false;
    std::optional<TextureData> data;
};

// Moves pictures to the graphics memory when they are first drawn. Where it gets scarce, those that have not
// been drawn for longest leave it and come back when they are needed. Internal to the batcher.
class TextureStore final {
public:
    // Binds the picture for drawing; false when it has not arrived yet.
    bool Bind(Texture& texture);
    void ForgetAll() { ++_device->generation; }

    // So that a frame does not wait for large pictures: they are unpacked beside it and appear some frames
    // later. Without this everything is there at once.
    void LimitUploads(std::size_t bytesAFrame, BackgroundWork& background) {
        _uploadLimit = bytesAFrame;
        _background = &background;
    }
    // What is being shown stays, even if that takes more.
    void LimitMemory(std::size_t bytes) { _room = bytes; }
    // `scale`: that of most pictures on the screen.
    void BeginFrame(float scale);
    // Grows with every change of what is there.
    int CountUploads() const { return _uploads; }

private:
    // Whether it should be there without its largest level.
    bool IsReduced(const Texture& texture) const;
    // What to show for it: a placeholder if the picture cannot be read or is too large.
    TextureData TakeData(Texture& texture);
    // False while the picture is still being unpacked.
    bool BeginUpload(Texture& texture);
    bool IsUnpacking(Texture& texture);
    void MakeRoom(std::size_t bytes);
    // Whether the whole picture is there.
    bool ContinueUpload(TextureUpload& upload);
    void UploadChanges(Texture& texture);

    std::shared_ptr<GpuDevice> _device = std::make_shared<GpuDevice>();
    BackgroundWork* _background = nullptr;
    // One at a time: unpacked pages are large.
    std::weak_ptr<TextureArrival> _unpacking;
    std::size_t _uploadLimit = std::numeric_limits<std::size_t>::max();
    std::size_t _uploadRoom = _uploadLimit;
    int _uploads = 0;
    std::vector<std::weak_ptr<GpuTexture>> _held;
    std::size_t _room = std::numeric_limits<std::size_t>::max();
    // There is more than there should be.
    bool _isCrowded = false;
    int _frame = 0;
    // The largest level of pictures would never be seen.
    bool _isReducing = false;
};

}  // namespace Engine
