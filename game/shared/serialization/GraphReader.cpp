/*
 * Turns the bytes of one message into an object graph in a single pass from front to back.
 * `ReadGraph` checks the size and hands the bytes to a `GraphReader`, which cuts pieces off the
 * front and goes by the byte that opens a record. An id becomes a position in the graph when it is
 * first mentioned, so a reference may come before its object. Layouts are kept by id, because a
 * later object of a class may name an earlier one instead of repeating the members. A broken rule
 * ends the read with a FormatError.
 */
#include "game/shared/serialization/GraphReader.h"

#include <bit>
#include <cstring>
#include <unordered_map>

#include "game/shared/serialization/RecordType.h"

namespace Game::Serialization {
namespace {

constexpr std::size_t largestMessage = 32 * 1024 * 1024;
// Runs of nulls take a few bytes for any number of values, so the values are counted as well.
constexpr std::size_t mostValues = 250'000;
// Records are read by recursion, so this bounds the stack: a record inside 63 others is read, one
// inside 64 is refused.
constexpr int deepestNesting = 64;
// The end of the year 9999, counted from the year 1.
constexpr std::int64_t lastTick = 3'155'378'975'999'999'999;

// Good for one `Read`: the bytes are used up and the graph is moved out. The message must outlive
// the reader, which holds a view of it.
class GraphReader final {
public:
    explicit GraphReader(std::string_view message) : _rest(message) {}

    // The header names the root before an object has come, so some later record has to fill that
    // place. The values of top-level records are dropped, as what counts is the objects they
    // define.
    ObjectGraph Read() {
        if (Record() != RecordType::SerializedStreamHeader) Fail("no header");
        _graph.root = Refer(Int32());
        Int32();  // the header's id
        if (Int32() != 1 || Int32() != 0) Fail("unknown version");

        for (auto type = Record(); type != RecordType::MessageEnd; type = Record()) ReadRecord(type);

        // Has to wait for the end, as a reference may precede its object. `GraphView` relies on it
        // when it follows an index unchecked.
        for (const auto& object : _graph.objects) {
            if (std::holds_alternative<std::monostate>(object)) Fail("reference to a missing object");
        }
        return std::move(_graph);
    }

private:
    [[noreturn]] static void Fail(const char* what) { throw FormatError(what); }

    // Reading and skipping both pass through here, so this one comparison keeps the reader inside
    // the message.
    std::string_view Take(std::size_t count) {
        if (count > _rest.size()) Fail("unexpected end");
        auto taken = _rest.substr(0, count);
        _rest.remove_prefix(count);
        return taken;
    }

    std::uint8_t Byte() { return static_cast<std::uint8_t>(Take(1)[0]); }

    // Copied through memcpy because a number may start at an address unfit for its type. The
    // format stores the low byte first, and the assertion demands the same of the machine.
    template <class T>
    T Number() {
        static_assert(std::endian::native == std::endian::little);
        T number;
        std::memcpy(&number, Take(sizeof(T)).data(), sizeof(T));
        return number;
    }

    std::int32_t Int32() { return Number<std::int32_t>(); }

    // Refuses a negative number before the cast, which would turn -1 into the largest std::size_t.
    std::size_t Count() {
        auto count = Int32();
        if (count < 0) Fail("negative count");
        return static_cast<std::size_t>(count);
    }

    RecordType Record() { return static_cast<RecordType>(Byte()); }

    // The length comes seven bits to a byte, lowest first, with the high bit set while more
    // follow: 0xAC 0x02 is 44 + (2 << 7) = 300. Five bytes are the limit.
    std::string Text() {
        std::uint64_t length = 0;
        for (int shift = 0;; shift += 7) {
            if (shift > 28) Fail("bad length of a text");
            auto part = Byte();
            length |= std::uint64_t{part & 0x7Fu} << shift;
            if (!(part & 0x80)) break;
        }
        return std::string(Take(length));
    }

    // Objects may be referenced before they come.
    Reference Refer(std::int32_t id) {
        // A new id gets the next free place, whatever its number: if 7 and then 3 are the first
        // ids mentioned, they become 0 and 1.
        auto [entry, isNew] = _indices.try_emplace(id, static_cast<std::uint32_t>(_graph.objects.size()));
        if (isNew) {
            CountValues(1);
            _graph.objects.emplace_back();
        }
        return {entry->second};
    }

    // Fills the place that `Refer` gave the id. A filled place means a repeated id, and
    // overwriting it would change what earlier references lead to.
    Reference Define(std::int32_t id, Object object) {
        auto reference = Refer(id);
        auto& place = _graph.objects[reference.index];
        if (!std::holds_alternative<std::monostate>(place)) Fail("two objects with one id");
        place = std::move(object);
        return reference;
    }

