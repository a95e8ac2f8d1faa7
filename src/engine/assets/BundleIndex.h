#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Which bundles each bundle needs. It is the one asset, a text, of the bundle that is named after the
// operating system:
//
//     BundleIndex::Parse(bundle->Load<TextAsset>(bundle->AssetNames().front())->Text)
class BundleIndex {
public:
    static constexpr std::string_view FileName = "Dependencies.txt";

    // A line a bundle: "ui2/shop: ui2/common, material". Other lines are passed over.
    static BundleIndex Parse(std::string_view text);
    std::string ToText() const;

    void Add(const std::string& bundle, const std::set<std::string>& needs);
    // Direct and indirect ones, in alphabetical order, never the bundle itself.
    std::vector<std::string> AllDependencies(const std::string& bundle) const;

private:
    std::map<std::string, std::set<std::string>> _needs;
};

}
