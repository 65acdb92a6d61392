#pragma once

#include <map>
#include <string>

#include "engine/Forward.h"

namespace Game::Systems {

// The texts of one language.
struct LocalizationAsset {
    // "en", "de", "ru"
    std::string Id;
    // By key, such as "ui.button.ok".
    std::map<std::string, std::string, std::less<>> Texts;

    void Fields(Engine::FieldVisitor& visit);
};

}  // namespace Game::Systems
