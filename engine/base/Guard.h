#pragma once

#include <string_view>

namespace Engine {

// From inside a catch block: writes the exception to the log, with who threw it.
void LogCurrentException(std::string_view who);

// Calls what may throw, where the engine has others to call after it: the exception is logged, and the game
// goes on. `name` answers who was called; it is only asked then.
template <class Call, class Name>
void RunGuarded(const Call& call, const Name& name) {
    try {
        call();
    } catch (...) {
        LogCurrentException(name());
    }
}

}  // namespace Engine
