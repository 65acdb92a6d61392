#pragma once

#include <concepts>
#include <cstddef>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/base/Lifetime.h"
#include "engine/base/TypeId.h"
#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"

namespace Engine {

class Container;

template <class T>
class BindingBuilder;

// ---- What a constructor or a `Construct` method can ask for, besides `T&` (required), `T*` (null if nothing
// is bound) and a settings record by value.

// A text that can stand as a template argument.
template <std::size_t N>
struct FixedText {
    char text[N];
    consteval FixedText(const char (&source)[N]) {
        for (std::size_t i = 0; i < N; ++i) text[i] = source[i];
    }
};

// What is bound under an id: `Named<int, "CountPack"> countPack`.
template <class T, FixedText id>
class Named final {
public:
    explicit Named(T& value) : _value(&value) {}
    T& operator*() const { return *_value; }
    T* operator->() const { return _value; }
    operator T&() const { return *_value; }

private:
    T* _value;
};

// The same for what may be missing, then it is null: `Named<Effect*, "RunEffect"> runEffect`.
template <class T, FixedText id>
class Named<T*, id> final {
public:
    explicit Named(T* value) : _value(value) {}
    T* Get() const { return _value; }
    T& operator*() const { return *_value; }
    T* operator->() const { return _value; }
    explicit operator bool() const { return _value; }

private:
    T* _value;
};

// Looked up on first use. Breaks cycles; `Find` answers null where nothing is bound.
template <class T>
class Lazy final {
public:
    explicit Lazy(Container& container) : _container(&container) {}
    T& Get() const;
    T* Find() const;
    T& operator*() const { return Get(); }
    T* operator->() const { return &Get(); }

private:
    Container* _container;
    mutable T* _value = nullptr;
};

// Everything that is bound as T in the nearest context that binds any, in binding order.
template <class T>
class All final {
public:
    explicit All(std::vector<T*> items) : _items(std::move(items)) {}
    auto begin() const { return _items.begin(); }
    auto end() const { return _items.end(); }
    std::size_t size() const { return _items.size(); }
    T& operator[](std::size_t i) const { return *_items[i]; }

private:
    std::vector<T*> _items;
};

// Makes new instances: the arguments go to the constructor's parameters of exactly their types, the container
// finds the others. The caller owns the product, and no hooks are called on it.
template <class T, class... Args>
class Factory final {
public:
    explicit Factory(Container& container) : _container(&container) {}
    std::unique_ptr<T> Create(Args... args) const;

private:
    Container* _container;
};

namespace Detail {

template <class T>
struct IsWrapper : std::false_type {};
template <class T, FixedText id>
struct IsWrapper<Named<T, id>> : std::true_type {};
template <class T>
struct IsWrapper<Lazy<T>> : std::true_type {};
template <class T>
struct IsWrapper<All<T>> : std::true_type {};
template <class T, class... Args>
struct IsWrapper<Factory<T, Args...>> : std::true_type {};

template <class T>
concept Wrapper = IsWrapper<std::remove_cv_t<T>>::value;

// An argument handed over by a factory's caller.
struct GivenArgument {
    TypeId type;
    void* value;
    bool isUsed = false;
};

// Who asks. Only the compiler knows who derives from whom, and tells it by which pointers a handler catches.
struct Consumer {
    TypeId type;
    void (*throwPointer)() = nullptr;

    template <class T>
    static Consumer Of() {
        return {TypeId::Of<T>(), [] { throw static_cast<T*>(nullptr); }};
    }
};

// Whom a binding is for: T and what derives from it.
struct ConsumerFilter {
    TypeId type;
    bool (*catches)(void (*throwPointer)()) = nullptr;

    template <class T>
    static ConsumerFilter Of() {
        return {TypeId::Of<T>(), [](void (*throwPointer)()) {
                    try {
                        throwPointer();
                    } catch (T*) {
                        return true;
                    } catch (...) {
                    }
                    return false;
                }};
    }
    bool Accepts(const Consumer& consumer) const;
};

// Who asks, and with what at hand.
struct Request {
    Container& container;
    Consumer consumer;
    std::vector<GivenArgument>* given = nullptr;

    // The next given argument of exactly this type, or null.
    void* TakeGiven(TypeId type) const;
};

}  // namespace Detail

// The bindings of one context. Contexts nest: a child sees its parents' bindings. Dependencies are found by
// type, from the parameters of a class's one constructor or of its `Construct` method.
//
// Building a context goes in steps: installers bind; `InjectAll` creates what they bound, in binding
// order; `InitializeAll` calls the hooks. From then on the context ticks with its parent; whoever made the
// root drives that one. A container owns what it creates and frees it in reverse order.
//
// Besides the bindings, every context offers itself, its `SignalBus` and its `Lifetime`.
class Container final {
public:
    explicit Container(std::string name, Container* parent = nullptr);
    Container(const Container&) = delete;
    Container& operator=(const Container&) = delete;
    ~Container();

