#include "engine/platform/System.h"

#include <SDL.h>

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
    constexpr std::array<std::string_view, 3> schemes{"https://", "http://", "mailto:"};
    for (const std::string_view scheme : schemes) {
        if (!url.starts_with(scheme)) continue;
        if (SDL_OpenURL(url.c_str()) == 0) return true;
        Log::Warning("Cannot open {}: {}", url, SDL_GetError());
        return false;
    }
    Log::Warning("Not a web or mail address: {}", url);
    return false;
}

}  // namespace Engine::System
