#include "engine/fields/ContentName.h"

namespace Engine {

namespace {

using Entry = std::pair<NameKind, std::vector<std::string> (*)()>;

// A function's own, so that it is there before the first registration, whichever file that comes from.
std::vector<Entry>& Entries() {
    static std::vector<Entry> entries;
    return entries;
}

}  // namespace

NamesInCode::List NamesInCode::All() {
    List all;
    for (auto& [kind, names] : Entries()) {
        for (auto& name : names()) all.emplace_back(kind, name);
    }
    return all;
}

bool NamesInCode::Add(NameKind kind, std::vector<std::string> (*names)()) {
    Entries().emplace_back(kind, names);
    return true;
}

}  // namespace Engine
