#pragma once

#include <span>

#include "engine/fields/EnumNames.h"

namespace Game::Managers::GameManager {

enum class GameState : int {
    Empty = 0,
    Menu = 1,
    LevelLoading = 2,
    BoosterApplying = 3,
    PreGameplay = 4,
    Gameplay = 5,
    GameOver = 6,
    Victory = 7,
};

inline constexpr Engine::EnumName<GameState> gameStateNames[] = {
    {GameState::Empty, "Empty"},
    {GameState::Menu, "Menu"},
    {GameState::LevelLoading, "LevelLoading"},
    {GameState::BoosterApplying, "BoosterApplying"},
    {GameState::PreGameplay, "PreGameplay"},
    {GameState::Gameplay, "Gameplay"},
    {GameState::GameOver, "GameOver"},
    {GameState::Victory, "Victory"}};
constexpr std::span<const Engine::EnumName<GameState>> NamesOf(GameState) {
    return gameStateNames;
}

}  // namespace Game::Managers::GameManager
