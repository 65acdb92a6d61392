#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "engine/render/TextureData.h"

namespace Engine {

class GpuTexture;
struct TextureArrival;

// A picture that can be drawn. It can be created, shared and dropped without any window: the pixels go to the
// graphics memory when a batcher first draws it. A damaged picture shows as a chequered placeholder; one
// whose picture has not arrived yet draws nothing.
class Texture final {
public:
    // Gives the pixels when they are needed, also again after the graphics memory was lost. Called on any
    // thread.
    using Source = std::function<std::optional<TextureData>()>;

    Texture(std::string name, Image image, TextureFilter filter = TextureFilter::Linear);
    // The picture follows later, through `SetImage` or `SetSource`.
    explicit Texture(std::string name, TextureFilter filter = TextureFilter::Linear);
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;
    ~Texture();

    void SetImage(Image image);
    void SetSource(Source source);
    // Replaces a part of the picture; `image` must fit. Used by atlases that grow while the game runs.
    void UpdateRegion(int x, int y, const Image& image);

    const std::string& GetName() const { return _name; }
    TextureFilter GetFilter() const { return _filter; }
    bool HasPicture() const { return !_image.IsEmpty() || _source; }

private:
    friend class TextureStore;
    // Shown instead of what cannot be read.
    static Image PlaceholderImage();

    std::string _name;
    TextureFilter _filter;
    Image _image;
    Source _source;
    // Rows of `_image` that changed since the upload.
    int _changedFrom = 0;
    int _changedTo = 0;
    bool _isStale = true;
    std::shared_ptr<GpuTexture> _gpu;
    // What another thread is unpacking.
    std::shared_ptr<TextureArrival> _arrival;
};

}  // namespace Engine
