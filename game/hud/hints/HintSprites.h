#pragma once

#include <map>

#include "engine/base/Lifetime.h"
#include "engine/container/Hooks.h"
#include "engine/render/Sprite.h"
#include "game/level/Forward.h"
#include "game/records/UIHintType.h"

namespace Game::UI {

// The pictures of all hints, by what they say and on which side of their object they stand.
class HintSprites final : public Engine::IInitializable {
public:
    explicit HintSprites(IUIIconLocator& iconLocator) : _iconLocator(iconLocator) {}
    void Initialize() override;

    // Null if it has not arrived yet, or if there is none: no hint stands left and right at once.
    Engine::SpritePtr Find(UIHintType type) const;
    // The tip of a bubble that grows with what it holds.
    Engine::SpritePtr FindTip(UIHintType type) const;

private:
    IUIIconLocator& _iconLocator;
    std::map<UIHintType, Engine::SpritePtr> _sprites;
    std::map<UIHintType, Engine::SpritePtr> _tips;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::UI
