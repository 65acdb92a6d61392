/*
 * Gives C++ types their stored form, chosen at compile time through `Codec`. Writing goes bottom
 * up: a codec adds the objects a value is made of to the `GraphBuilder`, gets references back and
 * puts these into the object that holds them. Reading goes top down through a `GraphView`, which
 * charges for lookups and answers a wrong type with a FormatError. Types without a codec of their
 * own here go to `registeredForm`, whose functions have to be set before the first use.
 */
#pragma once

#include <algorithm>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <typeinfo>
#include <utility>

#include "game/shared/serialization/ObjectGraph.h"

// Maps C++ values to objects of a graph and back. The forms of records and enumerations stand in their own
// source files (StoredForm.h); here is what they are made of.
namespace Game::Serialization {

// Objects are appended and their positions handed out as references, so an object is added after
// what it refers to. `Finish` moves the graph out and ends the builder's use.
class GraphBuilder final {
public:
    Reference Add(Object object) {
        _graph.objects.push_back(std::move(object));
        return {static_cast<std::uint32_t>(_graph.objects.size() - 1)};
    }

    ObjectGraph Finish(Reference root) {
        _graph.root = root;
        return std::move(_graph);
    }

private:
    ObjectGraph _graph;
};

// Looks objects up. References let a small message stand for a huge record, so the work is limited.
class GraphView final {
public:
    explicit GraphView(const ObjectGraph& graph) : _graph(graph) {}

    // Null for a value that is no reference, at no cost. The index is not checked here: in a graph
    // from `ReadGraph` it leads to an object.
    const Object* Find(const Value& value) {
        auto reference = std::get_if<Reference>(&value);
        if (!reference) return nullptr;
        const auto& object = _graph.objects[reference->index];
        // Charged at each lookup and not once per object, since a shared object is read again for
        // each reference. An array of 1000 elements costs 1001, so it can be looked up 3996 times
        // before the budget of 4,000,000 ends the read.
        Spend(CostOf(object));
        return &object;
    }

    // Null is refused as well, so codecs that allow it test for it first.
    template <class T>
    const T& Get(const Value& value) {
        auto object = Find(value);
        if (!object || !std::holds_alternative<T>(*object)) throw FormatError("a value of another type");
        return std::get<T>(*object);
    }

private:
    // Estimates the work of copying: a text of 1600 bytes costs 1 + 100, a record or an array one
    // for each of its values. The 1 makes empty objects cost something too.
    static std::size_t CostOf(const Object& object) {
        if (auto text = std::get_if<std::string>(&object)) return 1 + text->size() / 16;
        if (auto bytes = std::get_if<Bytes>(&object)) return 1 + bytes->size() / 16;
        if (auto record = std::get_if<ClassObject>(&object)) return 1 + record->members.size();
        if (auto array = std::get_if<ArrayObject>(&object)) return 1 + array->elements.size();
        return 1;
    }

    void Spend(std::size_t cost) {
        if (cost > _budget) throw FormatError("too large");
        _budget -= cost;
    }

