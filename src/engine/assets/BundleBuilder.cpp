/*
 * Turns a source folder into zip files: the downloads with their index, and the part that ships
 * with the app. Build finds the bundle names, checks the assets, and goes on only when there is no
 * mistake. The check also parses the files, and the later steps follow the needs found there, so
 * they must work on the same BundleFolder. Output packs in memory and touches the disk in Finish,
 * after everything has been packed.
 */
#include "engine/assets/BundleBuilder.h"

#include "engine/assets/AssetCheck.h"
#include "engine/assets/AssetPath.h"
#include "engine/assets/BundleContent.h"
#include "engine/assets/BundleFolder.h"
#include "engine/assets/BundleIndex.h"
#include "engine/assets/Packaged.h"
#include "engine/device/Files.h"

#include <algorithm>

namespace Engine::BundleBuilder {
namespace {

using FileSet = std::set<AuthoredFile::Need>;

// Walks down the folders and builds each name from the path: below "ui2" the prefix is "ui2/", so
// the folder "common" becomes "ui2/common". It also looks inside folders that are bundles
// themselves, so that CheckFolders can report a bundle within a bundle. The packaged bundle is not
// entered, because all its inner folders belong to it.
void FindBundles(const std::string& folder, const std::string& prefix, std::vector<std::string>& names) {
    for (const std::string& inner : Files::ListFolders(folder)) {
        const std::string name = prefix + std::string(FileNameOf(inner));
        if (BundleFiles::SortsFiles(FileNameOf(inner)) || FileNameOf(inner).starts_with('.'))
            continue;
        if (BundleFiles::IsBundleFolder(inner))
            names.push_back(name);
        if (name != Packaged::BundleName)
            FindBundles(inner, name + "/", names);
    }
}

void CheckFolders(const std::string& source, const std::vector<std::string>& names) {
    if (names.empty())
        Report({source, 0, "There are no bundles here"});
    // Looking at the top level is enough: further down, a folder with a capital letter makes the
    // folder around it a bundle.
    for (const std::string& folder : Files::ListFolders(source))
        if (BundleFiles::SortsFiles(FileNameOf(folder)))
            Report({folder, 0, "This lies in no bundle: the folder of a bundle is written in lower case"});
    // The slash matters: "ui2/common" lies in "ui2", but "ui2" does not lie in "ui".
    for (const std::string& name : names)
        for (const std::string& outer : names)
            if (name.starts_with(outer + "/"))
                Report({Files::Join(source, name), 0,
                        "A bundle cannot lie in the bundle " + outer +
                            "; a folder that only sorts files starts with a capital letter"});
}

std::vector<Mistake> Check(const BundleFolder& sources, const std::vector<std::string>& names) {
    std::set<Mistake> mistakes; // one in a template comes again with each of its users
    // Must exist before the first check, since it collects what is reported while the checks run.
    const MistakeCatcher catcher([&](const Mistake& mistake) { mistakes.insert(mistake); });
    CheckFolders(sources.Path(), names);
    for (const std::string& name : names) {
        if (const std::shared_ptr<Bundle> bundle = sources.Find(name))
            CheckAssets(*bundle);
        else
            Report({Files::Join(sources.Path(), name), 0, "This bundle cannot be read"});
    }
    return {mistakes.begin(), mistakes.end()};
}

// All of these need a check to have run: that is what finds out what each file uses.

std::set<std::string> NeededBundles(Bundle& bundle) {
    std::set<std::string> names;
    for (const BundleFile& file : bundle.Content().Files())
        if (file.Parsed != nullptr)
            for (const AuthoredFile::Need& need : file.Parsed->Needs())
                names.insert(need.BundleName);
    // A bundle does not wait for itself, and the packaged one is never added to the index.
    names.erase(bundle.Name());
    names.erase(std::string(Packaged::BundleName));
    return names;
}

void AddWithNeeds(FileSet& set, const AuthoredFile::Need& file, const BundleFolder& sources) {
    // Files may use each other in a circle. Noting a file before following its needs ends the walk
    // when it comes round again.
    if (!set.insert(file).second)
        return;
    BundleContent& content = sources.Find(file.BundleName)->Content();
    const BundleFile& found = *std::ranges::find(content.Files(), file.Path, &BundleFile::Path);
    if (found.Parsed != nullptr)
        for (const AuthoredFile::Need& need : found.Parsed->Needs())
            AddWithNeeds(set, need, sources);
    // A picture or recording that takes a recipe's place is not among the needs of the sheet, so
    // it is added here. If "gold.png" replaces the recipe "gold" of a sheet, packing the sheet
    // packs the picture too. For a picture without a recipe, file and replacement are the same,
    // and the call returns at once.
    for (const BundleContent::Entry& entry : content.Entries())
        if (entry.File == &found && entry.Replacement != nullptr)
            AddWithNeeds(set, {file.BundleName, entry.Replacement->Path}, sources);
}

FileSet PackagedFiles(const BundleFolder& sources) {
    FileSet set;
    if (const std::shared_ptr<Bundle> packaged = sources.Find(std::string(Packaged::BundleName)))
        for (const BundleFile& file : packaged->Content().Files())
            AddWithNeeds(set, {packaged->Name(), file.Path}, sources);
    return set;
}

// A folder that ends up with the files of this build and no others.
class Output {
public:
    explicit Output(std::string folder) : _folder(std::move(folder)) {}

