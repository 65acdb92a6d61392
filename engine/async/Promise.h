#pragma once

#include <cstddef>
#include <exception>
#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

#include "engine/async/Routine.h"
#include "engine/base/Lifetime.h"

namespace Engine {

template <class T>
class Promise;

// Why a promise will not be kept. The exception is there when one was the cause.
struct Rejection {
    std::string text;
    std::exception_ptr exception;

    [[noreturn]] void Throw() const;
};

// What promises of all types share: how they stand and who waits for them.
class PromiseCore : public std::enable_shared_from_this<PromiseCore> {
public:
    enum class State { Pending, Resolved, Rejected };
    using Continuation = std::function<void(PromiseCore&)>;

    PromiseCore() = default;
    PromiseCore(const PromiseCore&) = delete;
    PromiseCore& operator=(const PromiseCore&) = delete;
    // An exception that nobody has heard of is logged.
    virtual ~PromiseCore();

    State GetState() const { return _state; }
    const Rejection& GetRejection() const { return _rejection; }

    void Listen(Continuation continuation, Lifetime::Token owner);
    void Resolve();
    void Reject(Rejection rejection);
    // From inside a catch block.
    void RejectWithCurrentException();

private:
    struct Entry {
        Continuation function;
        Lifetime::Token owner;
    };
    void Settle(State state);

    State _state = State::Pending;
    bool _isHeard = false;
    Rejection _rejection;
    std::vector<Entry> _entries;
};

namespace PromiseTypes {

// What a continuation's answer makes the next promise promise.
template <class R>
struct Next {
    using Type = R;
};
template <class T>
struct Next<Promise<T>> {
    using Type = T;
};

// A continuation takes the value, or nothing when it does not care.
template <class F, class Value>
decltype(auto) Call(F& function, const Value& value) {
    if constexpr (std::is_invocable_v<F&, const Value&>) {
        return function(value);
    } else {
        return function();
    }
}

template <class F, class Value>
using Answer = decltype(Call(std::declval<F&>(), std::declval<const Value&>()));

}  // namespace PromiseTypes

// An answer that comes later, once: a value or a rejection. Copies stand for the same promise; whoever has
// the answer calls Resolve or Reject, and only the first such call counts.
//
//     ads.Show().Then([this](AdResult result) { Reward(result); }, life)
//         .Catch([](const Rejection& reason) { Log::Warning("{}", reason.text); });
//
// Continuations run on the main thread, in the order they were added; one added after the answer runs at
// once. With an owner they are dropped when it ends. What a continuation returns is the next promise's
// answer; if that is a promise itself, its answer. What it throws becomes a rejection.
template <class T = void>
class Promise final {
public:
    using Value = std::conditional_t<std::is_void_v<T>, std::monostate, T>;

    Promise() : _core(std::make_shared<Core>()) {}

    static Promise Rejected(std::string text) {
        Promise promise;
        promise.Reject(std::move(text));
        return promise;
    }
    static Promise Resolved(Value value = {}) {
        Promise promise;
        promise.ResolveWith(std::move(value));
        return promise;
    }

    void Resolve() const requires std::is_void_v<T> { _core->Resolve(); }
    void Resolve(Value value) const requires(!std::is_void_v<T>) { ResolveWith(std::move(value)); }
    void Reject(std::string text) const { _core->Reject({std::move(text), nullptr}); }

    bool IsPending() const { return _core->GetState() == PromiseCore::State::Pending; }
    bool IsResolved() const { return _core->GetState() == PromiseCore::State::Resolved; }
    bool IsRejected() const { return _core->GetState() == PromiseCore::State::Rejected; }
    // Default while there is none.
    const Value& GetValue() const { return _core->value; }
    const Rejection& GetRejection() const { return _core->GetRejection(); }

    // On a rejection nothing is called, and the next promise is rejected alike.
    template <class F>
    auto Then(F function, Lifetime::Token owner = {}) const {
        Promise<typename PromiseTypes::Next<PromiseTypes::Answer<F, Value>>::Type> next;
        Listen(
            [function = std::move(function), next](const Promise& self) mutable {
                if (self.IsRejected()) return next._core->Reject(self.GetRejection());
                next.SettleBy(
                    [&]() -> decltype(auto) { return PromiseTypes::Call(function, self.GetValue()); });
            },
            std::move(owner));
        return next;
    }

