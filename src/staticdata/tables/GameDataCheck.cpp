/*
 * Checks the tables and texts of a source folder against the type descriptions and collects the
 * mistakes. CheckGameData sets up a catcher for reports, then hands the files of each bundle to
 * CheckTable or CheckTexts. CheckTable looks up the file in AllTables and goes on with JsonCheck
 * or CheckXml. Both follow the file and its description side by side and read values into objects
 * that are thrown away, as only the errors matter.
 */
#include "staticdata/tables/GameDataCheck.h"

#include "engine/assets/AuthoredFile.h"
#include "engine/assets/BundleContent.h"
#include "engine/assets/BundleFolder.h"
#include "engine/base/Letters.h"
#include "engine/reflect/Describe.h"
#include "foundation/shared/JsonText.h"
#include "staticdata/locale/LocaleManager.h"
#include "staticdata/records/BattleRecords.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/LobbyRecords.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/tables/AnimationCurves.h"
#include "staticdata/tables/TableFile.h"
#include "staticdata/tables/VAEffectInfo.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <map>
#include <sstream>

namespace Common::StaticInfo {
namespace {

using Engine::BundleFile;
using Engine::FieldDescription;
using Engine::FormatError;
using Engine::TypeDescription;
using Engine::ValueKind;
using Engine::XmlElement;
using nlohmann::json;

// Ties a file name or pattern to what its content must look like. Record describes one record,
// while JsonList describes the whole of a JSON file that holds many.
struct Table {
    std::string Files; // one, or several with a "*"
    const TypeDescription& Record;
    const TypeDescription* JsonList; // {"items": [...]}; none for a file of one record
};

template <class Record>
Table ListOf(const std::string& files) {
    using Items = std::map<std::string, std::vector<std::shared_ptr<Record>>>;
    // Describing the outer object as a map lets JsonCheck treat it like any other value, and
    // leaves the name of its member open.
    return {files, Engine::TypeOf<Record>(), &Engine::TypeOf<Items>()};
}
template <class Record>
Table Single(const std::string& file) {
    return {file, Engine::TypeOf<Record>(), nullptr};
}

// The catalogue is included with its macros turned into entries, so a table listed there is
// checked without a change here. An EFFECTS line gives two entries: a list of strings, and the
// records in the XML files of its folder.
const std::vector<Table>& AllTables() {
    static const std::vector<Table> tables = {
#define KEYED(accessor, file, key, space, record) ListOf<Common::space::record>(file),
#define EFFECTS(accessor, file, folder, space, record)                                                       \
    ListOf<std::string>(file), ListOf<Common::space::record>(folder "/*.xml"),
#define SINGLE(accessor, file, space, record) Single<Common::space::record>(file),
#define PARAMETERS(accessor, file, key, space, record) ListOf<Common::space::record>(file),
#include "staticdata/tables/TableCatalogue.inc"
        Single<Pool::Info::AnimationCurves>("AnimationCurves.xml")};
    return tables;
}

bool Matches(const std::string& files, const std::string& path) {
    const size_t star = files.find('*');
    return star == std::string::npos
               ? path == files
               : path.starts_with(files.substr(0, star)) && path.ends_with(files.substr(star + 1));
}

// Files write a record the same way whether a field holds it directly or by pointer, so the
// pointer is taken off before comparing.
const TypeDescription& Innermost(const TypeDescription& type) {
    return type.Kind == ValueKind::Pointer ? type.Element() : type;
}

// No name, or the type's own, means the type itself. Any other must be one of its described kinds.
const TypeDescription& KindOf(const TypeDescription& type, std::string_view name) {
    const TypeDescription* kind = name.empty() || name == type.ShortName ? &type : type.FindSubKind(name);
    if (kind == nullptr)
        throw FormatError(fmt::format("{} is no kind of {}", name, type.ShortName));
    return *kind;
}

void CheckXml(const XmlElement& element, const TypeDescription& expected) {
    const TypeDescription& known = Innermost(expected);
    if (known.Kind != ValueKind::Record)
        return element.Try([&] { known.FromText(known.Make().get(), element.Node.child_value()); });
    // Starts as the declared type, so the rest of the element can still be checked when xsi:type
    // names an unknown kind.
    const TypeDescription* type = &known;
    element.Try([&] { type = &KindOf(known, element["xsi:type"]); });
    element.ReadAttributes([&](std::string_view name, std::string_view value) {
        // Names with a colon, such as xsi:type, belong to XML and not to the record.
        if (name.contains(':'))
            return;
        const FieldDescription* field = type->FindElement(name);
        // A field whose type cannot be read from plain text can only be a child element, so it
        // counts as unknown here.
        if (field == nullptr || field->Type().FromText == nullptr)
            throw FormatError(fmt::format("{} has no such attribute", type->ShortName));
        field->Type().FromText(field->Type().Make().get(), value);
    });
    // A child found under a list field is one item of that list, so it is held against the element
    // type and not the list's.
    for (const XmlElement& child : element.Children())
        if (const FieldDescription* field = type->FindElement(child.Name()))
            CheckXml(child, field->Type().Kind == ValueKind::List ? field->Type().Element() : field->Type());
        else
            child.Complain(fmt::format("{} has no {}", type->ShortName, child.Name()));
}

void CheckXml(const BundleFile& file, const std::string& text, const Table& table) {
    const auto parsed = Engine::AuthoredFile::Parse(file.Place, text, {});
    if (parsed == nullptr)
        return;
    // In a file of one record the root is the record; otherwise each child of the root is one.
    if (table.JsonList == nullptr)
        return CheckXml(parsed->Root(), table.Record);
    for (const XmlElement& record : parsed->Root().Children())
        CheckXml(record, table.Record);
}

// Goes with the parser through the text, as what that builds knows no lines.
class JsonCheck {
public:
    JsonCheck(std::string file, const std::string& text)
        : _file(std::move(file)), _text(text), _input(text) {}

