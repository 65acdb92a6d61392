#pragma once

#include <any>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace Game::Managers::SaveManager {

// Arrays in the save are shared with whoever got them from it, as records are.
template <class T>
using SharedArray = std::shared_ptr<std::vector<T>>;

// The content of a save container: a value of one of the storable types under each key. An empty value is the
// save's null.
using SaveTable = std::map<std::string, std::any, std::less<>>;

// How the class that holds the table is called in the stored form.
struct ContainerForm {
    std::string_view className;
    std::string_view memberName;
};

// Whether values of this type survive a save; BRENNVALE_STORABLE in the source file of the type says so.
bool IsStorable(const std::type_info& type);

std::string WriteTable(const SaveTable& table, const ContainerForm& form);

struct StoredTable {
    SaveTable table;
    // Keys whose values could not be read.
    std::vector<std::string> lostKeys;
};

// Throws Serialization::FormatError if the bytes hold no such container.
StoredTable ReadTable(std::string_view bytes, const ContainerForm& form);

}  // namespace Game::Managers::SaveManager
