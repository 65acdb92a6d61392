/*
 * Shows a number of coins and makes the coin picture hop as the number grows.
 */
#include "game/levelwindows/CoinsSlot.h"

#include <fmt/format.h>

#include "engine/fields/FieldVisitor.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/Label.h"

namespace Game::UI {

BRENNVALE_COMPONENT(CoinsSlot, Engine::Component);

void CoinsSlot::Fields(Engine::FieldVisitor& visit) {
    visit("TextCount", _textCount)("Point", _point);
}

void CoinsSlot::SetCount(int count) {
    _count = count;
    // 0 reads "0", 3 reads "+3".
    _textCount->SetText(count == 0 ? "0" : fmt::format("+{}", count));
}

void CoinsSlot::IncreaseCount() {
    auto& coin = _point->GetTransform();
    // Ends a hop still under way, so that quick coins do not start the next one from a
    // half-changed scale.
    _tweens->CompleteAll(&coin);
    _tweens->Play(Engine::PunchScale(coin, {0.25f, 0.25f}, 0.25));
    SetCount(_count + 1);
}

Engine::Vec3 CoinsSlot::GetPoint() const {
    return _point->GetTransform().Position();
}

}  // namespace Game::UI
