/*
 * Keeps the direct needs of each bundle in sorted maps and sets, so that ToText gives the same
 * text whatever the order of the Add calls. Indirect needs are not stored but worked out on each
 * call of AllDependencies.
 */
#include "engine/assets/BundleIndex.h"

#include "engine/base/Split.h"

#include <fmt/format.h>

namespace Engine {

BundleIndex BundleIndex::Parse(std::string_view text) {
    BundleIndex index;
    for (const std::string_view line : Split(text, '\n'))
        if (const std::vector<std::string_view> sides = Split(line, ':'); sides.size() == 2)
            for (const std::string_view need : Split(sides[1], ','))
                index._needs[std::string(sides[0])].emplace(need);
    return index;
}

std::string BundleIndex::ToText() const {
    std::string text;
    for (const auto& [bundle, needs] : _needs)
        text += fmt::format("{}:{}{}\n", bundle, needs.empty() ? "" : " ", fmt::join(needs, ", "));
    return text;
}

void BundleIndex::Add(const std::string& bundle, const std::set<std::string>& needs) {
    _needs[bundle].insert(needs.begin(), needs.end());
}

// Bundles still to be looked up wait in `open`, and only newly reached ones go there, so circles
// come to an end. If a needs b, and b needs a and c, then a gives b and c.
std::vector<std::string> BundleIndex::AllDependencies(const std::string& bundle) const {
    std::set<std::string> reached = {bundle};
    for (std::vector<std::string> open = {bundle}; !open.empty();) {
        const auto found = _needs.find(open.back());
        open.pop_back();
        if (found != _needs.end())
            for (const std::string& need : found->second)
                if (reached.insert(need).second)
                    open.push_back(need);
    }
    reached.erase(bundle);
    return {reached.begin(), reached.end()};
}

}