    // Called before the values are stored, so a huge count fails ahead of its memory. The
    // subtraction cannot wrap, because `_values` stays within the limit: with 249,990 counted, 10
    // more pass and 11 fail.
    void CountValues(std::size_t count) {
        if (count > mostValues - _values) Fail("too many values");
        _values += count;
    }

    Value ReadPrimitive(PrimitiveType type) {
        switch (type) {
            case PrimitiveType::Boolean:
                return Byte() != 0;
            case PrimitiveType::Byte:
                return Byte();
            case PrimitiveType::Int32:
                return Int32();
            case PrimitiveType::Single:
                return Number<float>();
            case PrimitiveType::Double:
                return Number<double>();
            case PrimitiveType::TimeSpan:
                return ReadTimeSpan();
            case PrimitiveType::DateTime:
                return ReadDateTime();
            // Types from here on are stepped over by their stored size, so that the rest of the
            // message stays in line; their numbers are lost.
            case PrimitiveType::SByte:
                Take(1);
                return ForeignPrimitive();
            case PrimitiveType::Int16:
            case PrimitiveType::UInt16:
                Take(2);
                return ForeignPrimitive();
            case PrimitiveType::UInt32:
                Take(4);
                return ForeignPrimitive();
            case PrimitiveType::Int64:
            case PrimitiveType::UInt64:
                Take(8);
                return ForeignPrimitive();
            case PrimitiveType::Decimal:
                Text();
                return ForeignPrimitive();
            case PrimitiveType::Char:
                SkipCharacter();
                return ForeignPrimitive();
        }
        Fail("unknown primitive type");
    }

    DateTime ReadDateTime() {
        // The two highest bits tell whether the time is local; the game stores UTC only.
        auto ticks = static_cast<std::int64_t>(Number<std::uint64_t>() & ~(std::uint64_t{3} << 62));
        if (ticks > lastTick) Fail("bad time");
        return minDateTime + TimeSpan(ticks);
    }

    TimeSpan ReadTimeSpan() {
        // Any time can be moved by any span without overflow.
        auto ticks = Number<std::int64_t>();
        if (ticks > lastTick || ticks < -lastTick) Fail("bad time span");
        return TimeSpan(ticks);
    }

    // The first byte of a UTF-8 character tells its length: 0x41 stands alone, 0xE2 takes two
    // more, 0xF0 three.
    void SkipCharacter() {
        auto first = Byte();
        if (first >= 0xC0) Take(first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1);
    }

    Type ReadTypeDetail(TypeKind kind) {
        Type type{kind};
        switch (kind) {
            case TypeKind::String:
            case TypeKind::Object:
            case TypeKind::ObjectArray:
            case TypeKind::StringArray:
                return type;
            case TypeKind::Primitive:
            case TypeKind::PrimitiveArray:
                type.primitive = static_cast<PrimitiveType>(Byte());
                return type;
            case TypeKind::SystemClass:
                type.name = Text();
                return type;
            case TypeKind::Class:
                type.name = Text();
                Int32();  // its library
                return type;
        }
        Fail("unknown type");
    }

    // A record that stands for a value or defines objects.
    Value ReadRecord(RecordType type) {
        if (++_depth > deepestNesting) Fail("nested too deeply");
        auto value = ReadRecordBody(type);
        --_depth;
        return value;
    }

    Value ReadRecordBody(RecordType type) {
        switch (type) {
            case RecordType::BinaryLibrary:
                Int32();
                Text();
                return ReadRecord(Record());
            case RecordType::ObjectNull:
                return {};
            case RecordType::MemberReference:
                return Refer(Int32());
            case RecordType::MemberPrimitiveTyped:
                return ReadPrimitive(static_cast<PrimitiveType>(Byte()));
            case RecordType::BinaryObjectString: {
                // The id needs a statement of its own: as arguments of one call, the id and the
                // text could be read in either order.
                auto id = Int32();
                return Define(id, Text());
            }
            case RecordType::ClassWithId:
            case RecordType::SystemClassWithMembers:
            case RecordType::ClassWithMembers:
            case RecordType::SystemClassWithMembersAndTypes:
            case RecordType::ClassWithMembersAndTypes:
                return ReadClass(type);
            case RecordType::BinaryArray:
            case RecordType::ArraySinglePrimitive:
            case RecordType::ArraySingleObject:
            case RecordType::ArraySingleString:
                return ReadArray(type);
            default:
                Fail("unexpected record");
        }
    }

