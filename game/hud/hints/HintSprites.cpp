/*
 * Requests the hint backgrounds and tips at the start and later finds the one that fits a
 * combination of flags. A key consists of one content and one side; ContentOf and SideOf reduce
 * the flags of a hint to these two before the lookup. The sprites arrive asynchronously, so a
 * lookup gives null until its sprite is there.
 */
#include "game/hud/hints/HintSprites.h"

#include <string>

#include "game/level/IUIIconLocator.h"

namespace Game::UI {

using enum UIHintType;

namespace {

// The contents that have sprites of their own. A content not listed here is never requested, so
// Find gives null for it unless ContentOf maps it to a listed one.
constexpr UIHintType contents[] = {Give,
                                   Require,
                                   ErrorNoFreeWorkers,
                                   ErrorNoFreeWorkersDouble,
                                   ErrorNoFreeDinosaurs,
                                   ErrorNoPath,
                                   ErrorNoPathHome,
                                   ErrorNoResources,
                                   ErrorNeedFood,
                                   NeedWater};
struct Side {
    UIHintType flag;
    const char* name;
};
constexpr Side sides[] = {{Up, "Up"}, {Down, "Down"}, {Left, "Left"}, {Right, "Right"}};

constexpr UIHintType ContentOf(UIHintType type) {
    auto content =
        static_cast<UIHintType>(static_cast<int>(type) & ~static_cast<int>(Up | Down | Left | Right));
    // ErrorNoWorkers has no sprites of its own and borrows those of ErrorNoFreeWorkers.
    return content == ErrorNoWorkers ? ErrorNoFreeWorkers : content;
}

// Beside its object counts more than below it.
constexpr UIHintType SideOf(UIHintType type) {
    // The first match wins: Left with Down gives Left, and no side at all gives Up.
    if (HasFlag(type, Left)) return Left;
    if (HasFlag(type, Right)) return Right;
    return HasFlag(type, Down) ? Down : Up;
}

Engine::SpritePtr FindIn(const std::map<UIHintType, Engine::SpritePtr>& sprites, UIHintType key) {
    auto found = sprites.find(key);
    return found == sprites.end() ? nullptr : found->second;
}

}  // namespace

void HintSprites::Initialize() {
    auto life = _lifetime.GetToken();
    for (auto [side, name] : sides) {
        // Ten contents on four sides make 40 requests, and the two tips for each side add 8.
        for (auto content : contents) {
            auto key = content | side;
            _iconLocator.GetHintIconAsync(key, life,
                                          [this, key](auto sprite) { _sprites[key] = std::move(sprite); });
        }
        auto error = ErrorNoResources | side;
        _iconLocator.GetIconToStringAsync(
            std::string("HintTip") + name, life,
            [this, key = side](auto sprite) { _tips[key] = std::move(sprite); });
        _iconLocator.GetIconToStringAsync(std::string("HintTipError") + name, life,
                                          [this, error](auto sprite) { _tips[error] = std::move(sprite); });
    }
}

Engine::SpritePtr HintSprites::Find(UIHintType type) const {
    // Both sides at once fit no single background, so there is none.
    if (HasFlag(type, Left) && HasFlag(type, Right)) return nullptr;
    return FindIn(_sprites, ContentOf(type) | SideOf(type));
}

Engine::SpritePtr HintSprites::FindTip(UIHintType type) const {
    auto side = SideOf(type);
    // Tips differ only by side and by whether the flag for missing resources is set; other
    // contents share the plain tip.
    return FindIn(_tips, HasFlag(type, ErrorNoResources) ? ErrorNoResources | side : side);
}

}  // namespace Game::UI
