/*
 * Converts a save table to bytes and back in the form of a .NET object graph: a container class
 * whose one member is a `System.Collections.Hashtable`. Writing splits the table into two parallel
 * arrays, keys and values, and wraps them in the hashtable and then in the container, which
 * becomes the root. Reading goes down the same path and pairs the arrays by position. The
 * registered storable types do the conversion of the single values, and a value none of them knows
 * costs only its own key.
 */
#include "game/persistence/save/SaveTable.h"

#include "game/shared/serialization/GraphReader.h"
#include "game/shared/serialization/GraphWriter.h"
#include "game/shared/serialization/StorableType.h"

namespace Game::Managers::SaveManager {
namespace {

using namespace Serialization;

Value WriteValue(GraphBuilder& graph, const std::any& stored) {
    const auto* type = StorableType::Find(stored.type());
    // A type that is not registered does not throw here but is written as a default `Value`;
    // `IsStorable` tells beforehand.
    return type ? type->write(graph, stored) : Value();
}

std::any ReadValue(GraphView& graph, const Value& value) {
    if (std::holds_alternative<std::monostate>(value)) return {};
    for (const auto& type : StorableType::All()) {
        // The first matching type wins, so no two registered types should match the same stored
        // value.
        if (type.matches(graph, value)) return type.read(graph, value);
    }
    throw FormatError("an unknown type");
}

// The platform's hashtable wants a prime number of places with room to spare.
int HashSizeFor(std::size_t count) {
    auto isPrime = [](int number) {
        for (int divisor = 3; divisor * divisor <= number; divisor += 2) {
            if (number % divisor == 0) return false;
        }
        return true;
    };
    // Starts odd and stays odd, so testing odd divisors is enough. Five entries give 13, which is
    // prime; six give 15, which is 3 times 5, and so 17.
    int size = static_cast<int>(count) * 2 + 3;
    while (!isPrime(size)) size += 2;
    return size;
}

std::shared_ptr<const ClassLayout> MakeHashtableLayout() {
    // `WriteTable` fills these members by position, so a change of their order or number must be
    // made there too.
    ClassLayout layout{"System.Collections.Hashtable", true, false, true, {}};
    layout.members = {
        {"LoadFactor", {TypeKind::Primitive, PrimitiveType::Single}},
        {"Version", {TypeKind::Primitive, PrimitiveType::Int32}},
        {"Comparer", {TypeKind::SystemClass, {}, "System.Collections.IComparer"}},
        {"HashCodeProvider", {TypeKind::SystemClass, {}, "System.Collections.IHashCodeProvider"}},
        {"HashSize", {TypeKind::Primitive, PrimitiveType::Int32}},
        {"Keys", {TypeKind::ObjectArray}},
        {"Values", {TypeKind::ObjectArray}}};
    return std::make_shared<const ClassLayout>(std::move(layout));
}

const Value& RequireMember(const ClassObject& object, std::string_view name) {
    auto member = FindMember(object, name);
    if (!member) throw FormatError("no member " + std::string(name));
    return *member;
}

}  // namespace

bool IsStorable(const std::type_info& type) {
    return StorableType::Find(type) != nullptr;
}

std::string WriteTable(const SaveTable& table, const ContainerForm& form) {
    static const auto hashtableLayout = MakeHashtableLayout();
    GraphBuilder graph;
    ArrayObject keys;
    ArrayObject values;
    for (const auto& [key, value] : table) {
        // Both arrays grow together, which keeps each value at the index of its key.
        keys.elements.push_back(graph.Add(key));
        values.elements.push_back(WriteValue(graph, value));
    }
    auto hashSize = HashSizeFor(table.size());
    auto keysReference = graph.Add(std::move(keys));
    auto valuesReference = graph.Add(std::move(values));
    auto hashtable = graph.Add(ClassObject{
        hashtableLayout, {0.72f, std::int32_t{0}, {}, {}, hashSize, keysReference, valuesReference}});

    ClassLayout layout{std::string(form.className), false, false, true, {}};
    layout.members = {{std::string(form.memberName), {TypeKind::SystemClass, {}, hashtableLayout->name}}};
    auto root = graph.Add(ClassObject{std::make_shared<const ClassLayout>(std::move(layout)), {hashtable}});
    return WriteGraph(graph.Finish(root));
}

StoredTable ReadTable(std::string_view bytes, const ContainerForm& form) {
    auto stored = ReadGraph(bytes);
    GraphView graph(stored);
    const auto& container = graph.Get<ClassObject>(stored.root);
    // A container written under another class name is refused as a whole, even if its table could
    // be read.
    if (container.layout->name != form.className) throw FormatError("no save container");
    const auto& hashtable = graph.Get<ClassObject>(RequireMember(container, form.memberName));
    const auto& keys = graph.Get<ArrayObject>(RequireMember(hashtable, "Keys")).elements;
    const auto& values = graph.Get<ArrayObject>(RequireMember(hashtable, "Values")).elements;
    if (keys.size() != values.size()) throw FormatError("keys without values");

    StoredTable result;
    for (std::size_t i = 0; i < keys.size(); ++i) {
        // Outside the `try` on purpose of scope: a failure on a key ends the whole read, while one
        // on a value is caught below.
        const auto& key = graph.Get<std::string>(keys[i]);
        try {
            // The right side is evaluated first, so a value that throws leaves no entry in the
            // table and its key appears only in `lostKeys`.
            result.table[key] = ReadValue(graph, values[i]);
        } catch (const FormatError&) {
            result.lostKeys.push_back(key);
        }
    }
    return result;
}

}  // namespace Game::Managers::SaveManager