    const std::string& Name() const { return _name; }
    Container* Parent() const { return _parent; }
    // Below another one from now on, with its bus: it ticks, ends and finds bindings there. What was injected
    // before stays.
    void SetParent(Container& parent);
    SignalBus& Signals() { return _signals; }
    const Lifetime& GetLifetime() const { return _lifetime; }

    // One instance, found as T and as whatever `As` adds. Created by `InjectAll`; if bound later, when
    // first asked for.
    template <class T>
    BindingBuilder<T> Bind();

    // The same in place of what this context has bound so far as T and whatever `As` adds. What cannot be
    // found any more is not created. Only before `InjectAll`: nobody hands back what he was given.
    template <class T>
    BindingBuilder<T> Rebind();

    // Something that lives elsewhere and longer than this context. Its hooks are not called.
    template <class T>
    BindingBuilder<T> BindInstance(T& instance);

    // A value of its own, such as a settings record.
    template <class T>
    BindingBuilder<T> BindValue(T value);

    // Throws std::logic_error naming T and who asks if nothing is bound.
    template <class T>
    T& Resolve(std::string_view id = {}) {
        return *static_cast<T*>(Require({*this, {}}, TypeId::Of<T>(), id));
    }
    // Null if nothing is bound.
    template <class T>
    T* TryResolve(std::string_view id = {}) {
        return static_cast<T*>(Find({*this, {}}, TypeId::Of<T>(), id));
    }
    template <class T>
    std::vector<T*> ResolveAll();

    // Calls a method, such as `Construct`, with what its parameters ask for.
    template <class Object, class Class, class... Args>
    void Inject(Object& object, void (Class::*method)(Args...));

    // A new instance that the caller owns.
    template <class T>
    std::unique_ptr<T> Create() {
        return Factory<T>(*this).Create();
    }

    void InjectAll();
    void InitializeAll();
    // Of this context, then of its children in the order of their creation.
    void Tick();
    void LateTick();
    // A context that belongs to an inactive object stands still, with its children.
    void SetTicking(bool isTicking) { _isTicking = isTicking; }
    // Children first, then this context. Once; the destructor does it too.
    // Each instance's subscriptions end after its own `Dispose`, so that none is called once it is freed.
    void Dispose();

    // For the templates of this header.
    void* Find(const Detail::Request& request, TypeId type, std::string_view id);
    void* Require(const Detail::Request& request, TypeId type, std::string_view id);

private:
    template <class T>
    friend class BindingBuilder;

    struct Binding {
        TypeId type;
        std::function<std::shared_ptr<void>(Container&)> create;
        std::shared_ptr<void> instance;
        bool isReplaced = false;
        bool isCreating = false;
        bool isInitialized = false;
        const void* (*asWhole)(void*) = nullptr;
        IInitializable* (*asInitializable)(void*) = nullptr;
        ITickable* (*asTickable)(void*) = nullptr;
        ILateTickable* (*asLateTickable)(void*) = nullptr;
        IDisposable* (*asDisposable)(void*) = nullptr;
    };
    // One way to find a binding.
    struct Key {
        std::size_t binding;
        void* (*cast)(void*);
        std::string id;
        Detail::ConsumerFilter consumer;
    };

    // Of an instance that the container will make itself.
    template <class T>
    static Binding Describe();
    std::size_t AddBinding(Binding binding);
    void AddKey(TypeId type, Key key);
    void RemoveKeys(TypeId type, std::string_view id);
    bool CanBeFound(std::size_t binding) const;
    void* Instance(std::size_t binding);
    void Initialize(Binding& binding);
    void Dispose(Binding& binding);
    std::string NameOf(const Binding& binding) const;
    const Key* FindKey(const Detail::Consumer& consumer, TypeId type, std::string_view id) const;
    void* FindBuiltIn(TypeId type);
    std::vector<void*> FindAll(TypeId type);
    void CollectTicks();
    void LeaveParent();
    void MoveSignals();
    template <class Visit>
    void ForEachChild(const Visit& visit);

    std::string _name;
    Container* _parent;
    SignalBus _signals;
    std::vector<std::unique_ptr<Binding>> _bindings;
    std::unordered_map<TypeId, std::vector<Key>> _keys;
    // In the order of creation, to be freed in reverse.
    std::vector<std::size_t> _created;
    std::vector<std::pair<ITickable*, const Binding*>> _tickables;
    std::vector<std::pair<ILateTickable*, const Binding*>> _lateTickables;
    // Null where a child has gone while they were being visited.
    std::vector<Container*> _children;
    int _visitingChildren = 0;
    bool _haveTicksChanged = false;
    // How many bindings have had their turn.
    std::size_t _initialized = 0;
    bool _isInitialized = false;
    bool _isTicking = true;
    bool _isDisposed = false;
    Lifetime _lifetime;
};

namespace Detail {

// Converts to whatever a parameter asks for. `Self` keeps a class's own copy constructor out of the search.
template <class Self>
struct Argument {
    const Request* request;

