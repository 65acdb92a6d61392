#pragma once

#include <any>
#include <memory>
#include <typeindex>
#include <vector>

#include "game/shared/serialization/RecordCodec.h"

namespace Game::Serialization {

// A type whose values can stand under a key of the save. Registered with the macro below, in the source file
// of the record.
struct StorableType {
    std::type_index type;
    bool (*matches)(GraphView& graph, const Value& value);
    Value (*write)(GraphBuilder& graph, const std::any& value);
    std::any (*read)(GraphView& graph, const Value& value);

    static const std::vector<StorableType>& All();
    // Null for a type that the save cannot keep.
    static const StorableType* Find(std::type_index type);
    static bool Register(const StorableType& type);
};

// A value is stored as its type says, except that pointers to arrays stand for the arrays.
template <class T>
struct StorableCodec : Codec<T> {};

template <class T, class Base>
struct SharedCodec {
    static bool Matches(GraphView& graph, const Value& value) { return Base::Matches(graph, value); }
    static Value Write(GraphBuilder& graph, const std::shared_ptr<std::vector<T>>& array) {
        return Base::Write(graph, *array);
    }
    static std::shared_ptr<std::vector<T>> Read(GraphView& graph, const Value& value) {
        return std::make_shared<std::vector<T>>(Base::Read(graph, value));
    }
};

template <class T>
struct StorableCodec<std::shared_ptr<std::vector<T>>> : SharedCodec<T, ArrayCodec<T>> {};
template <>
struct StorableCodec<std::shared_ptr<std::vector<int>>> : SharedCodec<int, ListCodec<int>> {};

template <class T>
bool RegisterStorable() {
    using Stored = StorableCodec<T>;
    return StorableType::Register(
        {typeid(T), &Stored::Matches,
         [](GraphBuilder& graph, const std::any& value) {
             return Stored::Write(graph, *std::any_cast<T>(&value));
         },
         [](GraphView& graph, const Value& value) { return std::any(Stored::Read(graph, value)); }});
}
template <class T>
inline const bool isStorable = false;

#define BRENNVALE_STORABLE(Type) \
    template <>                  \
    const bool isStorable<Type> = RegisterStorable<Type>()

}  // namespace Game::Serialization
