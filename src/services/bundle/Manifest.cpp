#include "services/bundle/Manifest.h"

#include "engine/assets/AssetPath.h"
#include "engine/base/EraseFirst.h"
#include "engine/base/Errors.h"
#include "engine/base/Letters.h"
#include "engine/device/Files.h"
#include "services/bundle/BundleConstants.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <unordered_set>

namespace Bundle {
namespace {

constexpr int64_t largestBundle = int64_t{1} << 40; // keeps every sum of sizes in range

struct HashOfItem {
    size_t operator()(const Manifest::Item& item) const {
        const std::hash<std::string> hash;
        return (hash(item.Name) * 31 + hash(item.Hash)) * 31 + static_cast<size_t>(item.Size);
    }
};

Manifest::Item ReadItem(const nlohmann::json& entry) {
    Manifest::Item item{entry.at("Name"), 0, entry.value("Hash", "")};
    if (!IsBundleName(item.Name))
        throw Engine::FormatError("No bundle may be named \"" + item.Name + "\"");
    const nlohmann::json& size = entry.at("Size");
    if (!size.is_number_unsigned() || size.get<uint64_t>() > largestBundle)
        throw Engine::FormatError("The bundle " + item.Name + " has an impossible size");
    item.Size = size;
    return item;
}

}

Manifest Manifest::FromJson(std::string_view text) {
    try {
        const auto entries = nlohmann::json::parse(text);
        if (!entries.is_array())
            throw Engine::FormatError("A manifest is a list of bundles");
        Manifest manifest;
        for (const nlohmann::json& entry : entries)
            manifest.Add(ReadItem(entry));
        return manifest;
    } catch (const nlohmann::json::exception& error) {
        throw Engine::FormatError(error.what());
    }
}

std::string Manifest::ToJsonString() const {
    auto entries = nlohmann::ordered_json::array();
    for (const Item& item : Items)
        entries.push_back({{"Name", item.Name}, {"Size", item.Size}, {"Hash", item.Hash}});
    return entries.dump(2);
}

void Manifest::Save(const std::string& path) const {
    Engine::Files::Write(path, ToJsonString());
}

int64_t Manifest::TotalSize() const {
    int64_t total = 0;
    for (const Item& item : Items)
        total += item.Size;
    return total;
}

Manifest Manifest::Subtract(const Manifest& other) const {
    std::unordered_set<Item, HashOfItem> seen(other.Items.begin(), other.Items.end());
    Manifest rest;
    for (const Item& item : Items)
        if (seen.insert(item).second)
            rest.Add(item);
    return rest;
}

void Manifest::Remove(const Item& item) {
    Engine::EraseFirst(Items, item);
}

bool IsBundleName(std::string_view name) {
    const auto isRefused = [](unsigned char c) { return c < ' ' || c == ':'; };
    if (!Engine::StaysBelow(name) || std::ranges::any_of(name, isRefused))
        return false;
    // Some file systems ignore letter case.
    return Engine::ToLower(name.substr(0, name.find('/'))) != BundleConstants::ManifestFileName;
}

}
