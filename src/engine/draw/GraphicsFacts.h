#pragma once

#include <string>

namespace Engine {

struct GraphicsFacts {
    std::string Device; // "llvmpipe (LLVM 15.0.6, 256 bits)"
    std::string Vendor;
    std::string Version;     // "OpenGL ES 3.2 ..."
    int ShaderLevel = 0;     // 45 for OpenGL ES 3.1 and up, else 35
    int MemoryMegabytes = 0; // stays 0: OpenGL ES does not tell
    int LargestTexture = 0;
};

}
