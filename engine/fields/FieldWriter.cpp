/*
 * Builds a JSON tree from the bottom up on a stack: opening a field or element pushes an empty
 * value, writing fills the top one, and closing moves it into the one below. Names wait on a stack
 * of their own. Each Begin call needs its matching End, or later values land in the wrong parent.
 */
#include "engine/fields/FieldWriter.h"

namespace Engine {

bool FieldWriter::BeginField(std::string_view name) {
    _names.emplace_back(name);
    _levels.emplace_back();
    return true;
}

void FieldWriter::EndField() {
    auto value = std::move(_levels.back());
    _levels.pop_back();
    // After the pop the back is the enclosing object, so the value had to be moved out first.
    _levels.back()[_names.back()] = std::move(value);
    _names.pop_back();
}

void FieldWriter::Choice(const std::vector<std::string_view>& names, int& index) {
    // A negative index leaves the fresh level as it is, so the field is written as null.
    if (index >= 0) _levels.back() = names[static_cast<std::size_t>(index)];
}

std::size_t FieldWriter::BeginList(std::size_t current) {
    _levels.back() = Json::array();
    return current;
}

void FieldWriter::BeginElement(std::size_t) {
    _levels.emplace_back();
}

void FieldWriter::EndElement() {
    auto value = std::move(_levels.back());
    _levels.pop_back();
    _levels.back().push_back(std::move(value));
}

std::vector<std::string> FieldWriter::BeginTable(std::vector<std::string> current) {
    _levels.back() = Json::object();
    return current;
}

void FieldWriter::AssetValue(std::type_index, std::string& path, std::shared_ptr<const void>&) {
    _levels.back() = path;
}

}  // namespace Engine
