/*
 * Keeps the list of what a bundle's files hold and reads each asset when it is first loaded. The
 * constructor lists texts by file name; the first question for another kind makes Entries look
 * into the XML files and then match pictures and recordings with the recipes found there. Find
 * picks an entry by name, and Load reads it once and keeps the result. Entries point into _files,
 * and _byName points into _entries, so neither may move its elements once listing has begun.
 */
#include "engine/assets/BundleContent.h"

#include "engine/assets/AssetPath.h"
#include "engine/assets/Mistakes.h"
#include "engine/assets/Recipes.h"
#include "engine/assets/SpriteSet.h"
#include "engine/assets/Template.h"
#include "engine/assets/TextAsset.h"
#include "engine/assets/Theme.h"
#include "engine/base/Letters.h"
#include "engine/sound/SoundClip.h"

#include <fmt/format.h>

#include <utility>

namespace Engine {
namespace {

// Whatever is neither picture nor sound counts as text, XML files included. So each authored file
// has a text entry besides what is listed from its inside.
AssetKind KindByExtension(std::string_view path) {
    const std::string extension = ToLower(ExtensionOf(path));
    if (extension == "png" || extension == "jpg" || extension == "jpeg")
        return AssetKind::Texture;
    if (extension == "wav" || extension == "ogg" || extension == "flac" || extension == "mp3")
        return AssetKind::Sound;
    return AssetKind::Text;
}

// Only the entry's side is put in lower case; `folder` must come that way.
bool LiesAt(const BundleContent::Entry& entry, std::string_view folder) {
    return ToLower(FolderOf(entry.File->Path)) == folder;
}

// Runs `read`; what it throws is a mistake of the file as a whole.
template <class Read>
void Try(const BundleFile& file, Read read) {
    try {
        read();
    } catch (const Error& error) {
        Report({file.Place, 0, error.what()});
    }
}

}

BundleContent::BundleContent(std::vector<BundleFile> files, AuthoredFile::Origin origin)
    : _origin(std::move(origin)) {
    for (BundleFile& file : files) {
        if (file.Path == BundleFiles::ThemePath)
            _themeFile = std::move(file);
        else
            _files.push_back(std::move(file));
    }
    // Waits until _files is complete, because the entries keep pointers to its elements and a
    // growing vector would move them.
    for (BundleFile& file : _files)
        if (KindByExtension(file.Path) == AssetKind::Text)
            Add(AssetKind::Text, StemOf(file.Path), file);
}

// The theme is read when something is first parsed. A broken one is reported that once, and the
// default theme takes its place.
const AuthoredFile::Origin& BundleContent::Origin() {
    if (_origin.Theme == nullptr) {
        Theme theme;
        if (_themeFile)
            Try(*_themeFile, [&] { theme = Theme::Read(_themeFile->Place, _themeFile->Read()); });
        _origin.Theme = std::make_shared<Theme>(std::move(theme));
    }
    return _origin;
}

// Listing

BundleContent::Entry& BundleContent::Add(AssetKind kind, std::string_view name, BundleFile& file,
                                         XmlElement recipe) {
    // A deque leaves its elements where they are when it grows at the end, so the pointers in
    // _byName stay good. Equal keys keep the order in which they were added, which decides who
    // comes first in Find.
    Entry& entry = _entries.emplace_back(
        Entry{.Kind = kind, .Name = std::string(name), .File = &file, .Recipe = recipe});
    _byName.emplace(std::pair(kind, ToLower(name)), &entry);
    return entry;
}

std::deque<BundleContent::Entry>& BundleContent::Entries() {
    // The flag is set before the work, so a call that comes in during the listing gets what is
    // there so far and does not start over.
    if (std::exchange(_isListed, true))
        return _entries;
    // Recipes must be listed before pictures and sounds, since ListMedium looks for a recipe to
    // replace.
    for (BundleFile& file : _files)
        if (ToLower(ExtensionOf(file.Path)) == "xml")
            Try(file, [&] { ListAuthored(file); });
    for (BundleFile& file : _files) {
        const AssetKind kind = KindByExtension(file.Path);
        // A picture file gives two assets of the same name, a sprite and a texture.
        if (kind == AssetKind::Texture)
            ListMedium(AssetKind::Sprite, file);
        if (kind != AssetKind::Text)
            ListMedium(kind, file);
    }
    return _entries;
}

void BundleContent::ListAuthored(BundleFile& file) {
    // The root element is enough to list a template or scene; parsing it waits until it is loaded.
    // Recipes and sheets are parsed now, because their entries hold elements of the document. A
    // file with any other root stays a mere text.
    const std::string_view root = AuthoredFile::PeekAtRoot(file.Read());
    const std::string_view name = StemOf(file.Path);
    if (root == "Object" || root == "Use") {
        Add(AssetKind::Template, name, file);
    } else if (root == "Scene") {
        Add(AssetKind::Scene, name, file);
    } else if (const AssetKind kind = Recipes::KindOf(root); kind != AssetKind::None) {
        if (AuthoredFile* single = Parse(file))
            ListRecipe(kind, name, file, single->Root());
    } else if (Recipes::IsSheet(root) && Parse(file) != nullptr) {
        if (root == "Sprites")
            Add(AssetKind::SpriteSet, name, file);
        // Each recipe has its own Try, so a faulty one is reported and the rest of the sheet is
        // still listed.
        for (const XmlElement& recipe : file.Parsed->Root().Children())
            recipe.Try([&] {
                if (!Recipes::BelongsIn(recipe.Name(), root))
                    throw FormatError(fmt::format("{} does not belong in {}", recipe.Name(), root));
                ListRecipe(Recipes::KindOf(recipe.Name()), recipe.Required("name"), file, recipe);
            });
    }
}

void BundleContent::ListRecipe(AssetKind kind, std::string_view name, BundleFile& file,
                               const XmlElement& recipe) {
    Add(kind, name, file, recipe);
    if (kind == AssetKind::Sprite)
        Add(AssetKind::Texture, name, file, recipe);
}

// Lets a picture or recording take the place of a recipe of the same name, whatever folder it lies
// in: with a recipe "gold" in a sheet, "Icons/Gold.png" is set as its replacement. A recipe is
// replaced once; a second file of that name gets an entry of its own. Without a recipe, File and
// Replacement are the same file.
void BundleContent::ListMedium(AssetKind kind, BundleFile& file) {
    const auto found = _byName.lower_bound({kind, ToLower(StemOf(file.Path))});
    const bool hasRecipe = found != _byName.end() &&
                           found->first == std::pair(kind, ToLower(StemOf(file.Path))) &&
                           found->second->Recipe.Node && found->second->Replacement == nullptr;
    (hasRecipe ? *found->second : Add(kind, StemOf(file.Path), file)).Replacement = &file;
}

BundleContent::Entry* BundleContent::Find(AssetKind kind, std::string_view name) {
    const std::string path = ToLower(name.starts_with('/') ? name.substr(1) : name);
    const std::string_view fileName = FileNameOf(path);
    // Every open bundle is asked for scenes; one without a file of the name need not be looked into.
    if (kind == AssetKind::Scene && Find(AssetKind::Text, name) == nullptr)
        return nullptr;
    // Texts are all listed from the start, so asking for one opens no XML file.
    if (kind != AssetKind::Text)
        Entries();
    // "UI/Icon.png" is looked up as "icon.png" and then as "icon". The full name goes first
    // because a recipe's name may itself contain a dot.
    for (const std::string_view key : {fileName, StemOf(path)}) {
        Entry* first = nullptr;
        for (auto [at, end] = _byName.equal_range({kind, std::string(key)}); at != end; ++at) {
            Entry& entry = *at->second;
            // The folder is that of the entry's file: for a recipe it is where the sheet lies, not
            // the picture that replaces it.
            if (path.contains('/') && !LiesAt(entry, FolderOf(path)))
                continue;
            // The very file that was asked for beats the first of its name. With icon.jpg and
            // icon.png in one folder, "icon.png" gives the second, while "icon" gives the first
            // one listed.
            if (ToLower(entry.File->Path) == path || ToLower(FileNameOf(entry.File->Path)) == fileName)
                return &entry;
            if (first == nullptr)
                first = &entry;
        }
        if (first != nullptr)
            return first;
    }
    return nullptr;
}

// Reading

AuthoredFile* BundleContent::Parse(BundleFile& file) {
    if (file.Parsed == nullptr)
        file.Parsed = AuthoredFile::Parse(file.Place, file.Read(), Origin());
    return file.Parsed.get();
}

std::shared_ptr<void> BundleContent::Load(Entry& entry) {
    // Marked as read before the reading. So a broken asset is reported once and gives none from
    // then on, and an asset that leads back to itself gets none instead of going round for ever.
    if (!std::exchange(entry.IsRead, true)) {
        const auto read = [&] { entry.Asset = Read(entry); };
        // Decides which place a mistake names: the replacing file, the recipe's element or the
        // whole file.
        if (entry.Replacement != nullptr)
            Try(*entry.Replacement, read);
        else if (entry.Recipe.Node)
            entry.Recipe.Try(read);
        else
            Try(*entry.File, read);
    }
    return entry.Asset;
}

std::shared_ptr<void> BundleContent::Read(Entry& entry) {
    switch (entry.Kind) {
    case AssetKind::Text:
        return std::make_shared<TextAsset>(entry.Name, entry.File->Read());
    case AssetKind::Template:
    case AssetKind::Scene:
        return Parse(*entry.File) != nullptr ? std::make_shared<Template>(entry.Name, entry.File->Parsed)
                                             : nullptr;
    case AssetKind::SpriteSet:
        return ReadSpriteSet(entry);
    default:
        // Without a replacement, an entry that gets here came from a recipe.
        if (entry.Replacement == nullptr)
            return Recipes::Read(entry.Kind, entry.Name, entry.Recipe);
        if (entry.Kind == AssetKind::Sound)
            return SoundClip::FromFile(std::as_bytes(std::span(entry.Replacement->Read())));
        return ReadPicture(entry);
    }
}

std::shared_ptr<void> BundleContent::ReadPicture(Entry& entry) {
    if (entry.Kind == AssetKind::Texture) {
        const std::string& file = entry.Replacement->Read();
        std::optional<Bitmap> bitmap = Bitmap::Decode(
            {reinterpret_cast<const uint8_t*>(file.data()), file.size()}, entry.Replacement->Place);
        if (!bitmap)
            throw FormatError("This is no picture");
        return Recipes::TextureOf(std::move(*bitmap), entry.Recipe);
    }
    // The sprite shows the texture of the same file.
    for (auto [at, end] = _byName.equal_range({AssetKind::Texture, ToLower(entry.Name)}); at != end; ++at)
        if (at->second->Replacement == entry.Replacement)
            if (const auto picture = std::static_pointer_cast<Texture>(Load(*at->second)))
                return Recipes::SpriteOf(entry.Name, picture, entry.Recipe);
    // The texture could not be read. Loading it has reported that already, so nothing is thrown
    // here.
    return nullptr;
}

std::shared_ptr<void> BundleContent::ReadSpriteSet(const Entry& entry) {
    auto set = std::make_shared<SpriteSet>();
    set->Name = entry.Name;
    // The members are the sprites listed from the same sheet, in its order; a broken one is left
    // out.
    for (Entry& member : _entries)
        if (member.Kind == AssetKind::Sprite && member.File == entry.File)
            if (const auto sprite = std::static_pointer_cast<const Sprite>(Load(member)))
                set->Sprites.push_back(sprite);
    return set;
}

}
