#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace Engine {

// The life of something that owns work: a scene object, a component, a context, a manager. Routines, tweens,
// subscriptions, promise continuations, downloads and delayed callbacks are tied to one and are dropped when
// it ends, so none of them can reach what is no longer there. Main thread only.
class Lifetime final {
public:
    class Token;
    class Hook;

    Lifetime();
    Lifetime(const Lifetime&) = delete;
    Lifetime& operator=(const Lifetime&) = delete;
    ~Lifetime() { End(); }

    // Runs the hooks, the latest first, then counts as ended. Ending twice is harmless.
    void End();
    bool HasEnded() const { return _state->hasEnded; }

    // Answers whether this life goes on, also after the Lifetime itself is gone.
    Token GetToken() const;

    // Runs `callback` when the life ends, unless the returned hook is dropped before. On an ended life the
    // callback runs at once.
    [[nodiscard]] Hook OnEnd(std::function<void()> callback) const;

private:
    struct State {
        struct Entry {
            std::size_t id;
            std::function<void()> callback;
        };
        std::size_t Add(std::function<void()> callback);

        bool hasEnded = false;
        std::size_t nextId = 1;
        std::vector<Entry> hooks;
    };
    std::shared_ptr<State> _state;
};

class Lifetime::Token final {
public:
    // Without a Lifetime behind it: alive for good.
    Token() = default;
    bool IsAlive() const { return !_state || !_state->hasEnded; }
    // As Lifetime::OnEnd, for code that was handed only the token.
    [[nodiscard]] Hook OnEnd(std::function<void()> callback) const;

private:
    friend class Lifetime;
    explicit Token(std::shared_ptr<State> state) : _state(std::move(state)) {}
    std::shared_ptr<State> _state;
};

// Keeps a callback registered; dropping it takes the callback back.
class Lifetime::Hook final {
public:
    Hook() = default;
    Hook(Hook&& other) noexcept { *this = std::move(other); }
    Hook& operator=(Hook&& other) noexcept;
    ~Hook() { Drop(); }
    void Drop();

private:
    friend class Lifetime;
    friend class Token;
    Hook(std::weak_ptr<State> state, std::size_t id) : _state(std::move(state)), _id(id) {}
    std::weak_ptr<State> _state;
    std::size_t _id = 0;
};

}  // namespace Engine
