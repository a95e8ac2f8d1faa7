#pragma once

#include "engine/assets/AuthoredFile.h"
#include "engine/assets/BundleFiles.h"

#include <deque>
#include <map>

namespace Engine {

// What the files of one bundle hold, and what has been read of it.
class BundleContent {
public:
    struct Entry {
        AssetKind Kind = AssetKind::None;
        std::string Name;
        BundleFile* File = nullptr;
        XmlElement Recipe;                 // of an entry of a sheet
        BundleFile* Replacement = nullptr; // the picture or recording that takes a recipe's place
        bool IsRead = false;
        std::shared_ptr<void> Asset;
    };

    BundleContent() = default;
    BundleContent(std::vector<BundleFile> files, AuthoredFile::Origin origin);

    bool IsEmpty() const { return _files.empty(); }
    std::vector<BundleFile>& Files() { return _files; } // without the theme
    BundleFile* ThemeFile() { return _themeFile ? &*_themeFile : nullptr; }
    const AuthoredFile::Origin& Origin();

    // In the order of the files, texts first.
    std::deque<Entry>& Entries();
    Entry* Find(AssetKind kind, std::string_view name);
    // None, and a mistake, when it is broken.
    std::shared_ptr<void> Load(Entry& entry);

private:
    Entry& Add(AssetKind kind, std::string_view name, BundleFile& file, XmlElement recipe = {});
    void ListAuthored(BundleFile& file);
    void ListRecipe(AssetKind kind, std::string_view name, BundleFile& file, const XmlElement& recipe);
    void ListMedium(AssetKind kind, BundleFile& file);
    AuthoredFile* Parse(BundleFile& file);
    std::shared_ptr<void> Read(Entry& entry);
    std::shared_ptr<void> ReadPicture(Entry& entry);
    std::shared_ptr<void> ReadSpriteSet(const Entry& entry);

    std::vector<BundleFile> _files;
    std::optional<BundleFile> _themeFile;
    AuthoredFile::Origin _origin;
    // Texts are known by their file names. All else means looking into files, which a bundle of tables is
    // never asked for.
    bool _isListed = false;
    std::deque<Entry> _entries;
    std::multimap<std::pair<AssetKind, std::string>, Entry*> _byName;
};

}
