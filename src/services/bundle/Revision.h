#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Bundle {

// The host's revision file: which build the content is.
struct Revision {
    static constexpr std::string_view REVISION_CLIENT = "RevisionClient";
    static constexpr std::string_view REVISION_RESOURCE = "RevisionResource";

    struct Item {
        std::string key;
        std::string value;
    };
    std::vector<Item> Items;

    static Revision FromJson(std::string_view text); // FormatError for what is no revision file
    std::string ToJsonString() const;

    std::string TryGetValue(std::string_view key) const; // of the first with this key; else "None"
};

}

// What the last content check read of that file; the title shows both.
namespace Types::BundleRevisions {

inline std::string RevisionClient = "000000000";
inline std::string RevisionResource = "000000000";

}
