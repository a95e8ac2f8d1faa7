#pragma once

#include <optional>
#include <string>
#include <vector>

namespace Common::Utility {

// Where the files of the game's content come from. Paths name a bundle and an asset in it, as in
// "static_data/common:Mission/MissionInfo_1.xml". What is missing is logged there and answered with none.
class IBundleService {
public:
    virtual ~IBundleService() = default;

    // The content of a text asset, byte by byte.
    virtual std::optional<std::string> LoadText(const std::string& path) = 0;

    // For a path with a "*" in its file name: the matching assets as lower-case folder, "/" and file name
    // without extension, in the order of the bundle.
    virtual std::vector<std::string> GetAssetNames(const std::string& path) = 0;
};

}
