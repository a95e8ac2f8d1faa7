/*
 * Turns the attributes and child elements of a component's element into Settings, one for each
 * field, and into listeners. Attribute text goes through FromText, which calls itself for the
 * items of a list; child elements go through ReadChild and ReadElement, which come back to
 * ReadChildren for nested records. Reading starts from the settings that are already there and
 * changes them, so order counts: attributes come before children, and later words win. References
 * are not resolved here but added to the blueprint's Paths, with the objects from which they are
 * to be followed.
 */
#include "engine/assets/FieldReader.h"

#include "engine/assets/ComponentClasses.h"
#include "engine/assets/FieldNames.h"
#include "engine/assets/Recipes.h"
#include "engine/base/NumberText.h"
#include "engine/base/Split.h"

#include <fmt/format.h>

#include <algorithm>

namespace Engine {
namespace {

// Bounds the recursion of ReadChildren: 32 calls may be open at once, and the next one throws.
constexpr int DeepestRecord = 32;

Setting* SettingOf(std::vector<Setting>& settings, const FieldDescription& field) {
    const auto found = std::ranges::find(settings, &field, &Setting::Field);
    return found != settings.end() ? &*found : nullptr;
}

// Keeps at most one Setting for each field, replacing an earlier one in its place. Callers may
// leave out Setting::Field, as it is set here. The result is a reference into the vector and lasts
// until the vector grows.
Setting& Put(std::vector<Setting>& settings, const FieldDescription& field, Setting setting) {
    setting.Field = &field;
    Setting* earlier = SettingOf(settings, field);
    return earlier != nullptr ? *earlier = std::move(setting) : settings.emplace_back(std::move(setting));
}

std::shared_ptr<void> ParseValue(const TypeDescription& type, std::string_view text) {
    // A type needs both functions: Make for an empty value and FromText to fill it.
    if (type.FromText == nullptr || type.Make == nullptr)
        throw FormatError("this cannot be written as one text; give it an element");
    std::shared_ptr<void> value = type.Make();
    type.FromText(value.get(), text);
    return value;
}

bool IsNumber(const FieldDescription& field) {
    return field.Type().Kind == ValueKind::Float || field.Type().Kind == ValueKind::Integer;
}

// Elements that cannot hold blanks may be parted by blanks alone, so "1 2 3" is three numbers.
// Once there is a comma, or if the elements may hold blanks, commas alone part them: the text
// "Main Canvas" is one item in a list of texts but two in a list of references.
std::vector<std::string_view> ItemsOf(std::string_view text, const TypeDescription& element) {
    const bool holdsBlanks = element.Kind == ValueKind::Text || element.Kind == ValueKind::TextValue ||
                             element.Kind == ValueKind::Record || element.Kind == ValueKind::List;
    if (!holdsBlanks && !text.contains(','))
        return Words(text);
    std::vector<std::string_view> items = Split(text, ',');
    if (!items.empty() && items.back().empty()) // "Main Canvas," is one path
        items.pop_back();
    return items;
}

// "Open(a, b), Close" are two.
std::vector<std::string_view> CallsOf(std::string_view text) {
    std::vector<std::string_view> calls;
    size_t begin = 0;
    // The loop runs one step past the last letter, so that the end of the text closes the last
    // call as a comma would. Commas count at depth 0 only, which keeps "Open(a, b)" whole; a ")"
    // without its "(" leaves the depth at 0.
    for (size_t i = 0, depth = 0; i <= text.size(); ++i) {
        if (i == text.size() || (text[i] == ',' && depth == 0)) {
            if (const std::string_view call = Trimmed(text.substr(begin, i - begin)); !call.empty())
                calls.push_back(call);
            begin = i + 1;
        } else if (text[i] == '(') {
            ++depth;
        } else if (text[i] == ')' && depth > 0) {
            --depth;
        }
    }
    return calls;
}

// The field that takes an asset written in place.
const FieldDescription& FieldFor(const XmlElement& recipe, const TypeDescription& record) {
    const AssetKind kind = Recipes::KindOf(recipe.Name());
    const auto takes = [&](const FieldDescription& field, AssetKind wanted) {
        const TypeDescription& type = field.Type();
        return (type.Kind == ValueKind::List ? type.Element() : type).Asset == wanted;
    };
    const FieldDescription* named =
        recipe.Has("field") ? &FindAuthoredField(record, recipe["field"]) : nullptr;
    // A sprite goes to the first field that takes sprites and, failing that, to the first that
    // takes textures. For other kinds both rounds are the same. With a "field" attribute, that one
    // field alone is considered, and it must still take the kind.
    for (const AssetKind wanted : {kind, kind == AssetKind::Sprite ? AssetKind::Texture : kind})
        for (const FieldDescription& field : record.Fields)
            if ((named == nullptr || named == &field) && takes(field, wanted))
                return field;
    throw KeyNotFoundError(fmt::format(
        "{} takes no {}", named != nullptr ? named->ElementName : record.ShortName, recipe.Name()));
}

// A "kind" attribute decides first, then the class that an earlier setting chose, then the base
// class itself. So an element that changes a template's value need not repeat its kind.
const TypeDescription& ClassOf(const Setting& pointer, const XmlElement& element) {
    const TypeDescription& base = pointer.Type->Element();
    const TypeDescription* kind = pointer.Class != nullptr ? pointer.Class : &base;
    if (element.Has("kind"))
        kind = element["kind"] == base.ShortName ? &base : base.FindSubKind(element["kind"]);
    if (kind == nullptr)
        throw KeyNotFoundError(fmt::format("{} is no kind of {}", element["kind"], base.ShortName));
    // A class without Make cannot be created, so the author has to name one of its kinds.
    if (kind->Make == nullptr)
        throw FormatError(fmt::format("Say which kind of {} this is", base.ShortName));
    return *kind;
}

}

// Attributes are read before children, so a child element that names the same field works on what
// the attribute has set.
void FieldReader::ReadComponent(PlannedComponent& component, const XmlElement& element) {
    element.ReadAttributes(
        [&](std::string_view name, std::string_view text) { ReadField(component, name, text, element); });
    ReadChildren(component.Settings, *component.Class, element);
}

void FieldReader::ReadField(PlannedComponent& component, std::string_view name, std::string_view text,
                            const XmlElement& where) {
    // "enabled" switches the component itself, unless its class has an element of that name, which
    // then takes the text.
    if (name == "enabled" && component.Class->FindElement(name) == nullptr) {
        component.IsEnabled = ParseBoolean(text);
        return;
    }
    const FieldDescription& field = FindAuthoredField(*component.Class, name);
    if (field.Type().Kind == ValueKind::Signal)
        ReadListeners(component, field, text, where);
    else
        ReadAttribute(component.Settings, field, text, where);
}

void FieldReader::ReadAttribute(Settings& settings, const FieldDescription& field, std::string_view text,
                                const XmlElement& where) {
    // A list of references has the kind List and passes this check; a single reference must lead
    // to one object.
    if (field.Type().Kind == ValueKind::Reference && text.contains('*'))
        throw FormatError("only lists take wildcards");
    Put(settings, field, FromText(field.Type(), text, where));
}

void FieldReader::ReadChildren(Settings& settings, const TypeDescription& record, const XmlElement& element) {
    if (_depth == DeepestRecord)
        throw OverflowError("Records lie too deep in one another");
    ++_depth;
    for (const XmlElement& child : element.Children())
        child.Try([&] { ReadChild(settings, record, child, element); });
    --_depth;
}

void FieldReader::ReadChild(Settings& settings, const TypeDescription& record, const XmlElement& child,
                            const XmlElement& parent) {
    if (child.Name() == "Object" || child.Name() == "Use")
        throw FormatError(
            fmt::format("An object lies beside the components of its parent, not in {}", parent.Name()));
    // An element named after an asset kind describes an asset in place. With a "value" attribute
    // it is read as an ordinary field of that name instead.
    const bool isRecipe = Recipes::KindOf(child.Name()) != AssetKind::None && !child.Has("value");
    const auto read = [&](Setting& setting) {
        if (isRecipe)
            setting = {.Type = setting.Type,
                       .Where = child,
                       .Value = Recipes::Read(setting.Type->Asset, std::string(child["name"]), child)};
        else
            ReadElement(setting, child);
    };

    const FieldDescription& field =
        isRecipe ? FieldFor(child, record) : FindAuthoredField(record, child.Name());
    const TypeDescription& type = field.Type();
    const Setting* earlier = SettingOf(settings, field);
    if (type.Kind != ValueKind::List && type.Kind != ValueKind::Map) {
        // Work is done on a copy of the earlier setting: a record keeps the parts that this
        // element does not mention, and if reading throws, the earlier setting stays as it was.
        Setting setting = earlier != nullptr ? *earlier : Setting{.Type = &type};
        read(setting);
        Put(settings, field, std::move(setting));
        return;
    }

    // The element is read in full, with its key, before the list is touched, so a mistake in it
    // does not clear or change the list. Items that an attribute of the same parent gave have that
    // parent as their Where, so they stay and this one is added after them.
    Setting element{.Type = &type.Element()};
    read(element);
    if (type.Kind == ValueKind::Map)
        element.Key = ParseValue(type.KeyType(), child.Required("key"));
    // The elements of one parent make one list, in place of the one that a used template has.
    if (earlier == nullptr || earlier->Where.Node != parent.Node)
        Put(settings, field, {.Type = &type, .Where = parent});
    // Looked up afresh, because Put may just have added the setting or moved the others, and
    // `earlier` may be null.
    SettingOf(settings, field)->Parts.push_back(std::move(element));
}

void FieldReader::ReadElement(Setting& setting, const XmlElement& element) {
    const TypeDescription& type = *setting.Type;
    // Everything but records and pointers is written as one text in "value"; "key" is let through
    // for the elements of maps.
    if (type.Kind != ValueKind::Record && type.Kind != ValueKind::Pointer) {
        element.AllowOnly({"key", "value"});
        setting = FromText(type, element.Required("value"), element);
        return;
    }
    setting.Where = element;
    // The parts refer to fields of the class they were read for, so they are dropped when the
    // class changes. With the same class they stay and are changed field by field.
    if (type.Kind == ValueKind::Pointer)
        if (const TypeDescription* kind = &ClassOf(setting, element);
            std::exchange(setting.Class, kind) != kind)
            setting.Parts.clear();
    const TypeDescription& record = setting.Class != nullptr ? *setting.Class : type;
    element.ReadAttributes([&](std::string_view name, std::string_view text) {
        // "kind" has been used by ClassOf if this is a pointer, and "key" belongs to the map
        // around it. Both are ordinary fields otherwise: a record with a field that answers to
        // "key" gets the text.
        const bool isOwn = (name == "kind" && setting.Class != nullptr) ||
                           (name == "key" && LookForAuthoredField(record, name) == nullptr);
        if (!isOwn)
            ReadAttribute(setting.Parts, FindAuthoredField(record, name), text, element);
    });
    ReadChildren(setting.Parts, record, element);
}

Setting FieldReader::FromText(const TypeDescription& type, std::string_view text, const XmlElement& where) {
    Setting setting{.Type = &type, .Where = where};
    if (type.Kind == ValueKind::Reference) {
        setting.Path = AddPath(Trimmed(text), where);
    } else if (type.Kind == ValueKind::Asset) {
        // A template is looked up like other assets, but its value is let go and its path is kept
        // instead, provided that it was found.
        setting.Value = where.File->FindAsset(type.Asset, text);
        if (type.Asset == AssetKind::Template && std::exchange(setting.Value, nullptr) != nullptr)
            setting.TemplatePath = text;
    } else if (type.Kind == ValueKind::List) {
        for (const std::string_view item : ItemsOf(text, type.Element()))
            setting.Parts.push_back(FromText(type.Element(), item, where));
    } else if (type.Kind == ValueKind::Record && std::ranges::all_of(type.Fields, IsNumber)) {
        // A record made of numbers alone can be written in one text, in the order of its fields:
        // for two fields "3 4" sets the first to 3 and the second to 4, and "3" is an error. Other
        // records need a FromText of their own.
        const std::vector<std::string_view> numbers = Words(text);
        if (numbers.size() != type.Fields.size())
            throw FormatError(fmt::format("\"{}\" is not {} numbers", text, type.Fields.size()));
        for (size_t i = 0; i < numbers.size(); ++i)
            ReadAttribute(setting.Parts, type.Fields[i], numbers[i], where);
    } else {
        setting.Value = ParseValue(type, text);
    }
    return setting;
}

// Each call has the form path:Component:Operation(argument), of which only the operation is
// required. The listeners that this signal had before, for instance from a template, are removed
// first; those of other signals stay.
void FieldReader::ReadListeners(PlannedComponent& component, const FieldDescription& signal,
                                std::string_view text, const XmlElement& where) {
    std::erase_if(component.Listeners,
                  [&](const PlannedListener& listener) { return listener.Signal == &signal; });
    for (std::string_view call : CallsOf(text)) {
        PlannedListener listener{.Signal = &signal, .Where = where};
        if (const size_t open = call.find('('); open != std::string_view::npos) {
            if (!call.ends_with(')'))
                throw FormatError(fmt::format("\"{}\" lacks its )", call));
            // In "Window:Open(5)" the bracket is at 11 and the length is 14, so one letter is
            // taken from 12 on: "5". For "Open()" the condition is 6 < 6, and the argument stays
            // unset.
            if (open + 2 < call.size())
                listener.Argument = call.substr(open + 1, call.size() - open - 2);
            call = call.substr(0, open);
        }
        // The argument is cut off by now, so a colon or star in it does no harm. The last colon
        // parts the operation from the path, which may hold another colon before its component.
        // Without a colon, npos + 1 is 0 and the whole call is the operation.
        const size_t colon = call.rfind(':');
        if (call.contains('*'))
            throw FormatError("only lists take wildcards");
        if (colon != std::string_view::npos)
            listener.Path = AddPath(call.substr(0, colon), where);
        listener.OperationName = Trimmed(call.substr(colon + 1));
        component.Listeners.push_back(std::move(listener));
    }
}

// "Window/Title:Label" becomes the path "Window/Title" and the component class Label; an empty
// text gives no path at all. Settings and listeners keep the returned pointer while further paths
// are added, so Paths must be a container that does not move its elements as it grows.
ObjectPath* FieldReader::AddPath(std::string_view text, const XmlElement& where) {
    if (text.empty())
        return nullptr;
    const size_t colon = text.find(':');
    const TypeDescription* component =
        colon != std::string_view::npos ? &ComponentClasses::Find(text.substr(colon + 1)) : nullptr;
    return &_blueprint.Paths.emplace_back(ObjectPath{.Where = where,
                                                     .Text = std::string(text.substr(0, colon)),
                                                     .From = &_from,
                                                     .Root = &_root,
                                                     .Component = component});
}

}