    void Write(const std::string& name, const std::vector<BundleFile*>& files) {
        _bundles.emplace(Files::Join(_folder, name), BundleFiles::ToZip(files));
    }

    // With `only`, just those of its files, and nothing when it has none of them.
    void Write(Bundle& bundle, const FileSet* only = nullptr) {
        std::vector<BundleFile*> files;
        for (BundleFile& file : bundle.Content().Files())
            if (only == nullptr || only->contains({bundle.Name(), file.Path}))
                files.push_back(&file);
        // Tables would be downloaded again for every new colour if they carried the theme too.
        const bool isAuthored =
            std::ranges::any_of(files, [](const BundleFile* file) { return file->Parsed != nullptr; });
        if (BundleFile* theme = bundle.Content().ThemeFile(); theme != nullptr && isAuthored)
            files.push_back(theme);
        // A theme never makes a bundle by itself: it is added only beside an authored file.
        if (!files.empty())
            Write(bundle.Name(), files);
    }

    // Old bundles and empty folders go first, because they can stand in the way: an earlier bundle
    // "ui" is a file where "ui/menu" now needs a folder, and the other way round. Bundles whose
    // bytes have not changed are not written again.
    void Finish() const {
        RemoveStale(_folder);
        Files::DeleteEmptyFolders(_folder);
        for (const auto& [path, bytes] : _bundles)
            if (!Files::Exists(path) || Files::ReadText(path) != bytes)
                Files::Write(path, bytes);
    }

private:
    // Only what is a bundle for certain: the folder may have been mistyped, and others put files there too.
    void RemoveStale(const std::string& folder) const {
        // The paths listed here are compared with those that Files::Join made in Write, so both
        // must spell a path alike. A file goes when it is not of this build, has no extension and
        // begins like a zip file with entries.
        for (const std::string& file : Files::ListFiles(folder))
            if (!_bundles.contains(file) && ExtensionOf(file).empty() &&
                Files::ReadText(file).starts_with("PK\3\4"))
                Files::Delete(file);
        for (const std::string& inner : Files::ListFolders(folder))
            RemoveStale(inner);
    }

    std::string _folder;
    std::map<std::string, std::string> _bundles;
};

}

std::vector<std::string> FindBundles(const std::string& sourceFolder) {
    std::vector<std::string> names;
    FindBundles(sourceFolder, "", names);
    std::ranges::sort(names);
    return names;
}

std::vector<Mistake> Check(const std::string& sourceFolder) {
    return Check(BundleFolder(sourceFolder), FindBundles(sourceFolder));
}

Result Build(const Order& order) {
    const BundleFolder sources(order.SourceFolder);
    const std::vector<std::string> names = FindBundles(order.SourceFolder);
    Result result{.Mistakes = Check(sources, names)};
    // The index lies beside the bundles in the same folder, so a bundle of that name would claim
    // the same path.
    if (std::ranges::find(names, order.IndexName) != names.end())
        result.Mistakes.push_back(
            {Files::Join(order.SourceFolder, order.IndexName), 0, "This name is the index's"});
    if (!result.Mistakes.empty())
        return result;

    Output downloads(order.BundlesFolder), packaged(order.PackagedFolder);
    const FileSet packagedFiles = PackagedFiles(sources);
    BundleIndex index;
    for (const std::string& name : names) {
        Bundle& bundle = *sources.Find(name);
        // Comes before the packaged bundle is skipped: that one goes to the app's folder but
        // neither to the downloads nor into the index.
        packaged.Write(bundle, &packagedFiles);
        if (name == Packaged::BundleName || bundle.Content().IsEmpty())
            continue;
        downloads.Write(bundle);
        index.Add(name, NeededBundles(bundle));
        result.Bundles.push_back(name);
    }
    BundleFile indexFile{.Path = std::string(BundleIndex::FileName), .Bytes = index.ToText()};
    downloads.Write(order.IndexName, {&indexFile});
    result.Bundles.push_back(order.IndexName);

    // Both outputs are complete in memory by now, so a failure while packing leaves the two
    // folders as they were.
    downloads.Finish();
    packaged.Finish();
    return result;
}

}