    template <class T>
    requires(!std::is_pointer_v<T> && !Wrapper<T> && !std::same_as<std::remove_cv_t<T>, Self>) operator T&()
        const {
        void* found = request->TakeGiven(TypeId::Of<T>());
        if (!found) found = request->container.Require(*request, TypeId::Of<T>(), {});
        return *static_cast<std::remove_cv_t<T>*>(found);
    }
    template <class T>
    operator T*() const {
        if (void* given = request->TakeGiven(TypeId::Of<T*>())) return *static_cast<T**>(given);
        return static_cast<std::remove_cv_t<T>*>(request->container.Find(*request, TypeId::Of<T>(), {}));
    }
    template <Wrapper T>
    operator T() const {
        return Make(static_cast<T*>(nullptr));
    }

private:
    template <class T, FixedText id>
    Named<T, id> Make(Named<T, id>*) const {
        return Named<T, id>(*static_cast<T*>(request->container.Require(*request, TypeId::Of<T>(), id.text)));
    }
    template <class T, FixedText id>
    Named<T*, id> Make(Named<T*, id>*) const {
        return Named<T*, id>(static_cast<T*>(request->container.Find(*request, TypeId::Of<T>(), id.text)));
    }
    template <class T>
    Lazy<T> Make(Lazy<T>*) const {
        return Lazy<T>(request->container);
    }
    template <class T>
    All<T> Make(All<T>*) const {
        return All<T>(request->container.template ResolveAll<T>());
    }
    template <class T, class... Args>
    Factory<T, Args...> Make(Factory<T, Args...>*) const {
        return Factory<T, Args...>(request->container);
    }
};

template <class T, std::size_t>
using ArgumentAt = Argument<T>;

constexpr std::size_t mostParameters = 32;

template <class T, std::size_t... I>
constexpr bool CanConstruct(std::index_sequence<I...>) {
    return requires {
        T{std::declval<ArgumentAt<T, I>>()...};
    };
}

// The number of parameters of T's constructor: the smallest that fits, so constructors have no default
// arguments.
template <class T, std::size_t count = 0>
constexpr std::size_t CountParameters() {
    static_assert(count <= mostParameters, "No constructor whose parameters a container can provide.");
    if constexpr (CanConstruct<T>(std::make_index_sequence<count>())) {
        return count;
    } else {
        return CountParameters<T, count + 1>();
    }
}

template <class T, std::size_t... I>
std::unique_ptr<T> Construct(const Request& request, std::index_sequence<I...>) {
    // Braces evaluate from left to right, so given arguments of one type keep their order.
    return std::unique_ptr<T>(new T{ArgumentAt<T, I>{&request}...});
}

template <class T>
std::unique_ptr<T> Construct(const Request& request) {
    return Construct<T>(request, std::make_index_sequence<CountParameters<T>()>());
}

// A `Construct` parameter, whose type is known exactly.
template <class Parameter>
decltype(auto) Provide(const Request& request) {
    using Value = std::remove_cvref_t<Parameter>;
    Argument<void> argument{&request};
    if constexpr (Wrapper<Value>) {
        return static_cast<Value>(argument.operator Value());
    } else if constexpr (std::is_pointer_v<Value>) {
        return static_cast<Value>(argument);
    } else {
        return static_cast<Value&>(argument.operator Value&());
    }
}

template <class T, class Hook>
constexpr auto HookCast() -> Hook* (*)(void*) {
    if constexpr (std::derived_from<T, Hook>) {
        return [](void* instance) -> Hook* { return static_cast<T*>(instance); };
    } else {
        return nullptr;
    }
}

}  // namespace Detail

// Says more about a binding: `container.Bind<PrefsSaveManager>().As<ISaveManager>()`.
template <class T>
class BindingBuilder final {
public:
    // `replaces`: goes before what was bound earlier.
    BindingBuilder(Container& container, std::size_t binding, bool replaces = false)
        : _container(container), _binding(binding), _replaces(replaces) {
        AddKey<T>();
    }
    BindingBuilder(const BindingBuilder&) = delete;
    BindingBuilder& operator=(const BindingBuilder&) = delete;
    ~BindingBuilder() noexcept(false) {
        for (auto& [type, key] : _keys) {
            if (_replaces) _container.RemoveKeys(type, key.id);
            _container.AddKey(type, std::move(key));
        }
    }

