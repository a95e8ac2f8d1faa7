/*
 * Cuts asset and file paths into their parts by plain text search, without touching the disk. The
 * results are views into the given path, except for AssetPath, which owns its strings.
 */
#include "engine/assets/AssetPath.h"

#include "engine/base/Split.h"

#include <algorithm>

namespace Engine {

AssetPath AssetPath::Parse(std::string_view path) {
    // The first colon divides: "a:b/c.xml" gives "a" and "c.xml".
    const size_t colon = path.find(':');
    if (colon == std::string_view::npos)
        return {{}, std::string(FileNameOf(path))};
    return {std::string(path.substr(0, colon)), std::string(FileNameOf(path.substr(colon + 1)))};
}

std::string_view FolderOf(std::string_view path) {
    const size_t slash = path.rfind('/');
    return path.substr(0, slash == std::string_view::npos ? 0 : slash);
}

std::string_view FileNameOf(std::string_view path) {
    // Without a slash rfind gives npos, and npos + 1 wraps to 0: the whole path.
    return path.substr(path.rfind('/') + 1);
}

std::string_view StemOf(std::string_view path) {
    const std::string_view name = FileNameOf(path);
    return name.substr(0, name.rfind('.'));
}

std::string_view ExtensionOf(std::string_view path) {
    const std::string_view name = FileNameOf(path);
    const size_t dot = name.rfind('.');
    return dot == std::string_view::npos ? std::string_view() : name.substr(dot + 1);
}

// Refuses "a/../b", empty steps, and backslashes, which some systems take for separators.
bool StaysBelow(std::string_view path) {
    const std::vector<std::string_view> steps = Split(path, '/');
    return !steps.empty() && !path.contains('\\') && !path.contains('\0') &&
           std::ranges::none_of(
               steps, [](std::string_view step) { return step.empty() || step == "." || step == ".."; });
}

}
