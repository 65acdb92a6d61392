#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace Game {

// What the player, or a test, can choose when the game starts.
struct LaunchOptions {
    int width = 540;
    int height = 960;
    // Else a desktop may make the window smaller.
    bool hasChosenSize = false;
    std::filesystem::path content;
    std::filesystem::path data = "data";
    // Empty: as the content says.
    std::string packServer;
    // HOST or HOST:PORT; empty: as the content says.
    std::string timeServer;
    // Two letters; empty: the system's.
    std::string language;
    // With the developers' panel, as testers get it.
    bool isForDevelopers = false;
    // Whether the desktop shows notifications of the game; else a file holds them.
    bool notifiesDesktop = false;
    // JSON by component, such as {"FadeManagerInstaller": {"Settings": {"FadeSpeed": 5}}}; goes before the
    // shipped values.
    std::filesystem::path settings;

    // Takes the options that it knows out of `arguments`. Throws std::invalid_argument for a value that is
    // none.
    static LaunchOptions Take(std::vector<std::string>& arguments);
};

}  // namespace Game
