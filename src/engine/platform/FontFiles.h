#pragma once

#include <string>

namespace Engine::Platform {

// One font of a file that may hold several. An empty path: this device has none.
struct FontFile {
    std::string Path;
    int Index = 0;
};

// In place of the system's folders; before the first text is measured.
void SetFontFolder(std::string folder);

FontFile RegularFont();
FontFile BoldFont();
FontFile EmojiFont();

}