    // The given type is what the outermost value must be. From there on, names and list items set
    // what is expected next.
    void Run(const TypeDescription& type) {
        _next = &type;
        const auto look = [this](int, json::parse_event_t event, const json& node) {
            // Errors in the content are caught inside the callback, so one bad value does not end
            // the parse and later ones are found too.
            try {
                Look(event, node);
            } catch (const Engine::Error& error) {
                Complain(_place, error.what());
            }
            // False would make the parser discard what it has just read and skip events that _open
            // needs to stay in step.
            return true;
        };
        try {
            // The last two arguments ask for exceptions on broken syntax and for comments to be
            // skipped.
            [[maybe_unused]] const json whole = json::parse(_input, look, true, true);
        } catch (const json::parse_error& error) {
            // Broken syntax ends the parse and brings its own position, so the last name's place
            // is not used.
            Complain(error.byte, error.what());
        }
    }

private:
    using Event = json::parse_event_t;

    void Look(Event event, const json& node) {
        switch (event) {
        case Event::key:
            // The stream now stands just behind the name. Only names move the place, so a mistake
            // in a list item is reported at the line of the last name before it.
            _place = size_t(_input.tellg());
            return Name(node.get_ref<const std::string&>());
        case Event::object_start:
        case Event::array_start:
            return Open(event == Event::array_start);
        case Event::object_end:
        case Event::array_end:
            return _open.pop_back();
        case Event::value:
            return Value(node);
        }
    }

    void Name(const std::string& name) {
        const TypeDescription* owner = _open.back();
        // Cleared first, so that the value of an unknown name goes unchecked instead of being held
        // against the previous member's type.
        _next = nullptr;
        _isKind = name == "@type";
        if (owner == nullptr || _isKind)
            return;
        if (owner->Kind == ValueKind::Map) {
            // In a map the names are keys, not fields. The element type is set before the key is
            // read, so the value is still checked after a bad key.
            _next = &owner->Element();
            return owner->KeyType().FromText(owner->KeyType().Make().get(), name);
        }
        const FieldDescription* field = owner->FindField(name);
        if (field == nullptr)
            throw FormatError(fmt::format("{} has no {}", owner->ShortName, name));
        _next = &field->Type();
    }

