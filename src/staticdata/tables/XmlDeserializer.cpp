/*
 * Turns XML text into records by walking a pugixml tree and the type descriptions side by side.
 * `ReadDocument` parses the text, refuses stray content and repeated attributes, and then hands a
 * `Reader` and the root to the caller's function. In the reader, `Record` makes an object of the
 * chosen kind and `Fill` sets its fields, coming back through `Value` for nested ones until `Text`
 * converts plain values. The reader also remembers the last field it found, from which
 * `ReadDocument` puts line and field in front of format and overflow errors.
 */
#include "staticdata/tables/XmlDeserializer.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>
#include <pugixml.hpp>

#include <algorithm>

namespace Common::Utility {
namespace {

using Engine::FieldDescription;
using Engine::FormatError;
using Engine::TypeDescription;
using Engine::ValueKind;

// Deeper than any record; what is deeper still would exhaust the stack.
constexpr int MostDepth = 64;

bool IsText(const pugi::xml_node& node) {
    return node.type() == pugi::node_pcdata || node.type() == pugi::node_cdata;
}

// Joins the text below the node in document order: "a<b>c</b>d" gives "acd".
void AppendInnerText(const pugi::xml_node& node, std::string& text, int depth) {
    if (depth > MostDepth)
        throw FormatError("Too many elements in one another");
    for (const pugi::xml_node child : node.children()) {
        if (IsText(child))
            text += child.value();
        else
            AppendInnerText(child, text, depth + 1);
    }
}

class Reader {
public:
    SomeRecord Record(const TypeDescription& expected, const pugi::xml_node& node) {
        const TypeDescription& kind = KindOf(expected, node);
        SomeRecord record{kind.Make(), &kind};
        Fill(kind, record.Object.get(), node);
        return record;
    }

    void Value(const TypeDescription& type, void* value, const pugi::xml_node& node) {
        switch (type.Kind) {
        case ValueKind::Record: {
            // Built apart and then assigned, so a repeated element replaces the earlier value
            // whole instead of merging into it.
            const SomeRecord fresh = Record(type, node);
            type.Assign(value, fresh.Object.get());
            return;
        }
        case ValueKind::Pointer: {
            const SomeRecord record = Record(type.Element(), node);
            type.Point(value, record.Object, *record.Kind);
            return;
        }
        default:
            Text(type, value, node);
        }
    }

    // "line 12, Common.StaticData.MoveInfo.Speed: "
    std::string Place(std::string_view text) const {
        if (_field == nullptr)
            return {};
        const auto before = text.substr(0, static_cast<size_t>(std::max<ptrdiff_t>(_node.offset_debug(), 0)));
        return fmt::format("line {}, {}.{}: ", 1 + std::ranges::count(before, '\n'), _type->Name,
                           _field->Name);
    }

private:
    static const TypeDescription& KindOf(const TypeDescription& expected, const pugi::xml_node& node) {
        const pugi::xml_attribute name = node.attribute("xsi:type");
        const TypeDescription* kind = name ? expected.FindSubKind(name.value()) : nullptr;
        // A kind that isn't listed falls back on the expected class, and the check below fails
        // only when the class so chosen can't be made.
        if (kind == nullptr)
            kind = &expected;
        if (kind->Make == nullptr)
            throw Engine::NotSupportedError(fmt::format(
                "<{}> is a {} of unknown kind \"{}\"; is it listed in the SubKinds of that record?",
                node.name(), kind->Name, name.value()));
        return *kind;
    }

    void Fill(const TypeDescription& type, void* record, const pugi::xml_node& node) {
        // The outermost record counts as 1, so 64 nested records pass and the 65th throws.
        if (++_depth > MostDepth)
            throw FormatError("Too many records in one another");
        // `Append` adds to what is there, so entries that the class sets up itself would otherwise
        // stay in front of those from the file.
        for (const FieldDescription& field : type.Fields)
            if (field.Type().Kind == ValueKind::List)
                field.Type().Clear(field.In(record));
        // Attributes go before children, since the later write is the one that stays. Names
        // without a field are skipped.
        for (const pugi::xml_attribute attribute : node.attributes())
            if (const FieldDescription* field = Find(type, attribute.name(), node))
                if (const TypeDescription& fieldType = field->Type(); fieldType.FromText != nullptr)
                    fieldType.FromText(field->In(record), attribute.value());
        for (const pugi::xml_node child : node.children()) {
            const FieldDescription* field = Find(type, child.name(), child);
            if (field == nullptr)
                continue;
            const TypeDescription& fieldType = field->Type();
            // The new item is filled before another is appended, because a growing vector can move
            // its items and leave the address stale.
            if (fieldType.Kind == ValueKind::List)
                Value(fieldType.Element(), fieldType.Append(field->In(record)), child);
            else
                Value(fieldType, field->In(record), child);
        }
        --_depth;
    }

