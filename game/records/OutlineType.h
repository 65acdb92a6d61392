#pragma once

#include <span>

#include "engine/fields/EnumNames.h"

namespace Game::Effects {

// The line around a map object that was tapped.
enum class EOutlineType : int { Red = 0, Green = 1 };
inline constexpr Engine::EnumName<EOutlineType> outlineTypeNames[] = {{EOutlineType::Red, "Red"},
                                                                      {EOutlineType::Green, "Green"}};
constexpr std::span<const Engine::EnumName<EOutlineType>> NamesOf(EOutlineType) {
    return outlineTypeNames;
}

enum class EOutlineThickness : int { Thin = 0, Fat = 1, Middle = 2 };
inline constexpr Engine::EnumName<EOutlineThickness> outlineThicknessNames[] = {
    {EOutlineThickness::Thin, "Thin"},
    {EOutlineThickness::Fat, "Fat"},
    {EOutlineThickness::Middle, "Middle"}};
constexpr std::span<const Engine::EnumName<EOutlineThickness>> NamesOf(EOutlineThickness) {
    return outlineThicknessNames;
}

}  // namespace Game::Effects
