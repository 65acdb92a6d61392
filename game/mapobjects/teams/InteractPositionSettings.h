#pragma once

#include "game/mapobjects/StateSettings.h"

namespace Game::MapObjects {

// Where workers stand, as offsets from the state. Whoever finds no place of his own shares the last one;
// without any, all stand at the state itself.
struct InteractPositionSettings {
    std::vector<Vec3> Positions;

    Vec3 GetPosition(int number) const {
        if (Positions.empty()) return {0, 0, 0};
        auto last = Positions.size() - 1;
        return Positions[std::min(static_cast<std::size_t>(std::max(number, 0)), last)];
    }
    std::vector<Vec3> GetPositions(const Vec3& origin) const {
        std::vector<Vec3> places;
        for (auto& position : Positions) places.push_back(origin + position);
        if (places.empty()) places.push_back(origin);
        return places;
    }
    void Fields(Engine::FieldVisitor& visit) { visit("Positions", Positions); }
};

}  // namespace Game::MapObjects
