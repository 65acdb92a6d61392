#include "engine/ui/CanvasStack.h"

#include <algorithm>

#include "engine/ui/Canvas.h"

namespace Engine {

void CanvasStack::Add(Canvas& canvas) {
    _canvases.push_back(&canvas);
}

void CanvasStack::Remove(Canvas& canvas) {
    std::erase(_canvases, &canvas);
}

const std::vector<Canvas*>& CanvasStack::GetSorted() {
    // Mostly in order already. Those with the same order keep the one in which they appeared.
    for (std::size_t i = 1; i < _canvases.size(); ++i) {
        for (std::size_t j = i; j > 0 && _canvases[j]->IsBehind(*_canvases[j - 1]); --j)
            std::swap(_canvases[j], _canvases[j - 1]);
    }
    return _canvases;
}

}  // namespace Engine
