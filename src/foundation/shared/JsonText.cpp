/*
 * Moves values between memory and JSON, led by type descriptions instead of code for each type.
 * Reader walks a parsed document and the description side by side and fills the value in place;
 * Writer walks the description and appends to one string. Both have a whole mode, used for
 * MessagePack, in which ignored fields and the kinds of records are kept, and the two must agree
 * on it. MessagePack is made from the JSON text that Writer builds, so both formats share one set
 * of rules. Errors of the JSON library leave Parse and ReadMessagePack as FormatError.
 */
#include "foundation/shared/JsonText.h"

#include "engine/base/Errors.h"
#include "engine/base/Letters.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <cmath>

namespace Common::Utility {
namespace {

using Engine::EqualIgnoringCase;
using Engine::FieldDescription;
using Engine::FormatError;
using Engine::OverflowError;
using Engine::TypeDescription;
using Engine::ValueKind;
using nlohmann::json;

// Writer puts this member first in a record, and KindOf looks it up by this exact spelling.
// Reader::Record then passes over it like other members without a field.
constexpr std::string_view KindMember = "@type";
// Deeper than any body or table; what is deeper still would exhaust the stack.
constexpr int MostDepth = 64;

// The exact name goes first, so that of two fields that differ in case alone the right one is
// found. Otherwise "totalnumcard" still reaches TotalNumCard.
const FieldDescription* FindMember(const TypeDescription& type, std::string_view name) {
    if (const FieldDescription* field = type.FindField(name))
        return field;
    const auto found = std::ranges::find_if(
        type.Fields, [&](const FieldDescription& field) { return EqualIgnoringCase(field.Name, name); });
    return found == type.Fields.end() ? nullptr : &*found;
}

// One Reader serves one document: it counts depth and items as it goes and remembers where it is
// for error messages. A throw ends its use, so nothing is wound back then.
class Reader {
public:
    // A whole record keeps the fields that text leaves out, and the kind of every record. Its lists hold all
    // their items, also those that its constructor puts there. Elsewhere a null says no more than silence.
    explicit Reader(bool whole) : _whole(whole) {}

    // The entry for one outermost value. The place is put before the message here and not deeper
    // down, so it appears once however nested the failing field is. Each error is thrown anew as
    // its own type, which callers can still tell apart.
    void Document(const TypeDescription& type, void* value, const json& node) {
        try {
            Value(type, value, node);
        } catch (const FormatError& error) {
            throw FormatError(Place() + error.what());
        } catch (const OverflowError& error) {
            throw OverflowError(Place() + error.what());
        }
    }

    std::vector<SomeRecord> Records(const TypeDescription& type, const json& nodes) {
        std::vector<SomeRecord> records;
        records.reserve(nodes.size());
        for (const json& node : nodes) {
            // Counted before nulls are skipped, so the number in a message is the position in the
            // list, starting from 0.
            ++_item;
            if (IsLeftOut(node))
                continue;
            // An item of unknown kind is an error here, whereas a pointer field in the same case
            // becomes none. A null item gets this far in whole mode alone.
            const TypeDescription* kind = KindOf(type, node);
            if (kind == nullptr)
                throw FormatError(fmt::format("An item is no {}", type.Name));
            records.push_back({kind->Make(), kind});
            Document(*kind, records.back().Object.get(), node);
        }
        return records;
    }

private:
    void Value(const TypeDescription& type, void* value, const json& node) {
        switch (type.Kind) {
        case ValueKind::Record:
            return Record(type, value, node);
        case ValueKind::Pointer:
            return Pointer(type, value, node);
        case ValueKind::List:
            return List(type, value, node);
        case ValueKind::Map:
            return Map(type, value, node);
        case ValueKind::Asset:
        case ValueKind::Reference:
        case ValueKind::Signal:
            return;
        default:
            return Single(type, value, node);
        }
    }

