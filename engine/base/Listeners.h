#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/base/Lifetime.h"

namespace Engine {

// Callbacks that go with their owners, called in the order in which they were added. Adding and removing is
// allowed while they are being called: an added one waits for the next time, a removed one is not called any
// more. One that throws ends the round.
template <class... Arguments>
class Listeners final {
public:
    using Callback = std::function<void(Arguments...)>;

    int Add(Lifetime::Token owner, Callback callback) {
        _items.push_back(std::make_shared<Item>(Item{++_lastId, std::move(owner), std::move(callback)}));
        return _lastId;
    }

    void Remove(int id) {
        for (const auto& item : _items) {
            if (item->id == id) item->id = removed;
        }
        Tidy();
    }

    void RemoveAll() {
        for (const auto& item : _items) item->id = removed;
        Tidy();
    }

    void Raise(Arguments... arguments) {
        const Round round(*this);
        for (std::size_t i = 0, count = _items.size(); i < count; ++i) {
            const std::shared_ptr<Item> item = _items[i];
            if (item->IsHeard()) item->callback(arguments...);
        }
    }

private:
    static constexpr int removed = 0;

    struct Item {
        int id;
        Lifetime::Token owner;
        Callback callback;
        bool IsHeard() const { return id != removed && owner.IsAlive(); }
    };

    struct Round {
        explicit Round(Listeners& listeners) : listeners(listeners) { ++listeners._raising; }
        Round(const Round&) = delete;
        Round& operator=(const Round&) = delete;
        ~Round() {
            --listeners._raising;
            listeners.Tidy();
        }
        Listeners& listeners;
    };

    void Tidy() {
        if (_raising == 0) std::erase_if(_items, [](const auto& item) { return !item->IsHeard(); });
    }

    std::vector<std::shared_ptr<Item>> _items;
    int _lastId = removed;
    int _raising = 0;
};

}  // namespace Engine
