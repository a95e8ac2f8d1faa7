#include "engine/assets/ObjectPaths.h"

#include "engine/base/Split.h"

#include <fmt/format.h>

#include <algorithm>

namespace Engine {
namespace {

using Objects = std::vector<PlannedObject*>;

bool Matches(std::string_view name, std::string_view pattern) {
    const size_t star = pattern.find('*');
    if (star == std::string_view::npos)
        return name == pattern;
    // The length check keeps the two ends from sharing letters: "aba" starts with "ab" and ends
    // with "ba" but does not match "ab*ba", which needs at least 4 letters.
    return name.size() >= pattern.size() - 1 && name.starts_with(pattern.substr(0, star)) &&
           name.ends_with(pattern.substr(star + 1));
}

Objects ChildrenOf(const Objects& parents) {
    Objects children;
    for (const PlannedObject* parent : parents)
        children.insert(children.end(), parent->Children.begin(), parent->Children.end());
    return children;
}

Objects Named(Objects objects, std::string_view pattern) {
    std::erase_if(objects, [&](const PlannedObject* object) { return !Matches(object->Name, pattern); });
    return objects;
}

// Those on the highest level that has any.
Objects NearestNamed(const Objects& parents, std::string_view pattern) {
    for (Objects level = ChildrenOf(parents); !level.empty(); level = ChildrenOf(level))
        if (Objects found = Named(level, pattern); !found.empty())
            return found;
    return {};
}

[[noreturn]] void ThrowMissing(const PlannedObject& parent, std::string_view name) {
    std::vector<std::string_view> names;
    for (const PlannedObject* child : parent.Children)
        names.push_back(child->Name);
    throw KeyNotFoundError(
        fmt::format("there is no {} in {}, which holds {}", name, parent.Name,
                    names.empty() ? "nothing" : fmt::format("{}", fmt::join(names, ", "))));
}

Objects ParentsOf(Objects objects, const PlannedObject& root) {
    for (PlannedObject*& object : objects) {
        if (object == &root || object->Parent == nullptr)
            throw KeyNotFoundError("the path leads out of its file");
        object = object->Parent;
    }
    // Children of one parent lie side by side in the set, so removing equal neighbours leaves each
    // parent once.
    objects.erase(std::unique(objects.begin(), objects.end()), objects.end());
    return objects;
}

}

Objects FollowPath(std::string_view path, PlannedObject& from, PlannedObject& root) {
    Objects reached = {path.starts_with('/') ? &root : &from};
    bool isFirstName = true, isMany = false;
    for (const std::string_view step : Split(path, '/')) {
        if (step.empty() || step == ".")
            continue;
        if (step == "..") {
            reached = ParentsOf(std::move(reached), root);
            continue;
        }
        // The first name is searched at any depth below the start, level by level; later names
        // must be direct children. Steps such as ".." do not use up this first search.
        Objects next = std::exchange(isFirstName, false) ? NearestNamed(reached, step)
                                                         : Named(ChildrenOf(reached), step);
        isMany |= step.contains('*');
        // "Slots/*" may be empty, for the template's users to fill; any other name must be somewhere.
        if (next.empty() && step != "*" && !reached.empty())
            ThrowMissing(*reached.front(), step);
        // Without a star, two matches are an error rather than a silent choice of the first.
        if (next.size() > 1 && !isMany)
            throw KeyNotFoundError(fmt::format("there is a {} in {} and one in {}: say which", step,
                                               next[0]->Parent->Name, next[1]->Parent->Name));
        reached = std::move(next);
    }
    return reached;
}

PlannedObject& FollowPathToOne(std::string_view path, PlannedObject& from, PlannedObject& root) {
    if (path.contains('*'))
        throw FormatError("only lists take wildcards");
    // Without a star each step leaves exactly one object or throws, so front() has something to
    // give.
    return *FollowPath(path, from, root).front();
}

}