    template <class... Interfaces>
    requires(std::derived_from<T, Interfaces>&&...) BindingBuilder& As() {
        (AddKey<Interfaces>(), ...);
        return *this;
    }
    // Found as the interfaces only.
    template <class... Interfaces>
    requires(std::derived_from<T, Interfaces>&&...) BindingBuilder& OnlyAs() {
        _keys.clear();
        return As<Interfaces...>();
    }
    BindingBuilder& WithId(std::string id) {
        for (auto& [type, key] : _keys) key.id = id;
        return *this;
    }
    // Only for what `Consumer` and its children ask for; goes before a binding for everyone.
    template <class Consumer>
    BindingBuilder& WhenInjectedInto() {
        for (auto& [type, key] : _keys) key.consumer = Detail::ConsumerFilter::Of<Consumer>();
        return *this;
    }
    // `create` answers something that the container shall own.
    BindingBuilder& From(std::function<std::unique_ptr<T>(Container&)> create) {
        _container._bindings[_binding]->create = [create = std::move(create)](Container& container) {
            return std::shared_ptr<void>(create(container));
        };
        return *this;
    }
    // `find` answers something that others own, such as a component of the scene.
    BindingBuilder& FromExisting(std::function<T&(Container&)> find) {
        _container._bindings[_binding]->create = [find = std::move(find)](Container& container) {
            return std::shared_ptr<void>(std::shared_ptr<void>(), &find(container));
        };
        return *this;
    }

private:
    template <class Interface>
    void AddKey() {
        auto cast = [](void* instance) -> void* {
            return static_cast<Interface*>(static_cast<T*>(instance));
        };
        _keys.push_back({TypeId::Of<Interface>(), {_binding, cast, {}, {}}});
    }

    Container& _container;
    std::size_t _binding;
    bool _replaces;
    std::vector<std::pair<TypeId, Container::Key>> _keys;
};

template <class T>
Container::Binding Container::Describe() {
    Binding binding;
    binding.type = TypeId::Of<T>();
    // An abstract or otherwise unconstructible T has to be followed by `From`.
    if constexpr (!std::is_abstract_v<T>) {
        binding.create = [](Container& container) {
            return std::shared_ptr<void>(Detail::Construct<T>({container, Detail::Consumer::Of<T>()}));
        };
    }
    binding.asWhole = [](void* instance) { return SignalBus::WholeObject(static_cast<T*>(instance)); };
    binding.asInitializable = Detail::HookCast<T, IInitializable>();
    binding.asTickable = Detail::HookCast<T, ITickable>();
    binding.asLateTickable = Detail::HookCast<T, ILateTickable>();
    binding.asDisposable = Detail::HookCast<T, IDisposable>();
    return binding;
}

template <class T>
BindingBuilder<T> Container::Bind() {
    return BindingBuilder<T>(*this, AddBinding(Describe<T>()));
}

template <class T>
BindingBuilder<T> Container::Rebind() {
    return BindingBuilder<T>(*this, AddBinding(Describe<T>()), true);
}

template <class T>
BindingBuilder<T> Container::BindInstance(T& instance) {
    Binding binding;
    binding.type = TypeId::Of<T>();
    binding.instance = std::shared_ptr<void>(std::shared_ptr<void>(), &instance);
    return BindingBuilder<T>(*this, AddBinding(std::move(binding)));
}

template <class T>
BindingBuilder<T> Container::BindValue(T value) {
    Binding binding;
    binding.type = TypeId::Of<T>();
    binding.instance = std::make_shared<T>(std::move(value));
    return BindingBuilder<T>(*this, AddBinding(std::move(binding)));
}

template <class T>
std::vector<T*> Container::ResolveAll() {
    std::vector<T*> all;
    for (void* instance : FindAll(TypeId::Of<T>())) all.push_back(static_cast<T*>(instance));
    return all;
}

template <class Object, class Class, class... Args>
void Container::Inject(Object& object, void (Class::*method)(Args...)) {
    [[maybe_unused]] const Detail::Request request{*this, Detail::Consumer::Of<Class>()};
    (static_cast<Class&>(object).*method)(Detail::Provide<Args>(request)...);
}

template <class T>
T& Lazy<T>::Get() const {
    if (!_value) _value = &_container->Resolve<T>();
    return *_value;
}

template <class T>
T* Lazy<T>::Find() const {
    if (!_value) _value = _container->TryResolve<T>();
    return _value;
}

template <class T, class... Args>
std::unique_ptr<T> Factory<T, Args...>::Create(Args... args) const {
    std::vector<Detail::GivenArgument> given{
        {TypeId::Of<Args>(), const_cast<void*>(static_cast<const void*>(&args))}...};
    return Detail::Construct<T>({*_container, Detail::Consumer::Of<T>(), &given});
}

}  // namespace Engine
