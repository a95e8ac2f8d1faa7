/*
 * Keeps the listed component classes under their short names, each with its dotted name and a
 * function that gives its description. Add fills the table, Find serves names written by authors,
 * and Of serves components that exist already. Two rooms may share a short name, so each entry is
 * a list.
 */
#include "engine/assets/ComponentClasses.h"

#include "engine/base/Errors.h"
#include "engine/reflect/TypeDescription.h"
#include "engine/scene/Component.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <vector>

namespace Engine::ComponentClasses {
namespace {

// A class is described when it is first used: most screens are never opened in a run.
struct Known {
    std::string Name;
    Describer Describe;
};

std::map<std::string, std::vector<Known>, std::less<>>& ByShortName() {
    static std::map<std::string, std::vector<Known>, std::less<>> all;
    return all;
}

std::string_view ShortName(std::string_view name) {
    // Without a dot, rfind gives npos, and npos + 1 is 0: the whole name is kept.
    return name.substr(name.rfind('.') + 1);
}

}

void Add(std::string_view codeName, Describer describe) {
    std::string name = DottedName(codeName);
    std::vector<Known>& namesakes = ByShortName()[std::string(ShortName(name))];
    // The describing function stands for the class, so a second Add of the same class is dropped
    // while a namesake from another room is kept.
    if (std::ranges::find(namesakes, describe, &Known::Describe) == namesakes.end())
        namesakes.push_back({std::move(name), describe});
}

// "UI2.MessageBox" is looked up under "MessageBox" and must then match the whole name; a bare
// "MessageBox" fits each namesake, and more than one is an error.
const TypeDescription& Find(std::string_view name) {
    std::vector<const Known*> fitting;
    if (const auto found = ByShortName().find(ShortName(name)); found != ByShortName().end())
        for (const Known& known : found->second)
            if (!name.contains('.') || known.Name == name)
                fitting.push_back(&known);
    if (fitting.empty())
        throw KeyNotFoundError(
            fmt::format("There is no component {}; is it listed in its room's Components.cpp?", name));
    if (fitting.size() > 1)
        throw KeyNotFoundError(fmt::format("{} may be {} or {}: write the whole name", name, fitting[0]->Name,
                                           fitting[1]->Name));
    return fitting.front()->Describe();
}

const TypeDescription* Of(const Component& component) {
    if (const TypeDescription* described = FindDescription(typeid(component)))
        return described;
    const std::string name = TypeNameOf(component);
    if (const auto found = ByShortName().find(ShortName(name)); found != ByShortName().end())
        for (const Known& known : found->second)
            if (known.Name == name)
                return &known.Describe();
    return nullptr;
}

}
