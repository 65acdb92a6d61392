#include "engine/platform/System.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <string_view>

#include "engine/base/Log.h"

namespace Engine::System {

std::string GetLanguage() {
    std::string language = "en";
    if (SDL_Locale* locales = SDL_GetPreferredLocales()) {
        if (locales->language && std::string_view(locales->language).size() == 2)
            language = locales->language;
        SDL_free(locales);
    }
    return language;
}

bool OpenUrl(const std::string& url) {
    constexpr std::array<std::string_view, 3> schemes{"https://", "mailto:", "market://"};
    const bool isKnown = std::ranges::any_of(schemes, [&](auto scheme) { return url.starts_with(scheme); });
    const bool isPlain = std::ranges::all_of(url, [](char c) { return c > ' ' && c < 0x7F; });
    if (!isKnown || !isPlain) {
        Log::Warning("Not an address to open: {}", url);
        return false;
    }
    // It is handed over as one argument, never through a shell.
    if (SDL_OpenURL(url.c_str()) == 0) return true;
    Log::Warning("Cannot open {}: {}", url, SDL_GetError());
    return false;
}

}  // namespace Engine::System