    void Record(const TypeDescription& type, void* value, const json& node) {
        if (!node.is_object())
            Refuse(type, node);
        // Records alone are counted, not the lists and maps between them: 64 in one another pass,
        // the next one throws.
        if (++_depth > MostDepth)
            throw FormatError("Too many records in one another");
        // The library keeps members sorted by name, so fields are filled in that order and not in
        // the order of the text.
        for (const auto& [name, member] : node.get_ref<const json::object_t&>()) {
            const FieldDescription* field = FindMember(type, name);
            if (field == nullptr || IsLeftOut(member) || (!_whole && field->IgnoredByJson))
                continue;
            // Set before going down, so that a failure further in names the innermost field
            // reached. The next member sets both again, which is why they are not restored
            // afterwards.
            _type = &type;
            _field = field;
            Value(field->Type(), field->In(value), member);
        }
        --_depth;
    }

    bool IsLeftOut(const json& node) const { return !_whole && node.is_null(); }

    void Pointer(const TypeDescription& type, void* value, const json& node) {
        const TypeDescription& element = type.Element();
        const TypeDescription* kind = KindOf(element, node);
        // Null or an unknown kind empties the pointer, even if the constructor had put something
        // there.
        if (kind == nullptr)
            return type.Point(value, nullptr, element);
        // What the constructor put there keeps the values that the text does not name.
        if (type.Target(value) == nullptr || &type.TargetType(value) != kind)
            type.Point(value, kind->Make(), *kind);
        auto* part = static_cast<std::byte*>(type.Target(value));
        // The pointer holds the address of the element part, which in a derived object may lie
        // behind the start. Taking off the offset gives the start of the whole object, from which
        // the fields of its kind are measured.
        Value(*kind, part - kind->OffsetOf(element), node);
    }

    const TypeDescription* KindOf(const TypeDescription& type, const json& node) const {
        if (node.is_null())
            return nullptr;
        // Outside whole mode "@type" counts for abstract types alone; a type that can be made is
        // read as declared. Writer::Pointer leaves the name out in the same cases, so change both
        // together.
        if (type.Make != nullptr && !_whole)
            return &type;
        const auto member = node.is_object() ? node.find(KindMember) : node.end();
        // Without a usable name a type that can be made stands for itself, and an abstract one
        // gives no kind.
        if (member == node.end() || !member->is_string())
            return type.Make != nullptr ? &type : nullptr;
        const auto& name = member->get_ref<const std::string&>();
        return name == type.ShortName ? &type : type.FindSubKind(name);
    }

    void List(const TypeDescription& type, void* value, const json& node) {
        if (node.is_null())
            return type.Clear(value);
        if (!node.is_array())
            Refuse(type, node);
        // Items are appended, so those from the constructor would otherwise stand beside the same
        // items from the text.
        if (_whole)
            type.Clear(value);
        const TypeDescription& element = type.Element();
        for (const json& item : node)
            if (!IsLeftOut(item))
                Item(element, type.Append(value), item);
    }

    // A record held by value cannot be none, so null leaves a new one.
    void Item(const TypeDescription& type, void* value, const json& node) {
        if (type.Kind != ValueKind::Record || !node.is_null())
            Value(type, value, node);
    }

    void Map(const TypeDescription& type, void* value, const json& node) {
        if (node.is_null())
            return type.Clear(value);
        if (!node.is_object())
            Refuse(type, node);
        if (_whole)
            type.Clear(value);
        const TypeDescription& keyType = type.KeyType();
        // One key object serves the whole loop; its text is read anew before each insertion.
        const std::shared_ptr<void> key = keyType.Make();
        for (const auto& [name, member] : node.get_ref<const json::object_t&>()) {
            if (IsLeftOut(member))
                continue;
            keyType.FromText(key.get(), name);
            Item(type.Element(), type.Insert(value, key.get()), member);
        }
    }

    void Single(const TypeDescription& type, void* value, const json& node) {
        const bool isText = type.Kind == ValueKind::Text || type.Kind == ValueKind::TextValue;
        // Strings go first, as dump() would put quotes around them. This branch serves other kinds
        // too: the text "5" can fill a number, and a name an enumeration. Null comes before the
        // other primitives, or a text field would receive the word "null". After that, a text
        // takes 5 as "5" and true as "true", and an integer takes true as 1.
        if (node.is_string())
            type.FromText(value, node.get_ref<const std::string&>());
        else if (isText && node.is_null())
            type.FromText(value, "");
        else if (isText && node.is_primitive())
            type.FromText(value, node.dump());
        else if (type.Kind == ValueKind::Float && node.is_number())
            type.FromDouble(value, node.get<double>());
        else if (type.FromInteger != nullptr && node.is_boolean())
            type.FromInteger(value, node.get<bool>());
        else if (type.FromInteger != nullptr && node.is_number())
            type.FromInteger(value, WholeNumber(type, node));
        else
            Refuse(type, node);
    }

