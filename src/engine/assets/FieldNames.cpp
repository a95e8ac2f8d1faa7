/*
 * Finds the field that a name in an authored file stands for, going from strict to lenient
 * comparison. The exact element name wins, then the exact field name, and only then the forgiving
 * form, so two fields that differ in case alone can both still be reached.
 */
#include "engine/assets/FieldNames.h"

#include "engine/base/Errors.h"
#include "engine/base/Letters.h"

#include <fmt/format.h>

namespace Engine {
namespace {

// Both sides of a comparison go through this: "Text_Colour" and "textColor" become "textcolor".
// The letter at index 4 of "colour" is the u; the first "colour" in a name is changed.
std::string Plain(std::string_view name) {
    std::string plain = ToLower(name);
    std::erase(plain, '_');
    if (const size_t at = plain.find("colour"); at != std::string::npos)
        plain.erase(at + 4, 1);
    return plain;
}

}

const FieldDescription* LookForAuthoredField(const TypeDescription& type, std::string_view name) {
    if (const FieldDescription* field = type.FindElement(name))
        return field;
    if (const FieldDescription* field = type.FindField(name))
        return field;
    const std::string plain = Plain(name);
    // If several fields are alike in their plain form, the first in the order of type.Fields is
    // taken.
    for (const FieldDescription& field : type.Fields)
        if (Plain(field.ElementName) == plain || Plain(field.Name) == plain)
            return &field;
    return nullptr;
}

const FieldDescription& FindAuthoredField(const TypeDescription& type, std::string_view name) {
    if (const FieldDescription* field = LookForAuthoredField(type, name))
        return *field;
    std::vector<std::string_view> names;
    for (const FieldDescription& field : type.Fields)
        names.push_back(field.ElementName);
    throw KeyNotFoundError(fmt::format("{} has no field {}; it has {}", type.ShortName, name,
                                       names.empty() ? "none" : fmt::format("{}", fmt::join(names, ", "))));
}

}
