/*
 * Keeps the callbacks for the end of a life in a State that the Lifetime and its tokens share,
 * while hooks watch it only weakly. Ending marks the state and then empties the list from the
 * back; dropping a hook finds its entry by id and removes it uncalled.
 */
#include "engine/base/Lifetime.h"

#include <algorithm>

namespace Engine {

std::size_t Lifetime::State::Add(std::function<void()> callback) {
    if (hasEnded) {
        callback();
        // Entries count from 1, so a hook with id 0 matches none when dropped.
        return 0;
    }
    hooks.push_back({nextId, std::move(callback)});
    return nextId++;
}

Lifetime::Lifetime() : _state(std::make_shared<State>()) {}

void Lifetime::End() {
    // A hook may drop others or end this life again.
    auto state = _state;
    // Set before the callbacks run, so that one added by a callback runs at once instead of
    // joining the list.
    state->hasEnded = true;
    while (!state->hooks.empty()) {
        auto callback = std::move(state->hooks.back().callback);
        state->hooks.pop_back();
        callback();
    }
}

Lifetime::Token Lifetime::GetToken() const {
    return Token(_state);
}

Lifetime::Hook Lifetime::OnEnd(std::function<void()> callback) const {
    return Hook(_state, _state->Add(std::move(callback)));
}

Lifetime::Hook Lifetime::Token::OnEnd(std::function<void()> callback) const {
    return _state ? Hook(_state, _state->Add(std::move(callback))) : Hook();
}

Lifetime::Hook& Lifetime::Hook::operator=(Hook&& other) noexcept {
    if (this != &other) {
        Drop();
        _state = std::exchange(other._state, {});
        _id = std::exchange(other._id, 0);
    }
    return *this;
}

void Lifetime::Hook::Drop() {
    auto state = std::exchange(_state, {}).lock();
    if (!state) return;
    // The callback may own what calls Drop again: take it out before it dies.
    auto entry = std::find_if(state->hooks.begin(), state->hooks.end(),
                              [id = _id](const State::Entry& e) { return e.id == id; });
    if (entry == state->hooks.end()) return;
    auto callback = std::move(entry->callback);
    state->hooks.erase(entry);
}

}  // namespace Engine
