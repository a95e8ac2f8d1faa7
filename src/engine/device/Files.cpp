#include "engine/device/Files.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>

#include <algorithm>
#include <cerrno>
#include <filesystem>
#include <system_error>
#include <utility>

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Engine::Files {
namespace {

[[noreturn]] void Fail(const char* action, const std::string& path, int cause) {
    const std::string message =
        fmt::format("Cannot {} {}: {}", action, path, std::generic_category().message(cause));
    if (cause == ENOENT)
        throw FileNotFoundError(message, cause);
    throw FileError(message, cause);
}

// An open file, closed at the end of its scope.
class OpenFile {
public:
    OpenFile(const std::string& path, int flags) : _handle(::open(path.c_str(), flags | O_CLOEXEC, 0666)) {}
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;
    ~OpenFile() { Close(); }

    bool IsOpen() const { return _handle >= 0; }
    int Handle() const { return _handle; }
    bool Close() { return _handle < 0 || ::close(std::exchange(_handle, -1)) == 0; }

private:
    int _handle;
};

template <class Content>
Content Read(const std::string& path) {
    OpenFile file(path, O_RDONLY);
    struct stat facts{};
    if (!file.IsOpen() || ::fstat(file.Handle(), &facts) != 0)
        Fail("read", path, errno);

    Content content;
    content.resize(facts.st_size + 1); // one more than announced, so that the end is seen
    size_t filled = 0;
    while (true) {
        if (filled == content.size())
            content.resize(2 * filled);
        const ssize_t got = ::read(file.Handle(), content.data() + filled, content.size() - filled);
        if (got < 0 && errno == EINTR)
            continue;
        if (got < 0)
            Fail("read", path, errno);
        if (got == 0)
            break;
        filled += got;
    }
    content.resize(filled);
    return content;
}

// False leaves the cause in errno.
bool WriteAll(OpenFile& file, std::span<const std::byte> bytes) {
    while (!bytes.empty()) {
        const ssize_t written = ::write(file.Handle(), bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR)
            return false;
        bytes = bytes.subspan(std::max<ssize_t>(written, 0));
    }
    return ::fsync(file.Handle()) == 0 && file.Close();
}

template <class Wanted>
std::vector<std::string> List(const std::string& folder, Wanted wanted) {
    std::vector<std::string> paths;
    std::error_code cause;
    std::filesystem::directory_iterator entry(folder, cause);
    for (; !cause && entry != std::filesystem::directory_iterator(); entry.increment(cause)) {
        std::error_code vanished;
        if (wanted(entry->status(vanished)))
            paths.push_back(Join(folder, entry->path().filename().string()));
    }
    if (cause && cause.value() != ENOENT)
        Fail("list", folder, cause.value());
    std::ranges::sort(paths);
    return paths;
}

}

std::string Join(std::string_view folder, std::string_view name) {
    if (folder.empty() || name.empty())
        return std::string(folder.empty() ? name : folder);
    if (folder.ends_with('/'))
        folder.remove_suffix(1);
    if (name.starts_with('/'))
        name.remove_prefix(1);
    return fmt::format("{}/{}", folder, name);
}

bool Exists(const std::string& path) {
    std::error_code none;
    return std::filesystem::is_regular_file(path, none);
}

bool FolderExists(const std::string& path) {
    std::error_code none;
    return std::filesystem::is_directory(path, none);
}

std::string ReadText(const std::string& path) {
    std::string text = Read<std::string>(path);
    if (text.starts_with("\xEF\xBB\xBF"))
        text.erase(0, 3);
    return text;
}

std::vector<std::byte> ReadBytes(const std::string& path) {
    return Read<std::vector<std::byte>>(path);
}

void Write(const std::string& path, std::string_view text) {
    Write(path, std::as_bytes(std::span(text)));
}

void Write(const std::string& path, std::span<const std::byte> bytes) {
    if (const std::string folder = std::filesystem::path(path).parent_path().string(); !folder.empty())
        CreateFolder(folder);

    const std::string aside = path + ".new";
    OpenFile file(aside, O_WRONLY | O_CREAT | O_TRUNC);
    if (!file.IsOpen() || !WriteAll(file, bytes) || ::rename(aside.c_str(), path.c_str()) != 0) {
        const int reason = errno;
        ::unlink(aside.c_str()); // on a full disk half a file would only take more room
        Fail("write", path, reason);
    }
}

void FlushFolderOf(const std::string& path) {
    const std::string folder = std::filesystem::path(path).parent_path().string();
    const OpenFile open(folder.empty() ? "." : folder, O_RDONLY | O_DIRECTORY);
    if (open.IsOpen())
        ::fsync(open.Handle()); // some file systems cannot; the content is whole all the same
}

void CreateFolder(const std::string& path) {
    std::error_code cause;
    std::filesystem::create_directories(path, cause);
    if (cause)
        Fail("create the folder", path, cause.value());
}

bool Delete(const std::string& path) {
    if (::unlink(path.c_str()) == 0)
        return true;
    if (errno != ENOENT)
        Fail("delete", path, errno);
    return false;
}

void DeleteEmptyFolders(const std::string& below) {
    for (const std::string& folder : ListFolders(below)) {
        DeleteEmptyFolders(folder);
        std::error_code unreadable;
        if (std::filesystem::is_empty(folder, unreadable) && ::rmdir(folder.c_str()) != 0)
            Fail("delete the folder", folder, errno);
    }
}

std::shared_ptr<const void> Claim(const std::string& folder) {
    const auto open = std::make_shared<OpenFile>(folder, O_RDONLY | O_DIRECTORY);
    const bool isTaken = ::flock(open->Handle(), LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
    return isTaken ? nullptr : open;
}

std::vector<std::string> ListFiles(const std::string& folder) {
    return List(folder,
                [](std::filesystem::file_status status) { return std::filesystem::is_regular_file(status); });
}
std::vector<std::string> ListFolders(const std::string& folder) {
    return List(folder,
                [](std::filesystem::file_status status) { return std::filesystem::is_directory(status); });
}

}
