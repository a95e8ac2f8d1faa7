#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class AuthoredFile;

// One file of a bundle.
struct BundleFile {
    std::string Path;                     // in the bundle: "Mission/MissionInfo_1.xml"
    std::string Place;                    // for messages, and where a source file lies
    std::optional<std::string> Bytes;     // a source file is read when it is needed
    std::shared_ptr<AuthoredFile> Parsed; // of a template, scene or sheet, once read

    const std::string& Read(); // FileError
};

// The two forms in which a bundle's files come. Both give them in the order of their paths, and the theme as
// one of them.
namespace BundleFiles {

inline constexpr std::string_view ThemePath = ".theme";

// FormatError when the zip file is broken or asks for more than any bundle needs.
std::vector<BundleFile> FromZip(const std::string& path);
// The bytes of a zip file; they depend on nothing but the files' paths and contents.
std::string ToZip(const std::vector<BundleFile*>& files);

std::vector<BundleFile> FromFolder(const std::string& folder, const std::string& bundleName);
// A folder in lower case is a bundle if it holds files or folders that start with a capital.
bool IsBundleFolder(const std::string& folder);
bool SortsFiles(std::string_view folderName);

}
}
