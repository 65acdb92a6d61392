/*
 * Turns an object graph into the bytes that `ReadGraph` takes back. `Write` puts the header and
 * the library, queues the root and then writes queued objects until none is left; writing one
 * object queues those it refers to, so the queue grows on the way. Texts and value classes are put
 * right where they are first mentioned, while other objects are mentioned by id and follow later.
 * `_isWritten` marks an object as soon as it is queued or begun, which keeps it from being written
 * twice and lets cycles end.
 */
#include "game/shared/serialization/GraphWriter.h"

#include <bit>
#include <cstring>
#include <queue>
#include <string_view>
#include <unordered_map>

#include "game/shared/serialization/RecordType.h"

namespace Game::Serialization {
namespace {

// The code library that the game's own types name.
constexpr std::string_view libraryName = "Brennvale, Version=1.0.0.0, Culture=neutral, PublicKeyToken=null";

// Good for one `Write`, which moves the bytes out. The graph is held by reference and must not
// change meanwhile, as layouts are known by their address.
class GraphWriter final {
public:
    // Ids are positions plus 1, and the library takes the first free one: 3 objects have 1 to 3,
    // and the library has 4.
    explicit GraphWriter(const ObjectGraph& graph)
        : _graph(graph), _isWritten(graph.objects.size()), _libraryId(Id({0}) + Int(graph.objects.size())) {}

    std::string Write() {
        Put(RecordType::SerializedStreamHeader);
        Put(Id(_graph.root));
        Put(Int(-1));
        Put(Int(1));
        Put(Int(0));
        Put(RecordType::BinaryLibrary);
        Put(_libraryId);
        Put(libraryName);
        // Objects that others refer to follow one after another.
        Refer(_graph.root);
        // A queue instead of recursion keeps long chains of objects shallow, both on the stack
        // here and in the nesting that `GraphReader` allows.
        while (!_waiting.empty()) {
            auto next = _waiting.front();
            _waiting.pop();
            PutObject(next);
        }
        Put(RecordType::MessageEnd);
        return std::move(_bytes);
    }

private:
    template <class T>
    static std::int32_t Int(T number) {
        return static_cast<std::int32_t>(number);
    }

    static std::int32_t Id(Reference reference) { return Int(reference.index) + 1; }

    // The exact type of the argument decides how many bytes are put, hence the casts at the calls:
    // a length as std::size_t would not fit the format's four bytes.
    template <class T>
    requires std::is_arithmetic_v<T> || std::is_enum_v<T>
    void Put(T number) {
        static_assert(std::endian::native == std::endian::little);
        auto start = _bytes.size();
        _bytes.resize(start + sizeof(T));
        std::memcpy(_bytes.data() + start, &number, sizeof(T));
    }

    // The length goes first, seven bits to a byte from the lowest, with the high bit set while
    // more follow: 300 gives 0xAC and then 0x02.
    void Put(std::string_view text) {
        auto length = text.size();
        for (; length >= 0x80; length >>= 7) Put(static_cast<std::uint8_t>(length | 0x80));
        Put(static_cast<std::uint8_t>(length));
        _bytes += text;
    }

    void PutTypeDetail(const Type& type) {
        if (type.kind == TypeKind::Primitive || type.kind == TypeKind::PrimitiveArray) Put(type.primitive);
        if (type.kind == TypeKind::SystemClass || type.kind == TypeKind::Class) Put(type.name);
        if (type.kind == TypeKind::Class) Put(_libraryId);
    }

    // Returns whether the object still has to be written.
    bool Refer(Reference reference) {
        if (_isWritten[reference.index]) return false;
        _isWritten[reference.index] = true;
        _waiting.push(reference);
        return true;
    }

    // The bare number, as members of a primitive type have it.
    void PutPrimitive(const Value& value) {
        std::visit(
            [this](const auto& number) {
                using T = std::decay_t<decltype(number)>;
                if constexpr (std::is_arithmetic_v<T>) {
                    Put(number);
                } else if constexpr (std::is_same_v<T, TimeSpan>) {
                    Put(number.count());
                } else if constexpr (std::is_same_v<T, DateTime>) {
                    constexpr std::int64_t utc = std::int64_t{1} << 62;
                    // The two highest bits now say that the time is UTC; `ReadDateTime` strips
                    // them again.
                    Put((number - minDateTime).count() | utc);
                } else {
                    // Null, references and foreign numbers end here, so a member declared
                    // primitive has to hold one of the types above.
                    throw std::logic_error("The value is no primitive.");
                }
            },
            value);
    }

    static PrimitiveType TypeOf(const Value& value) {
        // In the order of the variant's alternatives.
        constexpr PrimitiveType types[] = {{},
                                           PrimitiveType::Boolean,
                                           PrimitiveType::Byte,
                                           PrimitiveType::Int32,
                                           PrimitiveType::Single,
                                           PrimitiveType::Double,
                                           PrimitiveType::TimeSpan,
                                           PrimitiveType::DateTime,
                                           {},
                                           {}};
        static_assert(std::size(types) == std::variant_size_v<Value>);
        return types[value.index()];
    }