    static int64_t WholeNumber(const TypeDescription& type, const json& node) {
        constexpr double edge =
            9223372036854775808.0; // the first number that 64 bits with a sign do not hold
        // An unsigned type of 8 bytes uses the sign bit for its value, so its upper half travels
        // through int64_t as negative numbers.
        const bool holdsAllBits = type.Unsigned && type.Size == 8;
        if (node.is_number_float()) {
            const double number = node.get<double>();
            // 3.0 passes as 3, while 3.5 is refused. NaN differs from itself and fails the first
            // test, infinity fails the second. Both must come before the cast, which is undefined
            // for a number out of range.
            if (number != std::trunc(number) || std::abs(number) >= edge)
                Refuse(type, node);
            return static_cast<int64_t>(number);
        }
        // Numbers above INT64_MAX need the unsigned 8-byte type, and negative ones must not go
        // there. For it 18446744073709551615 is returned as -1, which has the same 64 bits.
        // Narrower ranges are not looked at here.
        if (node.is_number_unsigned() ? node.get<uint64_t>() > uint64_t{INT64_MAX} && !holdsAllBits
                                      : node.get<int64_t>() < 0 && holdsAllBits)
            throw OverflowError(fmt::format("{} does not fit into {}", node.dump(), type.Name));
        return node.get<int64_t>();
    }

    [[noreturn]] static void Refuse(const TypeDescription& type, const json& node) {
        // An object or list is named by its type alone, since its content could be of any length;
        // other values are shown, as in "3.5 is no ...".
        throw FormatError(
            fmt::format("{} is no {}", node.is_structured() ? node.type_name() : node.dump(), type.Name));
    }

    // "item 3, Common.StaticData.OrbInfo.TotalNumCard: "
    std::string Place() const {
        // Without a list of items the number stays at -1 and is left out of the message.
        const std::string item = _item < 0 ? "" : fmt::format("item {}, ", _item);
        return _field == nullptr ? item : fmt::format("{}{}.{}: ", item, _type->Name, _field->Name);
    }

    const bool _whole;
    int _depth = 0;
    // The latest item and field that were looked at, for messages.
    int _item = -1;
    const TypeDescription* _type = nullptr;
    const FieldDescription* _field = nullptr;
};

// Appends to Text without building a document. Where commas belong is told from the last character
// written, so no state is kept for open lists and objects.
class Writer {
public:
    explicit Writer(bool whole) : _whole(whole) {}

    void Value(const TypeDescription& type, const void* value) {
        switch (type.Kind) {
        case ValueKind::Boolean:
        case ValueKind::Integer:
            Text += type.ToText(value);
            return;
        case ValueKind::Enumeration:
            // As a number, though Reader takes names as well.
            Text += std::to_string(type.ToInteger(value));
            return;
        case ValueKind::Float:
            // JSON has no word for what is no number.
            if (std::isfinite(type.ToDouble(value)))
                Text += type.ToText(value);
            else
                Quoted(type.ToText(value));
            return;
        case ValueKind::Text:
        case ValueKind::TextValue:
            Quoted(type.ToText(value));
            return;
        case ValueKind::Record:
            Record(type, value, false);
            return;
        case ValueKind::Pointer:
            Pointer(type, value);
            return;
        case ValueKind::List:
            Text += '[';
            for (size_t i = 0, count = type.Count(value); i < count; ++i) {
                Comma('[');
                Value(type.Element(), type.At(const_cast<void*>(value), i));
            }
            Text += ']';
            return;
        case ValueKind::Map:
            Text += '{';
            type.ForEach(value, [&](const void* key, const void* element) {
                // JSON knows text keys alone; Reader::Map turns them back with the FromText of the
                // key type.
                Name(type.KeyType().ToText(key));
                Value(type.Element(), element);
            });
            Text += '}';
            return;
        case ValueKind::Asset:
        case ValueKind::Reference:
        case ValueKind::Signal:
            // The name before it is already written, so a value must follow. Reader::Value passes
            // over these kinds whatever stands there.
            Text += "null";
            return;
        }
    }

