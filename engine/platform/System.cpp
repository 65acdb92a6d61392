/*
 * Asks the system for the player's language and has it open addresses in other programs. OpenUrl
 * checks the address and passes it to Start, which on a Linux desktop runs a program and elsewhere
 * asks SDL. Results come as futures: ready at once from Answer, or filled by a detached thread
 * when the program ends.
 */
#include "engine/platform/System.h"

#include <SDL.h>
#if defined(__linux__) && !defined(__ANDROID__)
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>
#endif

#include <algorithm>
#include <array>
#include <string_view>
#include <thread>

#include "engine/base/Log.h"

namespace Engine::System {
namespace {

std::future<bool> Answer(bool hasOpened) {
    std::promise<bool> answer;
    answer.set_value(hasOpened);
    return answer.get_future();
}

// The address is handed over as one argument, never through a shell.
std::future<bool> Start(std::string url) {
#if defined(__linux__) && !defined(__ANDROID__)
    // SDL would report success even where this program is missing.
    std::string program = "xdg-open";
    // The list has to end with a null pointer; its first entry is by custom the program's own
    // name.
    char* arguments[] = {program.data(), url.data(), nullptr};
    pid_t process = 0;
    if (posix_spawnp(&process, program.c_str(), nullptr, nullptr, arguments, environ) != 0) {
        Log::Warning("Cannot open {}: {} is missing", url, program);
        return Answer(false);
    }
    // Waiting also clears away the ended process, which would otherwise remain as a zombie. A
    // status of 0 means a normal exit with code 0.
    std::packaged_task<bool()> wait([process] {
        int status = 0;
        return waitpid(process, &status, 0) == process && status == 0;
    });
    // Has to be fetched before the task moves into the thread.
    auto answer = wait.get_future();
    std::thread(std::move(wait)).detach();
    return answer;
#else
    return Answer(SDL_OpenURL(url.c_str()) == 0);
#endif
}

}  // namespace

std::string GetLanguage() {
    std::string language = "en";
    if (SDL_Locale* locales = SDL_GetPreferredLocales()) {
        // Looks at the first choice alone: a three-letter "fil" gives "en", whatever comes second.
        if (locales->language && std::string_view(locales->language).size() == 2)
            language = locales->language;
        SDL_free(locales);
    }
    return language;
}

std::future<bool> OpenUrl(const std::string& url) {
    constexpr std::array<std::string_view, 3> schemes{"https://", "mailto:", "market://"};
    const bool isKnown = std::ranges::any_of(schemes, [&](auto scheme) { return url.starts_with(scheme); });
    // Lets through the bytes 0x21 to 0x7E. Bytes of UTF-8 beyond ASCII fail whether char is signed
    // or not, so such letters have to arrive percent-encoded.
    const bool isPlain = std::ranges::all_of(url, [](char c) { return c > ' ' && c < 0x7F; });
    if (!isKnown || !isPlain) {
        Log::Warning("Not an address to open: {}", url);
        return Answer(false);
    }
    return Start(url);
}

}  // namespace Engine::System
