#pragma once

#include <string_view>

#include "engine/scene/Component.h"

namespace Game::UI {

// The canvas over everything, for the whole run. What is put on it goes to one of its named places.
class UIGlobalCanvas final : public Engine::Component {
public:
    // Throws std::logic_error if there is no such child.
    Engine::Object& GetNode(std::string_view path) const;
};

}  // namespace Game::UI
