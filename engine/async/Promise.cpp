/*
 * Holds a promise's listeners while it is pending, settles it once, then calls those whose owner
 * is alive, in the order added. There is no lock, so use from several threads needs outside
 * ordering.
 */
#include "engine/async/Promise.h"

#include <stdexcept>

#include "engine/base/Log.h"

namespace Engine {

void Rejection::Throw() const {
    if (exception) std::rethrow_exception(exception);
    throw std::runtime_error(text);
}

PromiseCore::~PromiseCore() {
    if (_rejection.exception && !_isHeard) Log::Error("An exception ended a promise: {}", _rejection.text);
}

void PromiseCore::Listen(Continuation continuation, Lifetime::Token owner) {
    // Counts even if the owner is already gone; the destructor then logs nothing.
    _isHeard = true;
    if (_state == State::Pending) {
        _entries.push_back({std::move(continuation), std::move(owner)});
    } else if (owner.IsAlive()) {
        continuation(*this);
    }
}

void PromiseCore::Resolve() {
    if (_state == State::Pending) Settle(State::Resolved);
}

void PromiseCore::Reject(Rejection rejection) {
    if (_state != State::Pending) return;
    _rejection = std::move(rejection);
    Settle(State::Rejected);
}

void PromiseCore::RejectWithCurrentException() {
    try {
        // Rethrown only to learn its type; with no current exception this terminates the program.
        throw;
    } catch (const std::exception& exception) {
        Reject({exception.what(), std::current_exception()});
    } catch (...) {
        Reject({"unknown exception", std::current_exception()});
    }
}

void PromiseCore::Settle(State state) {
    // A continuation may drop the last handle.
    const auto self = shared_from_this();
    // Set before the calls, so a continuation that listens again is served at once.
    _state = state;
    for (Entry& entry : std::exchange(_entries, {})) {
        if (entry.owner.IsAlive()) entry.function(*this);
    }
}

}  // namespace Engine
