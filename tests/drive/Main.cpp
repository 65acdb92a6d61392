/*
 * Lets another program or a person play the game through a text pipe. Each line is split at blanks
 * into words, which Session::Execute carries out, and its answer is written as one line before the
 * next command is read.
 */
#include <iostream>
#include <sstream>

#include "engine/base/Log.h"
#include "tests/drive/Session.h"

namespace {

constexpr auto usage =
    R"(drive [OPTIONS]: plays the game from standard input, one command a line, one answer a line
  --content FOLDER --data FOLDER --size WxH --pack-server URL --time-server HOST:PORT --language CODE --settings FILE
  --time SECONDS   the start time, in seconds since 1970
  --seed N         of everything random
  --rate N         frames a second, 60 unless told)";

// Whatever Take leaves in the list has to be pairs of a name and a value.
Drive::SessionOptions ReadOptions(std::vector<std::string> arguments) {
    Drive::SessionOptions options;
    options.launch = Game::LaunchOptions::Take(arguments);
    options.launch.isForDevelopers = true;
    for (std::size_t i = 0; i + 1 < arguments.size(); i += 2) {
        if (arguments[i] == "--time") {
            options.startTime = std::stod(arguments[i + 1]);
        } else if (arguments[i] == "--seed") {
            options.seed = static_cast<std::uint32_t>(std::stoul(arguments[i + 1]));
        } else if (arguments[i] == "--rate") {
            options.framesPerSecond = std::stod(arguments[i + 1]);
        } else {
            throw std::invalid_argument(usage);
        }
    }
    // The loop stops short of a last name without a value, so a lone "--seed" is noticed only
    // here.
    if (arguments.size() % 2 != 0) throw std::invalid_argument(usage);
    return options;
}

}  // namespace

int main(int count, char** values) {
    try {
        Drive::Session session(ReadOptions({values + 1, values + count}));
        // HasEnded is asked first, so that no further line is awaited once a command has ended the
        // session.
        for (std::string line; !session.HasEnded() && std::getline(std::cin, line);) {
            std::istringstream stream(line);
            std::vector<std::string> words;
            for (std::string word; stream >> word;) words.push_back(word);
            // std::endl flushes, so whoever waits for the answer at the other end of a pipe gets
            // it at once.
            std::cout << session.Execute(words).dump() << std::endl;
        }
        return 0;
    } catch (const std::exception& error) {
        Engine::Log::Error("{}", error.what());
        return 1;
    }
}
