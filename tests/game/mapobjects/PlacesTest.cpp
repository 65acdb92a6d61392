/*
 * Checks where markers, bars and hints stand around an object's picture, by default and with
 * settings that move them. Places works this out once from the settings and the picture's
 * rectangle.
 */
#include "game/mapobjects/Places.h"

#include <gtest/gtest.h>

namespace Game::MapObjects {
namespace {

// A shadow falls to the right.
constexpr Engine::Rect picture{{-1, -0.4f}, {1.5f, 1.2f}};

TEST(PlacesTest, StandAboveThePictureOrBesideIt) {
    const Places above(PlaceSettings{}, picture);
    for (auto& place : {above.marker, above.bar, above.roundBar, above.hintUp, above.goalAttention}) {
        // The middle of the picture is (-1 + 1.5) / 2 = 0.25, but the places are centred on the
        // object at 0, so the shadow does not pull them aside.
        EXPECT_EQ(place.x, 0);
        EXPECT_GT(place.y, picture.max.y);
    }

    PlaceSettings settings;
    settings.marker.IsBeside = true;
    const Places beside(settings, picture);
    // The picture reaches 1 to the left and 1.5 to the right, so the extra 0.5 is the shadow, and
    // the marker may stand over it.
    EXPECT_GE(beside.marker.x, 1);
    EXPECT_LT(beside.marker.x, picture.max.x) << "the shadow is no part of the object";
    EXPECT_LT(beside.marker.y, picture.max.y);
    EXPECT_LT(beside.bar.y, picture.min.y);
    EXPECT_GT(beside.hintRight.x, beside.marker.x) << "the hint would hide the marker";
}

TEST(PlacesTest, WhatIsSetTakesAlongWhatStandsAbove) {
    PlaceSettings settings;
    settings.hint.UpPosition = {0.5f, 2, 0};
    settings.bars.PositionRoundBar = {0, 1, 0};
    const Places places(settings, picture);
    // Marker and bar have no position of their own here and follow the hint, while the round bar
    // keeps the one that was set for it.
    EXPECT_EQ(places.marker, *settings.hint.UpPosition);
    EXPECT_EQ(places.bar, *settings.hint.UpPosition);
    EXPECT_EQ(places.roundBar, *settings.bars.PositionRoundBar);
    EXPECT_GT(places.cancelButton.y, 2);
}

}  // namespace
}  // namespace Game::MapObjects
