/*
 * Collects the files of a bundle from a zip file or a source folder, packs them into a zip file
 * again, and decides which folders are bundles. Both ways of reading end in InOrder, so a bundle
 * lists its files alike wherever it comes from. Files of a zip are unpacked at once, within fixed
 * limits; those of a folder are read on the first call of Read. ToZip works in memory and gives
 * the bytes back.
 */
#include "engine/assets/BundleFiles.h"

#include "engine/assets/AssetPath.h"
#include "engine/assets/Packaged.h"
#include "engine/assets/Theme.h"
#include "engine/base/Errors.h"
#include "engine/base/Letters.h"
#include "engine/device/Files.h"

#include <fmt/format.h>
#include <zip.h>

#include <algorithm>

namespace Engine {

// Reads from Place when there are no bytes yet, and keeps them. For a file out of a zip, Place is
// made for messages ("path:entry") and cannot be opened, so FromZip fills in the bytes itself.
const std::string& BundleFile::Read() {
    if (!Bytes) {
        const std::vector<std::byte> bytes = Files::ReadBytes(Place);
        Bytes = std::string(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    }
    return *Bytes;
}

namespace BundleFiles {
namespace {

// Bundles come over the network, and a zip file of a few bytes can announce one that fills all memory.
constexpr zip_int64_t MostFiles = 20'000;
// 268,435,456 bytes, for all files of a bundle together.
constexpr zip_uint64_t MostBytes = 256 << 20;

// A zip date holds the day in bits 0 to 4, the month from bit 5 and the years since 1980 from bit
// 9: 32 + 1 = 33. A fixed date keeps the time of the build out of the packed bytes.
constexpr zip_uint16_t FirstOfJanuary1980 = 1 << 5 | 1;

using Archive = std::unique_ptr<zip_t, decltype(&zip_discard)>;

Archive OpenZip(const std::string& path) {
    int code = 0;
    Archive archive(zip_open(path.c_str(), ZIP_RDONLY | ZIP_CHECKCONS, &code), zip_discard);
    if (archive != nullptr)
        return archive;
    zip_error_t error;
    zip_error_init_with_code(&error, code);
    // Copied, because zip_error_fini may free the text.
    const std::string cause = zip_error_strerror(&error);
    zip_error_fini(&error);
    throw FormatError(cause);
}

std::string Unpack(zip_t* archive, const zip_stat_t& entry) {
    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(archive, entry.index, 0),
                                                                  zip_fclose);
    if (file == nullptr)
        throw FormatError(fmt::format("{}: {}", entry.name, zip_strerror(archive)));
    std::string bytes(entry.size, '\0');
    char beyond = 0; // only a read at the end compares the check sum
    // The first read must give exactly the announced size, and the second must find the end: more
    // data or a wrong check sum gives something other than 0.
    if (zip_fread(file.get(), bytes.data(), bytes.size()) != std::ssize(bytes) ||
        zip_fread(file.get(), &beyond, 1) != 0)
        throw FormatError(fmt::format("{} is damaged", entry.name));
    return bytes;
}

// Notes for authors and what editors leave behind are no assets.
bool IsAsset(std::string_view path) {
    return !FileNameOf(path).starts_with('.') && !path.ends_with('~') && ExtensionOf(path) != "md";
}

// At the top of an ordinary bundle only folders with a capital letter are entered; below those,
// and everywhere in the packaged bundle, all are. So "Icons/small/a.png" belongs to the bundle,
// while a folder "small" beside "Icons" does not.
void AddFolder(std::vector<BundleFile>& files, const std::string& folder, const std::string& prefix,
               bool takesAll) {
    for (const std::string& file : Files::ListFiles(folder))
        if (IsAsset(file))
            files.push_back({.Path = prefix + std::string(FileNameOf(file)), .Place = file});
    for (const std::string& inner : Files::ListFolders(folder))
        if (takesAll || SortsFiles(FileNameOf(inner)))
            AddFolder(files, inner, fmt::format("{}{}/", prefix, FileNameOf(inner)), true);
}

std::vector<BundleFile> InOrder(std::vector<BundleFile> files) {
    // The path as written settles ties between names that differ only in case, so the order does
    // not depend on how the folder was listed.
    std::ranges::sort(files, {},
                      [](const BundleFile& file) { return std::pair(ToLower(file.Path), file.Path); });
    return files;
}

}

std::vector<BundleFile> FromZip(const std::string& path) {
    const Archive archive = OpenZip(path);
    const zip_int64_t count = zip_get_num_entries(archive.get(), 0);
    if (count > MostFiles)
        throw FormatError(fmt::format("it announces {} files", count));
    std::vector<BundleFile> files;
    zip_uint64_t room = MostBytes;
    for (zip_int64_t i = 0; i < count; ++i) {
        zip_stat_t entry;
        if (zip_stat_index(archive.get(), zip_uint64_t(i), 0, &entry) != 0)
            throw FormatError(zip_strerror(archive.get()));
        if (std::string_view(entry.name).ends_with('/'))
            continue;
        if (!StaysBelow(entry.name))
            throw FormatError(fmt::format("\"{}\" is no path inside a bundle", entry.name));
        // Stands before the subtraction, which would wrap around below zero, and before Unpack
        // sets aside that much memory. After a file of 200 MB, 56 MB of room are left, and one of
        // 100 MB is refused.
        if (entry.size > room)
            throw FormatError(fmt::format("it unpacks to more than {} MB", MostBytes >> 20));
        room -= entry.size;
        files.push_back(
            {.Path = entry.name, .Place = path + ":" + entry.name, .Bytes = Unpack(archive.get(), entry)});
    }
    return InOrder(std::move(files));
}

std::string ToZip(const std::vector<BundleFile*>& files) {
    const std::unique_ptr<zip_source_t, decltype(&zip_source_free)> memory(
        zip_source_buffer_create(nullptr, 0, 0, nullptr), zip_source_free);
    Archive archive(zip_open_from_source(memory.get(), ZIP_TRUNCATE, nullptr), zip_discard);
    if (archive == nullptr)
        throw FileError("No zip file can be begun");
    zip_source_keep(memory.get()); // the archive frees it too
    for (BundleFile* file : files) {
        // The archive does not copy these bytes and reads them in zip_close. They last that long
        // because Read keeps them in the BundleFile.
        const std::string& bytes = file->Read();
        zip_source_t* source = zip_source_buffer(archive.get(), bytes.data(), bytes.size(), 0);
        const zip_int64_t index = zip_file_add(archive.get(), file->Path.c_str(), source, ZIP_FL_ENC_UTF_8);
        // The archive owns the source once it has been added; before that it must be freed here.
        if (index < 0)
            zip_source_free(source);
        if (index < 0 ||
            zip_file_set_dostime(archive.get(), zip_uint64_t(index), 0, FirstOfJanuary1980, 0) != 0)
            throw FileError(fmt::format("{} cannot be packed: {}", file->Place, zip_strerror(archive.get())));
    }
    if (zip_close(archive.get()) != 0)
        throw FileError(fmt::format("A bundle cannot be packed: {}", zip_strerror(archive.get())));
    // A successful zip_close has freed the archive, so the pointer must let go of it. After a
    // failed one, zip_discard still has to run.
    std::ignore = archive.release();

    zip_stat_t packed;
    if (zip_source_stat(memory.get(), &packed) != 0 || zip_source_open(memory.get()) != 0)
        throw FileError("A packed bundle cannot be read back");
    std::string bytes(packed.size, '\0');
    const zip_int64_t count = zip_source_read(memory.get(), bytes.data(), bytes.size());
    zip_source_close(memory.get());
    if (count != std::ssize(bytes))
        throw FileError("A packed bundle cannot be read back");
    return bytes;
}

std::vector<BundleFile> FromFolder(const std::string& folder, const std::string& bundleName) {
    std::vector<BundleFile> files;
    AddFolder(files, folder, "", bundleName == Packaged::BundleName);
    // The theme lies in the source folder, above all bundles. For "assets/ui2/common" and the name
    // "ui2/common", the last 10 characters are cut off and "assets/" remains. A folder whose path
    // does not end in the bundle's name gets no theme.
    if (folder.ends_with("/" + bundleName)) {
        const std::string theme =
            Files::Join(folder.substr(0, folder.size() - bundleName.size()), Theme::FileName);
        if (Files::Exists(theme))
            files.push_back({.Path = std::string(ThemePath), .Place = theme});
    }
    return InOrder(std::move(files));
}

// A folder that holds nothing but lower-case folders is no bundle and merely groups others. The
// packaged bundle counts even when it is empty.
bool IsBundleFolder(const std::string& folder) {
    if (FileNameOf(folder) == Packaged::BundleName)
        return Files::FolderExists(folder);
    return std::ranges::any_of(Files::ListFiles(folder), IsAsset) ||
           std::ranges::any_of(Files::ListFolders(folder), SortsFiles, FileNameOf);
}

// FindBundles and AddFolder both rely on this rule: the first passes over such folders, the second
// takes their files into the bundle. Only the letters A to Z count as capitals.
bool SortsFiles(std::string_view folderName) {
    return !folderName.empty() && folderName.front() >= 'A' && folderName.front() <= 'Z';
}

}
}
