#pragma once

#include <algorithm>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/Identifier.h"

// What the storages of energy and of lives have in common: a bank of entries with an `Id`, the oldest first.
// The arrays are those of the save, which others may hold: each change makes a new one.
namespace Game::Managers::StorageBank {

inline constexpr std::size_t MAX_SIZE = 10;

template <class Entry>
using Entries = std::shared_ptr<std::vector<Entry>>;

// A full bank drops its oldest entry.
template <class Entry>
Entries<Entry> Push(const Entries<Entry>& bank, Entry entry) {
    if (entry.Id.empty()) entry.Id = Engine::NewGuid();
    const bool isFull = bank->size() >= MAX_SIZE;
    auto changed = std::make_shared<std::vector<Entry>>(bank->begin() + (isFull ? 1 : 0), bank->end());
    changed->push_back(std::move(entry));
    return changed;
}

template <class Entry>
std::optional<Entry> Find(const Entries<Entry>& bank, const std::string& id) {
    auto found = std::ranges::find(*bank, id, &Entry::Id);
    if (id.empty() || found == bank->end()) return std::nullopt;
    return *found;
}

template <class Entry>
Entries<Entry> Without(const Entries<Entry>& bank, const std::string& id) {
    auto changed = std::make_shared<std::vector<Entry>>(*bank);
    std::erase_if(*changed, [&](const Entry& entry) { return entry.Id == id; });
    return changed;
}

}  // namespace Game::Managers::StorageBank
