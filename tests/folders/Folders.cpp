#include "tests/folders/Folders.h"

std::string SourcePath(const std::string& below) {
    return SOURCE_FOLDER "/" + below;
}

std::string PicturePath(const std::string& below) {
    return BUILD_FOLDER "/pictures/" + below;
}

std::string LogPath(const std::string& below) {
    return BUILD_FOLDER "/logs/" + below;
}
