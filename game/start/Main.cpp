/*
 * Turns the command line into options and these into engine settings, then launches the game and
 * runs it. The exit code is 0 after a normal run, 1 after an exception and 2 for an unknown
 * option.
 */
#include <chrono>
#include <exception>
#include <iostream>
#include <random>

#include "engine/base/Log.h"
#include "game/start/Launch.h"

int main(int count, char** values) {
    try {
        std::vector<std::string> arguments(values + 1, values + count);
        auto options = Game::LaunchOptions::Take(arguments);
        // Take removes the options that it knows, so whatever is left is unknown. Only the first
        // of them is named.
        if (!arguments.empty()) {
            Engine::Log::Error("There is no option {}. ./play --help names them.", arguments.front());
            return 2;
        }
        options.notifiesDesktop = true;
        // What the game says of its work is for those who look into it.
        if (!options.isForDevelopers) Engine::Log::ShowFrom(Engine::Log::Channel::Warning);
        auto settings = Game::SettingsFor(options);
        settings.utcStart =
            std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
        settings.seed = std::random_device{}();
        Engine::Application application(settings);
        // The default path is relative, so the absolute one tells the player which folder is
        // meant.
        std::cout << "Your progress is kept in " << std::filesystem::absolute(options.data).string()
                  << "\n./play --help names the options." << std::endl;
        Game::Launch(application, options);
        application.Run();
        return 0;
    } catch (const std::exception& error) {
        Engine::Log::Error("{}", error.what());
        return 1;
    }
}