    // Called on a rejection. A function that returns nothing leads to a promise without a value, one that
    // returns a T goes on with that in the value's place.
    template <class F>
    auto Catch(F function, Lifetime::Token owner = {}) const {
        constexpr bool endsValue = std::is_void_v<PromiseTypes::Answer<F, Rejection>>;
        Promise<std::conditional_t<endsValue, void, T>> next;
        Listen(
            [function = std::move(function), next](const Promise& self) mutable {
                if (self.IsRejected()) {
                    next.SettleBy([&]() -> decltype(auto) {
                        return PromiseTypes::Call(function, self.GetRejection());
                    });
                } else if constexpr (endsValue) {
                    next.Resolve();
                } else {
                    next.ResolveWith(self.GetValue());
                }
            },
            std::move(owner));
        return next;
    }

    // Called either way; the answer goes on unchanged.
    Promise Finally(std::function<void()> function, Lifetime::Token owner = {}) const {
        Promise next;
        Listen(
            [function = std::move(function), next](const Promise& self) {
                try {
                    function();
                } catch (...) {
                    return next._core->RejectWithCurrentException();
                }
                self.Forward(next);
            },
            std::move(owner));
        return next;
    }

    // The first answer, whichever it is; the others are ignored.
    static Promise Race(const std::vector<Promise>& promises) {
        Promise first;
        for (const Promise& promise : promises) promise.Forward(first);
        return first;
    }

    // All values, in the order of the promises, or the first rejection.
    static Promise<std::vector<Value>> All(const std::vector<Promise>& promises) {
        Promise<std::vector<Value>> all;
        if (promises.empty()) all.Resolve({});
        struct Gathered {
            std::vector<Value> values;
            std::size_t missing;
        };
        auto gathered =
            std::make_shared<Gathered>(Gathered{std::vector<Value>(promises.size()), promises.size()});
        for (std::size_t i = 0; i < promises.size(); ++i) {
            promises[i].Listen(
                [all, gathered, i](const Promise& self) {
                    if (self.IsRejected()) return all._core->Reject(self.GetRejection());
                    gathered->values[i] = self.GetValue();
                    if (--gathered->missing == 0) all.Resolve(std::move(gathered->values));
                },
                {});
        }
        return all;
    }

private:
    template <class>
    friend class Promise;
    template <class>
    friend class PromiseWait;

    struct Core final : PromiseCore {
        Value value{};
    };

    explicit Promise(std::shared_ptr<Core> core) : _core(std::move(core)) {}

    void ResolveWith(Value value) const {
        if (!IsPending()) return;
        _core->value = std::move(value);
        _core->Resolve();
    }

    template <class F>
    void Listen(F continuation, Lifetime::Token owner) const {
        _core->Listen(
            [continuation = std::move(continuation)](PromiseCore& core) mutable {
                continuation(Promise(std::static_pointer_cast<Core>(core.shared_from_this())));
            },
            std::move(owner));
    }

    void Forward(const Promise& other) const {
        Listen(
            [other](const Promise& self) {
                self.IsRejected() ? other._core->Reject(self.GetRejection())
                                  : other.ResolveWith(self.GetValue());
            },
            {});
    }

    template <class F>
    void SettleBy(F function) const {
        using R = decltype(function());
        try {
            if constexpr (std::is_void_v<R>) {
                function();
                _core->Resolve();
            } else if constexpr (std::is_same_v<std::decay_t<R>, Promise>) {
                function().Forward(*this);
            } else {
                ResolveWith(function());
            }
        } catch (...) {
            _core->RejectWithCurrentException();
        }
    }

    std::shared_ptr<Core> _core;
};

// `auto result = co_await ads.Show()`: the promise's answer. A rejection is thrown: its exception if it has
// one, else a std::runtime_error with its text.
template <class T>
class PromiseWait final : public RoutineWait {
public:
    explicit PromiseWait(Promise<T> promise) : _promise(std::move(promise)) {
        _promise._core->Listen([](PromiseCore&) {}, {});
    }
    T await_resume() const {
        if (_promise.IsRejected()) _promise.GetRejection().Throw();
        if constexpr (!std::is_void_v<T>) return _promise.GetValue();
    }

private:
    bool IsOver(const Clock&) override { return !_promise.IsPending(); }
    Promise<T> _promise;
};

template <class T>
PromiseWait<T> operator co_await(const Promise<T>& promise) {
    return PromiseWait<T>(promise);
}

}  // namespace Engine