    const FieldDescription* Find(const TypeDescription& type, std::string_view name,
                                 const pugi::xml_node& node) {
        const FieldDescription* field = type.FindElement(name);
        // Only a hit moves the place, so a message names the last known field. For an attribute
        // the node is its element, whose line is then reported.
        if (field != nullptr) {
            _type = &type;
            _field = field;
            _node = node;
        }
        return field;
    }

    void Text(const TypeDescription& type, void* value, const pugi::xml_node& node) {
        if (type.FromText == nullptr)
            throw Engine::NotSupportedError(fmt::format("{} has no XML form", type.Name));
        const pugi::xml_node first = IsText(node) ? node : node.first_child();
        // An empty element has no child, and the null node of pugixml gives "" as its value, so
        // the type is handed an empty text.
        if (!first || (IsText(first) && !first.next_sibling()))
            return type.FromText(value, first.value());
        // Broken up by comments or elements.
        std::string text;
        // Starting from the depth of the records makes both kinds of nesting share one limit.
        AppendInnerText(node, text, _depth);
        type.FromText(value, text);
    }

    int _depth = 0;
    // The latest field that was found and where, for messages.
    const TypeDescription* _type = nullptr;
    const FieldDescription* _field = nullptr;
    pugi::xml_node _node;
};

// The parser lets these two pass, and tables are written by hand.
void RefuseAllBeside(const pugi::xml_node& root, const pugi::xml_document& document) {
    // With `parse_fragment` even an empty text parses without error, so a missing root shows up
    // only here.
    if (!root)
        throw FormatError("There is no root element");
    for (const pugi::xml_node node : document.children()) {
        if (IsText(node))
            throw FormatError(
                fmt::format("Text stands beside the root element at byte {}", node.offset_debug()));
        if (node != root)
            throw FormatError(fmt::format("<{}> stands beside the root element", node.name()));
    }
}

void RefuseRepeatedAttributes(const pugi::xml_node& root) {
    const auto refuse = [](const pugi::xml_node& node) {
        // `attribute` finds the first of a name, so a second one differs from it.
        for (const pugi::xml_attribute attribute : node.attributes())
            if (node.attribute(attribute.name()) != attribute)
                throw FormatError(fmt::format("<{}> at byte {} has the attribute {} twice", node.name(),
                                              node.offset_debug(), attribute.name()));
        return false;
    };
    refuse(root);
    // `find_node` starts below the root, which is why the root is checked separately, and it goes
    // on through the whole tree while the result is false.
    root.find_node(refuse);
}

// Reads a document with `read`, which gets the reader and the root element.
template <class Read>
auto ReadDocument(std::string_view text, const Read& read) {
    pugi::xml_document document;
    const pugi::xml_parse_result parsed = document.load_buffer(
        text.data(), text.size(), pugi::parse_default | pugi::parse_fragment, pugi::encoding_utf8);
    if (!parsed)
        throw FormatError(fmt::format("{} at byte {}", parsed.description(), parsed.offset));
    const pugi::xml_node root = document.document_element();
    RefuseAllBeside(root, document);
    RefuseRepeatedAttributes(root);
    Reader reader;
    try {
        return read(reader, root);
    } catch (const FormatError& error) {
        // `Place` reads a node of the document, which is still alive here. A `NotSupportedError`
        // passes on without a place.
        throw FormatError(reader.Place(text) + error.what());
    } catch (const Engine::OverflowError& error) {
        throw Engine::OverflowError(reader.Place(text) + error.what());
    }
}

}

SomeRecord XmlDeserializer::Deserialize(std::string_view text) const {
    return ReadDocument(text, [&](Reader& reader, const pugi::xml_node& root) {
        if (_type.Kind != ValueKind::List)
            return reader.Record(_type, root);
        SomeRecord list{_type.Make(), &_type};
        for (const pugi::xml_node item : root.children())
            reader.Value(_type.Element(), _type.Append(list.Object.get()), item);
        return list;
    });
}

std::vector<SomeRecord> XmlDeserializer::DeserializeRecords(std::string_view text) const {
    return ReadDocument(text, [&](Reader& reader, const pugi::xml_node& root) {
        std::vector<SomeRecord> records;
        for (const pugi::xml_node item : root.children())
            records.push_back(reader.Record(_type, item));
        return records;
    });
}

}
