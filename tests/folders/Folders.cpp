#include "tests/folders/Folders.h"

#include <cstdlib>

std::string SourcePath(const std::string& below) {
    return SOURCE_FOLDER "/" + below;
}

std::string PicturePath(const std::string& below) {
    return BUILD_FOLDER "/pictures/" + below;
}

// Programs that run the same test side by side need a folder each.
std::string LogPath(const std::string& below) {
    const char* folder = std::getenv("TEST_LOGS");
    return (folder != nullptr ? folder : BUILD_FOLDER "/logs") + ("/" + below);
}
