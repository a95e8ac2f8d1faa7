/*
 * Builds, for each C++ type asked for, a TypeDescription: a table of sizes, offsets and small
 * functions through which code that holds only a void* can read, write and fill the value. TypeOf
 * is the way in. It sends numbers, strings, containers, pointers, references, signals and text
 * values to DescribeValue, and leaves enumerations, records and components to Described<T>::Type,
 * which the macros at the end define. A record is put together in a fixed order: bases, own
 * fields, options, then the look-ups. Element and field types are kept as functions to call later,
 * so a type may contain itself.
 */
#pragma once

#include "engine/assets/AssetKind.h"
#include "engine/base/Errors.h"
#include "engine/base/NumberText.h"
#include "engine/base/Ref.h"
#include "engine/base/Signal.h"
#include "engine/base/TypeName.h"
#include "engine/reflect/TypeDescription.h"

#include <concepts>
#include <cstring>
#include <limits>
#include <map>
#include <optional>

// Describing a type, once, in its .cpp file and outside every namespace:
//
//     DESCRIBE_ENUM(Common::Types::TeamType, (Black, White, Gray))
//     DESCRIBE_RECORD(Common::StaticData::SlingActionInfo, (Common::StaticData::IntegerKeyData),
//                     (Level, SplashInfos), Element("SplashInfos", "SplashInfo"), SubKinds<Bomb, Laser>())
//     DESCRIBE_COMPONENT(UI2::MessageBox, (UI2::PopupController), (_titleField, _closeButton), (Close))
namespace Engine {

template <class T>
const TypeDescription& TypeOf();

// A small value that is written as one text. Specialise it beside the type.
template <class T>
struct TextForm; // static void Read(T&, std::string_view); static std::string Write(const T&);

namespace Detail {

// Without a specialisation TextForm<T> is incomplete, the call is ill-formed and the concept is
// simply false. The specialisation must therefore be visible wherever TypeOf<T> is used. Only Read
// is tested here; a missing Write shows up when DescribeTextValue is compiled.
template <class T>
concept HasTextForm = requires(T& value, std::string_view text) { TextForm<T>::Read(value, text); };
template <class T>
struct IsList : std::false_type {};
template <class E>
struct IsList<std::vector<E>> : std::true_type {};
template <class T>
struct IsMap : std::false_type {};
template <class K, class V, class C>
struct IsMap<std::map<K, V, C>> : std::true_type {};
template <class K, class V, class H, class Q>
struct IsMap<std::unordered_map<K, V, H, Q>> : std::true_type {};
template <class T>
struct IsPointer : std::false_type {};
// Matches std::shared_ptr itself and classes derived from it. A type without element_type fails
// the constraint and falls back to the false case above.
template <class T>
    requires std::derived_from<T, std::shared_ptr<typename T::element_type>>
struct IsPointer<T> : std::true_type {};
template <class T>
struct IsAsset : std::false_type {};
// Matches plain shared_ptr only, and only when the pointed-to type has an asset kind. Such a type
// satisfies IsPointer as well, so DescribeValue has to ask about assets first.
template <class E>
struct IsAsset<std::shared_ptr<E>>
    : std::bool_constant<AssetKindOf<std::remove_const_t<E>> != AssetKind::None> {};
template <class T>
struct IsReference : std::false_type {};
template <class E>
struct IsReference<Ref<E>> : std::true_type {};
template <class T>
struct IsSignal : std::false_type {};
template <class... A>
struct IsSignal<Signal<A...>> : std::true_type {};

// The cast is unchecked and adjusts nothing: `value` must be the address of a T, not of a larger
// object that has a T somewhere inside.
template <class T>
T& As(void* value) {
    return *static_cast<T*>(value);
}
template <class T>
const T& As(const void* value) {
    return *static_cast<const T*>(value);
}

// Hundreds of types are described: what is the same for all of them is done in ordinary functions, so that
// each costs the compiler little.
TypeDescription Begin(std::string_view codeName, ValueKind kind, size_t size, std::type_index identity);

// Fills in what depends on T's abilities. Assign, Make and New stay unset where T cannot be copied
// or made without arguments, so callers have to test them before use.
template <class T>
TypeDescription Begin(ValueKind kind) {
    TypeDescription type = Begin(CodeName<T>(), kind, sizeof(T), typeid(T));
    if constexpr (std::is_copy_assignable_v<T>)
        type.Assign = [](void* to, const void* from) { As<T>(to) = As<T>(from); };
    // What points at something is part of a list or record and never made on its own.
    if constexpr (std::default_initializable<T> && !IsPointer<T>::value && !IsReference<T>::value &&
                  !IsSignal<T>::value)
        type.Make = []() -> std::shared_ptr<void> { return std::make_shared<T>(); };
    // The new object belongs to the caller; nothing here keeps track of it.
    if constexpr (std::default_initializable<T> && std::derived_from<T, Object>)
        type.New = []() -> Object* { return new T; };
    return type;
}

// Found by FindDescription from now on.
const TypeDescription& Keep(TypeDescription&& type);
void BuildLookUps(TypeDescription& type);
[[noreturn]] void ThrowOutOfRange(int64_t number, const std::string& type);

// Every integer travels as int64_t. An unsigned 64-bit value keeps its bits on the way:
// 18446744073709551615 goes out as -1 and comes back whole. The Unsigned flag lets a reader tell
// the two apart.
template <class T>
TypeDescription DescribeInteger() {
    TypeDescription type = Begin<T>(std::same_as<T, bool> ? ValueKind::Boolean : ValueKind::Integer);
    type.Unsigned = std::is_unsigned_v<T>;
    type.ToInteger = [](const void* value) { return static_cast<int64_t>(As<T>(value)); };
    type.FromInteger = [](void* value, int64_t number) {
        if constexpr (std::same_as<T, bool>) {
            As<T>(value) = number != 0;
        } else if constexpr (sizeof(T) == 8) {
            As<T>(value) = static_cast<T>(number);
        } else {
            // Checked before the assignment, so a number that does not fit leaves the value as it
            // was: for uint8_t, 255 is stored while 256 and -1 throw. Eight-byte types have their
            // own branch because the largest uint64_t cannot be brace-converted to int64_t.
            if (number < int64_t{std::numeric_limits<T>::min()} ||
                number > int64_t{std::numeric_limits<T>::max()})
                ThrowOutOfRange(number, TypeName<T>());
            As<T>(value) = static_cast<T>(number);
        }
    };
    // Character-sized integers are written as numbers too: a uint8_t of 65 gives "65", not "A".
    type.ToText = [](const void* value) -> std::string {
        if constexpr (std::same_as<T, bool>)
            return As<T>(value) ? "true" : "false";
        else
            return std::to_string(As<T>(value));
    };
    type.FromText = [](void* value, std::string_view text) {
        if constexpr (std::same_as<T, bool>)
            As<T>(value) = ParseBoolean(text);
        else if constexpr (std::is_unsigned_v<T>)
            As<T>(value) = static_cast<T>(ParseUnsigned(text, std::numeric_limits<T>::max()));
        else
            As<T>(value) = static_cast<T>(
                ParseInteger(text, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    };
    return type;
}

template <class T>
TypeDescription DescribeFloat() {
    TypeDescription type = Begin<T>(ValueKind::Float);
    type.ToDouble = [](const void* value) -> double { return As<T>(value); };
    type.FromDouble = [](void* value, double number) { As<T>(value) = static_cast<T>(number); };
    // A float has its own text functions because widening shows digits it never had: 0.1f as a
    // double is about 0.10000000149.
    if constexpr (std::same_as<T, float>) {
        type.ToText = [](const void* value) { return FormatFloat(As<T>(value)); };
        type.FromText = [](void* value, std::string_view text) { As<T>(value) = ParseFloat(text); };
    } else {
        type.ToText = [](const void* value) { return FormatDouble(As<T>(value)); };
        type.FromText = [](void* value, std::string_view text) { As<T>(value) = ParseDouble(text); };
    }
    return type;
}

template <class T>
TypeDescription DescribeText() {
    TypeDescription type = Begin<T>(ValueKind::Text);
    type.ToText = [](const void* value) { return As<T>(value); };
    type.FromText = [](void* value, std::string_view text) { As<T>(value) = text; };
    return type;
}

template <class T>
TypeDescription DescribeTextValue() {
    TypeDescription type = Begin<T>(ValueKind::TextValue);
    type.ToText = [](const void* value) { return TextForm<T>::Write(As<T>(value)); };
    type.FromText = [](void* value, std::string_view text) { TextForm<T>::Read(As<T>(value), text); };
    return type;
}

template <class T>
TypeDescription DescribeList() {
    using E = typename T::value_type;
    static_assert(!std::same_as<E, bool>, "a list of bool has no addressable elements: use uint8_t");
    TypeDescription type = Begin<T>(ValueKind::List);
    // The function is stored, not called. Calling it here would enter the element's description
    // while this one is still being made, which fails for a record that holds a list of its own
    // kind.
    type.Element = &TypeOf<E>;
    type.Count = [](const void* list) { return As<T>(list).size(); };
    type.Clear = [](void* list) { As<T>(list).clear(); };
    type.At = [](void* list, size_t index) -> void* { return &As<T>(list).at(index); };
    // Adds a default element and returns its address for the caller to fill. The vector may move
    // its elements when it grows, so the address must not be used after the next Append.
    type.Append = [](void* list) -> void* { return &As<T>(list).emplace_back(); };
    return type;
}

template <class T>
TypeDescription DescribeMap() {
    TypeDescription type = Begin<T>(ValueKind::Map);
    type.KeyType = &TypeOf<typename T::key_type>;
    type.Element = &TypeOf<typename T::mapped_type>;
    type.Count = [](const void* map) { return As<T>(map).size(); };
    type.Clear = [](void* map) { As<T>(map).clear(); };
    // A key that is already there yields its present value instead of a second entry, so a
    // repeated key is filled again in place. A new key starts with a default value.
    type.Insert = [](void* map, const void* key) -> void* {
        return &As<T>(map)[As<typename T::key_type>(key)];
    };
    // The order is the container's own: sorted by key for std::map, unspecified for
    // std::unordered_map.
    type.ForEach = [](const void* map, const std::function<void(const void*, const void*)>& visit) {
        for (const auto& [key, value] : As<T>(map))
            visit(&key, &value);
    };
    return type;
}

template <class T>
TypeDescription DescribePointer() {
    using E = typename T::element_type;
    using Plain = std::remove_const_t<E>;
    TypeDescription type = Begin<T>(ValueKind::Pointer);
    type.Element = &TypeOf<Plain>;
    // The address is that of the E part. When TargetType names a derived class, that part may lie
    // further inside the object, by the distance that OffsetOf gives.
    type.Target = [](const void* pointer) -> void* { return const_cast<Plain*>(As<T>(pointer).get()); };
    // For a polymorphic E this is the class of the object itself, found by its typeid; a class
    // with no description makes DescriptionOfObject throw. A null pointer or a plain E gives the
    // declared type.
    type.TargetType = [](const void* pointer) -> const TypeDescription& {
        if constexpr (std::is_polymorphic_v<E>) {
            if (const E* target = As<T>(pointer).get())
                return DescriptionOfObject(typeid(*target), TypeOf<Plain>());
        }
        return TypeOf<Plain>();
    };
    // `object` must point at the start of a whole `kind`. If E lies 16 bytes into it, `part` is
    // the address plus 16. The aliasing shared_ptr points at that part but shares ownership of the
    // whole, so the right destructor runs at the end. OffsetOf throws when `kind` does not derive
    // from E, before the pointer is touched.
    type.Point = [](void* pointer, std::shared_ptr<void> object, const TypeDescription& kind) {
        if (object == nullptr) {
            As<T>(pointer) = nullptr;
            return;
        }
        auto* part =
            reinterpret_cast<E*>(static_cast<std::byte*>(object.get()) + kind.OffsetOf(TypeOf<Plain>()));
        As<T>(pointer) = std::shared_ptr<E>(std::move(object), part);
    };
    return type;
}

// Sprites, templates, curves: files name them by path, copies share them.
template <class T>
TypeDescription DescribeAsset() {
    using E = typename T::element_type;
    TypeDescription type = Begin<T>(ValueKind::Asset);
    type.Asset = AssetKindOf<std::remove_const_t<E>>;
    // The cast is unchecked: the caller must pass an asset of the kind stored in type.Asset.
    type.Share = [](void* pointer, const std::shared_ptr<void>& asset) {
        As<T>(pointer) = std::static_pointer_cast<E>(asset);
    };
    type.FromText = [](void* pointer, std::string_view path) {
        As<T>(pointer) =
            std::static_pointer_cast<E>(AssetForField(AssetKindOf<std::remove_const_t<E>>, path));
    };
    return type;
}

// Gets E out of Ref<E>, which DescribeReference needs for its dynamic_cast.
template <class T>
struct ReferenceTarget;
template <class E>
struct ReferenceTarget<Ref<E>> {
    using Type = E;
};

template <class T>
TypeDescription DescribeReference() {
    using E = typename ReferenceTarget<T>::Type;
    TypeDescription type = Begin<T>(ValueKind::Reference);
    type.Referred = [](const void* reference) -> Object* { return As<T>(reference).Get(); };
    // Null clears the reference and counts as success. An object that is no E returns false and
    // leaves the reference as it was.
    type.Refer = [](void* reference, Object* candidate) {
        E* target = dynamic_cast<E*>(candidate);
        if (target == nullptr && candidate != nullptr)
            return false;
        As<T>(reference) = target;
        return true;
    };
    return type;
}

// True for exactly one argument that an OperationArgument can be made from. A signal with none or
// with several has nothing it can pass on, and ArgumentOf then returns the first alternative,
// index 0, which stands for no argument.
template <class... Args>
constexpr bool IsArgument = sizeof...(Args) == 1 && (std::constructible_from<OperationArgument, Args> && ...);

template <class... Args>
OperationArgument ArgumentOf(const Args&... args) {
    if constexpr (IsArgument<Args...>)
        return OperationArgument(args...);
    else
        return {};
}

template <class T>
struct SignalDescriber;
template <class... Args>
struct SignalDescriber<Signal<Args...>> {
    static TypeDescription Describe() {
        using T = Signal<Args...>;
        TypeDescription type = Begin<T>(ValueKind::Signal);
        type.BringsArgument = IsArgument<std::decay_t<Args>...>;
        // Connects an operation of `owner` to the signal. The lambda takes copies of the call and
        // the fixed argument, so neither `operation` nor `fixed` has to outlive this function. A
        // fixed argument wins over what the signal brings; only when its index is 0 is the
        // signal's own argument used.
        type.Listen = [](void* signal, Object& owner, const OperationDescription& operation,
                         const OperationArgument& fixed) {
            As<T>(signal).AddLasting(
                {&owner, [target = Ref<Object>(&owner), call = operation.Call, fixed](Args... args) {
                     call(*target, fixed.index() != 0 ? fixed : ArgumentOf(std::decay_t<Args>(args)...));
                 }});
        };
        return type;
    }
};

// The first match decides, so the order matters: assets come before pointers, since an asset
// pointer is both. What is left at the end is taken to have a TextForm.
template <class T>
TypeDescription DescribeValue() {
    if constexpr (std::integral<T>)
        return DescribeInteger<T>();
    else if constexpr (std::floating_point<T>)
        return DescribeFloat<T>();
    else if constexpr (std::same_as<T, std::string>)
        return DescribeText<T>();
    else if constexpr (IsList<T>::value)
        return DescribeList<T>();
    else if constexpr (IsMap<T>::value)
        return DescribeMap<T>();
    else if constexpr (IsAsset<T>::value)
        return DescribeAsset<T>();
    else if constexpr (IsPointer<T>::value)
        return DescribePointer<T>();
    else if constexpr (IsReference<T>::value)
        return DescribeReference<T>();
    else if constexpr (IsSignal<T>::value)
        return SignalDescriber<T>::Describe();
    else
        return DescribeTextValue<T>();
}

// Must cover the same types as DescribeValue; assets are included through IsPointer. A type known
// there but missing here would be looked for in Described<T> and not found when linking.
template <class T>
constexpr bool IsOwnDescription =
    std::integral<T> || std::floating_point<T> || std::same_as<T, std::string> || IsList<T>::value ||
    IsMap<T>::value || IsPointer<T>::value || IsReference<T>::value || IsSignal<T>::value || HasTextForm<T>;

// Where a field or base lies in T, found on memory that is large enough but holds no object.
template <class T>
struct Blank {
    alignas(T) static inline std::byte Memory[sizeof(T)];
    static T* Address() { return reinterpret_cast<T*>(Memory); }
    static size_t Distance(const void* part) { return static_cast<const std::byte*>(part) - Memory; }
};

// Type is a function for the same reason as in lists: the field's type is described when it is
// first needed, not while its record is being built.
struct OwnField {
    const char* Name;
    size_t Offset;
    const TypeDescription& (*Type)();
};
struct OwnMember {
    const char* Name;
    int64_t Value;
};
void AddBase(TypeDescription& type, const TypeDescription& base, size_t offset);
void AddFields(TypeDescription& type, std::initializer_list<OwnField> fields);
void AddMembers(TypeDescription& type, std::initializer_list<OwnMember> members);

// Owner is deduced apart from T because `&Self::field` has the base's type when the field is
// inherited. The offset is still measured from the start of T.
template <class T, class Owner, class F>
OwnField FieldOf(const char* name, F Owner::* field) {
    return {name, Blank<T>::Distance(&(Blank<T>::Address()->*field)), &TypeOf<F>};
}

// Bases go first, so inherited fields stand before own ones. Options run when all fields are
// present, since they look fields up and rename them. BuildLookUps comes last because it indexes
// the final element names; an option that ran later would leave the index out of date.
template <class T, class... Bases, class... Options>
TypeDescription DescribeRecord(std::initializer_list<OwnField> fields, Options&&... options) {
    TypeDescription type = Begin<T>(ValueKind::Record);
    (AddBase(type, TypeOf<Bases>(), Blank<T>::Distance(static_cast<Bases*>(Blank<T>::Address()))), ...);
    AddFields(type, fields);
    (options(type), ...);
    BuildLookUps(type);
    return type;
}

int64_t WholeNumber(const OperationArgument& argument);
float Number(const OperationArgument& argument);
bool Truth(const OperationArgument& argument);
std::string Text(const OperationArgument& argument);

// Bool is asked for before the other integers because the rules differ: 0.5 is true for Truth, but
// WholeNumber would cut it to 0, and the text "true" is no number. A parameter that is neither a
// number nor made from std::string, such as an enumeration, does not compile.
template <class P>
P Convert(const OperationArgument& argument) {
    if constexpr (std::same_as<P, bool>)
        return Truth(argument);
    else if constexpr (std::integral<P>)
        return static_cast<P>(WholeNumber(argument));
    else if constexpr (std::floating_point<P>)
        return static_cast<P>(Number(argument));
    else
        return Text(argument);
}

// Only member functions that are not const and take no parameter or one have a specialisation;
// others fail to compile when they are listed as operations.
template <class T, auto Operation>
struct OperationCaller;
template <class T, class Owner, class R, R (Owner::*Operation)()>
struct OperationCaller<T, Operation> {
    // The downcast is unchecked, so `owner` must really be a T. A result of the operation is
    // dropped.
    static void Call(Object& owner, const OperationArgument&) { (static_cast<T&>(owner).*Operation)(); }
    // Null, because without a parameter there is no conversion that could fail.
    static constexpr std::nullptr_t Check = nullptr;
};
template <class T, class Owner, class R, class P, R (Owner::*Operation)(P)>
struct OperationCaller<T, Operation> {
    static void Call(Object& owner, const OperationArgument& argument) {
        (static_cast<T&>(owner).*Operation)(Convert<std::decay_t<P>>(argument));
    }
    // Does the conversion alone and drops the result, so an argument can be tried without an
    // object; one that does not fit throws here as it would in Call.
    static void Check(const OperationArgument& argument) { Convert<std::decay_t<P>>(argument); }
};

// The text functions fetch the finished description through Described<E>::Type() because the local
// `type` is gone by the time they are called.
template <class E>
TypeDescription DescribeEnum(std::initializer_list<OwnMember> members) {
    TypeDescription type = Begin<E>(ValueKind::Enumeration);
    AddMembers(type, members);
    type.ToInteger = [](const void* value) { return static_cast<int64_t>(As<E>(value)); };
    type.FromInteger = [](void* value, int64_t number) {
        using Number = std::underlying_type_t<E>;
        // Only the range of the underlying type is checked, not membership: an enumeration over
        // uint8_t accepts 200 even if no member has that value.
        if constexpr (sizeof(Number) < 8)
            if (number < int64_t{std::numeric_limits<Number>::min()} ||
                number > int64_t{std::numeric_limits<Number>::max()})
                ThrowOutOfRange(number, TypeName<E>());
        As<E>(value) = static_cast<E>(number);
    };
    type.ToText = [](const void* value) {
        return FormatEnumeration(Described<E>::Type(), static_cast<int64_t>(As<E>(value)));
    };
    type.FromText = [](void* value, std::string_view text) {
        As<E>(value) = static_cast<E>(ParseEnumeration(Described<E>::Type(), text));
    };
    return type;
}

}

// Each description is a function-local static: made on first use, once, even when several threads
// ask together. Those made in the first branch do not pass through Keep, so FindDescription does
// not know them.
template <class T>
const TypeDescription& TypeOf() {
    if constexpr (Detail::IsOwnDescription<T>) {
        static const TypeDescription type = Detail::DescribeValue<T>();
        return type;
    } else {
        return Described<T>::Type();
    }
}

// The name of an enumeration's value; its number when it has none.
template <class E>
    requires std::is_enum_v<E>
std::string EnumName(E value) {
    return FormatEnumeration(TypeOf<E>(), static_cast<int64_t>(value));
}

// What can be said of a record beside its fields.

// Files call the field by another name.
inline auto Element(std::string_view field, std::string_view elementName) {
    // Works on the record's own copy of the field, so renaming an inherited one leaves the base's
    // description alone. `field` must be the name of a described field as written in the code,
    // underscore included.
    return [=](TypeDescription& type) {
        const_cast<FieldDescription*>(type.FindField(field))->ElementName = elementName;
    };
}
// Files leave out the underscore of private fields: `_fillAmount` is written fillAmount.
inline auto PlainNames() {
    // Covers inherited fields too and changes only ElementName. Options run in the order given, so
    // a name set by an earlier Element also loses its leading underscore.
    return [](TypeDescription& type) {
        for (FieldDescription& field : type.Fields)
            if (field.ElementName.starts_with('_'))
                field.ElementName.erase(0, 1);
    };
}
// The field takes no part in JSON.
inline auto JsonIgnored(std::string_view field) {
    return [=](TypeDescription& type) {
        const_cast<FieldDescription*>(type.FindField(field))->IgnoredByJson = true;
    };
}
// Classes that a file may name in this one's place.
template <class... Kinds>
auto SubKinds() {
    // Stores the functions without calling them. Describing a subclass needs the finished
    // description of its base, which is this one, still under construction.
    return [](TypeDescription& type) { (type.SubKinds.push_back(&TypeOf<Kinds>), ...); };
}

}

// Kept apart so that ENGINE_FOR_EACH_AGAIN is not followed by a parenthesis during the current
// scan; it is then expanded only in the next one.
#define ENGINE_PARENTHESES ()
// Rescans its arguments many times, each scan unrolling one more item of a list. Three levels of
// four give 4 * 4 * 4 = 64 innermost scans, and the outer levels add some. A list that needs more
// leaves macro names behind and does not compile, so a very long one needs another level.
#define ENGINE_EXPAND(...) ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(__VA_ARGS__))))
#define ENGINE_EXPAND3(...) ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(__VA_ARGS__))))
#define ENGINE_EXPAND2(...) ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(__VA_ARGS__))))
#define ENGINE_EXPAND1(...) __VA_ARGS__
// An empty list expands to nothing at all.
#define ENGINE_FOR_EACH(macro, ...) __VA_OPT__(ENGINE_EXPAND(ENGINE_FOR_EACH_STEP(macro, __VA_ARGS__)))
// A macro is not expanded inside itself, so the step ends in ENGINE_FOR_EACH_AGAIN, which turns
// into this macro's name a scan later. For (a, b) the first scan gives macro(a), the next
// macro(b), and then __VA_OPT__ ends the chain.
#define ENGINE_FOR_EACH_STEP(macro, first, ...)                                                              \
    macro(first) __VA_OPT__(ENGINE_FOR_EACH_AGAIN ENGINE_PARENTHESES(macro, __VA_ARGS__))
#define ENGINE_FOR_EACH_AGAIN() ENGINE_FOR_EACH_STEP
// Takes the parentheses off a macro argument: `ENGINE_LIST (Black, White)` becomes `Black, White`.
#define ENGINE_LIST(...) __VA_ARGS__
// Adds the leading comma only when there are bases: `Self ENGINE_BASES (A)` becomes `Self, A`, and
// with () it stays `Self`.
#define ENGINE_BASES(...) __VA_OPT__(, ) __VA_ARGS__

#define ENGINE_MEMBER(member) {#member, static_cast<int64_t>(E::member)},
// Expanded inside Described<Self>::Type, the friend that DESCRIBED_FIELDS names, so private fields
// can be reached.
#define ENGINE_FIELD(field) ::Engine::Detail::FieldOf<Self>(#field, &Self::field),
#define ENGINE_OPERATION(operation)                                                                          \
    {#operation, &::Engine::Detail::OperationCaller<Self, &Self::operation>::Call,                           \
     ::Engine::Detail::OperationCaller<Self, &Self::operation>::Check},

// The description lives in the static itself and is not handed to Keep, so enumerations are not
// found by FindDescription.
#define DESCRIBE_ENUM(Enum, members)                                                                         \
    template <>                                                                                              \
    const ::Engine::TypeDescription& ::Engine::Described<Enum>::Type() {                                     \
        using E = Enum;                                                                                      \
        static const auto type =                                                                             \
            ::Engine::Detail::DescribeEnum<E>({ENGINE_FOR_EACH(ENGINE_MEMBER, ENGINE_LIST members)});        \
        return type;                                                                                         \
    }

// The using-directive lets options such as Element and SubKinds be written without their
// namespace. Keep registers the record under its typeid, which is how a pointer to a base finds
// the description of the object behind it.
#define DESCRIBE_RECORD(Record, bases, fields, ...)                                                          \
    template <>                                                                                              \
    const ::Engine::TypeDescription& ::Engine::Described<Record>::Type() {                                   \
        using Self = Record;                                                                                 \
        using namespace ::Engine;                                                                            \
        static const auto& type =                                                                            \
            ::Engine::Detail::Keep(::Engine::Detail::DescribeRecord<Self ENGINE_BASES bases>(                \
                {ENGINE_FOR_EACH(ENGINE_FIELD, ENGINE_LIST fields)} __VA_OPT__(, ) __VA_ARGS__));            \
        return type;                                                                                         \
    }

// `operations` can be named by widgets and by clip events.
#define DESCRIBE_COMPONENT(Component, bases, fields, operations, ...)                                        \
    template <>                                                                                              \
    const ::Engine::TypeDescription& ::Engine::Described<Component>::Type() {                                \
        using Self = Component;                                                                              \
        using namespace ::Engine;                                                                            \
        static const auto& type =                                                                            \
            ::Engine::Detail::Keep(::Engine::Detail::DescribeRecord<Self ENGINE_BASES bases>(                \
                {ENGINE_FOR_EACH(ENGINE_FIELD, ENGINE_LIST fields)}, [](::Engine::TypeDescription& self) {   \
                    const std::initializer_list<::Engine::OperationDescription> own = {                      \
                        ENGINE_FOR_EACH(ENGINE_OPERATION, ENGINE_LIST operations)};                          \
                    self.Operations.insert(self.Operations.end(), own);                                      \
                } __VA_OPT__(, ) __VA_ARGS__));                                                              \
        return type;                                                                                         \
    }
