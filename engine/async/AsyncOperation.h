#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Lifetime.h"

namespace Engine {

class AsyncOperations;

// Something that goes on over several frames: a load, an unload, a release of unused assets. Whoever starts
// it hands this out; copies are views of the same operation. It is never done inside the call that started
// it. Main thread only.
class AsyncOperation {
public:
    bool IsDone() const { return _state->done; }
    // 0..1.
    float Progress() const { return _state->progress; }
    bool HasFailed() const { return _state->done && _state->failed; }
    // Why it failed, in words for the log.
    const std::string& Error() const { return _state->error; }

    // Calls back once the operation is done, failed or not; on one that is done already, at once. Dropped
    // with `owner`.
    void OnCompleted(std::function<void()> callback, Lifetime::Token owner) const;

protected:
    struct State {
        virtual ~State() = default;

        struct Callback {
            std::function<void()> function;
            Lifetime::Token owner;
        };

        bool settled = false;  // the outcome is known, but not yet shown
        bool done = false;
        bool failed = false;
        float progress = 0;
        std::string error;
        std::vector<Callback> callbacks;
    };

    explicit AsyncOperation(std::shared_ptr<State> state) : _state(std::move(state)) {}
    const State& GetState() const { return *_state; }

private:
    friend class AsyncOperations;
    friend class AsyncSourceBase;
    template <class>
    friend class AsyncSource;
    std::shared_ptr<State> _state;
};

// An operation that brings something.
template <class T>
class AsyncResult final : public AsyncOperation {
public:
    // What it brought; a default T before it is done and after a failure.
    const T& Result() const {
        static const T none{};
        return IsDone() && !HasFailed() ? static_cast<const ResultState&>(GetState()).value : none;
    }

private:
    template <class>
    friend class AsyncSource;
    struct ResultState final : State {
        T value{};
    };
    using AsyncOperation::AsyncOperation;
};

// Shows the outcome of operations to those who wait for them: once a frame, before anything else runs, never
// at the moment the work ends. So nothing that is started completes inside the call that started it, not even
// when the answer was in memory.
class AsyncOperations final {
public:
    AsyncOperations();
    AsyncOperations(const AsyncOperations&) = delete;
    AsyncOperations& operator=(const AsyncOperations&) = delete;
    ~AsyncOperations();

    void Update();

private:
    friend class AsyncSourceBase;
    using Settled = std::vector<std::shared_ptr<AsyncOperation::State>>;
    static void Show(AsyncOperation::State& state);
    std::shared_ptr<Settled> _settled;
};

// The working side of an operation. Copies stand for the same work; when the last one goes without an
// outcome, the operation fails, so that nobody waits for ever. Main thread only: what works on other threads
// is polled.
class AsyncSourceBase {
public:
    void SetProgress(float progress);
    void Fail(std::string error);

protected:
    using State = AsyncOperation::State;

    AsyncSourceBase(AsyncOperations& operations, std::shared_ptr<State> state);
    const std::shared_ptr<State>& GetState() const;
    // False when the outcome was known before.
    bool Settle();

private:
    struct Work;
    std::shared_ptr<Work> _work;
};

template <class T>
class AsyncSource final : public AsyncSourceBase {
public:
    explicit AsyncSource(AsyncOperations& operations)
        : AsyncSourceBase(operations, std::make_shared<typename AsyncResult<T>::ResultState>()) {}

    AsyncResult<T> Operation() const { return AsyncResult<T>(GetState()); }
    void Complete(T result) {
        if (Settle())
            static_cast<typename AsyncResult<T>::ResultState&>(*GetState()).value = std::move(result);
    }
};

template <>
class AsyncSource<void> final : public AsyncSourceBase {
public:
    explicit AsyncSource(AsyncOperations& operations)
        : AsyncSourceBase(operations, std::make_shared<State>()) {}

    AsyncOperation Operation() const;
    void Complete() { Settle(); }
};

}  // namespace Engine
