#pragma once

#include <string>

namespace Engine {

// A file of a bundle as it is: tables, texts, anything that is neither picture nor sound.
class TextAsset {
public:
    std::string Name;
    std::string Text; // byte by byte
};

}
