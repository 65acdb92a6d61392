/*
 * Works out where hints, bars, markers and effects stand around a picture, all as offsets from the
 * state. A place set by designers wins; otherwise it follows from the picture's size. The upper
 * hint comes first, because most other places are derived from it.
 */
#include "game/mapobjects/Places.h"

#include <algorithm>

namespace Game::MapObjects {

using Engine::Vec3;

namespace {

// Between the picture and what stands above it.
constexpr float gap = 0.2f;
// Flags may reach higher; marks there would seem to belong to what stands behind.
constexpr float highest = 2.6f;
constexpr float highestBeside = 1.3f;
// Clear of a worker's face.
constexpr float leastAside = 0.85f;
constexpr float halfMarker = 0.4f;

}  // namespace

Places::Places(const PlaceSettings& settings, const Engine::Rect& picture) {
    // The names are bound by position and must keep the order of the fields in PlaceSettings.
    auto& [hint, bars, markers, hammers, attention] = settings;
    const bool isBeside = markers.IsBeside;
    // Shadows make pictures wider on one side.
    const float halfWidth = std::min(-picture.min.x, picture.max.x);
    const float aside = std::max(leastAside, halfWidth);

    // A picture up to 1.8 gives a hint at 2.0; one up to 3 is held at 2.6.
    hintUp = hint.UpPosition.value_or(Vec3{0, std::min(picture.max.y + gap, highest), 0});
    // Takes the gap off again, so a capped or designed hint also lowers what is measured by
    // height.
    const float height = hintUp.y - gap;
    hintRight =
        hint.RightPosition.value_or(Vec3{isBeside ? aside + halfMarker : halfWidth, height * 0.5f, 0});
    // Mirrors the right hint, even one set by designers.
    hintLeft = hint.LeftPosition.value_or(Vec3{-hintRight.x, hintRight.y, 0});
    hintDown = hint.DownPosition.value_or(Vec3{0, -0.5f, 0});

    // A hint at 2.0 puts it at 1.26; at 2.6 it would be 1.638 and is cut to 1.3.
    const Vec3 beside{aside, std::min(highestBeside, hintUp.y * 0.63f), 0};
    marker = markers.Position.value_or(isBeside ? beside : hintUp);
    cancelButton = markers.CancelButtonPosition.value_or(Vec3{0, std::max(hintUp.y, marker.y) + 0.65f, 0});
    bar = bars.Position.value_or(isBeside ? Vec3{0, -0.42f, 0} : hintUp);
    roundBar = bars.PositionRoundBar.value_or(hintUp);

    hammer = hammers.Position.value_or(Vec3{0.4f, height * 0.7f, 0});
    goalAttention = attention.Position.value_or(hintUp + Vec3{0, 0.3f, 0});
    effects = {0, height * 0.4f, 0};
}

const Vec3& Places::Hint(Level::EHintPositionType type) const {
    switch (type) {
        case Level::EHintPositionType::Right:
            return hintRight;
        case Level::EHintPositionType::Down:
            return hintDown;
        case Level::EHintPositionType::Left:
            return hintLeft;
        default:
            return hintUp;
    }
}

}  // namespace Game::MapObjects
