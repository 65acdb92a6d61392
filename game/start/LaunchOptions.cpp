/*
 * Picks the options the game knows out of the command line and leaves the others to the caller, in
 * their order. An unknown argument is no error, but a missing value or a bad size throws
 * invalid_argument. The caller's list is replaced only at the end, so it is unchanged after a
 * throw.
 */
#include "game/start/LaunchOptions.h"

#include <cstdio>
#include <stdexcept>

namespace Game {
namespace {

void ReadSize(const std::string& text, LaunchOptions& options) {
    char rest = 0;
    // The last %c catches what follows the height: "540x960" fills two fields and passes,
    // "540x960a" fills three and "540" only one, so both are refused.
    bool isSize = std::sscanf(text.c_str(), "%dx%d%c", &options.width, &options.height, &rest) == 2;
    if (!isSize || options.width < 1 || options.height < 1 || options.width > 8192 || options.height > 8192) {
        throw std::invalid_argument("--size takes a width and a height, such as 540x960.");
    }
}

}  // namespace

LaunchOptions LaunchOptions::Take(std::vector<std::string>& arguments) {
    LaunchOptions options;
    std::vector<std::string> others;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string& name = arguments[i];
        auto value = [&]() -> const std::string& {
            if (i + 1 == arguments.size()) throw std::invalid_argument(name + " needs a value.");
            // Moves the loop past the value, whatever it looks like: in "--data --size" the second
            // word becomes the folder.
            return arguments[++i];
        };
        if (name == "--size") {
            ReadSize(value(), options);
            options.hasChosenSize = true;
        } else if (name == "--content") {
            options.content = value();
        } else if (name == "--data") {
            options.data = value();
        } else if (name == "--pack-server") {
            options.packServer = value();
        } else if (name == "--time-server") {
            options.timeServer = value();
        } else if (name == "--language") {
            options.language = value();
        } else if (name == "--settings") {
            options.settings = value();
        } else if (name == "--developer") {
            options.isForDevelopers = true;
        } else {
            others.push_back(name);
        }
    }
    arguments = std::move(others);
    return options;
}

}  // namespace Game
