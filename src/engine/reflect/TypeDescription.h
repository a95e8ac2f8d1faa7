#pragma once

#include "engine/assets/AssetKind.h"
#include "engine/reflect/Described.h"

#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <typeindex>
#include <unordered_map>
#include <utility>
#include <variant>
#include <vector>

// What the program knows of its own types while it runs: the fields of records and components, the names of
// enumerations, how a value is read from text. Each type is described once (see Describe.h); every reader,
// writer and copier works from that description and is an ordinary function.
namespace Engine {

class Object;
struct TypeDescription;

enum class ValueKind {
    Boolean,
    Integer, // of any width, signed or not, and single characters
    Float,   // single and double precision
    Enumeration,
    Text,
    TextValue, // a small value with a text form of its own: a colour, a vector, an asset's path
    Record,    // a class or structure with described fields
    List,
    Map,
    Pointer,   // shared ownership of a record, perhaps of a derived kind, perhaps none
    Reference, // a Ref to a scene object or component
    Signal,    // something that operations can listen to
    Asset,     // a shared sprite, template, sound: written as its path
};

struct EnumMember {
    std::string Name;
    int64_t Value;
};

struct FieldDescription {
    std::string Name;
    size_t Offset;
    const TypeDescription& (*Type)();
    // What files call the field where that differs from its name in the code.
    std::string ElementName;
    bool IgnoredByJson = false;

    void* In(void* owner) const { return static_cast<std::byte*>(owner) + Offset; }
    const void* In(const void* owner) const { return static_cast<const std::byte*>(owner) + Offset; }
};

// What a caller by name can hand over: clip events pass a text, widgets their new value.
using OperationArgument = std::variant<std::monostate, bool, int, float, std::string>;

struct OperationDescription {
    std::string Name;
    void (*Call)(Object& owner, const OperationArgument& argument);
    // Throws what Call would throw about this argument. None when the operation takes nothing.
    void (*Check)(const OperationArgument& argument);
};

struct BaseDescription {
    const TypeDescription* Type;
    size_t Offset;
};

struct TypeDescription {
    std::string Name;      // "Common.StaticData.MoveInfo"
    std::string ShortName; // "MoveInfo"
    ValueKind Kind;
    size_t Size;
    std::type_index Identity = typeid(void);

    void (*Assign)(void* to, const void* from) = nullptr;
    // A new value with the type's own defaults; none for an abstract class.
    std::shared_ptr<void> (*Make)() = nullptr;
    // The same for classes derived from Object, owned by the caller.
    Object* (*New)() = nullptr;

    // Boolean, Integer, Enumeration. Unsigned 64-bit values keep their bits.
    int64_t (*ToInteger)(const void* value) = nullptr;
    void (*FromInteger)(void* value, int64_t number) = nullptr; // OverflowError when it does not fit
    bool Unsigned = false;

    // Float
    double (*ToDouble)(const void* value) = nullptr;
    void (*FromDouble)(void* value, double number) = nullptr;

    // Boolean, Integer, Float, Enumeration, Text, TextValue. FormatError when the text is no such value.
    // Assets are read from text alone.
    std::string (*ToText)(const void* value) = nullptr;
    void (*FromText)(void* value, std::string_view text) = nullptr;

    // Enumeration, in order of declaration
    std::vector<EnumMember> Members;

    // Record: its bases' fields first
    std::vector<BaseDescription> Bases; // all of them, nearest first
    std::vector<FieldDescription> Fields;
    std::vector<OperationDescription> Operations;
    std::vector<const TypeDescription& (*)()> SubKinds;

    // List and Map hold elements; Pointer has a target of this type or of one derived from it; for a Map this
    // is the type of the values
    const TypeDescription& (*Element)() = nullptr;
    const TypeDescription& (*KeyType)() = nullptr;

    // List and Map
    size_t (*Count)(const void* list) = nullptr;
    void (*Clear)(void* list) = nullptr;
    // List
    void* (*At)(void* list, size_t index) = nullptr;
    void* (*Append)(void* list) = nullptr;
    // Map
    void* (*Insert)(void* map, const void* key) = nullptr; // the value under the key, new or not
    void (*ForEach)(const void* map,
                    const std::function<void(const void* key, const void* value)>& visit) = nullptr;

    // Pointer
    void* (*Target)(const void* pointer) = nullptr;
    // The class of the object that it points at; Element's when that has no virtual operations.
    const TypeDescription& (*TargetType)(const void* pointer) = nullptr;
    // Shares `object`, which is of type `kind`; an empty one makes it none.
    void (*Point)(void* pointer, std::shared_ptr<void> object, const TypeDescription& kind) = nullptr;

    // Reference
    Object* (*Referred)(const void* reference) = nullptr;
    // False when the candidate is of another class.
    bool (*Refer)(void* reference, Object* candidate) = nullptr;

    // Asset
    AssetKind Asset = AssetKind::None;
    void (*Share)(void* pointer, const std::shared_ptr<void>& asset) = nullptr;

    // Signal: from now on it calls the operation on its owner, with `fixed` or, if that is empty, with what
    // the signal brings.
    void (*Listen)(void* signal, Object& owner, const OperationDescription& operation,
                   const OperationArgument& fixed) = nullptr;
    bool BringsArgument = false;

    const FieldDescription* FindField(std::string_view name) const;
    const FieldDescription* FindElement(std::string_view elementName) const;
    const OperationDescription* FindOperation(std::string_view name) const;
    const TypeDescription* FindSubKind(std::string_view shortName) const;
    const std::string* FindMemberName(int64_t value) const;
    bool IsOrDerivesFrom(const TypeDescription& other) const;
    // Where the part of the base class lies in an object of this class; InvalidCastError when it is none.
    size_t OffsetOf(const TypeDescription& base) const;

    // Filled once, when the description is whole.
    std::unordered_map<std::string_view, size_t> FieldsByName;
    std::unordered_map<std::string_view, size_t> FieldsByElement;
    std::unordered_map<std::string_view, const TypeDescription*> mutable SubKindsByName;
};

// The description of the class with this identity, if anything has asked for it yet.
const TypeDescription* FindDescription(std::type_index identity);
// That of an object which is an `expected` or one of its kinds; InvalidCastError when its class has none.
const TypeDescription& DescriptionOfObject(std::type_index identity, const TypeDescription& expected);

// Member names in any letter case, several joined by commas, or a number.
int64_t ParseEnumeration(const TypeDescription& type, std::string_view text);
std::string FormatEnumeration(const TypeDescription& type, int64_t value);

}
