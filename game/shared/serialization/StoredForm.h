#pragma once

#include <tuple>
#include <typeinfo>

#include "game/shared/serialization/RecordCodec.h"
#include "game/shared/serialization/StorableType.h"

// The form in which records and enumerations are stored. Each stands in the type's own source file, and names
// the type and its members once, for reading and for writing:
//
//     namespace Game::Serialization {
//     BRENNVALE_STORED_ENUM(EDoor, "Game.EDoor");
//     BRENNVALE_STORED(Hut, "Game.Hut", Member{"Level", &Hut::Level}, List{"Doors", &Hut::Doors});
//     BRENNVALE_STORABLE(std::shared_ptr<Hut>);   // can stand under a key of the save
//     }
//
// The names are those of stored saves and never change, whatever the types are called here. Members are found
// by name; one that is missing keeps its default. Heavy templates: for source files only.
namespace Game::Serialization {

template <class T>
struct Schema;

template <class Record, class Field>
struct Member {
    using FieldCodec = Codec<Field>;
    std::string_view name;
    Field Record::*field;
};

template <class Record, class Field>
Member(std::string_view, Field Record::*) -> Member<Record, Field>;

// A growing list, where the plain `Member` of a vector is an array.
template <class Record, class Field>
struct List {
    using FieldCodec = ListCodec<typename Field::value_type>;
    std::string_view name;
    Field Record::*field;
};

template <class Record, class Field>
List(std::string_view, Field Record::*) -> List<Record, Field>;

template <class T>
struct Form;

template <class E>
requires std::is_enum_v<E>
struct Form<E> {
    static Type Declared() { return {TypeKind::Class, {}, std::string(Schema<E>::name)}; }

    static bool Matches(GraphView& graph, const Value& value) {
        return IsClass(graph.Find(value), Schema<E>::name);
    }

    static Value Write(GraphBuilder& graph, const E& value) {
        static const auto layout = std::make_shared<const ClassLayout>(ClassLayout{
            std::string(Schema<E>::name), false, true, true, {{"value__", Codec<std::int32_t>::Declared()}}});
        return graph.Add(ClassObject{layout, {static_cast<std::int32_t>(value)}});
    }

    static E Read(GraphView& graph, const Value& value) {
        const auto& object = graph.Get<ClassObject>(value);
        if (object.members.size() != 1) throw FormatError("a bad enumeration value");
        return static_cast<E>(Codec<std::int32_t>::Read(graph, object.members[0]));
    }
};

template <class T>
requires std::is_class_v<T>
struct Form<T> {
    static Type Declared() { return {TypeKind::Class, {}, std::string(Schema<T>::name)}; }

    static bool Matches(GraphView& graph, const Value& value) {
        return IsClass(graph.Find(value), Schema<T>::name);
    }

    static Value Write(GraphBuilder& graph, const T& record) {
        static const auto layout = std::make_shared<const ClassLayout>(MakeLayout());
        ClassObject object{layout, {}};
        ForEachMember([&](const auto& member) {
            object.members.push_back(
                std::decay_t<decltype(member)>::FieldCodec::Write(graph, record.*member.field));
        });
        return graph.Add(std::move(object));
    }

    static T Read(GraphView& graph, const Value& value) {
        const auto& object = graph.Get<ClassObject>(value);
        if (object.layout->name != Schema<T>::name)
            throw FormatError("another record: " + object.layout->name);
        T record;
        ForEachMember([&](const auto& member) {
            auto stored = FindMember(object, member.name);
            if (stored)
                record.*member.field = std::decay_t<decltype(member)>::FieldCodec::Read(graph, *stored);
        });
        return record;
    }

private:
    static void ForEachMember(auto visit) {
        std::apply([&](const auto&... member) { (visit(member), ...); }, Schema<T>::members);
    }

    static ClassLayout MakeLayout() {
        ClassLayout layout{std::string(Schema<T>::name), false, Schema<T>::isValue, true, {}};
        ForEachMember([&](const auto& member) {
            layout.members.push_back(
                {std::string(member.name), std::decay_t<decltype(member)>::FieldCodec::Declared()});
        });
        return layout;
    }
};

template <class T>
bool RegisterForm() {
    registeredForm<T> = {&Form<T>::Declared, &Form<T>::Matches, &Form<T>::Write, &Form<T>::Read};
    return true;
}
template <class T>
inline const bool isFormRegistered = false;

// The record behind an interface tells its own type.
template <class I>
requires std::is_abstract_v<I>
struct Codec<std::shared_ptr<I>> {
    static Type Declared() { return {TypeKind::Class, {}, std::string(Schema<I>::name)}; }

    static Value Write(GraphBuilder& graph, const std::shared_ptr<I>& record) {
        if (!record) return {};
        Value value;
        const I& target = *record;
        ForEachKind([&]<class T>(const T*) {
            if (typeid(target) == typeid(T)) value = Codec<T>::Write(graph, static_cast<const T&>(target));
        });
        if (std::holds_alternative<std::monostate>(value))
            throw std::logic_error("The record has no schema.");
        return value;
    }

    static std::shared_ptr<I> Read(GraphView& graph, const Value& value) {
        if (std::holds_alternative<std::monostate>(value)) return nullptr;
        std::shared_ptr<I> record;
        ForEachKind([&]<class T>(const T*) {
            if (Codec<T>::Matches(graph, value)) record = std::make_shared<T>(Codec<T>::Read(graph, value));
        });
        if (!record) throw FormatError("an unknown record");
        return record;
    }

private:
    static void ForEachKind(auto visit) {
        [&]<class... T>(const std::tuple<T...>*) {
            (visit(static_cast<const T*>(nullptr)), ...);
        }(static_cast<const typename Schema<I>::Kinds*>(nullptr));
    }
};

#define BRENNVALE_STORED_ENUM(Enum, storedName)              \
    template <>                                              \
    struct Schema<Enum> {                                    \
        static constexpr std::string_view name = storedName; \
    };                                                       \
    template <>                                              \
    const bool isFormRegistered<Enum> = RegisterForm<Enum>()

#define BRENNVALE_STORED_AS(Record, storedName, isInPlace, ...) \
    template <>                                                 \
    struct Schema<Record> {                                     \
        static constexpr std::string_view name = storedName;    \
        static constexpr bool isValue = isInPlace;              \
        static constexpr std::tuple members{__VA_ARGS__};       \
    };                                                          \
    template <>                                                 \
    const bool isFormRegistered<Record> = RegisterForm<Record>()

// The platform handles the first kind of records by reference, the second in place.
#define BRENNVALE_STORED(Record, storedName, ...) BRENNVALE_STORED_AS(Record, storedName, false, __VA_ARGS__)
#define BRENNVALE_STORED_VALUE(Record, storedName, ...) \
    BRENNVALE_STORED_AS(Record, storedName, true, __VA_ARGS__)

// A pointer to an interface; the record behind it tells its own type, one of those that follow.
#define BRENNVALE_STORED_INTERFACE(Interface, storedName, ...) \
    template <>                                                \
    struct Schema<Interface> {                                 \
        using Kinds = std::tuple<__VA_ARGS__>;                 \
        static constexpr std::string_view name = storedName;   \
    }

}  // namespace Game::Serialization
