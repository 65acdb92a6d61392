#pragma once

#include <vector>

namespace Engine {

class Canvas;

// All canvases that are shown, from the back to the front. They come and go by themselves. Bound once for the
// whole run.
class CanvasStack final {
public:
    void Add(Canvas& canvas);
    void Remove(Canvas& canvas);

    // Valid until the next call.
    const std::vector<Canvas*>& GetSorted();

private:
    std::vector<Canvas*> _canvases;
};

}  // namespace Engine
