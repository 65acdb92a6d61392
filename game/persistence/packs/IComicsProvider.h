#pragma once

#include <functional>
#include <string>

#include "engine/base/Lifetime.h"
#include "engine/render/Sprite.h"

namespace Game::Managers::ComicsManager {

// The pictures that tell the story between levels. Calls back once a picture is there, and not at all if
// there is none or `owner` has ended.
class IComicsProvider {
public:
    using ComicsCallback = std::function<void(Engine::SpritePtr)>;

    virtual ~IComicsProvider() = default;
    virtual void GetComicsForNameAsync(const std::string& comics, const Engine::Lifetime::Token& owner,
                                       ComicsCallback callback) = 0;
    // Levels count from 0.
    virtual void GetComicsForLevelAsync(int level, const Engine::Lifetime::Token& owner,
                                        ComicsCallback callback) = 0;
};

}  // namespace Game::Managers::ComicsManager
