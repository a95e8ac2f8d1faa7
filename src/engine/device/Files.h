#pragma once

#include <cstddef>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// Files and folders. What fails throws FileError, which carries the system's cause and tells a full disk
// apart.
namespace Engine::Files {

// One separator between the two, whether they bring their own or not.
std::string Join(std::string_view folder, std::string_view name);

bool Exists(const std::string& path);
bool FolderExists(const std::string& path);

// Throw FileNotFoundError when there is none. A text loses its byte order mark.
std::string ReadText(const std::string& path);
std::vector<std::byte> ReadBytes(const std::string& path);

// Replaces the whole file and creates the folders on the way. Whatever goes wrong, the power included, the
// path holds either all of the old content or all of the new.
void Write(const std::string& path, std::string_view text);
void Write(const std::string& path, std::span<const std::byte> bytes);
// Waits until the change of name is safe as well: from then on a power cut leaves the new content, not the
// old.
void FlushFolderOf(const std::string& path);

// With all above it; one that exists is fine.
void CreateFolder(const std::string& path);

// False when there was none.
bool Delete(const std::string& path);
// Those at any depth below this one that hold no file.
void DeleteEmptyFolders(const std::string& below);

// Keeps others from claiming the folder for as long as the result lives, and never longer than this process
// does. None when another has it. Where the system cannot tell, everybody gets it.
std::shared_ptr<const void> Claim(const std::string& folder);

// Whole paths in alphabetical order; none for a folder that does not exist.
std::vector<std::string> ListFiles(const std::string& folder);
std::vector<std::string> ListFolders(const std::string& folder);

}