    Reference ReadClass(RecordType type) {
        auto id = Int32();
        auto layout = type == RecordType::ClassWithId ? FindLayout(Int32()) : ReadLayout(type);
        // Noted before the members are read, since a member may be an object of the same class
        // that names this id. An object with a borrowed layout is noted too, so either id can be
        // named later.
        _layouts[id] = layout;

        CountValues(layout->members.size());
        ClassObject object{layout, {}};
        for (const auto& member : layout->members) {
            // A member declared primitive in a typed class has no record byte, just its number. In
            // an untyped class the types are unknown and each member comes as a record.
            bool isBare = layout->isTyped && member.type.kind == TypeKind::Primitive;
            object.members.push_back(isBare ? ReadPrimitive(member.type.primitive) : ReadRecord(Record()));
        }
        return Define(id, std::move(object));
    }

    std::shared_ptr<const ClassLayout> FindLayout(std::int32_t id) const {
        auto found = _layouts.find(id);
        if (found == _layouts.end()) Fail("reference to a missing class");
        return found->second;
    }

    std::shared_ptr<const ClassLayout> ReadLayout(RecordType type) {
        auto layout = std::make_shared<ClassLayout>();
        layout->name = Text();
        auto count = Count();
        CountValues(count);
        for (std::size_t i = 0; i < count; ++i) layout->members.push_back({Text(), {}});

        layout->isSystem =
            type == RecordType::SystemClassWithMembers || type == RecordType::SystemClassWithMembersAndTypes;
        layout->isTyped = type == RecordType::SystemClassWithMembersAndTypes ||
                          type == RecordType::ClassWithMembersAndTypes;
        if (layout->isTyped) {
            // All kinds come first, then the details of those that have some.
            for (auto& member : layout->members) member.type.kind = static_cast<TypeKind>(Byte());
            for (auto& member : layout->members) member.type = ReadTypeDetail(member.type.kind);
        }
        if (!layout->isSystem) Int32();  // its library
        return layout;
    }

    Reference ReadArray(RecordType type) {
        auto id = Int32();
        std::size_t length = 0;
        Type elementType;
        if (type == RecordType::BinaryArray) {
            // One dimension, plain or of arrays; the kinds from 3 on have a lower bound.
            auto kind = Byte();
            if ((kind != 0 && kind != 1) || Int32() != 1) Fail("unsupported kind of array");
            length = Count();
            elementType = ReadTypeDetail(static_cast<TypeKind>(Byte()));
        } else {
            length = Count();
            if (type == RecordType::ArraySinglePrimitive) elementType = ReadTypeDetail(TypeKind::Primitive);
            if (type == RecordType::ArraySingleString) elementType.kind = TypeKind::String;
        }
        if (elementType.kind != TypeKind::Primitive) return ReadObjects(id, length, std::move(elementType));
        // Bytes are copied in one piece and kept as `Bytes`, not as an `ArrayObject`. They are not
        // counted as values: `Take` already holds the length to what the message has left.
        if (elementType.primitive == PrimitiveType::Byte) {
            auto bytes = Take(length);
            return Define(id, Bytes(bytes.begin(), bytes.end()));
        }
        CountValues(length);
        ArrayObject array{std::move(elementType), {}};
        for (std::size_t i = 0; i < length; ++i) {
            array.elements.push_back(ReadPrimitive(array.elementType.primitive));
        }
        return Define(id, std::move(array));
    }

    Reference ReadObjects(std::int32_t id, std::size_t length, Type elementType) {
        CountValues(length);
        ArrayObject array{std::move(elementType), {}};
        // One record may fill several elements, so the loop goes by how many are there. Of 5
        // elements, a text, a run of 3 nulls and a text fill 1, then 4, then 5.
        while (array.elements.size() < length) {
            auto type = Record();
            if (type != RecordType::ObjectNullMultiple256 && type != RecordType::ObjectNullMultiple) {
                array.elements.push_back(ReadRecord(type));
                continue;
            }
            auto nulls = type == RecordType::ObjectNullMultiple256 ? Byte() : Count();
            // Without this a run could grow the array past the length that was counted.
            if (nulls > length - array.elements.size()) Fail("too many nulls");
            array.elements.resize(array.elements.size() + nulls);
        }
        return Define(id, std::move(array));
    }

    std::string_view _rest;
    ObjectGraph _graph;
    std::unordered_map<std::int32_t, std::uint32_t> _indices;
    std::unordered_map<std::int32_t, std::shared_ptr<const ClassLayout>> _layouts;
    std::size_t _values = 0;
    int _depth = 0;
};

}  // namespace

ObjectGraph ReadGraph(std::string_view message) {
    if (message.size() > largestMessage) throw FormatError("too large");
    return GraphReader(message).Read();
}

}  // namespace Game::Serialization