    // `value` must be the start of a whole object of `type`, not of a base part in it. With
    // `named` the kind goes first.
    void Record(const TypeDescription& type, const void* value, bool named) {
        Text += '{';
        if (named) {
            Name(KindMember);
            Quoted(type.ShortName);
        }
        for (const FieldDescription& field : type.Fields) {
            if (field.IgnoredByJson && !_whole)
                continue;
            Name(field.Name);
            Value(field.Type(), field.In(value));
        }
        Text += '}';
    }

    std::string Text;

private:
    void Pointer(const TypeDescription& type, const void* value) {
        const void* target = type.Target(value);
        if (target == nullptr) {
            Text += "null";
            return;
        }
        const TypeDescription& element = type.Element();
        const TypeDescription& kind = type.TargetType(value);
        const void* whole = static_cast<const std::byte*>(target) - kind.OffsetOf(element);
        // The kind is named where Reader::KindOf could not tell it otherwise: the object differs
        // from the declared type, and that type is abstract or the mode is whole. If the two are
        // the same, the missing name already means the declared type.
        if (kind.Kind == ValueKind::Record)
            Record(kind, whole, &kind != &element && (_whole || element.Make == nullptr));
        else
            Value(kind, whole);
    }

    void Name(std::string_view name) {
        Comma('{');
        Quoted(name);
        Text += ':';
    }

    void Comma(char opening) {
        // Right after the opening bracket no comma is due. A text that ends in "{" does not
        // mislead this, because its closing quote comes last. Text must not be empty, so the
        // bracket has to be written first.
        if (Text.back() != opening)
            Text += ',';
    }

    void Quoted(std::string_view text) {
        // The library escapes the text. Invalid UTF-8 is replaced, where the default handler would
        // throw, and other characters beyond ASCII stay as they are.
        Text += json(text).dump(-1, ' ', false, json::error_handler_t::replace);
    }

    const bool _whole;
};

json Parse(std::string_view text) {
    try {
        // The last argument lets comments in the text pass; the one before it asks for exceptions,
        // which become FormatError below.
        return json::parse(text, nullptr, true, true);
    } catch (const json::exception& error) {
        throw FormatError(error.what());
    }
}

}

void ReadJson(std::string_view text, const TypeDescription& type, void* value) {
    Reader(false).Document(type, value, Parse(text));
}

std::string WriteJson(const TypeDescription& type, const void* value) {
    Writer writer(false);
    writer.Value(type, value);
    return std::move(writer.Text);
}

std::vector<SomeRecord> ReadJsonItems(std::string_view text, const TypeDescription& record) {
    const json document = Parse(text);
    if (document.is_null())
        return {};
    if (!document.is_object())
        throw FormatError("A table file holds an object with \"items\"");
    for (const auto& [name, member] : document.items()) {
        // The name may be in any letter case, and the first such member that is not null decides.
        // A file without one gives no records, just like a file that is only null.
        if (!EqualIgnoringCase(name, "items") || member.is_null())
            continue;
        if (!member.is_array())
            throw FormatError("\"items\" is no list");
        return Reader(false).Records(record, member);
    }
    return {};
}

std::string WriteMessagePack(const std::vector<SomeRecord>& records) {
    Writer writer(true);
    writer.Text = "[";
    for (const SomeRecord& record : records) {
        if (&record != &records.front())
            writer.Text += ',';
        // Named even if the kind is the one that the reader will ask for, so a list may mix kinds.
        writer.Record(*record.Kind, record.Object.get(), true);
    }
    writer.Text += ']';
    std::string bytes;
    // The finished text is parsed again for the library to encode. What Writer puts out must
    // therefore be valid JSON, numbers that are not finite included.
    json::to_msgpack(Parse(writer.Text), nlohmann::detail::output_adapter<char>(bytes));
    return bytes;
}

std::vector<SomeRecord> ReadMessagePack(std::string_view bytes, const TypeDescription& record) {
    try {
        // Whole mode must match WriteMessagePack: without it the kinds of records that can be
        // made, and the ignored fields, would be lost.
        return Reader(true).Records(record, json::from_msgpack(bytes));
    } catch (const json::exception& error) {
        throw FormatError(error.what());
    }
}

}