    const ObjectGraph& _graph;
    std::size_t _budget = 4'000'000;
};

// How a record or an enumeration is stored. Set by the macros of StoredForm.h, before the game starts.
template <class T>
struct RegisteredForm {
    Type (*declared)() = nullptr;
    bool (*matches)(GraphView& graph, const Value& value) = nullptr;
    Value (*write)(GraphBuilder& graph, const T& value) = nullptr;
    T (*read)(GraphView& graph, const Value& value) = nullptr;
};
template <class T>
inline RegisteredForm<T> registeredForm;

// `Declared`: the type of a member that holds a T. `Matches`: whether a value that may be anything is a T.
template <class T>
struct Codec {
    // The form has to be registered before this is called; the pointer is not checked.
    static Type Declared() { return registeredForm<T>.declared(); }
    static bool Matches(GraphView& graph, const Value& value) {
        return registeredForm<T>.matches(graph, value);
    }
    static Value Write(GraphBuilder& graph, const T& value) { return registeredForm<T>.write(graph, value); }
    static T Read(GraphView& graph, const Value& value) { return registeredForm<T>.read(graph, value); }
};
// `Codec` stores a std::vector as a plain array; a member kept as the platform's list has to name
// this codec itself.
template <class T>
struct ListCodec;

template <class T, TypeKind kind, PrimitiveType primitive>
struct PrimitiveCodec {
    static Type Declared() { return {kind, primitive}; }
    static bool Matches(GraphView&, const Value& value) { return std::holds_alternative<T>(value); }
    static Value Write(GraphBuilder&, const T& value) { return value; }
    static T Read(GraphView&, const Value& value) {
        // No conversion: an Int32 where a float is wanted is an error.
        if (auto number = std::get_if<T>(&value)) return *number;
        throw FormatError("a number of another type");
    }
};

template <>
struct Codec<bool> : PrimitiveCodec<bool, TypeKind::Primitive, PrimitiveType::Boolean> {};
template <>
struct Codec<std::int32_t> : PrimitiveCodec<std::int32_t, TypeKind::Primitive, PrimitiveType::Int32> {};
template <>
struct Codec<float> : PrimitiveCodec<float, TypeKind::Primitive, PrimitiveType::Single> {};
template <>
struct Codec<double> : PrimitiveCodec<double, TypeKind::Primitive, PrimitiveType::Double> {};
template <>
struct Codec<TimeSpan> : PrimitiveCodec<TimeSpan, TypeKind::Primitive, PrimitiveType::TimeSpan> {};
template <>
struct Codec<DateTime> : PrimitiveCodec<DateTime, TypeKind::Primitive, PrimitiveType::DateTime> {};

// The game knows no missing texts and arrays: null reads as empty.
template <class T>
struct ObjectCodec {
    // Puts in a copy as a new object, even if an equal one is there. Empty goes out as an empty
    // object and not as null.
    static Value Write(GraphBuilder& graph, const T& value) { return graph.Add(value); }
    static T Read(GraphView& graph, const Value& value) {
        return std::holds_alternative<std::monostate>(value) ? T() : graph.Get<T>(value);
    }
    static bool Matches(GraphView& graph, const Value& value) {
        auto object = graph.Find(value);
        return object && std::holds_alternative<T>(*object);
    }
};

template <>
struct Codec<std::string> : ObjectCodec<std::string> {
    static Type Declared() { return {TypeKind::String}; }
};

// Takes precedence over the codec of std::vector<T> below, so bytes stay one block, as the reader
// and the writer have them.
template <>
struct Codec<Bytes> : ObjectCodec<Bytes> {
    static Type Declared() { return {TypeKind::PrimitiveArray, PrimitiveType::Byte}; }
};

// Goes by name, so the order of the stored members does not matter; null if there is none. The
// values must be as many as the layout's members, since a position found in one is used in the
// other.
inline const Value* FindMember(const ClassObject& object, std::string_view name) {
    const auto& members = object.layout->members;
    auto found = std::find_if(members.begin(), members.end(), [&](const auto& m) { return m.name == name; });
    return found == members.end() ? nullptr
                                  : &object.members[static_cast<std::size_t>(found - members.begin())];
}

inline bool IsClass(const Object* object, std::string_view name) {
    auto record = object ? std::get_if<ClassObject>(object) : nullptr;
    return record && record->layout->name == name;
}

namespace Detail {

constexpr std::string_view gameLibrary = ", Brennvale, Version=1.0.0.0, Culture=neutral, PublicKeyToken=null";
constexpr std::string_view systemLibrary =
    ", mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";

// The name of a type as an argument of a generic type.
template <class T>
std::string ArgumentName() {
    auto type = Codec<T>::Declared();
    if (type.kind == TypeKind::Primitive) type.name = "System.Int32";
    // The game's classes are named with its own library, other types with the platform's: for an
    // Int32 the result begins "[System.Int32, mscorlib".
    auto library = type.kind == TypeKind::Class ? gameLibrary : systemLibrary;
    return "[" + type.name + std::string(library) + "]";
}

}  // namespace Detail

// The platform's pair.
template <class A, class B>
struct Codec<std::pair<A, B>> {
    static std::string Name() {
        return "System.Tuple`2[" + Detail::ArgumentName<A>() + "," + Detail::ArgumentName<B>() + "]";
    }
    static Type Declared() { return {TypeKind::SystemClass, {}, Name()}; }

    static Value Write(GraphBuilder& graph, const std::pair<A, B>& value) {
        // Made at the first write, when the forms of `A` and `B` are registered, and shared from
        // then on: the writer knows a class by the address of its layout, and a new layout per
        // pair would repeat the class each time.
        static const auto layout = std::make_shared<const ClassLayout>(
            ClassLayout{Name(),
                        true,
                        false,
                        true,
                        {{"m_Item1", Codec<A>::Declared()}, {"m_Item2", Codec<B>::Declared()}}});
        auto first = Codec<A>::Write(graph, value.first);
        auto second = Codec<B>::Write(graph, value.second);
        return graph.Add(ClassObject{layout, {first, second}});
    }

    static std::pair<A, B> Read(GraphView& graph, const Value& value) {
        // Null has no reading as a pair and throws here. Members are taken by position and not by
        // name, hence the check of their number.
        const auto& object = graph.Get<ClassObject>(value);
        if (object.members.size() != 2) throw FormatError("a bad pair");
        return {Codec<A>::Read(graph, object.members[0]), Codec<B>::Read(graph, object.members[1])};
    }
};

template <class T>
struct ArrayCodec {
    // What a member holding the array declares. Texts and primitives have array kinds of their
    // own, while a class keeps its kind and its name gets brackets: "A" becomes "A[]".
    static Type Declared() {
        auto element = Codec<T>::Declared();
        if (element.kind == TypeKind::String) return {TypeKind::StringArray};
        if (element.kind == TypeKind::Primitive) return {TypeKind::PrimitiveArray, element.primitive};
        return {element.kind, {}, element.name + "[]"};
    }