    // For a place whose declared type does not tell what it holds, so the value carries its own
    // mark: null, a reference, or a number preceded by its type.
    void PutValue(const Value& value) {
        if (std::holds_alternative<std::monostate>(value)) {
            Put(RecordType::ObjectNull);
        } else if (auto reference = std::get_if<Reference>(&value)) {
            PutReference(*reference);
        } else {
            Put(RecordType::MemberPrimitiveTyped);
            Put(TypeOf(value));
            PutPrimitive(value);
        }
    }

    void PutReference(Reference reference) {
        const auto& object = _graph.objects[reference.index];
        auto text = std::get_if<std::string>(&object);
        auto record = std::get_if<ClassObject>(&object);
        bool isInPlace = text || (record && record->layout->isValue);
        if (isInPlace && !_isWritten[reference.index]) {
            // Marked before it is written, so that a path from the object back to itself becomes a
            // reference and not an endless descent.
            _isWritten[reference.index] = true;
            PutObject(reference);
            return;
        }
        Refer(reference);
        Put(RecordType::MemberReference);
        Put(Id(reference));
    }

    void PutObject(Reference reference) {
        auto id = Id(reference);
        const auto& object = _graph.objects[reference.index];
        if (auto text = std::get_if<std::string>(&object)) {
            Put(RecordType::BinaryObjectString);
            Put(id);
            Put(*text);
        } else if (auto bytes = std::get_if<Bytes>(&object)) {
            Put(RecordType::ArraySinglePrimitive);
            Put(id);
            Put(Int(bytes->size()));
            Put(PrimitiveType::Byte);
            _bytes.insert(_bytes.end(), bytes->begin(), bytes->end());
        } else if (auto record = std::get_if<ClassObject>(&object)) {
            PutClass(id, *record);
        } else {
            // An empty place in the graph has no form to write and throws std::bad_variant_access
            // here.
            PutArray(id, std::get<ArrayObject>(object));
        }
    }

    void PutClass(std::int32_t id, const ClassObject& object) {
        const auto& layout = *object.layout;
        // The layout is written with the first object of the class only.
        auto [first, isFirst] = _layouts.try_emplace(&layout, id);
        // The layout is noted before the members are written, so a member of the same class can
        // already borrow it. If objects 2 and 5 share a layout, the later one is put as
        // `ClassWithId`, 5, 2. Equal layouts at two addresses are both written in full.
        if (!isFirst) {
            Put(RecordType::ClassWithId);
            Put(id);
            Put(first->second);
        } else {
            Put(layout.isSystem ? RecordType::SystemClassWithMembersAndTypes
                                : RecordType::ClassWithMembersAndTypes);
            Put(id);
            Put(layout.name);
            Put(Int(layout.members.size()));
            for (const auto& member : layout.members) Put(member.name);
            for (const auto& member : layout.members) Put(member.type.kind);
            for (const auto& member : layout.members) PutTypeDetail(member.type);
            if (!layout.isSystem) Put(_libraryId);
        }
        for (std::size_t i = 0; i < layout.members.size(); ++i) {
            // Must agree with the kinds put above, as the reader decides by them whether a record
            // byte comes first. A layout that was read untyped has kind `Object` throughout, so
            // its numbers go out with their type.
            if (layout.members[i].type.kind == TypeKind::Primitive) {
                PutPrimitive(object.members[i]);
            } else {
                PutValue(object.members[i]);
            }
        }
    }

    void PutArray(std::int32_t id, const ArrayObject& array) {
        const auto& type = array.elementType;
        auto length = Int(array.elements.size());
        if (type.kind == TypeKind::Primitive) {
            Put(RecordType::ArraySinglePrimitive);
            Put(id);
            Put(length);
            Put(type.primitive);
            for (const auto& element : array.elements) PutPrimitive(element);
            return;
        }
        if (type.kind == TypeKind::Object || type.kind == TypeKind::String) {
            Put(type.kind == TypeKind::Object ? RecordType::ArraySingleObject
                                              : RecordType::ArraySingleString);
            Put(id);
            Put(length);
        } else {
            Put(RecordType::BinaryArray);
            Put(id);
            Put(std::uint8_t{0});  // a plain array
            Put(Int(1));           // of one dimension
            Put(length);
            Put(type.kind);
            PutTypeDetail(type);
        }
        // Nulls are put one by one and not as runs; the reader takes both.
        for (const auto& element : array.elements) PutValue(element);
    }

    const ObjectGraph& _graph;
    std::string _bytes;
    std::vector<bool> _isWritten;
    std::queue<Reference> _waiting;
    std::unordered_map<const ClassLayout*, std::int32_t> _layouts;
    std::int32_t _libraryId;
};

}  // namespace

std::string WriteGraph(const ObjectGraph& graph) {
    return GraphWriter(graph).Write();
}

}  // namespace Game::Serialization