    void Open(bool isList) {
        const TypeDescription* type = Expected();
        const bool fits =
            type == nullptr || (isList ? type->Kind == ValueKind::List
                                       : type->Kind == ValueKind::Record || type->Kind == ValueKind::Map);
        // Pushed before the throw, since the end event takes one entry off in either case. A null
        // entry leaves what is inside unchecked.
        _open.push_back(fits ? type : nullptr);
        if (!fits)
            throw FormatError(fmt::format("{} is no {}", isList ? "A list" : "An object", type->ShortName));
    }

    void Value(const json& node) {
        // A string after "@type" replaces the open record's type, so the members after it are
        // looked up in the named kind. Those before it have already been held against the declared
        // one.
        if (std::exchange(_isKind, false) && _open.back() != nullptr && node.is_string())
            _open.back() = &KindOf(*_open.back(), node.get_ref<const std::string&>());
        else if (const TypeDescription* type = Expected(); type != nullptr && !node.is_null())
            Utility::ReadJson(node.dump(), *type, type->Make().get());
    }

    // What comes now is to be this; none where nobody knows.
    const TypeDescription* Expected() const {
        // Inside a list the element type counts and not _next, which the names within one item
        // have changed by the time the next item comes.
        const bool isItem =
            !_open.empty() && _open.back() != nullptr && _open.back()->Kind == ValueKind::List;
        const TypeDescription* type = isItem ? &_open.back()->Element() : _next;
        return type != nullptr ? &Innermost(*type) : nullptr;
    }

    void Complain(size_t place, const std::string& text) {
        const auto end = _text.begin() + std::ptrdiff_t(std::min(place, _text.size()));
        Engine::Report({_file, 1 + int(std::count(_text.begin(), end, '\n')), text});
    }

    // The text is held by reference and must outlive this object. The stream has a copy of its
    // own, whose read position shows how far the parser has come.
    const std::string _file, &_text;
    std::istringstream _input;
    std::vector<const TypeDescription*> _open; // records, lists and maps; none for what is not known
    const TypeDescription* _next = nullptr;    // the member whose name was read last
    size_t _place = 0;                         // of that name
    // Set from the name "@type" until the plain value after it is read.
    bool _isKind = false;
};

void CheckTable(BundleFile& file) {
    // The first matching entry wins, so order in the table list matters where a name and a pattern
    // both fit.
    const auto table =
        std::ranges::find_if(AllTables(), [&](const Table& each) { return Matches(each.Files, file.Path); });
    if (table == AllTables().end())
        return Engine::Report({file.Place, 0, "No table has this name: see TableCatalogue.inc"});
    const std::string& text = file.Read();
    if (TableFile::IsJson(file.Path))
        JsonCheck(file.Place, text).Run(table->JsonList != nullptr ? *table->JsonList : table->Record);
    else
        CheckXml(file, text, *table);
}

void CheckTexts(BundleFile& file) {
    if (!file.Path.ends_with(".csv"))
        return;
    std::map<std::string, int, std::less<>> lines;
    Locale::LocaleManager::ReadTexts(
        file.Read(),
        [&](std::string_view key, const std::string&, int number) {
            const auto [first, isNew] = lines.emplace(key, number);
            if (!isNew)
                Engine::Report({file.Place, number,
                                fmt::format("The text {} is in line {} already", key, first->second)});
        },
        [&](std::string_view line, int number) {
            Engine::Report(
                {file.Place, number, fmt::format("A text is a key, a comma and the text, not \"{}\"", line)});
        });
}

}

std::set<Engine::Mistake> CheckGameData(const std::string& assets) {
    // The set sorts the mistakes and keeps equal ones just once.
    std::set<Engine::Mistake> mistakes;
    // In place before the folder is opened, so that reports from opening and reading are caught as
    // well.
    const Engine::MistakeCatcher catcher([&](const Engine::Mistake& mistake) { mistakes.insert(mistake); });
    const Engine::BundleFolder bundles(assets);
    for (const auto& [name, check] :
         {std::pair("static_data/common", &CheckTable), std::pair("static_data/mono", &CheckTable),
          std::pair("static_data/locale", &CheckTexts)})
        if (const auto bundle = bundles.Find(name))
            for (BundleFile& file : bundle->Content().Files())
                check(file);
    return mistakes;
}

}