    // Goes by the declared element type and not by the elements: an array of another kind or class
    // name does not match, whatever it holds.
    static bool Matches(GraphView& graph, const Value& value) {
        auto object = graph.Find(value);
        auto array = object ? std::get_if<ArrayObject>(object) : nullptr;
        auto wanted = Codec<T>::Declared();
        return array && array->elementType.kind == wanted.kind && array->elementType.name == wanted.name;
    }

    static Value Write(GraphBuilder& graph, const std::vector<T>& values) {
        ArrayObject array{Codec<T>::Declared(), {}};
        for (const auto& value : values) array.elements.push_back(Codec<T>::Write(graph, value));
        return graph.Add(std::move(array));
    }

    static std::vector<T> Read(GraphView& graph, const Value& value) {
        if (std::holds_alternative<std::monostate>(value)) return {};
        const auto& elements = graph.Get<ArrayObject>(value).elements;
        return ReadElements(graph, elements, elements.size());
    }

    // May return fewer than `count`: of a record, a null and a record, two remain. Texts keep
    // their places, with null read as empty. `count` must not exceed the number of elements.
    static std::vector<T> ReadElements(GraphView& graph, const std::vector<Value>& elements,
                                       std::size_t count) {
        std::vector<T> values;
        values.reserve(count);
        for (std::size_t i = 0; i < count; ++i) {
            // The game's arrays hold no missing records; a null among them is left out.
            bool isNull = std::holds_alternative<std::monostate>(elements[i]);
            if (isNull && !std::is_same_v<T, std::string>) continue;
            values.push_back(Codec<T>::Read(graph, elements[i]));
        }
        return values;
    }
};

template <class T>
struct Codec<std::vector<T>> : ArrayCodec<T> {};

// The platform's growing list. Its array may be longer than what the list holds.
template <class T>
struct ListCodec {
    static std::string Name() {
        return "System.Collections.Generic.List`1[" + Detail::ArgumentName<T>() + "]";
    }

    static Type Declared() { return {TypeKind::SystemClass, {}, Name()}; }

    // Names are compared up to the first comma: a list of Int32 has to start with
    // "System.Collections.Generic.List`1[[System.Int32".
    static bool Matches(GraphView& graph, const Value& value) {
        // Names of libraries differ from build to build.
        static const auto start = Name().substr(0, Name().find(','));
        auto object = graph.Find(value);
        auto record = object ? std::get_if<ClassObject>(object) : nullptr;
        return record && record->layout->name.starts_with(start);
    }

    static Value Write(GraphBuilder& graph, const std::vector<T>& values) {
        static const auto layout =
            std::make_shared<const ClassLayout>(ClassLayout{Name(),
                                                            true,
                                                            false,
                                                            true,
                                                            {{"_items", ArrayCodec<T>::Declared()},
                                                             {"_size", Codec<std::int32_t>::Declared()},
                                                             {"_version", Codec<std::int32_t>::Declared()}}});
        auto size = static_cast<std::int32_t>(values.size());
        return graph.Add(ClassObject{layout, {ArrayCodec<T>::Write(graph, values), size, std::int32_t{0}}});
    }

    static std::vector<T> Read(GraphView& graph, const Value& value) {
        if (std::holds_alternative<std::monostate>(value)) return {};
        const auto& object = graph.Get<ClassObject>(value);
        auto items = FindMember(object, "_items");
        auto size = FindMember(object, "_size");
        if (!items || !size) throw FormatError("a bad list");
        // An empty list may share one array with all others.
        auto count = static_cast<std::size_t>(Codec<std::int32_t>::Read(graph, *size));
        const auto& elements = graph.Get<ArrayObject>(*items).elements;
        // A negative size turns into a huge count in the cast and fails here too. A size of 3 with
        // an array of 4 passes, and the fourth element is left unread.
        if (count > elements.size()) throw FormatError("a bad list");
        return ArrayCodec<T>::ReadElements(graph, elements, count);
    }
};

// A record that may be missing and is shared with whoever got it from the save.
template <class T>
requires(!std::is_abstract_v<T>) struct Codec<std::shared_ptr<T>> {
    static Type Declared() { return Codec<T>::Declared(); }
    static bool Matches(GraphView& graph, const Value& value) { return Codec<T>::Matches(graph, value); }

    static Value Write(GraphBuilder& graph, const std::shared_ptr<T>& record) {
        return record ? Codec<T>::Write(graph, *record) : Value();
    }

    static std::shared_ptr<T> Read(GraphView& graph, const Value& value) {
        if (std::holds_alternative<std::monostate>(value)) return nullptr;
        // A new record at each read: two references to one stored object give two separate
        // records.
        return std::make_shared<T>(Codec<T>::Read(graph, value));
    }
};

}  // namespace Game::Serialization
