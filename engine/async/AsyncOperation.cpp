/*
 * Carries an outcome from the working side to those who wait, through a state that both share.
 * Settling a source puts the state on the list of `AsyncOperations`; the next `Update` marks it
 * done and runs its callbacks. Sources hold that list weakly, so they may outlive it.
 */
#include "engine/async/AsyncOperation.h"

#include <algorithm>

#include "engine/base/Guard.h"

namespace Engine {

void AsyncOperation::OnCompleted(std::function<void()> callback, Lifetime::Token owner) const {
    if (!_state->done) {
        _state->callbacks.push_back({std::move(callback), std::move(owner)});
    } else if (owner.IsAlive()) {
        callback();
    }
}

AsyncOperations::AsyncOperations() : _settled(std::make_shared<Settled>()) {}

// Callbacks often hold their own operation: nobody will call them now, and they would keep each other alive.
AsyncOperations::~AsyncOperations() {
    for (const auto& state : *_settled) std::exchange(state->callbacks, {});
}

void AsyncOperations::Update() {
    // What a callback starts and settles waits for the next frame.
    for (const auto& state : std::exchange(*_settled, {})) Show(*state);
}

void AsyncOperations::Show(AsyncOperation::State& state) {
    // Set before the callbacks run, so they see the outcome, and an `OnCompleted` from inside one
    // calls back at once.
    state.done = true;
    state.progress = 1;
    for (auto& callback : std::exchange(state.callbacks, {})) {
        // Asked right before each call, since an earlier callback may have ended this owner.
        if (callback.owner.IsAlive()) RunGuarded(callback.function, [] { return "After an operation"; });
    }
}

struct AsyncSourceBase::Work {
    std::shared_ptr<State> state;
    std::weak_ptr<AsyncOperations::Settled> settled;

    bool Settle() {
        // The first outcome wins; later ones change nothing.
        if (state->settled) return false;
        state->settled = true;
        if (auto list = settled.lock()) {
            list->push_back(state);
        } else {
            // With the list gone nobody will show this state, so its callbacks are let go here.
            std::exchange(state->callbacks, {});
        }
        return true;
    }

    void Fail(std::string error) {
        if (!Settle()) return;
        // Can follow `Settle`, which only queues the state: callbacks run later, from `Update`.
        state->failed = true;
        state->error = std::move(error);
    }

    // Does nothing when an outcome was set before.
    ~Work() { Fail("the work was given up"); }
};

AsyncSourceBase::AsyncSourceBase(AsyncOperations& operations, std::shared_ptr<State> state)
    : _work(new Work{std::move(state), operations._settled}) {}

const std::shared_ptr<AsyncOperation::State>& AsyncSourceBase::GetState() const {
    return _work->state;
}

bool AsyncSourceBase::Settle() {
    return _work->Settle();
}

void AsyncSourceBase::Fail(std::string error) {
    _work->Fail(std::move(error));
}

void AsyncSourceBase::SetProgress(float progress) {
    // Ignored once settled; `Show` then sets it to 1, even after a failure.
    if (!_work->state->settled) _work->state->progress = std::clamp(progress, 0.0f, 1.0f);
}

AsyncOperation AsyncSource<void>::Operation() const {
    return AsyncOperation(GetState());
}

}  // namespace Engine
