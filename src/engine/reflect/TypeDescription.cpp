/*
 * Builds descriptions piece by piece, keeps those of records in one registry shared by all
 * threads, and answers questions about them: by run-time type, by name, or by the offset of a
 * base. Records enter the registry through Keep and are never taken out, so a pointer once found
 * stays valid. Inherited parts are copied in flat by AddBase, which is why the searches never
 * climb from base to base. The rest turns enumeration values and operation arguments into the form
 * that is wanted.
 */
#include "engine/reflect/TypeDescription.h"

#include "engine/base/Errors.h"
#include "engine/base/Letters.h"
#include "engine/base/NumberText.h"
#include "engine/base/Split.h"
#include "engine/reflect/Describe.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <mutex>
#include <shared_mutex>

namespace Engine {
namespace {

// Each class is added by whoever first asks for its description, on whatever thread.
struct Registry {
    // Guards the map only. The descriptions are read without it.
    std::shared_mutex Guard;
    std::unordered_map<std::type_index, const TypeDescription*> Types;
};

// Made on first use, so it is there even when a description is asked for while another file's
// statics are being set up.
Registry& Registered() {
    static Registry all;
    return all;
}

}

// Null also for a described class whose description nobody has asked for yet.
const TypeDescription* FindDescription(std::type_index identity) {
    Registry& all = Registered();
    const std::shared_lock reading(all.Guard);
    const auto found = all.Types.find(identity);
    return found == all.Types.end() ? nullptr : found->second;
}

const TypeDescription& DescriptionOfObject(std::type_index identity, const TypeDescription& expected) {
    if (identity == expected.Identity)
        return expected;
    // The lock is released again by the time this returns. That matters for the loop below: kind()
    // may call Keep, which takes the same mutex for writing.
    if (const TypeDescription* found = FindDescription(identity))
        return *found;
    // The kinds that a class names are described when first asked for.
    for (auto* kind : expected.SubKinds)
        if (kind().Identity == identity)
            return kind();
    throw InvalidCastError(fmt::format("A class derived from {} has no description", expected.Name));
}

const FieldDescription* TypeDescription::FindField(std::string_view name) const {
    const auto found = FieldsByName.find(name);
    if (found != FieldsByName.end())
        return &Fields[found->second];
    // While options run, the look-ups are not built yet, so an empty index means searching the
    // fields one by one.
    if (!FieldsByName.empty())
        return nullptr;
    const auto field = std::ranges::find(Fields, name, &FieldDescription::Name);
    return field == Fields.end() ? nullptr : &*field;
}

const FieldDescription* TypeDescription::FindElement(std::string_view elementName) const {
    const auto found = FieldsByElement.find(elementName);
    return found == FieldsByElement.end() ? nullptr : &Fields[found->second];
}

const OperationDescription* TypeDescription::FindOperation(std::string_view name) const {
    // The latest, so that a class may describe an operation of its base anew.
    const auto found =
        std::find_if(Operations.rbegin(), Operations.rend(),
                     [&](const OperationDescription& operation) { return operation.Name == name; });
    return found == Operations.rend() ? nullptr : &*found;
}

const TypeDescription* TypeDescription::FindSubKind(std::string_view shortName) const {
    static std::mutex filling; // the first to ask fills the list, on whatever thread
    const std::lock_guard alone(filling);
    if (SubKindsByName.empty()) {
        for (auto* kind : SubKinds)
            if (!SubKindsByName.emplace(kind().ShortName, &kind()).second)
                throw DuplicateKeyError(fmt::format("{} has two kinds named {}", Name, kind().ShortName));
    }
    const auto found = SubKindsByName.find(shortName);
    return found == SubKindsByName.end() ? nullptr : found->second;
}

// When several members share a value, the first one listed gives the name.
const std::string* TypeDescription::FindMemberName(int64_t value) const {
    const auto found = std::ranges::find(Members, value, &EnumMember::Value);
    return found == Members.end() ? nullptr : &found->Name;
}

// Types are compared by address, which works because each has a single description. Bases also
// holds the bases of bases, so one search is enough.
bool TypeDescription::IsOrDerivesFrom(const TypeDescription& other) const {
    return this == &other || std::ranges::find(Bases, &other, &BaseDescription::Type) != Bases.end();
}

size_t TypeDescription::OffsetOf(const TypeDescription& base) const {
    if (this == &base)
        return 0;
    const auto found = std::ranges::find(Bases, &base, &BaseDescription::Type);
    if (found == Bases.end())
        throw InvalidCastError(fmt::format("{} is no {}", Name, base.Name));
    return found->Offset;
}

// Reads either a number, which need not belong to a member, or names joined by commas, whose
// values are combined bit by bit: with Read = 1 and Write = 2, "Read, Write" gives 3. No member
// name can begin with a sign or digit, so the first character decides.
int64_t ParseEnumeration(const TypeDescription& type, std::string_view text) {
    const std::string_view whole = Trimmed(text);
    if (!whole.empty() &&
        (whole.front() == '-' || whole.front() == '+' || (whole.front() >= '0' && whole.front() <= '9')))
        return ParseInteger(whole, std::numeric_limits<int64_t>::min(), std::numeric_limits<int64_t>::max());

    int64_t value = 0;
    // The `<=` lets the loop look at an empty last piece, so empty text and a trailing comma as in
    // "Read," throw instead of passing unnoticed.
    for (size_t start = 0; start <= whole.size();) {
        const size_t end = std::min(whole.find(',', start), whole.size());
        const std::string_view name = Trimmed(whole.substr(start, end - start));
        // The exact spelling first: some enumerations have members that differ in letter case alone.
        auto member = std::ranges::find(type.Members, name, &EnumMember::Name);
        if (member == type.Members.end())
            member = std::ranges::find_if(
                type.Members, [&](const EnumMember& m) { return EqualIgnoringCase(m.Name, name); });
        if (member == type.Members.end())
            throw FormatError(fmt::format("\"{}\" is no member of {}", name, type.Name));
        value |= member->Value;
        start = end + 1;
    }
    return value;
}

// A combination without a name of its own, such as 3 above, is written as its number, which
// ParseEnumeration reads back.
std::string FormatEnumeration(const TypeDescription& type, int64_t value) {
    const std::string* name = type.FindMemberName(value);
    return name != nullptr ? *name : std::to_string(value);
}

namespace Detail {

TypeDescription Begin(std::string_view codeName, ValueKind kind, size_t size, std::type_index identity) {
    TypeDescription type{.Name = DottedName(codeName), .Kind = kind, .Size = size, .Identity = identity};
    // For a name without a dot, rfind gives npos, and npos + 1 is 0, so the whole name is taken.
    type.ShortName = type.Name.substr(type.Name.rfind('.') + 1);
    return type;
}

// Shifts everything from the base's start to this type's start. With the base at 16, a field at 4
// in it lands at 20, and a further base at 8 in it lands at 24.
void AddBase(TypeDescription& type, const TypeDescription& base, size_t offset) {
    type.Bases.push_back({&base, offset});
    for (const BaseDescription& further : base.Bases)
        type.Bases.push_back({further.Type, offset + further.Offset});
    for (FieldDescription field : base.Fields) {
        field.Offset += offset;
        type.Fields.push_back(std::move(field));
    }
    type.Operations.insert(type.Operations.end(), base.Operations.begin(), base.Operations.end());
    type.SubKinds.insert(type.SubKinds.end(), base.SubKinds.begin(), base.SubKinds.end());
}

// The last value is the element name, which equals the field's name until an option changes it.
void AddFields(TypeDescription& type, std::initializer_list<OwnField> fields) {
    for (const OwnField& field : fields)
        type.Fields.push_back({field.Name, field.Offset, field.Type, field.Name});
}

void AddMembers(TypeDescription& type, std::initializer_list<OwnMember> members) {
    for (const OwnMember& member : members)
        type.Members.push_back({member.Name, member.Value});
}

// The description is never deleted, since the registry and the callers' statics go on pointing at
// it.
const TypeDescription& Keep(TypeDescription&& type) {
    const auto* kept = new TypeDescription(std::move(type));
    Registry& all = Registered();
    const std::lock_guard writing(all.Guard);
    all.Types.emplace(kept->Identity, kept);
    return *kept;
}

void BuildLookUps(TypeDescription& type) {
    for (size_t i = 0; i < type.Fields.size(); ++i) {
        // A repeated field name keeps the first index, which is the base's. Element names must be
        // unique, so a field that hides an inherited one needs an option that renames one of them.
        // Positions are stored instead of addresses, so they stay right when Keep moves the
        // description.
        type.FieldsByName.emplace(type.Fields[i].Name, i);
        if (!type.FieldsByElement.emplace(type.Fields[i].ElementName, i).second)
            throw DuplicateKeyError(
                fmt::format("{} has two fields named {}", type.Name, type.Fields[i].ElementName));
    }
}

void ThrowOutOfRange(int64_t number, const std::string& type) {
    throw OverflowError(fmt::format("{} does not fit into {}", number, type));
}

// A float loses its fraction, so 2.9 gives 2 and -2.9 gives -2; a bool gives 1 or 0. Text has to
// be a whole number in the range of int.
int64_t WholeNumber(const OperationArgument& argument) {
    if (const auto* number = std::get_if<int>(&argument))
        return *number;
    if (const auto* number = std::get_if<float>(&argument))
        return static_cast<int64_t>(*number);
    if (const auto* truth = std::get_if<bool>(&argument))
        return *truth;
    return ParseInteger(Text(argument), std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
}

float Number(const OperationArgument& argument) {
    if (const auto* number = std::get_if<float>(&argument))
        return *number;
    // Text is taken here, before WholeNumber gets the rest, because that would read "0.5" as a
    // whole number.
    if (const auto* text = std::get_if<std::string>(&argument))
        return ParseFloat(*text);
    return static_cast<float>(WholeNumber(argument));
}

// A number is true unless it is zero, so 0.5 counts as true.
bool Truth(const OperationArgument& argument) {
    if (const auto* truth = std::get_if<bool>(&argument))
        return *truth;
    if (const auto* text = std::get_if<std::string>(&argument))
        return ParseBoolean(*text);
    return Number(argument) != 0;
}

std::string Text(const OperationArgument& argument) {
    if (const auto* text = std::get_if<std::string>(&argument))
        return *text;
    if (const auto* number = std::get_if<int>(&argument))
        return std::to_string(*number);
    if (const auto* number = std::get_if<float>(&argument))
        return FormatFloat(*number);
    if (const auto* truth = std::get_if<bool>(&argument))
        return *truth ? "true" : "false";
    // No argument at all becomes empty text.
    return {};
}

}
}
