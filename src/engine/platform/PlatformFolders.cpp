/*
 * Asks SDL for the app's folders and returns them as plain strings. Both lookups go through Take,
 * which turns a missing answer into a FileError.
 */
#include "engine/platform/PlatformFolders.h"

#include "engine/base/Errors.h"

#include <SDL_error.h>
#include <SDL_filesystem.h>
#include <SDL_stdinc.h>

namespace Engine::Platform {
namespace {

// Takes over SDL's string and frees it after copying. "/data/app/" becomes "/data/app", while "/"
// alone stays.
std::string Take(char* path, const char* what) {
    if (path == nullptr)
        throw FileError(std::string("The system names no folder for ") + what + ": " + SDL_GetError());
    std::string folder = path;
    SDL_free(path);
    if (folder.size() > 1 && folder.back() == '/')
        folder.pop_back();
    return folder;
}

}

std::string FindPersistentDataFolder() {
    return Take(SDL_GetPrefPath(nullptr, "Flingwild"), "kept data");
}
std::string FindAppDataFolder() {
    return Take(SDL_GetBasePath(), "the app's own data");
}

}
