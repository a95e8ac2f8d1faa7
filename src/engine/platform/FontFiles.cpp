#include "engine/platform/FontFiles.h"

#include <filesystem>

namespace Engine::Platform {
namespace {

// Where the usual Linux systems keep the Noto fonts.
constexpr const char* folders[] = {
    "/usr/share/fonts/opentype/noto/",   "/usr/share/fonts/truetype/noto/",
    "/usr/share/fonts/noto-cjk/",        "/usr/share/fonts/noto/",
    "/usr/share/fonts/google-noto-cjk/", "/usr/share/fonts/google-noto-emoji/"};

FontFile Find(const char* file, int index) {
    for (const char* folder : folders) {
        std::error_code ignored;
        std::string path = std::string(folder) + file;
        if (std::filesystem::exists(path, ignored))
            return {std::move(path), index};
    }
    return {};
}

constexpr int koreanShapes = 1; // the file holds Japanese, Korean and Chinese forms of the shared characters

}

FontFile RegularFont() {
    return Find("NotoSansCJK-Regular.ttc", koreanShapes);
}
FontFile BoldFont() {
    return Find("NotoSansCJK-Bold.ttc", koreanShapes);
}
FontFile EmojiFont() {
    return Find("NotoColorEmoji.ttf", 0);
}

}
