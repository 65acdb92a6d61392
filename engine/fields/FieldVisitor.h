#pragma once

#include <concepts>
#include <cstdint>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/TypeId.h"
#include "engine/fields/ContentName.h"
#include "engine/fields/EnumNames.h"

namespace Engine {

class FieldVisitor;
class Object;
template <class T>
class Asset;
template <class T>
class Link;

// A record that designers edit: it lists its fields once, and loading, validation, overrides and inspection
// all use that list.
//
//   struct Jump {
//       float height = 1;
//       void Fields(FieldVisitor& visit) { visit("height", height); }
//   };
template <class T>
concept FieldRecord = requires(T& record, FieldVisitor& visit) {
    record.Fields(visit);
};

// Walks the fields of a record. A reader writes them from JSON, a writer does the reverse. Fields that a
// reader does not find keep their defaults.
class FieldVisitor {
public:
    virtual ~FieldVisitor() = default;

    template <class T>
    FieldVisitor& operator()(std::string_view name, T& value) {
        if (BeginField(name)) {
            Visit(value);
            EndField();
        }
        return *this;
    }

    // For rules that a type alone cannot state, after the fields are visited: `visit.Check(speed > 0,
    // "speed", "has to be above 0")`.
    void Check(bool holds, std::string_view field, std::string_view message) {
        if (!holds) Fail(field, message);
    }

protected:
    virtual bool BeginField(std::string_view name) = 0;
    virtual void EndField() = 0;
    virtual void Fail(std::string_view field, std::string_view message) = 0;

    virtual void Value(bool& value) = 0;
    virtual void Value(std::int64_t& value, std::int64_t least, std::int64_t most) = 0;
    virtual void Value(double& value) = 0;
    virtual void Value(std::string& value) = 0;
    // `count` numbers in a row: vectors.
    virtual void Numbers(float* values, int count) = 0;
    // Also as "#RRGGBB" or "#RRGGBBAA".
    virtual void Value(Color& value) = 0;
    // `names` in the order of `values`; the visitor reads or sets `index`.
    virtual void Choice(const std::vector<std::string_view>& names, int& index) = 0;

    // Whether a value that may be left out is there: a reader has found it, others go by what is.
    virtual bool HasOptional(bool isSet) { return isSet; }

    // Lists: the visitor answers how many elements there are to be.
    virtual std::size_t BeginList(std::size_t current) = 0;
    virtual void BeginElement(std::size_t index) = 0;
    virtual void EndElement() = 0;
    virtual void EndList() = 0;
    // Tables by text: a reader answers the keys it has.
    virtual std::vector<std::string> BeginTable(std::vector<std::string> current) = 0;
    virtual void EndTable() = 0;
    virtual void BeginRecord() = 0;
    virtual void EndRecord() = 0;

    virtual void AssetValue(std::type_index type, std::string& path, std::shared_ptr<const void>& asset) = 0;
    // The name of a text or a sound.
    virtual void NameValue(NameKind, std::string& name) { Value(name); }
    // A reader calls `accept` with the link and the object once all objects exist; it answers whether that
    // fits.
    using AcceptObject = bool (*)(void* link, Object& object);
    virtual void LinkValue(std::string& path, TypeId type, void* link, AcceptObject accept) = 0;

private:
    void Visit(bool& value) { Value(value); }
    void Visit(std::string& value) { Value(value); }
    void Visit(Color& value) { Value(value); }
    void Visit(Vec2& value) { Numbers(&value.x, 2); }
    void Visit(Vec3& value) { Numbers(&value.x, 3); }
    void Visit(Vec4& value) { Numbers(&value.x, 4); }

    template <std::integral T>
    void Visit(T& value) {
        auto wide = static_cast<std::int64_t>(value);
        Value(wide, static_cast<std::int64_t>(std::numeric_limits<T>::min()),
              std::numeric_limits<T>::max() > std::uint64_t{INT64_MAX}
                  ? INT64_MAX
                  : static_cast<std::int64_t>(std::numeric_limits<T>::max()));
        value = static_cast<T>(wide);
    }

    template <std::floating_point T>
    void Visit(T& value) {
        double wide = value;
        Value(wide);
        value = static_cast<T>(wide);
    }

    template <class E>
    requires std::is_enum_v<E>
    void Visit(E& value) {
        std::vector<std::string_view> names;
        int index = -1;
        for (auto& entry : EnumNames<E>()) {
            if (entry.value == value) index = static_cast<int>(names.size());
            names.push_back(entry.name);
        }
        Choice(names, index);
        if (index >= 0) value = EnumNames<E>()[static_cast<std::size_t>(index)].value;
    }

    template <class T>
    void Visit(std::optional<T>& value) {
        if (!HasOptional(value.has_value())) return;
        if (!value) value.emplace();
        Visit(*value);
    }

    template <class T>
    void Visit(std::vector<T>& list) {
        list.resize(BeginList(list.size()));
        for (std::size_t i = 0; i < list.size(); ++i) {
            BeginElement(i);
            Visit(list[i]);
            EndElement();
        }
        EndList();
    }

    template <class T>
    void Visit(std::map<std::string, T, std::less<>>& table) {
        std::vector<std::string> keys;
        for (auto& entry : table) keys.push_back(entry.first);
        for (auto& key : BeginTable(std::move(keys))) (*this)(key, table[key]);
        EndTable();
    }

    template <FieldRecord T>
    void Visit(T& record) {
        BeginRecord();
        record.Fields(*this);
        EndRecord();
    }

    template <NameKind kind>
    void Visit(ContentName<kind>& name) {
        NameValue(kind, name._name);
    }

    template <class T>
    void Visit(Asset<T>& asset) {
        AssetValue(typeid(T), asset._path, asset._value);
    }

    template <class T>
    void Visit(Link<T>& link) {
        LinkValue(link._path, TypeId::Of<T>(), &link,
                  [](void* self, Object& object) { return static_cast<Link<T>*>(self)->Accept(object); });
    }
};

}  // namespace Engine
