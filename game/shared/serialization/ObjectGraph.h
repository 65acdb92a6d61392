#pragma once

#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>
#include <variant>
#include <vector>

#include "game/shared/DateTime.h"

// A message of the MS-NRBF binary format as plain data: what `ReadGraph` makes of bytes and `WriteGraph`
// turns back into bytes. Nothing here knows a type of the game; `RecordCodec.h` maps records to objects.
namespace Game::Serialization {

// Bytes that are no message of the format, or a message that does not hold what was asked of it.
class FormatError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// The numbers are the format's.
enum class PrimitiveType : std::uint8_t {
    Boolean = 1,
    Byte = 2,
    Char = 3,
    Decimal = 5,
    Double = 6,
    Int16 = 7,
    Int32 = 8,
    Int64 = 9,
    SByte = 10,
    Single = 11,
    TimeSpan = 12,
    DateTime = 13,
    UInt16 = 14,
    UInt32 = 15,
    UInt64 = 16,
};

enum class TypeKind : std::uint8_t {
    Primitive = 0,
    String = 1,
    Object = 2,
    SystemClass = 3,
    Class = 4,
    ObjectArray = 5,
    StringArray = 6,
    PrimitiveArray = 7,
};

// The declared type of a member or of an array's elements.
struct Type {
    TypeKind kind = TypeKind::Object;
    // For `Primitive` and `PrimitiveArray`.
    PrimitiveType primitive{};
    // For `SystemClass` and `Class`.
    std::string name{};
};

// The position of an object in the graph.
struct Reference {
    std::uint32_t index = 0;
};

// A number of a type that no record of the game uses.
struct ForeignPrimitive {};

// Nothing at all is the format's null.
using Value = std::variant<std::monostate, bool, std::uint8_t, std::int32_t, float, double, TimeSpan,
                           DateTime, ForeignPrimitive, Reference>;

struct ClassLayout {
    struct Member {
        std::string name;
        Type type;
    };

    std::string name;
    // Of the platform's library, not of the game's.
    bool isSystem = false;
    // Stored in its place, never referenced.
    bool isValue = false;
    // The members' types were stored with the class.
    bool isTyped = true;
    std::vector<Member> members;
};

struct ClassObject {
    std::shared_ptr<const ClassLayout> layout;
    // One for each member of the layout.
    std::vector<Value> members;
};

struct ArrayObject {
    Type elementType;
    std::vector<Value> elements;
};

using Bytes = std::vector<std::uint8_t>;
using Object = std::variant<std::monostate, std::string, Bytes, ClassObject, ArrayObject>;

struct ObjectGraph {
    std::vector<Object> objects;
    Reference root;
};

}  // namespace Game::Serialization
