/*
 * Builds a pugixml document from records and returns it as indented UTF-8 text. `FillRecord` walks
 * the fields of a record: what has a text form becomes an attribute, and the rest goes to
 * `AppendValue`, which makes child elements and calls back for nested records. `Document` supplies
 * the declaration and the root that the public writers fill.
 */
#include "staticdata/tables/XmlSerializer.h"

#include <pugixml.hpp>

#include <sstream>

namespace Common::Utility::XmlSerializer {
namespace {

using Engine::FieldDescription;
using Engine::TypeDescription;
using Engine::ValueKind;

void AppendValue(const TypeDescription& type, const void* value, const std::string& name,
                 pugi::xml_node parent);

void FillRecord(const TypeDescription& expected, const TypeDescription& kind, const void* record,
                pugi::xml_node node) {
    // Only a kind other than the expected one needs naming, as the reader takes the expected class
    // when the attribute is absent.
    if (&kind != &expected)
        node.append_attribute("xsi:type") = kind.ShortName.c_str();
    for (const FieldDescription& field : kind.Fields) {
        const TypeDescription& type = field.Type();
        if (type.ToText != nullptr)
            node.append_attribute(field.ElementName.c_str()) = type.ToText(field.In(record)).c_str();
        else
            AppendValue(type, field.In(record), field.ElementName, node);
    }
}

void AppendValue(const TypeDescription& type, const void* value, const std::string& name,
                 pugi::xml_node parent) {
    switch (type.Kind) {
    case ValueKind::Record:
        return FillRecord(type, type, value, parent.append_child(name.c_str()));
    case ValueKind::Pointer:
        // A null pointer leaves no element, so on reading the field keeps what its class gives it.
        if (const void* target = type.Target(value)) {
            const TypeDescription& kind = type.TargetType(value);
            // `target` points at the part that the pointer's class describes. If that lies 16
            // bytes into the actual kind, the whole object begins 16 bytes earlier, and the fields
            // of `kind` are reached from there.
            const void* whole = static_cast<const std::byte*>(target) - kind.OffsetOf(type.Element());
            FillRecord(type.Element(), kind, whole, parent.append_child(name.c_str()));
        }
        return;
    case ValueKind::List:
        // Items follow one another under the field's name with no element around them. An empty
        // list, or a null pointer in a list, leaves nothing behind.
        for (size_t i = 0, count = type.Count(value); i < count; ++i)
            AppendValue(type.Element(), type.At(const_cast<void*>(value), i), name, parent);
        return;
    // Text gets here only for list items, as `FillRecord` writes such fields as attributes.
    default:
        // Maps, references, signals and assets have no text.
        if (type.ToText != nullptr)
            parent.append_child(name.c_str()).text() = type.ToText(value).c_str();
    }
}

class Document {
public:
    explicit Document(const std::string& rootName) {
        pugi::xml_node declaration = _document.append_child(pugi::node_declaration);
        declaration.append_attribute("version") = "1.0";
        declaration.append_attribute("encoding") = "utf-8";
        Root = _document.append_child(rootName.c_str());
        Root.append_attribute("xmlns:xsi") = "http://www.w3.org/2001/XMLSchema-instance";
    }

    std::string Text() const {
        std::ostringstream text;
        _document.save(text, "  ", pugi::format_default, pugi::encoding_utf8);
        return text.str();
    }

    pugi::xml_node Root;

private:
    pugi::xml_document _document;
};

}

std::string Write(const SomeRecord& record) {
    Document document(record.Kind->ShortName);
    // Both types are the same, so the root never states its kind; reading it back takes a
    // deserializer for that very class.
    FillRecord(*record.Kind, *record.Kind, record.Object.get(), document.Root);
    return document.Text();
}

std::string WriteList(const TypeDescription& type, const std::vector<SomeRecord>& records) {
    Document document("ArrayOf" + type.ShortName);
    for (const SomeRecord& record : records)
        FillRecord(type, *record.Kind, record.Object.get(),
                   document.Root.append_child(type.ShortName.c_str()));
    return document.Text();
}

std::string WriteList(const std::vector<std::string>& texts) {
    Document document("ArrayOfString");
    for (const std::string& text : texts)
        document.Root.append_child("string").text() = text.c_str();
    return document.Text();
}

}
