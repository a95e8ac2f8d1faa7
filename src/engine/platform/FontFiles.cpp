#include "engine/platform/FontFiles.h"

#include "engine/device/Files.h"

#include <vector>

namespace Engine::Platform {
namespace {

// Where the usual Linux systems keep the Noto fonts.
std::vector<std::string> folders = {
    "/usr/share/fonts/opentype/noto/",   "/usr/share/fonts/truetype/noto/",
    "/usr/share/fonts/noto-cjk/",        "/usr/share/fonts/noto/",
    "/usr/share/fonts/google-noto-cjk/", "/usr/share/fonts/google-noto-emoji/"};

FontFile Find(const char* file, int index) {
    for (const std::string& folder : folders) {
        std::string path = Files::Join(folder, file);
        if (Files::Exists(path))
            return {std::move(path), index};
    }
    return {};
}

constexpr int koreanShapes = 1; // the file holds Japanese, Korean and Chinese forms of the shared characters

}

void SetFontFolder(std::string folder) {
    folders = {std::move(folder)};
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
