#pragma once

#include <cstdint>

namespace Engine {

// Counts everything that may alter what the player sees: draw lists, materials, textures and meshes report
// here by themselves, moved objects and cameras through their components. A frame loop that finds the same
// number as at the last picture may leave that picture on the screen and draw nothing.
class PictureChanges {
public:
    static void Report() { ++_count; }
    static uint64_t Count() { return _count; }

private:
    static inline constinit uint64_t _count = 1;
};

}
