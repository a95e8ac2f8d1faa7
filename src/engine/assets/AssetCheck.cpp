#include "engine/assets/AssetCheck.h"

#include "engine/assets/AssetPath.h"
#include "engine/assets/BundleContent.h"
#include "engine/assets/Mistakes.h"
#include "engine/assets/Packaged.h"
#include "engine/assets/Template.h"
#include "engine/base/Letters.h"
#include "engine/scene/World.h"

#include <fmt/format.h>

namespace Engine {
namespace {

using Entry = BundleContent::Entry;

void CheckTemplate(const Template& original) {
    for (const Ref<SceneObject> root : original.BuildHeld())
        SceneObject::Destroy(root);
    World::FreeDestroyed();
}

// Paths know no folders, so the second of a name could never be loaded. What came with the app is asked for
// with its folder.
void CheckNames(Bundle& bundle) {
    const bool foldersCount = bundle.Name() == Packaged::BundleName;
    std::map<std::pair<AssetKind, std::string>, const Entry*> seen;
    for (const Entry& entry : bundle.Content().Entries()) {
        const bool isSecondForm =
            entry.Kind == AssetKind::Texture || (entry.Kind == AssetKind::Text && entry.File->Parsed);
        if (isSecondForm)
            continue;
        const std::string name =
            fmt::format("{}/{}", foldersCount ? FolderOf(entry.File->Path) : "", entry.Name);
        const auto [first, isNew] = seen.try_emplace({entry.Kind, ToLower(name)}, &entry);
        if (!isNew)
            Report({entry.File->Place, entry.Recipe.Node ? entry.Recipe.File->LineOf(entry.Recipe.Node) : 0,
                    fmt::format("There is a {} named {} in {} already", NameOf(entry.Kind), entry.Name,
                                first->second->File->Path)});
    }
}

}

void CheckAssets(Bundle& bundle) {
    BundleContent& content = bundle.Content();
    content.Origin(); // reads the theme
    for (Entry& entry : content.Entries()) {
        const std::shared_ptr<void> asset = content.Load(entry);
        if (asset != nullptr && (entry.Kind == AssetKind::Template || entry.Kind == AssetKind::Scene))
            CheckTemplate(*std::static_pointer_cast<const Template>(asset));
    }
    // What a table means is for its reader to say; here it only has to be XML.
    for (BundleFile& file : content.Files())
        if (file.Parsed == nullptr && file.Bytes && ToLower(ExtensionOf(file.Path)) == "xml")
            AuthoredFile::Parse(file.Place, *file.Bytes, {});
    CheckNames(bundle);
}

}
