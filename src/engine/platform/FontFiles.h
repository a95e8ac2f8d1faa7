#pragma once

#include <string>

namespace Engine::Platform {

// One font of a file that may hold several. An empty path: this device has none.
struct FontFile {
    std::string Path;
    int Index = 0;
};

FontFile RegularFont();
FontFile BoldFont();
FontFile EmojiFont();

}
