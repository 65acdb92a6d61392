#pragma once

#include <span>
#include <string_view>

#include "engine/fields/EnumNames.h"

namespace Game::Managers::PackManager {

enum class PlatformSyffix : int { Windows = 0, IOS = 1, Android = 2 };

// As the folders of bundles are called.
inline constexpr Engine::EnumName<PlatformSyffix> platformNames[] = {
    {PlatformSyffix::Windows, "windows"}, {PlatformSyffix::IOS, "ios"}, {PlatformSyffix::Android, "android"}};
constexpr std::span<const Engine::EnumName<PlatformSyffix>> NamesOf(PlatformSyffix) {
    return platformNames;
}

// Every desktop plays the same content.
constexpr PlatformSyffix Platform() {
#if defined(__ANDROID__)
    return PlatformSyffix::Android;
#elif defined(__ENVIRONMENT_IPHONE_OS_VERSION_MIN_REQUIRED__)
    return PlatformSyffix::IOS;
#else
    return PlatformSyffix::Windows;
#endif
}

// The folder that every path of a bundle contains.
constexpr std::string_view PlatformPath() {
    return Engine::EnumToText(Platform());
}

}  // namespace Game::Managers::PackManager
