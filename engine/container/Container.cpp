/*
 * Turns type keys into instances. A lookup tries the built-ins, then walks from this context up
 * through its parents, and the context that holds the matching key creates the instance on demand
 * and keeps it. Bindings are known by their index, which sets the order in which InjectAll,
 * InitializeAll and the ticks go through them. Ticks do nothing until InitializeAll is done.
 * Dispose calls the hooks while the instances still exist; the destructor then lets go of them.
 */
#include "engine/container/Container.h"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "engine/base/Guard.h"

namespace Engine {

// Each argument is handed out once, so two given ints reach two int parameters in the order in
// which they were passed.
void* Detail::Request::TakeGiven(TypeId type) const {
    if (!given) return nullptr;
    for (auto& argument : *given) {
        if (argument.isUsed || argument.type != type) continue;
        argument.isUsed = true;
        return argument.value;
    }
    return nullptr;
}

bool Detail::ConsumerFilter::Accepts(const Consumer& consumer) const {
    if (consumer.type == type) return true;
    if (!catches || !consumer.throwPointer) return false;
    // Throwing takes its time, and each pair is asked again and again.
    static std::map<std::pair<void (*)(), bool (*)(void (*)())>, bool> known;
    auto [answer, isNew] = known.try_emplace({consumer.throwPointer, catches});
    if (isNew) answer->second = catches(consumer.throwPointer);
    return answer->second;
}

Container::Container(std::string name, Container* parent)
    : _name(std::move(name)), _parent(parent), _signals(parent ? &parent->_signals : nullptr) {
    if (_parent) _parent->_children.push_back(this);
}

Container::~Container() {
    Dispose();
    _lifetime.End();
    // What a constructor asked for was finished, and so recorded, before the instance itself.
    // Going backwards frees the user before what it uses.
    for (auto binding = _created.rbegin(); binding != _created.rend(); ++binding) {
        _bindings[*binding]->instance.reset();
    }
    LeaveParent();
}

void Container::LeaveParent() {
    if (!_parent) return;
    // The slot is emptied, not erased, because ForEachChild may be walking the list by index at
    // this moment.
    std::replace(_parent->_children.begin(), _parent->_children.end(), this,
                 static_cast<Container*>(nullptr));
}

void Container::SetParent(Container& parent) {
    if (_parent == &parent) return;
    LeaveParent();
    _parent = &parent;
    _parent->_children.push_back(this);
    MoveSignals();
}

void Container::MoveSignals() {
    _signals.SetParent(&_parent->_signals);
    ForEachChild([](Container& child) { child.MoveSignals(); });
}

std::size_t Container::AddBinding(Binding binding) {
    // Each binding has its own allocation, so the reference that Instance holds stays valid when a
    // creation adds bindings and the vector grows.
    _bindings.push_back(std::make_unique<Binding>(std::move(binding)));
    return _bindings.size() - 1;
}

void Container::AddKey(TypeId type, Key key) {
    _keys[type].push_back(std::move(key));
}

void Container::RemoveKeys(TypeId type, std::string_view id) {
    auto& keys = _keys[type];
    // Goes by the id alone: keys for a particular consumer are removed along with those for
    // everyone.
    const auto removed =
        std::stable_partition(keys.begin(), keys.end(), [id](auto& key) { return key.id != id; });
    std::vector<std::size_t> bindings;
    std::transform(removed, keys.end(), std::back_inserter(bindings), [](auto& key) { return key.binding; });
    keys.erase(removed, keys.end());
    for (auto binding : bindings) {
        // A binding found as both A and B stays in use when only its key for A is replaced;
        // InjectAll passes it over once its last key is gone.
        if (!CanBeFound(binding)) _bindings[binding]->isReplaced = true;
    }
}

bool Container::CanBeFound(std::size_t binding) const {
    return std::ranges::any_of(_keys, [binding](auto& entry) {
        return std::ranges::find(entry.second, binding, &Key::binding) != entry.second.end();
    });
}

void* Container::Instance(std::size_t index) {
    auto& binding = *_bindings[index];
    if (binding.instance) return binding.instance.get();
    if (binding.isCreating) {
        throw std::logic_error("Context " + _name + ": " + std::string(binding.type.Name()) +
                               " needs itself to be created; one of the circle has to take a Lazy.");
    }
    if (!binding.create) {
        throw std::logic_error("Context " + _name + ": " + std::string(binding.type.Name()) +
                               " is bound without a source.");
    }
    // Clears the flag also when `create` throws, so that a later request tries again instead of
    // reporting a circle.
    struct Creating {
        bool& flag;
        explicit Creating(bool& f) : flag(f) { flag = true; }
        ~Creating() { flag = false; }
    } creating(binding.isCreating);
    binding.instance = binding.create(*this);
    // Recorded only after `create` returns, which puts the dependencies created on the way ahead
    // of this one.
    _created.push_back(index);
    _haveTicksChanged = true;
    // With _initialized at 3, binding 1 created now has missed its turn and is initialized here,
    // while binding 5 waits for InitializeAll to reach it.
    if (_isInitialized || index < _initialized) Initialize(binding);
    return binding.instance.get();
}

std::string Container::NameOf(const Binding& binding) const {
    return "Context " + _name + ", " + std::string(binding.type.Name());
}

void Container::Initialize(Binding& binding) {
    if (binding.isInitialized || !binding.instance) return;
    // Set before the call, so an `Initialize` that leads back to this binding does not run it
    // twice.
    binding.isInitialized = true;
    if (binding.asInitializable) binding.asInitializable(binding.instance.get())->Initialize();
}

// An exact consumer wins at once, then the first filter that accepts it as a derived class, then
// the key for everyone. A second key for everyone throws even if a base filter has already
// matched, unless an exact one came earlier in the list.
const Container::Key* Container::FindKey(const Detail::Consumer& consumer, TypeId type,
                                         std::string_view id) const {
    auto found = _keys.find(type);
    if (found == _keys.end()) return nullptr;
    const Key* forEveryone = nullptr;
    const Key* forItsBase = nullptr;
    for (auto& key : found->second) {
        if (key.id != id) continue;
        if (!key.consumer.type.IsNone()) {
            if (key.consumer.type == consumer.type) return &key;
            if (!forItsBase && key.consumer.Accepts(consumer)) forItsBase = &key;
            continue;
        }
        if (forEveryone) {
            throw std::logic_error("Context " + _name + ": " + std::string(type.Name()) +
                                   " is bound more than once, asked for by " +
                                   std::string(consumer.type.Name()) + ".");
        }
        forEveryone = &key;
    }
    return forItsBase ? forItsBase : forEveryone;
}

void* Container::FindBuiltIn(TypeId type) {
    if (type == TypeId::Of<Container>()) return this;
    if (type == TypeId::Of<SignalBus>()) return &_signals;
    if (type == TypeId::Of<Lifetime>()) return &_lifetime;
    return nullptr;
}

void* Container::Find(const Detail::Request& request, TypeId type, std::string_view id) {
    // Built-ins come before any binding, and the id is not looked at for them.
    if (void* builtIn = FindBuiltIn(type)) return builtIn;
    for (auto* context = this; context; context = context->_parent) {
        if (auto* key = context->FindKey(request.consumer, type, id)) {
            // The instance is made by the context that holds the key, so its own dependencies are
            // looked up from there and not from the child that asked. The cast then moves the
            // pointer to the requested base.
            return key->cast(context->Instance(key->binding));
        }
    }
    return nullptr;
}

void* Container::Require(const Detail::Request& request, TypeId type, std::string_view id) {
    if (void* found = Find(request, type, id)) return found;
    std::string message = "Context " + _name + ": nothing is bound as " + std::string(type.Name());
    if (!id.empty()) message.append(" with the id ").append(id);
    if (!request.consumer.type.IsNone())
        message += ", which " + std::string(request.consumer.type.Name()) + " needs";
    throw std::logic_error(message + ".");
}

// Ids and consumer filters play no part here: each key of the type counts, and parents are not
// added to what a nearer context has.
std::vector<void*> Container::FindAll(TypeId type) {
    for (auto* context = this; context; context = context->_parent) {
        auto found = context->_keys.find(type);
        if (found == context->_keys.end()) continue;
        // Creating one may add bindings.
        auto keys = found->second;
        std::vector<void*> all;
        for (auto& key : keys) all.push_back(key.cast(context->Instance(key.binding)));
        return all;
    }
    return {};
}

void Container::InjectAll() {
    // The size is read anew each time, since creating an instance may add bindings, and those are
    // created as well.
    for (std::size_t i = 0; i < _bindings.size(); ++i) {
        if (!_bindings[i]->isReplaced) Instance(i);
    }
}

void Container::InitializeAll() {
    // What one `Initialize` creates is initialized at once if its turn is over, else in its turn.
    while (_initialized < _bindings.size()) Initialize(*_bindings[_initialized++]);
    _isInitialized = true;
}

void Container::CollectTicks() {
    if (!_haveTicksChanged) return;
    // An instance created during a tick sets the flag again and joins at the next Tick or
    // LateTick, so the lists do not change while they are walked.
    _haveTicksChanged = false;
    _tickables.clear();
    _lateTickables.clear();
    for (auto& binding : _bindings) {
        if (!binding->instance) continue;
        void* instance = binding->instance.get();
        if (binding->asTickable) _tickables.push_back({binding->asTickable(instance), binding.get()});
        if (binding->asLateTickable)
            _lateTickables.push_back({binding->asLateTickable(instance), binding.get()});
    }
}

template <class Visit>
void Container::ForEachChild(const Visit& visit) {
    ++_visitingChildren;
    // Children added during the visit wait for the next one. The list may grow meanwhile, hence
    // the index instead of iterators.
    for (std::size_t i = 0, count = _children.size(); i < count; ++i) {
        if (_children[i]) visit(*_children[i]);
    }
    // Visits can nest, and only the outermost may close the gaps; doing so earlier would shift the
    // indexes of those still running.
    if (--_visitingChildren == 0) std::erase(_children, nullptr);
}

void Container::Tick() {
    // Returning here also skips the children, which is how they stand still with their parent.
    if (!_isInitialized || !_isTicking || _isDisposed) return;
    CollectTicks();
    for (auto& [tickable, binding] : _tickables)
        RunGuarded([&hook = *tickable] { hook.Tick(); }, [this, &owner = *binding] { return NameOf(owner); });
    ForEachChild([](Container& child) { child.Tick(); });
}

void Container::LateTick() {
    if (!_isInitialized || !_isTicking || _isDisposed) return;
    CollectTicks();
    for (auto& [tickable, binding] : _lateTickables)
        RunGuarded([&hook = *tickable] { hook.LateTick(); },
                   [this, &owner = *binding] { return NameOf(owner); });
    ForEachChild([](Container& child) { child.LateTick(); });
}

void Container::Dispose() {
    if (_isDisposed) return;
    // Set first, so a hook that calls Dispose again finds nothing to do.
    _isDisposed = true;
    for (std::size_t i = _children.size(); i-- > 0;) {
        if (i < _children.size() && _children[i]) _children[i]->Dispose();
    }
    // Backwards by binding, not by creation as in the destructor: the hooks mirror the order of
    // InitializeAll.
    for (std::size_t i = _bindings.size(); i-- > 0;) Dispose(*_bindings[i]);
}

void Container::Dispose(Binding& binding) {
    // What was never initialized has nothing to take back.
    if (binding.isInitialized && binding.asDisposable) {
        // The others still have to write what they keep.
        RunGuarded([&] { binding.asDisposable(binding.instance.get())->Dispose(); },
                   [&] { return NameOf(binding); });
    }
    // What others own may go on listening.
    const bool isOwned = binding.instance.use_count() > 0;
    // BindInstance and FromExisting store a pointer that shares an empty owner. Its use count is 0
    // although it points to an object, and so such objects keep their subscriptions.
    if (isOwned && binding.asWhole) _signals.EndSubscriptions(binding.asWhole(binding.instance.get()));
}

}  // namespace Engine
