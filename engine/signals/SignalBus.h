#pragma once

#include <concepts>
#include <cstring>
#include <functional>
#include <memory>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "engine/base/Lifetime.h"
#include "engine/base/TypeId.h"

namespace Engine {

// One kind of signal and whoever listens to it. Listeners are called in the order of subscription; one added
// during a fire is not called by it, one removed during a fire is not called any more.
class SignalChannel final {
public:
    // A bound member function or a callable, kept without allocation where it is a member function.
    struct Listener {
        const void* owner = nullptr;
        // The whole object that `owner` is part of; null for callables.
        const void* object = nullptr;
        alignas(void*) unsigned char method[2 * sizeof(void*)] = {};
        void (*call)(const Listener&, const void* signal) = nullptr;
        std::shared_ptr<void> callable;
        Lifetime::Token ownerLife;
        const void* bus = nullptr;
    };

    explicit SignalChannel(TypeId signal) : _signal(signal) {}

    TypeId Signal() const { return _signal; }
    void Add(Listener listener) { _listeners.push_back(std::move(listener)); }
    // Removes the newest listener that is the same method of the same owner; false if there is none.
    bool Remove(const void* owner, const unsigned char* method);
    // Takes away what this object, or null for all callables, placed through this bus, and hands it over.
    std::vector<Listener> RemoveAll(const void* bus, const void* object);
    // What a listener throws is logged, and the others are called.
    void Fire(const void* signal);

private:
    void Sweep();

    // While any fire is under way new listeners only go to the end, and removed ones only lose their `call`.
    std::vector<Listener> _listeners;
    TypeId _signal;
    int _firing = 0;
    bool _hasRemoved = false;
};

// The typed, synchronous signals of one context. A signal belongs to the context that declares it: firing and
// subscribing further down reach that one. Matching is by exact type. `Fire` returns after every subscriber
// has run; subscribing, unsubscribing and firing inside a handler are normal.
//
// A subscription ends with its owner (if that has a `GetLifetime`), with the bus it was made through, or when
// it is taken back, whichever comes first. What a container made needs none of this: its subscriptions end
// right after its `Dispose`. Any other owner without a lifetime has to live as long as the bus.
class SignalBus final {
public:
    explicit SignalBus(SignalBus* parent = nullptr) : _parent(parent) {}
    SignalBus(const SignalBus&) = delete;
    SignalBus& operator=(const SignalBus&) = delete;
    ~SignalBus();

    // After this bus, or one above it, has come below another one: what was subscribed through it counts from
    // now on for what is declared there. Signals that nobody declares there are heard no more.
    void SetParent(SignalBus* parent);

    template <class Signal>
    void Declare() {
        Declare(TypeId::Of<Signal>());
    }

    template <class Signal>
    bool IsDeclared() const {
        return Find(TypeId::Of<Signal>()) != nullptr;
    }

    // Throws std::logic_error if no context declares the signal.
    template <class Signal>
    void Fire(const Signal& signal) const {
        Require(TypeId::Of<Signal>())->Fire(&signal);
    }

    // Fires where the signal is declared, else does nothing.
    template <class Signal>
    void TryFire(const Signal& signal) const {
        if (auto channel = Find(TypeId::Of<Signal>())) channel->Fire(&signal);
    }

    // `method` takes the signal or nothing.
    template <class Signal, class Owner, class Class, class... Args>
    void Subscribe(Owner* owner, void (Class::*method)(Args...)) {
        Class* target = owner;
        auto listener = MakeListener(target, method);
        listener.object = WholeObject(owner);
        listener.call = &CallMethod<Signal, Class, Args...>;
        if constexpr (requires { owner->GetLifetime().GetToken(); }) {
            listener.ownerLife = owner->GetLifetime().GetToken();
        }
        AddListener(TypeId::Of<Signal>(), std::move(listener));
    }

    // For callables, which cannot be told apart: they end with `owner` or with this bus.
    template <class Signal, class Callable>
    requires std::invocable<Callable&, const Signal&>
    void Subscribe(const Lifetime& owner, Callable callable) {
        SignalChannel::Listener listener;
        listener.callable = std::make_shared<Callable>(std::move(callable));
        listener.call = [](const SignalChannel::Listener& self, const void* signal) {
            (*static_cast<Callable*>(self.callable.get()))(*static_cast<const Signal*>(signal));
        };
        listener.ownerLife = owner.GetToken();
        AddListener(TypeId::Of<Signal>(), std::move(listener));
    }

    // Throws std::logic_error if it is not subscribed.
    template <class Signal, class Owner, class Class, class... Args>
    void Unsubscribe(Owner* owner, void (Class::*method)(Args...)) {
        if (!TryUnsubscribe<Signal>(owner, method)) ThrowNotSubscribed(TypeId::Of<Signal>());
    }

    // False if it was not subscribed.
    template <class Signal, class Owner, class Class, class... Args>
    bool TryUnsubscribe(Owner* owner, void (Class::*method)(Args...)) {
        Class* target = owner;
        auto channel = Find(TypeId::Of<Signal>());
        return channel && channel->Remove(target, MakeListener(target, method).method);
    }

    // The object's address, whichever of its bases is given.
    template <class Object>
    static const void* WholeObject(const Object* object) {
        if constexpr (std::is_polymorphic_v<Object>) return dynamic_cast<const void*>(object);
        return object;
    }
    // Ends all that an object subscribed through this bus.
    void EndSubscriptions(const void* wholeObject);

private:
    template <class Class, class... Args>
    static SignalChannel::Listener MakeListener(Class* target, void (Class::*method)(Args...)) {
        static_assert(sizeof(method) <= sizeof(SignalChannel::Listener::method));
        SignalChannel::Listener listener;
        listener.owner = target;
        std::memcpy(listener.method, &method, sizeof(method));
        return listener;
    }

    template <class Signal, class Class, class... Args>
    static void CallMethod(const SignalChannel::Listener& listener, const void* signal) {
        void (Class::*method)(Args...);
        std::memcpy(&method, listener.method, sizeof(method));
        auto* target = static_cast<Class*>(const_cast<void*>(listener.owner));
        if constexpr (sizeof...(Args) == 0) {
            (target->*method)();
        } else {
            (target->*method)(*static_cast<const Signal*>(signal));
        }
    }

    void Declare(TypeId signal);
    // Shared, so that a handler may end the context whose signal is being fired.
    using ChannelPointer = std::shared_ptr<SignalChannel>;
    ChannelPointer Find(TypeId signal) const;
    ChannelPointer Require(TypeId signal) const;
    void AddListener(TypeId signal, SignalChannel::Listener listener);
    [[noreturn]] static void ThrowNotSubscribed(TypeId signal);

    SignalBus* _parent;
    std::unordered_map<TypeId, ChannelPointer> _declared;
    // Where listeners were placed through this bus, and by whom.
    struct Use {
        std::weak_ptr<SignalChannel> channel;
        const void* object;
    };
    std::vector<Use> _used;
};

}  // namespace Engine
