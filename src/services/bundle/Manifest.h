#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Bundle {

// A list of bundles: all of one content build, those that the device holds, or those still to be fetched.
struct Manifest {
    struct Item {
        std::string Name; // also its path below the host's address and below the device's folder
        int64_t Size = 0; // in bytes
        std::string Hash; // only ever compared with other hashes

        friend bool operator==(const Item&, const Item&) = default;
    };

    std::vector<Item> Items;

    // FormatError for what is no manifest, and for one with a name that IsBundleName refuses or a size that
    // no file can have.
    static Manifest FromJson(std::string_view text);
    std::string ToJsonString() const;
    void Save(const std::string& path) const;

    int64_t TotalSize() const;
    // Those that equal no item of the other, each once, in order.
    Manifest Subtract(const Manifest& other) const;
    void Add(Item item) { Items.push_back(std::move(item)); }
    void Remove(const Item& item); // the first that is equal

    friend bool operator==(const Manifest&, const Manifest&) = default;
};

// Names come from servers and become paths. A bundle's name stays below the bundles folder and leaves the
// local manifest alone.
bool IsBundleName(std::string_view name);

}
