/*
 * Delivers signals to the listeners of the nearest bus that declares them. Find walks up the
 * parents to that bus's channel, and listeners are stored there, not in the bus they came through;
 * `_used` records where they went, so that a bus can take its own back. During a fire a channel
 * only blanks listeners, and Sweep erases them once the outermost fire is over.
 */
#include "engine/signals/SignalBus.h"

#include <algorithm>
#include <stdexcept>
#include <string>

#include "engine/base/Guard.h"

namespace Engine {

bool SignalChannel::Remove(const void* owner, const unsigned char* method) {
    auto match = std::find_if(_listeners.rbegin(), _listeners.rend(), [&](const Listener& l) {
        // All bytes of the array are compared, which works because those beyond the method
        // pointer's size stay zero.
        return l.call && l.owner == owner && std::memcmp(l.method, method, sizeof(l.method)) == 0;
    });
    if (match == _listeners.rend()) return false;
    match->call = nullptr;
    _hasRemoved = true;
    Sweep();
    return true;
}

std::vector<SignalChannel::Listener> SignalChannel::RemoveAll(const void* bus, const void* object) {
    std::vector<Listener> removed;
    for (auto& listener : _listeners) {
        if (listener.bus != bus || listener.object != object || !listener.call) continue;
        // Copied while `call` is still set, so that SetParent can add it to another channel as it
        // is.
        removed.push_back(listener);
        listener.call = nullptr;
        _hasRemoved = true;
    }
    Sweep();
    return removed;
}

void SignalChannel::Fire(const void* signal) {
    struct Depth {
        SignalChannel& channel;
        explicit Depth(SignalChannel& c) : channel(c) { ++channel._firing; }
        ~Depth() {
            --channel._firing;
            channel.Sweep();
        }
    } depth(*this);

    // The count is fixed at the start: with three listeners, a fourth added by the first is not
    // called in this fire.
    for (std::size_t i = 0, count = _listeners.size(); i < count; ++i) {
        auto& listener = _listeners[i];
        if (!listener.call) continue;
        if (listener.ownerLife.IsAlive()) {
            // It may subscribe others, which moves the listeners.
            RunGuarded([&] { listener.call(listener, signal); },
                       [&] { return "A listener of " + std::string(_signal.Name()); });
        } else {
            // An owner whose lifetime has ended is noticed here, at the next fire.
            listener.call = nullptr;
            _hasRemoved = true;
        }
    }
}

void SignalChannel::Sweep() {
    if (_firing > 0 || !_hasRemoved) return;
    _hasRemoved = false;
    std::erase_if(_listeners, [](const Listener& l) { return !l.call; });
}

SignalBus::~SignalBus() {
    for (auto& used : _used) {
        // The channel may belong to a parent bus that is gone already, and its listeners with it.
        if (auto channel = used.channel.lock()) channel->RemoveAll(this, used.object);
    }
}

void SignalBus::EndSubscriptions(const void* wholeObject) {
    std::erase_if(_used, [&](const Use& used) {
        if (used.object != wholeObject) return false;
        if (auto channel = used.channel.lock()) channel->RemoveAll(this, wholeObject);
        return true;
    });
}

void SignalBus::SetParent(SignalBus* parent) {
    _parent = parent;
    for (auto& used : std::exchange(_used, {})) {
        auto before = used.channel.lock();
        if (!before) continue;
        auto now = Find(before->Signal());
        // An unchanged channel keeps its listeners and their order; moved ones go to the end of
        // the new channel, or are dropped if there is none.
        if (now != before) {
            for (auto& listener : before->RemoveAll(this, used.object)) {
                if (now) now->Add(std::move(listener));
            }
        }
        if (now) _used.push_back({now, used.object});
    }
}

void SignalBus::Declare(TypeId signal) {
    auto [entry, isNew] = _declared.try_emplace(signal);
    // This concerns one bus only: a parent may declare the same signal, and Find then stops at the
    // nearer one.
    if (!isNew) throw std::logic_error("Signal " + std::string(signal.Name()) + " is declared twice.");
    entry->second = std::make_shared<SignalChannel>(signal);
}

SignalBus::ChannelPointer SignalBus::Find(TypeId signal) const {
    for (auto* bus = this; bus; bus = bus->_parent) {
        if (auto found = bus->_declared.find(signal); found != bus->_declared.end()) return found->second;
    }
    return nullptr;
}

SignalBus::ChannelPointer SignalBus::Require(TypeId signal) const {
    auto channel = Find(signal);
    if (!channel) throw std::logic_error("Signal " + std::string(signal.Name()) + " is not declared.");
    return channel;
}

void SignalBus::AddListener(TypeId signal, SignalChannel::Listener listener) {
    auto channel = Require(signal);
    listener.bus = this;
    const void* object = listener.object;
    channel->Add(std::move(listener));
    auto isSame = [&](const Use& used) { return used.object == object && used.channel.lock() == channel; };
    // One entry for each pair of channel and object is enough, as RemoveAll takes all of an
    // object's listeners at once.
    if (std::none_of(_used.begin(), _used.end(), isSame)) _used.push_back({channel, object});
}

void SignalBus::ThrowNotSubscribed(TypeId signal) {
    throw std::logic_error("Signal " + std::string(signal.Name()) + " is not subscribed.");
}

}  // namespace Engine
