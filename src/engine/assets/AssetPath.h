#pragma once

#include <string>
#include <string_view>

namespace Engine {

// "prefab:Arrows/CurvedArrow.xml" is the asset CurvedArrow of the bundle prefab.
struct AssetPath {
    std::string BundleName; // empty when the path names none
    std::string Name;       // without folders; an extension stays

    static AssetPath Parse(std::string_view path);
};

// Of "Mission/Info_1.xml": "Mission", "Info_1.xml", "Info_1" and "xml".
std::string_view FolderOf(std::string_view path);
std::string_view FileNameOf(std::string_view path);
std::string_view StemOf(std::string_view path);
std::string_view ExtensionOf(std::string_view path);

// It cannot lead out of the folder that it is joined to.
bool StaysBelow(std::string_view path);

}
