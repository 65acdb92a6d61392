/*
 * Rethrows the exception being handled to learn its type, so outside a catch block it would end in
 * std::terminate.
 */
#include "engine/base/Guard.h"

#include <exception>

#include "engine/base/Log.h"

namespace Engine {

void LogCurrentException(std::string_view who) {
    try {
        throw;
    } catch (const std::exception& error) {
        Log::Error("{}: {}", who, error.what());
    } catch (...) {
        Log::Error("{}: unknown exception", who);
    }
}

}  // namespace Engine
